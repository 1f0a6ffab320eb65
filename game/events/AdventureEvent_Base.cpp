#include "game/events/AdventureEvent_Base.h"

REGISTER(AdventureEvent_Base)
