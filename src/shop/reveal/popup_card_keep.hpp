#pragma once
#include "engine/names.hpp"
#include "engine/routine/event.hpp"
#include "engine/ui/build.hpp"
#include "shop/reveal/reward_words.hpp"
#include "system/names.hpp"
#include "system/screens/popups/popup_base.hpp"

namespace zolvek::ui::loot {
class Arrival;
}

namespace zolvek::ui::popupCardKeep {

class PopupCardKeepContainers;

// The bottom of the reveal: a line about the reward, and the player's choices.
class PopupCardKeepFooter : public engine::Component {
 public:
  engine::Event<Choice> OnChoice;

  void AddParts();  // for the scene

  void Build(const InfosPopupCardKeep& infos);
  void ShowContinueAlone();
  void Open(float delay = 0);  // it takes taps once it is there
  void CloseAnimate();

 private:
  struct ChoiceButton {
    engine::Ref<engine::Button> button;
    engine::Ref<TextParser> label;
  };
  void SetupButtons(const std::optional<MainChoice>& main, bool canReroll, bool canSell);

  engine::Ref<loot::Arrival> _arrival;
  engine::Ref<TextParser> _specialText;
  ChoiceButton _mainButton, _rerollButton, _sellButton;
  Choice _mainChoice = Choice::Continue;
  bool _animateOnOpen = false, _animateOnClose = false;
};

// One reward, with its choices.
class PopupCardKeep : public popup::PopupBase {
 public:
  // set in the scene
  engine::Ref<PopupCardKeepContainers> _popupCardKeepContainers;
  engine::Ref<PopupCardKeepFooter> _popupCardKeepFooter;
  engine::Ref<engine::SceneObject> _defaultBlackBackground;
  engine::Ref<engine::SceneObject> _purse;  // the header is hidden, and a reroll is paid at once
  engine::Ref<engine::Text> _coins;

  using PopupBase::Build;
  void Build(const InfosPopupCardKeep& infos);  // throws for what the client doesn't know
  void BuildEmpty();                            // nothing but the way on
  void Open() override;
  void CloseAnimate() override { _popupCardKeepFooter->CloseAnimate(); }
};

PopupCardKeep* MakePopupCardKeep(engine::Parent screen);

}  // namespace zolvek::ui::popupCardKeep
