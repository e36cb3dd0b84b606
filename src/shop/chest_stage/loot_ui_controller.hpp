#pragma once
#include "engine/names.hpp"
#include "shop/chest_stage/loot_box_list.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace zolvek::controller {

// The chest that a fight has earned. No booster of the menu's interrupts it.
class LootUIController : public ui::controller::UIController<LootUIController, ui::loot::LootCanvas> {
 public:
  void BuildUi() override;
  void Open() override;

  void Continue();
  void SetPopupDataAndOpen(ui::loot::InfosPopupLoot infos);
  void OpenCardInBooster(std::shared_ptr<AshvarKradel::Contents::PlayerBooster> booster);
  void OpenBigNormalCard(const std::string& id);
  void OpenBigPlayerCard(const std::string& id);

 private:
  void OrLeave(const char* doing, const std::function<void()>& work);
};

void BuildChestScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
