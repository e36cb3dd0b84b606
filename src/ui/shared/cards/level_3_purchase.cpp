#include "ui/shared/cards/level_3_purchase.hpp"

#include "contracts/collection/apply_seal.hpp"
#include "contracts/collection/scenes.hpp"
#include "contracts/shop/services/i_shop_service.hpp"
#include "system/registry/registry.hpp"
#include "system/screens/framed_call.hpp"
#include "system/screens/show.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"
#include "ui/shared/balance.hpp"

namespace zolvek::ui {

using AshvarKradel::Shop::IShopService;

static int32_t PriceOf(const Level3Offer& offer) {
  return system::Get<IShopService>()->GetPriceForLevel3CardFromCardId(offer.cardId);
}

// The highest level, if the player has it.
static cardRetriever::CardRow OwnedLevel3(const std::string& cardId) {
  auto* catalogue = cardRetriever::CardInfosRetriever::Instance();
  auto card = catalogue->GetCardInfos(cardId);
  auto highest = card ? catalogue->GetCardInfosByGroup(card->GroupId).back() : nullptr;
  return highest && highest->IsCardOwned ? highest : nullptr;
}

static void BuyLevel3(engine::Component* asker, const Level3Offer& offer, OnCardBought onBought) {
  if (!CanAfford({AshvarKradel::currency::Currencies::HARD, PriceOf(offer)})) return;
  auto purchase = system::Get<IShopService>()->BuyLvl3Card(offer.cardId, offer.origin);
  if (!purchase) return;
  purchase->OnPurchaseSuccess.Add(asker, [onBought](const std::string& cardId) { onBought(cardId); });
  auto look = [=](auto&) {  // the player may have got it all the same
    if (auto bought = OwnedLevel3(offer.cardId)) return onBought(bought->CardId);
    popup::TellNoAnswerFromServer();
  };
  CallServer(asker, purchase, {.otherwise = look});
}

void AskToBuyLevel3(engine::Component* asker, const Level3Offer& offer, OnCardBought onBought) {
  const ServerKey evolve{"_ACHAT_GEMME_CONFIRM", "Evoluer {0} au niveau 3 pour {1} [vorn] ?"},
      buy{"_ACHAT_CARTE_CONFIRM", "Acheter {0} au niveau 3 pour {1}[vorn] ?"};
  popup::Ask(offer.isOwned ? evolve : buy, {asker, [=] { BuyLevel3(asker, offer, onBought); }},
             {offer.name, std::to_string(PriceOf(offer))});
}

void ProposeSeal(const std::string& cardId) {
  Parameter<popup::applySeal::PopupApplySealSceneParameter>().Infos = {
      cardRetriever::CardInfosRetriever::Instance()->GetPlayerCardIdByCardId(cardId)};
  ShowScene(::zolvek::controller::ApplySealScene());
}

}  // namespace zolvek::ui
