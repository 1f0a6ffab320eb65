#include "game/battle/ValueEffectBase.h"

REGISTER(ValueEffectBase)

void ValueEffectBase::UpdateMultiAttack() {}
