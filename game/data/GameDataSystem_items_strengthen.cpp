/*
 * Fills the strengthening tables and works out from total experience which level an artifact has
 * and which it would reach. The keys are joined from several columns, and readers such as
 * GetEquipStrengthenGap must join the same columns in the same order. Get_Artifact_ItemExpState
 * needs Build_Artifact_Strengthen_DataRows to have run, and returns a fresh state while there are
 * no levels.
 */
#include "game/data/GameConstant.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/Tables.h"

namespace GameDataSystem {

void SetupStrengthenData(const List<Row<t_strengthen_data_char>>& strengthen_data_char,
                         const List<Row<t_strengthen_data>>& strengthen_data_equip,
                         const List<Row<t_strengthen_data>>& strengthen_data_spell_book,
                         const List<Row<t_strengthen_data_artifact>>& strengthen_data_artifact,
                         const List<Row<t_strengthen_forging_equip>>& strengthen_forging_equip,
                         const List<Row<t_strengthen_equip_gap>>& strengthen_equip_gap_rows) {
  const auto build = [](auto& table, const auto& rows, auto key) {
    table.clear();
    for (const auto& row : rows) AddOnce(table, key(*row), row);
  };
  build(own::m_strengthen_data_char, strengthen_data_char,
        [](const auto& row) { return Join("-", row.rank, row.talent, row.strengthen); });
  // GetSellEquipMoney builds this key as well, so a change in the order of its parts has to be
  // made in both places.
  build(own::m_strengthen_data_equip, strengthen_data_equip,
        [](const auto& row) { return Join("-", row.rank, row.strengthen, row.sub_type); });
  build(own::m_strengthen_data_spell_book, strengthen_data_spell_book,
        [](const auto& row) { return Join("-", row.rank, row.strengthen); });
  build(own::m_strengthen_data_artifact, strengthen_data_artifact,
        [](const auto& row) { return Join("-", row.rank, row.sub_rank); });
  build(own::m_strengthen_forging_equip, strengthen_forging_equip, [](const auto& row) { return row.forging; });
  build(own::m_strengthen_equip_gap_dict, strengthen_equip_gap_rows,
        [](const auto& row) { return Join("-", row.type, row.rank); });
}

void SetupStrengthenArtifactValue(const List<Row<t_strengthen_artifact_value>>& strengthen_artifact_value_rows) {
  own::m_strengthen_artifact_value.clear();
  for (const auto& row : strengthen_artifact_value_rows) {
    // Of two rows for the same item and level the later one stays.
    own::m_strengthen_artifact_value[Join("-", row->item_id, row->lv)] = row;
  }
}

void Build_Artifact_Strengthen_DataRows(const List<Row<t_strengthen_data_artifact_level>>& dataRows) {
  own::artifact_level_data = std::vector<Row<t_strengthen_data_artifact_level>>();
  own::dict_artifact_level_data.clear();
  if (!dataRows) return LogWarning("There is no table of artifact levels");
  for (const auto& row : dataRows) {
    own::artifact_level_data.push_back(MakeRow(*row));
    // The map gets the very row that was just put into the list, so both lead to the same object
    // and not to the one passed in.
    AddOnce(own::dict_artifact_level_data, Join("-", row->exp_type, row->now_level), artifact_level_data->back());
  }
}

int MAX_LEVEL() { return GameConstant("equip_artifact_max_lv", 20); }

// Here add_exp is the total at which a level begins and exp what that level takes. If level 1 has
// add_exp 100 and exp 200, and level 2 begins at 300, then currExp 100 and totolExp 250 give
// now_exp 150 and percent 0.75. The last matching row wins, so the rows of a type must be listed
// by rising add_exp.
Row<Exp_Set> Get_Artifact_ItemExpState(int exp_type, int currExp, int totolExp) {
  auto state = MakeRow<Exp_Set>();
  if (artifact_level_data.empty()) return state;

  Row<t_strengthen_data_artifact_level> now, target;
  for (const auto& row : artifact_level_data) {
    if (row->exp_type != exp_type) continue;
    const bool open = team_level() >= row->lock_level;
    // The first row of the type serves as a start for both, even while it is locked.
    if (!now) now = target = row;
    if (open && currExp >= row->add_exp) now = row;
    // The target ignores the team level, unlike now, and its lock level is handed out so that the
    // caller can tell whether it is open.
    if (totolExp >= row->add_exp) {
      target = row;
      state->target_LockLevel = row->lock_level;
    }
    if (open) {
      state->itemLimitLevel_lockByTeamLevel = row->now_level;
      state->target_all_exp = row->add_exp;
    }
  }
  // Without a row of this type the first row of the list stands in, as the lines below read both
  // pointers.
  if (!now) now = target = artifact_level_data[0];

  state->now_exp = totolExp - now->add_exp;
  state->now_level = now->now_level;
  // Stops at the highest level: with a maximum of 20, level 19 leads to 20 and level 20 to itself.
  const int next_level = std::min(now->now_level, MAX_LEVEL() - 1) + 1;
  if (const auto next = Lookup(dict_artifact_level_data, Join("-", exp_type, next_level))) {
    state->next_level = next->now_level;
    state->next_lockLevel = next->lock_level;
  } else {
    LogWarning("Artifacts of type " + std::to_string(exp_type) + " have no level " + std::to_string(next_level));
  }
  state->target_exp = now->exp;
  state->target_level = target->now_level;
  // The last level leads nowhere, so its bar is full.
  state->percent = now->exp == 0 ? 1 : std::min(static_cast<float>(state->now_exp) / now->exp, 1.0f);
  return state;
}

}  // namespace GameDataSystem
