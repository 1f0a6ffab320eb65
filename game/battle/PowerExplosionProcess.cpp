#include "game/battle/PowerExplosionProcess.h"

#include "game/battle/CharData.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/FightComponent.h"

REGISTER(PowerExplosionProcess)

void PowerExplosionProcess::Initial() {}
bool PowerExplosionProcess::StartPreparePowerExplosionSkill(const Ref<SceneObject>&) { return false; }
void PowerExplosionProcess::ForceStartPowerSkillProcess() {}
bool PowerExplosionProcess::SpellCasting_PowerBurst() { return false; }
void PowerExplosionProcess::OnPowerBurstAnimationStart(int) {}
void PowerExplosionProcess::EndPowerSkillProcess() {}
