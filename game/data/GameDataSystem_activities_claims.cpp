// What the player can claim from activities, and the red dots that tell of it.
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/SpecialActiveityChatchSystem.h"

namespace GameDataSystem {

namespace {

// The way to decide depends on the type: some compare a live value (achievement, team level, VIP
// level) with the condition, others the progress stored in c_value. In the first group one claim
// ends it, as flag must be below 1.
bool CheckAccountActivityCondition(const t_activity_type& type, const t_account_activity_records& record,
                                   const t_activity_condition& condition) {
  const bool unclaimed = record.flag < 1;
  switch (type.id) {
    case ACTIVITY_ID::LIMITED_FIGHT_POINTS:
      return unclaimed &&
             GetAccountAchievementValue(Lookup(m_activity_type_to_achievement_id, type.id)) >= condition.condition;
    case ACTIVITY_ID::LIMITED_TEAM_LEVEL:
      return unclaimed && team_level() >= condition.condition;
    case ACTIVITY_ID::FUND:
    case ACTIVITY_ID::LEVEL_UP_FUND:
      // Funds pay out only after a purchase, and their threshold is team_level, not the condition
      // field that the cases above use.
      return unclaimed && record.buy > 0 && team_level() >= condition.team_level;
    case ACTIVITY_ID::BARGAIN_PACKAGE:
      return unclaimed && vip() >= condition.vip;
  }
  // Some can be claimed again for each time that they were reached.
  const int claims = type.sub_type == 0 ? 1 : record.c_value;
  // Types in m_activity_type_single_condition need a c_value of just 1. With a non-zero sub_type,
  // a needed value of 1, c_value 3 and flag 2, one claim is left (2 < 3); at flag 3 nothing is.
  // With sub_type 0, flag 1 already ends it.
  const int needed = m_activity_type_single_condition.contains(type.id) ? 1 : condition.condition;
  return record.flag < claims && record.c_value >= needed;
}

// The next step to show, when it brings a hero.
std::optional<ActivityLoginDisplay> TryGetSpecConditionDisplayInfo(const std::string& schedule_sn) {
  if (!m_account_activity_records_dict.contains(schedule_sn)) return {};
  ActivityLoginDisplay display{schedule_sn};
  for (const auto& condition : GetActivityCondition(schedule_sn)) {
    const auto record = Lookup(m_account_activity_records_dict, schedule_sn, condition->order);
    // Steps without a tag and steps already claimed are passed over. The first one left is shown,
    // so the order of GetActivityCondition decides.
    if (condition->tag < 1 || (record && record->flag > 0)) continue;
    display.c_order = condition->order;
    // A record for the step is enough here; its c_value isn't compared with the condition.
    display.can_receive = record != nullptr;
    break;
  }
  const int item_cost_type = ConvertCostNameToResourceId("none");
  // If no step was left, c_order still has its initial value and the rewards are looked up with
  // that.
  for (const auto& reward : Lookup(m_activity_reward_data_dict, Join("-", schedule_sn, display.c_order))) {
    const auto item = reward->_type == item_cost_type ? GetItemDef(reward->_item_id) : nullptr;
    // If several rewards are hero pieces, the last one gives the hero.
    if (item && item->sub_type == ITEM_TYPE::CHAR_PIECE) display.char_cid = item->string_tag;
  }
  if (display.char_cid.empty()) return {};
  return display;
}

}  // namespace

bool CheckActivityRedBall(const std::string& schedule_sn) {
  const auto type = TryGetActivityTypeData(schedule_sn);
  if (!type) return false;
  // One claimable step is enough. Steps without a record can't light the dot, and records without
  // a matching condition are skipped.
  return std::ranges::any_of(GetActivityAccountRecords(schedule_sn), [&](const auto& record) {
    const auto condition = Lookup(m_activity_condition_dict, schedule_sn, record->c_order);
    return condition && CheckAccountActivityCondition(*type, *record, *condition);
  });
}

bool CheckHasNotReadActivity() {
  const auto seen = SpecialActiveityChatchSystem::GetSNs();
  return std::ranges::any_of(m_activity_schedule_data, [&](const auto& schedule) {
    return std::ranges::find(seen, schedule->sn) == seen.end() && IsActivityOpen(schedule);
  });
}

// The login activity has a display of its own for what can be claimed, and parcels have to be bought.
bool CheckActivityRedBall() {
  static constexpr std::array kSilent{ACTIVITY_ID::LOGIN_MISSION_PERMANENT, ACTIVITY_ID::BARGAIN_PACKAGE};
  // Unread activities are checked first and for every type, so an open login activity or parcel
  // that hasn't been seen still lights the dot. The silent types are left out only of the check
  // for claims.
  return CheckHasNotReadActivity() || std::ranges::any_of(m_activity_schedule_data, [](const auto& schedule) {
           return std::ranges::find(kSilent, schedule->type_id) == kSilent.end() && IsActivityOpen(schedule) &&
                  CheckActivityRedBall(schedule->sn);
         });
}

std::optional<ActivityLoginDisplay> TryGetActivityLoginDisplayInLobby() {
  const auto login = std::ranges::find_if(m_activity_schedule_data, [](const auto& schedule) {
    return schedule->type_id == ACTIVITY_ID::LOGIN_MISSION_PERMANENT && IsActivityOpen(schedule);
  });
  // Empty without an open login activity, and also when its next step brings no hero.
  if (login == m_activity_schedule_data.end()) return {};
  return TryGetSpecConditionDisplayInfo((*login)->sn);
}

}  // namespace GameDataSystem
