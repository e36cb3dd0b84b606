#pragma once
#include <string>
#include <vector>

namespace skin {

// Every part of the look side by side: where it is tried, compared and mended. The back button of each page
// turns to the next one.
void RegisterKitPages();
std::vector<std::string> KitPages();  // the paths of their scenes: "kit/blocks", ...

}  // namespace skin
