#include "game/net/operations/equipment.h"

#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(30, StrengthenEquipHandler)
ENTER_HANDLER(32, StrengthenArtifactHandler)
ENTER_HANDLER(43, ForgingEquipHandler)
ENTER_HANDLER(44, StarUpEquipHandler)
ENTER_HANDLER(45, EnchantingEquipHandler)
