/*
 * Switches between two languages, once from the server and once from what the device has kept, and
 * counts the callbacks. With true as second argument the switch is done at once from kept texts.
 * With false it needs Finish before the texts are there.
 */
#include "game/app/GameGlobalVariables.h"
#include "game/data/LanguageStringTable.h"
#include "game/net/MultilanguageManager_switch.h"
#include "tests/net/Network.h"

namespace {

TEST_F(Network, BringsTheTextsOfALanguageAndTheDeviceKeepsThem) {
  OpenSession();
  int renewed = 0;
  const Callback<> renew(&caller, [&] { ++renewed; });
  const auto text = [] { return MultilanguageManager::GetStringValue("<AB_DOWNLOAD_FAILED>"); };
  EXPECT_EQ(text(), "<AB_DOWNLOAD_FAILED>");
  MultilanguageManager::SwitchLanguage("uk", false, renew);
  EXPECT_EQ(renewed, 0);
  Finish();
  EXPECT_EQ(renewed, 1);
  const auto english = text();
  EXPECT_NE(english, "<AB_DOWNLOAD_FAILED>");

  // The callback comes even though there is nothing to switch to, and the old texts stay.
  MultilanguageManager::SwitchLanguage("tw", true, renew);  // nothing is kept yet
  EXPECT_EQ(renewed, 2);
  EXPECT_EQ(text(), english);
  MultilanguageManager::SwitchLanguage("tw", false, renew);
  Finish();
  const auto chinese = text();
  EXPECT_NE(chinese, english);
  EXPECT_EQ(LanguageStringTable::GetText("ACTIVITIES_25_BUTTON_BUY"), "購買");

  MultilanguageManager::SwitchLanguage("uk", true, renew);
  EXPECT_EQ(text(), english);
  MultilanguageManager::SwitchLanguage("tw", false, renew);  // "yours is still right"
  Finish();
  EXPECT_EQ(text(), chinese);
  // Each of the five switches has called back exactly once.
  EXPECT_EQ(renewed, 5);
}

}  // namespace
