/*
 * Fills one row of the fight list with the robbers' name, strength, result and heroes.
 */
#include "game/escort/EscortGuardFightTeam.h"

#include "engine/ui/Markup.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/net/operations/escort_guard.h"

REGISTER(EscortGuardFightTeam)

void EscortGuardFightTeam::SetRobTeam(const EscortRobTeamData& team) {
  m_labelTeamName->SetText(Markup::Harmless(team.name));
  m_labelTeamFightPoints->SetText(LanguageStringTable::GetText("FORCE_TEAM_FIGHT_POINT", team.fight_points));
  // Below zero the guards have won; zero counts as lost.
  m_objFightWin->SetActive(team.match_result < 0);
  m_objFightLose->SetActive(team.match_result >= 0);
  // Main heroes first, then the two subs: m_Members must stand in this order.
  const std::array sns{team.main_sn_1, team.main_sn_2, team.main_sn_3, team.sub_sn_1, team.sub_sn_2};
  for (std::size_t i = 0; i < sns.size(); ++i) {
    const auto hero = GameDataSystem::GetChar(sns[i]);
    // Cells may be used again, so a hidden member has to be switched on as well as off.
    m_Members[i]->object().SetActive(hero != nullptr);
    if (!hero) continue;
    auto member = MakeRow(UITeamMemberData());
    member->now_char = hero;
    m_Members[i]->Refresh(member);
  }
}
