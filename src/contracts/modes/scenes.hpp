#pragma once
#include "system/scene/typed_scene.hpp"

// The screens of leagues, survival, gifts and past games.
namespace zolvek::controller {

inline system::scene::TypedScene& SurvivalPageScene() {
  return system::scene::SceneAt("menu/survival");
}
inline system::scene::TypedScene& LeagueDivisionsScene() {
  return system::scene::SceneAt("league/divisions");
}
inline system::scene::TypedScene& LeagueRankingScene() {
  return system::scene::SceneAt("league/ranking");
}
inline system::scene::TypedScene& MasterRankingScene() {
  return system::scene::SceneAt("league/master");
}
inline system::scene::TypedScene& LeagueMoveScene() {
  return system::scene::SceneAt("league/move");
}
inline system::scene::TypedScene& PastGamesScene() {
  return system::scene::SceneAt("history/games");
}
inline system::scene::TypedScene& PastGamePreviewScene() {
  return system::scene::SceneAt("history/preview");
}
inline system::scene::TypedScene& PastGameCarouselScene() {
  return system::scene::SceneAt("history/carousel");
}
inline system::scene::TypedScene& DailyRewardScene() {
  return system::scene::SceneAt("modes/daily");
}
inline system::scene::TypedScene& NewTrophiesScene() {
  return system::scene::SceneAt("modes/trophies");
}

}  // namespace zolvek::controller
