#pragma once
#include "system/registry/message_hub.hpp"
#include "ui/cards/catalogue/card_info.hpp"
#include "ui/cards/parts/card_layers.hpp"
#include "ui/cards/xp_slot_message.hpp"

namespace zolvek::ui::card {

// The diamonds that an owned card has to fill for its next level.
class CardXpContainer : public engine::Component {
 public:
  static constexpr int32_t LEVEL_2_XP_NEEDED = 3, LEVEL_3_XP_NEEDED = 7;

  // set in the template
  std::vector<engine::Ref<engine::Image>> _xpSlots;  // from right to left
  sprites::Picture _filledSlotSprite, _emptySlotSprite;

  void BuildXp(const CardInfo& info);
  void BuildSlots(const CardInfo& info);
  void SetSlot(int32_t cardXp, int32_t numberOfSlotToShow);
  void SetSlotFromMessage(const XpSlotMessage& message);
  void HideAllXpSlots();
  void Unsuscribe();

 private:
  std::string _cardId;
  engine::Ref<system::MessageHub> _hub;  // while it listens
};

// Its plate grows from the middle of the place.
CardXpContainer* MakeCardXp(Parent parent, const Place& place, SealLayers& layers);

}  // namespace zolvek::ui::card
