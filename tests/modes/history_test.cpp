#include "contracts/match/animations.hpp"
#include "contracts/modes/end_game_preview_scene_parameter.hpp"
#include "contracts/modes/i_past_games_service.hpp"
#include "contracts/modes/match_result.hpp"
#include "engine/format/json.hpp"
#include "modes/history/game_history_request.hpp"
#include "modes/history/game_recaps.hpp"
#include "modes/modes_client.hpp"

namespace {

using namespace AshvarKradel;
using namespace Contents::History;
using engine::Value;
using server::Outcome;
using enum WinState;

std::vector<WinState> WinnersOf(const PlayerGameRecap& game) {
  std::vector<WinState> winners;
  for (const RoundDetail& round : game.Battle.Rounds) winners.push_back(round.Winner);
  return winners;
}

TEST(PastGames, AMatchThatHasEndedIsFoundFirst) {
  ModesClient client(R"({"past_games": 3})");
  auto history = zolvek::system::Get<IPastGamesService>();
  server::FinishedMatch match;
  match.mode = "pve";
  auto& [own, other] = match.sides;
  own.outcome = Outcome::Win, own.score = 1;
  own.deck = {{.cardId = 101,
               .seal = 4,
               .bonusDice = 1,
               .round = 2,
               .foeCardId = 211,
               .damageTaken = 3,
               .damageDealt = 9},
              {.cardId = 111},
              {.cardId = 121, .round = 1, .foeCardId = 221, .damageTaken = 5, .damageDealt = 5}};
  other.outcome = Outcome::Loss, other.name = "Ombre";
  other.deck = {{.cardId = 211}, {.cardId = 221}};
  client.EndMatch(match);
  client.EndMatch("training", Outcome::Win);

  Heard loaded(history->OnPastGamesLoaded());
  ASSERT_TRUE(client.Succeeds(history->RequestLoadPastGames()));
  auto& games = history->PlayerPastGames();
  ASSERT_EQ(games.size(), 4u);
  const PlayerGameRecap& game = games.front();
  EXPECT_EQ(history->FindGameFromIdentifier(game.Identifier), &game);
  EXPECT_EQ(game.GameType, GameType::RANKED);
  EXPECT_EQ(games.back().GameType, GameType::SURVIVAL);
  EXPECT_EQ(game.Enemy.Pseudo, "Ombre");
  EXPECT_EQ(game.Winner, WIN);
  EXPECT_EQ(game.Battle.PlayerScore.Damage, 14);
  EXPECT_EQ((game.TimeRange.End - game.TimeRange.Begin).TotalSeconds(), 120);
  ASSERT_EQ(WinnersOf(game), (std::vector{DRAW, WIN}));
  EXPECT_EQ(game.Battle.Rounds[1].PlayerCard.value().Seal, SealState::DMG);
  EXPECT_EQ(game.Battle.Rounds[1].EnemyCard.value().Id, 211);

  client.server.faults.Next(server::Fault::Garbage, "History_getParties");
  EXPECT_FALSE(client.Succeeds(history->RequestLoadPastGames()));
  EXPECT_EQ(games.size(), 4u);
  EXPECT_EQ(loaded.times, 1);
}

TEST(PastGames, TellTheTimeOfThePlayersClock) {
  setenv("TZ", "EAST-9", true);
  tzset();
  engine::Finally end([] { unsetenv("TZ"), tzset(); });
  ModesClient client;
  client.EndMatch("pve", Outcome::Win);
  int64_t now = 0;
  client.server.Do([&](server::World& world) { now = world.Now(); });
  auto history = zolvek::system::Get<IPastGamesService>();
  ASSERT_TRUE(client.Succeeds(history->RequestLoadPastGames()));
  EXPECT_EQ(history->PlayerPastGames().at(0).TimeRange.End.UnixSeconds(), now + 9 * 3600);
}

// One game between players 900 and 1, with some keys changed.
GameHistoryResponse ReplyWith(std::initializer_list<engine::ValueTable::Entry> changes) {
  Value game = *engine::ParseJson(R"({
      "id": 5, "type_room": "RANKING_2", "fin": "2024-03-01 10:04:00", "matches": "[[7,9,0],[7,9,1],[7,9,2],[3,4,1]]",
      "jid_1": 900, "pseudo1": "Un", "j1_score": 1, "j1_gagnant": true, "j1CardsDetails": [{"id_carte": 7}],
      "jid_2": 1, "pseudo2": "Deux", "j2_score": 2, "j2CardsDetails": [{"id_carte": 9}]})");
  for (auto& [key, value] : changes) game.AsTable().Set(key, value);
  return GameHistoryResponse({{"success", true}, {"parties", Value::List({game})}});
}

TEST(PastGames, AGameIsSeenFromTheLocalPlayersSide) {
  ModesClient client;
  auto recapWith = [&](std::initializer_list<engine::ValueTable::Entry> changes) {
    return BuildFromGameData(ReplyWith(changes).Games.at(0), *client.account);
  };
  PlayerGameRecap second = recapWith({});
  EXPECT_EQ(second.Player.Pseudo, "Deux");
  EXPECT_EQ(second.Battle.PlayerScore.Score, 2);
  EXPECT_EQ(second.Winner, LOSE);
  EXPECT_EQ(WinnersOf(second), (std::vector{LOSE, WIN, DRAW, WIN}));
  EXPECT_FALSE(second.Battle.Rounds[3].PlayerCard || second.Battle.Rounds[3].EnemyCard);
  EXPECT_EQ(WinnersOf(recapWith({{"jid_1", client.player.Id}})), (std::vector{WIN, LOSE, DRAW, WIN}));

  EXPECT_EQ(recapWith({{"j2_gagnant", true}}).Winner, DRAW);
  EXPECT_EQ(recapWith({{"type_room", "RANKING_SURVIVAL"}}).GameType, GameType::SURVIVAL);
  EXPECT_EQ(recapWith({{"type_room", "survival"}}).GameType, GameType::UNKNOWN);
}

TEST(PastGames, UnfinishedOnesAreDroppedAndAnUnreadableOneFailsTheReply) {
  EXPECT_TRUE(ReplyWith({{"fin", ""}}).Games.empty());
  EXPECT_TRUE(ReplyWith({{"j2_score", nullptr}}).Games.empty());
  for (auto [key, text] :
       {std::pair{"debut", "yesterday"}, {"j1_deck", "{}"}, {"matches", "[[1,2]]"}, {"matches", "["}})
    EXPECT_ANY_THROW(ReplyWith({{key, text}})) << text;
}

TEST(MatchResult, FillsWhatTheScreensAfterTheMatchShow) {
  using namespace zolvek::ui::pastgamepreview;
  using GameResult = Game::MatchResultAnimation::GameResult;
  ModesClient client;
  Game::MatchResultAnimation record;
  record.EndReason = "time_out";
  record.Result = GameResult::Victory;
  EXPECT_FALSE(MatchResult::BuildFromMatchResultAnimation(record, *client.account).HasLeftFight);

  record.Result = GameResult::Defeat;
  record.OppponentPlayerAccountId = 8;
  for (auto [taken, dealt] : {std::pair{3, 5}, {5, 3}, {4, 4}}) {
    auto& card = record.LocalPlayerDeck.emplace_back(std::make_shared<Game::GameCard>());
    card->Id = 501, card->IdListing = 101, card->Damages = taken, card->OpponentDamages = dealt;
  }
  EndGamePreviewSceneParameter preview;
  preview.EnemyCards.resize(5);  // of the match before
  preview.BuildFromEndFight("Moi", "Lui", MatchResult::BuildFromMatchResultAnimation(record, *client.account),
                            1, 3);
  EXPECT_TRUE(preview.HasLeftFight && preview.EnemyCards.empty());
  EXPECT_EQ(preview.WinState, LOSE);
  EXPECT_EQ(preview.PastGameFighter[1].IdPlayer, 8);
  EXPECT_EQ(preview.PastGameFighter[1].PointCount, 3);
  std::vector<std::pair<WinState, int32_t>> shown;
  for (auto& card : preview.PlayerCards) shown.emplace_back(card.WinState, card.Damages);
  EXPECT_EQ(shown, (decltype(shown){{WIN, 5}, {LOSE, 3}, {DRAW, 4}}));
  EXPECT_EQ(preview.PlayerCards[0].IdCard, "101");
}

}  // namespace
