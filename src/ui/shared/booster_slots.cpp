#include "ui/shared/booster_slots.hpp"

#include "engine/ui/image.hpp"
#include "skin/blocks/rays.hpp"
#include "skin/cards/card_panel.hpp"
#include "skin/palette.hpp"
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
  skin::MakeCardPanel(seal);
  skin::MakeRays(seal, {10, 30, 580, 580});
  seal->_sealIcon = engine::Make<engine::Image>(seal, {110, 130, 380, 380});
  seal->_sealName =
      DynamicText(skin::Label(seal, {32, 590, -32, 70}, type::PageTitle, {}, skin::Align::Center));
  seal->_sealAmount = skin::Label(seal, {32, 680, -32, 80}, type::League, {}, skin::Align::Center);
  seal->_sealAmount->SetColor(palette::kBrass);
  displayer->_seal = seal;
  return displayer;
}

BoosterOverviewCarousel* MakeBoosterSlots(engine::Parent parent, const engine::Place& place) {
  return carousel::MakeSlotList<BoosterOverviewCarousel, BoosterSlot, BoosterSlot>(
      parent, place, {.step = 560}, BuildBoosterDisplayer);
}

}  // namespace zolvek::ui::BoosterOverview
