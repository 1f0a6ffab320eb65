/*
 * Drives the battle screen from outside and reads back what the player would see. The Hud fixture
 * loads a yard scene and lets it settle; its tests then send an event or change game state, let
 * time pass, and look up labels, cameras and buttons in the scene. The waits are chosen to fall on
 * either side of a change, so their order and length are part of the checks. The countdown at the
 * end steps its frames itself, because its clock is a local object.
 */
#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "engine/world/Camera.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalMode.h"
#include "game/battle/CharData.h"
#include "game/battle/FightComponent.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/GameEventDef_duels.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/ai/ArpgAI_Center.h"
#include "game/battle/hud/BaseFightUI.h"
#include "game/battle/hud/FightUIManager.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/battle/hud/SpellPanel.h"
#include "game/data/GameDataSystem.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/LanguageStringTable.h"
#include "tests/app/App.h"

namespace {

TEST(FightClock, WritesMinutesAndSeconds) {
  // A negative time gives an empty text, not zeros. Minutes are not folded into hours: 6000 s is
  // 100 minutes, so the first field grows to three digits.
  const std::pair<int, std::string> cases[] = {{-1, ""}, {0, "00:00"}, {59, "00:59"}, {61, "01:01"}, {6000, "100:00"}};
  for (const auto& [seconds, text] : cases) EXPECT_EQ(BaseFightUI::ConvertToTimerString(seconds), text);
}

// The screen over two teams who fight.
class Hud : public App {
 protected:
  Hud() {
    // The assignment replaces the whole table. Char_A has an entry of his own; Char_QVMC0101 has
    // none, so his burst is named by the entry of the Speed element.
    LanguageStringTable::m_StringDict = {{"SPEED_bkw", {"Gale"}}, {"Char_A_bkW", {"One Last Joke"}}};
    Scenes::Load("FightYard");
    Run(0.2);
  }
  // The second number is what is left of the third: 700 of 1000 must fill the bar to 0.7.
  static void TellOfBoss(int hp) {
    dispatchEvent(Event::BOSS_DAMAGE, {.iDataArray = std::vector{int{ElementEffect::Skill}, hp, 1000, 4},
                                       .strDataArray = std::vector<std::string>{"QVMG0010", "Crooked Qu"}});
  }
};

TEST_F(Hud, ShowsWhoBurstsWhileTheWorldStandsStill) {
  const auto camera = SceneObject::Find("FightCutInManager")->GetComponent<Camera>();
  const auto name = SceneObject::Find("m_SkillTextLabel")->GetComponent<UILabel>();
  for (const auto& [hero, burst] : {std::pair("Char_A", "One Last Joke"), {"Char_QVMC0101", "Gale"}}) {
    EXPECT_FALSE(camera->IsOn());
    // At a thousandth of the usual speed the cut-in must still open and close within a second of
    // running, so it cannot wait on scaled time.
    Time::scale = 0.001f;
    dispatchEvent(Event::START_CUT_IN, {.iData = ElementEffect::Speed, .strData = hero});
    Run(0.3);
    EXPECT_TRUE(camera->IsOn()) << hero;
    EXPECT_EQ(name->text(), burst);
    // One second after its start the cut-in must be gone; the check at the head of the loop relies
    // on this for the second hero.
    Run(0.7);
  }
  EXPECT_FALSE(camera->IsOn());
}

TEST_F(Hud, ShowsTheBossUntilHeFalls) {
  TellOfBoss(700);
  Run(0.2);
  EXPECT_TRUE(Shown("m_AnimBossHp") && !Shown("m_ObjBossHp"));
  // The entrance gives way to the bar somewhere between 0.2 s and 1.3 s after the first news.
  Run(1.1);
  EXPECT_TRUE(!Shown("m_AnimBossHp") && Shown("m_ObjBossHp"));
  EXPECT_FLOAT_EQ(SceneObject::Find("m_boss_hp_sprite")->GetComponent<UISprite>()->fillAmount(), 0.7f);
  EXPECT_EQ(SceneObject::Find("m_boss_name_label")->GetComponent<UILabel>()->text(), "Crooked Qu");
  TellOfBoss(0);
  // An empty bar stays for a while: it is still there after 1.4 s and gone after 1.6 s.
  Run(1.4);
  EXPECT_TRUE(Shown("m_ObjBossHp"));
  Run(0.2);
  EXPECT_FALSE(Shown("m_ObjBossHp"));
}

TEST_F(Hud, HidesNumbersWhenTheLastBoutIsOver) {
  const auto numbers = SceneObject::Find("Camera - FightDamage")->GetComponent<Camera>();
  // No frame runs between the event and the reading, so the camera has to be switched while the
  // event is being dispatched.
  const auto after = [&](EventName event) {
    dispatchEvent(event);
    return numbers->enabled();
  };
  EXPECT_FALSE(after(Event::GAME_PAUSE));
  EXPECT_TRUE(after(Event::GAME_RESUME));
  GameGlobalMode::m_gameMode = GameMode::DUAL_MODE;
  // A result alone leaves the numbers on; they go only once m_bTurnOffDamageCamera is set as well.
  EXPECT_TRUE(after(Event::PVPB_RESULT));
  GameGlobalMode::m_bTurnOffDamageCamera = true;
  EXPECT_FALSE(after(Event::PVPB_RESULT));
}

TEST_F(Hud, LetsSkillsRestAfterTheirUse) {
  const auto hero = StageCharSystem::instance->m_roster.GetPlayer(0)->GetComponent<FightComponent>();
  const auto panel = SceneObject::FindComponent<SpellPanel>();
  const auto text = [](const auto& button) { return button->m_cd_time_label->text(); };
  // A skill cast by the hero himself would start a rest of its own and spoil the times measured
  // below.
  ArpgAI_Center::Instance->m_auto_spell = false;
  EXPECT_TRUE(RunUntil([&] { return Shown("m_SkillBtns 3"); }, 3));
  hero->m_skills.Fight_ClearSpellCd();
  // Skills count from 0, so this is the second button. After 0.05 s some 2.25 s are left, which
  // the label rounds up to 3.
  hero->m_skills.SetupSpellCD_NormalSkill(1, 2.3f);
  dispatchEvent(Event::SPELL_CD_REFRESH);
  Run(0.05);
  const auto& [first, second, third] = panel->m_SkillBtns;
  EXPECT_TRUE(first->IsReadyForPush() && third->IsReadyForPush() && !second->IsReadyForPush());
  EXPECT_EQ(text(second), "3");
  EXPECT_FALSE(second->object().GetComponent<UIButton>()->clickable());
  dispatchEvent(Event::SPELL_LOCK, {.bData = true, .gameObj = &hero->object()});
  // Together with the 0.05 s before, this outlasts the 2.3 s. The skill is ready again, but the
  // lock alone still keeps the button from being clicked.
  Run(2.4);
  EXPECT_TRUE(second->IsReadyForPush());
  EXPECT_FALSE(second->object().GetComponent<UIButton>()->clickable()) << "still locked";
  dispatchEvent(Event::SPELL_UNLOCK, {.bData = false, .gameObj = &hero->object()});
  EXPECT_TRUE(second->object().GetComponent<UIButton>()->clickable());

  second->CheckSpellCD(true);  // a newcomer's skills wait for a second
  Run(0.05);
  EXPECT_EQ(text(second), "1");
  EXPECT_FALSE(second->IsReadyForPush());
}

TEST_F(Hud, LetsTheHeroRestAfterARoll) {
  const auto panel = SceneObject::FindComponent<SpellPanel>();
  const auto& roll = panel->m_RollingBtn;
  const auto ready = [&] { return roll->object().GetComponent<UIButton>()->clickable(); };
  ASSERT_TRUE(RunUntil([] { return StageCharSystem::instance->IsGamePlaying(); }, 10));
  EXPECT_TRUE(ready());
  panel->OnRollingBtnClicked();
  // The rest after a roll ends between 0.5 s and 1.1 s; what is left at half a second is rounded
  // up to 1.
  Run(0.5);
  EXPECT_FALSE(ready());
  EXPECT_EQ(roll->m_cd_time_label->text(), "1");
  Run(0.6);
  EXPECT_TRUE(ready());
}

TEST_F(Hud, CastsByItselfWhenItMay) {
  const auto& fight = *StageCharSystem::instance;
  const auto panel = SceneObject::FindComponent<SpellPanel>();
  // Nobody presses a button here, so a running cooldown on the first skill shows that the hero
  // cast it himself.
  EXPECT_TRUE(RunUntil([&] { return fight.IsGamePlaying() && panel->m_SkillBtns[0]->IsCdCounting(); }, 10));
}

// A table has to be done in time.
TEST_F(Hud, CountsDownToADefeat) {
  const auto screen = SceneObject::FindComponent<FightUIManager>();
  // Both names refer to the same row, so the limit set on the next line also holds for the
  // selected stage.
  const auto stage = GameDataSystem::own::m_current_selected_stage_data = MakeRow<t_stage_data>();
  stage->time_limit = 6;
  int lost = 0;
  Listener caller;
  Listen(&caller, Event::GAME_OVER, [&](GameEvent&) { ++lost; });
  SceneObject::Make("clock")->AddComponent("GameDataUpdater");
  GameDataSystem::StartUpdate();
  GameDataSystem::ClearStageFightingTimer();
  GameDataSystem::SetStageFightingTimerEnable(true);
  TeamStageFightUI clock(*screen);
  clock.Start();
  const auto run = [&](float seconds) {
    // Update is called by hand after each frame, so the clock sees time move in steps of 0.05 s.
    for (float time = 0; time < seconds; time += 0.05f) {
      Frame::Run(0.05f);
      clock.Update();
    }
  };
  run(3);
  EXPECT_EQ(screen->m_limitTime_label->text(), "00:03");
  EXPECT_EQ(lost, 0);
  // About 8 s have now passed against a limit of 6. The clock was updated well beyond the limit,
  // yet defeat must be announced just once.
  run(5);
  EXPECT_EQ(lost, 1);
}

}  // namespace
