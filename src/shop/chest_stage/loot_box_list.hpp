#pragma once
#include "engine/names.hpp"
#include "system/screens/controllers/base_ui.hpp"
#include "ui/shared/loot_box_displayer.hpp"

namespace zolvek::controller {
class LootUIController;
}

namespace zolvek::ui::loot {

class LootBoxList;

// A box of the chest: the first is free, the others cost Vorn.
class LootBoxDisplayerEndGame final : public LootBoxDisplayer {
 public:
  engine::Ref<LootBoxList> _lootBoxList;  // set in the scene

 private:
  void ClickedOnCard(const std::string& id, bool isPlayerCard) override;
  bool CanOpenLootBox() override;
  void AskServiceToOpenLootBox() override;
  void ShowPopupApprove() override;
};

// The boxes show what the chest holds, are shuffled, and are then picked one by one.
class LootBoxList : public engine::Component {
 public:
  static constexpr int32_t AmountOfSealToUpgradeCard() { return 200; }  // fragments

  // set in the scene
  engine::Ref<::zolvek::controller::LootUIController> _controller;
  engine::Ref<engine::CanvasGroup> _boxes;
  engine::Ref<engine::Button> _button;
  engine::Ref<TextParser> _buttonTextparser, _hint;

  void Build(const std::vector<LootBox>& loots, int32_t price);
  void DoActionWhenClickOnButton();
  void ContinueIfOffered();
  void OpenLootBox(const LootBoxDisplayer& box);
  bool IsOpening() const { return _opening.Running(); }
  void SetupHasAlreadyOpenALootBox();  // not yet: every box is free again

 private:
  enum class Step { Looking, Picking, MayLeave };
  void GoTo(Step step);
  engine::Routine MixLootBoxDisplayers();
  engine::Routine OpenLootBoxRoutine(int32_t slot);
  void ShowReward(const std::shared_ptr<AshvarKradel::Contents::ChestReward>& reward);

  std::vector<engine::Ref<LootBoxDisplayerEndGame>> _lootBoxDisplayers;
  Step _step = Step::Looking;
  engine::RoutineHandle _opening;
};

class LootCanvas : public BaseCanvas {
 public:
  engine::Ref<LootBoxList> _lootList;  // set in the scene
  void Build(const LootInfos& infos) { _lootList->Build(infos.Loots, infos.LootPriceInfos.LootBoxPrice); }
};

}  // namespace zolvek::ui::loot
