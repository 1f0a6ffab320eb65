#include "game/activities/SpecialActivityContent.h"

REGISTER(SpecialActivityContent)
