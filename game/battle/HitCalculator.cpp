#include "game/battle/HitCalculator.h"

REGISTER(HitCalculator)

void HitCalculator::OnDestroy() {}
