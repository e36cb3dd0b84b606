#include "data/contents/replies.hpp"
#include "data/contents/retrieve_main_menu_player_data_response_data.hpp"
#include "support/log_recorder.hpp"

using namespace AshvarKradel;
using Data::RetrieveMainMenuPlayerDataResponseData;
using engine::Value;

namespace {

RetrieveMainMenuPlayerDataResponseData Read(const Value& reply) {
  return RetrieveMainMenuPlayerDataResponseData(reply.AsTable());
}

TEST(MainMenuData, ReachesItsRecords) {
  auto data = Read(MainMenuReply());
  EXPECT_EQ(data.WonGamesCount, 5);
  EXPECT_EQ(data.Cards.at(101).Strength, 4);
  EXPECT_EQ(data.OwnedCardLevel3PricePerGroupId->at(10), 250);
  EXPECT_EQ(data.LevelUp->Level, 8);
  EXPECT_EQ(data.LevelUp->Rewards.size(), 2u);
  EXPECT_EQ(dynamic_cast<Contents::OpenBoosterResultItem&>(*data.CurrentBooster).ItemId, 7);
  EXPECT_TRUE(data.PlayerLeague->IsFirst);
  EXPECT_EQ(data.League->Status, Data::LeagueMoveStatus::NEW_SEASON);
  auto& reward =
      dynamic_cast<Data::LeagueEndSeasonRewardHardCurrencyData&>(*data.League->EndSeasonData->Reward);
  EXPECT_EQ(reward.Amount, 20);
  EXPECT_EQ(data.Survival->Rewards[0].RequiredWins, 3);
  EXPECT_EQ(data.ClientInformations->MinimumVersion, 4);
}

TEST(MainMenuData, SortsItsBannersByWhatTheyDo) {
  using Type = RetrieveMainMenuPlayerDataResponseData::CallbackType;
  auto data = Read(MainMenuReply());
  ASSERT_EQ(data.BannersShop.size(), 3u);
  EXPECT_TRUE(data.BannersShop[0].IsActive);
  EXPECT_EQ(data.BannersShop[0].CallbackType, Type::URL);
  EXPECT_EQ(data.BannersShop[0].Parameter, "https://news");
  EXPECT_EQ(data.BannersShop[0].EndDate.UnixSeconds(), 86400);
  EXPECT_FALSE(data.BannersShop[1].IsActive);  // the client can't check its conditions
  EXPECT_EQ(data.BannersShop[1].Parameter, "101");
  EXPECT_EQ(data.BannersShop[2].Parameter, "");  // only web pages open
  ASSERT_EQ(data.BannersLink.size(), 1u);
  EXPECT_EQ(data.BannersLink[0].CallbackType, Type::INTERNAL_CALL);
  EXPECT_EQ(data.BannersLink[0].Parameter, "chargerLiaisonsShop");
}

TEST(MainMenuData, NeedsNoKeyAtAll) {
  auto data = Read(Value::Table());
  EXPECT_EQ(data.WonGamesCount, -1);
  EXPECT_EQ(data.OwnedCardLevel3PricePerGroupId, std::nullopt);
  Value reply = MainMenuReply();
  reply["ligue"].AsTable().Set("moved", false);
  for (const char* key : {"achatGemme", "cartes"}) reply.AsTable().Set(key, Value::List());
  data = Read(reply);
  EXPECT_EQ(data.League->Status, Data::LeagueMoveStatus::NONE);
  EXPECT_FALSE(data.League->EndSeasonData);
  EXPECT_TRUE(data.OwnedCardLevel3PricePerGroupId->empty() && data.Cards.empty());
}

TEST(MainMenuData, IsReadOrRefusedWhateverKindsItsValuesAre) {
  LogRecorder log;
  int read = 0;
  ForEachDamage(MainMenuReply(), [&](const engine::ValueTable& reply) {
    try {
      RetrieveMainMenuPlayerDataResponseData data(reply);
      ++read;
    } catch (const std::exception&) {
    }
  });
  EXPECT_GT(read, 300);
}

TEST(LevelUp, ShowsEachRewardAndATrophy) {
  Contents::RewardSpriteLibrary library;
  auto shown = [&](const std::vector<Player::RewardLevelUpData>& rewards) {
    std::string amounts;
    for (auto& reward : Contents::GenerateRewards(rewards))
      amounts += reward->GenerateLevelUpRewardSettings(library).Amount + " ";
    return amounts;
  };
  EXPECT_EQ(shown(Read(MainMenuReply()).LevelUp->Rewards), "50 MAX + 1 ");
  EXPECT_EQ(shown({}), "+ 1 ");
}

}  // namespace
