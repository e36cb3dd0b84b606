#pragma once
#include "contracts/collection/apply_seal.hpp"
#include "engine/names.hpp"
#include "engine/ui/build.hpp"
#include "skin/names.hpp"
#include "system/names.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "system/screens/popups/popup_base.hpp"
#include "system/screens/show.hpp"

namespace zolvek::ui::card {
class CardVisual;
}

namespace zolvek::ui::popup::applySeal {

class CircleSealDisplayer;

// One of the player's cards tries on seals, until one is applied.
class PopupApplySeal : public PopupBase {
 public:
  using SealState = AshvarKradel::SealState;
  static constexpr int32_t APPLY_SEAL_COST = 200;  // fragments

  void AddWidgets(engine::Parent screen);  // for the scene

  using PopupBase::Build;
  void Build(const PopupApplySealInfos& infos);
  void UpdateCircles();
  void ChooseCircleSeal(SealState seal);

 private:
  void ShowOnCard(SealState seal);
  void UpdateButtons();
  void ApplySeal();
  void ConfirmApplySeal();
  engine::Routine CloseAfterApplyingSeal();
  void GetMoreSeals();

  engine::Ref<skin::Glory> _light;  // behind the card, in the colour of the choice
  engine::Ref<card::CardVisual> _card;
  std::vector<engine::Ref<CircleSealDisplayer>> _circleSealDisplayers;
  engine::Ref<engine::SceneObject> _basicButton, _alreadyApplyButton, _applyButton, _moreOfButton;
  engine::Ref<TextParser> _applySealTextParser, _moreSealTextParser;

  std::string _cardId;  // empty when the catalogue doesn't know the player's copy
  SealState _alreadyChoosenSealState = SealState::NONE;  // the card's own
  SealState _lastCircleSealChoosed = SealState::NONE;
  engine::RoutineHandle _closing;
};

class ControllerApplySealPopup : public controller::UIController<ControllerApplySealPopup, PopupApplySeal> {
 public:
  controller::SceneController _openConfirmPopup;  // set in the scene

  void BuildUi() override;
  void OpenConfirmApplyPopup() { Run(_openConfirmPopup); }

 private:
  void AddLinks() override;
};

void BuildApplySealScene(engine::SceneBuilder& scene);

}  // namespace zolvek::ui::popup::applySeal
