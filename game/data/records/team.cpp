/*
 * Keeps a team's five slots in two forms, the named fields and the `team_sns` array, and makes
 * both agree. After a read the named fields fill the array; slot edits change the array first, and
 * FixTeamSnData then writes the fields and the pattern from it.
 */
#include "game/data/records/team.h"

namespace {

bool IsHero(const std::string& sn) { return !sn.empty() && sn != "0"; }

}  // namespace

void t_account_team::BuildTeamSns() {
  team_sns = {main_sn_1, main_sn_2, main_sn_3, sub_sn_1, sub_sn_2};
  FixTeamSnData();
}

void t_account_team::FixTeamSnData() {
  std::set<std::string> seen;
  for (auto& sn : team_sns) {
    // The serials 7, 7, "", 9, 0 become 7, 0, 0, 9, 0.
    if (!IsHero(sn) || !seen.insert(sn).second) sn = "0";
  }
  std::tie(main_sn_1, main_sn_2, main_sn_3, sub_sn_1, sub_sn_2) = std::tuple_cat(team_sns);
  BuildSnsPattern();
}

void t_account_team::BuildSnsPattern() {
  team_sns_pattern = Join(",", main_sn_1, main_sn_2, main_sn_3, sub_sn_1, sub_sn_2);
}

void t_account_team::Copy(const t_account_team& other) {
  const int kind = team_id;
  *this = other;
  team_id = kind;
  BuildTeamSns();
}

void t_account_team::ResetTeamSns(const Slots& sns) {
  team_sns = sns;
  FixTeamSnData();
}

std::string t_account_team::GetCharSn(int index) const {
  if (index < 0 || index >= 5 || team_sns[index].empty()) return "0";
  return team_sns[index];
}

void t_account_team::SetCharSn(int index, const std::string& sn) {
  // A hero already in an earlier slot stays there and leaves this one empty; from a later slot he
  // moves here.
  team_sns.at(index) = sn;
  FixTeamSnData();
}

void t_account_team::SwapCharSn(int index_1, int index_2) {
  std::swap(team_sns.at(index_1), team_sns.at(index_2));
  FixTeamSnData();
}

int t_account_team::GetCharPos(const std::string& sn) const {
  const auto found = std::ranges::find(team_sns, sn);
  return found == team_sns.end() ? 0 : static_cast<int>(found - team_sns.begin());
}

int t_account_team::GetTeamCount() const { return static_cast<int>(std::ranges::count_if(team_sns, IsHero)); }

t_account_team::Slots t_account_team::ConvertToTeamSnsArray_NoEmpty() const {
  Slots sns = team_sns;
  // The partition returns the empty slots behind the heroes: 0, 7, 0, 9, 0 becomes 7, 9, 0, 0, 0.
  std::ranges::fill(std::ranges::stable_partition(sns, IsHero), "0");
  return sns;
}
