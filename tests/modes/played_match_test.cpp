#include "contracts/match/animations.hpp"
#include "contracts/match/game_setup_data.hpp"
#include "contracts/match/i_game_service.hpp"
#include "contracts/match/i_matchmaking_service.hpp"
#include "contracts/modes/i_past_games_service.hpp"
#include "contracts/modes/i_survival_service.hpp"
#include "contracts/modes/match_result.hpp"
#include "modes/modes_client.hpp"

namespace {

using namespace AshvarKradel;
using zolvek::system::Get;
using zolvek::ui::datas::WinState;

// Plays the first card each time, and keeps the dice as they fall.
struct HastyPlayer : engine::Component {
  Game::IGameService& match = *zolvek::system::Get<Game::IGameService>();
  Game::MatchResultAnimation result;

  void OnCreate() override {
    zolvek::system::Get<Game::IMatchmakingService>()->OnMatchFound.Add(this, [this](auto& found) {
      match.LoadGame(Game::GameSetupData::From(found));
      ChooseCard();
    });
    match.OnNewRound.Add(this, &HastyPlayer::ChooseCard);
    match.OnSelectablesCards.Add(this, [this](bool) { ChooseCard(); });
    match.OnFirstDiceResult.Add(this, [this](auto& dice) { match.SelectDices(std::vector(dice.size(), 1)); });
    match.OnGameFinished.Add(this, [this](auto& record) { result = record; });
  }
  void ChooseCard() {
    if (match.CurrentGame()->CanSelectCard && match.CurrentGame()->LocalPlayer->Bench.size() > 1)
      match.SelectCard(0);
  }
};

TEST(APlayedMatch, CountsInTheSurvivalRunAndStandsInTheHistory) {
  ModesClient client(R"({"survival": {"wins": 4}})");
  auto* player = client.Add<HastyPlayer>();
  auto survival = Get<Survival::ISurvivalService>();
  Get<Game::IMatchmakingService>()->Search("survival", {});
  ASSERT_TRUE(StepUntil([&] { return survival->PlayerProgress().has_value(); }, 60));

  auto result = zolvek::ui::pastgamepreview::MatchResult::BuildFromMatchResultAnimation(player->result,
                                                                                        *client.account);
  EXPECT_TRUE(result.WasInSurvival && !result.HasLeftFight);
  auto& run = *survival->PlayerProgress();
  EXPECT_EQ(run.PlayerWinCount, 4 + (result.Result == WinState::WIN));
  EXPECT_EQ(run.PlayerLooseCount, result.Result == WinState::LOSE);

  auto history = Get<Contents::History::IPastGamesService>();
  ASSERT_TRUE(client.Succeeds(history->RequestLoadPastGames()));
  auto& game = history->PlayerPastGames().at(0);
  EXPECT_EQ(game.Winner, result.Result);
  EXPECT_EQ(game.Enemy.Pseudo, player->result.OpponentPlayerNickname);
  ASSERT_GE(game.Battle.Rounds.size(), 3u);
  int32_t won = 0;
  for (size_t slot = 0; auto& round : game.Battle.Rounds) {
    EXPECT_EQ(round.PlayerCard.value().Id, run.PlayerSelections.at(slot++));
    won += round.Winner == WinState::WIN;
  }
  EXPECT_EQ(won, game.Battle.PlayerScore.Score);
}

}  // namespace
