/*
 * Reads what a booster can contain from the server's reply. Seals are first read as they come,
 * then those without a usable id are dropped from the list.
 */
#include "contracts/shop/booster_content.hpp"

namespace AshvarKradel::Contents {

void BoosterInformationData::Read(const engine::ValueTable& table) {
  std::string word;
  ReadFields(table, {{"id", Id}, {"version", Version}, {"nom", Name}, {"prix", Price}, {"monnaie", word}});
  Currency = currency::Currency::ParseToCurrencies(word);
}

void EarnableSealData::Read(const engine::ValueTable& table) {
  int32_t id = 0;
  ReadFields(table, {{"id", id}, {"name", NameKey}, {"quantity", Amount}});
  // An id of 0 or less leaves NONE, the mark by which BoosterContentResponse drops the seal.
  if (id >= 1) Seal = SealState(id);
}

BoosterContentResponse::BoosterContentResponse(const engine::ValueTable& reply) {
  if (reply["booster"]["id"].IsNone()) return;
  ReadFields(reply, {{"seals", SealsInBooster, Strays::Skipped}, {"ids", CardIds}, {"booster", Booster}});
  std::erase_if(SealsInBooster, [](const EarnableSealData& seal) { return seal.Seal == SealState::NONE; });
}

}  // namespace AshvarKradel::Contents
