// The strength of teams and heroes as players see it. The server knows that of each hero; here it is only added up.
#pragma once

#include "game/data/records/team.h"

namespace FightPoint {

// ---- Teams of the account, as their heroes are now; what a team's row says may be old. Supporters bring only their
// skill, but in escorts and in the force war they count in full.
int GetStageTeamFightPoints();
int GetPvpbTeamFightPoints();
int GetPvpcTeamFightPoints();
int GetEscortTeamFightPoints(bool guard);
int GetGVGTeamFightPoints();

// ---- Any team, also of another player
int GetTeamFinalFightPoint(const Row<t_account_team>& a_now_team, bool a_b_full_point);

// ---- Single heroes. One that nobody has counts 0.
int GetCharFinalFightPoints(const std::string& a_char_sn);
inline int UpdateCharFightPoint(const std::string& a_char_sn) { return GetCharFinalFightPoints(a_char_sn); }
// As a main hero (1) with what the account adds, else as a supporter.
int GetCharFinalFightPointsByTeamPos(int main_pos, const std::string& a_char_sn, int plus_fight_points);

}  // namespace FightPoint
