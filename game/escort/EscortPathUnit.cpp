#include "game/escort/EscortPathUnit.h"

REGISTER(EscortPathUnit)

void EscortPathUnit::LoadingBGTex() {
  m_Path_BG->Load((m_iPathId < 10 ? "path_pic0" : "path_pic") + std::to_string(m_iPathId));
}
