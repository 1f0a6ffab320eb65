/*
 * Finds maps and states by name and decides whether an action may be done: Try puts its questions
 * through CheckLogic before it executes anything.
 */
#include "game/battle/ai/ArpgAI_RoadMap.h"

#include "engine/assets/Settings.h"
#include "game/battle/ai/ArpgAI_CharacterFlags.h"

bool ArpgAI_RoadMap_Action_Element::Try(ArpgAI_CharacterFlags& mind) {
  if (!m_enabled || !m_action_com || !CheckLogic(mind)) return false;
  // Noted before Execute, and it stays noted when Execute answers false.
  mind.m_currnt_action_element = this;
  return m_action_com.Execute(mind);
}

// No more questions are asked than needed: some change what he remembers.
bool ArpgAI_RoadMap_Action_Element::CheckLogic(ArpgAI_CharacterFlags& mind) const {
  if (m_logics.empty()) return true;
  for (auto& logic : m_logics) {
    if (!logic.m_enabled) continue;
    // With the gate the first no settles it, without it the first yes. For yes, no: the gate gives
    // false at the second, no gate gives true at the first. A question without m_logic_com counts
    // as no.
    if ((logic.m_logic_com && logic.m_logic_com.CheckLogic(mind)) != m_and_gate) return !m_and_gate;
  }
  // If all questions are disabled, this is true with the gate and false without.
  return m_and_gate;
}

Row<ArpgAI_RoadMap> ArpgAI_RoadMap::Find(const std::string& name) {
  const auto settings = engine::Settings::Get<ArpgAI_RoadMap_Settings>("ArpgAI_RoadMap_Settings");
  if (!settings) return nullptr;
  for (const auto& road_map : settings->m_List) {
    if (road_map && !name.empty() && road_map->name == name) return road_map;
  }
  return nullptr;
}

ArpgAI_RoadMap_State_Element* ArpgAI_RoadMap::GetState(const std::string& state_name) {
  for (auto& state : m_states) {
    if (!state.m_state_name.empty() && (state_name.empty() || state.m_state_name == state_name)) return &state;
  }
  return nullptr;
}
