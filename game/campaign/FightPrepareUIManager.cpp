/*
 * Only registers the component; its code is in the header.
 */
#include "game/campaign/FightPrepareUIManager.h"

REGISTER(FightPrepareUIManager)
