#pragma once
#include <compare>
#include <cstdint>
#include <string>

namespace engine {

// A length of time in steps of 100 nanoseconds. Its parts are all negative when it is.
struct TimeSpan {
  int64_t ticks = 0;

  static constexpr int64_t kTicksPerMillisecond = 10'000;
  static constexpr int64_t kTicksPerSecond = 10'000'000;
  static constexpr int64_t kTicksPerDay = 86'400 * kTicksPerSecond;

  static TimeSpan FromSeconds(double seconds);  // to the nearest millisecond
  static constexpr TimeSpan FromTicks(int64_t ticks) { return {ticks}; }
  auto operator<=>(const TimeSpan&) const = default;
  friend constexpr TimeSpan operator+(TimeSpan a, TimeSpan b) { return {a.ticks + b.ticks}; }
  friend constexpr TimeSpan operator-(TimeSpan a, TimeSpan b) { return {a.ticks - b.ticks}; }

  int Days() const { return int(ticks / kTicksPerDay); }
  int Hours() const { return int(ticks / (3600 * kTicksPerSecond) % 24); }
  int Minutes() const { return int(ticks / (60 * kTicksPerSecond) % 60); }
  int Seconds() const { return int(ticks / kTicksPerSecond % 60); }
  int Milliseconds() const { return int(ticks / kTicksPerMillisecond % 1000); }
  double TotalSeconds() const { return double(ticks) / kTicksPerSecond; }
  double TotalMinutes() const { return TotalSeconds() / 60; }
  double TotalHours() const { return TotalSeconds() / 3600; }
  double TotalDays() const { return TotalSeconds() / 86400; }
};

struct CalendarDate {
  int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0, millisecond = 0;
};

// A moment in steps of 100 nanoseconds since the first day of year 1. It stays between year 1 and year 9999.
struct DateTime {
  enum class Kind : uint8_t { Unspecified = 0, Utc = 1, Local = 2 };

  int64_t ticks = 0;
  Kind kind = Kind::Unspecified;

  static constexpr int64_t kUnixEpoch = 621'355'968'000'000'000;
  static constexpr int64_t kLast = 3'155'378'975'999'999'999;

  static DateTime UtcNow();  // the device's clock; tests turn it with SetUtcNow
  static void SetUtcNow(DateTime now);
  static void UseDeviceClock();
  static DateTime FromUnixSeconds(double seconds);
  static DateTime FromTicks(int64_t ticks, Kind kind = Kind::Utc);
  static DateTime FromCalendar(const CalendarDate& date, Kind kind = Kind::Utc);
  static DateTime Min() { return {}; }
  static DateTime Max() { return {kLast, Kind::Unspecified}; }

  // Two moments are compared by their ticks alone.
  bool operator==(const DateTime& other) const { return ticks == other.ticks; }
  auto operator<=>(const DateTime& other) const { return ticks <=> other.ticks; }
  friend TimeSpan operator-(DateTime a, DateTime b) { return {a.ticks - b.ticks}; }
  DateTime operator+(TimeSpan span) const;
  DateTime operator-(TimeSpan span) const { return *this + TimeSpan{-span.ticks}; }
  DateTime AddSeconds(double seconds) const { return *this + TimeSpan::FromSeconds(seconds); }

  int64_t UnixSeconds() const;       // rounded down
  int64_t UnixMilliseconds() const;  // rounded down
  CalendarDate Calendar() const;
  std::string Format(const char* pattern) const;  // as strftime knows it: "%Y-%m-%d %H:%M:%S"
};

}  // namespace engine
