#include "game/net/operations/warehouse.h"

#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(23, GetAccountWareHouseHandler)
ENTER_HANDLER(39, ChangePieceToEquipHandler)
ENTER_HANDLER(40, ChangePieceToSpellHandler)
ENTER_HANDLER(41, ChangePieceToFusionHandler)
ENTER_HANDLER(48, SellEquipHandler)
ENTER_HANDLER(49, SellSpellBookHandler)
ENTER_HANDLER(50, SellCharHandler)
ENTER_HANDLER(51, SellPieceHandler)
ENTER_HANDLER(52, SellTreasureHandler)
ENTER_HANDLER(59, UseStoreItemHandler)
