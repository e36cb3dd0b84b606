#pragma once
#include "system/scene/typed_scene.hpp"

// What the tutorial lays over the game.
namespace zolvek::controller {

inline system::scene::TypedScene& TutorialSpeechScene() {
  return system::scene::SceneAt("tutorial/speech");
}
inline system::scene::TypedScene& TutorialHandScene() {
  return system::scene::SceneAt("tutorial/hand");
}

}  // namespace zolvek::controller
