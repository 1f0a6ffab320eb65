/*
 * Answers what a VIP level gives and what the account has already used of it. BuildVipData fills
 * the maps of levels, types and unlock sets, and the privilege functions look up the set of a
 * vip_type and let it compute the answer. A privilege without a set gets a neutral value, mostly
 * 0. The rest covers the packages bought for each VIP level, the money records and the monthly
 * card, which are compared with the current account and time.
 */
#include "game/app/AppTime.h"
#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/MultilanguageManager.h"
#include "game/data/Tables.h"

namespace GameDataSystem {

void BuildVipData(const List<Row<t_vip_def>>& levels, const List<Row<t_vip_unlock_data>>& unlocks,
                  const List<Row<t_vip_type>>& types) {
  // Without levels nothing is touched, and unlocks and types are ignored as well, so the old data
  // stays whole.
  if (!levels) return;
  // Has to start from 0 again, or a new table with fewer levels would keep the old maximum.
  own::m_vip_max = 0;
  own::m_vip_def_dict.clear();
  own::m_vip_unlock_set_dict.clear();
  own::m_vip_type_dict.clear();
  for (const auto& row : levels) {
    if (!row) continue;
    row->vip_description = MultilanguageManager::GetStringValue(row->vip_description);
    own::m_vip_max = std::max(m_vip_max, row->vip_level);
    own::m_vip_def_dict[row->vip_level] = row;
  }
  for (const auto& row : unlocks) {
    // Rows of the same vip_type are gathered in one set, which the privilege functions below then
    // ask.
    if (row) AddToGroup(own::m_vip_unlock_set_dict, row->vip_type, row);
  }
  for (const auto& row : types) {
    if (row) own::m_vip_type_dict[row->vip_type] = row;
  }
}

void InitVipData() { CheckVipDailyMission(); }

int add_vip_exp() {
  constexpr int kAddedGold = 23;
  return GetAccountAchievementValue(kAddedGold);
}

List<Row<t_vip_def>> GetVipDefList() { return Values(m_vip_def_dict); }

// ---- Privileges

int GetVipUnlockMaxCnt(int vip_level, int vip_type) {
  const auto set = Lookup(m_vip_unlock_set_dict, vip_type);
  return set ? set->GetMaxCnt(vip_level) : 0;
}
int GetAccountVipUnlockMaxCnt(int vip_type) { return GetVipUnlockMaxCnt(vip(), vip_type); }

int GetVipUnlockMaxLevel(int vip_type) {
  const auto set = Lookup(m_vip_unlock_set_dict, vip_type);
  return set ? set->max_level : 0;
}

int GetVipUnlockCostByCount(int vip_type, int count) {
  // Left without values here because the overload sets both before anything else.
  int cost, param;
  GetVipUnlockCostByCount(vip_type, count, cost, param);
  return cost;
}
void GetVipUnlockCostByCount(int vip_type, int count, int& cost, int& param) {
  // Both are set first, so they hold 0 even when the privilege has no set.
  cost = param = 0;
  if (const auto set = Lookup(m_vip_unlock_set_dict, vip_type)) set->GetCostByCount(count, cost, param);
}

int GetVipUnlockLevel(int vip_type) {
  const auto set = Lookup(m_vip_unlock_set_dict, vip_type);
  // Level 0 for an unknown privilege is what makes GetVipUnlockByType answer true for it.
  return set ? set->GetMinLevel() : 0;
}
void GetVipUnlockCondition(int vip_type, int& vip_level, int& team_level) {
  vip_level = 0;
  // A value of -1 means that no team level opens the privilege; GetVipUnlockByType accepts only
  // limits above 0.
  team_level = -1;
  if (const auto set = Lookup(m_vip_unlock_set_dict, vip_type)) set->GetUnlockCondition(vip_level, team_level);
}

bool GetVipUnlockByType(int vip_type, int& unlock_vip_level) {
  unlock_vip_level = GetVipUnlockLevel(vip_type);
  return vip() >= unlock_vip_level;
}
bool GetVipUnlockByType(int vip_type, int& unlock_vip_level, int& unlock_team_level) {
  GetVipUnlockCondition(vip_type, unlock_vip_level, unlock_team_level);
  // Either way is enough. With VIP level 5 or team level 40 asked for, a player of VIP level 2 and
  // team level 41 gets in.
  return vip() >= unlock_vip_level || (unlock_team_level > 0 && team_level() >= unlock_team_level);
}

int GetVipNextUnlockLevel(int vip_level, int vip_type) {
  const auto set = Lookup(m_vip_unlock_set_dict, vip_type);
  return set ? set->GetNextUnlockLevel(vip_level) : 0;
}

int GetVipDefMoney() {
  // The level has to match exactly; a team level without a row gives 0.
  for (const auto& row : m_team_level_data) {
    if (row && row->team_level == team_level()) return row->vip_def_money;
  }
  return 0;
}

int GetRemainReviveTimes() {
  // The allowance of the VIP level less what was bought. The vip_type serves as the item id in the
  // BUY_VIP_TYPE shop, so 3 allowed and 1 bought leave 2.
  return GetAccountVipUnlockMaxCnt(VIP_TYPE::PVPC_REVIVE_CNT) -
         GetAccountShopCount(MARKET_SHOP_ID::BUY_VIP_TYPE, VIP_TYPE::PVPC_REVIVE_CNT);
}

int CheckCumulateLoginVipLevelByDay(int day) {
  const auto set = Lookup(m_vip_unlock_set_dict, VIP_TYPE::CUMULATE_REWARD_PLUS_DAY);
  return set ? set->GetLevelByCount(day) : -1;
}

// ---- What the account bought

bool CanBuyVipPackage(int vip_level, int package_id) {
  // Each package can be had once for each VIP level, and the level has to be defined. A level
  // without records has nothing to match, so its packages are open.
  return GetVipDef(vip_level) &&
         std::ranges::none_of(Lookup(m_account_vip_package_records_dict, vip_level),
                              [=](const auto& record) { return record->package_id == package_id; });
}

void BuildAccountVipPackageRecords(const List<Row<t_account_vip_package_records>>& rows) {
  // The records are appended one by one, so without this a second build would hold them twice.
  own::m_account_vip_package_records_dict.clear();
  for (const auto& row : rows) AddAccountBuyVipRecord(row);
}

void AddAccountBuyVipRecord(const Row<t_account_vip_package_records>& record) {
  own::m_account_vip_package_records_dict[record->vip_level].push_back(record);
}
void AddAccountBuyVipRecord(int vip_level, int package_id) {
  // Makes the record on the spot, so CanBuyVipPackage refuses the package from then on without a
  // new list.
  AddAccountBuyVipRecord(
      MakeRow(t_account_vip_package_records{GameGlobalVariables::account_guid, vip_level, package_id}));
}

void BuildAccountBuyMoneyRecord(const List<Row<t_account_buy_money_records>>& rows) {
  if (rows) own::m_account_buy_money_records = rows;
}

bool CheckAccountInMonthly() {
  const auto end = TimeTool::FindDateTime(m_account_monthly_card_data["valid_date"].Text());
  // An end date that cannot be read counts as no card, and at the very moment of the end the card
  // is already over.
  return end && AppTime::CurrentDateTime() < *end;
}

}  // namespace GameDataSystem
