#pragma once
#include "collection/detail/card_overview_collection.hpp"
#include "engine/names.hpp"
#include "system/registry/uses.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace AshvarKradel::Player {
struct IPlayerCardCollectionService;
}

namespace zolvek::controller {

// One card: its levels, and at the highest one its items, its statistics and its seals.
class CardCollectionOverviewUIController
    : public ui::controller::UIController<CardCollectionOverviewUIController,
                                          ui::collection::card::overview::CardOverviewCollection> {
 public:
  void BuildUi() override;
  void BuyCard();  // its highest level, if the player says yes

 private:
  void AddLinks() override;
  void RequestLoadCardStatistic();
  void UpdateDisplay(const std::string& boughtCardId);

  Uses<AshvarKradel::Player::IPlayerCardCollectionService> _playerCardCollectionService;
};

void BuildCardDetailScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
