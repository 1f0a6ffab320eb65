/*
 * Puts a waiting hero's rest from TeamManager on his button, which is grey and deaf to taps
 * meanwhile.
 */
#include "game/battle/hud/TeamMemberUI.h"

#include "game/battle/CharData.h"
#include "game/battle/hud/TeamManager.h"
#include "game/data/StringTable.h"

REGISTER(TeamMemberUI)

void TeamMemberUI::Update() {
  if (!m_char_data) return;
  // Cut to whole seconds: 1.9 shows 1, and 0.9 already ends the wait. The negative answers count
  // as no wait.
  const int seconds = static_cast<int>(TeamManager::GetCDTime(m_char_data->m_id));
  if ((seconds >= 1) != m_start_cd_counting) SetCounting(seconds >= 1);
  if (m_start_cd_counting) {
    // The clock of the fallen stands still, so one who fell with a second or more left stays grey
    // under this text.
    const bool dead = TeamManager::GetDead(m_char_data->m_id);
    m_cd_time_label->SetText(dead ? StringTable::GetStringByKey("PLAYER_DEAD") : std::to_string(seconds));
  }
  TeamBtn_UI::Update();
}

void TeamMemberUI::SetCounting(bool counting) {
  m_start_cd_counting = counting;
  m_cd_time_label->object().SetActive(counting);
  SetTouchable(!counting);
  SetGrey(counting);
}
