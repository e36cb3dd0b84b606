#pragma once
#include "engine/base/curve.hpp"
#include "extension/time/frequency_chrono.hpp"

namespace zolvek::extension::runtime::filtering {

// A number on its way to another one.
struct FilteringValueOverTime {
  float From = 0, To = 0;
  float TimeFromToTo = 0;  // seconds
  engine::AnimationCurve Curve;

  float EvaluatePercent(float progress) const { return From + Curve.Evaluate(progress) * (To - From); }
  float EvaluateFromTime(float time) const { return EvaluatePercent(GetCurrentPercent(time)); }
  float GetCurrentPercent(float currentTime) const { return currentTime / TimeFromToTo; }
};

// Takes it there. It reads 1 before the start and after a stop.
class FilteringValueUpdater {
 public:
  void StartFiltering(FilteringValueOverTime filteringValue, float startAtDifferentPercent = 0);
  void StopFiltering();
  bool IsFiltering() const { return _isFiltering; }
  float Evaluate();
  float GetCurrentPercent() const;

 private:
  FilteringValueOverTime _filteringValue;
  time::FrequencyChrono _frequencyChrono;
  bool _isFiltering = false;
};

}  // namespace zolvek::extension::runtime::filtering
