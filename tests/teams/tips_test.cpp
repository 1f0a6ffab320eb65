// Tips of what to do next, in their real window.
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/teams/TeamLevelUnLockHintUI.h"
#include "game/ui/GameEventDef_ui.h"
#include "tests/peer/Touched.h"

using namespace GameDataSystem;

namespace {

// Hints are judged by the events their buttons send. Both listeners append to heard, a stage as
// "2-1 " and the map as "map ", so one text shows what was opened and in which order.
struct Tips : Touched {
  void SetUp() override {
    Touched::SetUp();
    Ask("GetStaticMessageHandler");
    Ask("GetDailyMissionDataHandler");
    Ask("GetDailyMissionRecordsHandler");
    GameEventManager::addEventListener(
        Event::STAGE_MENU_SHOW, {&caller, [this](GameEvent& evt) { heard += Join("-", evt.id, evt.iData) + " "; }},
        true);
    GameEventManager::addEventListener(Event::MAP_MENU_SHOW, {&caller, [this](GameEvent&) { heard += "map "; }}, true);
    SceneObject::PlaceAll(SceneLoader::Read(
        ReadJson<Json::Value>(
            R"({"name": "Advice", "use": "team_level_hints", "components": {"TeamLevelUnLockHintUI": {}}})"),
        false));
    Run(0.1);
  }
  // Stages that were tried, with the might they ask for. The log of a harder stage opens such tips.
  static void Try(std::initializer_list<std::array<int, 4>> stages) {  // chapter, stage, might, wins
    // Each call starts from an empty log, so stages of an earlier Try do not linger. Keys join
    // chapter, stage and rank: chapter 1, stage 2 is kept as "1-2-1".
    own::m_dict_account_stage_logs.clear();
    for (const auto [chapter, stage, might, wins] : stages) {
      GetStageData(chapter, stage, 1)->fight_points = might;
      own::m_dict_account_stage_logs[Join("-", chapter, stage, 1)] =
          MakeRow(t_account_stage_log{.chapter_id = chapter, .stage_id = stage, .rank_id = 1, .win_times = wins});
    }
    Open();
  }
  static void Open() {
    const auto window = SceneObject::FindComponent<TeamLevelUnLockHintUI>();
    window->object().SetActive(true);
    window->Refresh();
    Run(0.1);
  }
  std::string heard;
};

TEST_F(Tips, LeadToTheEasiestStageThatIsLeft) {
  Try({{1, 1, 100, 1}, {1, 2, 900, 0}, {1, 3, 700, 0}});
  EXPECT_FALSE(Shown("1-1"));
  // Stage 2-1 asks for 700 and 1-2 for 900, so the button leads to 2-1. Stage 101-1 asks for just
  // 50 but is passed over.
  Try({{1, 1, 100, 1}, {1, 2, 900, 0}, {2, 1, 700, 0}, {101, 1, 50, 0}});
  EXPECT_FALSE(Shown("1-2")) << "harder stages open with the first win there";
  Press("1-1/Node - Button");
  // With no ordinary stage left unwon, the same button opens the map instead.
  Try({{1, 1, 100, 1}, {101, 1, 50, 1}});
  EXPECT_TRUE(Shown("1-2"));
  Press("1-1/Node - Button");
  EXPECT_EQ(heard, "2-1 map ");
}

TEST_F(Tips, CountWhatIsLeftToday) {
  // A known wording makes the number readable whatever the table says.
  for (const auto& tip : GetTipsDefByGroup(1)) tip->description = "Left: {0}";
  SetAccountResource("blood_books", 7);
  Open();
  EXPECT_EQ(Text("1-6/labelDescription"), "Left: 7");
  SetAccountResource("blood_books", 0);
  Open();
  EXPECT_FALSE(Shown("1-6"));
  Try({{301, 1, 0, 1}, {302, 1, 0, 1}});
  const auto left = Text("1-4/labelDescription");
  // A second stage of chapter 301 is added, and the count must stay as it was with one.
  Try({{301, 1, 0, 1}, {302, 1, 0, 1}, {301, 2, 0, 1}});
  EXPECT_EQ(Text("1-4/labelDescription"), left) << "an event counts twice";
  Press("m_tabTipsFunc 3");
  EXPECT_TRUE(Shown("3-1"));
  EXPECT_FALSE(Shown("1-3")) << "another tab's";
}

}  // namespace
