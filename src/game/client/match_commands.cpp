#include "game/client/match_commands.hpp"

#include <algorithm>
#include <array>
#include <stdexcept>

#include "engine/base/number_text.hpp"
#include "game/client/animation_queue.hpp"
#include "game/client/game_card_generator.hpp"
#include "game/client/parse_animation.hpp"
#include "networking/http/fields.hpp"
#include "networking/realtime/i_smartfox_service.hpp"
#include "networking/realtime/rq_rp.hpp"

namespace AshvarKradel::Game {

using engine::LogInfo;
using engine::Value;

static constexpr std::array LEAVE_STRING = {"_LEAVE_WIN", "_LEAVE_LOST", "_LEAVE_DRAW"};
static constexpr int64_t kTimerUnitsInASecond = 10000;

void MatchCommands::Handle(const std::string& command, const std::vector<std::string>& data) {
  if (command == RQ_RP::RP_START_TIMER && _game) StartTimer(data);
  if (command == RQ_RP::RP_END_TIMER) EndTimer();
}

void MatchCommands::Handle(const std::string& command, const Value& data) {
  static const std::map<std::string, void (MatchCommands::*)(Data)> handlers = {
      {RQ_RP::RP_MATCH_LAUNCH, &MatchCommands::NewRound},
      {RQ_RP::RP_START_ROUND, &MatchCommands::StartRound},
      {RQ_RP::RP_CHOICE_CARD, &MatchCommands::ChoiceCard},
      {RQ_RP::RP_CHOICE_CARD_DEF, &MatchCommands::ChoiceCardDef},
      {RQ_RP::RP_DISPLAY_CARD_FIGHT, &MatchCommands::DisplayCardFight},
      {RQ_RP::RP_DICE_RESULT, &MatchCommands::DiceResult},
      {RQ_RP::RP_RECEIVE_EMOTE, &MatchCommands::ReceiveEmote},
      {RQ_RP::RP_LEAVE, &MatchCommands::Leave},
  };
  auto handler = handlers.find(command);
  if (handler != handlers.end() && _game && !_game->IsFinished) (this->*handler->second)(data.AsTable());
}

// ---- the timer

void MatchCommands::SetTimer(int32_t seconds) {
  _game->TimerDuration = seconds;
  _game->TimerStartTime = engine::DateTime::UtcNow().UnixMilliseconds();
}

void MatchCommands::StartTimer(const std::vector<std::string>& data) {
  if (data.size() < 2) throw std::runtime_error("the seconds or the side are missing");
  int32_t seconds = engine::RequireInt(data[0]);
  auto& player = engine::RequireInt(data[1]) == 0 ? _game->LocalPlayer : _game->OpponentPlayer;
  SetTimer(seconds);
  _game->IsTimerOn = true;
  _events.OnTimerStarted(player->Id, seconds * kTimerUnitsInASecond);
}

void MatchCommands::EndTimer() {
  if (_game) _game->IsTimerOn = false;
  _events.OnTimerStoped();
}

// ---- rounds

void MatchCommands::NewRound(Data data) {
  _animations.DropAll();
  UpdateState(data);
}

void MatchCommands::StartRound(Data data) {
  _game->HasStarted = true;
  ReadAnimationList(data["anim_list"]);
}

void MatchCommands::Leave(Data data) {
  int32_t result = 0;
  ReadStrictly(data, {{"leave_result", result}});
  if (size_t(result) >= LEAVE_STRING.size())
    throw std::runtime_error("leave_result: there is no such result");
  UpdateState(data);
  _game->IsFinished = true;
  _events.OnLeave(LEAVE_STRING[size_t(result)]);
  _link.Disconnect(true);
}

void MatchCommands::UpdateState(Data data) {
  _game->HasStarted = true;
  ReadPresent(data, {{"timer", [&](const Value& seconds) { SetTimer(seconds.AsInt()); }},
                     {"stack_try", _game->RemaingDiceRerolls}});
  UpdateSide(data, "user_", *_game->LocalPlayer);
  UpdateSide(data, "opp_", *_game->OpponentPlayer);
  if (_game->LocalPlayer->IsAttacking) _game->CanSelectCard = true;
  _events.OnNewRound();
  _game->CurrentDices.clear();
  _game->AwaitsDice = false;
  ReadAnimationList(data["anim_list"]);
}

void MatchCommands::UpdateSide(Data data, const std::string& prefix, Game::Player& player) {
  auto readBench = [&](const Value& list) {
    GameCards bench = GameCardGenerator().DeserializeGameCards(list);
    for (auto& card : bench) _game->CardsByPlayerCardId[card->Id] = card;
    if (!bench.empty()) player.Bench = std::move(bench);
  };
  player.SelectedCardIndex = -1;
  ReadPresent(data,
              {{prefix + "bench", readBench},
               {prefix + "mode_fight", [&](const Value& mode) { player.IsAttacking = mode.AsInt() == 0; }},
               {prefix + "score", player.Score}});
}

void MatchCommands::ReadAnimationList(const Value& animationSquencesData) {
  if (!animationSquencesData.IsList()) return;
  LogInfo("Animation sequence received : " + std::to_string(animationSquencesData.Size()));
  int number = 0;
  for (const Value& records : animationSquencesData.AsList()) {
    AnimationSequenceDescriptor sequence;
    for (size_t i = 0; records.IsList() && i < records.Size(); ++i) {
      if (!records[i].AsTable().Has("id"))
        engine::LogWarning("Animation with no ID received ");
      else if (auto record = ParseAnimation(records[i].AsTable(), *_game))
        sequence.Animations.push_back(std::move(record));
    }
    LogInfo("Animation sequence " + std::to_string(++number) + " with " +
            std::to_string(sequence.Animations.size()) + " animations received");
    if (!sequence.Animations.empty()) _animations.Add(std::move(sequence));
  }
}

// ---- cards

static void SelectOnBench(Game::Player& player, const Value& place) {
  int32_t index = engine::RequireInt(place.AsText());
  if (size_t(index) >= player.Bench.size())
    throw std::runtime_error("the bench has no card " + place.AsText());
  player.SelectedCardIndex = index;
}

void MatchCommands::AllowCardChoice(bool allowed) {
  _game->CanSelectCard = allowed;
  _events.OnSelectablesCards(allowed);
}

void MatchCommands::ChoiceCard(Data data) {
  LogInfo("<color='magenta'>Defense, attack or dice ?</color>");
  Game::Player &local = *_game->LocalPlayer, &opponent = *_game->OpponentPlayer;
  if (const Value& place = data["user_card_active"]; !place.IsNone()) {
    SelectOnBench(local, place);
    AllowCardChoice(false);
    LogInfo("<color='magenta'>attack</color>");
    _events.OnPlayerCardSelected(local.Id, local.SelectedCardIndex);
  }
  if (const Value& place = data["opp_card_active"]; !place.IsNone()) {
    LogInfo("<color='magenta'>Defense</color>");
    SelectOnBench(opponent, place);
    _events.OnPlayerCardSelected(opponent.Id, opponent.SelectedCardIndex);
  }
  if (data["dice_result"].IsNone()) return;
  std::vector<int32_t> faces;
  ReadStrictly(data, {{"dice_result", faces}});
  ThrowDice(faces);
}

void MatchCommands::ChoiceCardDef(Data data) {
  ChoiceCard(data);
  AllowCardChoice(true);
}

void MatchCommands::DisplayCardFight(Data data) {
  Game::Player& local = *_game->LocalPlayer;
  int32_t user = 0, cardId = 0;
  ReadStrictly(data, {{"user_id", user}});
  if (user != local.SmartfoxUserId) return;
  ReadStrictly(data, {{"id_collection", cardId}, {"stack_try", _game->RemaingDiceRerolls, As::Optional}});
  auto card = std::ranges::find(local.Bench, cardId, &GameCard::Id);
  if (card != local.Bench.end()) local.SelectedCardIndex = int32_t(card - local.Bench.begin());
  AllowCardChoice(false);
  _events.OnPlayerCardSelected(local.Id, local.SelectedCardIndex);
}

// ---- dice

void MatchCommands::ThrowDice(const std::vector<int32_t>& faces) {
  _game->CanRerollDices = true;
  _game->CurrentDices.clear();
  for (int32_t face : faces)
    _game->CurrentDices.push_back({int32_t(_game->CurrentDices.size()), face, false});
  _events.OnFirstDiceResult(_game->CurrentDices);
}

void MatchCommands::DiceResult(Data data) {
  _game->CanSelectCard = false;
  std::vector<int32_t> faces;
  ReadPresent(data, {{"nb_retry", [&](const Value& left) { _game->CanRerollDices = left.AsInt() > 0; }},
                     {"stack_try", _game->RemaingDiceRerolls}});
  ReadStrictly(data, {{"dice_result", faces}});
  auto& dice = _game->CurrentDices;
  if (dice.empty() || faces.size() > dice.size()) throw std::runtime_error("these dice were never thrown");
  for (size_t i = 0; i < faces.size(); ++i) {
    if (faces[i] >= 0) dice[i].Value = faces[i];
    if (!_game->CanRerollDices) dice[i].IsLocked = true;
  }
  _game->AwaitsDice = false;
  _events.OnDiceResult(dice);
}

// ---- emotes

void MatchCommands::ReceiveEmote(Data data) {
  int64_t emote = 0, delay = 0, sender = 0;
  ReadStrictly(data, {{"id_emote", emote}, {"delay", delay}, {"id_sender", sender}});
  _events.OnEmote(emote, int32_t(sender), int32_t(delay));
}

}  // namespace AshvarKradel::Game
