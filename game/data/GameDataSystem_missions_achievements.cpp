/*
 * Works out which steps of each achievement group are reached and which of them are shown. The
 * builders have to fill the step tables before the records of rewards taken are applied to them. A
 * refresh picks a check by group number, lets it update progress and condition flag step by step,
 * and then decides what is visible. The group lists and the dictionary by key share the same step
 * rows, so a mark made through one is seen through the other.
 */
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/MultilanguageManager.h"
#include "game/data/Tables.h"

namespace GameDataSystem {

namespace {

// Steps, rewards and records must give the same text here, as this key is all that ties them
// together: group 5, order 1, condition 30 and value 0 make "5-1-30-0".
std::string Key(const auto& row) {
  return Join("-", row->achieve_group, row->achieve_order, row->achieve_condition, row->achieve_value);
}

// ---- How far the account is with a step. What is reached once stays so, but for friends.

void Reach(t_achievement_list& step) {
  step.m_current_achieve_value = 1;
  step.m_condition_flag = true;
}

// Raises the flag at the condition but does not lower it: with a condition of 30, a value of 29
// leaves it alone and 30 sets it. A step whose reward is taken still gets its number updated.
void Count(t_achievement_list& step, int value) {
  step.m_current_achieve_value = value;
  if (value >= step.achieve_condition && !step.m_already_got_rewards) step.m_condition_flag = true;
}

void SubStageAchieveSetup(t_achievement_list& step, int) {
  if (HasWonStage(step.achieve_order, step.achieve_value, step.achieve_condition)) Reach(step);
}

void StageAchieveSetup(t_achievement_list& step, int) {
  if (HasWonLastStage(step.achieve_order, step.achieve_condition)) Reach(step);
}

void TeamLevelUpAchieveSetup(t_achievement_list& step, int) { Count(step, team_level()); }

void OwnCharCntAchieveSetup(t_achievement_list& step, int) { Count(step, GetWareHouseChars_DictCount()); }

// Friends can be lost, so the flag is dropped and earned anew: 5 friends reach a condition of 5,
// with 4 it is down again. Without a friend list the step stays as it was.
void FriendCntAchieveSetup(t_achievement_list& step, int) {
  if (!m_my_friends) return;
  step.m_condition_flag = false;
  Count(step, static_cast<int>(m_my_friends.size()));
}

// Counts heroes of exactly the rank in achieve_order, not of higher ones. Progress is capped for
// display: 7 heroes for a condition of 5 show as 5.
void CharacterRankAchieveSetup(t_achievement_list& step, int) {
  const auto heroes = std::ranges::count_if(
      m_warehouse_chars, [&](const auto& entry) { return entry.second->rank == step.achieve_order; });
  step.m_current_achieve_value = std::min<int>(heroes, step.achieve_condition);
  // The first test keeps a condition of 0 from being reached without a hero.
  if (heroes > 0 && heroes >= step.achieve_condition) step.m_condition_flag = true;
}

// Takes a sixth hero, as the server does.
void CharacterPlusAchieveSetup(t_achievement_list& step, int) {
  const auto heroes = std::ranges::count_if(
      m_warehouse_chars, [&](const auto& entry) { return entry.second->star == step.achieve_condition; });
  // Five heroes show 5 and leave the flag alone; the sixth raises it while the number stays 5.
  step.m_current_achieve_value = std::min<int>(heroes, 5);
  if (heroes > 5) step.m_condition_flag = true;
}

// The group number doubles as the id of the counter, so group 12 reads counter 12.
void CumulativeAchieveSetup(t_achievement_list& step, int) {
  Count(step, GetAccountAchievementValue(step.achieve_group));
}

// Reads no field of the step: a single log with more than 2 stars reaches whichever step is passed
// in.
void QuickPlayStageAchieveSetup(t_achievement_list& step, int) {
  if (std::ranges::any_of(m_account_stage_logs, [](const auto& log) { return log->stage_star > 2; })) Reach(step);
}

void EquipStarUpAchieveSetup(t_achievement_list& step, int sub_type) {
  // A sub_type outside the range from WEAPON to ACC narrows nothing, and all three kinds are
  // searched.
  const bool one_kind = sub_type >= ITEM_TYPE::WEAPON && sub_type <= ITEM_TYPE::ACC;
  for (const int kind : {ITEM_TYPE::WEAPON, ITEM_TYPE::ARMOR, ITEM_TYPE::ACC}) {
    if (one_kind && kind != sub_type) continue;
    const bool found = std::ranges::any_of(*m_my_warehouse_equips.at(kind), [&](const auto& entry) {
      return entry.second->star >= step.achieve_condition;
    });
    step.m_current_achieve_value = found;
    if (found) step.m_condition_flag = true;
  }
}

using _AchievementCheckFunc = void (*)(t_achievement_list& step, int sub_type);
// Keyed by achieve_group. A group that is missing here gets no check, so a refresh keeps its
// condition flags and only works out what is shown.
const std::map<int, _AchievementCheckFunc> m_dict_achieve_check_funcs{
    {1, SubStageAchieveSetup},    {2, StageAchieveSetup},           {3, SubStageAchieveSetup},
    {4, StageAchieveSetup},       {5, TeamLevelUpAchieveSetup},     {8, OwnCharCntAchieveSetup},
    {9, FriendCntAchieveSetup},   {10, CharacterRankAchieveSetup},  {11, CharacterPlusAchieveSetup},
    {12, CumulativeAchieveSetup}, {13, QuickPlayStageAchieveSetup}, {14, CumulativeAchieveSetup},
    {15, CumulativeAchieveSetup}, {16, EquipStarUpAchieveSetup},    {28, CumulativeAchieveSetup},
    {44, CumulativeAchieveSetup}, {45, CumulativeAchieveSetup},     {46, CumulativeAchieveSetup},
    {48, CumulativeAchieveSetup},
};

}  // namespace

void BuildAchievementValueType(const List<Row<t_achievement_value_type>>& rows) {
  for (const auto& row : rows) {
    own::m_dict_achievement_value_names[row->a_name] = row->a_id;
    own::m_dict_achievement_value_id[row->a_id] = row->a_name;
  }
}

void BuildAchievementData(const List<Row<t_achievement_list>>& rows, const List<Row<t_achievement_rewards>>& rewards) {
  own::achievement_list = rows;
  own::achievement_rewards = rewards;
  own::m_achievement_group_list.clear();
  own::m_dict_achievement_rewards.clear();
  own::m_account_achievement_list.clear();
  for (const auto& step : rows) {
    // The key is overwritten by its text, so a second build from the same rows would look up the
    // text as if it were a key.
    step->achieve_description = MultilanguageManager::GetStringValue(step->achieve_description);
    step->m_current_achieve_value = 0;
    // This also wipes the marks of rewards taken, so the records have to be applied again after
    // each build.
    step->m_condition_flag = step->m_already_got_rewards = step->m_show_flag = false;
    own::m_account_achievement_list[Key(step)] = step;
    own::m_achievement_group_list[step->achieve_group].push_back(step);
  }
  for (const auto& reward : rewards) own::m_dict_achievement_rewards[Key(reward)].push_back(reward);
}

void BuildAccountAchievementValues(const List<Row<t_account_warehouse_achievement>>& rows) {
  for (const auto& row : rows) own::m_account_achievement_values[row->a_id] = row->a_value;
}

// Starts a counter that is not there yet, whereas SetAccountAchievementValue ignores it.
void AddAccountAchievementValue(int id, int amount) { own::m_account_achievement_values[id] += amount; }

void SetAccountAchievementValue(int id, int value) {
  if (m_account_achievement_values.contains(id)) own::m_account_achievement_values[id] = value;
}

void BuildAccountAchievementRecords(const List<Row<t_achievement_records>>& rows) {
  for (const auto& record : rows) {
    if (const auto step = record ? GetAchievementData(Key(record)) : nullptr) step->m_already_got_rewards = true;
  }
}

void RefreshAccountAchievementStatus() {
  for (const auto& [group, steps] : m_achievement_group_list) RefreshAccountAchievementStatus_ByGroup(group, 0);
}

void RefreshAccountAchievementStatus_ByGroup(int group, int sub_type) {
  const auto steps = GetAchievementData(group);
  if (const auto check = Lookup(m_dict_achieve_check_funcs, group)) {
    for (const auto& step : steps) check(*step, sub_type);
  }
  // Of the steps without a taken reward, each reached one is shown, plus the first unreached one.
  // The exchange runs only for unreached steps, so reached ones do not use up that place. With
  // conditions 10, 20 and 30, a count of 15 and the first reward taken, 10 is hidden, 20 is shown
  // and 30 is not.
  bool next_goal_shown = false;
  for (const auto& step : steps) {
    const auto known = GetAchievementData(Key(step));
    if (!known) LogWarning("* warn, there is no data in m_account_achievement_list : " + Key(step));
    // The dictionary decides whether the reward is taken. This matters when two rows have the same
    // key, as only one of them is in the dictionary and gets marked by the records.
    step->m_already_got_rewards = known && known->m_already_got_rewards;
    if (step->m_already_got_rewards) {
      step->m_show_flag = false;
    } else if (step->m_condition_flag || !std::exchange(next_goal_shown, true)) {
      step->m_show_flag = true;
    }
  }
}

int CollectAchievementRewards_UnReceived() {
  // The condition flag stays up after the reward is taken, so both flags have to be tested.
  const auto waits = [](const auto& step) { return step->m_condition_flag && !step->m_already_got_rewards; };
  return static_cast<int>(std::ranges::count_if(
      m_achievement_group_list, [&](const auto& group) { return std::ranges::any_of(group.second, waits); }));
}

List<Row<t_achievement_list>> GetAccountAchievementValues() { return Values(m_account_achievement_list); }

}  // namespace GameDataSystem
