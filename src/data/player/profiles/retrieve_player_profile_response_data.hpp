#pragma once
#include "data/player/decks/player_deck.hpp"
#include "networking/http/fields.hpp"

namespace AshvarKradel::Player {

// What anybody may know of a player.
struct RetrievePlayerProfileResponseData {
  struct PlayerTrophy {
    int32_t Quantity = 0, Max = 0;
    void Read(const engine::ValueTable& table) { ReadFields(table, {{"nb", Quantity}, {"max", Max}}); }
  };
  struct PlayerKillsRecord {
    int32_t CardId = 0, Quantity = 0;
    void Read(const engine::ValueTable& table) {
      ReadFields(table, {{"id_carte", CardId}, {"nb_kills", Quantity}});
    }
  };
  struct PlayerDamagesRecord {
    int32_t CardId = 0, Quantity = 0;
    void Read(const engine::ValueTable& table) {
      ReadFields(table, {{"id_carte", CardId}, {"max_degats", Quantity}});
    }
  };
  struct PlayerStackedDamagesRecord {
    int32_t CardId = 0, Quantity = 0;
    void Read(const engine::ValueTable& table) {
      ReadFields(table, {{"id_carte", CardId}, {"cumul_degats", Quantity}});
    }
  };
  struct PlayerLeague {
    int32_t League = 0, Division = 0, Points = 0;
    int32_t LastMovedTime = 0, MatchClassification = 0, Position = 0;
    std::string DivisionName;
    void Read(const engine::ValueTable& table);
  };
  struct PlayerLeagueHistory {
    int32_t Season = 0;
    std::string BeginDate, FinishedDate;
    int32_t League = 0, Division = 0, Points = 0, Position = 0;
    void Read(const engine::ValueTable& table);
  };

  int32_t TotalGamesPlayed = 0, TotalGamesWon = 0, TotalGamesLost = 0, TotalGamesDraw = 0;
  int32_t Level = 0;
  std::string RegisterDate, LastActionDate;  // as the server writes them
  std::string Country;                       // its code
  int32_t FriendsQuantity = 0;
  std::vector<int32_t> CollectionCardIds;
  int32_t PlayerIdCloned = 0;
  std::string TeamName;
  std::vector<DeckCard> Deck;
  std::optional<PlayerTrophy> Trophy;
  std::optional<PlayerKillsRecord> KillsRecord;
  std::optional<PlayerDamagesRecord> DamagesRecord;  // the highest at once
  std::optional<PlayerStackedDamagesRecord> StackedDamagesRecord;
  std::optional<PlayerLeague> League;
  std::vector<PlayerLeagueHistory> LeagueHistory;  // by season

  explicit RetrievePlayerProfileResponseData(const engine::ValueTable& reply);
};

}  // namespace AshvarKradel::Player
