#include "contracts/shop/services/i_item_service.hpp"
#include "data/player/decks/i_player_card_deck_service.hpp"
#include "support/holdings/both_sides.hpp"
#include "system/registry/registry.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"

using namespace AshvarKradel;

void AddDecks(BothSides& sides) {
  auto& [world, stored, shown, onServer] = sides;
  auto decks = zolvek::system::Get<Player::IPlayerCardDeckService>();
  if (decks->IsLocalPlayerActiveDeckValid()) {
    shown["active deck"] = Words(decks->LocalPlayerActiveDeck());
    onServer["active deck"] = Words(stored["decks"]["active_deck"].AsInt());
  }
  for (auto& [slot, deck] : decks->LocalPlayerDecks()) {
    if (!deck.IsDeckFull()) continue;
    for (int32_t card : deck.Cards) shown[Words("deck", slot, "with", card)];
    const engine::Value& cards = stored["decks"]["decks"][std::to_string(slot)]["card_slots"];
    for (size_t i = 0; i < cards.Size(); ++i) onServer[Words("deck", slot, "with", cards[i].AsInt())];
  }
}

void AddCatalogue(BothSides& sides) {
  auto& [world, stored, shown, onServer] = sides;
  auto* catalogue = zolvek::ui::cardRetriever::CardInfosRetriever::Instance();
  if (!catalogue) return;
  for (auto& row : catalogue->CardInfos()) {
    if (row->PlayerCardId.empty()) continue;
    std::string name = Words("row", row->PlayerCardId);
    shown[name] = Words(row->CardId, row->Xp, row->NumberOfExtraDice, int(row->SealState));
    for (auto& [item, slot] : row->Items) shown[Words(name, "wears", item->Id)];
  }
  for (auto& [id, card] : stored["cartes_player"].AsTable()) {
    std::string name = Words("row", id.AsText());
    onServer[name] = Words(card["id_carte"].AsInt(), card["xp"].AsInt(), card["nb_dice_bonus"].AsInt(),
                           card["type_cadre"].AsInt());
    for (auto& item : card["items"].AsList()) onServer[Words(name, "wears", item["id"].AsInt())];
  }
}
