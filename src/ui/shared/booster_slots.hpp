#pragma once
#include "contracts/shop/booster_overview.hpp"
#include "engine/names.hpp"
#include "system/names.hpp"
#include "ui/lists/horizontal_slot_list.hpp"

namespace zolvek::ui::card {
class CardVisual;
}

// What a booster can give, in a row of slots.
namespace zolvek::ui::BoosterOverview {

class SealVisualOverview : public engine::Component {
 public:
  // set in the template
  engine::Ref<engine::Image> _sealIcon;
  engine::Ref<engine::Text> _sealAmount;
  engine::Ref<TextParser> _sealName;

  void Build(const SealInfoOverview& seal);
};

class BoosterDisplayer : public carousel::ASlotListElementDisplayer<BoosterInfo> {
 public:
  // set in the template
  engine::Ref<card::CardVisual> _card;
  engine::Ref<SealVisualOverview> _seal;

  void Replenish(const BoosterInfo& info) override;
  void OpenBigCard() const;
  void CloseBigDescription();

 private:
  BoosterInfo _infos;
};

// A card that moves on shows its skills again.
class BoosterSlot : public carousel::Slot {
 public:
  void ChangeDisplayerOfSlotWithAnimation(carousel::CarouselRow* displayer) override;
};

using BoosterOverviewCarousel = carousel::HorizontalSlotList<BoosterDisplayer, BoosterInfo>;
BoosterOverviewCarousel* MakeBoosterSlots(engine::Parent parent, const engine::Place& place);

}  // namespace zolvek::ui::BoosterOverview
