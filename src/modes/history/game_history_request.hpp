#pragma once
#include "data/player/decks/player_deck.hpp"
#include "engine/base/date.hpp"
#include "networking/gateway/gateway_request.hpp"

namespace AshvarKradel::Contents::History {

using DeckData = Player::DeckCard;

struct PlayerIdentityData {
  int32_t Identifier = 0;
  std::string Pseudo, AvatarPath;
};

struct RoundData {
  static constexpr int32_t LEFT = 0, RIGHT = 1, DRAW = 2;

  int32_t CardIdLeft = 0, CardIdRight = 0;  // in the catalogue
  int32_t Winner = DRAW;
};

struct BattleScoreData {
  int32_t ScorePlayerOne = 0, DamagePlayerOne = 0, HealPlayerOne = 0;
  bool IsPlayerOneWinner = false;
  int32_t ScorePlayerTwo = 0, DamagePlayerTwo = 0, HealPlayerTwo = 0;
  bool IsPlayerTwoWinner = false;
  std::vector<RoundData> Rounds;

  void Read(const engine::ValueTable& table);
};

// A game as the server keeps it. The local player may be either of the two.
struct GameData {
  int32_t GameIdentifier = 0;
  PlayerIdentityData PlayerOne, PlayerTwo;
  std::string TypeRoom;
  BattleScoreData Battle;
  engine::DateTime BattleStart, BattleEnd;  // the minimum when not sent
  std::string EndMatchReason;
  std::vector<int32_t> DeckPlayerOne, DeckPlayerTwo;
  std::vector<DeckData> DeckDataDetailsPlayerOne, DeckDataDetailsPlayerTwo;

  void Read(const engine::ValueTable& table);
};

struct GameHistoryResponse {
  bool IsSuccess = false;
  std::vector<GameData> Games;  // those that came to an end

  explicit GameHistoryResponse(const engine::ValueTable& reply);
};

struct GameHistoryRequest : Networking::gateway::GatewayRequest<GameHistoryResponse> {
  GameHistoryRequest() : GatewayRequest(Unrelated, "History", "getParties") {}
};

}  // namespace AshvarKradel::Contents::History
