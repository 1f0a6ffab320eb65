// Shoots where the caster looks, and its kin who shoot at a target, in a fan or all around.
#pragma once

#include "game/battle/SpellEmitterBase.h"

class StraightForward_Shooting : public SpellEmitterBase {
  COMPONENT(StraightForward_Shooting, SpellEmitterBase)
  bool SpellEmitting() override;

 protected:
  // A volley for each angle, in degrees to the caster's right.
  bool ShootAll(ParticleMoveType move_type, std::initializer_list<float> angles);
  void Shooting(ParticleMoveType move_type, const Vec3& direction) const;
};

class StraightForward_Target : public StraightForward_Shooting {
  COMPONENT(StraightForward_Target, StraightForward_Shooting)
  bool SpellEmitting() override;
};

class FanAttack_Shooting3 : public StraightForward_Shooting {
  COMPONENT(FanAttack_Shooting3, StraightForward_Shooting)
  bool SpellEmitting() override;
};

class Around_8_Shooting : public StraightForward_Shooting {
  COMPONENT(Around_8_Shooting, StraightForward_Shooting)
  bool SpellEmitting() override;
};
