// Keeps forbidden words out of names and chat.
#pragma once

#include "game/data/records/social.h"

namespace CheckWordSystem {

// From the server, in small letters without blanks around them, and never empty: that would be in every text.
inline std::vector<std::string> m_bad_words_utf;
void SetBadWords(const List<Row<t_bad_words_utf>>& words);

std::string FilterBadChar(const std::string& text);  // without the punctuation that names may not have
bool isContainsBadWord(const std::string& text);
inline std::string FilterUserNameByUnicode(const std::string& text) { return text; }
std::string NameOf(const std::string& typed);  // as it goes out; empty when nothing is left of it
// In small letters, with stars for the words; empty when there are none.
std::string SetReplaceBadWord(const std::string& text);
void ShowMessage(const std::string& text);

}  // namespace CheckWordSystem

namespace UnicodeTool {
// Only what Latin and Thai are written with.
std::string StringFilter_ThaiOnly(const std::string& text);
}  // namespace UnicodeTool
