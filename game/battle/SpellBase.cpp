/*
 * Registers the common base, which adds no behaviour of its own.
 */
#include "game/battle/SpellBase.h"

REGISTER(SpellBase)
