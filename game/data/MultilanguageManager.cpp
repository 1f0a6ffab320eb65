/*
 * Holds the texts of one country and puts them in place of ids in angle brackets. GetStringValue
 * looks up a whole string, and ConvertText calls it for each id inside a longer one; an id without
 * a text stays as it is. The country set has to be filled before a switch to another country, or
 * BuildLanguageDictionary refuses it.
 */
#include "game/data/MultilanguageManager.h"

#include <unordered_map>

namespace MultilanguageManager {

static std::unordered_map<std::string, std::string> m_dict;

void SetupCountrySet(const List<Row<t_multi_language_country_set>>& rows) {
  if (rows.empty()) return;
  s_country_set.clear();
  for (const auto& row : rows) s_country_set.insert(row->_c);
}

void BuildLanguageDictionary(const std::string& country_id, const List<Row<t_multi_language_table>>& rows) {
  if (!rows || country_id.empty()) return;
  if (country_id != s_country_id && !s_country_set.contains(country_id)) return;  // old texts are better than none
  s_country_id = country_id;
  m_dict.clear();
  for (const auto& row : rows) {
    if (row->_c == s_country_id) m_dict[row->_id] = row->_val;
  }
}

std::string GetStringValue(const std::string& text) {
  if (text.find('<') == text.npos) return text;
  const auto found = m_dict.find(text);
  return found == m_dict.end() ? text : found->second;
}

std::string ConvertText(const std::string& text) {
  std::string result;
  for (std::size_t at = 0; at < text.size();) {
    const auto begin = std::min(text.find('<', at), text.size());
    result += text.substr(at, begin - at);
    // "a<b<c>" has one id: it begins at the last "<" before its end.
    const auto end = text.find_first_of("<>", begin + 1);
    // In "a<b<c>" the search from the first "<" stops at the second, so "<b" is copied as it
    // stands and the next round looks up "<c>". A "<" that is never closed is copied up to the
    // end.
    if (end == text.npos || text[end] == '<') {
      at = std::min(end, text.size());
      result += text.substr(begin, at - begin);
    } else {
      at = end + 1;
      result += GetStringValue(text.substr(begin, at - begin));
    }
  }
  return result;
}

}  // namespace MultilanguageManager
