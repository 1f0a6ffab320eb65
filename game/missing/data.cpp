#include "game/missing/data.h"

#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_warehouse.h"

namespace GameDataSystem {

void InitMarketDef() {}
void SetupCharSettingsWithDatabase() {}
Row<t_account_warehouse_char> GetChar(const std::string& sn) {
  const auto hero = Lookup(m_warehouse_chars, sn);
  return hero ? hero : Lookup(m_other_player_chars, sn);
}
void AddWarehouseArtifactPiecesItemData(const Row<t_account_warehouse_artifact_pieces>& piece) {
  m_warehouse_artifact_pieces[piece->piece_id] = piece;
  auto& group = m_warehouse_artifact_pieces_data[piece->complete_item_id];
  if (!group) group = MakeRow<t_account_warehouse_artifact_pieces_data>();
  group->AddData(piece);
}
void AddAccountAchievementValue(int id, int amount) { m_account_achievement_values[id] += amount; }
void SetAccountAchievementValue(int id, int value) {
  if (m_account_achievement_values.contains(id)) m_account_achievement_values[id] = value;
}
void FixedVipDailyMissionData(const Row<t_daily_mission_data>&) {}
void AddTeamLvRewardRecords(const Row<t_account_team_lv_reward_records>& record) {
  m_team_lv_reward_records_dict[record->team_level] = record;
}

}  // namespace GameDataSystem
