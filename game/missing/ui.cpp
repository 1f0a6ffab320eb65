#include "game/missing/ui.h"


REGISTER(CharInfoUnit)
REGISTER(UISkills)
REGISTER(UIKarma)
REGISTER(ItemHintUnit)
REGISTER(ItemInfoUnit)
REGISTER(SpecialActivityContent)
REGISTER(AdventureUIManager)
REGISTER(AdventureEvent_Base)
