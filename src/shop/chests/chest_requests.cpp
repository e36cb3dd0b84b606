#include "shop/chests/chest_requests.hpp"

#include "data/contents/records/open_booster_result_data.hpp"
#include "shop/boosters/open_booster_result_data_parser.hpp"

namespace AshvarKradel::Shop {

using namespace Contents;
using engine::Value;
using engine::ValueTable;

// ---- what the boxes show

template <class Record, class Member>
static std::shared_ptr<Record> WithValue(const ValueTable& table, Member member) {
  auto record = std::make_shared<Record>();
  ReadFields(table, {{"value", (*record).*member}});
  return record;
}

static std::shared_ptr<ChestContent> DeserializeChestContent(const Value& content) {
  auto* type = content["type"].Text();
  if (!type) return nullptr;
  const ValueTable& table = content.AsTable();
  if (*type == "card") return WithValue<ChestContentCard>(table, &ChestContentCard::CardId);
  if (*type == "booster" || *type == "jackpot")
    return WithValue<ChestContentBooster>(table, &ChestContentBooster::BoosterId);
  if (*type == "maquette") {
    auto seal = std::make_shared<ChestContentSealFragments>();
    ReadFields(table, {{"value", seal->SealId}, {"nb", seal->FragmentsQuantity}});
    return seal;
  }
  if (*type == "cash") {
    auto cash = std::make_shared<ChestContentSoftCurrency>();
    ReadFields(table, {{"value", cash->Quantity}, {"ligue", cash->ObtainByLeague}});
    return cash;
  }
  return nullptr;
}

static std::shared_ptr<PlayerChest> DeserializeChest(const Value& infos) {
  if (infos["id"].IsNone()) return nullptr;
  auto chest = std::make_shared<PlayerChest>();
  std::vector<Value> contents;
  ReadFields(infos.AsTable(), {{"id", chest->Id}, {"contenu", contents}});
  for (const Value& element : contents)
    if (auto content = DeserializeChestContent(element)) chest->AvailableRewards.push_back(content);
  chest->ObtainedRewards.resize(chest->AvailableRewards.size());
  return chest;
}

// ---- what they give

enum class Box { Free, Paid };

// Empty when the opening is not of the kind that the reward announces.
template <class Kind = OpenBoosterResultData>
static std::shared_ptr<PlayerBooster> HolderOf(const ValueTable& table, Box box) {
  auto opening = GeneratorOpenBoosterResult::HandleBoosterResult(table["boosterInfos"], OpeningIn::Chest);
  return std::make_shared<PlayerBooster>(
      box == Box::Free ? OriginBooster::CHEST : OriginBooster::BOOSTER,
      OpenBoosterResultDataParser::ParseReward(dynamic_cast<Kind*>(opening.get()), nullptr));
}

template <class Reward>
static std::shared_ptr<Reward> Holding(std::shared_ptr<PlayerBooster> holder) {
  auto reward = std::make_shared<Reward>();
  reward->BoosterHolder = std::move(holder);
  return reward;
}

static std::shared_ptr<ChestReward> DeserializeFragments(const Value& infos) {
  if (!infos.IsTable()) return nullptr;
  auto seal = std::make_shared<ChestRewardSealFragments>();
  ReadFields(infos.AsTable(), {{"id_cadre", seal->SealId},
                               {"gain", seal->GainedFragmentsQuantity},
                               {"current", seal->CurrentFragmentsQuantity},
                               {"maxFragments", seal->MaxFragments}});
  return seal;
}

static std::shared_ptr<ChestReward> DeserializeItem(const ValueTable& table) {
  auto item = std::make_shared<PlayerBoosterRewardItem>(-1, -1);
  ReadFields(table, {{"item_id", item->ItemId}, {"gain", item->Amount}});
  return Holding<ChestRewardItem>(std::make_shared<PlayerBooster>(OriginBooster::CHEST, item));
}

static std::shared_ptr<ChestReward> DeserializeReward(const Value& reward, Box box) {
  auto* type = reward["type"].Text();
  if (!type) return nullptr;
  const ValueTable& table = reward.AsTable();
  if (*type == "cash") return WithValue<ChestRewardSoftCurrency>(table, &ChestRewardSoftCurrency::Quantity);
  if (*type == "maquette") return DeserializeFragments(table["cadreInfo"]);
  if (*type == "card") return Holding<ChestRewardCard>(HolderOf<OpenBoosterResultCard>(table, box));
  if (*type == "cardBonusDice")
    return Holding<ChestRewardCardExtraDice>(HolderOf<OpenBoosterResultExtraCardDices>(table, box));
  if (*type == "effect")
    return Holding<ChestRewardPlayerEffect>(HolderOf<OpenBoosterResultPlayerEffect>(table, box));
  if (*type == "booster") {
    auto booster = WithValue<ChestRewardBooster>(table, &ChestRewardBooster::BoosterId);
    booster->BoosterHolder = HolderOf(table, box);
    return booster;
  }
  if (*type == "jackpot") {
    auto jackpot = WithValue<ChestRewardJackpotBooster>(table, &ChestRewardJackpotBooster::BoosterId);
    jackpot->Reward = DeserializeReward(table["jackpotInfos"], box);
    return jackpot;
  }
  if (box == Box::Paid) return nullptr;
  if (*type == "coins") return WithValue<ChestRewardHardCurrency>(table, &ChestRewardHardCurrency::Quantity);
  return *type == "item" ? DeserializeItem(table) : nullptr;
}

// ---- the replies

OpenPlayerRewardChestResponseData::OpenPlayerRewardChestResponseData(const ValueTable& reply) {
  bool hadAKey = false;
  ReadFields(reply, {{"result", hadAKey}, {"shouldDisplayAd", ShouldDisplayAd}, {"adType", AdType}});
  NoEnoughEnergy = !hadAKey;
  if (reply["energy_infos"].IsTable()) ReadFields(reply, {{"energy_infos", Energy}});
  Chest = DeserializeChest(reply["coffre_infos"]);
  ChestReward = DeserializeReward(reply["coffre_infos"]["reward"], Box::Free);
}

OpenPlayerRewardExtraChestResponseData::OpenPlayerRewardExtraChestResponseData(const ValueTable& reply)
    : HardCurrencyBalance(Networking::Http::HttpResponseDataBase::ReadInt(reply["playerInfos"]["coins"])),
      ChestReward(DeserializeReward(reply["contenu"], Box::Paid)) {}

}  // namespace AshvarKradel::Shop
