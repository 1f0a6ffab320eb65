/*
 * Registers the component; its Refresh is an empty body in the header.
 */
#include "game/heroes/CharKarmaInfoUnit.h"

REGISTER(CharKarmaInfoUnit)
