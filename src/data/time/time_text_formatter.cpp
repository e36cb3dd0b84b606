#include "data/time/time_text_formatter.hpp"

#include <cstdlib>
#include <utility>

namespace zolvek::time {

using engine::TimeSpan;

ATimeTextFormatter::~ATimeTextFormatter() = default;

static std::string TwoDigits(int number, const ServerKey& unit) {
  std::string digits = std::to_string(std::abs(number));
  return (digits.size() < 2 ? "0" : "") + digits + unit.GetTextFromKey();
}

std::string ATimeTextFormatter::FindTimeFormatWithDays(TimeSpan time) const {
  const ServerKey& word = time.Days() == 1 ? _singularDay : _pluralDays;
  return std::to_string(std::abs(time.Days())) + SPACING + word.GetTextFromKey();
}

bool ATimeTextFormatter::HasNewsFor(TimeSpan time) {
  constexpr int64_t kMinute = 60 * TimeSpan::kTicksPerSecond;
  bool isSameMinute = std::exchange(_lastTime, time).ticks / kMinute == time.ticks / kMinute;
  std::string days = _pluralDays.GetTextFromKey();
  bool isSameLanguage = std::exchange(_lastWordForDays, days) == days;
  return ShowsSeconds(time) || !isSameMinute || !isSameLanguage;
}

// ---- time left

std::string ChronoTextFormatter::FindLongFormat(TimeSpan time) const {
  std::string minutes = TwoDigits(time.Minutes(), _minutes);
  if (ShowsSeconds(time)) return minutes + SPACING + TwoDigits(time.Seconds(), _seconds);
  std::string hours = TwoDigits(time.Hours(), _hoursShort) + SPACING + minutes;
  return time.Days() < 1 ? hours : FindTimeFormatWithDays(time) + SPACING + hours;
}

std::string ChronoTextFormatter::FindTimeFormat(TimeSpan time) const {
  std::string minutes = TwoDigits(time.Minutes(), _minutesShort);
  if (ShowsSeconds(time)) return minutes + SPACING + TwoDigits(time.Seconds(), _seconds);
  std::string hours = TwoDigits(time.Hours(), _hoursShort) + minutes;
  return time.Days() < 1 ? hours : TwoDigits(time.Days(), _daysShort) + hours;
}

std::string ChronoTextFormatter::FormatTimeSpanAbridged(TimeSpan time) const {
  return time <= TimeSpan() ? _ended.GetTextFromKey() : FindTimeFormat(time);
}

std::string ChronoTextFormatter::FormatTimeSpanWithDays(TimeSpan time) const {
  return time.Days() >= 1 ? FindTimeFormatWithDays(time) : FormatTimeSpanAbridged(time);
}

// ---- time since

std::string PostDateTextFormatter::FindLongFormat(TimeSpan time) const {
  std::string hours = TwoDigits(time.Hours(), _hoursShort);
  if (time.Days() >= 1) {
    std::string days = FindTimeFormatWithDays(time);
    return time.Days() <= 7 && time.Hours() >= 1 ? days + SPACING + hours : days;
  }
  if (time.Hours() >= 1) return hours + SPACING + TwoDigits(time.Minutes(), _minutes);
  return time.Minutes() >= 1 ? TwoDigits(time.Minutes(), _minutes) : TwoDigits(time.Seconds(), _seconds);
}

}  // namespace zolvek::time
