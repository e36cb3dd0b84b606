#pragma once
#include "data/time/server_time_scenelet.hpp"
#include "data/time/time_text_formatter.hpp"
#include "engine/names.hpp"
#include "engine/routine/event.hpp"
#include "system/names.hpp"

namespace zolvek::time {

class CountdownDisplayerKradel final : public AServerCountdownScenelet {
 public:
  engine::Ref<engine::Text> _text;  // set in the scene
  void UpdateCurrentTimeTo(engine::TimeSpan time) override;

 private:
  ChronoTextFormatter _textFormatter;
};

// The time is the only variable of its text: "il y a {0}".
class ChronoDisplayerKradel final : public APostTimeScenelet {
 public:
  engine::Ref<TextParser> _text;  // set in the scene
  void Initialize(DataService* dataService, engine::DateTime startTime) override;
  void UpdateCurrentTimeTo(engine::TimeSpan time) override;

 private:
  PostDateTextFormatter _textFormatter;
};

// Shows nothing and tells when the time is up, once for each initialisation.
class EndCountdownWaiter final : public AServerCountdownScenelet {
 public:
  engine::Event<> OnCountdownEnd;
  void Initialize(DataService* dataService, engine::DateTime endTime) override;
  void UpdateCurrentTimeTo(engine::TimeSpan time) override;
};

}  // namespace zolvek::time
