#include "game/net/operations/artifacts.h"

#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(62, FusionArtifactHandler)
ENTER_HANDLER(63, GetArtifactPiecesHandler)
ENTER_HANDLER(94, CheckBloodBooksHandler)
ENTER_HANDLER(194, PVP_AF_GetMyOpponent_Handler)
ENTER_HANDLER(195, PVP_AF_GetOpponentCharData_Handler)
ENTER_HANDLER(196, PVP_AF_StartMatch_Handler)
ENTER_HANDLER(197, PVP_AF_SaveMatchResult_Handler)
ENTER_HANDLER(198, PVP_AF_StartQuickMatch_Handler)
ENTER_HANDLER(199, PVP_AF_BuyPoints_Handler)
ENTER_HANDLER(200, PVP_AF_UseBlockFight_Handler)
ENTER_HANDLER(201, PVP_AF_BuyBlockFight_Handler)
