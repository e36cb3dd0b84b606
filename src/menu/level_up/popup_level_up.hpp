#pragma once
#include "contracts/menu/level_up.hpp"
#include "engine/names.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "system/screens/popups/popup_base.hpp"

namespace zolvek::extension::runtime::ui::animate {
class AnimateBase;
}

namespace zolvek::ui::popupLevelUp {

// One tile.
class PopupLevelUpReward : public engine::Component {
 public:
  // set in the scene
  engine::Ref<engine::Text> _amount;
  engine::Ref<engine::Image> _image;

  void Build(const LevelUpRewardSettings& settings);
};

class PopupLevelUp : public popup::PopupBase {
 public:
  // set in the scene
  engine::Ref<engine::Text> _playerLevel;
  engine::Ref<extension::runtime::ui::animate::AnimateBase> _animateLevel;
  engine::Ref<engine::SceneObject> _parentOfRewards;

  using PopupBase::Build;
  void Build(const LevelUpSceneParameter& parameter);
  void Open() override;
  void CloseAnimate() override;  // its button
};

class PopupLevelUpController : public controller::UIController<PopupLevelUpController, PopupLevelUp> {
 public:
  void BuildUi() override;
};

void BuildLevelUpScene(engine::SceneBuilder& scene);

}  // namespace zolvek::ui::popupLevelUp
