/*
 * Declares helpers that split a time in seconds and write it as text, and formats dates by number
 * in six orders of day, month and year. TimeSec carries a split time from the functions that fill
 * it to the one that writes it. For the dates, the WithSep functions hold the order and the Slash,
 * Dot and Hyphen ones only supply the separator, so a change of order belongs in the former.
 */
#pragma once
#include <string>

#include "engine/base/date.hpp"

// Durations and dates in fixed patterns.
namespace zolvek::time::ExtDateTime {

inline constexpr int DAYS_PER_WEEK = 7, DAYS_PER_FORTNIGHT = 14, WEEKS_PER_FORTNIGHT = 2,
                     YEARS_PER_DECADE = 10, YEARS_PER_CENTURY = 100;
// Counts from 1, so a value equals the month's number in a written date; each later name takes the
// next number, up to 12.
enum Month {
  JANUARY = 1,
  FEBRUARY,
  MARCH,
  APRIL,
  MAY,
  JUNE,
  JULY,
  AUGUST,
  SEPTEMBER,
  OCTOBER,
  NOVEMBER,
  DECEMBER
};

// Keep the fields in this order: the functions that fill the struct name them in designated
// initializers, which C++ accepts only in declaration order. Neither of them sets Years, so it
// stays 0.
struct TimeSec {
  int Years = 0, Days = 0, Hours = 0, Minutes = 0, Seconds = 0;
  float Miliseconds = 0;  // hundredths of a second
};

// ---- of a time in seconds
int GetMinutes(float time);
// The whole count, not what is left after the days: 90000 seconds give 25.
int GetHours(float time);
int GetDays(float time);
int GetSeconds(float time);  // 0 to 59
float GetMiliseconds(float time);
// 125.5 gives 2 minutes, 5 seconds and 50 hundredths, with days and hours left at 0.
TimeSec GetTimeSecFromMinutsToSeconds(float time);  // minutes go beyond 59
TimeSec GetTimeSecFromDaysToSeconds(float time);

// Days and hours aren't written. A time of an hour or more keeps its full length only when split
// by GetTimeSecFromMinutsToSeconds: 3725 seconds then read "62 ' 05 '' 00".
std::string GetTimeInStringFromTimeSec(const TimeSec& timeSec);  // "01 ' 05 '' 25"; empty for -1 seconds
std::string GetTimeString(float time);
// The minute is the largest unit, so 3600 gives "60 minutes".
std::string ConvertSeconds(int time);  // "2 minutes 5 seconds"

// ---- dates
std::string GetDateNow();  // the device's own time, fit for a file name
int64_t GetDateAsLong();   // now, in Unix seconds
int GetDateAsInt();
std::string GetDayString(engine::DateTime date);    // "Monday"
std::string GetMonthString(engine::DateTime date);  // "January"

// 5 March 2024 with "-" gives "05-03-24"; an empty separator runs the digits together.
inline std::string ToDdMmYyWithSep(engine::DateTime date, const std::string& separator) {
  return date.Format("%d") + separator + date.Format("%m") + separator + date.Format("%y");
}
inline std::string ToDdMmYyyyWithSep(engine::DateTime date, const std::string& separator) {
  return date.Format("%d") + separator + date.Format("%m") + separator + date.Format("%Y");
}
// Month first: 5 March 2024 with "-" gives "03-05-24".
inline std::string ToMmDdYyWithSep(engine::DateTime date, const std::string& separator) {
  return date.Format("%m") + separator + date.Format("%d") + separator + date.Format("%y");
}
inline std::string ToMmDdYyyyWithSep(engine::DateTime date, const std::string& separator) {
  return date.Format("%m") + separator + date.Format("%d") + separator + date.Format("%Y");
}
inline std::string ToYyMmDdWithSep(engine::DateTime date, const std::string& separator) {
  return date.Format("%y") + separator + date.Format("%m") + separator + date.Format("%d");
}
// Largest unit first with the full year, so texts with the same separator sort by date as plain
// text.
inline std::string ToYyyyMmDdWithSep(engine::DateTime date, const std::string& separator) {
  return date.Format("%Y") + separator + date.Format("%m") + separator + date.Format("%d");
}

inline std::string ToDdMmYySlash(engine::DateTime date) {
  return ToDdMmYyWithSep(date, "/");
}
inline std::string ToDdMmYyDot(engine::DateTime date) {
  return ToDdMmYyWithSep(date, ".");
}
inline std::string ToDdMmYyHyphen(engine::DateTime date) {
  return ToDdMmYyWithSep(date, "-");
}
inline std::string ToDdMmYyyySlash(engine::DateTime date) {
  return ToDdMmYyyyWithSep(date, "/");
}
inline std::string ToDdMmYyyyDot(engine::DateTime date) {
  return ToDdMmYyyyWithSep(date, ".");
}
inline std::string ToDdMmYyyyHyphen(engine::DateTime date) {
  return ToDdMmYyyyWithSep(date, "-");
}
inline std::string ToMmDdYySlash(engine::DateTime date) {
  return ToMmDdYyWithSep(date, "/");
}
inline std::string ToMmDdYyDot(engine::DateTime date) {
  return ToMmDdYyWithSep(date, ".");
}
inline std::string ToMmDdYyHyphen(engine::DateTime date) {
  return ToMmDdYyWithSep(date, "-");
}
inline std::string ToMmDdYyyySlash(engine::DateTime date) {
  return ToMmDdYyyyWithSep(date, "/");
}
inline std::string ToMmDdYyyyDot(engine::DateTime date) {
  return ToMmDdYyyyWithSep(date, ".");
}
inline std::string ToMmDdYyyyHyphen(engine::DateTime date) {
  return ToMmDdYyyyWithSep(date, "-");
}
inline std::string ToYyMmDdSlash(engine::DateTime date) {
  return ToYyMmDdWithSep(date, "/");
}
inline std::string ToYyMmDdDot(engine::DateTime date) {
  return ToYyMmDdWithSep(date, ".");
}
inline std::string ToYyMmDdHyphen(engine::DateTime date) {
  return ToYyMmDdWithSep(date, "-");
}
inline std::string ToYyyyMmDdSlash(engine::DateTime date) {
  return ToYyyyMmDdWithSep(date, "/");
}
inline std::string ToYyyyMmDdDot(engine::DateTime date) {
  return ToYyyyMmDdWithSep(date, ".");
}
inline std::string ToYyyyMmDdHyphen(engine::DateTime date) {
  return ToYyyyMmDdWithSep(date, "-");
}

}  // namespace zolvek::time::ExtDateTime
