/*
 * Works the fight's menu and its automatic buttons in an opened yard, by calling the buttons'
 * methods or sending events, and looks at widgets and global flags afterwards. Pausing has two
 * sources, the menu and a story, which share the flag m_bGamePause. The automatic settings are
 * static and outlast a test, which is why the fixture's destructor puts them back to 0.
 */
#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/app/GameEventDef_app.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/GameGlobalVariables.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/ai/ArpgAI_Center.h"
#include "game/battle/hud/AutoAttackInterface.h"
#include "game/battle/hud/FightOptionUIManager.h"
#include "game/battle/hud/OptionInterface.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/tutorial/GameEventDef_tutorial.h"
#include "tests/battle/Yard.h"

namespace {

class Options : public Yard {
 protected:
  Options() { Open(); }
  ~Options() override {
    // The assignment goes through a const reference, so a setting is a handle that writes to the
    // stored value, and copying it into the list does no harm.
    for (const auto& setting : {SystemSetting::auto_attack_on, SystemSetting::auto_spell_on}) setting = 0;
  }
};

TEST_F(Options, PauseAFightThatRuns) {
  SceneObject::FindComponent<OptionInterface>()->OnClickPause();
  EXPECT_TRUE(Shown("m_nodeOption1") && !Shown("m_nodeOption2"));
  EXPECT_TRUE(GameGlobalVariables::m_bGamePause);
  dispatchEvent(Event::GAME_PAUSE);  // as when the program loses its window
  EXPECT_TRUE(GameGlobalVariables::m_bGamePause);
  dispatchEvent(Event::GAME_RESUME);
  EXPECT_FALSE(Shown("m_GamePause") || GameGlobalVariables::m_bGamePause);

  dispatchEvent(Event::FIGHT_PAUSE);  // a story
  dispatchEvent(Event::GAME_PAUSE);
  EXPECT_TRUE(Shown("m_GamePause") && GameGlobalVariables::m_bGamePause);
  // The resume takes back the menu's pause alone; the one asked for by FIGHT_PAUSE remains, so the
  // flag stays set.
  dispatchEvent(Event::GAME_RESUME);
  EXPECT_TRUE(GameGlobalVariables::m_bGamePause) << "the story still waits";
}

TEST_F(Options, LeaveADecidedFightAlone) {
  EXPECT_TRUE(UIEvents::PlaceOf(Widget("m_PauseButton")));
  dispatchEvent(Event::ALL_STAGE_CLEAR);
  EXPECT_FALSE(UIEvents::PlaceOf(Widget("m_PauseButton"))) << "whoever left now would make his win a defeat";
  // The change is accepted, but the hero in slot 0 must still be the same half a second later.
  EXPECT_TRUE(Manager().m_hero_change.ChangePlayerTeam2());
  const Fighter winner = Manager().m_roster.GetPlayer(0);
  Run(0.5);
  EXPECT_EQ(Manager().m_roster.GetPlayer(0), winner) << "he is about to bow";
}

TEST_F(Options, AskWhoeverWouldWasteATry) {
  const auto menu = SceneObject::FindComponent<FightOptionUIManager>();
  _GameEventCallback yes;
  int left = 0;
  Listener caller;
  Listen(&caller, Event::MESSAGE_BOX_SHOW_YESNO, [&](GameEvent& box) { yes = box.btn_yes_callback; });
  Listen(&caller, Event::GAME_GIVE_UP, [&](GameEvent&) { ++left; });
  // Leaving the daily boss is asked about first, so left stays 0 until the box's callback runs; a
  // plain stage is left at once, which makes it 2.
  GameGlobalMode::SetupGameMode(GameMode::DAILY_BOSS_MODE, 1);
  menu->OnClick_ReturnMainMenu();
  EXPECT_EQ(left, 0);
  yes();
  EXPECT_EQ(left, 1);
  GameGlobalMode::SetupGameMode(GameMode::STAGE_MODE, 1);
  menu->OnClick_ReturnMainMenu();
  EXPECT_EQ(left, 2);
}

TEST_F(Options, DoNotOpenOnTheWayToTheNextBlock) {
  dispatchEvent(Event::PLAYER_ENTER_PORTAL);
  SceneObject::FindComponent<OptionInterface>()->OnClickPause();
  EXPECT_FALSE(GameGlobalVariables::m_bGamePause);
}

TEST_F(Options, MakeItLouder) {
  const auto menu = SceneObject::FindComponent<FightOptionUIManager>();
  const auto press = [&](const char* name) { menu->OnClick_SoundVolume(menu->m_nodeOption2->FindChild(name)); };
  // A step is 0.1 and the range ends at 0 and 1: 0.95 goes up to 1.0 instead of 1.05, stays there
  // at the next touch, then falls to 0.9. The label shows tenths, 10 and 9. Further down 0.05 ends
  // at 0, not below.
  SystemSetting::soundVolume = 0.95f;
  for (const auto& [button, volume, text] :
       {std::tuple("Btn - Inc", 1.0f, "10"), {"Btn - Inc", 1.0f, "10"}, {"Btn - Dec", 0.9f, "9"}}) {
    press(button);
    EXPECT_FLOAT_EQ(SystemSetting::soundVolume, volume);
    EXPECT_EQ(menu->m_labelSoundVolume->text(), text);
  }
  SystemSetting::soundVolume = 0.05f;
  press("Btn - Dec");
  EXPECT_EQ(SystemSetting::soundVolume, 0);
}

TEST_F(Options, LetHeroesFightByThemselves) {
  const auto buttons = SceneObject::FindComponent<AutoAttackInterface>();
  const auto& minds = *ArpgAI_Center::Instance;
  const auto expect = [&](bool attack, bool spell, bool stored_spell, const char* when) {
    const std::array states{minds.m_auto_search, minds.m_auto_spell, SystemSetting::auto_spell_on == 1};
    EXPECT_EQ(states, (std::array{attack, spell, stored_spell})) << when;
    for (const auto& [button, picture] :
         {std::pair(buttons->m_AutoButton, attack ? "auto_attack_on" : "auto_attack_off"),
          {buttons->m_AutoSpellButton, spell ? "auto_spell_on" : "auto_spell_off"}}) {
      EXPECT_EQ(button->object().GetComponent<UISprite>()->spriteName(), picture) << when;
    }
  };
  buttons->OnAutoSpellClick();
  expect(true, true, true, "who casts also attacks");
  buttons->OnAutoAttackClick();
  expect(false, false, false, "who doesn't attack doesn't cast");
  buttons->OnAutoAttackClick();
  expect(true, false, false, "attacks alone");

  // steps refers to the entry in the table itself, so the new levels count from the following
  // touch on.
  auto& steps = GameDataSystem::own::m_vip_unlock_set_dict[VIP_TYPE::AUTO_PLAY_SPELL];
  steps = MakeRow<t_vip_unlock_set>();
  steps->AddData(MakeRow(t_vip_unlock_data{.vip_level = 3, .team_level = 30}));
  buttons->OnAutoSpellClick();
  expect(true, false, false, "not yet allowed");
  EXPECT_TRUE(Shown("m_LabelUnlockSpell"));
  Run(3);
  EXPECT_FALSE(Shown("m_LabelUnlockSpell"));
  // The stored wish and what the heroes do are separate: starting a fight while spells are locked
  // must not erase the wish.
  SystemSetting::auto_spell_on = 1;
  dispatchEvent(Event::GAME_START);
  EXPECT_EQ(SystemSetting::auto_spell_on, 1) << "the wish is kept";
}

}  // namespace
