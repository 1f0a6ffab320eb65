/*
 * Fills the text tables, switches languages and checks which wording comes out in error messages,
 * server texts, labels and what players write. The tables are static, so a test first fills what
 * it looks up. The order of calls matters, because a later entry or language replaces an earlier
 * one only under the conditions tried here.
 */
#include "engine/scenes/SceneLoader.h"
#include "engine/ui/UILabel.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/StringUtility.h"
#include "game/assets/AppGameSettings.h"
#include "game/assets/GameEventDef_assets.h"
#include "game/data/CheckWordSystem.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/net/MultilanguageManager_switch.h"
#include "game/ui/UILabelMulitLanguage.h"
#include "tests/app/App.h"

namespace {

class Wording : public App {};

TEST_F(Wording, OfErrorsComeFromTheServerFirst) {
  StringTable::Init();
  StringTable::BuildStringCodeKeyMsg(-1, "FIRST", "first", true);
  // The flag decides whether the code moves to this key: with false SECOND gets its text, but -1
  // still leads to FIRST.
  StringTable::BuildStringCodeKeyMsg(-1, "SECOND", "second", false);
  EXPECT_EQ(StringTable::GetStringByCode(-1), "first");
  StringTable::BuildStringCodeKeyMsg(-1, "SECOND", "", true);  // the new key keeps the text it has
  EXPECT_EQ(StringTable::GetStringByCode(-1), "second");

  EXPECT_EQ(StringTable::ConvertErrorCode(-1, ""), "second");
  // A text that comes with the code wins over the table.
  EXPECT_EQ(StringTable::ConvertErrorCode(-1, "as it is"), "as it is");
  EXPECT_EQ(StringTable::ConvertErrorCode(-123456, ""), "error");
  GameGlobalVariables::show_debug_code = 1;
  EXPECT_EQ(StringTable::ConvertErrorCode(-123456, ""), "error (-123456)");
}

TEST_F(Wording, OfTheServerStandBehindIds) {
  const auto rows = [](const char* country, const char* text) {
    return Rows<t_multi_language_table>({{"<a>", country, text, ""}});
  };
  MultilanguageManager::SetupCountrySet(Rows<t_multi_language_country_set>({{"uk"}, {"tw"}}));
  MultilanguageManager::BuildLanguageDictionary("uk", rows("uk", "one"));
  const std::pair<const char*, const char*> kTexts[] = {{"", ""},
                                                        {"<a>", "one"},
                                                        {"x<a> <a>y", "xone oney"},
                                                        {"<b>", "<b>"},
                                                        {"1 < 2 > 0", "1 < 2 > 0"},
                                                        {"a>b", "a>b"},
                                                        {"<<a>", "<one"},
                                                        {"<a><", "one<"}};
  // Only an id that is in the dictionary is replaced, wherever it stands: in "<<a>" the first
  // bracket stays and "<a>" becomes "one". "< 2 >" has the shape of an id, but it is not a known
  // one and stays.
  for (const auto& [text, shown] : kTexts) EXPECT_EQ(MultilanguageManager::ConvertText(text), shown);
  // Looks up the whole string, so an id inside a longer text is left alone.
  EXPECT_EQ(MultilanguageManager::GetStringValue("x<a>"), "x<a>");

  MultilanguageManager::BuildLanguageDictionary("de", rows("de", "eins"));  // the server has none such
  EXPECT_EQ(MultilanguageManager::GetStringValue("<a>"), "one");
  MultilanguageManager::BuildLanguageDictionary("tw", rows("tw", "一"));
  EXPECT_EQ(MultilanguageManager::GetStringValue("<a>"), "一");
}

TEST_F(Wording, OfScreensFollowTheLanguage) {
  MultilanguageManager::InitLanguage("uk");
  LanguageStringTable::Init();
  auto screen = SceneObject::Make("Screen");
  auto label = SceneObject::Make("Label", screen)->AddComponent<UILabel>();
  auto language = label->object().AddComponent<UILabelMulitLanguage>();
  language->m_stringID = "ACTIVITIES_25_BUTTON_BUY";
  language->InitLanguage();
  EXPECT_EQ(label->text(), "Buy");
  const auto sign = SceneLoader::ReadTemplate("Sign", R"({"name": "Sign", "kind": "label", "id": "CAP_NEWS"})");
  const auto named = Copy(sign, screen)->GetComponent<UILabel>();
  EXPECT_EQ(named->text(), "News");
  std::vector<Ref<UILabel>> drawn;  // with both wordings in the scene; the game has written on the second one
  for (const auto* text : {"Knock", "Fivefold"}) {
    drawn.push_back(SceneObject::Make("Label", screen)->AddComponent<UILabel>());
    // A wording for each language. "Knock" is one of them and is translated; "Fivefold" is not, so
    // it counts as written by the game and stays.
    drawn.back()->m_wordings = {"Knock", "敲門"};
    drawn.back()->SetText(text);
  }
  screen->AddComponent<UILabelMultiLanguageMgr>();
  Run(0.1);

  MultilanguageManager::SwitchLanguage("tw", true, {});
  dispatchEvent(GameEventDef::UI_MULTILANGUAGE_LABEL_REFRESH);
  EXPECT_EQ(label->text(), "購買");
  EXPECT_EQ(named->text(), "街聞");
  EXPECT_EQ(drawn[0]->text(), "敲門");
  EXPECT_EQ(drawn[1]->text(), "Fivefold");
  EXPECT_EQ(StringTable::GetStringByKey("ERR_NOT_FOUND"), "東西已經不在了。");
  MultilanguageManager::SwitchLanguage("de", true, {});  // the last texts are better than none
  EXPECT_EQ(LanguageStringTable::GetText("ACTIVITIES_25_BUTTON_BUY"), "購買");

  // A line is key=text=size. "a" shows that "\r" does not spoil the 24, "b" has no size and gets
  // 0, "c" has no text and counts as not found, and "d" has one part too many and gets 0 in spite
  // of its 3.
  LanguageStringTableBase::BuildStringTableDictionary("a=text=24\r\nb=text\nc=\n=text\nd=x=y=3\ne=<font_size_only>=30",
                                                      LanguageStringTable::m_StringDict);
  EXPECT_EQ(LanguageStringTable::GetFontSize("a"), 24);
  EXPECT_EQ(LanguageStringTable::GetFontSize("b"), 0);
  EXPECT_EQ(LanguageStringTable::GetText("c"), "<not_found>");
  EXPECT_EQ(LanguageStringTable::GetFontSize("d"), 0);
  language->m_stringID = "e";
  language->InitLanguage();
  // The marker in "e" changes the size alone: the label keeps its old text and goes to 30.
  EXPECT_EQ(label->text(), "購買");
  EXPECT_EQ(label->m_fontSize, 30);
}

TEST_F(Wording, OfPlayersAreCleaned) {
  EXPECT_FALSE(CheckWordSystem::isContainsBadWord("anything"));
  // Words are trimmed and compared without case. The blank entry has to be dropped, since an empty
  // word would be found in "Wise" too.
  CheckWordSystem::SetBadWords(Rows<t_bad_words_utf>({{" Fool "}, {"  "}, {"oo"}, {"*"}}));
  EXPECT_TRUE(CheckWordSystem::isContainsBadWord("What a FOOL"));
  EXPECT_FALSE(CheckWordSystem::isContainsBadWord("Wise"));
  // Empty means that there was nothing to replace.
  EXPECT_EQ(CheckWordSystem::SetReplaceBadWord("Fine"), "");
  CheckWordSystem::SetBadWords(Rows<t_bad_words_utf>({{"fool"}, {"oo"}}));
  // The whole text comes back in lower case, and each hit becomes four stars whatever its length,
  // so "too" turns into "t****".
  EXPECT_EQ(CheckWordSystem::SetReplaceBadWord("You FOOL, too"), "you ****, t****");

  EXPECT_EQ(CheckWordSystem::FilterBadChar("A-b#1 \"折\"\\"), "Ab1 折");
  EXPECT_EQ(UnicodeTool::StringFilter_ThaiOnly("aé折ก"), "aéก");
}

TEST_F(Wording, WithWrongFormatsAreEmpty) {
  EXPECT_EQ(StringTool::StringFormat("{0} of {1}", "3", "5"), "3 of 5");
  // The format asks for a second argument that is not there; the result is empty and nothing is
  // thrown.
  EXPECT_EQ(StringTool::StringFormat("{1}", "3"), "");
}

}  // namespace
