// The current language, and the texts that the server sends: those stand as ids like "<item.317>" in its answers.
#pragma once

#include "game/data/records/social.h"

namespace MultilanguageManager {

inline std::string s_country_id;             // whose texts are at hand
inline std::set<std::string> s_country_set;  // that the server has

void SetupCountrySet(const List<Row<t_multi_language_country_set>>& rows);
// Rows of a country that the server does not offer change nothing.
void BuildLanguageDictionary(const std::string& country_id, const List<Row<t_multi_language_table>>& rows);

std::string GetStringValue(const std::string& text);  // of a text that is one id; any other comes back
std::string ConvertText(const std::string& text);     // of all ids in a text

}  // namespace MultilanguageManager
