// Messages by their number or key. The application brings the first ones along, and the server's take their place.
#pragma once

#include "game/app/StringUtility.h"
#include "game/game.h"

namespace StringTable {

void Init();

// Without `overwrite`, what is there stays.
void BuildStringKeyMap(int code, const std::string& key, bool overwrite);
void BuildStringMsgMap(const std::string& key, const std::string& message, bool overwrite);
void BuildStringCodeKeyMsg(int code, const std::string& key, const std::string& message, bool overwrite);

std::string GetStringKey(int code);                  // "ERROR" for an unknown one
std::string GetStringByKey(const std::string& key);  // "UNDEFINED" for an unknown one
template <class... Values>
requires(sizeof...(Values) > 0) std::string GetStringByKey(const std::string& key, const Values&... values) {
  return StringUtility::StringFormat(GetStringByKey(key), values...);
}
std::string GetStringByCode(int code);

// What to show of an answer's error: its own message, else the one of its code.
std::string ConvertErrorCode(int err_code, const std::string& err_msg);

}  // namespace StringTable
