/*
 * Splits a time in seconds into parts, writes such times and the current date as text, and gives
 * the clock in Unix seconds. Minutes, hours and days are whole totals cut towards zero, while
 * seconds and hundredths are what is left over; the TimeSec builders combine them. GetTimeString
 * goes the whole way from seconds to text.
 */
#include "extension/time/ext_date_time.hpp"

#include <algorithm>
#include <cmath>
#include <ctime>

namespace zolvek::time::ExtDateTime {

int GetMinutes(float time) {
  return int(time / 60);
}
int GetHours(float time) {
  return int(time / 3600);
}
int GetDays(float time) {
  return int(time / 3600 / 24);
}
int GetSeconds(float time) {
  return int(std::fmod(time, 60.f));
}
float GetMiliseconds(float time) {
  // For 65.25 this takes off 5 seconds and 1 minute, and the 0.25 left gives 25.
  return (time - float(GetSeconds(time)) - float(GetMinutes(time) * 60)) * 100;
}

TimeSec GetTimeSecFromMinutsToSeconds(float time) {
  return {.Minutes = GetMinutes(time), .Seconds = GetSeconds(time), .Miliseconds = GetMiliseconds(time)};
}

// Each part keeps only what the next larger one leaves: 93784.5 gives 1 day, 2 hours, 3 minutes, 4
// seconds and 50 hundredths.
TimeSec GetTimeSecFromDaysToSeconds(float time) {
  return {.Days = GetDays(time),
          .Hours = GetHours(time) % 24,
          .Minutes = GetMinutes(time) % 60,
          .Seconds = GetSeconds(time),
          .Miliseconds = GetMiliseconds(time)};
}

static std::string TwoDigits(int number) {
  return (number <= 9 ? "0" : "") + std::to_string(number);
}

std::string GetTimeInStringFromTimeSec(const TimeSec& timeSec) {
  if (timeSec.Seconds == -1) return {};
  // The cap at 99 keeps the hundredths at two digits should float rounding bring them to 100.
  return TwoDigits(timeSec.Minutes) + " ' " + TwoDigits(timeSec.Seconds) + " '' " +
         TwoDigits(std::min(int(timeSec.Miliseconds), 99));
}

std::string GetTimeString(float time) {
  return GetTimeInStringFromTimeSec(GetTimeSecFromMinutsToSeconds(time));
}

// A part below 1 is left out with its space: 60 gives "1 minute", and 0 gives an empty text.
std::string ConvertSeconds(int time) {
  auto counted = [](int number, const char* unit) {
    return number < 1 ? "" : std::to_string(number) + unit + (number == 1 ? "" : "s");
  };
  std::string minutes = counted(time / 60, " minute"), seconds = counted(time % 60, " second");
  return minutes + (minutes.empty() || seconds.empty() ? "" : " ") + seconds;
}

std::string GetDateNow() {
  std::time_t now = GetDateAsLong();
  std::tm local{};
  localtime_r(&now, &local);
  char text[32];
  // strftime returns the length it wrote, which becomes the string's length; the 19 characters of
  // this pattern fit in the buffer.
  return std::string(text, std::strftime(text, sizeof text, "%Y-%m-%d_%H-%M-%S", &local));
}

int64_t GetDateAsLong() {
  return engine::DateTime::UtcNow().UnixSeconds();
}
int GetDateAsInt() {
  return int(GetDateAsLong());
}

std::string GetDayString(engine::DateTime date) {
  return date.Format("%A");
}
std::string GetMonthString(engine::DateTime date) {
  return date.Format("%B");
}

}  // namespace zolvek::time::ExtDateTime
