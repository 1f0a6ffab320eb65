#include "game/events/AdventureUIManager.h"

REGISTER(AdventureUIManager)
