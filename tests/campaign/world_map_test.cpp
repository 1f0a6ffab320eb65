/*
 * Shows the world map for a progress that each test lays down itself, and checks which towns are
 * open, what they display and where a tap leads. Reach replaces the stage logs, Show opens the map
 * and completes what it asks of the server, and a tap or a hint ends in the event that opens the
 * stage menu. That event is recorded as chapter, rank and side of the map. Progress has to be set
 * before the map is shown, because the towns are drawn from it. The later tests cover the hard
 * side, the lords at a chapter's door and the cellar of a force.
 */
#include "engine/device/Input.h"
#include "engine/scenes/SceneLoader.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UITapArea.h"
#include "game/campaign/MapMenuUIManager.h"
#include "game/campaign/StageMenuUIManager.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/ui/GameEventDef_ui.h"
#include "tests/peer/Played.h"

namespace {

class WorldMap : public Played {
 protected:
  void SetUp() override {
    Played::SetUp();
    // The size of the screen decides how much of the map can be seen, so it is fixed before the
    // scene is placed.
    UIRoot::SetPixels({1280, 720});
    SceneObject::PlaceAll(std::move(*SceneLoader::Make("CampaignScene")));
    map = SceneObject::FindComponent<MapMenuUIManager>();
    SceneObject::FindComponent<StageMenuUIManager>()->object().Destroy();  // it would cover the map
    opened.clear();
    GameEventManager::addEventListener(
        Event::STAGE_MENU_SHOW,
        +[](GameEvent& evt) {
          // The flag for the back of the map becomes 0 or 1 here, so that all three values fit
          // into one array of numbers.
          opened.push_back({evt.id, evt.iData, evt.bData});
        },
        false);
    Pass(0.1f);
  }
  // The server's answers are completed before time passes, so the map is filled when this returns.
  void Show(int which = 0) {
    dispatchEvent(Event::MAP_MENU_SHOW, {.iData = which});
    Finish();
    Pass(0.1f);
  }
  // The account has reached these stages, and no others.
  void Reach(std::initializer_list<std::array<int, 4>> logs) {  // chapter, stage, rank, stars
    GameDataSystem::own::m_dict_account_stage_logs.clear();
    for (const auto [chapter, stage, rank, stars] : logs) {
      auto log = std::make_shared<t_account_stage_log>();
      log->chapter_id = chapter, log->stage_id = stage, log->rank_id = rank, log->stage_star = stars;
      // Stars decide whether the stage was won: with any, it counts as played and won once, and
      // with 0 it was reached but never played.
      log->play_times = log->win_times = stars > 0;
      GameDataSystem::own::m_dict_account_stage_logs[Join("-", chapter, stage, rank)] = log;
    }
    // The store keeps more than the logs themselves, and what it derives from them has to be built
    // anew after they were exchanged.
    GameDataSystem::RebuildAccountStageLogs();
  }
  // The result is null if the map has no town for the chapter. Its callers use it without asking,
  // so they name chapters that are there.
  Ref<MapUnit> Town(int chapter) const {
    for (const auto& town : map->object().GetComponentsInChildren<MapUnit>()) {
      if (town->GetChapterID() == chapter) return town;
    }
    return nullptr;
  }
  // The tap goes to the town's object as a touch would, so it also depends on nothing else
  // covering the town.
  static void Tap(const Ref<MapUnit>& town) { App::Tap(&town->Town->object()); }
  // A hidden count gives an empty text, which keeps it apart from a count of zero that is shown.
  std::string Stars(int chapter) const {
    const auto town = Town(chapter);
    return town->m_ObjStarCount->active() ? town->m_label_star_count->text() : "";
  }

  Ref<MapMenuUIManager> map;
  static inline std::vector<std::array<int, 3>> opened;
};

// On a 4:3 screen three quarters of it are seen at a time.
TEST_F(WorldMap, ReachesAllChaptersAndStaysWhereItWasLeft) {
  UIRoot::SetPixels({960, 720});
  // The demands are lowered to level 1, so that the team's level locks none of these ten towns.
  for (int chapter = 1; chapter <= 10; ++chapter) GameDataSystem::GetChapterData(chapter)->team_level = 1;
  Reach({{1, 1, 1, 3}, {10, 1, 1, 0}});
  Show();
  EXPECT_TRUE(UIEvents::PlaceOf(&Town(1)->Town->object()));
  EXPECT_FALSE(UIEvents::PlaceOf(&Town(10)->Town->object()));
  map->m_MapScrollView->Scroll({20, 0});
  Pass(3);
  EXPECT_TRUE(UIEvents::PlaceOf(&Town(10)->Town->object()));

  map->HideMenu();
  // Another map is shown in between. The first one has to come back at the place it was scrolled
  // to and not at its beginning.
  Show(3);
  map->HideMenu();
  Show(1);
  EXPECT_TRUE(UIEvents::PlaceOf(&Town(10)->Town->object()));
}

TEST_F(WorldMap, ShowsHowFarThePlayerIs) {
  const auto second = GameDataSystem::GetChapterData(2), third = GameDataSystem::GetChapterData(3);
  third->team_level = GameDataSystem::team_level() + 1;
  // Chapter 999 has the highest number here but must not be taken for the farthest one. Chapter 3
  // doesn't count either, being above the team's level, which leaves chapter 2.
  Reach({{1, 1, 1, 3}, {999, 1, 1, 0}, {2, 1, 1, 2}, {2, 1, 2, 3}, {3, 1, 1, 0}});
  EXPECT_FALSE(map->object().active());
  Show();
  EXPECT_TRUE(map->object().active());
  // The stars of both ranks are added, 2 + 3 = 5. The total is three for each stage at each rank:
  // two ranks of six stages, for example, would give 36.
  EXPECT_EQ(Stars(2), "5/[FFFF00]" + std::to_string(second->ranks_cnt * second->stage_cnt * 3) + "[-]");
  EXPECT_EQ(Stars(3), "") << "reached, but the team's level is too low";
  EXPECT_TRUE(Town(2)->Max_Chapter);
  EXPECT_FALSE(Town(3)->Max_Chapter);
  for (const auto& [chapter, locked] : {std::pair(2, false), {3, true}, {4, true}}) {
    EXPECT_EQ(Town(chapter)->m_spriteLevelLock->object().active(), locked) << chapter;
  }

  // A locked town explains itself in a window and opens nothing. That is why the list later holds
  // chapter 2 alone.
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
    int locked;
    std::vector<std::array<int, 3>> way;  // chapter, rank, whether it is on the back
  };
  GameDataSystem::GetChapterData(5)->team_level = GameDataSystem::team_level() + 1;
  // A stage that was reached but not won comes first: in the second case 2-1-1 waits, so chapter 2
  // is shown at rank 1, although chapter 10 and a harder rank wait too. In the fourth, hard
  // chapter 102 leads to chapter 2 on the front. In the last, chapter 5 is above the team's level,
  // so nothing opens.
  for (const auto& [logs, locked, way] : {
           Case{{{1, 1, 1, 3}, {3, 1, 2, 3}}, 4, {{3, 1, 0}}},  // nothing waits: the chapter before
           Case{{{1, 1, 1, 3}, {2, 1, 1, 0}, {2, 1, 2, 0}, {10, 1, 1, 0}}, 4, {{2, 1, 0}}},
           Case{{{1, 1, 1, 3}, {1, 1, 2, 0}, {3, 1, 1, 3}}, 4, {{3, 1, 0}}},  // harder stages open nothing
           Case{{{1, 1, 1, 3}, {2, 1, 1, 3}, {10, 1, 1, 0}}, 102, {{2, 1, 0}}},
           Case{{{4, 6, 1, 3}, {5, 1, 1, 0}}, 105, {}},  // the team is too young for its front
       }) {
    SCOPED_TRACE(locked);
    Reach(logs);
    // This makes even the stages without stars count as played. Having tried a stage must not be
    // mistaken for having won it.
    for (const auto& [key, log] : GameDataSystem::m_dict_account_stage_logs) log->play_times = 1;  // some were lost
    for (const int chapter : {2, 10}) GameDataSystem::GetChapterData(chapter)->team_level = 1;
    Show();
    // The list is emptied for each case, or the way of the one before would still be in it.
    opened.clear();
    map->OnClickUnLockHint(Town(locked));
    map->OnClickGoToHintStage();
    EXPECT_EQ(opened, way);
  }
}

TEST_F(WorldMap, TurnsOverToTheHardChapters) {
  Reach({{1, 1, 1, 3}, {101, 1, 1, 1}});
  GameDataSystem::GetChapterData(101)->team_level = 1;
  Show();
  map->OnClick_SelectChallengeMap();
  EXPECT_TRUE(map->m_spriteSwitchMask->active());
  // The map turns behind the mask. After two seconds the other side is there, and after two more
  // the mask has to be gone.
  Pass(2);
  EXPECT_TRUE(map->ChallengesTownAnchor->active());
  Pass(2);
  EXPECT_FALSE(map->m_spriteSwitchMask->active());
  Tap(Town(101));
  EXPECT_EQ(opened, (std::vector<std::array<int, 3>>{{101, 1, 1}}));

  Show();
  map->OnClick_SelectDungeonMap();
  map->HideMenu();
  // The map was hidden in the middle of turning. The mask's own state is read, because on a hidden
  // map it would not count as active in either case.
  EXPECT_FALSE(map->m_spriteSwitchMask->activeSelf()) << "it would cover the map for good";
}

TEST_F(WorldMap, ShowsWhoKeepsAChaptersDoor) {
  const auto seat = [](int ranking, const char* guid) -> Row<t_chapter_lords_records> {
    auto lord = std::make_shared<t_chapter_lords_records>();
    // The name is the same as the identifier and must not be empty, since its last letter is what
    // the seats are told apart by.
    lord->chapter_id = 500, lord->stage_id = 1, lord->ranking = ranking, lord->guid = lord->username = guid;
    return lord;
  };
  Reach({{1, 1, 1, 3}, {2, 1, 1, 3}, {500, 1, 1, 0}});
  Show();
  EXPECT_TRUE(map->m_LordIconUnit[0]->object().active());
  EXPECT_FALSE(map->m_LordIconUnit[1]->object().active());
  GameDataSystem::BuildChapterLordsData(std::vector{seat(1, "a"), seat(2, "b"), seat(3, "c")});
  GameDataSystem::own::m_game_cost_data.clear();  // which may pay something else
  auto& board = *map->m_objLordData;
  board.object().SetActive(true);
  const auto seats = [&] {
    std::string text;
    for (const auto& unit : board.lordsUnit) text += unit->labelName->text().back() + unit->labelTex->text() + " ";
    return text;
  };
  // The expected payments fit a share of 5, 3 and 2 percent added to 1,000, 700 and 500, with
  // halves going to the even number. For 50 that is 2.5, 1.5 and 1, which gives 2, 2 and 1 more.
  for (const auto& [amount, pay] :
       {std::pair(0, "a1,000 b700 c500 "), {50, "a1,002 b702 c501 "}, {100, "a1,005 b703 c502 "}}) {
    GameDataSystem::SetChapterLordTexAmount(amount);
    board.Refresh(500, 1, false);
    EXPECT_EQ(seats(), pay);
  }

  // Somebody takes the second seat.
  GameDataSystem::BuildChapterLordsData(std::vector{seat(1, "a"), seat(2, "n"), seat(3, "b")});
  GameDataSystem::SetChapterLordScoreData(0, 0, 0, 0, 1, 2);
  board.Refresh(500, 1, true);
  // The sign of the change starts at the second seat. The old names stay until it has finished: at
  // 0.9 seconds b is still second, and at 1.4 n has the seat and b has moved to the third.
  board.PlayRankUp(500, 1);
  const auto& change = board.animRankUp->object();
  EXPECT_NEAR(change.localPosition().y, board.lordsUnit[1]->object().localPosition().y, 2);
  Pass(0.9f);
  EXPECT_TRUE(change.active());
  EXPECT_EQ(seats(), "a1,005 b703 c502 ");
  Pass(0.5f);
  EXPECT_FALSE(change.active());
  EXPECT_EQ(seats(), "a1,005 n703 b502 ");

  // The stage before it was reached, not won.
  GameDataSystem::BeginAccountStageLog(GameDataSystem::CheckUnlockStage("500-1-1")->ToString());
  // The log of the lord's own stage is removed, so that the one before it decides whether he can
  // be fought.
  GameDataSystem::own::m_dict_account_stage_logs.erase("500-1-1");
  map->OnClick_EnterLordFight(map->m_LordIconUnit[0]);
  Finish();
  EXPECT_FALSE(board.objButtonPlay->active());
}

TEST_F(WorldMap, OpensOneDoorOfTheCellarAfterTheOther) {
  // The others of the force have fought there since the login.
  GameDataSystem::own::m_account_force = MakeRow<t_account_force>();
  GameDataSystem::m_account_force->force_id = 1;
  // The first door has no health left and is won, so it is broken. The second stands at 333 of
  // 1000, which is shown as 33.3%, and is open because the first has fallen. The third isn't
  // mentioned and stays locked behind the second. The force's number has to match the account's.
  server.Answer("GetForceStageProgressHandler", R"({"stage_progress":[
      {"force_id":1,"chapter_id":700,"stage_id":1,"rank_id":1,"boss_hp":0,"boss_max_hp":1000,"win":1},
      {"force_id":1,"chapter_id":700,"stage_id":2,"rank_id":1,"boss_hp":333,"boss_max_hp":1000,"win":0}]})");
  LanguageStringTable::Init();
  Show(MapMenuUIManager::Dungeon_Map);
  EXPECT_EQ(map->m_labelTitle->text(), "Long Cellar");
  const auto& doors = map->m_objDungeonMapTown;
  EXPECT_TRUE(doors[0]->m_Breaken->object().active());
  EXPECT_FALSE(UIEvents::PlaceOf(&doors[0]->object())) << "nobody enters it again";
  EXPECT_EQ(doors[1]->m_HP_Percent->text(), "33.3%");
  EXPECT_FALSE(doors[1]->m_Locking->object().active());
  EXPECT_TRUE(doors[2]->m_Locking->object().active());

  // A chest is found by its name below the cellar's anchor, and its animation tells whether it can
  // be opened.
  const auto chest = [&](const char* name) {
    return map->DungeonTownAnchor->FindChild(name)->GetComponent<Animation>();
  };
  EXPECT_TRUE(chest("m_DungeonTreasure-1-1")->IsPlaying()) << "its door is broken";
  EXPECT_FALSE(chest("m_DungeonTreasure-2-2")->IsPlaying());
}

}  // namespace
