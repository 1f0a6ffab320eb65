/*
 * Runs the stage menu inside the campaign scene, up to the point where it asks for another window.
 * Tests open it with an event for a chapter or for a single stage, call its handlers and let time
 * pass while windows open and close. Requests for the choice of a friend, for more resources or
 * for more plays are caught by listeners and gathered in one shared list, so a test can compare
 * exactly what was asked and in which order. Many tests change the rows of the data store in
 * place, and the menu has to take up the new values at the next press.
 */
#include "engine/scenes/SceneLoader.h"
#include "engine/ui/UITapArea.h"
#include "game/campaign/ChapterRewardUnit.h"
#include "game/campaign/StageMenuUIManager.h"
#include "game/campaign/StagePlayQuicklyUIManager.h"
#include "game/data/FightPoint.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/data/records/settings.h"
#include "game/shops/GameEventDef_shops.h"
#include "game/teams/GameEventDef_teams.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"
#include "tests/peer/Played.h"

namespace {

class StageMenu : public Played {
 protected:
  // The menu can be found once the scene's objects have been placed. The list is static and
  // outlives a test, so it is emptied before the listeners are added.
  void SetUp() override {
    Played::SetUp();
    SceneObject::PlaceAll(std::move(*SceneLoader::Make("CampaignScene")));
    menu = SceneObject::FindComponent<StageMenuUIManager>();
    told.clear();
    for (const auto event : {Event::CHOOSE_FRIEND_UI_SHOW, Event::VIP_BUY_RESOURCE, Event::VIP_BUY_RESET_STAGE}) {
      // The plus turns the lambda into a plain function pointer. Such a function can't capture the
      // fixture, which is why the list it writes to is static.
      GameEventManager::addEventListener(
          event, +[](GameEvent& evt) { told.push_back(evt.m_name); }, false);
    }
    Pass(0.1f);
  }
  // Stages count from 1 and cells from 0. The cells exist after the menu has been shown and has
  // had time to fill; for a number beyond them, at throws.
  Ref<StageUnit> Cell(int stage) const { return menu->m_grid->cells().at(stage - 1)->GetComponent<StageUnit>(); }

  Ref<StageMenuUIManager> menu;
  static inline std::vector<EventName> told;
};

TEST_F(StageMenu, ListsAChapterAndOpensAStage) {
  EXPECT_FALSE(menu->object().active());
  dispatchEvent(Event::STAGE_MENU_SHOW, {.id = 1});
  Pass(3);
  const auto cells = menu->m_grid->cells();
  // The additional cell is the chapter's award, which stands behind the last stage.
  EXPECT_EQ(cells.size(), GameDataSystem::GetChapterData(1)->stage_cnt + 1u);
  EXPECT_EQ(cells.front()->name, "Stage-1_01_1");
  EXPECT_EQ(cells.back()->name, "StageAward");

  // No time passes between the two taps, so the second one falls into the opening of the first.
  menu->OnClickEnterStage(Cell(2));
  menu->OnClickEnterStage(Cell(1));
  Pass(0.5f);
  EXPECT_TRUE(menu->m_nodeFightPrepare->active()) << "a second tap changes nothing while it opens";
  menu->OnClick_EnterFight();
  EXPECT_EQ(told, std::vector{Event::CHOOSE_FRIEND_UI_SHOW});
  menu->OnClick_CloseStageFightPrepare();
  Pass(0.5f);
  EXPECT_FALSE(menu->m_nodeFightPrepare->active());
}

TEST_F(StageMenu, KeepsAStageOpenUntilThePlayerGoesBack) {
  dispatchEvent(Event::STAGE_MENU_SHOW, {.id = 1});
  Pass(3);
  menu->OnClickEnterStage(Cell(2));
  Pass(0.5f);
  // Editing the team leads away from the menu, and ShowMenu stands for the return from there.
  menu->OnClick_TeamEdit();
  Pass(0.5f);
  menu->ShowMenu();
  Pass(0.5f);
  EXPECT_TRUE(menu->m_nodeFightPrepare->active()) << "the team was changed for this one";
  // This is the player's way back. It reports whether there was anything to go back from, and the
  // test can't go on without that.
  ASSERT_TRUE(MenuManager::ExecuteMenuCallback());
  Pass(0.5f);
  EXPECT_FALSE(menu->m_nodeFightPrepare->active());

  menu->OnClickEnterStage(Cell(2));
  // A tenth of a second isn't enough for the window to open. The full second that follows leaves
  // time for a late opening to show itself.
  Pass(0.1f);
  ASSERT_TRUE(MenuManager::ExecuteMenuCallback());
  Pass(1);
  EXPECT_FALSE(menu->m_nodeFightPrepare->active()) << "it was still opening";
}

TEST_F(StageMenu, LeadsToTheNextChapterFromItsLevelOn) {
  // The next chapter is opened by its first stage, so that the team's level is all that still
  // holds it back.
  GameDataSystem::BeginAccountStageLog("2-1-1");
  const auto next = GameDataSystem::GetChapterData(2);
  dispatchEvent(Event::STAGE_MENU_SHOW, {.id = 1});
  Pass(3);
  // One level too few keeps the old chapter on the screen. A level equal to the demand is enough,
  // as the second press shows.
  next->team_level = GameDataSystem::team_level() + 1;
  menu->OnClickNextChapter();
  EXPECT_NE(menu->m_labelChapter->text(), next->chapter_name);
  next->team_level = GameDataSystem::team_level();
  menu->OnClickNextChapter();
  EXPECT_EQ(menu->m_labelChapter->text(), next->chapter_name);
}

TEST_F(StageMenu, OffersWhatIsMissing) {
  // The three numbers are chapter, stage and rank.
  dispatchEvent(Event::FIGHT_PREPARE_SHOW, {.iDataArray = std::vector{1, 2, 1}});
  Pass(0.5f);
  EXPECT_TRUE(menu->m_nodeFightPrepare->active()) << "opens by itself";
  const auto log = GameDataSystem::GetAccountStageLog(1, 2, 1);
  const auto row = GameDataSystem::GetStageData(1, 2, 1);
  log->play_times_per_day = row->play_limit_per_day + 1;
  menu->OnClick_EnterFight();
  // The plays are still used up when the price rises. The second press nevertheless asks for the
  // resource, so the price is looked at before the plays. The old price is kept and put back at
  // the end, as the row belongs to the store.
  const int cost = std::exchange(row->cost_ap, 99999);
  menu->OnClick_EnterFight();
  EXPECT_EQ(told, (std::vector{Event::VIP_BUY_RESET_STAGE, Event::VIP_BUY_RESOURCE}));
  row->cost_ap = cost;
}

TEST_F(StageMenu, SweepsPlaysThatWereBoughtForAFight) {
  LanguageStringTable::Init();
  const auto log = GameDataSystem::GetAccountStageLog(1, 2, 1);
  log->stage_star = 3;
  log->play_times_per_day = GameDataSystem::GetStageData(1, 2, 1)->play_limit_per_day;
  dispatchEvent(Event::FIGHT_PREPARE_SHOW, {.iDataArray = std::vector{1, 2, 1}});
  Pass(0.5f);
  const auto none_left = menu->m_playQuickly->SpriteQuickPlayTimes->text();
  _GameEventCallback bought;
  // The callback is held back so that the plays can be given first. Called before the counter is
  // zero, it would show the old number again.
  Listen(&caller, Event::VIP_BUY_RESET_STAGE, [&](GameEvent& event) { bought = event.btn_yes_callback; });
  menu->OnClick_EnterFight();
  log->play_times_per_day = 0;
  bought();
  EXPECT_NE(menu->m_playQuickly->SpriteQuickPlayTimes->text(), none_left);
}

TEST_F(StageMenu, LetsInATeamThatHasJustGrownStrongEnough) {
  dispatchEvent(Event::FIGHT_PREPARE_SHOW, {.iDataArray = std::vector{1, 2, 1}});
  Pass(0.5f);
  // The demand is one point above what the team has, for example 101 against 100. One more point
  // for the leader makes them equal, which is enough. The window stays open meanwhile, so the
  // points have to be counted at the press.
  GameDataSystem::GetStageData(1, 2, 1)->fight_points_limit = FightPoint::GetStageTeamFightPoints() + 1;
  menu->OnClick_EnterFight();
  EXPECT_EQ(boxes.size(), 1u);
  boxes.clear();
  const auto leader = GameDataSystem::GetFightTeam(TEAM_TYPE::STAGE_TEAM)->main_sn_1;
  ++GameDataSystem::GetMyChar(leader)->fight_points;
  menu->OnClick_EnterFight();
  EXPECT_EQ(told, std::vector{Event::CHOOSE_FRIEND_UI_SHOW});
}

TEST_F(StageMenu, TellsWhatStarsTakeAndPaysForThemOnce) {
  // Three stars with an unconfirmed reward make the payment due. Both are set in the server's
  // account, since it is the server that has to grant it.
  Visit([](auto& account) {
    account.StageLog(1, 2, 1)->stage_star = 3;
    account.StageLog(1, 2, 1)->confirm_fullstar_reward = 0;
  });
  // The limit of 90 seconds is split for the two places in the text: 90 / 60 gives 1 minute, and
  // 30 seconds remain.
  StringTable::BuildStringMsgMap("STAGE_CONDITION_1", "Win within {0} min {1} s", true);
  GameDataSystem::GetStageData(1, 2, 1)->condition_data =
      std::vector{MakeRow(StageConditionElement{.type = StageConditionEnum::通關時間, .condition_int = 90})};
  dispatchEvent(Event::FIGHT_PREPARE_SHOW, {.iDataArray = std::vector{1, 2, 1}});
  Pass(0.5f);
  menu->OnClick_ShowAllStarCondition();
  EXPECT_EQ(menu->uiStageCondition[0].labelDesc->text(), "Win within 1 min 30 s");
  ASSERT_TRUE(menu->m_btnFullStarReward->active());
  menu->OnClick_ConfirmFullStarReward(nullptr);
  Finish();
  EXPECT_FALSE(menu->m_btnFullStarReward->active());
}

TEST_F(StageMenu, PaysForAllStarsOfAChapterOnce) {
  Visit([](auto& account) {
    // The word template is needed because the account's type is a parameter of this lambda, and
    // Get would otherwise be read as an ordinary member before the angle bracket.
    auto& data = account.template Get<peer::AccountData>();
    // No chapter reward has been taken yet, and the stars in every stage log are full, so the
    // chapter's bonus is due.
    data.account_chapter_reward = nullptr;
    for (auto& log : data.account_stage_logs) log->stage_star = 3;
  });
  dispatchEvent(Event::STAGE_MENU_SHOW, {.id = 1});
  Pass(3);
  const auto button = menu->m_bonusObj->FindChild("Button - GetAwardItem")->GetComponent<UITapArea>();
  // The button has to be usable beforehand, or finding it disabled at the end would not prove that
  // the payment did it.
  ASSERT_TRUE(button->enabled());
  menu->OnClick_ConfirmStageStarReward();
  Finish();
  EXPECT_TRUE(GameDataSystem::GetAccountChapterReward(1, 1));
  EXPECT_FALSE(button->enabled());
}

}  // namespace
