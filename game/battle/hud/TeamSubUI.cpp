/*
 * Shows up to two supporters and marks whose turn it is. Begin must run first: it takes the icons
 * and hides them. Each supporter made then takes the next free icon, and each call passes the turn
 * on.
 */
#include "game/battle/hud/TeamSubUI.h"

#include "game/battle/CharData.h"
#include "game/battle/StageCharSystem.h"

REGISTER(TeamSubUI)

void TeamSubUI::SetBright(bool bright) {
  m_char_icon->SetColour(bright ? Colour(1) : Colour(0.25f, 0.25f, 0.25f, 1));
  object().SetLocalScale(bright ? Vec3(1) : Vec3(0.9f, 0.9f, 1));
}

void TeamSubs::Begin(const std::array<Ref<TeamSubUI>, 2>& icons) {
  m_Subs = icons;
  for (const auto& icon : m_Subs) {
    icon->SetBright(icon == m_Subs[0]);
    icon->object().SetActive(false);
  }
}

void TeamSubs::OnSupportIconSet(const GameEvent& event) {
  const auto supporter =
      event.gameObj ? StageCharSystem::instance->m_roster.GetCharDataByTransform(event.gameObj) : nullptr;
  if (!supporter || m_iSubCounter >= m_Subs.size()) return;
  const auto& icon = m_Subs[m_iSubCounter++];
  icon->object().SetActive(true);
  icon->m_char_icon->Load(supporter->m_char_icon + "_h");
}

void TeamSubs::OnSupportCall(const GameEvent& event) {
  // Only a call by the one whose turn it is moves the turn.
  if (event.iData != m_iNowSubIndex) return;
  // Goes from 0 to 1 and back.
  m_iNowSubIndex = 1 - m_iNowSubIndex;
  // A lone supporter has no active neighbour, so the colours stay and he remains bright.
  if (!m_Subs[m_iNowSubIndex]->object().active()) return;
  for (const auto& icon : m_Subs) icon->SetBright(icon == m_Subs[m_iNowSubIndex]);
}
