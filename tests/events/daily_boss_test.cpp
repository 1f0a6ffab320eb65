/*
 * Fights the daily boss against a shortened clock, from the start request to the result window.
 * Begin loads what the fight needs, starts it through the server, changes the time limit and
 * enters the stage. One test lets the time run out and follows the damage to the announcements,
 * the single report, the prizes and the way back. The other kills the boss just before the end and
 * checks that the bell stays silent.
 */
#include "engine/ui/UILabel.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/hud/DailyBossStageFightUI.h"
#include "game/battle/hud/FightUIManager.h"
#include "game/battle/hud/OptionInterface.h"
#include "game/battle/stage/AppNetworkSystem_fights.h"
#include "game/data/GameDataSystem_social.h"
#include "game/events/DailyBossFightResultUIMgr.h"
#include "game/net/operations/fights.h"
#include "game/ui/GameEventDef_ui.h"
#include "tests/battle/Stages.h"

namespace {

class DailyBoss : public Stages {
 protected:
  void Begin(int seconds) {
    Ask("GetMarketShopDataHandler");
    // The clock counts the fight's time. It is made before the stage is loaded, so it has to be
    // kept across loads.
    const auto clock = SceneObject::Make("clock");
    clock->AddComponent("GameDataUpdater");
    clock->KeepAcrossLoads();
    GameDataSystem::StartUpdate();
    Ask("GetEventStageDailyBossDataHandler");
    const int boss = GameDataSystem::m_daily_boss_data->boss_stage_id;
    Ask("PlayStageFriendHandler");
    const auto helper = GameDataSystem::m_stage_friends[0];
    AppNetworkSystem::PlayEventDailyBossStart(200, boss, 1, helper->friend_guid, helper->main_sn_1, {});
    Finish();
    // The start has to be answered before this, as the row is read here. The new limit goes into a
    // row made from it and not into the one that was loaded, and it has to be set before the stage
    // is entered.
    StartedDailyBoss::m_stage_data = MakeRow(*StartedDailyBoss::m_stage_data);
    StartedDailyBoss::m_stage_data->time_limit = seconds;
    Enter(GameMode::DAILY_BOSS_MODE, 200, boss);
    // Both belong to the stage, so they are looked up after Enter.
    result = SceneObject::FindComponent<DailyBossFightResultUIMgr>();
    screen = SceneObject::FindComponent<FightUIManager>();
  }
  Ref<DailyBossFightResultUIMgr> result;
  Ref<FightUIManager> screen;
};

TEST_F(DailyBoss, PaysForTheDamageUntilTheTimeIsUp) {
  Begin(12);
  FightByItself();
  EXPECT_TRUE(screen->m_StageInfo_DailyBoss->active());
  EXPECT_FALSE(result->m_HideMask->active());
  ASSERT_TRUE(RunUntil([&] { return Manager().m_roster.GetBossHitedDamage() > 0; }, 10));
  // The digits stay in their labels when the animation is over, so they count just while it is
  // active.
  const auto announced = [&] {
    std::string digits;
    for (const auto& label : screen->m_label_number) digits += label->text();
    return screen->m_anim_damege->active() ? digits : "";
  };
  EXPECT_EQ(announced(), "");
  // One blow brings two prizes: they are told one after the other.
  FightComponentCenter::GetComponent(Manager().m_roster.GetBoss())->GetCharData()->m_behit_damage_total = 60000;
  EXPECT_TRUE(RunUntil([&] { return announced() == "1"; }, 2));
  EXPECT_TRUE(RunUntil([&] { return announced() == "5"; }, 2));

  ASSERT_TRUE(RunUntil([&] { return result->m_HideMask->active(); }, 20));
  // The fall comes when the result is already under way. It must not send a second report, which
  // the count of requests below makes sure of.
  dispatchEvent(Event::GAME_OVER);  // the last hero falls with the bell
  Finish();
  EXPECT_TRUE(RunUntil([&] { return result->m_ResultObj->object().active(); }, 3));
  EXPECT_EQ(result->m_title_label->text(), "A little smaller.");
  // The total starts from the 60000 set above, and further blows add to it, so just the first
  // digit is certain.
  EXPECT_TRUE(result->m_total_damage_label->text().starts_with("Damage: 6")) << result->m_total_damage_label->text();
  EXPECT_GT(std::ranges::count(StartedDailyBoss::m_damage_logs, ','), 10);
  EXPECT_EQ(std::ranges::count(server.requests(), "PlayDailyBossEndHandler", &peer::Server::Request::operation), 1);
  // A cell's own flag is asked, so that a hidden parent doesn't change the count. Two prizes were
  // announced, and two cells are filled.
  const auto paid = [](const auto& cell) { return cell->object().activeSelf(); };
  EXPECT_EQ(std::ranges::count_if(result->m_itemInfoUnit, paid), 2);

  int opened = 0;
  Listener caller;
  Listen(
      &caller, Event::EVENT_STAGE_PREPARE_SHOW, [&](GameEvent& evt) { opened = evt.id; }, true);
  Tap("Button - OnClickConfirmResult");
  EXPECT_TRUE(RunUntil([&] { return opened == 200; }, 60)) << "back to where it began";
}

TEST_F(DailyBoss, WhoFallsInTheLastSecondHasFallen) {
  Begin(12);
  int bells = 0;
  Listener caller;
  Listen(&caller, Event::DAILY_BOSS_TIMES_UP, [&](GameEvent&) { ++bells; });
  // The boss has to die before the limit of 12 seconds but so late that the burst outlasts it:
  // from 11, two more seconds lead to 13.
  ASSERT_TRUE(RunUntil([] { return GameDataSystem::GetStageFightingTimer() > 11; }, 20));
  FightComponentCenter::m_bPowerSpellWorking = true;  // a burst, which lasts longer than the time
  Manager().SetAllEnemyDead();
  Run(2);
  SceneObject::FindComponent<OptionInterface>()->OnClickPause();
  EXPECT_FALSE(GameGlobalVariables::m_bGamePause) << "nobody can leave it any more";
  // The fight can end once the burst is over. By then the time is long up, but the boss fell
  // before that, so no bell may ring.
  FightComponentCenter::m_bPowerSpellWorking = false;
  ASSERT_TRUE(RunUntil([&] { return result->m_HideMask->active(); }, 20));
  EXPECT_EQ(bells, 0);
}

}  // namespace
