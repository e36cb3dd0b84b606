/*
 * Runs the tab bar: which tab is selected, how wide each one is, and the effect on the fight tab.
 * A tap goes from the tab to the footer, which stores the new and the previous index, starts the
 * animation and then tells its listeners. The width animator keeps no selection of its own and
 * reads both indices back from the footer, so they must be stored before it starts.
 */
#include "menu/footer/content_footer.hpp"

#include "system/sounds/click.hpp"
#include "system/text/text_parser.hpp"
#include "ui/animation/ease.hpp"
#include "ui/animation/kinds/animate_in_out.hpp"
#include "ui/animation/kinds/animate_translate_ui.hpp"

namespace zolvek::ui::footer {

namespace animate = extension::runtime::ui::animate;

static constexpr int kFightTab = int(controller::MenuPages::FIGHT), kNoTab = -1;

// ---- one tab

void ButtonFooter::Build(const controller::ButtonFooterSettings& settings, ContentFooter* contentFooter,
                         int index) {
  _contentFooter = contentFooter;
  _index = index;
  _buttonText->ChangeDynamicKeyAndLoad(settings.NameButton);
  // A negative amount is shown as 0.
  _notificationAmount->SetCount(std::max(0, settings.NotificationAmount));
}

void ButtonFooter::Selected() {
  system::sounds::PlayClick();
  _contentFooter->PressButton(_index);
}

void ButtonFooter::AnimateIn() {
  _animateIcon->AnimateIn(false);
  _animateText->AnimateIn(false);
}

void ButtonFooter::AnimateOut() {
  _animateIcon->AnimateOut();
  _animateText->AnimateOut();
}

void ButtonFooter::SetSize(float width) {
  _width = width;
  _layoutElement->SetWidth(width);
}

// ---- their widths

ButtonFooterAnimate::ButtonFooterAnimate() : _ease(ease::InOut()) {
  // The enabled flag means that an animation is running, so it starts off.
  StartDisabled();
}

float ButtonFooterAnimate::TargetOf(size_t tab) const {
  return int(tab) == _contentFooter->CurrentSelectedIndex() ? _selectedSize : _defaultSize;
}

// Starts from the present widths, so a tap in the middle of an animation carries on without a
// jump. Either index may be -1, and then that side has no tab to animate.
void ButtonFooterAnimate::Animate() {
  auto& tabs = _contentFooter->ButtonFooters();
  _chrono.StartChrono(_timeAnimation);
  SetEnabled(true);
  _currentSizeWhenAnimate.clear();
  for (auto& tab : tabs) _currentSizeWhenAnimate.push_back(tab->GetSize());
  if (int tab = _contentFooter->CurrentSelectedIndex(); tab != kNoTab) tabs.at(size_t(tab))->AnimateIn();
  if (int tab = _contentFooter->PreviousSelectedIndex(); tab != kNoTab) tabs.at(size_t(tab))->AnimateOut();
  // Applies the first step now instead of waiting for the next update.
  DoAction();
}

void ButtonFooterAnimate::OnUpdate() {
  if (_chrono.IsFinished(false))
    SetSize();
  else
    DoAction();
}

// Blends each tab from its recorded width to its target: with part at 0.25 it has covered a
// quarter of the way. The recorded widths must match the tabs one to one.
void ButtonFooterAnimate::DoAction() {
  auto& tabs = _contentFooter->ButtonFooters();
  float part = _ease.Evaluate(_chrono.GetCurrentPercentFromTheEnd());
  for (size_t i = 0; i < tabs.size(); ++i)
    tabs[i]->SetSize(std::lerp(_currentSizeWhenAnimate[i], TargetOf(i), part));
}

// Sets the exact final widths and ends a running animation, which would otherwise overwrite them
// at the next update.
void ButtonFooterAnimate::SetSize() {
  auto& tabs = _contentFooter->ButtonFooters();
  for (size_t i = 0; i < tabs.size(); ++i) tabs[i]->SetSize(TargetOf(i));
  EndAction();
}

void ButtonFooterAnimate::EndAction() {
  SetEnabled(false);
  _chrono.Reset();
}

// ---- all of them

void ContentFooter::Build(controller::FooterPageServerScenesData& data) {
  _data = &data;
  BuildButtons();
  // Clears the selection and narrows all tabs first, so the tab chosen next counts as new and no
  // other one animates out.
  SetIndexAndForceSize(kNoTab);
  SetIndexAndAnimate(int(data.Current));
}

void ContentFooter::BuildButtons() {
  // A request to refresh the buttons may come before Build has set the data.
  if (!_data) return;
  // FooterButtons needs an entry for each tab, in the same order.
  for (size_t i = 0; i < _buttonFooters.size(); ++i)
    _buttonFooters[i]->Build(_data->FooterButtons[i], this, int(i));
}

void ContentFooter::PressButton(int index) {
  if (SetIndexAndAnimate(index)) DoAction();
}

// With tab 2 selected, a press on 4 gives previous 2, current 4 and true. A press on 2 first
// resets the selection to -1, so previous is -1, the tab widens again from its default width, and
// the result is false.
bool ContentFooter::SetIndexAndAnimate(int index) {
  OnButtonClicked(index);
  bool isAnother = index != _currentSelectedIndex;
  if (!isAnother) SetIndexAndForceSize(kNoTab);
  _previousSelectedIndex = std::exchange(_currentSelectedIndex, index);
  Animate();
  return isAnother;
}

void ContentFooter::SetIndexAndForceSize(int index) {
  _currentSelectedIndex = index;
  _buttonFooterAnimate->SetSize();
}

void ContentFooter::DoAction() {
  engine::LogInfo("do action of index " + std::to_string(_currentSelectedIndex));
  OnNewMenuSelected(_currentSelectedIndex);
  AnimateFightButtonEffect();
}

// Reads the index pair left by SetIndexAndAnimate. A move between two other tabs changes nothing
// here.
void ContentFooter::AnimateFightButtonEffect() {
  if (_currentSelectedIndex == kFightTab) {
    _fightButtonImage->SetColor({1, 1, 1, 1});
    _fightButtonAnimation->ResetAnimation(false);
  } else if (_previousSelectedIndex == kFightTab) {
    _fightButtonImage->SetColor(_fightButtonColor);
    _fightButtonAnimation->Animate();
  }
}

// ---- the scene

static ButtonFooter* MakeButtonFooter(const skin::FooterTab& parts) {
  auto* tab = engine::Add<ButtonFooter>(parts.button);
  tab->_buttonText = DynamicText(parts.label);
  tab->_notificationAmount = parts.badge;
  tab->_layoutElement = parts.width;
  parts.button->_clicked.Add(tab, &ButtonFooter::Selected);

  auto* rise = engine::Add<animate::translate::AnimateTranslateUIInOut>(tab);
  rise->_toAnimate = parts.iconHolder;
  rise->_finalTranslate = {0, skin::kFooterIconRise};
  tab->_animateIcon = rise;

  auto* fade = engine::Add<animate::alpha::AnimateAlphaInOut>(tab);
  fade->_toAnimate = parts.labelFade;
  fade->_finalAlpha = 1;
  fade->_timeAnimationOut = 0.2f;
  tab->_animateText = fade;
  return tab;
}

// Once it has come down, the icon of a fight tab that was left hops.
static animate::AnimateBase* MakeHop(engine::Graphic* icon) {
  auto* hop = engine::Add<animate::translate::AnimateTranslateUI>(icon);
  hop->_toAnimate = icon->Owner();
  // Rises by 14 and returns along the ThereAndBack curve, 0.5 + 0.35 = 0.85 after the start.
  hop->_finalTranslate = {0, 14};
  hop->_timeAnimationBefore = 0.5f;
  hop->_timeAnimation = 0.35f;
  hop->_ease = ease::ThereAndBack();
  return hop;
}

ContentFooter* MakeContentFooter(engine::Parent screen) {
  auto* footer = engine::Add<ContentFooter>(screen);
  auto tabs = skin::MakeFooter(screen);
  for (const skin::FooterTab& tab : tabs) footer->_buttonFooters.push_back(MakeButtonFooter(tab));
  // The tabs are looked up by page number, so their order must follow MenuPages.
  footer->_fightButtonImage = tabs[kFightTab].icon;
  footer->_fightButtonColor = {0.95f, 1, 0.55f, 1};
  footer->_fightButtonAnimation = MakeHop(tabs[kFightTab].icon);
  footer->_buttonFooterAnimate = engine::Add<ButtonFooterAnimate>(screen);
  // Footer and animator refer to each other: one starts the animation, the other reads the tabs
  // and the selection.
  footer->_buttonFooterAnimate->_contentFooter = footer;
  return footer;
}

}  // namespace zolvek::ui::footer
