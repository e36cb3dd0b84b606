#include "collection/player_card_collection_service.hpp"

#include "data/contents/data_service.hpp"
#include "data/contents/get_data_response_data.hpp"
#include "system/registry/registry.hpp"
#include "system/scene/registration.hpp"

namespace AshvarKradel::Contents {

void PlayerCardCollectionService::OnInitialize() {
  zolvek::system::Register<Player::IPlayerCardCollectionService, PlayerCardCollectionService>(this);
}

void PlayerCardCollectionService::OnStart() {
  if (auto data = zolvek::system::Get<Data::DataService>())
    data->OnDataReceived.Add(this, &PlayerCardCollectionService::OnDataReceived);
}

void PlayerCardCollectionService::OnDataReceived(const GetDataResponseData& data) {
  if (!data.LocalPlayerCards) return;
  Player::PlayerCards cards;
  for (auto& [id, card] : *data.LocalPlayerCards) cards[id] = std::make_shared<Player::PlayerCard>(card);
  ChangeLocalPlayerCardsBy(cards);
}

void PlayerCardCollectionService::ChangeLocalPlayerCardsBy(
    const Player::PlayerCards& localPlayerCardsFromServer) {
  Player::PlayerCards byCardId, byPlayerCardId;
  for (auto& [id, card] : localPlayerCardsFromServer) {
    byCardId[card->CardId] = card;
    byPlayerCardId[card->Id] = card;
  }
  _localplayerCardsByCardId = std::move(byCardId);
  _localplayerCardsByPlayerCardId = std::move(byPlayerCardId);
  _onLocalPlayerCardsChanges();
}

}  // namespace AshvarKradel::Contents

void AshvarKradel::Collection::RegisterCollection(zolvek::system::scene::Registration& registration) {
  registration.Service<Contents::PlayerCardCollectionService>();
}
