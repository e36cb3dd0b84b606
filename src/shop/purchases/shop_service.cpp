#include "shop/purchases/shop_service.hpp"

#include <algorithm>

#include "data/contents/access.hpp"
#include "data/player/local_player_account_service.hpp"
#include "data/player/owned_copy.hpp"
#include "data/variables/i_remote_variable_service.hpp"
#include "engine/base/number_text.hpp"
#include "networking/gateway/gateway_request_manager.hpp"
#include "shop/boosters/booster_requests.hpp"
#include "shop/boosters/booster_service.hpp"
#include "shop/purchases/card_purchase_operation.hpp"
#include "shop/purchases/currency_purchases.hpp"

namespace AshvarKradel::Shop {

using Contents::Booster;
using operation::LaunchOperation;

static constexpr int32_t kHighestLevel = 3, kNotForSale = -1;

void ShopService::Start() {
  _boosters->OnBoostersUpdated().Add(this, &ShopService::OnBoostersUpdated);
}

void ShopService::OnDataReceived(const Contents::GetDataResponseData& data) {
  ReadAccess(data, "achatGemmes", _canBuyHardCurrency);
  ReadAccess(data, "achatCartes", _canBuyCards);
}

// ---- boosters

void ShopService::OnBoostersUpdated() {
  _onSale.clear();
  for (auto& [id, booster] : _boosters->Boosters())
    if (booster.AvailableToPurchase) _onSale.push_back(booster);
  std::ranges::stable_sort(_onSale, {}, &Booster::Order);
}

const Booster* ShopService::FindBoosterFromId(int32_t idBooster) const {
  auto found = std::ranges::find(_onSale, idBooster, &Booster::Id);
  return found == _onSale.end() ? nullptr : &*found;
}

std::shared_ptr<IObtainBoosterOperation> ShopService::BuyBooster(int32_t boosterId) {
  if (auto purchase = zolvek::system::Get<Contents::BoosterService>()->Buy(boosterId))
    _boosterPurchase = purchase;
  else
    engine::LogError("[SHOP] The shop is still buying a booster");
  return _boosterPurchase;
}

void ShopService::SeeBooster(int32_t idBooster) {
  Gateway()->Process(std::make_shared<MarkBoosterAsSeenRequest>(idBooster));
}

// ---- cards at their highest level

const Card* ShopService::CardToBuy(const std::string& cardId) const {
  auto found = _cards->Cards().find(engine::ParseInt(cardId).value_or(-1));
  if (found == _cards->Cards().end()) return nullptr;
  const Card* card = &found->second;
  if (card->Level >= kHighestLevel) return card;
  for (auto& level : _cards->GetCardsInGroup(card->Group))
    if (level->Level == kHighestLevel) card = level.get();
  return card;
}

int32_t ShopService::PriceOf(const Card& cardToBuy) const {
  const Card* owned = Player::OwnedCopyIn(cardToBuy.Group);
  if (!owned) return _canBuyCards ? PriceOfNew(cardToBuy) : kNotForSale;
  if (!_canBuyHardCurrency || owned->Id == cardToBuy.Id) return kNotForSale;
  return _account->GetPriceOfGroupCardInGemmes(cardToBuy.Group);
}

int32_t ShopService::PriceOfNew(const Card& cardToBuy) const {
  if (cardToBuy.IsInTest) return kNotForSale;
  auto exclusive = _variables->TryGet<int32_t>("_ACHAT_UNITE_EXCLU_LVL3");
  if (cardToBuy.IsEx && exclusive) return *exclusive;
  auto prices = _variables->TryGet<engine::ValueList>("_ACHAT_UNITE_PAR_PROFONDEUR");
  if (!prices || prices->empty()) return kNotForSale;
  return engine::ParseInt(engine::TextForm(prices->front())).value_or(kNotForSale);
}

int32_t ShopService::GetPriceForLevel3CardFromCardId(const std::string& cardId) const {
  const Card* card = CardToBuy(cardId);
  return card ? PriceOf(*card) : kNotForSale;
}

std::shared_ptr<ACardPurchaseOperation> ShopService::BuyLvl3Card(const std::string& cardId,
                                                                 const std::string& buyOrigin) {
  const Card* card = CardToBuy(cardId);
  if (!card) return nullptr;
  CardPurchaseTransaction transaction{card->Group, PriceOf(*card), buyOrigin};
  auto send = [&](auto request) {
    return LaunchOperation<CardPurchaseOperation>(this, Gateway(), card->Group, request);
  };
  return Player::OwnedCopyIn(card->Group) ? send(std::make_shared<CardEvolvePurchaseRequest>(transaction))
                                          : send(std::make_shared<CardPurchaseRequest>(transaction));
}

// ---- the rest

std::shared_ptr<IBuySoftCurrencyOperation> ShopService::BuySoftCurrency(int32_t softCurrencyTier) {
  return LaunchOperation<BuySoftCurrencyOperation>(this, Gateway(), softCurrencyTier);
}

std::shared_ptr<IBuySealFragmentsOperation> ShopService::BuySealFragments(int32_t sealId, int32_t sealTier) {
  return LaunchOperation<BuySealFragmentsOperation>(this, Gateway(), sealId, sealTier);
}

std::shared_ptr<IBuyEnergyOperation> ShopService::BuyEnergy() {
  return LaunchOperation<BuyEnergyOperation>(this, Gateway());
}

std::shared_ptr<IBuyDailyBoosterOperation> ShopService::BuyDailyBooster() {
  return LaunchOperation<BuyDailyBoosterOperation>(this, Gateway());
}

}  // namespace AshvarKradel::Shop
