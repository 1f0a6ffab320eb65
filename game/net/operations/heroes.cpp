/*
 * Enters the handlers for heroes under their numbers. There are no method bodies, because these
 * handlers add only types and settings and leave their answers to the inherited code.
 */
#include "game/net/operations/heroes.h"

#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(29, StrengthenCharHandler)
ENTER_HANDLER(31, StrengthenSpellHandler)
ENTER_HANDLER(33, RankUpCharHandler)
ENTER_HANDLER(34, StrengthenCharDestinyHandler)
ENTER_HANDLER(35, RandomLevelUpCharHandler)
ENTER_HANDLER(36, HeroExpLevelUpCharHandler)
ENTER_HANDLER(38, ChangePieceToCharHandler)
ENTER_HANDLER(42, ChangeMagicPiecesHandler)
ENTER_HANDLER(53, AccountWareHouseEquipHandler)
ENTER_HANDLER(54, AccountWareHouseSpellHandler)
ENTER_HANDLER(60, CharPieceToHeroPointsHandler)
