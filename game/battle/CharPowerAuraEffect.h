// A glow round a fighter whose power is full.
#pragma once

#include "game/game.h"

class CharPowerAuraEffect : public Component {
  COMPONENT(CharPowerAuraEffect, Component)
  FIELD(std::string, m_PowerAuraParticleId);

  OPERATION(EnablePowerAuraParticle);
  OPERATION(DisablePowerAuraParticle);

 private:
  void OnDestroy() override { DisablePowerAuraParticle(); }
  bool m_EnableFlag = false;
  Ref<SceneObject> m_PowerAuraParticleTransform;
};
