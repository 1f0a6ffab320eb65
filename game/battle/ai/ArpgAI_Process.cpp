#include "game/battle/ai/ArpgAI_Process.h"

REGISTER(ArpgAI_Process)

void ArpgAI_Process::EnableComponent() {}
void ArpgAI_Process::DisableComponent() {}
void ArpgAI_Process::StartCharacter() { SetEnabled(true); }
void ArpgAI_Process::StopCharacter() { SetEnabled(false); }
void ArpgAI_Process::StartPause() { SetEnabled(false); }
void ArpgAI_Process::StopPause() { SetEnabled(true); }

bool ArpgAI_Process::ChangeRoadMap(const std::string& road_map) {
  return std::exchange(m_roadmap_name, road_map) != road_map;
}
