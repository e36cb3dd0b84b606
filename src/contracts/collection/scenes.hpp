#pragma once
#include "system/scene/typed_scene.hpp"

// The screens of the cards that the player owns.
namespace zolvek::controller {

inline system::scene::TypedScene& CollectionPageScene() {
  return system::scene::SceneAt("menu/collection");
}
inline system::scene::TypedScene& CardDetailScene() {
  return system::scene::SceneAt("collection/detail");
}
inline system::scene::TypedScene& ApplySealScene() {
  return system::scene::SceneAt("collection/seal");
}

}  // namespace zolvek::controller
