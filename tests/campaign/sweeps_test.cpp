/*
 * Plays won stages again without a fight and looks at the panel that lists what the runs brought.
 * The fixture prepares stage 1-1-1 on the server for exactly three runs, refreshes the panel and
 * records which windows it asks for. A test then presses for one run or for several, completes the
 * server's answer and gives the list time to build up. The stage's row and its log are shared with
 * the store, so a changed price or star count takes effect at the next press.
 */
#include "engine/scenes/SceneLoader.h"
#include "game/app/GameEventDef_app.h"
#include "game/campaign/PlayQuicklyResultUI.h"
#include "game/campaign/StagePlayQuicklyUIManager.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/StringTable.h"
#include "game/missions/GameEventDef_missions.h"
#include "game/shops/GameEventDef_shops.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/upgrades/GameEventDef_upgrades.h"
#include "tests/peer/Played.h"

namespace {

class Sweeps : public Played {
 protected:
  void SetUp() override {
    Played::SetUp();
    SceneObject::PlaceAll(std::move(*SceneLoader::Make("CampaignScene")));
    panel = SceneObject::FindComponent<StagePlayQuicklyUIManager>();
    told.clear();
    for (const auto event :
         {Event::MESSAGE_BOX_SHOW, Event::VIP_BUY_RESOURCE, Event::VIP_BUY_RESET_STAGE, Event::VIP_CHECK_UNLOCK}) {
      GameEventManager::addEventListener(
          event,
          +[](GameEvent& evt) {
            // The name is noted before the callback runs, which keeps the order right if the
            // callback raises further events. The check for the privilege is granted at once, so
            // the runs it guards go ahead.
            told.push_back(evt.m_name);
            if (evt.m_name == Event::VIP_CHECK_UNLOCK) evt.btn_yes_callback();
          },
          false);
    }
    Pass(0.1f);
    panel->object().SetActive(true);
    row = GameDataSystem::GetStageData(1, 1, 1);
    Visit([this](auto& account) {
      auto& served = *account.StageLog(1, 1, 1);
      // Both limits come to three: three plays are left of the day's number, and the action points
      // pay for three. With a price of 6, for example, that would be 18 points.
      served.stage_star = 3;
      served.play_times_per_day = row->play_limit_per_day - 3;
      account.SetAmount("game_ap", 3 * row->cost_ap);  // just enough
    });
    log = GameDataSystem::GetAccountStageLog(1, 1, 1);
    // The panel reads the log and the points here, so this comes after the account has been
    // prepared.
    panel->Refresh(1, 1, 1);
  }

  Ref<StagePlayQuicklyUIManager> panel;
  Row<t_account_stage_log> log;
  Row<t_stage_data> row;
  static inline std::vector<EventName> told;
};

TEST_F(Sweeps, PlayAsOftenAsIsLeftAndShowEachRun) {
  EXPECT_TRUE(panel->btnQuicklyPlayMutli->activeSelf());
  panel->OnClick_PlayMultiTimes();
  Finish();
  EXPECT_EQ(log->play_times_per_day, row->play_limit_per_day);
  EXPECT_EQ(log->stage_star, 3);
  ASSERT_TRUE(panel->resultUI->object().active());
  // The runs appear one after another, and touches are locked until the last one is there.
  Pass(20);
  auto& runs = panel->resultUI->panelAward->object();
  EXPECT_EQ(runs.childCount(), 3);
  const auto things = runs.GetComponentsInChildren<ItemInfoUnit>();
  ASSERT_GE(things.size(), 3u);
  EXPECT_NE(things[0]->m_labelCount->text(), "");
  EXPECT_FALSE(panel->resultUI->lockTouch->active());
  panel->OnClick_CloseResult();
  panel->OnClick_PlayMultiTimes();
  // The privilege was checked for the first press alone. With no plays left, the second press asks
  // for more of them and goes no further.
  EXPECT_EQ(told, (std::vector{Event::VIP_CHECK_UNLOCK, Event::VIP_BUY_RESET_STAGE}));
}

TEST_F(Sweeps, ShowTheFirstRunWhole) {
  panel->OnClick_PlayOneTime();
  Finish();
  Pass(5);
  auto& runs = *panel->resultUI->panelAward;
  const auto paper = runs.object().child(0)->FindChild("Sprite - Row");
  // The position is the middle of the paper, so half its height leads to the upper edge. With a
  // view that starts at -200 and is 400 high, that edge may lie at 201 at most, one unit being
  // left for rounding.
  const float top = runs.object().ToLocal(paper->position()).y + paper->GetComponent<UIWidget>()->height() / 2;
  const Rect view = runs.panel()->view();
  EXPECT_LE(top, view.y + view.height + 1);
}

TEST_F(Sweeps, SayWhatIsMissing) {
  const int cost = std::exchange(row->cost_ap, 99999);
  panel->OnClick_PlayOneTime();
  // The price is still far too high at this press, yet the answer is a message and not an offer.
  // The stars are therefore checked before the price.
  log->stage_star = 2;
  panel->OnClick_PlayOneTime();
  row->cost_ap = cost;
  EXPECT_EQ(told, (std::vector{Event::VIP_BUY_RESOURCE, Event::MESSAGE_BOX_SHOW}));
  panel->Refresh(1, 1, 1);
  EXPECT_FALSE(panel->btnQuicllyPlay->activeSelf());
  EXPECT_FALSE(panel->nodeTickets->activeSelf());
}

TEST_F(Sweeps, MakeRoomForTheTeamsNewLevel) {
  // The listener can't capture anything, so the levels are static here as well.
  static std::vector<int> levels;
  GameEventManager::addEventListener(
      Event::FIGHTER_TEAM_LEVEL_UP, +[](GameEvent& evt) { levels = *evt.iDataArray; }, false);
  panel->resultUI->object().SetActive(true);
  List<Row<t_reward_info>> rewards;
  // One empty reward stands for a single run. The levels before and after are handed over
  // directly, so no server is needed.
  rewards.push_back(MakeRow(t_reward_info{}));
  panel->resultUI->ShowResult(rewards, 12, 13);
  Pass(5);
  EXPECT_EQ(levels, (std::vector{12, 13}));
  // The panel closes by itself, without anybody pressing its button.
  EXPECT_FALSE(panel->resultUI->object().active());
}

}  // namespace
