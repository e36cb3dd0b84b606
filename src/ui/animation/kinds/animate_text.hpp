#pragma once
#include <string>

#include "engine/names.hpp"
#include "extension/time/frequency_cool_down.hpp"
#include "ui/animation/animate_base.hpp"

namespace zolvek::extension::runtime::ui::animate {

// A kind that changes what a label shows.
class AnimateText : public AnimateKind {
 public:
  // set in the scene
  engine::Ref<engine::Text> _text;

 protected:
  bool HasTarget() const override { return bool(_text); }
};

// Counts from one number to another. However it stops, it shows the last one.
class AnimateTextAmount final : public AnimateText {
 public:
  // set in the scene
  std::string _preText, _postText;
  int _fillAmountFrom = 0, _fillAmountTo = 1;

  // Each shows the first number.
  void SetupValues(int from, int to);
  void SetupValues(int from, int to, float time);
  void SetupValues(int from, int to, std::string preText, std::string postText);
  void SetupValues(int from, int to, float time, std::string preText, std::string postText);

  int From() const { return _fillAmountFrom; }
  int To() const { return _fillAmountTo; }
  int GetCurrent() const;         // while it counts; else the first number
  float GetCurrentValue() const;  // read from the label
  void SetText(std::string_view text);
  void SetMaxValue(int max) { Write(max); }

  void SetToFirstFrame() override {}
  void ResetAnimateAtEnd() override { Show(1); }

 private:
  void Apply(float t) override;
  void Write(long number);

  double _current = 0;
};

// The time left, as " 01mins 01sec" or " 01:01".
class AnimateCountDown final : public AnimateText {
 public:
  static constexpr char SPACE[] = " ", ZERO = '0';

  // set in the scene
  std::string _preText, _postText;
  bool _showText = true;  // the units' names, in place of the separator
  std::string _defaultTextBetween = ":";
  bool _shouldAlwaysShowDays = false, _shouldAlwaysShowHours = false, _shouldAlwaysShowMinutes = true;

  void SetupValues(int seconds, std::string preText, std::string postText);
  void SetToFirstFrame() override {}
  void ResetAnimateAtEnd() override {}

 private:
  void Apply(float t) override;
  void Append(int number);
  void AppendUnit(int number, bool always, const char* unit);

  std::string _formatBuilder;
};

// Makes the letters tremble.
class AnimateTextLetter final : public AnimateText {
 public:
  // set in the scene
  float _timeBetween2Frame = 0.1f;  // seconds
  float _angleMultiplier = 1, _curveScale = 1;
  bool _jitterLetterSeparatly = true;

  void Animate(engine::Callback<> animationEnd = {}, engine::Callback<> animationCanceled = {}) override;
  void SetToFirstFrame() override;
  void ResetAnimateAtEnd() override;

 private:
  void Apply(float t) override;

  time::FrequencyCoolDown _wait;
};

}  // namespace zolvek::extension::runtime::ui::animate
