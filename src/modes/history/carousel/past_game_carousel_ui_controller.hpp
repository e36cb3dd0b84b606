#pragma once
#include "engine/names.hpp"
#include "modes/history/carousel/past_game_slots.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace zolvek::ui::pastGameCarousel {

class PastGameCarousel : public BaseCanvas {
 public:
  engine::Ref<PastGameSlotsList> _slotsList;  // set in the scene
  void Build(const std::vector<CarouselEntry>& infos, int32_t startingPosition);
};

}  // namespace zolvek::ui::pastGameCarousel

namespace zolvek::controller {

// The cards of one side of a match, one at a time, each with its nemesis and the price of its highest level.
class PastGameCarouselUIController
    : public ui::controller::UIController<PastGameCarouselUIController,
                                          ui::pastGameCarousel::PastGameCarousel> {
 public:
  using ZoomRequest = std::shared_ptr<ui::popup::BigCard::BigCardInfo>;

  void BuildUi() override;
  void OpenBigCardWithBuyButton(ZoomRequest infos);
  void OpenBigCardWithoutBuyButton(ZoomRequest info);
  void BuyBooster(const ui::pastGameCarousel::InfosPastGameSlotsList& card,
                  const std::string& name);  // asks first
  void LoadNemesis(const std::string& cardId, engine::Callback<> setNemesisInUI);

 private:
  void OnBought(const std::string& cardId);
};

void BuildPastGameCarouselScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
