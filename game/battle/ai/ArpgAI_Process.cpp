/*
 * Each frame Update asks CheckPause, then carries out a pending restart, and only then lets
 * UpdateState do one step in the current state. A change of state or map just sets m_curr_state
 * and m_enter_state, so the new state's initial actions wait for a later step. Start has to come
 * before all this, since it fetches m_char_flags, which the steps use without asking.
 */
#include "game/battle/ai/ArpgAI_Process.h"

#include "game/battle/CharData.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/ai/ArpgAI_CharacterFlags.h"
#include "game/battle/ai/ArpgAI_CharacterFlagsCenter.h"
#include "game/battle/ai/ArpgAI_Parameters.h"
#include "game/battle/ai/ArpgAI_RoadMap.h"

REGISTER(ArpgAI_Process)

void ArpgAI_Process::StopCharacter() {
  SetEnabled(false);
  m_reset_flag = true;
}

void ArpgAI_Process::Start() {
  m_char_flags = object().GetOrAdd<ArpgAI_CharacterFlags>();
  m_char_flags->Initial();
  ArpgAI_CharacterFlagsCenter::AddToGroupList(m_char_flags->m_iGroupId, m_char_flags);
  const auto parameters = object().GetComponent<ArpgAI_Parameters>();
  // A map that ChangeRoadMap ordered before Start goes before the one in the parameters.
  if (parameters && !parameters->m_AI_RoadMap.empty() && !m_roadmap_ordered) m_roadmap_name = parameters->m_AI_RoadMap;
  Follow(m_roadmap_name);
}

void ArpgAI_Process::Update() {
  if (CheckPause()) {
    m_reset_flag = true;
    return;
  }
  if (std::exchange(m_reset_flag, false)) ChangeStateTo("");
  if (m_curr_state && !m_char_flags->m_freeze_flag) UpdateState();
}

bool ArpgAI_Process::CheckPause() const {
  const auto fight = StageCharSystem::instance;  // none on the way to the next block
  return !m_enable_flag || !m_RoadMap || !fight || !fight->IsGamePlaying() ||
         m_char_flags->m_char_data->m_power_explosion_processing_flag;
}

void ArpgAI_Process::UpdateState() {
  const auto road_map = m_RoadMap;  // what he does may bring him another one
  auto& state = *m_curr_state;
  if (std::exchange(m_enter_state, false)) {
    // The initial actions see 0, the others already one frame: with frames of 0.02 they find 0.02
    // in this step and 0.04 in the next.
    m_char_flags->m_state_timer = 0;
    for (auto& action : state.m_initial_actions) action.Try(*m_char_flags);
  }
  m_char_flags->m_state_timer += Time::delta;
  // An action that leads nowhere lets the loop go on, so several may be done in one frame. The
  // first one done that names a map or a state ends the step, and the map goes before the state.
  for (auto& action : state.m_actions) {
    if (!action.Try(*m_char_flags)) continue;
    if (!action.m_next_roadmap.empty()) {
      Follow(action.m_next_roadmap);
      return;
    }
    if (!action.m_next_state.empty()) return ChangeStateTo(action.m_next_state);
  }
}

// Without a name to the first one. He enters it in the next frame, also when he is in it already.
void ArpgAI_Process::ChangeStateTo(const std::string& state_name) {
  const auto state = m_RoadMap->GetState(state_name);
  if (!state) return;
  m_curr_state = state;
  m_enter_state = true;
}

bool ArpgAI_Process::Follow(const std::string& name) {
  const auto road_map = ArpgAI_RoadMap::Find(name);
  if (!road_map) return false;
  m_roadmap_name = name;
  m_RoadMap = road_map;
  // The old pointer belongs to the old map. If the new one has no state with a name, this stays
  // null and Update does nothing more.
  m_curr_state = nullptr;
  ChangeStateTo("");
  return true;
}

bool ArpgAI_Process::ChangeRoadMap(const std::string& road_map) {
  if (road_map.empty()) return false;
  // Before Start there is nobody to lead yet, so the name is only noted; true does not mean here
  // that such a map exists.
  if (!m_char_flags) {
    m_roadmap_name = road_map;
    m_roadmap_ordered = true;
    return true;
  }
  if (m_roadmap_name == road_map || !Follow(road_map)) return false;
  if (enabled()) GlobalCharGameEventMgr::DispatchMessage(&object(), "NoMoveState");
  return true;
}
