#pragma once
#include <cstdint>
#include <string>

#include "engine/object/scene_object.hpp"
#include "system/images/url_descriptor_async_sprite.hpp"
#include "system/screens/controllers/scene_controller.hpp"
#include "ui/animation/animation_identifier.hpp"

namespace zolvek::ui::header {

struct PlayerInfo {
  std::string Name;
  AshvarKradel::image::UrlDescriptorAsyncSprite AsyncAvatar;
};

// Experience counts from the beginning of the level.
struct PlayerLevelXpInfo {
  int32_t Level = 0, CurrentXp = 0, StartXp = 0, EndXp = 0;
};

struct KeysInfo {
  int32_t From = 0, To = 0;      // so many of so many
  int32_t TimeBeforeRefill = 0;  // seconds until the next one; 0 when none will come
};

}  // namespace zolvek::ui::header

namespace zolvek::ui::controller {

// What the header shows.
struct ContentHeaderServerScenesData : ServerSceneParameter {
  header::PlayerInfo PlayerInfo;
  header::PlayerLevelXpInfo PlayerXpInfo;
  header::KeysInfo KeyInfo;
  int32_t Soft = 0, Hard = 0;
  int64_t DiceSupplementSeconds = 0;  // left of the dice saver
};

struct AnimateToTargetInfo {
  engine::Ref<engine::SceneObject> Origin;
  int32_t Amount = 0;
};

// On the hub: let coins fly from there to the header. They change no balance.
struct AnimateSoftToTargetMessage {
  AnimateToTargetInfo Content;
};

// On the hub: once for each flight, when it has arrived.
struct AnimationEndMessage {
  utils::animation::AnimationIdentifier Content;
};

}  // namespace zolvek::ui::controller
