#include "modes/survival/survival_requests.hpp"

namespace AshvarKradel::Survival {

using engine::Value;
using engine::ValueTable;

GameSurvivalGetInfoResponseData::GameSurvivalGetInfoResponseData(const ValueTable& reply) {
  Read(reply);
  const Value& offer = reply["make_selection"];
  if (!SurvivalInformations || offer.IsNone()) return;
  if (!offer.IsList()) throw std::invalid_argument("\"make_selection\" is no list");
  ReadFields(reply, {{"make_selection", CardsAvailableToSelection.emplace()}});
}

UnlockSurvivalResponse::UnlockSurvivalResponse(const ValueTable& reply)
    : GameSurvivalGetInfoResponseData(reply) {
  ReadFields(reply, {{"success", IsSuccess}, {"coins", NewHardCount}});
}

ObtainSurvivalRewardResponseData::ObtainSurvivalRewardResponseData(const ValueTable& reply)
    : Reward(Contents::GeneratorOpenBoosterResult::HandleBoosterResult(reply["boostersInfos"][0])) {}

GameSurvivalEndGameResponseData::GameSurvivalEndGameResponseData(const ValueTable& reply)
    : TropheCards(reply["trophee_cards"]) {
  SurvivalInformations.emplace();
  ReadFields(reply, {{"infoSurvival", *SurvivalInformations},
                     {"infoSurvival", {{"info", PlayerSurvivalInformations}}}});
}

}  // namespace AshvarKradel::Survival
