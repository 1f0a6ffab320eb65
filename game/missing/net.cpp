/*
 * Both functions are empty, so clearing or filling the list has no effect.
 */
#include "game/missing/net.h"

void FightingStageCenter::ClearCharAbLoadingList() {}
void FightingStageCenter::AddToCharAbLoadingList(const std::string&) {}
