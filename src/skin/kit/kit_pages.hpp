#pragma once
#include <string>
#include <vector>

#include "engine/names.hpp"

namespace skin {

struct KitPage {
  const char* path;
  void (*build)(engine::SceneObject* page);
};

// Every part of the look side by side: where it is tried, compared and mended. The back button of each page
// turns to the next one.
// Later rooms may bring more.
void RegisterKitPages(const std::vector<KitPage>& more = {});
std::vector<std::string> KitPages(const std::vector<KitPage>& more = {});  // their scenes: "kit/blocks", ...

}  // namespace skin
