// Until nobody asks here any more.
#pragma once

#include "game/battle/stage/StageJsonManager.h"
#include "game/heroes/CharInfoUnit.h"
#include "game/heroes/UIKarma.h"
#include "game/inventory/ItemHintUnit.h"
#include "game/inventory/ItemInfoUnit.h"
#include "game/activities/SpecialActivityContent.h"
#include "game/events/AdventureEvent_Base.h"
#include "game/tutorial/TeachingManager.h"
#include "game/missing/data.h"
#include "game/heroes/CharKarmaInfoUnit.h"
#include "game/heroes/CharSkillInfoUnit.h"
