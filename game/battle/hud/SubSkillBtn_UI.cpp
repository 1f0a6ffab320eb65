/*
 * Ties a skill button to a supporter's support spell. CheckSpellCD reads the spell's full and
 * remaining rest from his skills into the button's timers, and AntiSyncSpellCD writes the
 * remaining time back. Both look the supporter up afresh through his index and do nothing when
 * there is none.
 */
#include "game/battle/hud/SubSkillBtn_UI.h"

#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/StageCharSystem.h"

REGISTER(SubSkillBtn_UI)

Ref<FightComponent> SubSkillBtn_UI::Supporter() const {
  return FightComponentCenter::GetComponent(StageCharSystem::instance->m_roster.GetSupporter(m_supporter_index, true));
}

void SubSkillBtn_UI::CheckSpellCD(bool) {
  const auto supporter = Supporter();
  if (!supporter) return;
  const auto& fight = StageCharSystem::instance;
  const int skill = supporter->m_skills.GetSupportSpellIndex();
  m_cd_timer_max = fight->GetChar_NormalSkill_SpellCD(&supporter->object(), skill);
  // The result is kept as the time left, not as a yes or no: above 0 the spell still rests.
  m_cd_timer_current = supporter->m_skills.IsSpellInCD(fight->GetChar_NormalSkill_SpellId(&supporter->object(), skill));
  if (m_cd_timer_current > 0) {
    StartCooldown();
  } else {
    m_cd_timer_current = 0;
    StopCooldown();
  }
}

void SubSkillBtn_UI::StartCooldown() {
  // With nothing left to wait for, the base's countdown isn't begun.
  if (m_cd_timer_current != 0) SkillBtn_UI::StartCooldown();
}

void SubSkillBtn_UI::AntiSyncSpellCD() {
  if (const auto supporter = Supporter()) {
    supporter->m_skills.SetupSpellCD_NormalSkill(supporter->m_skills.GetSupportSpellIndex(), m_cd_timer_current);
  }
}
