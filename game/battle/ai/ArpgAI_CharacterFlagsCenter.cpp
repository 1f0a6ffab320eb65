#include "game/battle/ai/ArpgAI_CharacterFlagsCenter.h"

#include "game/battle/ai/ArpgAI_CharacterFlags.h"

namespace ArpgAI_CharacterFlagsCenter {

Ref<ArpgAI_CharacterFlags> GetComponent(const Ref<SceneObject>& fighter) {
  return fighter ? fighter->GetComponent<ArpgAI_CharacterFlags>() : nullptr;
}
void Clear() {}
void ResetGroupList() {}

}  // namespace ArpgAI_CharacterFlagsCenter
