#include "game/battle/ai/ArpgAI_Center.h"

#include "game/battle/ai/ArpgAI_Process.h"

REGISTER(ArpgAI_Center)

void ArpgAI_Center::Awake() { Instance = this; }

void ArpgAI_Center::BindArpgAIProcess(const Ref<SceneObject>& fighter, const std::string& road_map) {
  if (fighter->GetComponent<ArpgAI_Process>()) return;
  fighter->AddComponent<ArpgAI_Process>()->m_roadmap_name = road_map;
}

void ArpgAI_Center::SetupCurrPlayer(const Ref<SceneObject>&) {}
