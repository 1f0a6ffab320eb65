/*
 * Adds health in figures to the team button and, in PvE mode, an alert when health runs low.
 */
#include "game/battle/hud/TeamMainPlayerUI.h"

#include "game/app/GameGlobalMode.h"
#include "game/app/Number.h"
#include "game/battle/CharData.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/data/GameDataSystem_tables.h"

REGISTER(TeamMainPlayerUI)

void TeamMainPlayerUI::SetUpHp() {
  TeamBtn_UI::SetUpHp();
  m_hp_label->SetText(Number(static_cast<int>(m_hp)) + "/" + Number(static_cast<int>(m_max_hp)));
  if (!GameGlobalMode::IsPveMode()) return;
  const auto warning = GameDataSystem::GetGameCostData("player_dead_warning");
  // The table holds a percentage: 30 means below 0.3 of the maximum. Without the row it is a
  // fifth.
  const bool low = m_hp < m_max_hp * (warning ? warning->_value * 0.01f : 0.2f);
  // Sent only when the state flips, in either direction.
  if (std::exchange(m_low_hp_alert, low) != low) dispatchEvent(Event::PLAYER_DEAD_ALERT, {.bFlag = low});
}
