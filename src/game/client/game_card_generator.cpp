#include "game/client/game_card_generator.hpp"

#include "contracts/shop/services/i_item_service.hpp"
#include "engine/base/number_text.hpp"
#include "networking/http/fields.hpp"

namespace AshvarKradel::Game {

using engine::Value;

static GameCardAggregat ReadAggregat(const Value& table) {
  GameCardAggregat one;
  ReadStrictly(table.AsTable(), {{"id", one.Id},
                                 {"slug", one.Slug},
                                 {"id_nom", one.NameId, As::DecimalText},
                                 {"version", one.Version, As::DecimalText}});
  return one;
}

// Where there are none, the server writes an empty list.
static std::map<int32_t, int32_t> ReadAlterations(const Value& table) {
  std::map<int32_t, int32_t> alterations;
  if (table.IsList() && table.Size() == 0) return alterations;
  for (auto& [effect, amount] : table.AsTable())
    alterations[engine::RequireInt(effect.AsText())] = amount.AsInt();
  return alterations;
}

std::vector<EquippedItem> GameCardGenerator::ReadItems(const Value& list) const {
  std::vector<EquippedItem> items;
  for (const Value& entry : list.AsList()) {
    int32_t baseId = 0, slot = 0;
    ReadStrictly(entry.AsTable(), {{"idItem", baseId}, {"slot", slot}});
    auto item = std::make_shared<item::Item>(_itemService->GetBaseItemWithId({baseId}));
    if (item->BaseId() != baseId) engine::LogWarning("There is no item " + std::to_string(baseId));
    ReadStrictly(entry.AsTable(),
                 {{"idPlayerItem", item->Id}, {"level", item->Level}, {"value", item->PowerValue}});
    items.emplace_back(item, slot);
  }
  return items;
}

GameCardCapacity GameCardGenerator::DeserializeCapacity(const Value& serializedGameCardCapacity) {
  GameCardCapacity skill;
  ReadStrictly(serializedGameCardCapacity.AsTable(),
               {{"nb", skill.Count},
                {"valeur", skill.Value},
                {"activation", skill.Activation},
                {"script_effet",
                 {{"id", skill.Effect.Id},
                  {"id_nom", skill.Effect.NameId, As::DecimalText},
                  {"id_description", skill.Effect.DescriptionId, As::DecimalText},
                  {"value", skill.Effect.Value}}}});
  return skill;
}

std::shared_ptr<GameCard> GameCardGenerator::DeserializeGameCard(const Value& serializedGameCard) const {
  auto card = std::make_shared<GameCard>();
  auto readSkills = [&](const Value& list) {
    for (const Value& skill : list.AsList()) card->Capacities.push_back(DeserializeCapacity(skill));
  };
  ReadStrictly(
      serializedGameCard.AsTable(),
      {{"id", card->Id},
       {"type_cadre", card->SealType},
       {"damage", card->Damages},
       {"has_played", card->HasPlayed},
       {"damage_adversaire", card->OpponentDamages, As::Optional},
       {"gloire", card->Glory},
       {"forceMutliply", card->StrengthMultiplicator},
       {"rewardAdd", card->RewardAdd},
       {"id_listing", card->IdListing},
       {"force_init", card->InitialStrength},
       {"ownerID", card->OwnerId},
       {"niveau", card->Level},
       {"version", card->Version},
       {"gloire_init", card->InitialGlory},
       {"id_nom", card->NameId},
       {"user_id", card->UserId},
       {"grade", card->Grade},
       {"force", card->Strength},
       {"nb_dice_bonus", card->ExtraDices},
       {"activated", card->IsActive},
       {"alterations", [&](const Value& table) { card->Alterations = ReadAlterations(table); }, As::Optional},
       {"items", [&](const Value& list) { card->Items = ReadItems(list); }},
       {"capacites", readSkills},
       {"sponsors", [&](const Value& table) { card->Guild = ReadAggregat(table); }},
       {"classe", [&](const Value& table) { card->Class = ReadAggregat(table); }},
       {"race", [&](const Value& table) { card->Race = ReadAggregat(table); }}});
  return card;
}

GameCards GameCardGenerator::DeserializeGameCards(const Value& list) const {
  GameCards cards;
  if (list.IsList())
    for (const Value& card : list.AsList()) cards.push_back(DeserializeGameCard(card));
  return cards;
}

}  // namespace AshvarKradel::Game
