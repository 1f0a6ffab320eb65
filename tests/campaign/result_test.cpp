/*
 * Ends a fight on the test's account and follows the result screen from there. A test calls End
 * with a win or a defeat, which also completes the server's answer, then lets time run and calls
 * the screen's handlers in a player's order: the win's awards, the first-clear gifts, the awards
 * panel and at last a button that leaves. The fixture shares the screen, the levels carried by the
 * level-up event and the StageCharSystem instance, whose disappearance counts as having left. The
 * seconds passed to Run matter, because the screen shows its parts one after another and a handler
 * called early would meet a part that isn't there yet.
 */
#include "game/app/GameGlobalMode.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/SystemSetting.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/stage/AppNetworkSystem_fights.h"
#include "game/campaign/FightAwardMemberUnit.h"
#include "game/campaign/FightResultUIManager.h"
#include "game/campaign/FirstClearRewardUnit.h"
#include "game/campaign/GameEventDef_campaign.h"
#include "game/campaign/PlayStageResultUI.h"
#include "game/cards/UIBarValue.h"
#include "game/data/GameDataSystem.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/records/settings.h"
#include "game/missions/GameEventDef_missions.h"
#include "game/net/operations/fights.h"
#include "game/net/operations/stages.h"
#include "game/rewards/GameEventDef_rewards.h"
#include "game/tutorial/TeachingManager.h"
#include "tests/peer/Played.h"

namespace {

// The fight of the third stage, about to end: its first win has a gift of its own.
class FightResult : public Newcomer {
 protected:
  // The account gets its experience and its third stage before the fight is started, and the start
  // is finished before the screen is made, so the screen finds a running fight of stage 1-3-1.
  void SetUp() override {
    Newcomer::SetUp();
    // The hero waits for the team's next level.
    Visit([](auto& account) {
      account.GainHeroExp(account.Hero(account.Team(1).main_sn_1), 1000);
      account.OpenStage(1, 3, 1);
    });
    LanguageStringTable::Init();
    // This switch is global. The fixture needs the server's answers, so it goes online here, and
    // the destructor goes offline again for whatever test runs next.
    GameGlobalVariables::m_bOfflineMode = false;
    SystemSetting::auto_add_firends = 0;
    GameDataSystem::own::m_last_selected_friend = nullptr;
    AppNetworkSystem::PlayStageStart(1, 3, 1, 1, "0", "0", caller.Call());
    Finish();
    GameDataSystem::ResetFightStage(1, 3, 1);
    screen = Copy(SceneLoader::LoadTemplate("FightResult"))->GetComponent<FightResultUIManager>();
    // The stage is switched off before the component is put on it, so no real battle has to run.
    // The tests need the instance for the screen to end and for HasLeft to look at.
    const auto stage = SceneObject::Make("stage");
    stage->SetActive(false);
    StageCharSystem::instance = stage->AddComponent<StageCharSystem>();
    // The numbers are copied out of the event, so they can still be read when it is gone. They are
    // the old level followed by the new one.
    Listen(&caller, Event::FIGHTER_TEAM_LEVEL_UP, [this](GameEvent& event) { levels = *event.iDataArray; });
    Run(0.1);
  }
  ~FightResult() override { GameGlobalVariables::m_bOfflineMode = true; }

  // Finish completes the exchange with the server that the event sets off, so a caller finds the
  // answer already stored. Without a server the event is dispatched directly instead.
  void End(EventName result) {
    dispatchEvent(result);
    Finish();
  }
  // Leaving isn't complete when the button's handler returns, so a tenth of a second passes before
  // the look. Asking therefore moves the time on as well.
  static bool HasLeft() {
    Run(0.1);
    return !StageCharSystem::instance;
  }

  Ref<FightResultUIManager> screen;
  std::vector<int> levels;
};

TEST_F(FightResult, ShowsWhatAWinHasBrought) {
  // Both amounts are taken before the end of the fight, because the gains are checked as
  // differences from them.
  const int gold = GameDataSystem::game_gold(), money = GameDataSystem::game_money();
  End(Event::GAME_WIN);
  EXPECT_TRUE(screen->winAnim->active());
  // The button has to stay away at 2.7 seconds and be there at 3.1. Other tests run 3.1 seconds
  // for the same reason before they press it.
  Run(2.7);
  EXPECT_FALSE(screen->objButtonCommit->active()) << "the answer came at once, but nobody has seen who won";
  // The result is settled by the first event. A defeat reported after the win must not bring up
  // the advice for losers.
  End(Event::GAME_OVER);  // too late
  Run(0.4);
  EXPECT_TRUE(screen->objButtonCommit->active());
  EXPECT_FALSE(screen->fightLoseTip->active());

  screen->OnClickCommit_FightWinAwards();
  EXPECT_TRUE(screen->nodeFirstClearReward1->object().active());
  EXPECT_FALSE(screen->awardsUI->object().active());
  screen->OnClickCommit_FirstClearReward();
  EXPECT_FALSE(screen->nodeFirstClearReward1->object().active());
  // The bars and numbers of the awards panel need this time to reach their final state.
  Run(3);
  const auto& awards = *screen->awardsUI;
  EXPECT_EQ(GameDataSystem::game_gold(), gold + 30);
  EXPECT_EQ(awards.labelTeamExp->text(), "Team experience: [C4E08A]42[-]");
  std::set<std::string> amounts;
  // The texts go into a set, so it doesn't matter which cell holds the money or what else was won.
  for (const auto& label : awards.gridAward->object().GetComponentsInChildren<UILabel>()) amounts.insert(label->text());
  EXPECT_TRUE(amounts.contains("x" + std::to_string(GameDataSystem::game_money() - money)));
  EXPECT_FALSE(awards.labelTip->object().active());
  EXPECT_EQ(awards.memberUnit[0]->m_CharLvLabel->text(), "Lv 2") << "his bar has gone round once";
  EXPECT_FALSE(awards.memberUnit[1]->object().active());

  // The old and the new level are announced here, but the screen stays. It leaves when
  // FIGHT_RESULT_INVITE arrives, which the test sends in place of the level window.
  screen->OnClick_ToNext();
  EXPECT_EQ(levels, std::vector({1, 2}));
  EXPECT_FALSE(HasLeft()) << "the window of the new level is open";
  dispatchEvent(Event::FIGHT_RESULT_INVITE);
  EXPECT_TRUE(HasLeft());
}

// Whoever has turned the music off doesn't hear it, and the fanfare of a new level isn't drowned out.
TEST_F(FightResult, HasMusicThatMakesWayForANewLevel) {
  SceneObject::Make("sounds")->AddComponent<SoundManager>();
  SceneObject::Make("menu")->AddComponent<MenuSoundManager>();
  // The clip is looked up through the menu's sound manager, so both managers have to exist before
  // this is called.
  const auto plays = [](const char* name) {
    return SoundManager::IsMusicPlaying(MenuSoundManager::instance->GetAudioClip(name));
  };
  End(Event::GAME_WIN);
  EXPECT_TRUE(plays("WIN"));
  Run(5);
  screen->OnClick_Confirm();
  Run(9);
  // This makes sure that a new level was really announced. Otherwise the silence checked next
  // would say nothing about making way for it.
  EXPECT_FALSE(levels.empty());
  EXPECT_FALSE(plays("WIN_LOOP"));
}

TEST_F(FightResult, ThanksForABossTwice) {
  // Stages are numbered from 1, so the count of stages is also the number of the last one. Its
  // fight replaces the one that SetUp started.
  const int boss = GameDataSystem::GetChapterData(1)->stage_cnt;
  Visit([boss](auto& account) { account.OpenStage(1, boss, 1); });
  AppNetworkSystem::PlayStageStart(1, boss, 1, 1, "0", "0", caller.Call());
  Finish();
  GameDataSystem::ResetFightStage(1, boss, 1);
  End(Event::GAME_WIN);
  Run(3.1);
  screen->OnClickCommit_FightWinAwards();
  EXPECT_TRUE(screen->nodeFirstClearReward1->object().active());
  // The same handler closes both gifts. The first call goes from the first gift to the second, and
  // the next call goes on to the awards.
  screen->OnClickCommit_FirstClearReward();
  EXPECT_FALSE(screen->nodeFirstClearReward1->object().active());
  EXPECT_TRUE(screen->nodeFirstClearReward2->object().active());
  EXPECT_TRUE(screen->nodeFirstClearReward2->labelBarNumber->text().starts_with("5 /")) << "with what has just come";
  EXPECT_TRUE(screen->nodeFirstClearReward2->labelRewardTips->text().starts_with("Needed next: 20."))
      << "a whole ticket";
  screen->OnClickCommit_FirstClearReward();
  EXPECT_FALSE(screen->nodeFirstClearReward2->object().active());
  EXPECT_TRUE(screen->awardsUI->object().active());
}

TEST_F(FightResult, LetsWhoeverJoinsComeInFirst) {
  std::vector<std::string> joined;
  _GameEventCallback then;
  // The callback is kept instead of called, which holds the screen at the point where the newcomer
  // is shown. The awards have to wait until the test calls it.
  Listen(&caller, Event::SHOW_CHAR_ANIM, [&](GameEvent& event) {
    joined = *event.strDataArray;
    then = event.btn_yes_callback;
  });
  // The prepared answer replaces the server's own. Its log entry "+char,77,Char_QVMB0003,4" has to
  // come out as the single name Char_QVMB0003 in the event.
  server.Answer("PlayStageEndHandler", R"({"current_stage":"1-1-1","logs":["+char,77,Char_QVMB0003,4"]})");
  End(Event::GAME_WIN);
  Run(3.1);
  screen->OnClickCommit_FightWinAwards();
  screen->OnClickCommit_FirstClearReward();
  EXPECT_EQ(joined, std::vector<std::string>{"Char_QVMB0003"});
  EXPECT_FALSE(screen->awardsUI->object().active());
  then();
  EXPECT_TRUE(screen->awardsUI->object().active());
}

// Somebody joins after the second stage. It cannot be fought anew for him.
TEST_F(FightResult, BringsWhoJoinsAlsoWhenNoHandWasFollowed) {
  Visit([](auto& account) { account.OpenStage(1, 2, 1); });
  AppNetworkSystem::PlayStageStart(1, 2, 1, 1, "0", "0", caller.Call());
  Finish();
  GameDataSystem::ResetFightStage(1, 2, 1);
  // The tutorial step is left out before the win, so the character has to arrive without anybody
  // playing through it.
  TeachingManager::LeaveOut(static_cast<int>(TeachingDef::THIRD_STAGE_PLAY));
  End(Event::GAME_WIN);
  EXPECT_TRUE(GameDataSystem::GetCharByCid("Char_QVMC0104"));
}

TEST_F(FightResult, HasRoomForMuchLoot) {
  auto& awards = *screen->awardsUI;
  std::vector<Row<t_reward_item>> items;
  // At most 13 different items are taken, one of each. With a shorter table there are fewer, which
  // is why the cells are compared with the list and not with 13.
  for (const auto& item : GameDataSystem::m_item_data_list) {
    if (items.size() < 13)
      items.push_back(MakeRow(t_reward_item{.item_id = std::to_string(item->guid), .item_amount = 1}));
  }
  awards.Refresh({}, {}, 10, 0, 0, {}, {}, items);
  awards.object().SetActive(true);
  awards.PlayShowAnim();
  Run(6);
  const auto& panel = *awards.scrollViewAward->panel();
  const auto cells = awards.gridAward->cells();
  // The test stops here if cells are missing, since a loop over none of them would pass without
  // having checked anything.
  ASSERT_EQ(cells.size(), items.size());
  for (const auto& cell : cells) {
    // The cell's place is brought into the panel's coordinates and measured from the middle of its
    // region. With a panel 400 wide, a cell may lie less than 200 to either side; above and below,
    // 20 more are kept free.
    const Vec2 away(panel.object().ToLocal(cell->ToWorld(Vec3(0))) - Vec3(Vec2(panel.region()), 0));
    EXPECT_LT(std::abs(away.x), panel.width() / 2);
    EXPECT_LT(std::abs(away.y), panel.height() / 2 - 20);
  }
}

TEST_F(FightResult, HelpsAfterADefeat) {
  End(Event::GAME_OVER);
  EXPECT_TRUE(screen->loseAnim->active());
  Run(3.1);
  EXPECT_TRUE(screen->fightLoseTip->active());
  EXPECT_FALSE(screen->loseAnim->active());
  EXPECT_FALSE(screen->objBtnStrengthenEquip->active()) << "there is no workshop yet";
  screen->OnClick_Again();
  EXPECT_TRUE(HasLeft());
}

// Nobody meets him again, so there is no advice for the next time.
TEST_F(FightResult, EndsAlsoALostEncounterWithWhatItHasBrought) {
  GameGlobalVariables::m_bOfflineMode = true;
  GameGlobalMode::SetupGameMode(GameMode::ADV_MODE, 1);
  GameDataSystem::ResetFightStage(510, 1, 1);
  End(Event::GAME_OVER);
  Run(4.1);
  // A lost encounter goes through the same handler as a win on its way to the awards.
  screen->OnClickCommit_FightWinAwards();
  // The mode is global too, so it is put back as soon as the screen has made use of it.
  GameGlobalMode::SetupGameMode(GameMode::STAGE_MODE, 1);
  EXPECT_TRUE(screen->awardsUI->object().active());
  EXPECT_FALSE(Shown("awardsUI/Node - Title")) << "that is for winners";
  EXPECT_FALSE(screen->fightLoseTip->active());
}

TEST_F(FightResult, OffersTheHelperAsAFriend) {
  // The list of helpers has to be loaded first, because the selected friend is taken from its
  // front.
  EXPECT_EQ(Ask<PlayStageFriendHandler>([](auto& r) { r.team_id = 1; }), 1);
  GameDataSystem::own::m_last_selected_friend = GameDataSystem::m_stage_friends[0];
  End(Event::GAME_OVER);
  // With a helper selected, confirming asks about the friendship instead of leaving. The screen
  // then goes once the request has been answered, so the last check waits for that.
  screen->OnClick_Confirm();
  EXPECT_TRUE(screen->inviteFightFriend->active());
  screen->OnClick_ConfirmFriend();
  EXPECT_TRUE(StageCharSystem::instance) << "the question has to reach him first";
  EXPECT_TRUE(Until([] { return !StageCharSystem::instance; }));
}

// One star for each condition that was met; what a stage doesn't ask for is granted.
TEST_F(FightResult, CountsStars) {
  // The limit is a time in seconds. A fight of this test stays below 1000, and no fight can end
  // within -1.
  const auto condition = [](bool met) {
    return MakeRow(StageConditionElement{.type = StageConditionEnum::通關時間, .condition_int = met ? 1000 : -1});
  };
  const auto stage = PlayStageStartHandler::m_stage_data;
  stage->condition_data = std::vector<Row<StageConditionElement>>{condition(false), condition(true)};
  End(Event::GAME_WIN);
  Run(2.1);
  // One condition is missed, one is met and the third doesn't exist, which makes two stars: index
  // 1 is lit and index 2 stays dark.
  EXPECT_TRUE(screen->starAnim[1]->active());
  EXPECT_FALSE(screen->starAnim[2]->active());
  EXPECT_EQ(screen->uiStageCondition[0].m_data, stage->condition_data[1]) << "those that were met come first";
}

TEST_F(FightResult, NeedsNoServer) {
  GameGlobalVariables::m_bOfflineMode = true;
  dispatchEvent(Event::GAME_WIN);
  Run(3.1);
  screen->OnClickCommit_FightWinAwards();
  // The gift is closed if it is shown and otherwise passed over, so the test holds with and
  // without one.
  if (screen->nodeFirstClearReward1->object().active()) screen->OnClickCommit_FirstClearReward();
  Run(1);
  EXPECT_TRUE(screen->awardsUI->labelTip->object().active());
  screen->OnClick_Confirm();
  EXPECT_TRUE(HasLeft());
}

}  // namespace
