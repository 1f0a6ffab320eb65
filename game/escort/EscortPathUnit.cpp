/*
 * Loads a road's picture, named after its number in two digits.
 */
#include "game/escort/EscortPathUnit.h"

#include "game/data/TwoDigits.h"

REGISTER(EscortPathUnit)

void EscortPathUnit::LoadingBGTex() { m_Path_BG->Load("path_pic" + TwoDigits(m_iPathId)); }
