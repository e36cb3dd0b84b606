/*
 * Declares the tab bar as three cooperating components: the single tab, the animator of the widths
 * and the footer that owns the selection. Tabs report presses to the footer, and the footer drives
 * the animator, which writes widths back into the tabs. Build must run before presses, since it
 * gives each tab its footer and index.
 */
#pragma once
#include <vector>

#include "engine/routine/event.hpp"
#include "engine/ui/build.hpp"
#include "extension/time/frequency_chrono.hpp"
#include "skin/controls/footer.hpp"
#include "system/names.hpp"
#include "system/screens/footer_page_server_scenes_data.hpp"
#include "ui/animation/animate_base.hpp"
#include "ui/animation/animate_base_in_out.hpp"

namespace zolvek::ui::footer {

// Declared ahead because the tab and the animator refer to the footer, which in turn refers to
// them.
class ContentFooter;

// One tab.
class ButtonFooter : public engine::Component {
 public:
  // set in the scene
  engine::Ref<TextParser> _buttonText;
  engine::Ref<skin::Badge> _notificationAmount;
  engine::Ref<engine::LayoutElement> _layoutElement;
  engine::Ref<extension::runtime::ui::animate::AnimateBaseInOut> _animateIcon, _animateText;

  void Build(const controller::ButtonFooterSettings& settings, ContentFooter* contentFooter, int index);
  void Selected();  // by a finger
  void AnimateIn();
  void AnimateOut();
  void SetSize(float width);
  float GetSize() const { return _width; }

 private:
  engine::Ref<ContentFooter> _contentFooter;
  int _index = 0;
  // The last width set; the next animation starts from it.
  float _width = skin::kFooterTabWidth;
};

// Widens the selected tab and narrows the others, from wherever they are.
class ButtonFooterAnimate : public engine::Component {
 public:
  // set in the scene
  engine::Ref<ContentFooter> _contentFooter;
  float _defaultSize = skin::kFooterTabWidth, _selectedSize = skin::kSelectedTabWidth;
  float _timeAnimation = 0.5f;
  engine::AnimationCurve _ease;

  ButtonFooterAnimate();
  // The enabled flag doubles as the running state.
  bool IsAnimating() const { return IsEnabled(); }
  void Animate();
  void SetSize();  // at once
  void OnUpdate() override;

 private:
  float TargetOf(size_t tab) const;
  void DoAction();
  void EndAction();

  time::FrequencyChrono _chrono;
  // Widths at the moment Animate was called, by tab index.
  std::vector<float> _currentSizeWhenAnimate;
};

// The five tabs.
class ContentFooter : public engine::Component {
 public:
  // set in the scene
  std::vector<engine::Ref<ButtonFooter>> _buttonFooters;
  engine::Ref<engine::Graphic> _fightButtonImage;
  engine::Color _fightButtonColor;  // while another tab is selected
  engine::Ref<extension::runtime::ui::animate::AnimateBase> _fightButtonAnimation;
  engine::Ref<ButtonFooterAnimate> _buttonFooterAnimate;

  // Raised by DoAction, so after a press that changes the tab, but not by Build.
  engine::Event<int> OnNewMenuSelected;
  engine::Event<int> OnButtonClicked;  // also the one that is selected already

  // Keeps a reference to the data, which BuildButtons reads again at each refresh.
  void Build(controller::FooterPageServerScenesData& data);
  void BuildButtons();
  void PressButton(int index);
  bool SetIndexAndAnimate(int index);  // false when it was selected already
  // Raises no event and stops a running animation.
  void SetIndexAndForceSize(int index);
  void DoAction();
  void Animate() { _buttonFooterAnimate->Animate(); }
  void AnimateFightButtonEffect();

  const std::vector<engine::Ref<ButtonFooter>>& ButtonFooters() const { return _buttonFooters; }
  int CurrentSelectedIndex() const { return _currentSelectedIndex; }  // -1: none
  // Also -1 after Build or after a press on the tab already selected.
  int PreviousSelectedIndex() const { return _previousSelectedIndex; }

 private:
  engine::Ref<controller::FooterPageServerScenesData> _data;
  // Placeholders until Build replaces both.
  int _currentSelectedIndex = 2, _previousSelectedIndex = 2;
};

ContentFooter* MakeContentFooter(engine::Parent screen);

}  // namespace zolvek::ui::footer
