/*
 * Gives a fighter the process that runs his road map, at most once, and hands the enemy on when
 * the player changes heroes.
 */
#include "game/battle/ai/ArpgAI_Center.h"

#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/ai/ArpgAI_CharacterFlags.h"
#include "game/battle/ai/ArpgAI_CharacterFlagsCenter.h"
#include "game/battle/ai/ArpgAI_Process.h"

REGISTER(ArpgAI_Center)

void ArpgAI_Center::BindArpgAIProcess(const Ref<SceneObject>& fighter, const std::string& road_map) {
  if (fighter->GetComponent<ArpgAI_Process>()) {
    return LogWarning(" component : ArpgAI_Process already exists ! " + fighter->name);
  }
  fighter->AddComponent<ArpgAI_Process>()->m_roadmap_name = road_map;
}

void ArpgAI_Center::SetupCurrPlayer(const Ref<SceneObject>& player) {
  const auto mind = ArpgAI_CharacterFlagsCenter::GetComponent(player);
  if (!mind) return;
  auto enemy = m_curr_char_flags ? m_curr_char_flags->m_current_enemy : nullptr;
  const auto fighter = FightComponentCenter::GetComponent(enemy);
  // A virtual enemy isn't handed on, nor one without a fight component. The new hero then has no
  // enemy at all, even if he had one of his own.
  if (!fighter || fighter->IsVirtualEnemy()) enemy = nullptr;
  mind->m_current_enemy = enemy;
  m_curr_char_flags = mind;
}
