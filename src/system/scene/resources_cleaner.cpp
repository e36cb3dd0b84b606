/*
 * Listens for loaded contexts and, when the chosen one arrives, runs a short routine that logs its
 * beginning and its end.
 */
#include "system/scene/resources_cleaner.hpp"

#include "engine/base/number_text.hpp"
#include "system/registry/registry.hpp"
#include "system/scene/context_scenes.hpp"
#include "system/scene/i_scene_switcher_system.hpp"

namespace zolvek::system::scene {

void ResourcesCleaner::InitializeCleanResources() {
  // The switcher must be registered by now, so this has to wait until SceneSystemBuilder has been
  // created.
  system::Get<ISceneSwitcherSystem>()->OnNewContextLoaded().Add(this, &ResourcesCleaner::CleanResources);
}

void ResourcesCleaner::CleanResources(ContextScenes& context) {
  // Compares addresses, so nothing matches while _contextWhenToClean is null.
  if (&context == _contextWhenToClean) CleanAllResources();
}

void ResourcesCleaner::CleanAllResources() {
  StartRoutine(CleanUnusedAssets());
}

engine::Routine ResourcesCleaner::CleanUnusedAssets() {
  engine::LogWarning("Clean unused assets on next frame");
  co_await engine::NextFrame();
  // Taken after the first wait, so the logged time covers only the second one.
  double start = engine::Now().time;
  co_await engine::NextFrame();  // textures and sounds go with their last user, so nothing is left to free
  engine::LogWarning("End clean unused assets : " + engine::NumberText(float(engine::Now().time - start)) +
                     "s");
}

}  // namespace zolvek::system::scene
