/*
 * Puts spans of time into words. TimeSince reduces the time passed to its largest fitting unit and
 * picks the text for it; TimeLeft fills hours, minutes and seconds into one of two wordings.
 */
#include "game/cards/TimeSince.h"

#include "game/app/Number.h"
#include "game/app/StringUtility.h"
#include "game/data/LanguageStringTable.h"

std::string TimeSince(const std::string& date, const TimeSinceTexts& texts, int days_before_months) {
  const auto now = AppTime::CurrentDateTime();
  // A date that can't be read counts as now, which ends up as one minute.
  const auto passed = now - TimeTool::FindDateTime(date).value_or(now);
  const auto minutes = std::chrono::floor<std::chrono::minutes>(passed).count();
  // Months have 30 days and years 12 such months, so 400 days are 13 months and 1 year.
  const auto hours = minutes / 60, days = hours / 24, months = days / 30, years = months / 12;
  // The first number is the index in texts, from 0 for years to 4 for minutes. days_before_months
  // must be at least 30, or months could be 0 and the word list would be read before its start.
  const auto [text, number] = days >= days_before_months ? years > 0 ? std::pair(0, years) : std::pair(1, months)
                              : days > 0 ? std::pair(2, days)
                              : hours > 0                ? std::pair(3, hours)
                                                         : std::pair(4, std::max<decltype(minutes)>(minutes, 1));
  // "a minute ago|{0} minutes ago", and small numbers are words.
  const auto wordings = Split(LanguageStringTable::GetText(texts[text]), "|");
  const auto words = Split(LanguageStringTable::GetText("CAP_NUMBERS"), ",");
  // 1 takes the first wording, other numbers the last; a text without "|" serves for both. 3 takes
  // words[2], and numbers beyond the list are written in digits.
  return StringUtility::StringFormat(number == 1 ? wordings.front() : wordings.back(),
                                     number <= std::ssize(words) ? words[number - 1] : Number(number));
}

std::string TimeLeft(const std::string& text, int hours, const std::string& minutes, int seconds) {
  const auto wordings = Split(text, "|");
  // Without hours the minutes lead, so "05" is passed as the number 5.
  return hours > 0 ? StringUtility::StringFormat(wordings.front(), hours, minutes, seconds)
                   : StringUtility::StringFormat(wordings.back(), hours, ToInt(minutes), seconds);
}
