#include "game/missing/ui.h"

REGISTER(CharKarmaInfoUnit)
REGISTER(UIKarma)
REGISTER(SpecialActivityContent)
REGISTER(AdventureUIManager)
REGISTER(AdventureEvent_Base)
