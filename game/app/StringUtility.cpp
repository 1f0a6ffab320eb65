#include "game/app/StringUtility.h"

#include "game/app/GameEventManager.h"

std::string StringUtility::StringFormat(const std::string& format, std::span<const FormatValue> args) {
  auto [text, misfit] = Format(format, args);
  if (!misfit.empty()) {
    dispatchEvent(
        GameEventDef::CLIENT_EXCEPTION_REPORT,
        {.strData = misfit + "\r\nformat: " + format + " , arps.Length: " + std::to_string(args.size()) + "\r\n"});
  }
  return text;
}

void StringUtility::Replace(std::string& text, std::string_view old, std::string_view with) {
  for (auto at = text.find(old); at != text.npos; at = text.find(old, at + with.size())) {
    text.replace(at, old.size(), with);
  }
}
