#include "game/net/operations/event_stages.h"

#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(103, GetChapterLordsDataHandler)
ENTER_HANDLER(104, GetChapterLordTexHandler)
ENTER_HANDLER(107, GetEventStageDataHandler)
ENTER_HANDLER(110, GetEventStageDailyBossDataHandler)
