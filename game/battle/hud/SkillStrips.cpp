/*
 * Gives fighters a row of skill icons as icon events announce them, and counts their skills down
 * on it. An icon event pairs a fighter with the next free strip and keeps the pair in m_shown;
 * later handlers find strips through that list alone. A cast starts a countdown on the caster's
 * strip, while Synchronise overwrites the strips with the seconds left that the fight itself
 * holds. With m_duels the list is emptied for each newcomer, so he takes over the first strip.
 */
#include "game/battle/hud/SkillStrips.h"

#include "game/app/GameGlobalMode.h"
#include "game/battle/CharData.h"
#include "game/battle/FightComponent.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/GameEventDef_duels.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/battle/stage/GameEventDef_stage.h"
#include "game/data/GameDataSystem_heroes.h"

REGISTER(SkillStrips)

void SkillStrips::Awake() {
  for (const auto& strip : m_strips) strip->object().SetActive(false);
  Listen(this, m_opponents ? Event::OPPONENT_ICON_SET : Event::CHAR_ICON_SET, &SkillStrips::OnIconSet);
  Listen(this, m_opponents ? Event::SPELL_CASTING_BY_ENEMY : Event::SPELL_CASTING_BY_PLAYER, &SkillStrips::OnCast);
  Listen(this, Event::STAGE_READY, &SkillStrips::Synchronise);
  if (!m_opponents) Listen(this, Event::GAME_START, &SkillStrips::Synchronise);
  if (m_duels) Listen(this, m_opponents ? Event::OPPONENT_SKILL_SET : Event::CHAR_SKILL_SET, &SkillStrips::OnSkillSet);
  Listen(this, Event::PVP_GAME_ENDING, &SkillStrips::OnEnding);
}

void SkillStrips::OnIconSet(GameEvent& event) {
  const auto manager = StageCharSystem::instance;
  const auto data = event.gameObj ? manager->m_roster.GetCharDataByTransform(event.gameObj) : nullptr;
  if (!data || (m_duels && event.iData != 0)) return;
  // Emptied before the check for known fighters, so a duellist who is announced again gets his
  // icons set anew instead of being skipped, and always lands on strip 0.
  if (m_duels) m_shown.clear();
  const bool known = std::ranges::count(m_shown, event.gameObj, &Shown::fighter) > 0;
  if (known || m_shown.size() >= m_strips.size()) return;
  const auto strip = m_strips[m_shown.size()];
  strip->object().SetActive(true);
  m_shown.push_back({event.gameObj, strip});
  std::vector<std::string> icons;
  for (const int skill : data->GetNormalSpellIndexes_Enabled()) {
    // The size is read before the push, so the first enabled skill resets mask 0 and the second
    // mask 1, in step with the icons.
    strip->ResetMask(icons.size(), manager->GetChar_NormalSkill_SpellCD(event.gameObj, skill));
    icons.push_back(data->Get_NormalSkill_Icon(skill));
  }
  strip->SetCharSkillsIcon(icons, {}, GameDataSystem::GetSpellIdsOfChar(data->m_char_sn));
}

void SkillStrips::OnSkillSet(GameEvent& event) {
  OnIconSet(event);
  if (!m_opponents) Synchronise();  // of a rival one only knows what he has shown
}

void SkillStrips::OnCast(GameEvent& event) {
  for (const auto& [fighter, strip] : m_shown) {
    // The null check comes first, or an event without an object would match a pair whose fighter
    // is gone.
    if (!fighter || fighter != event.gameObj) continue;
    const auto data = StageCharSystem::instance->m_roster.GetCharDataByTransform(fighter);
    if (data) strip->StartCountDown(data->Get_NormalSkill_SpellIndex(event.strData));
  }
}

template <class F> void SkillStrips::ForEachCD(F call) const {
  for (const Shown& shown : m_shown) {
    const auto component = shown.fighter ? shown.fighter->GetComponent<FightComponent>() : nullptr;
    // Fighters who are gone, or have no data, are passed over; their strips stay as they are.
    if (!component || !component->GetCharData()) continue;
    for (const auto& spell : component->m_skills.GetSpellCdParams()) {
      call(shown.strip, component->GetCharData()->Get_NormalSkill_SpellIndex(spell->m_spellId), spell->m_spellCD);
    }
  }
}

void SkillStrips::Synchronise() {
  ForEachCD([](const Ref<UISkills>& strip, int skill, float left) { strip->SetCDTime(skill, left); });
}

// The war goes on at once.
void SkillStrips::OnEnding() {
  if (m_duels && GameGlobalMode::m_gameMode == GameMode::FORCE_WAR) return;
  ForEachCD([](const Ref<UISkills>& strip, int skill, float) { strip->StopCountDown(skill); });
}
