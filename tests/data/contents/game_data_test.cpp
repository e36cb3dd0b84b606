#include "data/cards/card_service.hpp"
#include "data/cards/nemesis_card_operation.hpp"
#include "data/contents/data_service.hpp"
#include "data/contents/get_data_request.hpp"
#include "data/contents/retrieve_main_menu_player_data_request.hpp"
#include "data/localizations/localization_service.hpp"
#include "support/online.hpp"

using namespace AshvarKradel;

namespace {

struct GameData : testing::Test {
  GameData() {
    client.Start();
    auto login = client.login->AuthenticateByToken();
    EXPECT_TRUE(client.Finish(*login) && login->Success());
  }
  Online client;
  Data::DataService* data = client.Add<Data::DataService>();
  Contents::CardService* cards = client.Add<Contents::CardService>();
};

TEST_F(GameData, GivesANewPlayerADeckToFightWith) {
  auto request = std::make_shared<Contents::GetDataRequest>("production", "Desktop");
  ASSERT_TRUE(client.Send(request));
  ASSERT_TRUE(request->Response().Success);
  const Contents::GetDataResponseData& startUp = *request->Response().Data;
  data->OnDataReceived(startUp);
  EXPECT_EQ(cards->Cards().size(), 60u);

  ASSERT_EQ(startUp.PlayerDecks.size(), 1u);
  EXPECT_EQ(startUp.PlayerDecks[0].Slot, startUp.ActivePlayerDeck);
  EXPECT_EQ(startUp.PlayerDecks[0].Cards.size(), 5u);
  std::set<int32_t> owned;
  for (auto& [id, card] : *startUp.LocalPlayerCards) owned.insert(card.CardId);
  for (int32_t id : startUp.PlayerDecks[0].Cards)
    EXPECT_TRUE(owned.contains(id) && cards->Cards().contains(id));

  for (auto& [id, card] : cards->Cards()) {
    EXPECT_EQ(cards->GetCardsInGroup(card.Group).size(), 3u) << id;
    EXPECT_EQ(card.Capacities.size(), size_t(card.Level)) << id;
    EXPECT_TRUE(cards->CardGuilds().contains(card.GuildId) && cards->CardClasses().contains(card.ClassId) &&
                cards->CardRaces().contains(card.RaceId))
        << id;
    for (int32_t text : {card.IDName, card.GuildId, card.Capacities[0]->Effect.DescriptionId})
      EXPECT_NE(startUp.Texts->at(text), "") << id;
  }
}

TEST_F(GameData, NamesOnlyCountriesAndContinentsThatHaveAPicture) {
  auto request = std::make_shared<Contents::GetDataRequest>("production", "Desktop");
  ASSERT_TRUE(client.Send(request));
  for (auto& [code, country] : request->Response().Data->Localizations->LocalizationsByCode)
    EXPECT_TRUE(Localizations::GetFlag(code)) << code;
}

TEST_F(GameData, RefreshesTheMainMenu) {
  auto request = std::make_shared<Data::RetrieveMainMenuPlayerDataRequest>(60, "production", "Desktop");
  ASSERT_TRUE(client.Send(request));
  ASSERT_TRUE(request->Response().Success);
  EXPECT_EQ(request->Response().Data->WonGamesCount, 0);
  EXPECT_EQ(request->Response().Data->OwnedCardLevel3PricePerGroupId->size(), 20u);
}

TEST_F(GameData, SaysWhenTheSearchForANemesisFails) {
  client.server.faults.Next(server::Fault::Refuse, "Collection_getNemesisCards");
  auto search = cards->FindNemesisForCardWithId("1", "101");
  bool failed = false;
  search->OnFail.Add(client.holder, [&] { failed = true; });
  ASSERT_TRUE(client.Finish(*search));
  EXPECT_TRUE(failed);
}

}  // namespace
