/*
 * Matches typed text against a list of forbidden words and strips characters that names may not
 * have. SetBadWords stores the words in small letters, and isContainsBadWord and SetReplaceBadWord
 * lower the text before they search, so that capitals match too. Until a list has arrived, nothing
 * matches.
 */
#include "game/data/CheckWordSystem.h"

#include "game/app/GameEventManager.h"
#include "game/app/MessageBox.h"
#include "game/app/StringUtility.h"

namespace CheckWordSystem {

void SetBadWords(const List<Row<t_bad_words_utf>>& words) {
  // Without a list the words of the last one stay in force.
  if (!words) return;
  m_bad_words_utf.clear();
  for (const auto& word : words) {
    if (auto text = Trim(ToLower(word->keyword)); !text.empty()) m_bad_words_utf.push_back(std::move(text));
  }
}

std::string FilterBadChar(const std::string& text) {
  static constexpr std::string_view m_bad_characters = R"(~!@#$%^&*()_+{}|:<>?`-=[];',./\")";
  std::string name = text;
  std::erase_if(name, [](char c) { return m_bad_characters.find(c) != std::string_view::npos; });
  return name;
}

std::string NameOf(const std::string& typed) { return Trim(FilterBadChar(FilterUserNameByUnicode(typed))); }

bool isContainsBadWord(const std::string& text) {
  const auto lower = ToLower(text);
  return std::ranges::any_of(m_bad_words_utf, [&](auto& word) { return lower.find(word) != lower.npos; });
}

std::string SetReplaceBadWord(const std::string& text) {
  const auto lower = ToLower(text);
  auto masked = lower;
  for (const auto& word : m_bad_words_utf) StringUtility::Replace(masked, word, "****");
  // With "bad" in the list, "So BAD" becomes "so ****". Both sides are in small letters, so a text
  // that merely has capitals still counts as unchanged.
  return masked == lower ? "" : masked;
}

void ShowMessage(const std::string& text) { ShowMessageBox(text); }

}  // namespace CheckWordSystem

std::string UnicodeTool::StringFilter_ThaiOnly(const std::string& text) {
  std::string kept;
  for (std::size_t at = 0; at < text.size();) {
    const auto c = NextCharacter(text, at);
    // The shift keeps 0x0e00 to 0x0eff: 0x0e01 gives 0x0e and stays, 0x4e00 gives 0x4e and goes.
    if (c <= 0xff || c >> 8 == 0x0e) AddCharacter(kept, c);
  }
  return kept;
}
