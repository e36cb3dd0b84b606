/*
 * Turns one result of an opening into the record that fits its status. HandleBoosterResult is the
 * way in: it reads the status and hands the table to the reader for that kind, which takes the
 * balances first and then adds its own fields. The kind of reply goes along where it matters,
 * since it changes the key for a retry, the handling of balances and whether errors count. A
 * result that holds several sends each of its items through HandleBoosterResult again.
 */
#include "data/contents/records/open_booster_result_data.hpp"

#include "data/variables/i_remote_variable_service.hpp"
#include "engine/base/log.hpp"
#include "networking/agreed/booster_status.hpp"

namespace AshvarKradel::Contents {

using engine::Value;
using engine::ValueTable;
using Result = std::shared_ptr<OpenBoosterResultData>;

OpenBoosterResultData::~OpenBoosterResultData() = default;

// T must derive from OpenBoosterResultData. The balances are taken just as the table gives them;
// where they hold the gain already, the two currency readers correct them afterwards.
template <class T>
static std::shared_ptr<T> WithBalances(const ValueTable& table) {
  auto result = std::make_shared<T>();
  ReadFields(table, {{"cash", result->LastSoftCurrencyBalance}, {"coins", result->LastHardCurrencyBalance}});
  return result;
}

static Result ReadCard(const ValueTable& table, int32_t status, OpeningIn reply) {
  auto card = WithBalances<OpenBoosterResultCard>(table);
  ReadFields(table, {{"id_carte", card->CardId},
                     {"owned", card->OwnedCardId},
                     {reply == OpeningIn::Chest ? "can_retry" : "retry", card->CanRetry},
                     {"full", card->Full}});
  // HandleBoosterResult comes here for these four statuses only, so exactly one of the flags ends
  // up true.
  card->IsNewCard = status == BOOSTER_STATUS_NEW;
  card->IsLevelUpgradable = status == BOOSTER_STATUS_UPGRADABLE;
  card->IsExperienceUpgradable = status == BOOSTER_STATUS_XP_UPGRADABLE;
  card->IsAlreadyOwned = status == BOOSTER_STATUS_OWNED;
  // The gain is a sale price only for a card that the player has already; otherwise SellPrice
  // stays 0.
  if (card->IsAlreadyOwned) ReadFields(table, {{"gain", card->SellPrice}});
  return card;
}

static Result ReadError(const ValueTable& table) {
  auto error = WithBalances<OpenBoosterResultError>(table);
  // Without an alert table the record keeps its defaults, a message with the key _NO_ALERT.
  if (table["alert"].IsTable()) error->Alert.Read(table["alert"].AsTable());
  return error;
}

static Result ReadSeal(const ValueTable& table) {
  auto seal = WithBalances<OpenBoosterResultSeal>(table);
  ReadFields(table, {{"id_cadre", seal->SealId},
                     {"current", seal->Current},
                     {"gain", seal->Gains},
                     {"maxFragments", seal->MaxFragments}});
  return seal;
}

// Works out the balance before a gain: 500 after a gain of 120 gives 380. The subtraction runs in
// 64 bits because signed overflow in 32 bits would be undefined.
static int32_t Before(int32_t gains, int32_t balance) {
  return int32_t(int64_t(balance) - gains);
}

static Result ReadSoftCurrency(const ValueTable& table, OpeningIn reply) {
  auto cash = WithBalances<OpenBoosterResultSoftCurrency>(table);
  ReadFields(table, {{"gain", cash->Gains}});
  // Gain and balance must both have been read by now, as the one is taken off the other.
  if (reply == OpeningIn::Booster)
    cash->LastSoftCurrencyBalance = Before(cash->Gains, cash->LastSoftCurrencyBalance);
  return cash;
}

static Result ReadHardCurrency(const ValueTable& table, OpeningIn reply) {
  auto coins = WithBalances<OpenBoosterResultHardCurrency>(table);
  ReadFields(table, {{"gain", coins->Gains}});
  if (reply == OpeningIn::Booster)
    coins->LastHardCurrencyBalance = Before(coins->Gains, coins->LastHardCurrencyBalance);
  return coins;
}

static Result ReadSeveral(const ValueTable& table, OpeningIn reply) {
  auto several = WithBalances<OpenBoosterResultMultipleBoosters>(table);
  const Value& items = table["items"];
  // Each item takes the same path with the same kind of reply, so an item may itself hold several.
  // Null results are dropped, so positions in the list need not match those in items. Anything but
  // a list leaves it empty.
  for (size_t i = 0; items.IsList() && i < items.Size(); ++i)
    if (Result result = GeneratorOpenBoosterResult::HandleBoosterResult(items[i], reply))
      several->SubBoostersResults.push_back(result);
  return several;
}

static Result ReadEffect(const ValueTable& table) {
  auto effect = WithBalances<OpenBoosterResultPlayerEffect>(table);
  ReadFields(table, {{"finish_time", effect->FinishDate}, {"remaining_time", effect->RemainingTime}});
  return effect;
}

static Result ReadBonusDie(const ValueTable& table) {
  auto die = WithBalances<OpenBoosterResultExtraCardDices>(table);
  ReadFields(table, {{"id_carte", die->CardId}});
  return die;
}

static Result ReadItem(const ValueTable& table) {
  auto item = WithBalances<OpenBoosterResultItem>(table);
  ReadFields(table, {{"item_id", item->ItemId}, {"gain", item->Gains}});
  return item;
}

Result GeneratorOpenBoosterResult::HandleBoosterResult(const Value& result, OpeningIn reply) {
  if (!result.IsTable()) return nullptr;
  const ValueTable& table = result.AsTable();
  // A status that can't be converted becomes -1, and the check after the switch logs no negative
  // number.
  int32_t status = Data::ConvertVariable<int32_t>(table["status"]).value_or(-1);
  switch (BoosterStatus(status)) {
    case BOOSTER_STATUS_NEW:
    case BOOSTER_STATUS_UPGRADABLE:
    case BOOSTER_STATUS_OWNED:
    case BOOSTER_STATUS_XP_UPGRADABLE:
      return ReadCard(table, status, reply);
    case BOOSTER_STATUS_AUCUNE_CARTE_DISPO:
    case BOOSTER_STATUS_NO_BUY_LEFT:
      return reply == OpeningIn::Booster ? ReadError(table) : nullptr;
    case BOOSTER_STATUS_CADRE:
      return ReadSeal(table);
    case BOOSTER_STATUS_CASH:
      return ReadSoftCurrency(table, reply);
    case BOOSTER_STATUS_COINS:
      return ReadHardCurrency(table, reply);
    case BOOSTER_STATUS_MULTIPLE:
      return ReadSeveral(table, reply);
    case BOOSTER_STATUS_EFFECT:
      return ReadEffect(table);
    case BOOSTER_STATUS_BONUS_DIE:
      return ReadBonusDie(table);
    case BOOSTER_STATUS_ITEM:
      return ReadItem(table);
    // A known status without a record. Its own case keeps it from being logged as unknown below.
    case BOOSTER_STATUS_KEYS:
      return nullptr;
  }
  if (status >= 0) engine::LogError("An opening has the unknown status " + std::to_string(status));
  return nullptr;
}

}  // namespace AshvarKradel::Contents
