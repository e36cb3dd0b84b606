#include "data/player/player_card.hpp"

void AshvarKradel::Contents::PlayerCardData::Read(const engine::ValueTable& table) {
  ReadFields(table, {{"id", Id},
                     {"id_joueur", PlayerId},
                     {"id_carte", CardId},
                     {"active", Active},
                     {"xp", Xp},
                     {"type_cadre", Seal},
                     {"position", Position},
                     {"new_state", NewStat},
                     {"nb_dice_bonus", BonusDicesCount},
                     {"items", EquippedItems, Strays::Skipped}});
}

AshvarKradel::Player::PlayerCard::PlayerCard(const Contents::PlayerCardData& data)
    : Id(data.Id),
      CardId(data.CardId),
      Xp(data.Xp),
      Seal(data.Seal),
      Position(data.Position),
      NewStat(data.NewStat),
      BonusDicesCount(data.BonusDicesCount),
      ItemsReferences(data.EquippedItems) {}
