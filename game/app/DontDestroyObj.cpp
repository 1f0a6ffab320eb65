/*
 * Registers the component whose Awake keeps the whole tree of its object, from the root down,
 * across scene loads.
 */
#include "game/app/DontDestroyObj.h"

REGISTER(DontDestroyObj)
