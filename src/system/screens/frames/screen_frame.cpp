/*
 * Opens and closes what surrounds a screen and decides where the back key and the leave button
 * lead. Open enters the frame in a shared list and takes the back key; LetGo undoes this, whether
 * by Close or by the object being disabled. Ways out run through _onLeave, by default to Hide,
 * which goes through the scene or, for an inner frame, straight to Close. The shared list also
 * remembers the last tab, for the sliding side, and lets the key find the frame on top.
 */
#include "system/screens/frames/screen_frame.hpp"

#include <algorithm>
#include <cmath>

#include "engine/object/engine.hpp"
#include "skin/controls/button.hpp"
#include "skin/symbols.hpp"
#include "system/registry/message_hub.hpp"
#include "system/registry/registry.hpp"
#include "system/screens/menu_messages.hpp"
#include "system/screens/show.hpp"
#include "system/sounds/click.hpp"
#include "ui/animation/animate_base_in_out.hpp"

namespace zolvek::ui {

using controller::MenuPages;

static constexpr float kSlide = 120, kSlideSeconds = 0.26f, kRoundButton = 104;

namespace {

struct OpenFrames : engine::Asset {
  std::vector<engine::Ref<ScreenFrame>> frames;  // the newest last
  // The place of the tab opened last, -1 before the first.
  int lastTab = -1;
};

}  // namespace

// A scene that replaces _onLeave takes over the closing too, as the click and Hide are both in
// this default.
ScreenFrame::ScreenFrame() : _onLeave(this, &ScreenFrame::ClickAndHide) {}

// ---- for the scene

void ScreenFrame::ShowBackButton(bool shown) {
  // Needs a frame with a title bar, as button and title are both used unchecked. The title moves
  // left into the room of a hidden button.
  _leaveButton->Owner()->SetActive(shown);
  _title->Owner()->SetOffsetMin({shown ? 168.f : 40.f, _title->Owner()->OffsetMin().y});
}

void ScreenFrame::ActAsTab(bool acts) {
  // With false the action is cleared, and the key presses the listed buttons again.
  _onBackKey = acts ? engine::Callback<>(this, &ScreenFrame::GoHome) : nullptr;
  _closesWithTabs = false;
  if (_leaveButton) ShowBackButton(!acts);
}

// On a paper it sits on the corner.
engine::Button* ScreenFrame::AddCross() {
  // A paper is known by its shape; the sheet of a page or of a gift without paper has none.
  bool isOnPaper = _sheet->Get<engine::Shape>();
  engine::Place place{engine::kCanvasWidth - 40 - kRoundButton, 44, kRoundButton, kRoundButton,
                      engine::Right};
  // The cross is 104 wide and begins 56 before the paper's right edge, so 48 stand out at the
  // side, as many as above the top.
  if (isOnPaper) place = {_sheet->Size().x - 56, -48, kRoundButton, kRoundButton, engine::Right};
  _leaveButton = skin::MakeRoundButton(_sheet.get(), place, symbol::Close).button;
  _leaveButton->Owner()->SetName("close");
  _leaveButton->_clicked.Add(this, &ScreenFrame::Leave);
  BackKeyPresses(_leaveButton.get());
  return _leaveButton.get();
}

// ---- coming and going

void ScreenFrame::Open() {
  if (std::exchange(_isOpen, true)) return;
  // A frame can be reopened while it still fades away. The old routine would otherwise switch it
  // off a moment later.
  _fading.Stop();
  _veil->SetActive(false);
  Owner()->SetActive(true);
  // Has to come before lastTab is set below: SlideDistance compares this tab with the one before,
  // and would find them equal.
  Animate();

  if (_tab >= 0) Parameter<OpenFrames>().lastTab = _tab;
  Parameter<OpenFrames>().frames.push_back(this);
  // The home tab leaves the key alone unless the scene gave it an action of its own.
  if (_tab != int(MenuPages::FIGHT) || _onBackKey) _backKey.Take({this, &ScreenFrame::OnBackKey});
  if (auto hub = system::Find<system::MessageHub>(); hub && _closesWithTabs)
    hub->Subscribe<controller::SwitchMenuMessage>(this, &ScreenFrame::OnTabPressed);
}

void ScreenFrame::Animate() {
  for (auto& motion : _motions) motion->AnimateIn(false);
  // Two slides at once would both place the sheet.
  _sliding.Stop();
  if (_slides) _sliding = StartRoutine(SlideIn(SlideDistance()));
}

// A tab makes way for the next one at once.
void ScreenFrame::Close() {
  if (_fading.Running()) return;
  // Read before LetGo, which clears _isOpen. Tabs, and frames that were never opened or aren't in
  // view, are switched off without a fade.
  bool fades = _isOpen && _tab < 0 && Owner()->IsActiveInTree();
  LetGo();
  // Inner popups and pages give up their keys along with this screen. The list contains this frame
  // as well, hence the test.
  for (ScreenFrame* inner : Owner()->GetAll<ScreenFrame>())
    if (inner != this) inner->Close();
  if (fades)
    _fading = StartRoutine(FadeOut());
  else
    Owner()->SetActive(false);
}

size_t ScreenFrame::OpenCount() {
  return Parameter<OpenFrames>().frames.size();
}

void ScreenFrame::OnDisable() {
  // Also catches a frame that is switched off from outside, without Close. After a Close it finds
  // nothing left to do.
  LetGo();
}

void ScreenFrame::LetGo() {
  if (!std::exchange(_isOpen, false)) return;
  _backKey.GiveBack();
  std::erase(Parameter<OpenFrames>().frames, this);
  // Done whatever _closesWithTabs says by now, since ActAsTab may have changed it after Open.
  if (auto hub = system::Find<system::MessageHub>())
    hub->Unsubscribe<controller::SwitchMenuMessage>(this, &ScreenFrame::OnTabPressed);
}

// Pages come from the right, tabs from the side on which they lie.
float ScreenFrame::SlideDistance() const {
  int lastTab = Parameter<OpenFrames>().lastTab;
  if (_tab < 0) return kSlide;
  // From tab 1 to tab 3 it starts at 120, from 3 to 1 at -120. The first tab, and the same one
  // again, stay in place.
  return lastTab < 0 || lastTab == _tab ? 0 : _tab > lastTab ? kSlide : -kSlide;
}

engine::Routine ScreenFrame::SlideIn(float from) {
  // The cube slows it towards the end: at half the time 120 has shrunk to 15. The loop ends
  // without placing the sheet at 0, so that follows separately.
  for (float left = 1; left > 0; left -= float(engine::Now().delta) / kSlideSeconds) {
    _sheet->SetAnchoredPosition({from * left * left * left, 0});
    co_await engine::NextFrame();
  }
  _sheet->SetAnchoredPosition({0, 0});
}

// The veil keeps a second tap from what is still seen, and from what lies beneath.
engine::Routine ScreenFrame::FadeOut() {
  // The contents were added after the veil, so it has to be brought to the front now.
  _veil->SetAsLastSibling();
  _veil->SetActive(true);
  for (auto& motion : _motions) motion->AnimateOut();
  // A motion that isn't running is not waited for.
  auto moves = [](auto& motion) { return motion->IsRunning() && motion->IsAnimating(); };
  while (std::ranges::any_of(_motions, moves)) co_await engine::NextFrame();
  Owner()->SetActive(false);
}

// ---- the ways out

void ScreenFrame::ClickAndHide() {
  system::sounds::PlayClick();
  Hide();
}

void ScreenFrame::Hide() {
  // A frame with a scene goes by way of HideScene, so that the scene is hidden and not just its
  // canvas.
  if (_scene)
    HideScene(*_scene);
  else
    Close();
}

void ScreenFrame::GoHome() {
  system::Get<system::MessageHub>()->Publish(controller::FooterPageOpenerMessage{MenuPages::FIGHT});
}

static int HeightOf(const engine::Ref<ScreenFrame>& frame) {
  // The place of the frame's scene in the drawing order; what is drawn later lies higher.
  auto roots = engine::Engine::Current().DrawOrder();
  return int(std::ranges::find(roots, frame->OwnScene(), &engine::SceneObject::OwnScene) - roots.begin());
}

// A screen may open beneath another one. The key belongs to the one that the player sees.
void ScreenFrame::OnBackKey() {
  engine::Ref<ScreenFrame> topmost = this;
  // An inner popup shares the scene of its page, and so its height. There the equal sign decides:
  // the list has the newest last, so the popup wins.
  for (auto& frame : Parameter<OpenFrames>().frames)
    if (frame && HeightOf(frame) >= HeightOf(topmost)) topmost = frame;
  topmost->HandleBackKey();
}

void ScreenFrame::HandleBackKey() {
  // An action of its own comes before any button. Otherwise the first button that can be pressed
  // is clicked. A gift has none by itself, so the key does nothing there.
  if (_onBackKey) return _onBackKey();
  for (auto& button : _backKeyButtons)
    if (button && button->IsRunning() && button->IsInteractable()) return button->Click();
}

}  // namespace zolvek::ui
