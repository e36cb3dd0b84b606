#include "ui/shared/booster_slots.hpp"

#include "engine/ui/image.hpp"
#include "skin/blocks/rays.hpp"
#include "system/screens/show.hpp"
#include "system/text/text_parser.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"
#include "ui/cards/seals/seal_local_settings.hpp"
#include "ui/cards/views/full_cards.hpp"
#include "ui/cards/zoom/big_card_scene.hpp"
#include "ui/lists/make_list.hpp"

namespace zolvek::ui::BoosterOverview {

void SealVisualOverview::Build(const SealInfoOverview& seal) {
  _sealIcon->SetSprite(Parameter<datas::SealLocalSettings>().GetCircleSealBackground(seal.State));
  _sealName->ChangeDynamicKeyAndLoad(seal.Title);
  _sealAmount->SetText("x" + std::to_string(seal.Amount));
}

void BoosterDisplayer::Replenish(const BoosterInfo& info) {
  _infos = info;
  bool isSeal = info.Type == BoosterInfo::InfoType::SEAL;
  auto card = isSeal ? nullptr : cardRetriever::CardInfosRetriever::Instance()->GetCardInfoClone(info.CardId);
  Owner()->SetName(isSeal ? "seal " + std::to_string(int(info.Seal.State)) : "card " + info.CardId);
  _seal->Owner()->SetActive(isSeal);
  _card->Owner()->SetActive(bool(card));
  if (isSeal) _seal->Build(info.Seal);
  if (card) _card->Build(card);
}

void BoosterDisplayer::OpenBigCard() const {
  popup::BigCard::ZoomCatalogueCard(_infos.CardId);
}

void BoosterDisplayer::CloseBigDescription() {
  if (_card->Owner()->IsActive()) _card->ToggleBigDescription(false);
}

void BoosterSlot::ChangeDisplayerOfSlotWithAnimation(carousel::CarouselRow* displayer) {
  if (displayer) static_cast<BoosterDisplayer*>(displayer)->CloseBigDescription();
  Slot::ChangeDisplayerOfSlotWithAnimation(displayer);
}

static BoosterDisplayer* BuildBoosterDisplayer(engine::Parent slots) {
  auto* displayer = engine::Make<BoosterDisplayer>(slots, {0, 0, 600, 840});
  displayer->_card = card::MakeBigCard(displayer);
  displayer->_card->SetupAfterClickOnCardAction({displayer, &BoosterDisplayer::OpenBigCard});
  auto* seal = engine::Make<SealVisualOverview>(displayer);
  skin::MakeRays(seal, {-50, 0, 700, 700});
  seal->_sealIcon = engine::Make<engine::Image>(seal, {100, 150, 400, 400});
  seal->_sealName = DynamicText(skin::Label(seal, {0, 620, 0, 70}, type::PageTitle, {}, skin::Align::Center));
  seal->_sealAmount = skin::Label(seal, {0, 704, 0, 80}, type::League, {}, skin::Align::Center);
  displayer->_seal = seal;
  return displayer;
}

BoosterOverviewCarousel* MakeBoosterSlots(engine::Parent parent, const engine::Place& place) {
  return carousel::MakeSlotList<BoosterOverviewCarousel, BoosterSlot, BoosterSlot>(
      parent, place, {.step = 560}, BuildBoosterDisplayer);
}

}  // namespace zolvek::ui::BoosterOverview
