// One step of an activity, as its row tells it: what it asks for, how far the player is, and what it costs.
#pragma once

#include "game/data/records/activities.h"

struct UISAConditionData {
  // An activity that opens with the first login also lists steps that the account has no record of yet.
  UISAConditionData(const Row<t_activity_type>& type, const Row<t_activity_condition>& condition,
                    const Row<t_account_activity_records>& record);

  Row<t_activity_type> m_type;
  Row<t_activity_condition> m_condition;
  Row<t_account_activity_records> m_record;  // or none
  std::string m_title_text;
  int m_curr_value = 0;
  int m_condition_value = 0;
  int m_cost_value = 0;
  bool m_ui_cost_active = false;
  bool m_ui_buy_tag = false;  // it is bought, not collected
  bool m_ui_process_active = false;
  bool m_ui_confirm_btn_active = false;
  bool m_reward_confirm = false;  // taken

  bool IsFund() const;
  bool confirm_buy() const { return m_record && m_record->buy > 0; }
  // Taken ones come last, and first what can be taken.
  auto Order() const { return std::tuple(m_reward_confirm, !m_ui_confirm_btn_active, m_condition->order); }

 private:
  void SetTitle();
  void SetCondition();
  void SetReveiveState();
};
