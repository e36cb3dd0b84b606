#pragma once
#include "engine/names.hpp"
#include "shop/loot/popup_loot.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace zolvek::ui::loot {

class PopupLootController : public controller::UIController<PopupLootController, PopupLoot> {
 public:
  // set in the scene
  controller::SceneController _openBooster, _collectLootAndClose;
  system::scene::TypedScene* _sceneToOpenAfterBoosterOpened = nullptr;

  void BuildUi() override;
  void Open() override;

  void CollectLootAndClose();
  void OpenBooster();

 private:
  void SayWhereTheRevealReturns() const;
  void OpenSpecificPlayerBooster(std::shared_ptr<AshvarKradel::Contents::PlayerBooster> booster);
  void OpenJackpot(std::shared_ptr<AshvarKradel::Contents::ChestReward> reward);

  bool _isAnswered = true;  // each reward takes one press
};

void BuildLootPopupScene(engine::SceneBuilder& scene);

}  // namespace zolvek::ui::loot
