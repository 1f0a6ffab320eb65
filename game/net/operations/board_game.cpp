#include "game/net/operations/board_game.h"

#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(306, GetRichDataHandler)
ENTER_HANDLER(307, GetRichRecordsHandler)
ENTER_HANDLER(308, RichRollDiceHandler)
ENTER_HANDLER(309, RichLuckyDiceHandler)
ENTER_HANDLER(310, RichSelectRoadHandler)
ENTER_HANDLER(311, ConfirmRichMissionRewardHandler)
ENTER_HANDLER(312, RichEnterTransportHandler)
ENTER_HANDLER(313, RichFinishLapHandler)
