#include "data/contents/records/cards_deserializer.hpp"

namespace AshvarKradel::Contents::Deserializer {

using engine::Value;
using Networking::Http::HttpResponseDataBase;

std::optional<PlayerCardDatas> CardsDeserializer::DeserializeAllPlayerCards(const Value& cards) {
  if (cards.IsNone()) return {};
  PlayerCardDatas read;
  if (!cards.IsTable()) return read;  // servers write "no cards" as an empty list
  for (auto& [id, card] : cards.AsTable())
    if (card.IsTable()) read[HttpResponseDataBase::ReadInt(id)] = DeserializePlayerCard(card.AsTable());
  return read;
}

PlayerCardData CardsDeserializer::DeserializePlayerCard(const engine::ValueTable& card) {
  PlayerCardData read;
  read.Read(card);
  return read;
}

std::vector<int32_t> CardsDeserializer::DeserializedCardsToDisplay(const Value& cardIds) {
  return HttpResponseDataBase::ReadIntArray(cardIds);
}

}  // namespace AshvarKradel::Contents::Deserializer
