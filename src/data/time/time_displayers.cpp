#include "data/time/time_displayers.hpp"

#include <algorithm>

#include "engine/ui/text.hpp"
#include "system/text/text_parser.hpp"

namespace zolvek::time {

void CountdownDisplayerKradel::UpdateCurrentTimeTo(engine::TimeSpan time) {
  if (_textFormatter.HasNewsFor(time)) _text->SetText(_textFormatter.FormatTimeSpan(time));
}

void ChronoDisplayerKradel::Initialize(DataService* dataService, engine::DateTime startTime) {
  _text->Build();
  _textFormatter.ForgetLastTime();
  APostTimeScenelet::Initialize(dataService, startTime);
}

// What a server has dated ahead has only just happened.
void ChronoDisplayerKradel::UpdateCurrentTimeTo(engine::TimeSpan time) {
  time = std::max(time, engine::TimeSpan());
  if (!_textFormatter.HasNewsFor(time)) return;
  _text->SetVariablesInTextTo({_textFormatter.FormatTimeSpan(time)});
  _text->LoadText();
}

void EndCountdownWaiter::Initialize(DataService* dataService, engine::DateTime endTime) {
  bool wasOn = IsEnabled();
  AServerCountdownScenelet::Initialize(dataService, endTime);
  if (!wasOn) SetEnabled(true);
}

// Off before it tells: whoever hears it may begin the next countdown.
void EndCountdownWaiter::UpdateCurrentTimeTo(engine::TimeSpan time) {
  if (time >= engine::TimeSpan()) return;
  SetEnabled(false);
  OnCountdownEnd();
}

}  // namespace zolvek::time
