/*
 * Shows a card's experience as a row of diamonds and keeps it up to date from messages. BuildXp
 * hides the row, drops the old subscription, and goes on only for an owned card below level 3 that
 * should show its experience. Then it listens to the hub and fills the row; a later message for
 * the same card fetches a fresh copy and fills it again.
 */
#include "ui/cards/parts/card_xp_container.hpp"

#include "engine/layout/fitters.hpp"
#include "engine/layout/layout_group.hpp"
#include "system/registry/registry.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"

namespace zolvek::ui::card {

void CardXpContainer::BuildXp(const CardInfo& info) {
  HideAllXpSlots();
  // Comes before the early return, so a view reused for a card without experience no longer
  // listens, and one reused for another card isn't subscribed twice.
  Unsuscribe();
  _cardId = info.Id;
  if (info.PlayerCardId.empty() || info.Level == 3 || !info.ShouldShowXp) return;
  _hub = system::Find<system::MessageHub>();
  if (_hub) _hub->Subscribe<XpSlotMessage>(this, &CardXpContainer::SetSlotFromMessage);
  BuildSlots(info);
}

void CardXpContainer::BuildSlots(const CardInfo& info) {
  SetSlot(info.Xp, info.Level == 1 ? LEVEL_2_XP_NEEDED : LEVEL_3_XP_NEEDED);
}

// Walks the slots backwards, which is from left to right on screen. With 2 experience of 3 needed,
// the two leftmost are filled, the third is empty and the other four are left alone. It only turns
// slots on; hiding is done by HideAllXpSlots.
void CardXpContainer::SetSlot(int32_t cardXp, int32_t numberOfSlotToShow) {
  Owner()->SetActive(true);
  int32_t fromEnd = 0;
  for (auto slot = _xpSlots.rbegin(); slot != _xpSlots.rend() && fromEnd < numberOfSlotToShow; ++slot) {
    (*slot)->Owner()->SetActive(true);
    (*slot)->SetSprite(fromEnd++ < cardXp ? _filledSlotSprite : _emptySlotSprite);
  }
}

void CardXpContainer::SetSlotFromMessage(const XpSlotMessage& message) {
  if (message.CardId != _cardId) return;
  if (auto card = cardRetriever::CardInfosRetriever::Instance()->GetCardInfoClone(message.CardId))
    BuildSlots(*card);
}

void CardXpContainer::HideAllXpSlots() {
  Owner()->SetActive(false);
  for (auto& slot : _xpSlots) slot->Owner()->SetActive(false);
}

void CardXpContainer::Unsuscribe() {
  if (_hub) _hub->Unsubscribe<XpSlotMessage>(this, &CardXpContainer::SetSlotFromMessage);
  _hub = nullptr;
}

CardXpContainer* MakeCardXp(Parent parent, const Place& place, SealLayers& layers) {
  engine::SceneObject* plate = layers.Add(parent, place, sprites::Plate)->Owner();
  plate->SetName("experience");
  auto* row = plate->Add<engine::HorizontalLayout>();
  row->SetPadding({24, 0, 24, 0});
  row->SetSpacing(6);
  row->SetAlignment({0.5f, 0.5f});
  auto* fitter = plate->Add<engine::ContentSizeFitter>();
  fitter->_width = true;
  fitter->_height = false;

  auto* container = plate->Add<CardXpContainer>();
  container->_filledSlotSprite = sprites::Diamond(true);
  container->_emptySlotSprite = sprites::Diamond(false);
  // Makes enough slots for the longer row of 7. Inserting at the front puts the last one made, the
  // rightmost, first in the list, as SetSlot expects.
  for (int i = 0; i < CardXpContainer::LEVEL_3_XP_NEEDED; ++i)
    container->_xpSlots.insert(container->_xpSlots.begin(), Layer(plate, {0, 0, 30, 30}));
  container->HideAllXpSlots();
  return container;
}

}  // namespace zolvek::ui::card
