/*
 * Turns the player's heroes into a sorted, filtered grid of entries and reports taps and holds by
 * serial. Refresh makes one entry per hero shown, marks those in the edited team or in another
 * team of the arena, and hands them to the grid, which fills its cells through SetValue. Bonds
 * come from a set that CheckRelatedKarma builds, so that has to run before Refresh.
 */
#include "game/teams/TeamMemberListMgr.h"

#include "engine/formats/Text.h"
#include "game/cards/HoldOnPress.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"

REGISTER(TeamMemberListMgr)

void TeamMemberListMgr::Awake() { customGrid->OnSetValue = {this, &TeamMemberListMgr::SetValue}; }

void TeamMemberListMgr::SetValue(Ref<SceneObject> cell, const GridEntry& entry) {
  const auto member = entry.As<UITeamMemberData>();
  cell->GetComponent<TeamMemberInterface>()->Refresh(member);
  cell->name = member->sortName;
  if (const auto press = cell->GetComponentInChildren<HoldOnPress>()) {
    press->onHold = {this, &TeamMemberListMgr::OnHold_Unit};
    press->onRelease = {this, &TeamMemberListMgr::OnRelease_Unit};
  }
}

void TeamMemberListMgr::OnHold_Unit(Ref<SceneObject> held) {
  const auto cell = held->GetComponentInParents<TeamMemberInterface>();
  // Passes the serial on while the finger is down; the release calls the same callback with an
  // empty one.
  if (cell && cell->ui_data()) onHoldMember(cell->ui_data()->now_char->sn);
}

void TeamMemberListMgr::OnClick_Unit(Ref<SceneObject> pressed) {
  const auto press = pressed->GetComponent<HoldOnPress>();
  // A long hold ends in a click as well, which must not change the team.
  if (press && press->WasLong()) return;  // he has only been looked at
  const auto cell = pressed->GetComponentInParents<TeamMemberInterface>();
  if (!cell || !cell->ui_data() || cell->ui_data()->inOtherCrossTeam) return;  // nobody fights twice
  onClickMember(cell->ui_data()->now_char->sn);
}

std::string TeamMemberListMgr::GetCharSn(int index) const {
  // Any index outside the list gives an empty serial, which callers have to expect.
  return index >= 0 && index < std::ssize(m_entries) ? m_entries[index]->now_char->sn : "";
}

void TeamMemberListMgr::Refresh(const Row<t_account_team>& curr_team, ElementDisplayType display_type,
                                SORTING_TYPE sort_type, bool resetPosition, int edit_teamID) {
  constexpr int kFirstCrossTeam = 2;
  const auto stands_in = [](const Row<t_account_team>& team, const std::string& sn) {
    return team && team->CheckInTeam(sn);
  };
  std::vector<Row<t_account_team>> others;
  // Ids below 2 skip the loop, so nobody counts as taken. For id 3 the teams at steps 0 and 2 are
  // added, A and C, and B is left out as the one being edited. This needs the three team types to
  // follow one another in number.
  for (int i = 0; i < 3 && edit_teamID >= kFirstCrossTeam; ++i) {
    if (edit_teamID != kFirstCrossTeam + i) {
      others.push_back(Lookup(GameDataSystem::m_team_dict, TEAM_TYPE::CROSS_ARENA_TEAM_A + i));
    }
  }

  m_entries.clear();
  m_anybodyIsFree = false;
  for (const auto& hero : GameDataSystem::GetWareHouseChars_List()) {
    const auto definition = GameDataSystem::GetCharacterDef(hero->cid);
    if (!definition) continue;
    const bool taken = std::ranges::any_of(others, [&](auto& team) { return stands_in(team, hero->sn); });
    // Counted before the filter by element, so that a tab without free heroes doesn't make it look
    // as if nobody were left.
    m_anybodyIsFree |= !taken;
    // The enum's order must match the elements' numbers in the data: Power 1, Skill 2, Speed 3.
    if (display_type != ElementDisplayType::All && definition->element != static_cast<int>(display_type)) continue;
    const auto entry = SetUITeamMemberData(hero, *definition, sort_type);
    entry->inTeam = stands_in(curr_team, hero->sn);
    entry->inOtherCrossTeam = taken;
    m_entries.push_back(entry);
  }
  std::ranges::stable_sort(
      m_entries, NameLess, [](auto& entry) -> auto& { return entry->sortName; });

  customGrid->GetListData().assign(m_entries.begin(), m_entries.end());
  customGrid->Refresh();
  // The scroll position is reset only on request; otherwise a pick far down the list would throw
  // the player back to the top.
  const auto view = resetPosition ? customGrid->object().GetComponentInParents<UIScrollView>() : nullptr;
  if (view) view->ResetPosition();
}

Row<UITeamMemberData> TeamMemberListMgr::SetUITeamMemberData(const Row<t_account_warehouse_char>& now_char,
                                                             const t_character_data& char_data,
                                                             SORTING_TYPE sort_type) {
  const auto& hero = *now_char;
  const auto key =
      ListUITools::SortingMethod(hero.level, char_data.rank, hero.strengthen, hero.star, char_data.element, sort_type);
  auto entry = MakeRow(UITeamMemberData());
  entry->now_char = now_char;
  // The sorting key stands first and decides the order; cid and serial follow, so that two heroes
  // with equal keys still get different names.
  entry->sortName = Join("-", "Button-Sort", key, hero.cid, hero.sn);
  entry->relateKarma = IsRelated(char_data);
  return entry;
}

void TeamMemberListMgr::CheckRelatedKarma(const Row<t_account_team>& nowTeam) {
  m_karma_char_groupId.clear();
  // The set is emptied before this check, so without a team no bonds are left over from the last
  // one.
  if (!nowTeam) return;
  for (const auto& sn : nowTeam->team_sns) {
    const auto hero = GameDataSystem::GetChar(sn);
    const auto definition = hero ? GameDataSystem::GetCharacterDef(hero->cid) : nullptr;
    if (!definition) continue;
    for (const int id :
         {definition->karma_id_1, definition->karma_id_2, definition->karma_id_3, definition->karma_id_4}) {
      const auto steps = GameDataSystem::m_karma_data.find(id);
      // Only step 1 of a bond is looked at, and a bond without it is skipped.
      const auto first = steps == GameDataSystem::m_karma_data.end() ? nullptr : Lookup(steps->second, 1);
      constexpr std::array kWithHeroes{1, 4, 5, 6};
      if (!first || std::ranges::find(kWithHeroes, first->target_type) == kWithHeroes.end()) continue;
      for (const int group : first->target_ids) {
        // A hero of group 7 whose bond names 7, 12 and 0 adds just 12: zero is no group, and his
        // own would mark his doubles.
        if (group != 0 && group != definition->group_id) m_karma_char_groupId.insert(group);
      }
    }
  }
}
