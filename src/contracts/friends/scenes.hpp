/*
 * Gives each social screen a function that looks its scene up by path, so that callers share one
 * spelling of the path. Nothing is stored here: every call asks SceneAt again and passes on the
 * reference it returns.
 */
#pragma once
#include "system/scene/typed_scene.hpp"

// The screens of friends, challenges and mail.
namespace zolvek::controller {

inline system::scene::TypedScene& FriendsScene() {
  return system::scene::SceneAt("social/friends");
}
inline system::scene::TypedScene& AddFriendsScene() {
  return system::scene::SceneAt("social/add");
}
inline system::scene::TypedScene& ChallengesScene() {
  return system::scene::SceneAt("social/challenges");
}
inline system::scene::TypedScene& ChallengeNoticeScene() {
  return system::scene::SceneAt("social/notice");
}
inline system::scene::TypedScene& RecruitScene() {
  return system::scene::SceneAt("social/recruit");
}
inline system::scene::TypedScene& PlayerStatisticsScene() {
  return system::scene::SceneAt("social/statistics");
}
inline system::scene::TypedScene& MailboxScene() {
  return system::scene::SceneAt("social/mail");
}

}  // namespace zolvek::controller
