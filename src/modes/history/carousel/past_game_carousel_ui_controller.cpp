#include "modes/history/carousel/past_game_carousel_ui_controller.hpp"

#include "contracts/modes/scenes.hpp"
#include "contracts/shop/card_to_buy.hpp"
#include "contracts/shop/services/i_shop_service.hpp"
#include "data/cards/i_card_service.hpp"
#include "data/cards/nemesis_card_operation.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/screens/show.hpp"
#include "ui/cards/zoom/big_card_scene.hpp"
#include "ui/lists/make_list.hpp"
#include "ui/shared/cards/level_3_purchase.hpp"

namespace zolvek::ui::pastGameCarousel {

void PastGameCarousel::Build(const std::vector<CarouselEntry>& infos, int32_t startingPosition) {
  _slotsList->SetElementsToDisplay(infos);
  _slotsList->SetStartingPosition(startingPosition);
  _slotsList->SetupCarousel();
}

}  // namespace zolvek::ui::pastGameCarousel

namespace zolvek::controller {

using namespace AshvarKradel;
using namespace ui::pastGameCarousel;
using namespace ui::popup::BigCard;

static auto& ShownSide() {
  return ui::Parameter<ui::controller::PastGameCarouselServerSceneParameter>();
}

void PastGameCarouselUIController::BuildUi() {
  for (const CarouselEntry& card : ShownSide().Infos)
    card->CardPrice = system::Get<Shop::IShopService>()->GetPriceForLevel3CardFromCardId(card->CardId);
  View().Build(ShownSide().Infos, ShownSide().StartingPosition);
}

void PastGameCarouselUIController::OpenBigCardWithBuyButton(ZoomRequest infos) {
  OfferCard(std::move(infos));
}

void PastGameCarouselUIController::OpenBigCardWithoutBuyButton(ZoomRequest info) {
  info->IsCardIdPlayerCardId = info->ShouldShowXpSlots = false;
  info->Owner = CardOwner::OTHER_PLAYER;
  ZoomCard(std::move(info));
}

void PastGameCarouselUIController::BuyBooster(const InfosPastGameSlotsList& card, const std::string& name) {
  ui::AskToBuyLevel3(this, {card.CardId, name, card.IsCardOwned},
                     {this, &PastGameCarouselUIController::OnBought});
}

void PastGameCarouselUIController::OnBought(const std::string& cardId) {
  ShownSide().StartingPosition = View()._slotsList->CurrentSlot();
  BuildUi();
  ui::ProposeSeal(cardId);
}

// By the time of the answer the carousel may show another player's cards.
void PastGameCarouselUIController::LoadNemesis(const std::string& cardId, engine::Callback<> setNemesisInUI) {
  auto request =
      system::Get<Contents::ICardService>()->FindNemesisForCardWithId(ShownSide().PlayerId, cardId);
  request->OnFail.Add(this, [] { engine::LogError("Failed to find a nemesis"); });
  request->OnSuccess.Add(
      this, [cards = ShownSide().Infos, setNemesisInUI](const Contents::NemesisCardResponse& reply) {
        for (const CarouselEntry& card : cards)
          if (card->CardId == reply.CardWhoHasNemesis && !reply.IdNemesisCards.empty())
            card->Nemesis = {std::make_shared<BigCardInfo>(std::to_string(reply.IdNemesisCards[0]), false)};
        setNemesisInUI();
      });
}

void BuildPastGameCarouselScene(engine::SceneBuilder& scene) {
  auto page = ui::AddPage<PastGameCarouselUIController>(scene, PastGameCarouselScene(),
                                                        {"_HISTORY_CARDS", "Cartes du match"});
  page.view->_slotsList =
      ui::carousel::MakeSlotList<PastGameSlotsList, MiddleSlotPastGameSlotsList, SideSlotPastGameSlotsList>(
          page.body, {0, 0, 0, 1640, engine::Middle}, {.step = 576},
          [controller = page.controller](engine::Parent row) { return BuildCarouselCard(row, controller); });
}

}  // namespace zolvek::controller
