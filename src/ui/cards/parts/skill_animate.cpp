/*
 * Marks a skill's line with the result of a roll: a wash of colour behind the texts and a stamp in
 * front, with a count for successes in a row. Animate is the way in; it builds the parts at the
 * first result, announces the stamp through OnStamped, and hands over to ShowSuccess or ShowMiss.
 * A miss sets the count back to zero, and Close does so too while hiding everything. The listener
 * of OnStamped can make room in the line.
 */
#include "ui/cards/parts/skill_animate.hpp"

#include "skin/palette.hpp"
#include "ui/animation/ease.hpp"
#include "ui/animation/kinds/animate_color.hpp"
#include "ui/animation/kinds/animate_text.hpp"
#include "ui/animation/usual.hpp"
#include "ui/cards/parts/card_layers.hpp"
#include "ui/cards/parts/skill_content.hpp"

namespace zolvek::ui::card {

using engine::Rgb;

static constexpr engine::Color kSuccess = Rgb(0x3F9434), kMiss = Rgb(0x8A7F72), kMissFlash = Rgb(0xDB3A2E);
// One for each success in a row; from the fifth on, the last one is used.
static constexpr engine::Color kSuccessFlashes[] = {Rgb(0xC8F560), Rgb(0xFFD764), Rgb(0xFF9A3D),
                                                    Rgb(0xFF5A3C), Rgb(0xC070FF)};

void SkillAnimate::Animate(SkillAnimateState skillState) {
  if (skillState == SkillAnimateState::NOTHING) return Close();
  // The stamp stands for all the parts: MakeStamp makes them together, so none is touched while it
  // is null.
  if (!_stamp) MakeStamp();
  _skillState = skillState;
  OnStamped(true);
  bool isSuccess = skillState == SkillAnimateState::SUCCESS;
  _result->SetActive(true);
  _stamp->Owner()->SetActive(true);
  _successText->Owner()->SetActive(isSuccess);
  _missText->Owner()->SetActive(!isSuccess);
  // Reads the count before ShowSuccess raises it, so the first success has no number and the
  // second brings up "x2". Moving this below ShowSuccess would show "x1".
  _skillAnimationFont->SetActive(isSuccess && _successCount > 0);
  if (isSuccess)
    ShowSuccess();
  else
    ShowMiss();
  _pop->Animate();
}

void SkillAnimate::BuildFromOther(const SkillContent& skillRef) {
  // Must be read before Close, which sets the state of this line to NOTHING. The other line's
  // count isn't taken over, so a success starts again at one.
  SkillAnimateState shown = skillRef.SkillAnimate()->State();  // the line may be its own
  Close();
  Animate(shown);
}

void SkillAnimate::ShowSuccess() {
  // The count is still the old one here: the first success takes colour 0, and the next line then
  // raises the count to 1.
  Paint(kSuccessFlashes[std::min(size_t(_successCount), std::size(kSuccessFlashes) - 1)], kSuccess);
  _x1Text->SetText("x" + std::to_string(++_successCount));
  _successAnimateText->Animate();
  _successCountAnimateText->Animate();
}

void SkillAnimate::ShowMiss() {
  Paint(kMissFlash, kMiss);
  _successCount = 0;
  _missAnimateText->Animate();
}

// The stamp takes its final colour at once, while the wash moves from the flash to that colour and
// stays there.
void SkillAnimate::Paint(engine::Color from, engine::Color to) {
  _stamp->SetColor(to);
  _movingColorAnimate->SetupValues(from, to);
  _movingColorAnimate->Animate();
}

void SkillAnimate::Close() {
  // Tells the listener only if a result was showing, so closing twice announces it once. The count
  // and state are reset even when no stamp was ever made.
  if (std::exchange(_skillState, SkillAnimateState::NOTHING) != SkillAnimateState::NOTHING) OnStamped(false);
  _successCount = 0;
  if (!_stamp) return;
  for (auto& letters : {_successAnimateText, _successCountAnimateText, _missAnimateText})
    letters->ResetAnimation(false);
  _result->SetActive(false);
  _stamp->Owner()->SetActive(false);
}

static animate::AnimateBase* Trembling(engine::Text* text) {
  auto* letters = engine::Add<animate::AnimateTextLetter>(text);
  letters->_text = text;
  letters->_timeAnimation = 0.3f;
  letters->_timeBetween2Frame = 0;
  return letters;
}

static engine::Text* StampWords(Parent stamp, const skin::Words& words) {
  engine::Text* text = skin::Label(stamp, {10, 0, -10, 0}, {engine::Font::BlackItalic, 28, palette::kWhite},
                                   words, engine::Align::Center);
  text->SetSmallest(0.6f);
  return text;
}

void SkillAnimate::MakeStamp() {
  engine::Construction construction;
  auto [width, height] = _lineSize;
  engine::Image* wash = Layer(this, {-12, 5, width + 24, height - 8}, sprites::SkillWash());
  _result = wash->Owner();
  // Puts the wash behind the line's texts, which were there before it. The stamp is made later and
  // stays in front.
  _result->SetAsFirstSibling();
  _movingColorAnimate = engine::Add<animate::AnimateImageColor>(wash);
  _movingColorAnimate->_image = wash;
  _movingColorAnimate->_goBackToInitialPositionAtEnd = false;

  // Reaches from 184 to 68 short of the right end, which leaves the column of the value nearly
  // untouched. The room that SkillContent gives the stamp depends on these numbers.
  _stamp = Layer(this, Around(width - 126, height / 2, 116, 46), sprites::Stamp());
  engine::SceneObject* stamp = _stamp->Owner();
  _successText = StampWords(stamp, {"_SKILL_SUCCESS", "Réussi"});
  _missText = StampWords(stamp, {"_SKILL_MISS", "Raté"});
  _skillAnimationFont = Layer(stamp, Around(118, -6, 46), sprites::ItemLevel(0))->Owner();
  _x1Text = Figure(_skillAnimationFont.get(), {3, 0, -3, 0}, 25);
  _successAnimateText = Trembling(_successText.get());
  _missAnimateText = Trembling(_missText.get());
  _successCountAnimateText = Trembling(_x1Text.get());

  _pop = usual::SpringFrom(stamp, 1.7f, 0.2f);
}

// Takes the width the line has now, so the line must have its size already. The height is passed
// in because a line can grow below its first row.
SkillAnimate* AddSkillAnimate(Parent line, float height) {
  auto* view = engine::Add<SkillAnimate>(line);
  view->_lineSize = {line.object->Size().x, height};
  return view;
}

}  // namespace zolvek::ui::card
