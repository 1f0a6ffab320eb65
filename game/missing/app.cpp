/*
 * Registers PowerExplosionProcess, which comes in through the headers that app.h includes.
 */
#include "game/missing/app.h"

REGISTER(PowerExplosionProcess)
