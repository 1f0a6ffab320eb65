// The tables that are the same for all players, from the stand-in server into the store.
#include "game/app/GameEventDef_app.h"
#include "game/data/CheckWordSystem.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/MultilanguageManager.h"
#include "game/data/StringTable.h"
#include "game/net/AppNetworkSystem_login.h"
#include "game/net/operations/static_tables.h"
#include "game/start/OfflineMode.h"
#include "tests/net/Network.h"

namespace {

// Each test requests tables and calls Finish() before it looks at the store. The two listeners
// check on the way that the loading indicator is shown and hidden in turn.
class StaticTables : public Network {
 protected:
  void SetUp() override {
    Network::SetUp();
    GameDataSystem::Initial();
    OpenSession();
    // One set after the other: the indicator is never shown twice.
    GameEventManager::addEventListener(GameEventDef::SHOW_LOADING_INDICATOR,
                                       {&caller, [this](GameEvent&) { EXPECT_EQ(++shown, 1); }}, true);
    GameEventManager::addEventListener(GameEventDef::HIDE_LOADING_INDICATOR,
                                       {&caller, [this](GameEvent&) { EXPECT_EQ(--shown, 0); }}, true);
  }
  // What the caller was told last; each is told once.
  const Caller::Told& Told() {
    // Taking the answer out of the list lets the next call expect exactly one again. The reference
    // points into last, so it holds until Told() is called the next time. With an empty list, at()
    // throws instead of reading past the end.
    EXPECT_EQ(caller.told.size(), 1u);
    return last = std::exchange(caller.told, {}).at(0);
  }

  // Goes from 0 to 1 and back for each set of tables. A second show before the hide would make it
  // 2.
  int shown = 0;
  Caller::Told last;
};

TEST_F(StaticTables, FillTheStoreOneAfterTheOther) {
  // In the first round nothing has been kept yet, so the requests carry no md5. In the second they
  // carry one of 32 characters, and offline mode is ready before any answer has come.
  for (const bool kept : {false, true}) {
    using namespace AppNetworkSystem;
    // The order matters: the checks below take the first answer to be the string table and the
    // last to be the static messages.
    for (const auto get : {GetStringTable, GetStaticData_Basic, GetStaticData_Char, GetStaticData_Stage,
                           GetStaticData_CrossArena, GetStaticMsgs}) {
      get(caller.Call());
    }
    EXPECT_EQ(OfflineMode::IsOfflineModeReady(), kept);
    Finish();
    ASSERT_EQ(caller.told.size(), 6u);
    const auto requests = server.requests();
    for (int i = 0; i < 6; ++i) {
      EXPECT_EQ(caller.told[i].code, 0);
      // Counted from the end, because in the second round the requests of the first are still in
      // the list.
      EXPECT_EQ(requests[requests.size() - 6 + i].json["md5"].Text().size(), kept ? 32u : 0u);
    }
    // The response arrives through a base pointer; the cast gives null if the caller was handed
    // the answer to another request.
    EXPECT_TRUE(dynamic_cast<GetStringTableHandler::Response*>(caller.told[0].response.get()));
    EXPECT_TRUE(dynamic_cast<GetStaticMessageHandler::Response*>(caller.told[5].response.get()));
    EXPECT_TRUE(OfflineMode::IsOfflineModeReady());
    EXPECT_TRUE(boxes.empty());

    // The last table of each set.
    EXPECT_FALSE(GameDataSystem::m_magic_weapon_icon_data.empty());
    EXPECT_FALSE(GameDataSystem::m_evolution_slot_cost.empty());
    EXPECT_TRUE(GameDataSystem::m_force_battle_ranking_reward);
    EXPECT_TRUE(GameDataSystem::m_cross_arena_reward_data);
    EXPECT_FALSE(CheckWordSystem::m_bad_words_utf.empty());
    caller.told.clear();
    GameDataSystem::ClearAll();  // back to login
  }
}

TEST_F(StaticTables, SurviveWhatIsWrong) {
  // A refusal leaves the store alone, and the caller shows it.
  GameDataSystem::own::m_team_level_data = Rows<t_team_level_data>({{}});
  server.Spoil("GetStaticTable_Basic", peer::Fault::kRefusal);
  AppNetworkSystem::GetStaticData_Basic(caller.Call());
  Finish();
  EXPECT_EQ(Told().code, -5);
  EXPECT_TRUE(boxes.empty());
  EXPECT_EQ(GameDataSystem::m_team_level_data.size(), 1u);

  // A row that is missing takes no others with it.
  server.Answer("GetStaticTable_Basic", R"({"err_code":0,"game_cost_data":[null,{"_name":"a"},null,{"_name":"b"}],
      "team_level_data":[{"team_level":7},{"team_level":8}]})");
  AppNetworkSystem::GetStaticData_Basic(caller.Call());
  Finish();
  EXPECT_EQ(Told().code, 0);
  EXPECT_TRUE(GameDataSystem::GetGameCostData("a") && GameDataSystem::GetGameCostData("b"));
  EXPECT_EQ(GameDataSystem::m_team_level_data.size(), 2u);

  // An answer without tables is no refusal: the caller is told 0, and the row put in by hand is
  // gone afterwards.
  server.Answer("GetStaticTable_CrossArena", "{}");
  GameDataSystem::own::m_cross_arena_schedule_match_data = Rows<t_cross_arena_schedule_match>({{}});
  AppNetworkSystem::GetStaticData_CrossArena(caller.Call());
  Finish();
  EXPECT_EQ(Told().code, 0);
  EXPECT_FALSE(GameDataSystem::m_cross_arena_schedule_match_data);
}

TEST_F(StaticTables, BringMessagesInThePlayersLanguage) {
  MultilanguageManager::SetupCountrySet(Rows<t_multi_language_country_set>({{"uk"}}));
  MultilanguageManager::BuildLanguageDictionary("uk", Rows<t_multi_language_table>({{"<HELLO>", "uk", "Good day"}}));
  // Code 5 comes twice and the later row wins, with its tag <HELLO> replaced by the text for "uk".
  // A tag without a translation stays as it is. The bad word loses its blanks and capitals, so "
  // FOOL " becomes "fool".
  server.Answer("GetStringTableHandler", R"({"string_table":[
      {"err_code":5,"err_key":"A","err_msg":"first"}, {"err_code":5,"err_key":"B","err_msg":"<HELLO>"},
      {"err_code":6,"err_key":"A","err_msg":"<UNKNOWN>"}], "bad_words_utf":[{"keyword":" FOOL "}]})");
  AppNetworkSystem::GetStringTable(caller.Call());
  Finish();
  EXPECT_EQ(StringTable::GetStringByCode(5), "Good day");
  EXPECT_EQ(StringTable::GetStringByCode(6), "<UNKNOWN>");
  EXPECT_EQ(CheckWordSystem::m_bad_words_utf, std::vector<std::string>{"fool"});
}

}  // namespace
