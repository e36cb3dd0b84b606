#include <gtest/gtest.h>

#include "contracts/shop/booster_content.hpp"
#include "contracts/shop/hard_to_product.hpp"
#include "contracts/shop/loot.hpp"
#include "contracts/shop/reward_entry.hpp"
#include "data/contents/records/open_booster_result_data.hpp"
#include "data/player/account/player_seal_retrieval_operation.hpp"
#include "data/player/local_player.hpp"
#include "engine/format/json.hpp"
#include "shop/boosters/open_booster_result_data_parser.hpp"
#include "shop/chests/chest_requests.hpp"
#include "support/log_recorder.hpp"

using namespace AshvarKradel;
using namespace AshvarKradel::Contents;

namespace {

engine::Value Json(const char* text) {
  return engine::ParseJson(text).value();
}

TEST(Openings, AreReadALittleDifferentlyInEachReply) {
  struct Case {
    const char* opening;
    const char *booster, *reroll,
        *chest;  // the soft balance before the reward, and whether it can be rerolled
  };
  const Case cases[] = {
      {R"({"status": "0", "cash": 5, "retry": 1})", "5 reroll", "5 reroll", "5"},
      {R"({"status": 2, "can_retry": true})", "-1", "-1", "-1 reroll"},
      {R"({"status": 6, "gain": 50, "cash": 250})", "200", "250", "250"},
      {R"({"status": 11, "cash": 5})", "900", "none", "none"},
      {R"({"status": 9, "cash": 5, "items": [3, {"status": 8}]})", "900", "900", "5"},
      {R"({"status": 9, "items": [{"status": 0, "cash": 500}, {"status": 6, "gain": 10, "cash": 300}]})",
       "290", "300", "300"},
      {R"({"status": 8})", "none", "none", "none"},
      {R"({"status": 14})", "none", "none", "none"}};
  LogRecorder log;
  Player::LocalPlayer player;
  player.SetSoftCurrency(900);
  auto read = [&](const char* opening, OpeningIn where) -> std::string {
    auto result = GeneratorOpenBoosterResult::HandleBoosterResult(Json(opening), where);
    auto reward =
        OpenBoosterResultDataParser::ParseReward(result.get(), where == OpeningIn::Chest ? nullptr : &player);
    return reward ? std::to_string(reward->PreviousSoft) + (reward->CanRetry ? " reroll" : "") : "none";
  };
  for (const Case& one : cases) {
    EXPECT_EQ(read(one.opening, OpeningIn::Booster), one.booster) << one.opening;
    EXPECT_EQ(read(one.opening, OpeningIn::Reroll), one.reroll) << one.opening;
    EXPECT_EQ(read(one.opening, OpeningIn::Chest), one.chest) << one.opening;
  }
  EXPECT_TRUE(log.Has("unknown status 14"));
}

TEST(ChestReplies, LeaveOutWhatTheClientDoesNotKnow) {
  using namespace zolvek::ui::loot;
  Shop::OpenPlayerRewardChestResponseData reply(
      Json(R"({"result": 1, "energy_infos": 3, "coffre_infos": {"id": 4,
      "contenu": [{"type": "hat"}, 7, {"type": "jackpot", "value": 9}, {"type": "maquette", "value": 3, "nb": 40}],
      "reward": {"type": "card", "boosterInfos": {"status": 6, "gain": 5}}}})")
          .AsTable());
  EXPECT_FALSE(reply.NoEnoughEnergy || reply.Energy);
  std::vector<LootStruct> loots;
  for (auto& content : reply.Chest->AvailableRewards) content->FillLootStruct(loots.emplace_back());
  EXPECT_EQ(loots,
            (std::vector<LootStruct>{{"9", LootType::BOOSTER}, {"3", LootType::SEAL, nullptr, 40, true}}));
  EXPECT_FALSE(reply.ChestReward->BoosterToReveal()->Reward) << "it is no card";

  for (const char* paid :
       {"{}", R"({"contenu": {"type": "maquette"}})", R"({"contenu": {"type": "coins"}})"}) {
    Shop::OpenPlayerRewardExtraChestResponseData opening(Json(paid).AsTable());
    EXPECT_FALSE(opening.ChestReward) << paid;
    EXPECT_EQ(opening.HardCurrencyBalance, -1);
  }
}

TEST(PricesAndStocks, OneThatCanNotBeReadCostsNoOther) {
  zolvek::ui::controller::HardToProductServerSceneParameter exchange;
  exchange.SetSoftProductsFromArrayList(
      Json(R"([{"nb_cash": 1000, "prix_vorn": "x"}, {"nb_cash": 2200, "prix_vorn": 40}])").AsList());
  ASSERT_EQ(exchange.HardToProductInfo.size(), 1u);
  EXPECT_EQ(exchange.HardToProductInfo[0].ProductId, 1) << "the server knows it by its place";

  Player::PlayerSealRetrievalResponse stocks(Json(R"({"dispo": {"3": "none", "5": {"nb": 1}}})").AsTable());
  ASSERT_EQ(stocks.PlayerSeals.size(), 1u);
  EXPECT_EQ(stocks.PlayerSeals[0].Seal, SealState::SHIELD);
}

TEST(BoosterContent, NeedsItsBoosterAndListsOnlyRealSeals) {
  EXPECT_TRUE(BoosterContentResponse(Json(R"({"booster": {}, "ids": [1]})").AsTable()).CardIds.empty());
  BoosterContentResponse content(
      Json(R"({"booster": {"id": 3, "monnaie": "hard"}, "seals": [{"id": 0}, 5, {"id": 4}]})").AsTable());
  EXPECT_EQ(content.Booster->Currency, currency::Currencies::HARD);
  ASSERT_EQ(content.SealsInBooster.size(), 1u);
  EXPECT_EQ(content.SealsInBooster[0].Seal, SealState::DMG);
}

TEST(RewardEntries, OneOfAnUnknownKindDoesNotLoseTheList) {
  LogRecorder log;
  auto rewards =
      quests::RewardEntry::FromList(Json(R"([{"type": "Card"}, 7, {"type": "card", "id_card": 12}])"));
  ASSERT_EQ(rewards.size(), 1u);
  EXPECT_EQ(dynamic_cast<CardEntry&>(*rewards[0].Entry).CardId, 12);
  EXPECT_EQ(rewards[0].Entry->Amount, -1);
  EXPECT_TRUE(log.Has("The entry doesn't contain any 'type' field"));
}

}  // namespace
