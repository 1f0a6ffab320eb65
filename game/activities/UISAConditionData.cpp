/*
 * Works out once, in the constructor, what a step's cell shows: title, progress, cost and whether
 * it can be taken. The type's id decides which fields of the condition and which of the player's
 * values are compared. Nothing is updated later, so changed records need a new object.
 */
#include "game/activities/UISAConditionData.h"

#include "game/app/Number.h"
#include "game/app/StringUtility.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/StringTable.h"

using namespace ACTIVITY_ID;

UISAConditionData::UISAConditionData(const Row<t_activity_type>& type, const Row<t_activity_condition>& condition,
                                     const Row<t_account_activity_records>& record)
    : m_type(type), m_condition(condition), m_record(record) {
  SetTitle();
  SetCondition();
  // Last, because it compares the two values that SetCondition has set.
  SetReveiveState();
}

bool UISAConditionData::IsFund() const { return m_type->id == FUND || m_type->id == LEVEL_UP_FUND; }

void UISAConditionData::SetTitle() {
  const int id = m_type->id;
  const bool by_day = id == BUY_GOLD_PER_DAY || id == SPEND_GOLD_PER_DAY;
  if (by_day && m_condition->order == 1) {
    // The first day has a text of its own without a number. Returning here skips the cost fields,
    // whose defaults are right for these two types.
    m_title_text = StringTable::GetStringByKey("FIRST_DAY");
    return;
  }
  // The number that replaces [N]: day 2 of BUY_GOLD_PER_DAY gives 2, a fund step for team level 30
  // gives 30.
  const int number = by_day                  ? m_condition->order
                     : IsFund()              ? m_condition->team_level
                     : id == BARGAIN_PACKAGE ? m_condition->vip
                                             : m_condition->condition;
  m_title_text = m_type->description;
  StringUtility::Replace(m_title_text, "[N]", Number(number));
  m_ui_buy_tag = id == BARGAIN_PACKAGE;
  m_ui_cost_active = IsFund() || m_ui_buy_tag;
  m_cost_value = m_condition->condition;
}

void UISAConditionData::SetCondition() {
  m_curr_value = m_record ? m_record->c_value : 0;
  m_condition_value = m_condition->condition;
  switch (m_type->id) {
    case LOGIN_MISSION_PERMANENT:  // the days to come have no records yet
      for (const auto& record : GameDataSystem::GetActivityAccountRecords(m_condition->schedule_sn)) {
        // The highest value of all the activity's records counts, so a day without a record still
        // shows the progress so far.
        m_curr_value = std::max(m_curr_value, record->c_value);
      }
      break;
    case LIMITED_FIGHT_POINTS:
      m_curr_value = GameDataSystem::GetAccountAchievementValue(
          Lookup(GameDataSystem::m_activity_type_to_achievement_id, m_type->id));
      break;
    case LIMITED_TEAM_LEVEL:
      m_curr_value = GameDataSystem::team_level();
      break;
    case FUND:
    case LEVEL_UP_FUND:
      m_curr_value = GameDataSystem::team_level();
      m_condition_value = m_condition->team_level;
      break;
    case BARGAIN_PACKAGE:
      m_curr_value = GameDataSystem::vip();
      m_condition_value = m_condition->vip;
      break;
  }
  // After the switch, so that it overrides whatever goal was set there.
  if (GameDataSystem::m_activity_type_single_condition.contains(m_type->id)) m_condition_value = 1;
}

// Some can be taken again each time that they are reached: those are never done.
void UISAConditionData::SetReveiveState() {
  const bool once = m_type->sub_type == 0;
  m_ui_process_active = once && (m_type->type == 1 || m_type->type == 3 || m_type->type == 4) &&
                        m_type->id != BUY_GOLD_PER_DAY && m_type->id != SPEND_GOLD_PER_DAY;
  if (!m_record) return;
  // A repeatable step can be taken while flag is below c_value: with 3 and 2 once more, with 3 and
  // 3 not. Without a record the button stays off.
  m_ui_confirm_btn_active = m_curr_value >= m_condition_value && (once || m_record->flag < m_record->c_value);
  m_reward_confirm = once && m_record->flag > 0;
}
