/*
 * Keeps the minds of a stage by the number of their group, so that a hit on one fighter gets into
 * the memory of the others.
 */
#include "game/battle/ai/ArpgAI_CharacterFlagsCenter.h"

#include "game/battle/ai/ArpgAI_CharacterFlags.h"

namespace ArpgAI_CharacterFlagsCenter {

namespace {

std::map<int, std::vector<Ref<ArpgAI_CharacterFlags>>> groups;

}  // namespace

Ref<ArpgAI_CharacterFlags> GetComponent(const Ref<SceneObject>& fighter) {
  return fighter ? fighter->GetComponent<ArpgAI_CharacterFlags>() : nullptr;
}

void ResetGroupList() { groups.clear(); }

void AddToGroupList(int group, const Ref<ArpgAI_CharacterFlags>& mind) {
  if (group >= 1) groups[group].push_back(mind);
}

void AlarmGroup(int group, const Ref<SceneObject>& attacker, const Ref<ArpgAI_CharacterFlags>& attacked) {
  // Numbers below 1 never get into the map, so a fighter without a group alarms nobody.
  for (const auto& member : Lookup(groups, group)) {
    if (!member || member == attacked) continue;
    member->UpdateTransform(ArpgAI_Enum::GROUP_ATTACKED_BY_TARGET, attacker);
    member->UpdateFlag(ArpgAI_Enum::GROUP_ATTACKED_BY_TARGET, true);
  }
}

void Alarm(const Ref<SceneObject>& fighter, const Ref<SceneObject>& attacker) {
  const auto mind = GetComponent(fighter);
  if (!mind) return;
  // Fighter and flag are separate entries: the checks take the fighter out when they ask, while
  // the flag stays up.
  mind->UpdateTransform(ArpgAI_Enum::ATTACKED_BY_TARGET, attacker);
  mind->UpdateFlag(ArpgAI_Enum::ATTACKED_BY_TARGET, true);
}

}  // namespace ArpgAI_CharacterFlagsCenter
