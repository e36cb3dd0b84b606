/*
 * Checks conversions between dates, timestamps and durations, and the texts made from them. Most
 * cases pass plain values in and compare the result, but one replaces the shared clock to get a
 * fixed current time. The duration cases concentrate on carrying between units and on zero or
 * negative input.
 */
#include <gtest/gtest.h>

#include "extension/time/ext_date_time.hpp"
#include "extension/time/time_utils.hpp"

using engine::DateTime;
using engine::TimeSpan;

namespace {

TEST(TimeUtils, ConvertsBetweenDatesAndTimestamps) {
  EXPECT_EQ(TimeUtils::GetDateTimeFromTimestamp(0), TimeUtils::Epoch);
  EXPECT_EQ(TimeUtils::ConvertToTimestamp(TimeUtils::GetDateTimeFromTimestamp(1700000000)), 1700000000);
  // Fractions are cut towards zero: 1.9 gives 1, and -0.5 gives 0 where rounding down would give
  // -1.
  EXPECT_EQ(TimeUtils::ConvertToTimestamp(TimeUtils::Epoch.AddSeconds(1.9)), 1);
  EXPECT_EQ(TimeUtils::ConvertToTimestamp(TimeUtils::Epoch.AddSeconds(-0.5)), 0);

  DateTime::SetUtcNow(DateTime::FromUnixSeconds(100.5));
  EXPECT_EQ(TimeUtils::GetTimeStamp(), 100.5);
  EXPECT_TRUE(TimeUtils::IsBetweenStartAndEndTime(99, 101));
  // Both ends are excluded and the current time counts in whole seconds. 100.5 is taken as 100,
  // which is neither after 100 nor before 100.
  EXPECT_FALSE(TimeUtils::IsBetweenStartAndEndTime(100, 101) || TimeUtils::IsBetweenStartAndEndTime(99, 100));
  // The replaced clock is static and would otherwise stay fixed for the tests that follow.
  DateTime::UseDeviceClock();
}

TEST(TimeUtils, FormatsDurations) {
  auto format = [](int seconds, int parts) {
    return TimeUtils::Format(TimeSpan::FromSeconds(seconds), parts);
  };
  EXPECT_EQ(format(93784, TimeUtils::ALL), "1d2h3m4s");
  // Parts that aren't asked for are dropped, not carried over: 93784 seconds are 1 day, 2 hours, 3
  // minutes and 4 seconds, and without days the hours remain 2 instead of 26.
  EXPECT_EQ(format(93784, TimeUtils::HOURS | TimeUtils::MINUTES), "2h3m");
  EXPECT_EQ(format(25 * 3600, TimeUtils::ALL), "1d1h0m0s");
  EXPECT_EQ(format(-93784, TimeUtils::ALL), "0d0h0m0s");
  EXPECT_EQ(format(5, 0), "");
}

TEST(ExtDateTime, SplitsAndShowsSeconds) {
  using namespace zolvek::time::ExtDateTime;
  // 90061.5 is 86400 + 3600 + 60 + 1.5, and the remaining half second is stored as 50, so this
  // field counts hundredths.
  TimeSec parts = GetTimeSecFromDaysToSeconds(90061.5f);
  EXPECT_TRUE(parts.Days == 1 && parts.Hours == 1 && parts.Minutes == 1 && parts.Seconds == 1 &&
              parts.Miliseconds == 50);

  EXPECT_EQ(GetTimeString(65.25f), "01 ' 05 '' 25");
  EXPECT_EQ(GetTimeString(3.5f), "00 ' 03 '' 50");
  // Minutes are the largest unit shown and run past 59.
  EXPECT_EQ(GetTimeString(6000), "100 ' 00 '' 00");
  EXPECT_EQ(GetTimeInStringFromTimeSec({.Seconds = -1}), "");

  // Parts that are zero are left out, so 0 gives an empty text. There are no hours, hence 60
  // minutes for 3600.
  std::pair<int, const char*> spoken[] = {
      {60, "1 minute"},   {61, "1 minute 1 second"}, {125, "2 minutes 5 seconds"},
      {59, "59 seconds"}, {3600, "60 minutes"},      {0, ""}};
  for (auto [seconds, text] : spoken) EXPECT_EQ(ConvertSeconds(seconds), text);
}

TEST(ExtDateTime, WritesDatesInManyOrders) {
  using namespace zolvek::time::ExtDateTime;
  // Day and month differ and both have one digit, so a swapped order or a lost leading zero would
  // show.
  DateTime date = DateTime::FromCalendar({.year = 2024, .month = 2, .day = 5});
  EXPECT_EQ(ToDdMmYySlash(date), "05/02/24");
  EXPECT_EQ(ToMmDdYyyyDot(date), "02.05.2024");
  EXPECT_EQ(ToYyyyMmDdHyphen(date), "2024-02-05");
  EXPECT_EQ(ToYyMmDdWithSep(date, "_"), "24_02_05");
  EXPECT_EQ(GetDayString(date) + " " + GetMonthString(date), "Monday February");
}

}  // namespace
