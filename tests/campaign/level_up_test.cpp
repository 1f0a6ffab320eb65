/*
 * Checks the window that tells of a new team level. Each test sends FIGHTER_TEAM_LEVEL_UP with the
 * old and the new level, lets time pass and reads the window's labels. Whether the event came from
 * a fight decides if closing the window sends FIGHT_RESULT_INVITE.
 */
#include "engine/scenes/SceneLoader.h"
#include "game/campaign/FighterTeamLevelUIMgr.h"
#include "game/campaign/GameEventDef_campaign.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/missions/GameEventDef_missions.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/MenuManager.h"
#include "tests/peer/Played.h"

namespace {

class LevelUp : public Played {
 protected:
  void SetUp() override {
    Played::SetUp();
    SceneObject::PlaceAll(std::move(*SceneLoader::Make("LevelUp")));
    window = SceneObject::FindComponent<FighterTeamLevelUIMgr>();
    Pass(0.1f);
    GameEventManager::addEventListener(
        Event::FIGHT_RESULT_INVITE, +[](GameEvent&) { ++invites; }, false);
  }
  void Open(int level, bool from_fight = false) {
    dispatchEvent(Event::FIGHTER_TEAM_LEVEL_UP, {.bFlag = from_fight, .iDataArray = std::vector{level - 1, level}});
  }
  bool IsShown() const { return window->m_window->active(); }

  Ref<FighterTeamLevelUIMgr> window;
  // Static because the listener is a plain function pointer and cannot capture the fixture.
  static inline int invites = 0;
};

TEST_F(LevelUp, ClosesOnceItHasBeenReadAndHandsBackToTheFight) {
  EXPECT_FALSE(IsShown());
  Open(31, true);
  // This skip comes too early, so the window is still open after 1.7 seconds. The event for level
  // 40 is then ignored, and 0.4 seconds later it has closed.
  window->OnClick_SkipLevelUpInfo();
  Pass(1.7f);
  EXPECT_TRUE(IsShown()) << "there is nothing to read yet";
  Open(40);
  EXPECT_EQ(window->m_NextLevel->text(), "31") << "the fight's own window stays";
  Pass(0.4f);
  EXPECT_FALSE(IsShown());
  EXPECT_EQ(invites, 1);

  Open(32);
  Pass(2);
  EXPECT_TRUE(window->m_objDetail->active());
  EXPECT_TRUE(TeachingManager::StandsBack()) << "a lesson would cover the button";
  MenuManager::HideShowingMenu();  // as the back key does
  Pass(0.1f);
  EXPECT_FALSE(IsShown());
  EXPECT_FALSE(TeachingManager::StandsBack());
  EXPECT_EQ(invites, 1) << "no fight waits";
}

TEST_F(LevelUp, TellsWhatTheLevelBrings) {
  const int now = GameDataSystem::game_ap(), most = GameDataSystem::game_ap_max();
  const int gift = GameDataSystem::GetGameCostData("team_level_up_ap_reward")->_value;
  Open(31);
  // The gift is already part of the current AP, so the old value is found by taking it off again.
  EXPECT_EQ(window->m_NowAp->text(), std::to_string(now - gift) + '/' + std::to_string(most));
  EXPECT_EQ(window->m_NewAp->text(), "[C4E08A]" + std::to_string(now) + '/' + std::to_string(most) + "[-]");
  // With the limit at 50, level 32 brings no gift, and the old value equals the current one.
  GameDataSystem::GetGameParameters("add_ap_level_limit")->front()->_value1 = 50;  // too early for a gift
  Open(32);
  EXPECT_EQ(window->m_NowAp->text(), std::to_string(now) + '/' + std::to_string(most));
}

}  // namespace
