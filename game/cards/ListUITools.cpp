/*
 * Answers short questions about heroes for lists: the colour letter of a rank, the sort key that
 * becomes a cell's name, strength, experience data and team membership. Most answers are read
 * straight from GameDataSystem with a plain fallback when a record is missing. Team membership
 * goes through two shared lists, which UpdateTeamData rebuilds before CheckInTeam searches them.
 */
#include "game/cards/ListUITools.h"

#include "engine/formats/Text.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"

namespace ListUITools {

std::string GetCharRankColor(int rank) {
  static const std::string colours = "gbpyr";  // from rank 2 on
  // Display rank 2 gives index 0 and so "g", 4 gives "p" and 6 gives "r"; ranks outside 2 to 6
  // fall back to "w".
  const int i = GameDataSystem::GetCharDisplayRank(rank) - 2;
  return i >= 0 && i < static_cast<int>(colours.size()) ? colours.substr(i, 1) : "w";
}

std::string SortingMethod(int level, int rank, int strengthen, int star, int element, SORTING_TYPE type) {
  // Values are subtracted from a ceiling so that higher ones sort first as text; the element stays
  // as it is. Nothing is padded, so keys compare field by field only while widths stay equal:
  // levels 0 to 899, ranks 1 to 10, stars 0 to 89. Level 50, rank 5, strengthen 3, star 2 and
  // element 1 give "94959761" by LV.
  const int l = 999 - level, r = 10 - rank, s = 99 - star, t = std::max(9 - strengthen, 0), e = element;
  switch (type) {
    case SORTING_TYPE::LV:
      return Join("", l, r, s, t, e);
    case SORTING_TYPE::STAR:
      return Join("", s, r, t, l, e);
    case SORTING_TYPE::ELEMENT:
      return Join("", e, r, s, t, l);
    case SORTING_TYPE::RANK:
      return Join("", r, l, s, t, e);
  }
  return "";
}

std::string SortingMethod_material(int level, int rank, int strengthen, int star, int element, int material) {
  // Material and rank are not inverted here, so their lowest values come first, ahead of the
  // level.
  return Join("", material, rank, 999 - level, 10 - star, std::max(9 - strengthen, 0), element);
}

void SetCharObjName(const Cell& cell, const std::string& hero_key, const std::string& level, const std::string& rank,
                    const std::string& strengthen, SORTING_TYPE type) {
  const auto def = GameDataSystem::GetCharacterDef(hero_key);
  cell->name = SortingMethod(ToInt(level), ToInt(rank), ToInt(strengthen), def ? def->star_up_type : 0,
                             def ? def->element : 0, type);
}

static int Read(const std::string& sn, int t_account_warehouse_char::*field) {
  const auto hero = GameDataSystem::GetChar(sn);
  return hero ? (*hero).*field : 0;
}
int GetCharStrength(const std::string& sn) { return Read(sn, &t_account_warehouse_char::strengthen); }

std::string CheckUpMoneySprite(int cost_type) {
  const auto cost = Lookup(GameDataSystem::m_market_cost_type, cost_type);
  return cost ? cost->cost_fieldname : "";
}

Row<t_exp_data> GetExpData(const std::string& hero_key, int level, int rank) {
  const auto def = GameDataSystem::GetCharacterDef(hero_key);
  const auto curve = def ? Lookup(GameDataSystem::m_exp_type_data, def->exp_type) : nullptr;
  return curve ? Lookup(curve->data_dict, rank, level) : nullptr;
}

// ---- Teams

void UpdateTeamData() {
  m_AllTeamMemberSnList.clear();
  m_DefaultTeamMemberSnList.clear();
  for (const auto& team : GameDataSystem::GetAllTeams()) {
    for (int i = 0; i < 5; ++i) {
      const auto sn = team->GetCharSn(i);
      // "0" marks an empty slot.
      if (sn == "0") continue;
      auto& all = m_AllTeamMemberSnList;
      // A hero may stand in several teams but is listed once.
      if (std::find(all.begin(), all.end(), sn) == all.end()) all.push_back(sn);
      if (team->team_id == GameDataSystem::m_now_team_id) m_DefaultTeamMemberSnList.push_back(sn);
    }
  }
}

bool CheckInTeam(const std::string& sn, bool& in_default_team) {
  in_default_team = false;
  // Answers before the lists are rebuilt; in_default_team is already false by then, so it is
  // defined on every path.
  if (!GameDataSystem::GetChar(sn)) return true;
  UpdateTeamData();
  const auto has = [&](const auto& list) { return std::find(list.begin(), list.end(), sn) != list.end(); };
  in_default_team = has(m_DefaultTeamMemberSnList);
  return has(m_AllTeamMemberSnList);
}
bool CheckInTeam(const std::string& sn) {
  bool in_default_team;
  return CheckInTeam(sn, in_default_team);
}

}  // namespace ListUITools
