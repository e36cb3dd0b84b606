/*
 * Builds and plays words that spring up over a card, stay, rise and fade. A builder makes the
 * objects and their timeline, Build puts in the words, and Animate starts the timeline. The
 * timeline destroys the object when it ends, so each showing needs a new one.
 */
#include "ui/widgets/dmg_animation.hpp"

#include "skin/cards/effect_number.hpp"
#include "skin/palette.hpp"
#include "system/text/text_parser.hpp"
#include "ui/animation/animate_time_line.hpp"
#include "ui/animation/kinds/animate_alpha.hpp"
#include "ui/animation/kinds/animate_transform.hpp"
#include "ui/animation/kinds/animate_translate_ui.hpp"

namespace zolvek::extension::runtime::ui::animate {

void DmgAnimation::Build(const std::string& text, TextVariables variables) {
  // With remarks, "-3\nburnt" splits into "-3" here and "burnt" below. Without them the text stays
  // whole, line breaks included.
  std::string first = _remarks ? text.substr(0, text.find('\n')) : text;
  // Skips the line breaks after the first line. If nothing follows, the search returns npos, and
  // min turns that into the text's size, so the remarks become empty where substr would otherwise
  // throw.
  if (_remarks)
    _remarks->SetText(text.substr(std::min(text.size(), text.find_first_not_of('\n', first.size()))));
  _dmg->SetText(first);
  // Without a parser the variables go unused and the text stands as given.
  if (_textParser) _textParser->ChangeDynamicTextWithoutKey(first, std::move(variables));
}

void DmgAnimation::Build(const std::string& text, engine::Color textColor, TextVariables variables) {
  _dmg->SetColor(textColor);
  Build(text, std::move(variables));
}

void DmgAnimation::Animate() {
  _timeLine->Animate();
}

void DmgAnimation::Close() {
  _timeLine->ResetAnimation();
}

// ---- templates

template <class Kind, class Target>
static Kind* AddFloatStep(DmgAnimation* floating, float time, float seconds, Target* target) {
  auto* step = engine::Add<Kind>(floating);
  step->_toAnimate = target;
  step->_timeAnimation = seconds;
  // The target stays where a step leaves it, so the words don't jump back before the timeline
  // ends.
  step->_goBackToInitialPositionAtEnd = false;
  floating->_timeLine->At(time, step);
  return step;
}

// What is seen lies in a child, so that the whole may be stretched over any parent.
static DmgAnimation* MakeFloating(engine::SceneObject* whole, engine::SceneObject* seen, float stays) {
  using timeline::AnimateTimeLine;
  constexpr float kSprings = 0.22f, kRises = 0.35f;
  auto* floating = whole->Add<DmgAnimation>();
  auto* group = whole->Add<engine::CanvasGroup>();
  // Taps go through to what lies under the words.
  group->SetTakesTaps(false);
  // Unseen until the timeline's first action sets the alpha to 1, so a built but unstarted one
  // doesn't show.
  group->SetAlpha(0);
  seen->SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
  seen->SetAnchoredPosition({});

  AnimateTimeLine* line = whole->Add<AnimateTimeLine>();
  // Must be set before the first AddFloatStep, which adds its step through this reference.
  floating->_timeLine = line;
  // A number stays 0.4, so it lasts 0.22 + 0.4 + 0.35 = 0.97 seconds; words stay 0.8 and last
  // 1.37.
  line->_endAnimationTime = kSprings + stays + kRises;
  line->_resetAtEnd = true;
  line->_endAction = ActionOnEnd::DESTROY;
  line->At(0, {group, [group] { group->SetAlpha(1); }});
  auto* spring = AddFloatStep<scale::AnimateScale>(floating, 0, kSprings, seen);
  spring->_minScale = {0.4f, 0.4f, 1};
  spring->_maxScale = {1, 1, 1};
  // The curve overshoots to 1.25 at 0.6 of the time and then settles at 1, which makes the spring.
  spring->_ease = engine::AnimationCurve({{0, 0, 3, 3}, {0.6f, 1.25f}, {1, 1}});
  // Rise and fade start together and last equally long, for a number from 0.62 on.
  AddFloatStep<translate::AnimateTranslateUI>(floating, kSprings + stays, kRises, seen)->_finalTranslate = {
      0, 90};
  AddFloatStep<alpha::AnimateAlpha>(floating, kSprings + stays, kRises, group);
  line->_closeActions.Add(group, [group] { group->SetAlpha(0); });
  return floating;
}

static engine::Text* EdgedWords(engine::Parent parent, const engine::Place& place, float size) {
  engine::Text* text = skin::Paragraph(parent, place, {engine::Font::BlackItalic, size, palette::kIvory});
  text->SetEdge(palette::kShadow, 5);
  return text;
}

DmgAnimation* BuildFloatingNumber(engine::Parent parent, skin::Effect effect) {
  engine::SceneObject* whole = engine::Group(parent, {}, "floating number");
  skin::EffectNumber number = skin::MakeEffectNumber(whole, {0, 0, 400, 160}, effect);
  DmgAnimation* floating = MakeFloating(whole, number.whole, 0.4f);
  floating->_dmg = number.text;
  // The remarks are a child of the number, so they spring and rise with it. They start at 146,
  // just inside its height of 160.
  floating->_remarks = EdgedWords(number.whole, {0, 146, 0, 260}, 40);
  floating->_remarks->SetAlign(engine::Align::Center, engine::VerticalAlign::Top);
  return floating;
}

DmgAnimation* BuildFloatingWords(engine::Parent parent) {
  engine::SceneObject* whole = engine::Group(parent, {}, "floating words");
  engine::Text* text = EdgedWords(whole, {0, 0, 350, 200}, 46);
  DmgAnimation* floating = MakeFloating(whole, text->Owner(), 0.8f);  // words take longer to read
  floating->_dmg = text;
  // Only words get a parser, and they get no remarks, so Build keeps their text in one piece.
  floating->_textParser = DynamicText(text);
  return floating;
}

}  // namespace zolvek::extension::runtime::ui::animate
