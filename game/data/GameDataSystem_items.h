// What items are and how they grow.
#pragma once

#include "game/data/Stored.h"
#include "game/data/records/items.h"
#include "game/data/records/warehouse.h"

struct t_activity_pieces_fusion_data;
struct t_activity_pieces_fusion_schedule;
struct t_exchange_train_cost_data;

// What a hero gains in all: a sum for each ITEM_EFFECT that fights know. Those in percent count hundredths.
using EquipValues = std::array<int, 23>;

// How far an artifact is, and would be with what it is about to take in.
struct Exp_Set {
  int now_exp = 0;  // within the level
  int now_level = 0;
  int next_level = 0;
  int next_lockLevel = 0;  // the team level that the next level needs
  int target_exp = 0;      // from this level to the next
  int target_all_exp = 0;  // at which the highest level begins that the team level allows
  int target_level = 0;    // that all experience would reach without that limit
  int target_LockLevel = 0;
  int itemLimitLevel_lockByTeamLevel = 0;
  float percent = 0;
};

namespace GameDataSystem {

// ---- Definitions
PER_LOGIN(m_item_data, OrderedMap<int, Row<t_item_data>>);  // by guid
KEPT(m_item_data_list, List<Row<t_item_data>>);
KEPT(m_item_data_by_tag, std::multimap<int, Row<t_item_data>>);              // by id_tag
KEPT(m_item_data_by_rank, std::map<std::pair<int, int>, Row<t_item_data>>);  // the first of a sub_type and rank
PER_LOGIN(m_char_piece_data, OrderedMap<int, std::string>);                  // item guid -> string_tag
PER_LOGIN(m_char_piece_ids, OrderedMap<std::string, int>);                   // and back, the last one of a hero
PER_LOGIN(m_fusion_data, OrderedMap<std::string, Row<t_fusion_data>>);
KEPT(m_merge_fusion_data, OrderedMap<int, Row<t_merge_fusion_data>>);  // by id
KEPT(m_piece_to_fusion_dict, OrderedMap<int, Row<t_item_data>>);       // by id_tag
PER_LOGIN(m_equip_star_up_exp_fusion, List<int>);

// ---- Growth
KEPT(m_strengthen_data_equip, OrderedMap<std::string, Row<t_strengthen_data>>);
KEPT(m_strengthen_data_spell_book, OrderedMap<std::string, Row<t_strengthen_data>>);
KEPT(m_strengthen_data_artifact, OrderedMap<std::string, Row<t_strengthen_data_artifact>>);
KEPT(m_strengthen_artifact_value, OrderedMap<std::string, Row<t_strengthen_artifact_value>>);
KEPT(m_strengthen_forging_equip, OrderedMap<int, Row<t_strengthen_forging_equip>>);
KEPT(m_recycle_cost_data_dict, OrderedMap<std::string, Row<t_recycle_cost_data>>);
KEPT(m_strengthen_equip_gap_dict, OrderedMap<std::string, Row<t_strengthen_equip_gap>>);
KEPT(artifact_level_data, List<Row<t_strengthen_data_artifact_level>>);
KEPT(dict_artifact_level_data, OrderedMap<std::string, Row<t_strengthen_data_artifact_level>>);
PER_LOGIN(m_star_up_data_equip, OrderedMap<std::string, Row<t_star_up_equip_data>>);
PER_LOGIN(m_star_up_data_equip_exp, OrderedMap<int, Row<t_star_up_equip_exp_data>>);
PER_LOGIN(m_star_up_data_equip_ability, OrderedMap<int, Row<t_star_up_equip_ability_data>>);
PER_LOGIN(m_star_up_data_equip_money, OrderedMap<int, Row<t_star_up_equip_money_data>>);  // by rank
PER_LOGIN(m_spell_up_money_data, OrderedMap<int, Row<t_spell_up_money_data>>);

// ---- Magic weapons
PER_LOGIN(m_magic_weapon_unlock_data, OrderedMap<int, List<Row<t_magic_weapon_unlock_data>>>);  // by mw_id
PER_LOGIN(m_magic_weapon_cost_data, OrderedMap<int, OrderedMap<int, List<Row<t_magic_weapon_cost_data>>>>);
PER_LOGIN(m_magic_weapon_values_limit,
          OrderedMap<int, OrderedMap<int, OrderedMap<int, Row<t_magic_weapon_values_limit>>>>);
PER_LOGIN(m_magic_weapon_icon_data, OrderedMap<int, Row<t_magic_weapon_icon_data>>);

void SetupItemData(const List<Row<t_item_data>>& rows);
inline Row<t_item_data> GetItemDef(int item_id) { return Lookup(m_item_data, item_id); }
Row<t_item_data> GetItemDef(const std::string& item_id);
inline List<Row<t_item_data>> GetItemDefList() { return m_item_data_list; }
inline Row<t_item_data> GetMagicPieceItemData(int sub_type, int rank) {
  return Lookup(m_item_data_by_rank, {sub_type, rank});
}
std::string GetItemColorCodeByRank(int rank);

// ---- Values. Operations that begin with Cal give a changed copy. Types that have no place add nothing.
bool TryGetEquipValuesIndexByType(int value_type, int& index);  // -1 without a place
EquipValues CalEquipBaseValue(EquipValues equip_values, int plus_type, int plus_value);
EquipValues CalEquipValueByStrengthen(EquipValues base_values, int rank, int level, int type);
EquipValues CalEquipValueByForgingAndStar(EquipValues equip_values, int equip_forging);
EquipValues CalArtifactStrengthenValues(EquipValues values, int item_id, int now_level);
int GetEquipStrengthenGap(int equip_type, int rank);
EquipValues GetEquipBaseValue(const Row<t_item_data>& item_data);  // of a new one
inline EquipValues GetEquipBaseValue(int equip_id) { return GetEquipBaseValue(GetItemDef(equip_id)); }
EquipValues GetEquipValue(const Row<t_account_warehouse_equip>& nowEquips);
EquipValues GetEquipValue(const std::string& a_sn, int a_sub_type);

// ---- What a hero has of his equipment and stars
EquipValues GetEquipValuesInChar(const Row<t_account_warehouse_char>& a_warehouse_char);
std::vector<std::string> GetEquipAurasInChar(const std::string& a_char_sn);
EquipValues GetStarUpValuesInChar(const Row<t_account_warehouse_char>& a_warehouse_char);
void AddStarUpValuesByEquipSlot(EquipValues& now_values, const List<int>& equip_slot, const List<int>& value_ids);
void AddStarUpValues(EquipValues& now_values, int value_id);
int GetStarUpDataByCharId(const std::string& cid);
float GetStarWeightByStar(const std::string& cid, int now_star);

// ---- The kinds of values to show for an item, and beside them the auras
void AddEquipValuesType(int base_type, const std::string& aura_asset, std::vector<int>& type_list,
                        std::vector<std::string>& aura_list);
void AssignEquipBaseValuesType(const Row<t_item_data>& item_data, std::vector<int>& value_type,
                               std::vector<std::string>& aura_asset);
void AssignEquipStarValuesType(const Row<t_item_data>& item_data, int now_star, std::vector<int>& value_type,
                               std::vector<std::string>& aura_asset);
void AssignArtifactValuesType(int level, const Row<t_item_data>& item_data, std::vector<int>& value_type,
                              std::vector<std::string>& aura_asset);
inline void AssignArtifactValuesType(const Row<t_account_warehouse_equip>& equip_data,
                                     const Row<t_item_data>& item_data, std::vector<int>& value_type,
                                     std::vector<std::string>& aura_asset) {
  AssignArtifactValuesType(equip_data->equip_level, item_data, value_type, aura_asset);
}

// ---- What a sale brings
int GetSellEquipMoney(const Row<t_account_warehouse_equip>& nowEquip, const Row<t_item_data>& nowItem);
int GetSellEquipMoney(const std::string& equip_sn, int sub_type);
int GetSellEquipPieceMoney(const Row<t_account_warehouse_pieces>& nowPiece, const Row<t_item_data>& nowItem);
int GetSellEquipPieceMoney(const std::string& piece_id);
int GetSellEquipPieceUnitPrice(const std::string& piece_id);

// ---- Strength, forging and the levels of artifacts
void SetupStrengthenData(const List<Row<t_strengthen_data_char>>& strengthen_data_char,
                         const List<Row<t_strengthen_data>>& strengthen_data_equip,
                         const List<Row<t_strengthen_data>>& strengthen_data_spell_book,
                         const List<Row<t_strengthen_data_artifact>>& strengthen_data_artifact,
                         const List<Row<t_strengthen_forging_equip>>& strengthen_forging_equip,
                         const List<Row<t_strengthen_equip_gap>>& strengthen_equip_gap_rows);
void SetupStrengthenArtifactValue(const List<Row<t_strengthen_artifact_value>>& strengthen_artifact_value_rows);
void Build_Artifact_Strengthen_DataRows(const List<Row<t_strengthen_data_artifact_level>>& dataRows);
int MAX_LEVEL();  // of artifacts
Row<Exp_Set> Get_Artifact_ItemExpState(int exp_type, int currExp, int totolExp);

// ---- Stars of equipment, and what spells and recycling cost
void SetupStarUpEquipData(const List<Row<t_star_up_equip_set>>& rows);
void SetupStarUpData_EquipExp(const List<Row<t_star_up_equip_exp_set>>& rows);
void SetupStarUpData_EquipAbility(const List<Row<t_star_up_equip_ability_set>>& rows);
void SetupStarUpData_EquipMoney(const List<Row<t_star_up_equip_money_data>>& rows);
void SetupSpellUpMoneyData(const List<Row<t_spell_up_money_set>>& rows);
void SetupFusionSetData(const List<Row<t_fusion_set>>& rows);
void SetupRecycleCostData(const List<Row<t_recycle_cost_data>>& rows);

// ---- Materials out of others. Whether what the warehouse holds is enough for so many of one.
void SetupFusionData(const List<Row<t_merge_fusion_data>>& rows);
bool CheckMergeFuison(int material, int amount);
bool CheckMergeFusion(const Row<t_merge_fusion_data>& recipe, int amount);
bool CheckMergeFusionByPiece(int material, int amount);
inline bool ShowGreenHintByCheckFusion_Piece(int material, int amount) {
  return CheckMergeFusionByPiece(material, amount);
}

List<int> GetEquipStarUpExpFusion();  // what equipment takes in for its stars
void InitEquipStarUpExpFusion();
void BuildActivityPiecesFusionSchedule(const List<Row<t_activity_pieces_fusion_schedule>>& rows);
void BuildActivityPiecesFusionData(const List<Row<t_activity_pieces_fusion_data>>& rows);

// ---- Pieces of heroes for tokens and money. False without a price.
int CalcExchangeHeroPoints(int crank, int talent, int level, int& hero_points, int& hero_exp);
bool TryGetExcCharPieceUnitPrice(int crank, int talent, int& hero_points, int& money);
bool TryGetExcCharPieceValues(int crank, int talent, int pieces, int& hero_points, int& money);
void SetupExchangeTrainCostData(const List<Row<t_exchange_train_cost_data>>& rows);

// ---- Magic weapons raise all heroes of an account
void BuildMagicWeaponUnlockData(const List<Row<t_magic_weapon_unlock_data>>& rows);
void BuildMagicWeaponCostData(const List<Row<t_magic_weapon_cost_data>>& rows);
void BuildMagicWeaponValuesLimitData(const List<Row<t_magic_weapon_values_limit>>& rows);
void BuildMagicWeaponIconData(const List<Row<t_magic_weapon_icon_data>>& rows);
void BuildAccountMagicWeaponData(const List<Row<t_account_magic_weapon>>& rows);
void UpdateAccountMagicWeaponData(const List<Row<t_account_magic_weapon>>& rows);
void BuildAccountMagicWeaponUnlockData(const List<Row<t_account_magic_weapon_unlock>>& rows);
void UpdateAccountMagicWeaponUnlockData(const List<Row<t_account_magic_weapon_unlock>>& rows);
void BuildAccountMagicWeaponValuesData(const List<Row<t_account_magic_weapon_values>>& rows);
void UpdateAccountMagicWeaponValuesData(const List<Row<t_account_magic_weapon_values>>& rows);
void SetupOthersMagicWeaponData(const List<Row<t_account_magic_weapon_values>>& rows);
void UpdateQueueMagicWeaponValuesData(const List<Row<t_account_magic_weapon_change_values>>& rows);
EquipValues GetAccountMagicWeaponValues(const std::string& guid);
int GetAccountMagicWeaponFightPoints(const std::string& guid);

}  // namespace GameDataSystem
