/*
 * Registers the UIKarma component, whose class stands in the header.
 */
#include "game/heroes/UIKarma.h"

REGISTER(UIKarma)
