/*
 * Shows the name of the quality level once, as the panel starts.
 */
#include "game/lobby/QualityPanel.h"

#include "game/app/GameGlobalFunctions.h"

REGISTER(QualityPanel)

void QualityPanel::Start() {
  m_ui_level->SetText(GameGlobalFunctions::kQualityLevels.at(GameGlobalFunctions::s_quality_level));
}
