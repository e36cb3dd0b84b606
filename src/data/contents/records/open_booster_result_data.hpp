#pragma once
#include <memory>

#include "networking/http/fields.hpp"

namespace AshvarKradel::Contents {

// What came out of a booster.
struct OpenBoosterResultData {
  int32_t LastSoftCurrencyBalance = 0, LastHardCurrencyBalance = 0;  // before what it gives
  virtual ~OpenBoosterResultData();
};

struct OpenBoosterResultCard : OpenBoosterResultData {
  int32_t CardId = 0, OwnedCardId = 0;
  bool CanRetry = false;
  int32_t SellPrice = 0, Full = 0;
  bool IsExperienceUpgradable = false, IsLevelUpgradable = false, IsAlreadyOwned = false, IsNewCard = false;
};

struct AlertBooster {
  std::string Type = "message", MessageKey = "_NO_ALERT";

  void Read(const engine::ValueTable& table) { ReadFields(table, {{"type", Type}, {"key", MessageKey}}); }
};
struct OpenBoosterResultError : OpenBoosterResultData {
  AlertBooster Alert;
};

struct OpenBoosterResultSeal : OpenBoosterResultData {
  int32_t SealId = 0, Current = 0, Gains = 0, MaxFragments = 0;
};
struct OpenBoosterResultSoftCurrency : OpenBoosterResultData {
  int32_t Gains = 0;
};
struct OpenBoosterResultHardCurrency : OpenBoosterResultData {
  int32_t Gains = 0;
};
struct OpenBoosterResultMultipleBoosters : OpenBoosterResultData {
  std::vector<std::shared_ptr<OpenBoosterResultData>> SubBoostersResults;
};
struct OpenBoosterResultPlayerEffect : OpenBoosterResultData {
  int32_t RemainingTime = 0, FinishDate = 0;
};
struct OpenBoosterResultExtraCardDices : OpenBoosterResultData {
  int32_t CardId = 0;
};
struct OpenBoosterResultItem : OpenBoosterResultData {
  int32_t ItemId = 0, Gains = 0;
};

// The reply in which an opening stands. Only a booster's tells of errors, and only its balances hold the gain
// already; a chest's has another key for the reroll.
enum class OpeningIn { Booster, Reroll, Chest };

struct GeneratorOpenBoosterResult {
  // Null for what is no result that the client knows.
  static std::shared_ptr<OpenBoosterResultData> HandleBoosterResult(const engine::Value& result,
                                                                    OpeningIn reply = OpeningIn::Booster);
};

}  // namespace AshvarKradel::Contents
