#include "engine/assets/SceneLoader.h"
#include "engine/device/Input.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UITapArea.h"
#include "game/campaign/MapMenuUIManager.h"
#include "game/campaign/StageMenuUIManager.h"
#include "tests/peer/Played.h"

namespace {

class WorldMap : public Played {
 protected:
  void SetUp() override {
    Played::SetUp();
    UIRoot::SetPixels({1280, 720});
    SceneObject::PlaceAll(std::move(*SceneLoader::Make("CampaignScene")));
    map = SceneObject::FindComponent<MapMenuUIManager>();
    SceneObject::FindComponent<StageMenuUIManager>()->object().Destroy();  // it would cover the map
    opened.clear();
    GameEventManager::addEventListener(
        Event::STAGE_MENU_SHOW, +[](GameEvent& evt) { opened.push_back({evt.id, evt.iData, evt.bData}); }, false);
    Pass(0.1f);
  }
  void Pass(float seconds) {
    for (float time = 0; time < seconds; time += 0.05f) Frame::Run(0.05f);
  }
  void Show(int which = 0) {
    dispatchEvent(Event::MAP_MENU_SHOW, {.iData = which});
    Finish();
    Pass(0.1f);
  }
  // The account has reached these stages, and no others.
  void Reach(std::initializer_list<std::array<int, 4>> logs) {  // chapter, stage, rank, stars
    GameDataSystem::m_dict_account_stage_logs.clear();
    for (const auto [chapter, stage, rank, stars] : logs) {
      auto log = std::make_shared<t_account_stage_log>();
      log->chapter_id = chapter, log->stage_id = stage, log->rank_id = rank, log->stage_star = stars;
      log->play_times = log->win_times = stars > 0;
      GameDataSystem::m_dict_account_stage_logs[Join("-", chapter, stage, rank)] = log;
    }
  }
  Ref<MapUnit> Town(int chapter) const {
    for (const auto& town : map->object().GetComponentsInChildren<MapUnit>()) {
      if (town->GetChapterID() == chapter) return town;
    }
    return nullptr;
  }
  void Tap(const Ref<MapUnit>& town) {
    const auto place = UIEvents::PlaceOf(&town->Town->object());
    ASSERT_TRUE(place) << town->object().name;
    for (const auto phase : {TouchPhase::kBegan, TouchPhase::kEnded}) {
      Input::Send({0, *place, phase});
      Frame::Run(0.05f);
    }
  }
  std::string Stars(int chapter) const {
    const auto town = Town(chapter);
    return town->m_ObjStarCount->active() ? town->m_label_star_count->text() : "";
  }

  Ref<MapMenuUIManager> map;
  static inline std::vector<std::array<int, 3>> opened;
};

TEST_F(WorldMap, ShowsHowFarThePlayerIs) {
  const auto second = GameDataSystem::GetChapterData(2), third = GameDataSystem::GetChapterData(3);
  third->team_level = GameDataSystem::team_level() + 1;
  Reach({{1, 1, 1, 3}, {999, 1, 1, 0}, {2, 1, 1, 2}, {2, 1, 2, 3}, {3, 1, 1, 0}});
  EXPECT_FALSE(map->object().active());
  Show();
  EXPECT_TRUE(map->object().active());
  EXPECT_EQ(Stars(2), "5/[FFFF00]" + std::to_string(second->ranks_cnt * second->stage_cnt * 3) + "[-]");
  EXPECT_EQ(Stars(3), "") << "reached, but the team's level is too low";
  EXPECT_TRUE(Town(2)->Max_Chapter);
  EXPECT_FALSE(Town(3)->Max_Chapter);
  for (const auto& [chapter, locked] : {std::pair(2, false), {3, true}, {4, true}}) {
    EXPECT_EQ(Town(chapter)->m_spriteLevelLock->object().active(), locked) << chapter;
  }

  Tap(Town(3));
  EXPECT_TRUE(map->m_objHintWindow->active());
  map->OnClickHideHintWindow();
  Tap(Town(2));
  EXPECT_EQ(opened, (std::vector<std::array<int, 3>>{{2, 2, 0}})) << "at the highest rank";
  EXPECT_FALSE(map->object().active());
}

TEST_F(WorldMap, LeadsToWhatOpensAChapter) {
  struct Case {
    std::initializer_list<std::array<int, 4>> logs;
    std::array<int, 3> way;  // chapter, rank, whether it is on the back
  };
  const int ranks = GameDataSystem::GetChapterData(3)->ranks_cnt;
  for (const auto& [logs, way] : {
           Case{{{1, 1, 1, 3}}, {3, ranks, 0}},  // nothing waits: the chapter before
           Case{{{1, 1, 1, 3}, {2, 1, 1, 0}, {10, 1, 1, 0}}, {10, 1, 0}},
       }) {
    SCOPED_TRACE(way[0]);
    Reach(logs);
    for (const int chapter : {2, 10}) GameDataSystem::GetChapterData(chapter)->team_level = 1;
    Show();
    opened.clear();
    Tap(Town(4));
    map->OnClickGoToHintStage();
    EXPECT_EQ(opened, std::vector{way});
  }
}

TEST_F(WorldMap, TurnsOverToTheHardChapters) {
  Reach({{1, 1, 1, 3}, {101, 1, 1, 1}});
  GameDataSystem::GetChapterData(101)->team_level = 1;
  Show();
  map->OnClick_SelectChallengeMap();
  EXPECT_TRUE(map->m_spriteSwitchMask->active());
  Pass(2);
  EXPECT_TRUE(map->ChallengesTownAnchor->active());
  Pass(2);
  EXPECT_FALSE(map->m_spriteSwitchMask->active());
  Tap(Town(101));
  EXPECT_EQ(opened, (std::vector<std::array<int, 3>>{{101, 1, 1}}));

  Show();
  map->OnClick_SelectDungeonMap();
  map->HideMenu();
  EXPECT_FALSE(map->m_spriteSwitchMask->activeSelf()) << "it would cover the map for good";
}

}  // namespace
