/*
 * Fills placeholders in texts, grouping large whole numbers and reporting formats that do not fit,
 * and replaces parts of a text.
 */
#include "game/app/StringUtility.h"

#include "game/app/GameEventDef_app.h"
#include "game/app/GameEventManager.h"
#include "game/app/Number.h"

std::string StringUtility::StringFormat(const std::string& format, std::span<const FormatValue> args) {
  std::vector<FormatValue> values(args.begin(), args.end());
  for (auto& [value] : values) {
    // From 1000 on, either side of zero, the number becomes a text such as "1,250". Smaller ones
    // stay numbers.
    if (const auto* number = std::get_if<std::int64_t>(&value); number && std::abs(*number) > 999)
      value = Number(*number);
  }
  auto [text, misfit] = Format(format, values);
  if (!misfit.empty()) {
    dispatchEvent(
        GameEventDef::CLIENT_EXCEPTION_REPORT,
        {.strData = misfit + "\r\nformat: " + format + " , arps.Length: " + std::to_string(args.size()) + "\r\n"});
  }
  return text;
}

void StringUtility::Replace(std::string& text, std::string_view old, std::string_view with) {
  // The search goes on behind the inserted text, so replacing "a" with "aa" comes to an end.
  for (auto at = text.find(old); at != text.npos; at = text.find(old, at + with.size())) {
    text.replace(at, old.size(), with);
  }
}
