#pragma once
#include "engine/base/date.hpp"
#include "system/text/server_key.hpp"

namespace zolvek::time {

// Writes a length of time in the player's language.
class ATimeTextFormatter {
 public:
  static constexpr char SPACING = ' ';

  virtual ~ATimeTextFormatter();
  virtual std::string FindLongFormat(engine::TimeSpan time) const = 0;
  std::string FormatTimeSpan(engine::TimeSpan time) const { return FindLongFormat(time); }
  // For a display that is told the time each second: false while it would write what it wrote last.
  bool HasNewsFor(engine::TimeSpan time);
  void ForgetLastTime() { _lastWordForDays.clear(); }

 protected:
  virtual bool ShowsSeconds(engine::TimeSpan time) const = 0;
  std::string FindTimeFormatWithDays(engine::TimeSpan time) const;  // "2 jours"

  ServerKey _pluralDays{"_JOURS", "jours"};
  ServerKey _singularDay{"_JOUR", "jour"};
  ServerKey _daysShort{"_ABREVIATION_JOUR", "j"};
  ServerKey _hoursShort{"_ABREVIATION_HEURE", "h"};
  ServerKey _minutesShort{"_ABREVIATION_MIN", "m"};
  ServerKey _minutes{"_MINUTE_ABREVIATION", "min"};
  ServerKey _seconds{"_SECONDE_ABREVIATION", "sec"};
  ServerKey _ended{"_TIME_UP", "Terminé"};

 private:
  engine::TimeSpan _lastTime;
  std::string _lastWordForDays;  // it tells when the language changes
};

// The time left. Past its end it counts up again.
class ChronoTextFormatter final : public ATimeTextFormatter {
 public:
  std::string FindLongFormat(engine::TimeSpan time) const override;  // "2 jours 03h 05min"
  std::string FindTimeFormat(engine::TimeSpan time) const;           // "02j03h05m"
  std::string FormatTimeSpanAbridged(engine::TimeSpan time) const;   // the same, or that it has ended
  std::string FormatTimeSpanWithDays(engine::TimeSpan time) const;   // whole days, as long as there are any
  using ATimeTextFormatter::FindTimeFormatWithDays;

 private:
  bool ShowsSeconds(engine::TimeSpan time) const override { return time.Days() < 1 && time.Hours() < 1; }
};

// The time since something happened, the rougher the longer ago.
class PostDateTextFormatter final : public ATimeTextFormatter {
 public:
  std::string FindLongFormat(engine::TimeSpan time) const override;
  using ATimeTextFormatter::FindTimeFormatWithDays;

 private:
  bool ShowsSeconds(engine::TimeSpan time) const override { return time.TotalSeconds() < 60; }
};

}  // namespace zolvek::time
