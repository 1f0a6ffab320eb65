/*
 * Registers an effect whose operation switches its own object off.
 */
#include "game/forces/ForceWarAniManager.h"

REGISTER(ForceWarAniManager)
