/*
 * Registers the common base of the screens that StrengthenManager swaps.
 */
#include "game/upgrades/Strengthen_BaseUI.h"

REGISTER(Strengthen_BaseUI)
