#pragma once
#include "engine/object/component.hpp"
#include "system/names.hpp"

namespace zolvek::system::scene {

// Frees what nothing uses any more once a chosen context has loaded.
class ResourcesCleaner : public engine::Component {
 public:
  ContextScenes* _contextWhenToClean = nullptr;  // set in the scene

  void InitializeCleanResources();
  void CleanResources(ContextScenes& context);
  void CleanAllResources();

 private:
  engine::Routine CleanUnusedAssets();
};

}  // namespace zolvek::system::scene
