/*
 * Holds one registration; the shared helpers are templates and live wholly in the header.
 */
#include "game/app/EngineExtension.h"

REGISTER(DontDestroyObj)
