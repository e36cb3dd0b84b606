#include "collection/card_operations.hpp"

#include <algorithm>

#include "collection/player_card_collection_service.hpp"

namespace AshvarKradel::Contents {

CardNewRemovalResponse::CardNewRemovalResponse(const engine::ValueTable& reply) {
  ReadFields(reply, {{"success", IsSuccess}});
  if (reply.Has("collection_id")) ReadFields(reply, {{"collection_id", PlayerCardIdentifier}});
}

CardStatisticResponse::CardStatisticResponse(const engine::ValueTable& reply) {
  ReadFields(reply, {{"success", IsSuccess}});
  if (!IsSuccess || !reply["stats"].IsTable()) return;
  ReadFields(reply["stats"].AsTable(), {{"id_collection", IdPlayerCard},
                                        {"ids_max_loose", IdsCardMaxLoose},
                                        {"ids_max_win", IdCardsMaxWin},
                                        {"nb_kills", NumberOfKills},
                                        {"max_degats", MaximumDamageAtOneTime},
                                        {"cumul_degats", TotalDamage},
                                        {"has_unlock_mythique", HasUnlockedMythic},
                                        {"has_trophee_nb_kills", HasNumberKillTrophy},
                                        {"has_trophee_cumul_degats", HasTotalDamageTrophy},
                                        {"has_trophee_max_degats", HasMaximumDamageAtOneTimeTrophy}});
  for (int32_t* counter : {&NumberOfKills, &MaximumDamageAtOneTime, &TotalDamage})
    *counter = std::max(*counter, 0);  // a missing one reads as -1
}

// ---- any seal

SealChangeResponse::SealChangeResponse(const engine::ValueTable& reply) {
  ReadFields(reply, {{"success", IsSuccess}});
  if (IsSuccess)
    ReadFields(reply, {{"id_cadre", SealId}});
  else if (!reply["error"].IsTable())
    ReadFields(reply, {{"error", Error}});
}

SealChangeOperation::SealChangeOperation(PlayerCardCollectionService* cards,
                                         operation::GatewayManager manager, int32_t playerCardId,
                                         SealState seal)
    : WaitableOperation(std::move(manager), std::make_shared<SealChangeRequest>(playerCardId, seal)),
      _cards(cards),
      _playerCardId(playerCardId),
      _seal(seal) {}

void SealChangeOperation::Apply(SealChangeResponse& data) {
  if (data.IsSuccess && data.SealId >= 0) _seal = SealState(data.SealId);
  _cards->SpendSeal(_seal);
  _cards->NoteSeal(_playerCardId, _seal);
}

void SealChangeOperation::OnDone() {
  const Response& response = Request().Response();
  if (response.Success) return OnSuccess(_seal);
  OnFail(response.Error.value_or(response.Data ? response.Data->Error : ""));
}

// ---- the mythical one

MythicalSealPurchaseOperation::MythicalSealPurchaseOperation(PlayerCardCollectionService* cards,
                                                             operation::GatewayManager manager,
                                                             int32_t playerCardId)
    : WaitableOperation(std::move(manager), std::make_shared<MythicalSealPurchaseRequest>(playerCardId)),
      _cards(cards),
      _playerCardId(playerCardId) {}

bool MythicalSealPurchaseOperation::Success() const {
  return Request().Response().Success || Request().Response().Error == "already_unlock";
}

void MythicalSealPurchaseOperation::OnResponse(const Response& response) {
  if (response.Success) _cards->RemoveSoftForMythicalPurchase();
  if (Success()) _cards->NoteSeal(_playerCardId, SealState::MYTHICAL);
}

void MythicalSealPurchaseOperation::OnDone() {
  if (Success())
    OnSuccess(SealState::MYTHICAL);
  else
    OnFail(Request().Response().Error.value_or(""));
}

}  // namespace AshvarKradel::Contents
