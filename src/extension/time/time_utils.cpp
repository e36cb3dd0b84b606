#include "extension/time/time_utils.hpp"

#include <algorithm>

namespace TimeUtils {

using engine::DateTime;
using engine::TimeSpan;

double GetTimeStamp() {
  return (DateTime::UtcNow() - Epoch).TotalSeconds();
}

DateTime GetDateTimeFromTimestamp(int64_t timestamp) {
  return DateTime::FromUnixSeconds(double(timestamp));
}

int64_t ConvertToTimestamp(DateTime value) {
  return (value - Epoch).ticks / TimeSpan::kTicksPerSecond;
}

bool IsBetweenStartAndEndTime(int64_t startTime, int64_t endTime) {
  int64_t now = ConvertToTimestamp(DateTime::UtcNow());
  return startTime < now && now < endTime;
}

bool IsBetweenStartAndEndTime(DateTime startTime, DateTime endTime) {
  return IsBetweenStartAndEndTime(ConvertToTimestamp(startTime), ConvertToTimestamp(endTime));
}

std::string Format(TimeSpan timeSpan, int showTimeBitfield) {
  std::string text;
  auto append = [&](int flag, int number, char letter) {
    if (showTimeBitfield & flag) text += std::to_string(std::max(number, 0)) + letter;
  };
  append(DAYS, timeSpan.Days(), 'd');
  append(HOURS, timeSpan.Hours(), 'h');
  append(MINUTES, timeSpan.Minutes(), 'm');
  append(SECONDS, timeSpan.Seconds(), 's');
  return text;
}

}  // namespace TimeUtils
