#include "game/battle/PhysicalEffectBase.h"

REGISTER(PhysicalEffectBase)
