#pragma once
#include "data/time/server_time_scenelet.hpp"
#include "data/time/time_text_formatter.hpp"
#include "engine/ui/build.hpp"
#include "system/names.hpp"

namespace zolvek::ui {

// "Fin de saison dans 6 jours", on a plate as wide as its words.
class SeasonCountdown final : public time::AServerCountdownScenelet {
 public:
  engine::Ref<TextParser> _timerPrefix;  // set in the scene
  void UpdateCurrentTimeTo(engine::TimeSpan time) override;
  void OnLayout() override;

 private:
  time::ChronoTextFormatter _formatter;
};

SeasonCountdown* MakeSeasonCountdown(engine::Parent parent, float y, engine::Keep keep);  // centred

}  // namespace zolvek::ui
