#pragma once
#include "contracts/match/i_game_service.hpp"

namespace AshvarKradel::Networking::Smartfox {
struct ISmartfoxService;
}

namespace AshvarKradel::Game {

class AnimationQueue;

// What each command of the fight server does to the model, and tells. One that can't be read throws at that
// step; what it has done so far stays done.
class MatchCommands {
 public:
  MatchCommands(std::shared_ptr<Game> game, const GameEvents& events, AnimationQueue& animations,
                Networking::Smartfox::ISmartfoxService& link)
      : _game(std::move(game)), _events(events), _animations(animations), _link(link) {}

  void Handle(const std::string& command, const std::vector<std::string>& data);
  void Handle(const std::string& command, const engine::Value& data);

 private:
  using Data = const engine::ValueTable&;
  void StartTimer(const std::vector<std::string>& data);
  void EndTimer();
  void NewRound(Data data);
  void StartRound(Data data);
  void ChoiceCard(Data data);
  void ChoiceCardDef(Data data);
  void DisplayCardFight(Data data);
  void DiceResult(Data data);
  void ReceiveEmote(Data data);
  void Leave(Data data);

  void UpdateState(Data data);
  void UpdateSide(Data data, const std::string& prefix, Game::Player& player);
  void SetTimer(int32_t seconds);
  void AllowCardChoice(bool allowed);
  void ThrowDice(const std::vector<int32_t>& faces);
  void ReadAnimationList(const engine::Value& animationSquencesData);

  std::shared_ptr<Game> _game;  // may be none; it outlives whatever the listeners do
  const GameEvents& _events;
  AnimationQueue& _animations;
  Networking::Smartfox::ISmartfoxService& _link;
};

}  // namespace AshvarKradel::Game
