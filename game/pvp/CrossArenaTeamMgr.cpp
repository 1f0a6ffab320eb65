/*
 * Fills fifteen cells, three teams of five, and the fight points of each team and of all together.
 * The player's own teams come from the game data, those of others from a server text that is
 * parsed into one flat list. In a bout that list holds both sides one after the other, and
 * LoadSide adds element bonuses and results before ShowTeams draws the chosen side.
 */
#include "game/pvp/CrossArenaTeamMgr.h"

#include "engine/scenes/SceneCompletion.h"
#include "engine/ui/Markup.h"
#include "game/app/Number.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/pvp/CrossArenaMemberUnit.h"
#include "game/ui/stringExtensionMethods.h"

REGISTER(CrossArenaTeamMgr)
SPARE_WIDGETS(CrossArenaTeamMgr);

using LanguageStringTable::GetText;

// Indices in the flat lists rest on these: a side takes 15 entries, a team 5.
static constexpr int kPlaces = 5, kTeams = 3, kHeroes = kPlaces * kTeams;

void CrossArenaTeamMgr::SetFightPoints(const std::array<int, 3>& points) {
  const auto write = [](const Ref<UILabel>& label, const char* text, int number) {
    label->SetText(GetText(text, stringExtensionMethods::CoverWithYellowBBCode(Number(number))));
  };
  write(m_labelTeamFightPointTeam01, "PVPB_35_BATTLE_POINT", points[0]);
  write(m_labelTeamFightPointTeam02, "PVPB_35_BATTLE_POINT", points[1]);
  write(m_labelTeamFightPointTeam03, "PVPB_35_BATTLE_POINT", points[2]);
  write(m_labelTeamFightPointAll, "CROSS_ARENA_ALL_TEAM_FIGHT_POINTS", points[0] + points[1] + points[2]);
}

void CrossArenaTeamMgr::LoadAccountTeamData() {
  std::array<int, kTeams> points{};
  for (int team = 0; team < kTeams; ++team) {
    const auto own = GameDataSystem::GetFightTeam(TEAM_TYPE::CROSS_ARENA_TEAM_A + team);
    for (int i = 0; i < kPlaces; ++i) {
      const auto hero = GameDataSystem::GetChar(own->team_sns[i]);
      // A place without a hero is refreshed too, so that the cell doesn't keep the one it showed
      // before; it adds no points.
      Cells(team)[i]->Refresh(hero);
      if (hero) points[team] += hero->fight_points;
    }
    // The sum is written back to the team as well as shown, so loading also updates its
    // fight_points.
    own->fight_points = points[team];
  }
  SetFightPoints(points);
}

// ---- Others

void CrossArenaTeamMgr::ShowPlayer(const std::string& name, int level, int vip) {
  m_labelPlayerName->SetText(Markup::Harmless(name));
  m_labelLevel->SetText(GetText("CROSS_ARENA_LEVEL_NUMBER", level));
  m_labelVip->SetText(std::to_string(vip));
}
void CrossArenaTeamMgr::LoadOppTeamData(const std::string& text, const std::string& name, int level, int vip) {
  ShowPlayer(name, level, vip);
  ShowTeams(GameDataSystem::ParseTeamData_PreMatch(text), 0);
}
void CrossArenaTeamMgr::LoadOppTeamData_Second(const std::string& text, const std::string& name, int level, int vip) {
  // The parser hands back the results of the bout too; this view has no use for them.
  List<int> results;
  ShowPlayer(name, level, vip);
  ShowTeams(GameDataSystem::ParseTeamData_FinalMatch(text, results), 0);
}

// Draws 15 members beginning at first. For the right side first is 15, so i = 7 takes members[22]
// and puts it in the second team's third place. An empty list or a missing member gives a blank
// record, which overwrites the old cell and counts for no points.
void CrossArenaTeamMgr::ShowTeams(const Members& members, int first) {
  std::array<int, 3> points{};
  for (int i = 0; i < kHeroes; ++i) {
    const auto member = members.empty() ? nullptr : members[first + i];
    Cells(i / kPlaces)[i % kPlaces]->Refresh(member ? *member : t_cross_arena_team_data());
    if (member) points[i / kPlaces] += member->fight_points;
  }
  SetFightPoints(points);
}

// Each team meets the other side's team of the same letter.
void CrossArenaTeamMgr::LoadSide(const std::string& text, const std::string& name, int side) {
  List<int> results;
  const auto members = GameDataSystem::ParseTeamData_FinalMatch(text, results);
  const auto team_of = [&](int of_side, int team) {
    // Side 1, team 2 begins at 15 + 10 = 25 and ends before 30; its opponents begin at 10.
    const auto first = members.begin() + of_side * kHeroes + team * kPlaces;
    return Members(std::vector(first, first + kPlaces));
  };
  for (int team = 0; team < kTeams && members; ++team) {
    const auto opponents = team_of(1 - side, team);
    for (const auto& member : team_of(side, team)) {
      // The bonuses have to be set before ShowTeams, since the cells read them from the members.
      if (member) member->element_bonus = GameDataSystem::GetElementBonus(member, opponents);
    }
    // Panels without result pictures still get their bonuses.
    if (m_winSprite.empty()) continue;
    // A result of 1 is a win for side 0, and any other value one for side 1. With a 1, side 0 gets
    // true == true, won, and side 1 gets true == false, lost.
    const bool won = (results[team] == 1) == (side == 0);
    m_winSprite.at(team)->SetActive(won);
    m_loseSprite.at(team)->SetActive(!won);
  }
  m_labelPlayerName->SetText(Markup::Harmless(name));
  ShowTeams(members, side * kHeroes);
}
