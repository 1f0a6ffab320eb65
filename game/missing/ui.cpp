/*
 * Registers three types that come in through the includes of ui.h.
 */
#include "game/missing/ui.h"

REGISTER(SpecialActivityContent)
REGISTER(AdventureUIManager)
REGISTER(AdventureEvent_Base)
