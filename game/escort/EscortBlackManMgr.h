// A robber who jumps out at a cart, and is gone in his own smoke.
#pragma once

#include "engine/world/Animator.h"
#include "game/battle/ParticleUnit.h"

class EscortBlackManMgr : public Component {
  COMPONENT(EscortBlackManMgr, Component)
  FIELD(Ref<Animator>, m_BlackMan);
  FIELD(Ref<ParticleUnit>, Bomb);  // he lasts as long as it does

 private:
  void Start() override;
  void Go();
};
