// Puts effects on the caster, or on his target.
#pragma once

#include "game/battle/SpellEmitterBase.h"

class OnPersonEmitter : public SpellEmitterBase {
  COMPONENT(OnPersonEmitter, SpellEmitterBase)
  bool SpellEmitting() override;

 protected:
  bool EmitOnTarget(const Ref<SceneObject>& fighter);
};

class OnTargetEmitter : public OnPersonEmitter {
  COMPONENT(OnTargetEmitter, OnPersonEmitter)
  bool SpellEmitting() override;
};
