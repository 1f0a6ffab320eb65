/*
 * Converts between Unix seconds, DateTime values and written dates. Reading goes through
 * ReadNumbers, which insists on three numbers, and then ReadTime or ReadDay, which check the
 * ranges; the public functions differ in what they make of empty text, zero dates and errors. A
 * DateTime carries no zone, so the eight hours added in LongToDateTime must be the same that
 * DateTimeToLong takes off.
 */
#include "game/app/AppTime.h"

#include <ctime>

#include "engine/formats/Text.h"

namespace TimeTool {

using namespace std::chrono;

namespace {

constexpr auto kServerZone = hours(8);

// The first three numbers between the separators.
std::array<int, 3> ReadNumbers(std::string_view text, std::string_view separator) {
  const auto pieces = Split(text, separator);
  std::array<int, 3> numbers;
  for (std::size_t i = 0; i < numbers.size(); ++i) {
    const auto number = i < pieces.size() ? ParseInt(pieces[i]) : std::nullopt;
    // This type and the out_of_range thrown further down both derive from std::logic_error, which
    // is what FindDateTime catches.
    if (!number) throw std::invalid_argument("no date or time: \"" + std::string(text) + "\"");
    numbers[i] = *number;
  }
  return numbers;
}

milliseconds ReadTime(std::string_view text) {
  const auto [hour, minute, second] = ReadNumbers(text, ":");
  const auto fits = [](int number, int end) { return number >= 0 && number < end; };
  if (!fits(hour, 24) || !fits(minute, 60) || !fits(second, 60)) {
    throw std::out_of_range("no such time: \"" + std::string(text) + "\"");
  }
  return hours(hour) + minutes(minute) + seconds(second);
}

// None for a date with a zero in it.
std::optional<local_days> ReadDay(std::string_view text) {
  const auto [year_number, month_number, day_number] = ReadNumbers(text, "-");
  if (!year_number || !month_number || !day_number) return {};
  const auto fits = [](int number, int most) { return number > 0 && number <= most; };
  const auto date = year(year_number) / month_number / day_number;
  // The ranges are checked besides ok() because chrono keeps month and day in narrow types, where
  // a number such as 257 could come out as a valid one. ok() then refuses days that a month lacks,
  // such as 2023-2-29.
  if (!fits(year_number, 9999) || !fits(month_number, 12) || !fits(day_number, 31) || !date.ok()) {
    throw std::out_of_range("no such day: \"" + std::string(text) + "\"");
  }
  return local_days(date);
}

std::optional<DateTime> ReadDateTime(const std::string& text) {
  const auto pieces = Split(text, " ");
  const auto day = ReadDay(pieces[0]);
  // Read even for a zero date, so "0000-00-00 00:00:00" gives none, while "0000-00-00" without a
  // time throws.
  const auto time = ReadTime(pieces.size() > 1 ? pieces[1] : "");
  if (!day) return {};
  return *day + time;
}

}  // namespace

DateTime Now() {
  const auto now = time_point_cast<milliseconds>(system_clock::now());
  const std::time_t time = system_clock::to_time_t(now);
  std::tm here{};
  localtime_r(&time, &here);
  // Adds the device's own offset, not the server's: at UTC+2 that is 7200 seconds, so 12:00 UTC
  // becomes 14:00.
  return DateTime(now.time_since_epoch() + seconds(here.tm_gmtoff));
}

// 0 becomes 1970-1-1 8:0:0.
DateTime LongToDateTime(std::int64_t unixDate) { return DateTime(seconds(unixDate) + kServerZone); }

std::int64_t DateTimeToLong(DateTime time) {
  return duration_cast<seconds>(time.time_since_epoch() - kServerZone).count();
}

DateTime DateTimeStringToDateTime(const std::string& strDateTime) {
  return strDateTime.empty() ? Now() : ReadDateTime(strDateTime).value_or(Now());
}

std::optional<DateTime> FindDateTime(const std::string& strDateTime) try {
  if (strDateTime.empty()) return {};
  return ReadDateTime(strDateTime);
} catch (const std::logic_error& error) {
  LogWarning(std::string("Read as none: ") + error.what());
  return {};
}

DateTime DateTimeStringToDateTime_Date(const std::string& strDateTime) {
  if (strDateTime.empty()) return Now();
  const auto day = ReadDay(Split(strDateTime, " ")[0]);
  return day ? DateTime(*day) : Now();
}

DateTime DateTimeStringToDateTime(const std::string& strTime, DateTime date) {
  return floor<days>(date) + ReadTime(strTime);
}

std::string DateTimeToString(DateTime time) {
  const auto day = floor<days>(time);
  // floor rounds down before 1970 too, so the time of day left over is never negative.
  const year_month_day date(day);
  const hh_mm_ss clock(time - day);
  return Format("{0}-{1}-{2} {3}:{4}:{5}", static_cast<int>(date.year()), static_cast<unsigned>(date.month()),
                static_cast<unsigned>(date.day()), clock.hours().count(), clock.minutes().count(),
                clock.seconds().count())
      .text;
}

std::string TotalSecondsToTimeString(int total_seconds) {
  // Hours are not wrapped at a day: 90061 seconds give "25:01:01".
  return Format("{0:00}:{1:00}:{2:00}", total_seconds / 3600, total_seconds / 60 % 60, total_seconds % 60).text;
}

}  // namespace TimeTool
