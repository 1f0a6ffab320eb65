/*
 * Registers the component; its work is in the header's template.
 */
#include "game/pvp/CrossListMgr.h"

REGISTER(CrossListMgr)
