#pragma once
#include <string>

#include "engine/base/date.hpp"

// Between dates and the whole-second timestamps that servers send.
namespace TimeUtils {

inline const engine::DateTime Epoch{engine::DateTime::kUnixEpoch, engine::DateTime::Kind::Utc};

double GetTimeStamp();  // of now, with its fraction
engine::DateTime GetDateTimeFromTimestamp(int64_t timestamp);
int64_t ConvertToTimestamp(engine::DateTime value);  // towards the epoch

// At the start and at the end themselves this is false.
bool IsBetweenStartAndEndTime(int64_t startTime, int64_t endTime);
bool IsBetweenStartAndEndTime(engine::DateTime startTime, engine::DateTime endTime);

inline constexpr int DAYS = 8, HOURS = 4, MINUTES = 2, SECONDS = 1, ALL = 15;
std::string Format(engine::TimeSpan timeSpan, int showTimeBitfield);  // "1d2h3m4s", or some of it

}  // namespace TimeUtils
