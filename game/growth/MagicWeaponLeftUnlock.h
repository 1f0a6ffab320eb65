// The lamps around a weapon that hangs there still: one for each thing that it asks.
#pragma once

#include "game/game.h"

class MagicWeaponLeftUnlock : public Component {
  COMPONENT(MagicWeaponLeftUnlock, Component)
  FIELD(std::vector<Ref<SceneObject>>, m_AllObjLock);
  FIELD(std::vector<Ref<SceneObject>>, m_AllObjUnlock);
  FIELD(std::vector<Ref<SceneObject>>, m_AllObjUnlockEffect);

  void RefreshData(const std::vector<bool>& met);
  void SetUnlockEffect(bool shown);
};
