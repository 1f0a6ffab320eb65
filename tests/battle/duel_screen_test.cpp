/*
 * Loads a duel and compares what the screen shows with the state behind it: countdown, pause
 * button, power bars, skill masks, the opponent's name and the supporter icons. The fixture loads
 * the scene anew for each test, which then sets static state or dispatches events and reads
 * labels, scales and fill amounts. Where the screen changes with time, Run or RunUntil has to
 * stand between the change and the check; names and supporter icons are expected to be right as
 * soon as the event has been dispatched.
 */
#include "engine/ui/UILabel.h"
#include "game/app/GameGlobalVariables.h"
#include "game/battle/CharData.h"
#include "game/battle/FightComponent.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/GameEventDef_duels.h"
#include "game/battle/PowerManager.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/battle/hud/OpponentTeamUI.h"
#include "game/battle/hud/SkillStrips.h"
#include "game/battle/hud/TeamSubUI.h"
#include "game/battle/stage/GameEventDef_stage.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_social.h"
#include "tests/battle/Yard.h"

namespace {

class DuelScreen : public Yard {
 protected:
  // The second after loading lets the scene's objects start before a test looks for them.
  DuelScreen() {
    Scenes::Load("DuelYard");
    Run(1);
  }
};

TEST_F(DuelScreen, CountsDownUntilThereIsAResult) {
  // The timer counts up while the label counts down. Stopping just past 1.5 keeps half a second
  // away from the next whole one, so the length of a frame cannot change the number shown.
  ASSERT_TRUE(RunUntil([] { return Manager().m_duels.GetPvpTimer() > 1.5f; }));
  EXPECT_EQ(Text("m_uiLabel"), "89");
  dispatchEvent(Event::PVPB_RESULT);
  // A countdown still running would have left 89 by now, so the unchanged text proves that the
  // result has stopped it.
  Run(1);
  EXPECT_EQ(Text("m_uiLabel"), "89");
}

TEST_F(DuelScreen, IsDecidedWhenTimeIsUp) {
  ASSERT_TRUE(RunUntil([] { return Manager().IsGamePlaying(); }));
  TakeMinds();
  // With their minds taken the fighters do not settle the duel themselves, so the clock has to end
  // it, and 95 leaves some room beyond the 89 seen above.
  EXPECT_TRUE(RunUntil([] { return !Manager().IsGamePlaying(); }, 95));
  EXPECT_TRUE(GameGlobalVariables::m_bGameResult) << "whoever left now would make his win a defeat";
  // The button stays for a moment after play has ended and is gone three seconds later.
  EXPECT_TRUE(Shown("m_PauseButton"));
  Run(3);
  EXPECT_FALSE(Shown("m_PauseButton"));
}

TEST_F(DuelScreen, ShowsBothSides) {
  PowerManager::m_bPlayerEnable = false;
  PowerManager::SetPlayerPower(1500);
  PowerManager::SetEnemyPower(0);
  Run(1 / 60.0);
  // Half the width for 1500 means that a full bar stands for 3000; the tolerance of 0.1 is worth
  // 300 on that scale.
  EXPECT_NEAR(SceneObject::Find("PvpPowerUI 1")->localScale().x, 0.5f, 0.1f);
  EXPECT_NEAR(SceneObject::Find("PvpPowerUI 2")->localScale().x, 0, 0.1f);
  const auto opponents = SceneObject::Find("OpponentTeamUI")->GetComponent<OpponentTeamUI>();
  for (const auto& button : opponents->m_MemberBtn) EXPECT_TRUE(button->object().active() && button->GetCharData());
}

TEST_F(DuelScreen, ShadesTheSkillsThatRest) {
  TakeMinds();
  ASSERT_TRUE(RunUntil([] { return Manager().IsGamePlaying(); }));
  const auto strips = SceneObject::Find("TeamPanel")->GetComponent<SkillStrips>()->m_strips;
  ASSERT_EQ(strips.size(), 3u);
  for (const auto& strip : strips) {
    // Gives each mask a full length of 5 without starting a rest: skills that are not cast still
    // show 0 below.
    for (int skill = 0; skill < 3; ++skill) strip->ResetMask(skill, 5);
  }
  const auto shade = [&](int fighter, int skill) {
    return strips[fighter]->m_Skills[skill]->FindChild("Sprite - Mask")->GetComponent<UISprite>()->fillAmount();
  };
  const auto hero = Manager().m_roster.GetPlayer(1);
  const auto data = Manager().m_roster.GetCharDataByTransform(hero);
  // The second spell belongs to none of the skills and must shade nothing.
  for (const auto& spell : {data->Get_NormalSkill_SpellId(2), std::string("S_Nothing")}) {
    dispatchEvent(Event::SPELL_CASTING_BY_PLAYER, {.strData = spell, .gameObj = hero});
  }
  Run(1);
  // One of five seconds has gone: (5 - 1) / 5 = 0.8.
  EXPECT_NEAR(shade(1, 2), 0.8f, 0.01f);
  // One sum covers the same fighter's other skills and the same skill of another fighter.
  EXPECT_EQ(shade(1, 0) + shade(1, 1) + shade(0, 2), 0);

  const auto fighter = hero->GetComponent<FightComponent>();
  fighter->m_skills.Fight_ClearSpellCd();
  fighter->m_skills.SetupSpellCD_NormalSkill(0, 2);
  dispatchEvent(Event::STAGE_READY);
  Run(0.5);
  dispatchEvent(Event::PVP_GAME_ENDING);
  Run(0.5);
  // The rest of 2 is measured against the mask's 5. Half a second leaves 1.5, and 1.5 / 5 = 0.3;
  // had the ending not stopped it, the next half second would have led to 0.2.
  EXPECT_NEAR(shade(1, 0), 0.3f, 0.01f) << "it has stopped";
}

TEST_F(DuelScreen, NamesTheOtherPlayer) {
  using namespace GameDataSystem;
  own::m_pvpb_opponent_team = MakeRow<t_account_team>();
  // The guid picks the row, and Ann comes first so that simply taking the first row would fail.
  m_pvpb_opponent_team->guid = "2";
  own::m_pvpb_match_opponents_data =
      Rows<t_pvpb_groupdata>({{.guid = "1", .username = "Ann"}, {.guid = "2", .username = "Bob"}});
  own::m_now_revenge_opp_name = "Cy";
  dispatchEvent(Event::OPPONENT_ICON_SET);
  EXPECT_EQ(Text("m_opponent_name_label"), "Bob");
  // The name for a revenge now wins although the match data is still there.
  GameGlobalVariables::m_bRevengeModeFlag = true;
  dispatchEvent(Event::OPPONENT_ICON_SET);
  EXPECT_EQ(Text("m_opponent_name_label"), "Cy");
}

TEST_F(DuelScreen, LightsUpTheSupporterWhoComesNext) {
  const auto opponents = SceneObject::Find("OpponentTeamUI")->GetComponent<OpponentTeamUI>();
  const auto bright = [&] {
    std::string marks;
    // Just a scale of exactly 1 counts as bright, so "*-" means that the first icon is lit and the
    // second is not.
    for (const auto& icon : opponents->m_Subs) marks += icon->object().localScale().x == 1 ? '*' : '-';
    return marks;
  };
  const auto somebody = Manager().m_roster.GetFirstEnemy();
  dispatchEvent(Event::SUPPORT_SPELL_ICON_SET, {.bData = false, .gameObj = somebody});
  // In these events bData tells the sides apart: false is the opponents', true the player's own.
  dispatchEvent(Event::SUPPORT_CALL, {.iData = 0, .bData = false});
  EXPECT_EQ(bright(), "*-") << "he is alone";
  dispatchEvent(Event::SUPPORT_CALL, {.iData = 1, .bData = false});
  dispatchEvent(Event::SUPPORT_SPELL_ICON_SET, {.bData = false, .gameObj = somebody});
  dispatchEvent(Event::SUPPORT_CALL, {.iData = 0, .bData = true});
  EXPECT_EQ(bright(), "*-") << "the own side's";
  dispatchEvent(Event::SUPPORT_CALL, {.iData = 0, .bData = false});
  EXPECT_EQ(bright(), "-*");
}

}  // namespace
