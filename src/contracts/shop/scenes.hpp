#pragma once
#include "system/scene/typed_scene.hpp"

// The shop's screens, and those that show what was won.
namespace zolvek::controller {

inline system::scene::TypedScene& ShopPageScene() {
  return system::scene::SceneAt("menu/shop");
}
inline system::scene::TypedScene& BoosterPresentationScene() {
  return system::scene::SceneAt("shop/booster");
}
inline system::scene::TypedScene& BoosterOverviewScene() {
  return system::scene::SceneAt("shop/contents");
}
inline system::scene::TypedScene& RevealScene() {
  return system::scene::SceneAt("shop/reveal");
}
inline system::scene::TypedScene& ChestScene() {
  return system::scene::SceneAt("shop/chest");
}
inline system::scene::TypedScene& LootPopupScene() {
  return system::scene::SceneAt("shop/loot");
}
inline system::scene::TypedScene& OutOfKeysScene() {
  return system::scene::SceneAt("shop/keys");
}
inline system::scene::TypedScene& CoinsExchangeScene() {
  return system::scene::SceneAt("shop/coins");
}
inline system::scene::TypedScene& FragmentsExchangeScene() {
  return system::scene::SceneAt("shop/fragments");
}
inline system::scene::TypedScene& EmoteShopScene() {
  return system::scene::SceneAt("shop/emotes");
}
inline system::scene::TypedScene& BuyCardScene() {
  return system::scene::SceneAt("card/buy");
}

}  // namespace zolvek::controller
