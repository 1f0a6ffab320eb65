/*
 * Shows one past fight from the player's view: the opponent's server, name and total strength, and
 * who won. The strength isn't in the record and is summed from the team text.
 */
#include "game/pvp/CrossMyRecordListInterface.h"

#include "engine/ui/Markup.h"
#include "game/app/Number.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/LanguageStringTable.h"
#include "game/net/AppNetworkSystem_servers.h"
#include "game/ui/stringExtensionMethods.h"

REGISTER(CrossMyRecordListInterface)

void CrossMyRecordListInterface::Refresh(const Row<t_cross_arena_records_all_match>& info) {
  constexpr std::size_t kOwnHeroes = 15;
  m_info = info;
  List<int> results;
  const auto members = GameDataSystem::ParseTeamData_FinalMatch(info->team_data, results);
  int points = 0;
  // The opponent's heroes follow the player's own 15, so of 30 entries those from 15 to 29 count.
  // Empty places add 0, and a list of 15 or fewer gives 0.
  for (std::size_t i = kOwnHeroes; i < members.size(); ++i) points += members[i] ? members[i]->fight_points : 0;
  m_labelServerName->SetText(AppNetworkSystem::GetServerName(info->opponent_server_code));
  m_labelPlayerName->SetText(Markup::Harmless(info->username_b));
  m_labelAllFightPoints->SetText(LanguageStringTable::GetText(
      "CROSS_ARENA_ALL_TEAM_FIGHT_POINTS", stringExtensionMethods::CoverWithYellowBBCode(Number(points))));
  m_spriteWin->SetActive(info->win_flag == 1);
  // Every flag but 1 shows as a defeat.
  m_spriteLose->SetActive(info->win_flag != 1);
}
