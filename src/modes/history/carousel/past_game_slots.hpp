#pragma once
#include "contracts/modes/past_game_carousel.hpp"
#include "engine/ui/build.hpp"
#include "system/names.hpp"
#include "ui/lists/horizontal_slot_list.hpp"

namespace zolvek::controller {
class PastGameCarouselUIController;
}
namespace zolvek::ui::card {
class CardVisual;
}
namespace zolvek::ui::collection::card::overview {
class TinyCardIcon;
}

namespace zolvek::ui::pastGameCarousel {

using CarouselEntry = std::shared_ptr<InfosPastGameSlotsList>;

// One card of the carousel. In the middle it has its nemesis and its price under it.
class DisplayerPastGameSlotsList : public carousel::ASlotListElementDisplayer<CarouselEntry> {
 public:
  static constexpr int32_t MAX_LEVEL_CARD = 3;

  // set in the template
  engine::Ref<::zolvek::controller::PastGameCarouselUIController> _controller;
  engine::Ref<card::CardVisual> _card;
  engine::Ref<engine::SceneObject> _beneath, _nemesis, _buyButton;
  engine::Ref<collection::card::overview::TinyCardIcon> _nemesisIcon;
  engine::Ref<TextParser> _price;

  void Replenish(const CarouselEntry& infos) override;
  void SetInMiddle(bool isInMiddle);
  void OpenBigCardWithNoBuyButton();
  void Buy();

 private:
  void ShowNemesis();
  void ReplenishBuyButton();

  CarouselEntry _infos;
};

using PastGameSlotsList = carousel::HorizontalSlotList<DisplayerPastGameSlotsList, CarouselEntry>;

template <bool isMiddle>
class SlotPastGameSlotsList : public carousel::Slot {
  using Row = carousel::CarouselRow;

 public:
  void AddDisplayer(Row* row) override { Slot::AddDisplayer(Receive(row)); }
  void ChangeDisplayerOfSlotWithAnimation(Row* row) override {
    Slot::ChangeDisplayerOfSlotWithAnimation(Receive(row));
  }
  void ChangeDisplayerOfSlotWithoutAnimation(Row* row) override {
    Slot::ChangeDisplayerOfSlotWithoutAnimation(Receive(row));
  }

 private:
  static Row* Receive(Row* row) {
    static_cast<DisplayerPastGameSlotsList*>(row)->SetInMiddle(isMiddle);
    return row;
  }
};
using MiddleSlotPastGameSlotsList = SlotPastGameSlotsList<true>;
using SideSlotPastGameSlotsList = SlotPastGameSlotsList<false>;

DisplayerPastGameSlotsList* BuildCarouselCard(engine::Parent row,
                                              ::zolvek::controller::PastGameCarouselUIController* controller);

}  // namespace zolvek::ui::pastGameCarousel
