#include "modes/history/game_history_request.hpp"

#include "engine/format/json.hpp"

namespace AshvarKradel::Contents::History {

using engine::Value;
using engine::ValueTable;
using Networking::Http::HttpResponseDataBase;

// Decks and rounds come as lists that are written into a text.
static Value ListInText(const Value& value) {
  std::string text = HttpResponseDataBase::ReadString(value);
  if (text.empty()) return Value::List();
  auto list = engine::ParseJson(text);
  if (!list || !list->IsList()) throw std::invalid_argument("a game has a text where a list should be");
  return *list;
}

static RoundData ReadRound(const Value& round) {
  std::vector<int32_t> numbers = HttpResponseDataBase::ReadIntArray(round);
  if (numbers.size() < 3) throw std::invalid_argument("a round needs two cards and a winner");
  return {numbers[0], numbers[1], numbers[2]};
}

void BattleScoreData::Read(const ValueTable& table) {
  ReadFields(table, {{"j1_score", ScorePlayerOne},
                     {"j1_degats", DamagePlayerOne},
                     {"j1_soins", HealPlayerOne},
                     {"j1_gagnant", IsPlayerOneWinner},
                     {"j2_score", ScorePlayerTwo},
                     {"j2_degats", DamagePlayerTwo},
                     {"j2_soins", HealPlayerTwo},
                     {"j2_gagnant", IsPlayerTwoWinner}});
  Value rounds = ListInText(table["matches"]);
  for (const Value& round : rounds.AsList()) Rounds.push_back(ReadRound(round));
}

void GameData::Read(const ValueTable& table) {
  ReadFields(table, {{"id", GameIdentifier},
                     {"jid_1", PlayerOne.Identifier},
                     {"pseudo1", PlayerOne.Pseudo},
                     {"avatar1", PlayerOne.AvatarPath},
                     {"jid_2", PlayerTwo.Identifier},
                     {"pseudo2", PlayerTwo.Pseudo},
                     {"avatar2", PlayerTwo.AvatarPath},
                     {"j1CardsDetails", DeckDataDetailsPlayerOne},
                     {"j2CardsDetails", DeckDataDetailsPlayerTwo},
                     {"debut", BattleStart},
                     {"fin", BattleEnd},
                     {"type_room", TypeRoom},
                     {"raison_fin", EndMatchReason}});
  DeckPlayerOne = HttpResponseDataBase::ReadIntArray(ListInText(table["j1_deck"]));
  DeckPlayerTwo = HttpResponseDataBase::ReadIntArray(ListInText(table["j2_deck"]));
  Battle.Read(table);
}

static bool IsUnfinished(const GameData& game) {
  return game.BattleEnd == engine::DateTime::Min() || game.Battle.ScorePlayerOne < 0 ||
         game.Battle.ScorePlayerTwo < 0;
}

GameHistoryResponse::GameHistoryResponse(const ValueTable& reply) {
  ReadFields(reply, {{"success", IsSuccess}});
  if (IsSuccess) ReadFields(reply, {{"parties", Games}});
  std::erase_if(Games, IsUnfinished);
}

}  // namespace AshvarKradel::Contents::History
