/*
 * Carries the fight between the match held by the game service and the table on screen. BuildUi
 * copies the match into the scene parameter's FightInfo, builds the view on it and then subscribes
 * to the service; Open lets the paused events through. From there a round runs from the card
 * choice through the dice throws to the fight animation: service events update the view or its
 * phases, while the player's picks go back as a bench position or a list of kept dice. FinalEnding
 * fills the preview scene's parameters and switches to the menu.
 */
#include "game/table/fight_game_ui_controller.hpp"

#include <algorithm>

#include "contracts/match/fight_card_parameter.hpp"
#include "contracts/match/i_game_service.hpp"
#include "contracts/match/scenes.hpp"
#include "contracts/menu/home.hpp"
#include "contracts/modes/end_game_preview_scene_parameter.hpp"
#include "contracts/modes/match_result.hpp"
#include "data/player/local_player_account_service.hpp"
#include "engine/base/random.hpp"
#include "engine/controls/button.hpp"
#include "game/context/game_context_controller.hpp"
#include "game/table/cards/card_choice.hpp"
#include "game/table/clash/animate_fight.hpp"
#include "game/table/clash/animation_handlers.hpp"
#include "game/table/clash/fight_animation_time_line.hpp"
#include "game/table/dice/dice_choice.hpp"
#include "game/table/fight_game_rounds.hpp"
#include "networking/gateway/i_reconnection_service.hpp"
#include "system/registry/message_hub.hpp"
#include "system/screens/infos_popup_approve.hpp"
#include "system/screens/show.hpp"
#include "system/sounds/click.hpp"

namespace zolvek::controller {

using namespace AshvarKradel;
using namespace ui::fight;
using namespace ui::popup::BigCard::InFight;

// Returns the stored object itself, not a copy: BuildUi gives the view its address, so writes
// through this reference change the data the view was built on.
static FightsInfo& ShownMatch() {
  return ui::Parameter<ui::controller::FightGameServerScenesData>().FightInfo;
}

static DiceInfos ConvertServerDiceToUIDice(const std::vector<Game::Game::PlayerDice>& dice) {
  DiceInfos shown;
  for (auto& die : dice)
    shown.emplace_back(die.Id, EncodeServerDicesToEnum(die.Value), die.IsLocked, die.IsLocked);
  return shown;
}

// A search may have begun, or the link be opened anew, before this screen is gone.
const Game::Game& FightGameUIController::Match() const {
  // Used when the service has no current game. It is made with two default players, so code that
  // dereferences the players still has objects to read.
  static const Game::Game kNone{std::make_shared<Game::Game::Player>(),
                                std::make_shared<Game::Game::Player>()};
  return _gameService->CurrentGame() ? *_gameService->CurrentGame() : kNone;
}

// ---- the start

void FightGameUIController::BuildController() {
  SimpleUIController::BuildController();
  system::Get<Networking::gateway::IReconnectionService>()->SetIsStrictConnectionCheckShouldBeUsed(false);
}

void FightGameUIController::BuildUi() {
  // A second build would register the animation handlers and the match listeners again, and events
  // would then be handled twice.
  if (_controllerBuilt) return;
  const Game::Game& game = Match();
  // Replaces the whole FightInfo, so fields not named here return to their defaults and no round
  // count of an earlier match survives. It must come before UpdateDataOnNewRound, which adds to
  // CurrentRound.
  ShownMatch() = {.MaxTimer = float(game.TimerDuration),
                  .AutoDisplay = ui::Parameter<ui::controller::FightGameServerScenesData>().AutoDisplay};
  Game::RegisterAnimationHandlers(_animationHandlerRegistry, *this);
  UpdateDataOnNewRound();
  View().Build(&ShownMatch());
  ui::Parameter<ui::controller::FightGameServerScenesData>().PlayerDisplay =
      FightGameRounds()->Player()->Owner();
  FightGameRounds()->_supplement->Build(game.IsDiceSaverMode ? game.RemaingDiceRerolls : 0);
  _controllerBuilt = true;
  ListenToMatch();
}

// What the server has sent while the table was being set comes now.
void FightGameUIController::Open() {
  SimpleUIController::Open();
  _gameService->SetEventsPaused(false);
  if (!_gameService->CurrentGame()) View().ConnectionTimeOut("_CONNECTION_LOST");
}

void FightGameUIController::ListenToMatch() {
  using Self = FightGameUIController;
  constexpr float kTimerUnitsInASecond = 10000;
  Game::IGameService& match = *_gameService.get();
  match.OnNewRound.Add(this, &Self::OnNewRound);
  match.OnPlayerCardSelected.Add(this, &Self::OnPlayerCardSelected);
  // The first argument goes unused. A duration of 150000 becomes 150000 / 10000 = 15 seconds on
  // the ring, with no callback for its end.
  match.OnTimerStarted.Add(this, [this](int32_t, int64_t duration) {
    FightGameRounds()->SetPlayerTime(float(duration) / kTimerUnitsInASecond);
  });
  match.OnTimerStoped.Add(FightGameRounds(), &ui::fight::FightGameRounds::ResetTimer);
  match.OnFirstDiceResult.Add(this, &Self::OnFirstDiceResult);
  match.OnDiceResult.Add(this, &Self::OnDiceResult);
  match.OnAnimationPlay.Add(this, [this](const Game::GameAnimationData& record) {
    if (auto* handler = _animationHandlerRegistry.Find(&record)) handler->HandleAnimationStart(&record);
  });
  match.OnAnimationFinished.Add(this, [this](const Game::GameAnimationData& record) {
    if (auto* handler = _animationHandlerRegistry.Find(&record)) handler->HandleAnimationStop(&record);
  });
  match.OnLeave.Add(&View(), &ui::fight::FightGame::FightGiveUp);
  match.OnConnectionLost.Add(&View(), &ui::fight::FightGame::ConnectionTimeOut);
  match.OnEmoteSent.Add(this, [this](int64_t) { StartRoutine(RoutineLockEmoteButton()); });
}

// ---- rounds

static void UpdateFighter(const Game::Game::Player& player, FighterInfo& fighter,
                          std::vector<std::string>& cards) {
  fighter = {player.Nickname, player.League, player.IsAttacking, player.Score, player.Id, player.PlayerId};
  // Bench order is kept, because PlayerHasSelectedACard sends a position in this list as the
  // position on the bench.
  cards.clear();
  for (auto& card : player.Bench) cards.push_back(std::to_string(card->Id));
}

void FightGameUIController::UpdateDataOnNewRound() {
  FightsInfo& shown = ShownMatch();
  shown.FightState = FightState::CARD_CHOICE;
  // Rounds are counted by calls, one from BuildUi and one for each new round event, so an extra
  // call would put the number out.
  ++shown.CurrentRound;
  UpdateFighter(*Match().LocalPlayer, shown.Player, shown.PlayerCards);
  UpdateFighter(*Match().OpponentPlayer, shown.Enemy, shown.EnemyCards);
  _catalogue.Update(Match());
}

// Clears what the last round left open, then refreshes the data before RebuildRound. The reroll
// total comes from the match, while the 2 is passed along as the amount gained.
void FightGameUIController::OnNewRound() {
  constexpr int32_t kRerollsOfARound = 2;
  CloseCurrentCardScene();
  _diceChoice->ResetTmpDices();
  FightGameRounds()->_supplement->ChangeWithAnimation(RerollsLeft(), kRerollsOfARound);
  UpdateDataOnNewRound();
  View().RebuildRound();
}

// ---- cards

void FightGameUIController::OpenBigCardWithSendToFightButton(const std::string& id,
                                                             engine::Callback<> onClick) {
  auto* card = View()._fightCardLister->GetCardById(id);
  if (!card) return;
  ui::Parameter<BigCardWithSendToFightButtonSceneParameter>().SetBigCardVisualWithSendToFightButton(
      card, std::move(onClick));
  ui::ShowScene(FightCardScene());
  OnOpenBigCard();
}

// For a zoomed card that is open already. The parameter is changed before the message goes out, so
// a listener that reads it then finds the new callback.
void FightGameUIController::AddGoToFightButton(engine::Callback<> onClick) {
  auto& zoomed = ui::Parameter<BigCardWithSendToFightButtonSceneParameter>().Infos;
  zoomed.ShouldShowSendToFightButton = true;
  zoomed._sendToFightButtonCallback = std::move(onClick);
  system::Get<system::MessageHub>()->Publish(ShowFightButtonMessage{});
}

void FightGameUIController::CloseCurrentCardScene() {
  ui::HideScene(ui::popup::ApprovePopupScene());
  ui::HideScene(FightCardScene());
}

// Sends the card's position, not its id: with a bench of 12, 7 and 31, choosing 7 sends 1. An
// unknown id sends nothing, and of two equal ids the first is taken.
void FightGameUIController::PlayerHasSelectedACard(const std::string& id) {
  auto& bench = ShownMatch().PlayerCards;
  if (auto card = std::ranges::find(bench, id); card != bench.end())
    _gameService->SelectCard(int32_t(card - bench.begin()));
}

std::string FightGameUIController::ChosenCardId(Side side) const {
  auto& player = side == Side::Player ? *Match().LocalPlayer : *Match().OpponentPlayer;
  // A negative index turns into a huge size_t, so the one comparison below rejects it along with
  // indexes past the end, and the result is an empty string.
  size_t place = size_t(player.SelectedCardIndex);
  return place < player.Bench.size() ? std::to_string(player.Bench[place]->Id) : "";
}

// The player's own choice is on the table already, unless they were late and the server has chosen.
void FightGameUIController::OnPlayerCardSelected(int32_t playerId, int32_t) {
  if (playerId != Match().LocalPlayer->Id)
    FightGamePhase()->EnemyChooseCard(ChosenCardId(Side::Enemy));
  else if (FightGamePhase()->CanChoose())
    TakeCardOfTheServer();
}

void FightGameUIController::TakeCardOfTheServer() {
  CloseCurrentCardScene();
  FightGamePhase()->TakeOwnCard(ChosenCardId(Side::Player));
}

// Picks a random enemy card for the table alone; the service is told nothing. Without cards there
// is no index to draw.
void FightGameUIController::FakeEnemyHasChosed() {
  auto& cards = ShownMatch().EnemyCards;
  if (cards.empty()) return;
  const std::string& id = cards[size_t(engine::random::Range(0, int(cards.size())))];
  engine::LogInfo("<color='red'>Enemy choosed card: " + id + "</color>");
  FightGamePhase()->EnemyChooseCard(id);
}

// ---- dice

void FightGameUIController::ReloadDiceWeWant(const DiceInfos& diceToChange) {
  if (!diceToChange.empty()) {
    system::sounds::Play(SoundsType::ROLE_DICE_MUSIC);
    // The count drops on screen before the server answers. Taking the larger of it and 1 first
    // keeps it from going below zero: 2 left shows 1, and 0 left still shows 0.
    FightGameRounds()->_supplement->ChangeWithAnimation(std::max(RerollsLeft(), 1) - 1, -1);
  }
  // One flag for each current die, in the match's order: 1 keeps it, 0 throws it again. With dice
  // 4, 5 and 6 and only 5 to change, the service gets 1, 0, 1.
  std::vector<int32_t> kept;
  for (auto& die : Match().CurrentDices)
    kept.push_back(std::ranges::count(diceToChange, die.Id, &DiceInfo::Index) == 0);
  _gameService->SelectDices(kept);
}

void FightGameUIController::OnFirstDiceResult(const PlayerDice& dice) {
  if (_diceChoice->ArePreviousTmpSetup()) engine::LogWarning("DICE ALREADY GIVEN ???");
  _diceChoice->SetPlayerDices(ConvertServerDiceToUIDice(dice));
}

void FightGameUIController::OnDiceResult(const PlayerDice& dice) {
  // When all dice are locked the result is handled as the last one. An empty list also takes this
  // branch, because all_of is true for it.
  if (std::ranges::all_of(dice, &Game::Game::PlayerDice::IsLocked))
    _diceChoice->GotLastRandomDices(ConvertServerDiceToUIDice(dice));
  else
    _diceChoice->GotNewRandomDices(ConvertServerDiceToUIDice(dice));
}

void FightGameUIController::SetEnemyDiceAndGoToFightAnimationPhase(const std::vector<int32_t>& faces) {
  constexpr float kSecondsToTheFight = 0.5f;
  DiceInfos enemyDice;
  // The faces come without ids, so a die takes its position as its id: three faces get 0, 1 and 2.
  // They are all marked locked.
  for (int32_t face : faces)
    enemyDice.emplace_back(int32_t(enemyDice.size()), EncodeServerDicesToEnum(face), true, true);
  _animationFight->SetupEnemyDices(std::move(enemyDice));
  _animationFight->SetupPlayerDices(ConvertServerDiceToUIDice(Match().CurrentDices));
  ui::HideScene(FightCardScene());
  FightGamePhase()->CatchUp();
  _diceChoice->LaunchFightAnimation(kSecondsToTheFight);
}

// ---- emotes

void FightGameUIController::OnOpenEmoteMenuButtonClick() {
  system::sounds::PlayClick();
  ui::ShowScene(EmoteMenuScene());
}

engine::Routine FightGameUIController::RoutineLockEmoteButton() {
  constexpr double kLockedSeconds = 3;
  View()._sendEmoteButton->SetInteractable(false);
  co_await engine::Seconds(kLockedSeconds);
  View()._sendEmoteButton->SetInteractable(true);
}

// ---- the end

void FightGameUIController::FinalEnding(const Game::MatchResultAnimation& record) {
  using namespace ui::pastgamepreview;
  const FightsInfo& shown = ShownMatch();
  // The scene parameters are filled before the switch to the menu, so they are ready by the time
  // it happens.
  ui::Parameter<ui::controller::FightPageServerScenesData>().IncreasedDecreasedElo =
      record.LocalPlayerLeaguePoints;
  auto result =
      MatchResult::BuildFromMatchResultAnimation(record, *system::Get<Player::LocalPlayerAccountService>());
  ui::Parameter<EndGamePreviewSceneParameter>().BuildFromEndFight(shown.Player.Name, shown.Enemy.Name, result,
                                                                  shown.Player.Points, shown.Enemy.Points);
  system::Get<GameContextController>()->SwitchToMenuAtEndOfFight(result.WasInSurvival);
  CloseCurrentCardScene();
}

void FightGameUIController::GoBackToMenuEarly() {
  ui::HideScene(FightCardScene());
  system::Get<GameContextController>()->SwitchToMenuEarly();
}

void FightGameUIController::LeaveUnlessResultComes() {
  // With a result already queued, the service jumps ahead to it instead of dropping it; without
  // one, the player goes back to the menu at once.
  if (_gameService->IsResultQueued())
    _gameService->SkipToResult();
  else
    GoBackToMenuEarly();
}

FightGamePhaseDiceChoice* FightGameUIController::DiceGamePhase() const {
  return _diceChoice.get();
}

FightGamePhaseAnimateFight* FightGameUIController::AnimationFight() const {
  return _animationFight.get();
}

FightAnimationTimeLine* FightGameUIController::TimeLine() const {
  return _animationFight->_timeLine.get();
}

FightGameRounds* FightGameUIController::FightGameRounds() const {
  return View()._fighterRounds.get();
}

}  // namespace zolvek::controller
