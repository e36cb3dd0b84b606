#pragma once
#include <string>
#include <vector>

#include "engine/object/scene_object.hpp"
#include "system/screens/controllers/scene_controller.hpp"

namespace zolvek::ui::fight {

enum class FightState { NONE = -1, CARD_CHOICE = 0, DICE_CHOICE = 2, ANIMATE_FIGHT = 3 };

struct FighterInfo {
  std::string Name;
  int32_t LevelLeague = 0;
  bool IsAttacker = false;
  int32_t Points = 0;     // rounds won
  int32_t FighterId = 0;  // the slot in the match
  int32_t PlayerId = 0;   // of the account
};

// The running match as the table shows it.
struct FightsInfo {
  fight::FightState FightState = fight::FightState::NONE;
  std::vector<std::string> PlayerCards, EnemyCards;  // the benches, by the cards' ids in the match
  int32_t CurrentRound = 0;
  FighterInfo Player, Enemy;
  bool CanShowCloseIcon = false;
  float MaxTimer = 0;  // the seconds that a choice may take
  bool AutoDisplay = true;
};

}  // namespace zolvek::ui::fight

namespace zolvek::ui::controller {

struct FightGameServerScenesData : ServerSceneParameter {
  fight::FightsInfo FightInfo;
  bool AutoDisplay = true;  // false: the next table waits for the tutorial to open its first panel
  engine::Ref<engine::SceneObject> PlayerDisplay;  // the local player's name on the table, which moves
};

}  // namespace zolvek::ui::controller
