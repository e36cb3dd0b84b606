/*
 * Builds popups from a dimmed page and a centred sheet of paper, and keeps the paper fitted to
 * what it holds. The question and the waiting popup are made with provisional places, and a copy
 * of their pointers goes to a layout component on the paper. That component measures the text,
 * sizes the paper and places the parts within it. Which parts count is read from the objects'
 * active state and from the text itself.
 */
#include "skin/blocks/popup.hpp"

#include <algorithm>

#include "engine/ui/canvas_group.hpp"
#include "skin/blocks/icon.hpp"
#include "skin/palette.hpp"

namespace skin {

using namespace palette;

static constexpr float kMedal = 168, kInset = 56, kButtonHeight = 136, kGap = 32;

// Pages are laid out as 1080 by 1920; a paper 920 wide begins at x 80.
static Place InTheMiddle(float width, float height) {
  return {(1080 - width) / 2, (1920 - height) / 2, width, height, engine::Center | engine::Middle};
}

static Shape* FadingSurface(Parent parent, const Place& place, engine::Recipe recipe) {
  engine::SceneObject* object = engine::Group(parent, place);
  object->Add<engine::CanvasGroup>();
  auto* shape = object->Add<Shape>();
  shape->SetRecipe(recipe);
  return shape;
}

PopupFrame MakePopupFrame(Parent screen, float height, char32_t medalIcon, const Words& title) {
  PopupFrame popup;
  popup.dim = FadingSurface(screen, {}, look::Dim);
  popup.paper = FadingSurface(screen, InTheMiddle(kPopupWidth, height), look::Paper);
  // Half of the medal, 84, stands above the paper's edge.
  Shape* medal = Surface(popup.paper, {(kPopupWidth - kMedal) / 2, -kMedal / 2, kMedal, kMedal}, look::Medal);
  MakeIcon(medal, {42, 40, 84, 84}, medalIcon);
  popup.title = Label(popup.paper, {kInset, 110, -kInset, 80}, type::PopupTitle, title, Align::Center);
  popup.rule = Surface(popup.paper, {kInset, 209, -kInset, 3}, look::TitleRule);
  return popup;
}

namespace {

// Keeps the text, and below it the buttons that are shown, on a paper that is high enough.
class QuestionLayout final : public engine::Component {
 public:
  QuestionPopup _popup;  // set with the popup

  void OnLayout() override {
    constexpr float kTwoLines = 116, kAbove = 121, kAboveWithTitle = 251, kBelow = 81, kEdge = 120;
    bool hasTitle = !_popup.frame.title->GetText().empty();
    _popup.frame.rule->Owner()->SetActive(hasTitle);
    // Below the text come 81, the buttons' 136 and 56, so 273 in all; with a title and two lines
    // the paper is 251 + 116 + 273 = 640 high.
    float top = hasTitle ? kAboveWithTitle : kAbove, bottom = kBelow + kButtonHeight + kInset;
    float highest = Owner()->Parent()->Size().y - 2 * kEdge - top - bottom;
    // In a parent 1920 high, a text under a title can grow to 1156. The clamp needs highest to be
    // no less than 116, so with a title the parent must be at least 880 high.
    float text = std::clamp(_popup.text->PreferredHeight(kWidth), kTwoLines, highest);
    engine::SetPlace(Owner(), InTheMiddle(kPopupWidth, top + text + bottom));
    engine::SetPlace(_popup.text->Owner(), {kInset, top, kWidth, text});
    PlaceButtons(top + text + kBelow);
  }

 private:
  static constexpr float kWidth = kPopupWidth - 2 * kInset, kHalf = (kWidth - kGap) / 2;

  void PlaceButtons(float y) const {
    engine::SceneObject *left = _popup.no->Owner(), *right = _popup.yes->Owner();
    // A lone button takes the full 808; two take 388 each, the right one from x 56 + 388 + 32 =
    // 476.
    bool both = left->IsActive() && right->IsActive();
    float width = both ? kHalf : kWidth;
    engine::SetPlace(left, {kInset, y, width, kButtonHeight});
    engine::SetPlace(right, {both ? kInset + kHalf + kGap : kInset, y, width, kButtonHeight});
  }
};

}  // namespace

QuestionPopup MakeQuestionPopup(Parent screen, char32_t medalIcon) {
  // Only a start: the layout gives the buttons their real places.
  constexpr Place kButton{0, 0, 400, kButtonHeight};
  QuestionPopup popup;
  popup.frame = MakePopupFrame(screen, 640, medalIcon);
  popup.text = Paragraph(popup.frame.paper, {}, type::PopupText);
  popup.no = MakeButton(popup.frame.paper, kButton, Kind::Paper);
  popup.yes = MakeButton(popup.frame.paper, kButton, Kind::Green);
  popup.frame.paper->Owner()->AddWith<QuestionLayout>([&](QuestionLayout& layout) { layout._popup = popup; });
  return popup;
}

namespace {

// A blank message leaves the spinner alone on its paper.
class WaitingLayout final : public engine::Component {
 public:
  WaitingPopup _popup;  // set with the popup

  void OnLayout() override {
    constexpr float kEdge = 56, kRadius = 52, kGap = 32;
    // Only spaces count as blank; a line break would count as text.
    bool hasText = _popup.text->GetText().find_first_not_of(' ') != std::string::npos;
    float width = hasText ? 560 : 2 * (kEdge + kRadius);
    bool turns = _popup.spinner->Owner()->IsActive();
    float text = hasText ? _popup.text->PreferredHeight(width - 2 * kEdge) : 0;
    // With spinner and text this is 56 + 104 + 32 = 192. With the spinner alone it is 160, and the
    // paper becomes a square of 216.
    float textTop = kEdge + (turns ? 2 * kRadius + (hasText ? kGap : 0) : 0);
    engine::SetPlace(Owner(), InTheMiddle(width, textTop + text + kEdge));
    engine::SetPlace(_popup.spinner->Owner(), {width / 2 - kRadius, kEdge, 2 * kRadius, 2 * kRadius});
    engine::SetPlace(_popup.text->Owner(), {kEdge, textTop, width - 2 * kEdge, std::max(text, 1.f)});
  }
};

}  // namespace

WaitingPopup MakeWaitingPopup(Parent screen) {
  WaitingPopup popup;
  popup.dim = Surface(screen, {}, look::Dim);
  popup.paper = Surface(screen, {}, look::PlainPaper);
  popup.spinner = engine::Make<Spinner>(popup.paper);
  popup.spinner->SetOnPaper(true);
  popup.text = Paragraph(popup.paper, {}, type::Waiting);
  popup.paper->Owner()->AddWith<WaitingLayout>([&](WaitingLayout& layout) { layout._popup = popup; });
  return popup;
}

}  // namespace skin
