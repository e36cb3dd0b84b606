#include "data/contents/records/card_data.hpp"
#include "engine/base/caught_exceptions.hpp"

namespace AshvarKradel::Contents {

using engine::Value;
using engine::ValueTable;
using Networking::Http::HttpResponseDataBase;

void CardAggregatData::Read(const ValueTable& table) {
  ReadFields(table, {{"id", ID},
                     {"id", NameId},
                     {"version", Version},
                     {"type", Type},
                     {"slug", Slug},
                     {"visible", Visible}});
}

void CardCapacityEffectData::Read(const ValueTable& table) {
  ReadFields(table, {{"id", Id},
                     {"slug", Slug},
                     {"categorie", Category},
                     {"capacite", Type},
                     {"id_nom", NameId},
                     {"id_description", DescriptionId},
                     {"force_color", NegativeValueIsBonus},
                     {"version", Version}});
}

void CardCapacityData::Read(const ValueTable& table) {
  ReadFields(table, {{"id", ID},
                     {"id_carte", IDCard},
                     {"effet", EffectId},
                     {"valeur", Value},
                     {"script_effet", ScriptEffectData},
                     {"activation", Dices}});
}

void CardData::Read(const ValueTable& table) {
  ReadFields(table, {{"id", ID},
                     {"image_name", ImageName},
                     {"rarity", Rarity},
                     {"id_nom", IDName},
                     {"version", Version},
                     {"force", Strength},
                     {"niveau", Level},
                     {"groupe", Group},
                     {"exclu", IsEx},
                     {"released", IsReleased},
                     {"bloque", IsBloque},
                     {"test", IsInTest},
                     {"has_played", HasPlayed},
                     {"new_skill", HasNewSkill},
                     {"sponsors", GuildData},
                     {"classe", ClassData},
                     {"race", RaceData},
                     {"value_trophee_nb_kills", NumberOfKillsForTrophy},
                     {"value_trophee_max_degats", MaximumDamageAtOneTimeForTrophy},
                     {"value_trophee_cumul_degats", TotalDamageForTrophy}});
  const engine::Value& capacities = table["capacites"];
  if (capacities.IsNone()) return;
  capacities.AsList();  // anything else is no card
  ReadFields(table, {{"capacites", Capacities.emplace(), Strays::Skipped}});
}

static bool HasReadableId(const Value& card) {
  return engine::TryToRead("Error card deserialization ",
                           [&] { HttpResponseDataBase::ReadInt(card.AsTable()["id"]); });
}

static void FillTrophies(CardData& card, const ValueTable& table, const ValueTable& remoteVariables) {
  auto fill = [&](const char* key, const char* fallback, int32_t& member) {
    if (!table.Has(key)) member = HttpResponseDataBase::ReadInt(remoteVariables[fallback]);
  };
  fill("value_trophee_nb_kills", "DEFAULT_VALUE_TROPHEE_NB_KILLS", card.NumberOfKillsForTrophy);
  fill("value_trophee_max_degats", "DEFAULT_VALUE_TROPHEE_MAX_DEGATS", card.MaximumDamageAtOneTimeForTrophy);
  fill("value_trophee_cumul_degats", "DEFAULT_VALUE_TROPHEE_CUMUL_DEGATS", card.TotalDamageForTrophy);
}

CardDatas ReadCards(const Value& cards, const ValueTable& remoteVariables) {
  CardDatas read;
  if (cards.IsNone()) return read;
  for (auto& [key, table] : cards.AsTable()) {
    int32_t id = HttpResponseDataBase::ReadInt(key);
    if (id < 0 || !HasReadableId(table)) {
      engine::LogError("Error with card with id : " + std::to_string(id));
      continue;
    }
    CardData& card = read[id] = {};
    card.Read(table.AsTable());
    FillTrophies(card, table.AsTable(), remoteVariables);
  }
  return read;
}

void CardCapacityScriptData::Read(const ValueTable& table) {
  ReadFields(table, {{"id", Id},
                     {"slug", Slug},
                     {"id_nom", NameId},
                     {"id_description", DescriptionId},
                     {"version", Version},
                     {"force_color", NegativeValueIsBonus}});
}

void SealData::Read(const ValueTable& table) {
  ReadFields(table, {{"id", Id},
                     {"version", Version},
                     {"fragments", MaxFragments},
                     {"script_effect", ScriptEffect},
                     {"script_valeur", ScriptValue}});
}

void CardGroupData::Read(const ValueTable& table) {
  table["1"].AsList();  // a group without its cards is none
  ReadFields(table, {{"1", CardIds}});
}

}  // namespace AshvarKradel::Contents
