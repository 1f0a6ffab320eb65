/*
 * Checks the buttons of the team, where button 0 belongs to the hero being steered. The tests
 * click a button to swap heroes, lower the leader's health to see when the panel asks for a
 * change, and set up a friend to see whether the call button appears. All of them read the state
 * back from the panel's own widgets and events.
 */
#include "engine/ui/UILabel.h"
#include "engine/ui/UITweener.h"
#include "game/battle/CharData.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/battle/hud/TeamManager.h"
#include "game/battle/hud/TeamPanel.h"
#include "game/battle/stage/StageConfig.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/tutorial/TeachingManager.h"
#include "tests/battle/Yard.h"

namespace {

class TeamButtons : public Yard {
 protected:
  TeamButtons() {
    Open();
    TakeMinds();
    panel = SceneObject::Find("TeamPanel")->GetComponent<TeamPanel>();
    // Each alert adds one character, an exclamation mark when the flag is set and a dot when it is
    // cleared, so a test can compare the whole sequence at once.
    Listen(panel.get(), Event::PLAYER_DEAD_ALERT, [this](GameEvent& event) { alerts += event.bFlag ? '!' : '.'; });
  }
  const std::string& Who(int button) const { return panel->m_MemberBtn[button]->GetCharData()->m_id; }
  // Gives the rest time shown on a button, or an empty string while the label is hidden.
  std::string Text(int button) const {
    const auto member = panel->m_MemberBtn[button]->object().GetComponent<TeamMemberUI>();
    return member->m_cd_time_label->object().active() ? member->m_cd_time_label->text() : "";
  }
  bool Pulses(int button) const { return panel->m_MemberBtn[button]->object().GetComponent<TweenScale>()->enabled(); }

  Ref<TeamPanel> panel;
  std::string alerts;
};

TEST_F(TeamButtons, ChangeTheHeroWhoRestsThen) {
  const auto leader = Who(0), second = Who(1), third = Who(2);
  panel->OnTeamBtn2Clicked();
  ASSERT_TRUE(RunUntil([&] { return Who(0) == second; }, 2));
  EXPECT_EQ(Who(1), leader);
  Run(0.5);
  EXPECT_EQ(Text(1), "14");
  EXPECT_FALSE(panel->m_MemberBtn[1]->object().GetComponent<UIButton>()->clickable());
  // The old leader now sits on this button and still rests, so a second click must change nothing
  // until the cooldown is cleared.
  panel->OnTeamBtn2Clicked();
  Run(0.5);
  EXPECT_EQ(Who(0), second);
  TeamManager::ClearCD();
  Run(0.05);
  EXPECT_EQ(Text(1), "");
  EXPECT_TRUE(panel->m_MemberBtn[1]->object().GetComponent<UIButton>()->clickable());
  EXPECT_EQ(Who(2), third);
}

TEST_F(TeamButtons, InviteToTakeOverBeforeTheHeroFalls) {
  CharData& leader = *panel->m_MemberBtn[0]->GetCharData();
  TeamManager::SetDead(Who(2));
  // The alert goes by a fifth of the health and is sent only on crossing it: 0.19 raises it, 0.18
  // adds nothing, 0.2 ends it and 0.1 raises it again. The added 0.01 keeps the 0.2 step just
  // above the line.
  for (const float part : {0.5f, 0.19f, 0.18f, 0.2f, 0.1f}) {
    leader.SetHp(leader.HpMaxFinal() * part + 0.01f);
    Run(0.05);
  }
  EXPECT_EQ(alerts, "!.!");
  EXPECT_TRUE(Pulses(1));
  EXPECT_FALSE(Pulses(2)) << "the dead invite nobody";
}

TEST_F(TeamButtons, ShowAFriendUntilHeHasBeenThere) {
  TeachingManager::Pass(TeachingDef::FIRST_STAGE_PLAY);
  struct {
    std::string id;
    bool called, shown;
  } const cases[] = {{"", false, false}, {"Char_QVMB0004", false, true}, {"Char_QVMB0004", true, false}};
  for (const auto& [id, called, shown] : cases) {
    StageConfig::SetupFriend(id, "0");
    GameDataSystem::own::m_called_friend = called;
    // The start of the game is sent anew for each case, so the panel decides again with the new
    // friend.
    dispatchEvent(Event::GAME_START);
    EXPECT_EQ(SceneObject::Find("m_CallFriendButton") != nullptr, shown) << id << called;
  }
}

}  // namespace
