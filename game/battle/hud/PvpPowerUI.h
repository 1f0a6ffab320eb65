// How much power a side has gathered for its next supporter. Grows from its pivot.
#pragma once

#include "game/battle/PowerManager.h"

class PvpPowerUI : public Component {
  COMPONENT(PvpPowerUI, Component)
  FIELD(bool, m_bIsPlayer) = true;

 private:
  void Update() override {
    const float ratio = m_bIsPlayer ? PowerManager::GetPlayerPowerRatio() : PowerManager::GetEnemyPowerRatio();
    const Vec3& scale = object().localScale();
    object().SetLocalScale({ratio, scale.y, scale.z});
  }
};
