// The short codes by which players know each other: E-322 is account 1024 of server 12.
#pragma once

#include <string>

namespace AccountCode {

std::string ConvertGuidToCode(const std::string& guid);  // empty for what is no id
std::string ConvertCodeToGuid(const std::string& code);
std::string ConvertAccountGuidToCode(const std::string& server_guid, const std::string& account_guid);
// The number of parts: 2 for a whole code, 1 for an account's alone. Others give no ids.
int ConvertAccountCodeToGuid(const std::string& account_code, std::string& server_guid, std::string& account_guid);

}  // namespace AccountCode
