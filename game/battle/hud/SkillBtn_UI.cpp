/*
 * Shows whether a spell can be cast: cooldown and lock have a mask each, and the button takes
 * clicks only while neither is on. CheckSpellCD reads the steered hero's remaining time and starts
 * or stops the countdown, which Update then runs down without asking him again.
 */
#include "game/battle/hud/SkillBtn_UI.h"

#include <cmath>

#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/StageCharSystem.h"
#include "game/data/records/items.h"

REGISTER(SkillBtn_UI)

void SkillBtn_UI::CheckSpellCD(bool global) {
  const auto& fight = StageCharSystem::instance;
  const auto hero = FightComponentCenter::GetComponent(fight->m_roster.GetCurrentPlayerTransform());
  if (!hero) return;
  const float whole = fight->GetPlayerSpellCD(m_spell_index);
  // Update divides by this value, so a negative time is replaced by 99.
  m_cd_timer_max = whole < 0 ? 99 : whole;
  m_cd_timer_current = hero->m_skills.IsSpellInCD(fight->GetPlayerSpellId(m_spell_index));
  // A global cooldown holds a ready spell for one second; a spell with 0.4 seconds left keeps its
  // 0.4.
  if (m_cd_timer_current <= 0 && global) m_cd_timer_max = m_cd_timer_current = 1;
  if (m_cd_timer_current > 0) {
    StartCooldown();
  } else {
    m_cd_timer_current = 0;
    StopCooldown();
  }
}

void SkillBtn_UI::Update() {
  // Until the stage is ready the countdown stands still, with its mask still on.
  if (!m_start_cd_counting || !m_on_stage_ready) return;
  // The frame that reaches 0 still draws an empty mask, and the next one ends the cooldown here.
  if (m_cd_timer_current <= 0) return StopCooldown();
  m_cd_timer_current = std::max(m_cd_timer_current - Time::delta, 0.0f);
  SetCdDisplay();
  m_BtnCDMask->SetFillAmount(m_cd_timer_current / m_cd_timer_max);
}

void SkillBtn_UI::SetCdDisplay() {
  m_cd_time_label->SetText(std::to_string(static_cast<int>(std::ceil(m_cd_timer_current))));
}

void SkillBtn_UI::StartCooldown() {
  m_start_cd_counting = true;
  SetCDMask(true);
  m_objCDFinish->SetActive(false);
}

void SkillBtn_UI::StopCooldown() {
  SetCdDisplay();
  m_start_cd_counting = false;
  SetCDMask(false);
  m_objCDFinish->SetActive(true);
}

void SkillBtn_UI::SetCDMask(bool shown) {
  m_bIsCD = shown;
  m_BtnCDMask->object().SetActive(shown);
  m_cd_time_label->object().SetActive(shown);
  object().GetComponent<UIButton>()->SetClickable(!m_bIsLock && !m_bIsCD);
}

void SkillBtn_UI::SetLockMask(bool locked) {
  m_bIsLock = locked;
  m_BtnLockMask->object().SetActive(locked);
  // Unlocking during a cooldown must not make the button clickable, so both states are asked here
  // as in SetCDMask.
  object().GetComponent<UIButton>()->SetClickable(!m_bIsLock && !m_bIsCD);
}

void SkillBtn_UI::SetSpellBgAndLight(const Row<t_item_data>& book) {
  static constexpr std::array kColours{"brown", "blue", "purple", "green"};
  if (!book || book->id_tag > 4) return;
  // A tag of 1 gives brown and 4 gives green. Tags below 1 count as 1, while those above 4 have
  // already left the background unchanged.
  m_Spell_Bg->SetSprite(std::string("skill_btn_") + kColours[std::max(book->id_tag, 1) - 1]);
}
