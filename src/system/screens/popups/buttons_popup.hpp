#pragma once
#include "engine/object/component.hpp"
#include "system/names.hpp"
#include "system/screens/infos_popup_approve.hpp"

namespace zolvek::extension::runtime::ui::animate {
class AnimateBaseInOut;
}

namespace zolvek::ui::popup {

namespace approve {
class PopupApprove;
}
class ButtonsPopup;

class ButtonPopup : public engine::Component {
 public:
  // set in the scene
  engine::Ref<TextParser> _textParserContent;  // none: the label never changes
  engine::Ref<ButtonsPopup> _buttonsPopup;

  void Build(const approve::ButtonPopupSettings& settings);
  void Clicked();

 private:
  approve::ButtonPopupSettings _settings;
  engine::Ref<system::sounds::SoundPlayerSystem> _soundPlayer;
};

class ButtonsPopup : public engine::Component {
 public:
  // set in the scene
  engine::Ref<ButtonPopup> _approveButton, _declineButton;
  engine::Ref<extension::runtime::ui::animate::AnimateBaseInOut> _animateInOut;
  engine::Ref<approve::PopupApprove> _popupApprove;

  void Build(const approve::InfosPopupApprove& infos);
  static void SetButton(ButtonPopup& button, const std::optional<approve::ButtonPopupSettings>& infosButton);
  void Open();
  void Close();
  void CloseAndDoAction(engine::Callback<> actionAfterAnimation);
  void CloseWithoutAnimation();
  void Decline();   // as the phone's back key does; a lone button is pressed
  void DoAction();  // that of the button clicked last, if it is still due

 private:
  void ActionAfterClose();
  engine::Callback<> _actionAfterAnimate;
};

}  // namespace zolvek::ui::popup
