/*
 * Moves a number towards its target with a chrono as the clock: starting stores the settings and
 * runs the chrono, and reading turns its time into a value.
 */
#include "extension/curves/filtering_value.hpp"

namespace zolvek::extension::runtime::filtering {

void FilteringValueUpdater::StartFiltering(FilteringValueOverTime filteringValue,
                                           float startAtDifferentPercent) {
  _filteringValue = std::move(filteringValue);
  _isFiltering = true;
  _frequencyChrono.StartChrono(_filteringValue.TimeFromToTo);
  if (startAtDifferentPercent > 0) _frequencyChrono.MoveForwardOfXPercent(startAtDifferentPercent);
}

void FilteringValueUpdater::StopFiltering() {
  _frequencyChrono.Reset();
  // The flag stays true after the time has run out, until this call clears it.
  _isFiltering = false;
}

float FilteringValueUpdater::Evaluate() {
  // Asked first, so the end gives exactly To, whatever the curve says there.
  if (_frequencyChrono.IsFinished()) return _filteringValue.To;
  return _frequencyChrono.IsStarted() ? _filteringValue.EvaluateFromTime(_frequencyChrono.GetTimer()) : 1;
}

float FilteringValueUpdater::GetCurrentPercent() const {
  return _frequencyChrono.IsRunning() ? _filteringValue.GetCurrentPercent(_frequencyChrono.GetTimer()) : 0;
}

}  // namespace zolvek::extension::runtime::filtering
