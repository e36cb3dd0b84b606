#pragma once
#include "system/scene/typed_scene.hpp"

// The clans' screens.
namespace zolvek::controller {

inline system::scene::TypedScene& ClanPageScene() {
  return system::scene::SceneAt("menu/clan");
}
inline system::scene::TypedScene& ClanSearchScene() {
  return system::scene::SceneAt("clan/search");
}
inline system::scene::TypedScene& ClanCreationScene() {
  return system::scene::SceneAt("clan/creation");
}
inline system::scene::TypedScene& ClanPresentationScene() {
  return system::scene::SceneAt("clan/presentation");
}
inline system::scene::TypedScene& ClanOfPlayerScene() {
  return system::scene::SceneAt("clan/of player");
}
inline system::scene::TypedScene& ClanChatScene() {
  return system::scene::SceneAt("clan/chat");
}
inline system::scene::TypedScene& ClanQuestsScene() {
  return system::scene::SceneAt("clan/quests");
}

}  // namespace zolvek::controller
