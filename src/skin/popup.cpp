/*
 * Assembles question popups, waiting popups and toasts out of surfaces, labels and buttons. The
 * makers return the parts, so a caller can fill in or change the texts later. On a popup the veil
 * is added before the paper, and what the popup shows is a child of that paper, placed from the
 * paper's own corner.
 */
#include "skin/popup.hpp"

#include "skin/icon.hpp"
#include "skin/palette.hpp"

namespace skin {

using namespace palette;

static constexpr float kMedal = 168, kInset = 56, kButtonHeight = 136, kGap = 32;

// Centred on 1080 by 1920: a popup of 560 by 320 lands at 260, 800. The flags ask for the same
// middle on other screen sizes.
static Place InTheMiddle(float width, float height) {
  return {(1080 - width) / 2, (1920 - height) / 2, width, height, engine::Center | engine::Middle};
}

PopupFrame MakePopupFrame(Parent screen, float height, char32_t medalIcon, const Words& title) {
  PopupFrame popup;
  popup.dim = Surface(screen, {}, look::Dim);
  popup.paper = Surface(screen, InTheMiddle(kPopupWidth, height), look::Paper);
  // Half of the medal stands above the paper, from -84 to 84.
  Shape* medal = Surface(popup.paper, {(kPopupWidth - kMedal) / 2, -kMedal / 2, kMedal, kMedal}, look::Medal);
  auto* icon = engine::Make<Icon>(medal, {42, 40, 84, 84});
  icon->SetSymbol(medalIcon);
  icon->SetColors(kIcon, kIconLow);
  // A negative width is counted from the paper's right edge, which leaves 56 free on both sides.
  popup.title = Label(popup.paper, {kInset, 110, -kInset, 80}, type::PopupTitle, title, Align::Center);
  Surface(popup.paper, {kInset, 209, -kInset, 3}, look::TitleRule);
  return popup;
}

QuestionPopup MakeQuestionPopup(Parent screen, char32_t medalIcon) {
  // The buttons start at 640 - 56 - 136 = 448, which leaves 206 for the text and a gap of 16 under
  // it.
  constexpr float kHeight = 640, kButtonY = kHeight - kInset - kButtonHeight;
  constexpr float kHalf = (kPopupWidth - 2 * kInset - kGap) / 2;
  QuestionPopup popup;
  popup.frame = MakePopupFrame(screen, kHeight, medalIcon);
  popup.text = Paragraph(popup.frame.paper, {kInset, 226, -kInset, kButtonY - 226 - 16}, type::PopupText);
  popup.no = MakeButton(popup.frame.paper, {kInset, kButtonY, kHalf, kButtonHeight}, Kind::Paper);
  popup.yes =
      MakeButton(popup.frame.paper, {kInset + kHalf + kGap, kButtonY, kHalf, kButtonHeight}, Kind::Green);
  return popup;
}

void QuestionPopup::ShowButtons(bool showNo, bool showYes) const {
  constexpr float kFull = kPopupWidth - 2 * kInset, kHalf = (kFull - kGap) / 2;
  engine::SceneObject *left = no->Owner(), *right = yes->Owner();
  left->SetActive(showNo);
  right->SetActive(showYes);
  // Taken from the paper's present height, so the buttons keep to the bottom of a resized paper;
  // 640 gives 448 again.
  float y = frame.paper->Owner()->Size().y - kInset - kButtonHeight;
  // A button shown alone takes the full width, from the left inset on.
  bool both = showNo && showYes;
  engine::SetPlace(left, {kInset, y, both ? kHalf : kFull, kButtonHeight});
  engine::SetPlace(right, {both ? kInset + kHalf + kGap : kInset, y, both ? kHalf : kFull, kButtonHeight});
}

WaitingPopup MakeWaitingPopup(Parent screen) {
  constexpr float kWidth = 560, kHeight = 320, kRadius = 52;
  WaitingPopup popup;
  popup.dim = Surface(screen, {}, look::Dim);
  popup.paper = Surface(screen, InTheMiddle(kWidth, kHeight), look::PlainPaper);
  popup.spinner = engine::Make<Spinner>(popup.paper, {kWidth / 2 - kRadius, 64, 2 * kRadius, 2 * kRadius});
  popup.spinner->SetOnPaper(true);
  popup.text = Paragraph(popup.paper, {40, 184, -40, 104}, type::Waiting);
  return popup;
}

Toast MakeToast(Parent screen, const Place& place, bool good, const Words& words) {
  constexpr float kHeight = 88, kDisc = 56;
  Toast toast;
  // The caller's height is not used: a toast is 88 high, and its disc and icon are placed for
  // that.
  toast.paper = Surface(screen, {place.x, place.y, place.w, kHeight, place.keep}, look::Toast);
  auto* disc = Surface(toast.paper, {18, (kHeight - kDisc) / 2, kDisc, kDisc},
                       good ? look::GreenDisc : look::CoralDisc);
  auto* icon = engine::Make<Icon>(disc, {13, 13, 30, 30});
  icon->SetSymbol(good ? symbol::Yes : symbol::Close);
  icon->SetColors(kWhite, kWhite);
  toast.text = Label(toast.paper, {92, 0, -32, 0}, type::Toast, words);
  return toast;
}

}  // namespace skin
