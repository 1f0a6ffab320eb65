// The server's clock, and dates as the server and the screens write them. Server times are whole seconds since 1970 and
// are read as the clock of UTC+8, wherever the player is.
#pragma once

#include <chrono>

#include "engine/core/Time.h"
#include "game/game.h"

// A date with a time of day, in no time zone.
using DateTime = std::chrono::local_time<std::chrono::milliseconds>;

namespace TimeTool {

DateTime Now();  // the device's own clock
DateTime LongToDateTime(std::int64_t unixDate);
std::int64_t DateTimeToLong(DateTime time);
inline std::int64_t GetDateTimeNow() { return DateTimeToLong(Now()); }

// "2016-1-5 8:3:9", with or without leading zeros. No text and a zero date are now; what is no date throws.
DateTime DateTimeStringToDateTime(const std::string& strDateTime);
// The same where a date may be missing: none for no text, a zero date and what is no date.
std::optional<DateTime> FindDateTime(const std::string& strDateTime);
// Midnight of the day; a time behind it is not read.
DateTime DateTimeStringToDateTime_Date(const std::string& strDateTime);
// "8:3:9" on the day of that date.
DateTime DateTimeStringToDateTime(const std::string& strTime, DateTime date);
inline std::int64_t DateTimeStringToLong(const std::string& strDateTime) {
  return DateTimeToLong(DateTimeStringToDateTime(strDateTime));
}

std::string DateTimeToString(DateTime time);  // without leading zeros
inline std::string LongTimeToDateTimeString(std::int64_t unixDate) {
  return DateTimeToString(LongToDateTime(unixDate));
}
std::string TotalSecondsToTimeString(int total_seconds);  // "01:02:03"

}  // namespace TimeTool

namespace AppTime {

// What the server said last, and when. Until it does, the device's clock has to do.
inline std::int64_t ServerCurrentTime = TimeTool::GetDateTimeNow();
inline double m_real_time_stamp = 0;

inline std::int64_t CurrentTime() {
  return ServerCurrentTime + static_cast<std::int64_t>(Time::real_now - m_real_time_stamp);
}
inline DateTime CurrentDateTime() { return TimeTool::LongToDateTime(CurrentTime()); }
inline void SetupCurrentTime(std::int64_t t) {
  ServerCurrentTime = t;
  m_real_time_stamp = Time::real_now;
}

}  // namespace AppTime
