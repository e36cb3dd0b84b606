#pragma once
#include "system/screens/controllers/scene_controller.hpp"

// From one screen to another, in one line.
namespace zolvek::ui {

void ShowScene(system::scene::TypedScene& scene);  // builds it, then opens it
void HideScene(system::scene::TypedScene& scene);
void Run(const controller::SceneController& opener);

// What a screen is told before it opens.
template <std::derived_from<engine::Asset> T>
T& Parameter(std::string name = {}) {
  return engine::AssetLibrary::Current().Shared<T>(std::move(name));
}

}  // namespace zolvek::ui
