/*
 * Keeps three things in step: the stored settings, the switches in ArpgAI_Center and the pictures
 * of the buttons. A click works out both values, stores them and hands them to Apply, which sets
 * the other two. CheckAutoStat goes the same way from the stored values but writes nothing back.
 * Events and the tutorial show or hide the buttons.
 */
#include "game/battle/hud/AutoAttackInterface.h"

#include "game/app/SystemSetting.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/ai/ArpgAI_Center.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/LanguageStringTable.h"
#include "game/tutorial/TeachingManager.h"

REGISTER(AutoAttackInterface)

void AutoAttackInterface::Awake() {
  const auto show = [this](EventName event, bool shown) {
    Listen(this, event, [=, this](GameEvent&) { ShowButtons(shown); });
  };
  show(Event::FUNCTION_UI_SHOW, true);
  show(Event::AUTO_PLAY_UI_SHOW, true);
  show(Event::FUNCTION_UI_HIDE, false);
  show(Event::AUTO_PLAY_UI_HIDE, false);
  // Apply passes over ArpgAI_Center while it has no instance, so the stored values are applied
  // once more when the game starts.
  Listen(this, Event::GAME_START, &AutoAttackInterface::CheckAutoStat);
  TeachingManager::RegisterTeachingBeginFuncByID(TeachingFuncID::SHOW_AUTO_BTN,
                                                 {this, &AutoAttackInterface::OnTutorialBeginAutoAttack});
  TeachingManager::RegisterTeachingFuncByID(TeachingFuncID::CLICK_AUTO_ATTACK,
                                            {this, &AutoAttackInterface::OnAutoAttackClick});
}

void AutoAttackInterface::Start() {
  m_LabelUnlockSpell->object().SetActive(false);
  CheckAutoStat();
}

// What is stored stays, also while it is not allowed any more.
void AutoAttackInterface::CheckAutoStat() {
  // Asked without a notice, as nobody clicked. With 1 stored for the spell and 0 for the attack,
  // both come out on if casting is allowed, and both off if not.
  const bool spell = SystemSetting::auto_spell_on == 1 && CheckAccountAutoSpellPermission(false);
  Apply(spell || SystemSetting::auto_attack_on == 1, spell);
}

void AutoAttackInterface::OnAutoAttackClick() {
  const bool attack = SystemSetting::auto_attack_on == 0;
  // Switching the fight off takes casting with it, and switching it on again does not bring that
  // back: from 1 and 1 a click leads to 0 and 0, the next to 1 and 0.
  const bool spell = attack && SystemSetting::auto_spell_on == 1;
  SystemSetting::auto_attack_on = attack;
  SystemSetting::auto_spell_on = spell;
  Apply(attack, spell);
}

void AutoAttackInterface::OnAutoSpellClick() {
  // Permission is asked only on the way to on, so switching off works without it and shows no
  // notice.
  const bool spell = SystemSetting::auto_spell_on == 0 && CheckAccountAutoSpellPermission(true);
  // Casting brings the fight along, but leaves it on when it goes: from 0 and 0 to 1 and 1, then
  // to attack 1 and spell 0.
  const bool attack = spell || SystemSetting::auto_attack_on == 1;
  SystemSetting::auto_attack_on = attack;
  SystemSetting::auto_spell_on = spell;
  Apply(attack, spell);
}

void AutoAttackInterface::Apply(bool attack, bool spell) {
  if (const auto& minds = ArpgAI_Center::Instance) {
    minds->m_auto_search = attack;
    minds->m_auto_spell = spell;
  }
  m_AutoButton->SetAutoAttackBG(attack);
  m_AutoSpellButton->SetAutoAttackBG(spell);
}

bool AutoAttackInterface::CheckAccountAutoSpellPermission(bool show_notice) {
  int vip_level = 0, team_level = 0;
  if (GameDataSystem::GetVipUnlockByType(VIP_TYPE::AUTO_PLAY_SPELL, vip_level, team_level)) return true;
  if (show_notice) {
    m_LabelUnlockSpell->SetText(LanguageStringTable::GetText("UI_VIP_UNLOCK", vip_level, team_level));
    m_LabelUnlockSpell->object().SetActive(false);
    m_LabelUnlockSpell->object().SetActive(true);  // its fade begins anew
  }
  return false;
}

void AutoAttackInterface::OnFinishTweenAutoSpellAlpha() { m_LabelUnlockSpell->object().SetActive(false); }

void AutoAttackInterface::ShowButtons(bool show) {
  m_AutoButton->object().SetActive(show);
  m_AutoSpellButton->object().SetActive(show);
}

// The player learns to switch it on.
void AutoAttackInterface::OnTutorialBeginAutoAttack() {
  if (const auto& minds = ArpgAI_Center::Instance) minds->m_auto_search = false;
  // The click that follows turns the stored value round, so it has to be 0 here; with 1 the
  // lesson's click would switch the fight off.
  SystemSetting::auto_attack_on = 0;
  m_AutoButton->SetAutoAttackBG(false);
  ShowButtons(true);
}
