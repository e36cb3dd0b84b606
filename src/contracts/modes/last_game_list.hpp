#pragma once
#include "contracts/modes/player_game_recap.hpp"
#include "system/screens/controllers/scene_controller.hpp"

namespace zolvek::ui::yourlastgame {

// One row of the list of past games.
struct GameElementInfo {
  int32_t Id = 0;
  std::string SelfName, EnemyName;
  int32_t SelfPoint = 0, EnemyPoint = 0;
  std::string Date, Time;
  datas::WinState WinState = datas::WinState::WIN;
  AshvarKradel::image::UrlDescriptorAsyncSprite EnemyAsyncLogo, SelfAsyncLogo;
  AshvarKradel::Contents::History::GameType Type{};
  int32_t SelfId = 0, EnemyId = 0;  // for the avatars that are drawn until the real ones have come

  bool operator==(const GameElementInfo&) const = default;
};

}  // namespace zolvek::ui::yourlastgame

namespace zolvek::ui::controller {

struct LastGameListServerScenesData : ServerSceneParameter {
  system::scene::TypedScene* DefaultBackTypedScene = nullptr;
  std::vector<yourlastgame::GameElementInfo> LastGames;

  void BuildLastGameFromGameRecaps(
      const std::vector<AshvarKradel::Contents::History::PlayerGameRecap>& gameHistory);
};

}  // namespace zolvek::ui::controller
