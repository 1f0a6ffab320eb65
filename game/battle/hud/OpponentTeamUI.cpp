/*
 * Fills the opponent's fighter buttons and supporter places from events alone.
 */
#include "game/battle/hud/OpponentTeamUI.h"

#include "game/battle/GameEventDef_battle.h"
#include "game/battle/hud/GameEventDef_hud.h"

REGISTER(OpponentTeamUI)

void OpponentTeamUI::Awake() {
  m_supporters.Begin(m_Subs);
  // Hidden until an icon event names them, so a team of fewer than three shows no empty buttons.
  for (const auto& button : m_MemberBtn) button->object().SetActive(false);
  Listen(this, Event::OPPONENT_ICON_SET, [this](GameEvent& event) {
    // There are three buttons, so an index of 3 is dropped here before it can reach past the
    // array.
    if (!event.gameObj || event.iData < 0 || event.iData >= static_cast<int>(m_MemberBtn.size())) return;
    m_MemberBtn[event.iData]->object().SetActive(true);
    m_MemberBtn[event.iData]->SetFighter(event.gameObj);
  });
  Listen(this, Event::SUPPORT_SPELL_ICON_SET, [this](GameEvent& event) {
    if (!event.bData) m_supporters.OnSupportIconSet(event);
  });
  Listen(this, Event::SUPPORT_CALL, [this](GameEvent& event) {
    if (!event.bData) m_supporters.OnSupportCall(event);
  });
}
