#pragma once
#include "system/scene/typed_scene.hpp"

// The screens around a match and in it.
namespace zolvek::controller {

inline system::scene::TypedScene& LoadingFightScene() {
  return system::scene::SceneAt("match/loading");
}
inline system::scene::TypedScene& TrainingPopupScene() {
  return system::scene::SceneAt("match/training");
}
inline system::scene::TypedScene& EndGameScene() {
  return system::scene::SceneAt("match/result");
}
inline system::scene::TypedScene& GameContextScene() {
  return system::scene::SceneAt("fight/context");
}
inline system::scene::TypedScene& FightTableScene() {
  return system::scene::SceneAt("fight/table");
}
inline system::scene::TypedScene& FightCardScene() {
  return system::scene::SceneAt("fight/card");
}
inline system::scene::TypedScene& EmoteMenuScene() {
  return system::scene::SceneAt("fight/emote menu");
}
inline system::scene::TypedScene& OwnEmoteScene() {
  return system::scene::SceneAt("fight/own emote");
}
inline system::scene::TypedScene& OtherEmoteScene() {
  return system::scene::SceneAt("fight/other emote");
}

}  // namespace zolvek::controller
