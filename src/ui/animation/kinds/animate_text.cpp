/*
 * Changes a label over time: a number that counts, the time left, or letters that tremble. The
 * number follows the eased progress, while the other two ignore it: the countdown reads the
 * remaining time from the base class, and the letters draw random shifts at their own pace. The
 * number and the countdown rebuild their whole text on each step, between a text before and a text
 * after.
 */
#include "ui/animation/kinds/animate_text.hpp"

#include <algorithm>
#include <cmath>

#include "engine/base/number_text.hpp"
#include "engine/base/random.hpp"
#include "engine/object/scene_object.hpp"
#include "engine/ui/text.hpp"

namespace zolvek::extension::runtime::ui::animate {

// ---- a number

void AnimateTextAmount::SetupValues(int from, int to) {
  _fillAmountFrom = from;
  _fillAmountTo = to;
  Show(Evaluate(0));
}

void AnimateTextAmount::SetupValues(int from, int to, float time) {
  _timeAnimation = time;
  SetupValues(from, to);
}

void AnimateTextAmount::SetupValues(int from, int to, std::string preText, std::string postText) {
  SetupValues(from, to, _timeAnimation, std::move(preText), std::move(postText));
}

void AnimateTextAmount::SetupValues(int from, int to, float time, std::string preText, std::string postText) {
  // The texts are stored first because setting the numbers writes the label straight away with
  // them.
  _preText = std::move(preText);
  _postText = std::move(postText);
  SetupValues(from, to, time);
}

int AnimateTextAmount::GetCurrent() const {
  return IsAnimating() ? engine::CutToInt(_current) : _fillAmountFrom;
}

float AnimateTextAmount::GetCurrentValue() const {
  return float(engine::RequireDouble(_text->GetText()));
}

void AnimateTextAmount::SetText(std::string_view text) {
  _text->SetText(text);
}

void AnimateTextAmount::Apply(float t) {
  // Blends in double, since a float cannot hold every whole number above 16777216 and large
  // amounts would come out wrong.
  _current = std::lerp(double(_fillAmountFrom), double(_fillAmountTo), double(t));
  Write(std::lround(_current));
}

void AnimateTextAmount::Write(long number) {
  SetText(_preText + std::to_string(number) + _postText);
}

// ---- the time left

void AnimateCountDown::SetupValues(int seconds, std::string preText, std::string postText) {
  // Only stores the values; the label changes at the next step of a run.
  _timeAnimation = float(seconds);
  _preText = std::move(preText);
  _postText = std::move(postText);
}

void AnimateCountDown::Apply(float) {
  // Held at zero, so a frame past the end shows no negative time.
  int seconds = std::max(0, engine::CutToInt(GetRealInverseChrono()));
  _formatBuilder.assign(_preText).append(SPACE);
  // With no texts around it, 90061 seconds gives " 01 days 01h 01mins 01sec". The remainders keep
  // each unit within the next larger one: 90061 / 3600 is 25, and 25 % 24 leaves 1 hour.
  AppendUnit(seconds / 86400, _shouldAlwaysShowDays, " days ");
  AppendUnit(seconds / 3600 % 24, _shouldAlwaysShowHours, "h ");
  AppendUnit(seconds / 60 % 60, _shouldAlwaysShowMinutes, "mins ");
  Append(seconds % 60);
  if (_showText) _formatBuilder += "sec";
  _text->SetText(_formatBuilder += _postText);
}

void AnimateCountDown::Append(int number) {
  if (number <= 9) _formatBuilder += ZERO;
  _formatBuilder += std::to_string(number);
}

void AnimateCountDown::AppendUnit(int number, bool always, const char* unit) {
  // A zero unit drops out even between two others: 86461 seconds gives " 01 days 01mins 01sec"
  // unless hours are always shown.
  if (number == 0 && !always) return;
  Append(number);
  _formatBuilder += _showText ? unit : _defaultTextBetween.c_str();
}

// ---- trembling letters

void AnimateTextLetter::Animate(engine::Callback<> animationEnd, engine::Callback<> animationCanceled) {
  // The label's object is switched on before the run, so that the trembling can be seen.
  if (_text) _text->Owner()->SetActive(true);
  AnimateKind::Animate(std::move(animationEnd), std::move(animationCanceled));
}

void AnimateTextLetter::Apply(float) {
  // Keeps the last shifts until the wait is over, so the pace does not depend on the frame rate;
  // 0.1 gives at most about ten changes a second.
  if (_wait.IsRunning()) return;
  _wait.StartCoolDown(_timeBetween2Frame);
  auto draw = [&] {
    using engine::random::Range;
    return engine::LetterShift{engine::Vector2{Range(-0.25f, 0.25f), Range(-0.25f, 0.25f)} * _curveScale,
                               Range(-5.f, 5.f) * _angleMultiplier};
  };
  // One draw is copied to all letters, so the label shakes as a block; when letters move
  // separately, each copy is then replaced by a draw of its own.
  std::vector shifts(size_t(_text->LetterCount()), draw());
  if (_jitterLetterSeparatly) std::ranges::generate(shifts, draw);
  _text->SetLetters(std::move(shifts));
}

void AnimateTextLetter::SetToFirstFrame() {
  if (_text) _text->SetLetters({});
}

// Only its own end puts the letters back; a reset leaves them where they are.
void AnimateTextLetter::ResetAnimateAtEnd() {
  if (IsAnimating()) SetToFirstFrame();
  _isBuilded = false;
}

}  // namespace zolvek::extension::runtime::ui::animate
