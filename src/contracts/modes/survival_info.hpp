#pragma once
#include "contracts/modes/survival.hpp"
#include "system/screens/controllers/scene_controller.hpp"

namespace zolvek::ui::survival {

enum class StateSurvival { BEGIN = 0, CHOOSE_HEROES = 1, BASIC = 2, CYCLE_ENDED = 3, END_FIGHT = 4 };

// Of the season that has ended.
struct SurvivalRewards {
  int32_t SurvivalId = 0, Wins = 0, ObtainAllRewardsCost = 0;
  std::vector<AshvarKradel::Survival::SurvivalReward> Rewards;
};

// All that the survival page shows.
struct SurvivalInfo {
  static constexpr size_t MAX_CARDS_IN_DECK = 5;

  survival::StateSurvival StateSurvival = survival::StateSurvival::BEGIN;
  int32_t MaxLife = 3, RemainingLife = 3;
  int32_t EndSurvivalTimestamp = 1024;
  bool HasLostHeart = false;
  std::optional<std::vector<std::string>> SelectableCards;  // ids of the catalogue
  std::vector<std::string> ChoosenCardsInDeck;
  int32_t HardToUnlockWhenNoLives = 99;
  engine::DateTime EndLockTime;  // the minimum when not locked
  int32_t MinLevelToStart = 5;
  bool CanStartWithCurrentLevel = true;
  bool CameFromSurvival = false;  // set by the fight
  std::vector<AshvarKradel::Survival::SurvivalReward> Rewards;
  int32_t ValidatedDay = 0;  // the wins
  engine::DateTime SurvivalEndTime;
  std::optional<SurvivalRewards> PendingSurvivalRewards;

  bool IsDeckFull() const { return ChoosenCardsInDeck.size() >= MAX_CARDS_IN_DECK; }
  void AddCardInDeck(std::string id) { ChoosenCardsInDeck.push_back(std::move(id)); }
  std::optional<std::vector<std::string>> GetChoice() const {
    return IsDeckFull() ? std::nullopt : SelectableCards;
  }
};

}  // namespace zolvek::ui::survival

namespace zolvek::ui::controller {

// Outlasts the page, so that the fight can mark it.
struct SurvivalServerScenesData : ServerSceneParameter {
  std::optional<survival::SurvivalInfo> _survival;
};

}  // namespace zolvek::ui::controller
