/*
 * Lets the player pick one of three forces and confirm it. Opening it clears the pick, draws from
 * the data at hand, and draws again when the battle ranking has come. Nothing is joined here:
 * ClickYes sends FORCE_SELECT_FORCE, and whoever listens talks to the server.
 */
#include "game/forces/ForceSelectList.h"

#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/LanguageStringTable.h"
#include "game/forces/GameEventDef_forces.h"
#include "game/forces/IsDue.h"
#include "game/net/AppNetworkSystem_evolution.h"

REGISTER(ForceSelectList)

using GameDataSystem::OwnForce;

void ForceSelectList::OnEnable() {
  Pick(0);
  Refresh();
  AppNetworkSystem::CheckForceBalance();
  AppNetworkSystem::GetForceBattleRanking({this, &ForceSelectList::GetForceCallback});
}

void ForceSelectList::Refresh() {
  const auto& full = GameDataSystem::m_BlockForceIds;
  for (int i = 0; i < std::ssize(m_Mask); ++i) {
    // Places count from 0, forces from 1. OwnForce() is 0 for a newcomer, so it closes none of
    // them.
    const int force = i + 1;
    const bool closed = force == OwnForce() || std::ranges::find(full, force) != full.end();
    m_Mask[i]->SetActive(closed);
    m_BlockTips[i]->SetActive(!closed);
    const auto standing = Lookup(GameDataSystem::m_force_battle_ranking, force);
    // Only newcomers see the gift, on the force whose ranking is 3, the number of places. Without
    // a ranking row there is no gift.
    m_GiftIcon[i]->SetActive(OwnForce() == 0 && standing && standing->ranking == std::ssize(m_Mask));
  }
}

// The one way to change the pick, so that the question and the frame agree with it. 0 is no pick
// and hides both.
void ForceSelectList::Pick(int force_id) {
  m_SelectForce = force_id;
  m_CheckBtn->SetActive(force_id != 0);
  for (int i = 0; i < std::ssize(m_ForceIcon); ++i) m_ForceIcon[i]->SetActive(i + 1 == force_id);
}

void ForceSelectList::SelectForce(int force_id) {
  if (force_id == OwnForce()) return Pick(0);
  MenuSoundManager::PlaySound("SELECT2");
  Pick(force_id);
  const auto name = LanguageStringTable::GetText("FORCE_NO" + std::to_string(force_id));
  const char* const tip = OwnForce() == 0 ? "FORCE_SELECT_TIP" : "FORCE_SELECT_TIP_AGAIN";
  m_lbTip->SetText(LanguageStringTable::GetText(tip, name));
}

void ForceSelectList::ClickYes() {
  constexpr double kPause = 10;
  if (!IsDue(m_Time, kPause)) return ShowMessageBox(LanguageStringTable::GetText("FORCE_LIMIT_TIME"));
  // Kept aside, since Pick(0) clears m_SelectForce before the event goes out. A click that comes
  // too early returns above and leaves the pick standing.
  const int force = m_SelectForce;
  Pick(0);
  dispatchEvent(Event::FORCE_SELECT_FORCE, {.id = force, .bFlag = OwnForce() == 0});
}
