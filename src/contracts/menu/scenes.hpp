#pragma once
#include "system/scene/typed_scene.hpp"
#include "system/screens/controllers/scene_controller.hpp"

// The menu's screens, and what they are told before they open: all that one of them knows of another.
namespace zolvek::controller {

inline system::scene::TypedScene& StartupScene() {
  return system::scene::SceneAt("menu/startup");
}
inline system::scene::TypedScene& MenuBackgroundScene() {
  return system::scene::SceneAt("menu/background");
}
inline system::scene::TypedScene& HeaderScene() {
  return system::scene::SceneAt("menu/header");
}
inline system::scene::TypedScene& FlyingCoinsScene() {
  return system::scene::SceneAt("menu/flying coins");
}
inline system::scene::TypedScene& FooterScene() {
  return system::scene::SceneAt("menu/footer");
}
inline system::scene::TypedScene& HomePageScene() {
  return system::scene::SceneAt("menu/home");
}
inline system::scene::TypedScene& OptionsScene() {
  return system::scene::SceneAt("menu/options");
}
inline system::scene::TypedScene& SettingsScene() {
  return system::scene::SceneAt("menu/settings");
}
inline system::scene::TypedScene& CommunityScene() {
  return system::scene::SceneAt("menu/community");
}
inline system::scene::TypedScene& RateScene() {
  return system::scene::SceneAt("menu/rate");
}
inline system::scene::TypedScene& ProfileScene() {
  return system::scene::SceneAt("menu/profile");
}
inline system::scene::TypedScene& LevelUpScene() {
  return system::scene::SceneAt("menu/level up");
}
inline system::scene::TypedScene& AccountPageScene() {
  return system::scene::SceneAt("menu/account");
}
inline system::scene::TypedScene& GenericFormScene() {
  return system::scene::SceneAt("menu/form");
}
inline system::scene::TypedScene& HeroNameScene() {
  return system::scene::SceneAt("menu/hero name");
}
inline system::scene::TypedScene& InvalidVersionScene() {
  return system::scene::SceneAt("menu/invalid version");
}

}  // namespace zolvek::controller

namespace zolvek::ui::form {

struct InfosGenericForm {
  enum class FormType { USERNAME_CHANGE = 1, PASSWORD_CHANGE = 2, MAIL_CHANGE = 3 };

  FormType Type{};
  int32_t CostPseudoChange = 0;  // in Vorn
  bool HasAlreadyChangedUsername = false;
};

}  // namespace zolvek::ui::form

namespace zolvek::ui::controller {

struct GenericFormServerSceneParameter : ServerSceneParameter {
  form::InfosGenericForm Infos;
};

struct RegisterCreateHeroesNameServerScenesData : ServerSceneParameter {
  std::string NameHeroe = "Heroe4059219";  // the one that is proposed
};

}  // namespace zolvek::ui::controller
