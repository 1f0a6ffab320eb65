// Activities on their real screen, and the lobby's buttons that lead there.
#include "game/activities/UISAConditionData.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/TimeStampManager.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/SpecialActiveityChatchSystem.h"
#include "game/lobby/MainMenu.h"
#include "game/missions/GameEventDef_missions.h"
#include "game/ui/CustomGenericGrid.h"
#include "game/ui/GameEventDef_ui.h"
#include "tests/peer/Touched.h"

using namespace GameDataSystem;

namespace {

struct Festival : Touched {
  void SetUp() override {
    Touched::SetUp();
    GameGlobalVariables::m_ab_cache_folder = DataFolder();
    GameGlobalVariables::m_currentLanguageId = "uk";
    Ask("GetActivityScheduleTableHandler");
    Ask("CheckAccountActivityScheduleHandler");
  }
  // The screen reads the server's table only every ten seconds: it keeps what a test has changed.
  void OpenAt(const std::string& sn) {
    TimeStampManager::CheckTimePass("get_activity_schedule", 10);
    Open("ActivitiesScene", Event::SHOW_SPEC_ACTIVITY, {.strLog = sn});
  }
  // One that the account has, or gets now.
  static t_account_activity_records& Record(const char* sn, int order) {
    auto& record = own::m_account_activity_records_dict[sn][order];
    if (!record) {
      const int type = m_activity_schedule_dict.at(sn)->type_id;
      record = MakeRow(t_account_activity_records{.schedule_sn = sn, .type_id = type, .c_order = order});
    }
    return *record;
  }
  static std::string Steps() {
    std::string steps;
    const auto grid = Widget("m_gridCondition")->GetComponent<CustomGenericGrid>();
    for (const auto& entry : grid->GetListData()) {
      steps += std::to_string(entry.As<UISAConditionData>()->m_condition->order);
    }
    return steps;
  }
};

TEST_F(Festival, PaysOnceForEachStep) {
  OpenAt("");
  EXPECT_EQ(Text("m_labelTitle"), "Come back tomorrow") << "it stands first";
  EXPECT_EQ(*SpecialActiveityChatchSystem::GetSNs(), std::vector<std::string>{"101"});
  EXPECT_EQ(Steps(), "12345");
  Press("Step-1/Btn - Confirm");
  EXPECT_EQ(Record("101", 1).flag, 1);
  EXPECT_EQ(Steps(), "23451");
  const auto told = Held();
  LogIn();
  EXPECT_EQ(told, Held());

  // One that the server has closed leaves the list.
  Record("101", 2).c_value = 2;
  Press("103");
  EXPECT_EQ(SpecialActiveityChatchSystem::GetSNs().size(), 2u);
  server.Spoil("ConfirmActivityRewardHandler", peer::Fault::kRefusal, 1, -8598);
  Press("Step-1/Btn - Confirm");
  EXPECT_FALSE(Widget("m_gridSelection")->FindChild("103"));
  EXPECT_EQ(Text("m_labelTitle"), "Come back tomorrow");
}

TEST_F(Festival, HasAFundForRegulars) {
  OpenAt("113");
  m_account_level->vip = 0;
  Press("Step-1/Btn - Confirm");
  EXPECT_EQ(Record("113", 1).flag, 0) << "nobody has paid in";
  Press("btnBuy");
  EXPECT_TRUE(Shown("nodeNoticeVipNotEnough"));
  Press("nodeNoticeVipNotEnough/Button - Confirm");

  Visit([](auto& account) { account.template Get<peer::AccountData>().account_level->vip = 1; });
  m_account_level->vip = 1;
  const int gold = game_gold();
  Press("btnBuy");
  Press("Button - OnClick_BuyFund");
  EXPECT_EQ(game_gold(), gold - 300);
  EXPECT_FALSE(Shown("btnBuy"));
  Press("Step-1/Btn - Confirm");
  EXPECT_EQ(game_gold(), gold - 300 + 60);
  EXPECT_EQ(Record("113", 2).buy, 1);
}

TEST_F(Festival, TellsHowLongItLasts) {
  AppTime::SetupCurrentTime(TimeTool::DateTimeStringToLong("2024-01-01 12:00:00"));
  StringTable::BuildStringCodeKeyMsg(1, "ACTIVITY_COUNTER_1", "{0} days {1}:{2}:{3}", true);
  StringTable::BuildStringCodeKeyMsg(2, "ACTIVITY_COUNTER_2", "{0}:{1}:{2}", true);
  auto& schedule = *m_activity_schedule_dict.at("100");
  const auto counter = [&](const char* start, const char* end) {
    schedule.start_date = start, schedule.end_date = end;
    dispatchEvent(Event::SHOW_SPEC_ACTIVITY, {.strLog = "100"});
    return Text("m_labelCounter");
  };
  OpenAt("100");
  EXPECT_EQ(counter("2020-01-01 00:00:00", "2025-01-01 00:00:00"), "") << "for ever";
  EXPECT_EQ(counter("2024-01-01 00:00:00", "2024-01-02 12:00:03"), "1 days 0:0:3");
  EXPECT_EQ(counter("2024-01-01 00:00:00", "2024-01-02 11:00:00"), "23:0:0");
  Run(1.1);
  EXPECT_EQ(Text("m_labelCounter"), "22:59:59");
  EXPECT_TRUE(Shown("m_labelTextOnly"));
}

TEST_F(Festival, OpensNothingThatHasJustEnded) {
  OpenAt("");
  m_activity_schedule_dict.at("103")->end_date = "2000-01-01 00:00:00";
  Press("103");
  EXPECT_FALSE(Shown("m_gridSelection/103"));
  EXPECT_EQ(Text("m_labelTitle"), "Come back tomorrow");
}

TEST_F(Festival, LeadsToScreensOfItsOwn) {
  Ask("GetStaticTable_Basic");
  Record("112", 1);
  OpenAt("112");
  Press("m_btnGoTo");
  EXPECT_TRUE(Shown("daily_pay"));
  Press("Window/Button - OnClick_Mask");
  EXPECT_FALSE(Shown("daily_pay"));
  dispatchEvent(Event::SHOW_SPEC_ACTIVITY, {.strLog = "106"});
  Press("m_btnGoTo");
  EXPECT_TRUE(Shown("treasure_bowl"));
  CloseOpenMenu();
  EXPECT_FALSE(Shown("special_activity")) << "it would hide what opens next";
  dispatchEvent(Event::SHOW_SPEC_ACTIVITY, {.strLog = "106"});
  Press("m_btnGoTo");
  Press("101");
  EXPECT_FALSE(Shown("treasure_bowl"));
  EXPECT_EQ(Text("m_labelTitle"), "Come back tomorrow");
}

TEST_F(Festival, StepsAskForDifferentThings) {
  BuildAchievementData({}, {});
  own::m_account_achievement_values[47] = 5000;
  m_account_level->vip = 1;
  m_account_level->team_level = 20;
  const struct {
    const char* what;
    t_activity_type type;
    t_activity_condition condition;
    t_account_activity_records record;
    std::string title, progress;
    bool claimable, taken;
  } cases[] = {
      {"might", {.id = 41, .type = 1}, {.condition = 6000}, {.c_value = 9}, "6,000!", "5000/6000", false, false},
      {"a team level", {.id = 42, .type = 1}, {.condition = 20}, {.flag = 1}, "20!", "20/20", true, true},
      {"once is enough", {.id = 101, .type = 1}, {.condition = 500}, {.c_value = 1}, "500!", "1/1", true, false},
      {"two times of three",
       {.id = 11, .type = 1, .sub_type = 1},
       {.condition = 3},
       {.c_value = 3, .flag = 2},
       "3!",
       "3/3",
       true,
       false},
      {"three of three",
       {.id = 11, .type = 1, .sub_type = 1},
       {.condition = 3},
       {.c_value = 3, .flag = 3},
       "3!",
       "3/3",
       false,
       false},
      {"a fund",
       {.id = 122, .type = 2},
       {.condition = 90, .team_level = 21},
       {.c_value = 99},
       "21!",
       "20/21",
       false,
       false},
      {"a parcel", {.id = 123, .type = 4}, {.condition = 60, .vip = 1}, {}, "1!", "1/1", true, false},
      {"the second day",
       {.id = 104, .type = 1},
       {.order = 2, .condition = 60},
       {.c_value = 60},
       "2!",
       "60/60",
       true,
       false},
  };
  for (auto [what, type, condition, record, title, progress, claimable, taken] : cases) {
    SCOPED_TRACE(what);
    type.description = "[N]!";
    const UISAConditionData row(MakeRow(type), MakeRow(condition), MakeRow(record));
    EXPECT_EQ(row.m_title_text, title);
    EXPECT_EQ(Join("/", row.m_curr_value, row.m_condition_value), progress);
    EXPECT_EQ(row.m_ui_confirm_btn_active, claimable);
    EXPECT_EQ(row.m_reward_confirm, taken);
  }
}

TEST_F(Festival, HasButtonsInTheLobby) {
  const auto buttons = [] {
    TimeStampManager::ClearAll();
    dispatchEvent(Event::DAILY_REWARD_SPECIAL_TIPS);
    std::string names;
    for (const auto& button : Widget("Panel_SpecialTip")->children()) {
      if (button->active()) names += button->FindChild("m_ButtonName")->GetComponent<UILabel>()->text() + "; ";
    }
    return names;
  };
  SceneObject::PlaceAll(SceneLoader::Read(
      ReadJson<Json::Value>(
          R"({"name": "Bar", "use": "activities_bar", "components": {"ActivitiesMenuUIManager": {"List_ShowType": [3, 4, 123]}}})"),
      false));
  Run(0.1);
  GetCharacterDef("Char_QVMC0106")->c_name = "Easy Mo";
  EXPECT_EQ(buttons(), "Easy Mo\non day 5; Half price; Who is who; ");
  for (auto& [order, record] : m_account_activity_records_dict.at("105")) record->flag = 1;
  EXPECT_EQ(buttons(), "Easy Mo\non day 5; Who is who; ") << "all is taken";
  EXPECT_TRUE(Shown("Node - FirstWeek"));
  GameGlobalVariables::m_bNewbieMissionOver = true;
  buttons();
  EXPECT_FALSE(Shown("Node - FirstWeek"));
}

}  // namespace
