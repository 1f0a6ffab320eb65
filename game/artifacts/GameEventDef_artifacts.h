// Artifacts and raids.
#pragma once

#include "game/app/GameEventManager.h"

namespace GameEventDef {

EVENT(ARTIFACT_FIGHT_MATCH_REFRESH);
EVENT(ARTIFACT_FIGHT_BLOOD_BOOK_REFRESH);
EVENT(ARTIFACT_ILLUSTRATION_MENU_SHOW);

}  // namespace GameEventDef
