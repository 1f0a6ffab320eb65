// What heroes are and how they grow.
#pragma once

#include "game/data/Stored.h"
#include "game/data/records/heroes.h"
#include "game/data/records/items.h"

class CharDataLink;
class CharDataLinkExtra;
enum class GameMode;
struct CharData;
struct CharSettings;
struct t_account_master_level;
struct t_account_team;
struct t_account_warehouse_char;
struct t_account_warehouse_char_evo;
struct t_account_warehouse_char_evo_slot;
struct t_account_warehouse_equip;

// Whether a star's material can go into its slot.
enum class FUSION_STATE { NONE, CAN_EQUIP, LOCK_LEVEL, CAN_MERGE, EQUIPPED };

namespace GameDataSystem {

// ---- Definitions
PER_LOGIN(m_character_data, OrderedMap<std::string, Row<t_character_data>>);              // by cid
KEPT(m_character_base_value_data, OrderedMap<std::string, Row<t_character_base_value>>);  // by cid
PER_LOGIN(m_character_data_info, OrderedMap<std::string, Row<t_character_data_info>>);
PER_LOGIN(m_character_names, OrderedMap<std::string, std::string>);  // cid -> c_name
PER_LOGIN(m_character_value_data, OrderedMap<std::string, Row<t_character_value_data>>);
PER_LOGIN(m_exp_type_data, OrderedMap<std::string, Row<t_exp_type_data>>);
PER_LOGIN(m_star_up_data, OrderedMap<int, Row<t_star_up_data>>);    // by type_id
PER_LOGIN(m_star_up_value, OrderedMap<int, Row<t_star_up_value>>);  // by id
PER_LOGIN(m_karma_data, OrderedMap<int, OrderedMap<int, Row<t_karma_data>>>);
PER_LOGIN(m_character_karma_data, OrderedMap<std::string, List<Row<t_character_karma_data>>>);
PER_LOGIN(m_character_passive_data, OrderedMap<std::string, OrderedMap<int, int>>);
PER_LOGIN(m_character_passive_unlock_data, OrderedMap<int, int>);  // unlock_order -> unlock_value
PER_LOGIN(m_character_speciality_data, OrderedMap<std::string, List<int>>);
PER_LOGIN(m_speciality_def_data, OrderedMap<int, Row<t_speciality_def>>);
KEPT(m_master_level_data_dict, OrderedMap<int, Row<t_master_level_data>>);  // by lv
KEPT(m_aura_dict, OrderedMap<std::string, Row<t_aura_data>>);               // by aura_id

// ---- Growth
KEPT(m_strengthen_data_char, OrderedMap<std::string, Row<t_strengthen_data_char>>);
KEPT(m_char_exc_herp_point_data, OrderedMap<int, Row<t_char_exc_hero_point_data>>);       // by talent
PER_LOGIN(m_exchange_train_cost_data, OrderedMap<int, Row<t_exchange_train_cost_data>>);  // by max_rank
PER_LOGIN(m_game_evolution_data, OrderedMap<std::string, Row<t_game_evolution_data>>);
PER_LOGIN(m_evolution_character_data, OrderedMap<std::string, Row<t_evolution_character_data>>);
PER_LOGIN(m_evolution_cost_data, OrderedMap<std::string, Row<t_evolution_cost_data>>);
PER_LOGIN(m_evolution_slot, OrderedMap<int, Row<t_evolution_slot>>);
PER_LOGIN(m_evolution_slot_cost, OrderedMap<int, Row<t_evolution_slot_cost>>);
PER_LOGIN(m_evolution_type_slot_data,
          OrderedMap<int, OrderedMap<int, OrderedMap<int, Row<t_evolution_type_slot_data>>>>);
PER_LOGIN(m_evolution_level_lock, int);

// ---- Templates for fights
KEPT(m_CharSettings, Row<CharSettings>);
KEPT(m_char_settings_dict, OrderedMap<std::string, Row<CharData>>);  // by m_id

// ---- Definitions. A key may go on behind the cid: "cid-rank".
void SetupCharacterDef(const List<Row<t_character_data>>& rows);
Row<t_character_data> GetCharacterDef(const std::string& charKey);
inline Row<t_character_data> GetCharacterDef(const std::string& cid, int) { return GetCharacterDef(cid); }
List<Row<t_character_data>> GetCharacterDefList();
std::string GetCharacterDef_Name(const std::string& cid);
int GetCharacterDef_Element(const std::string& cid);
inline std::string GetCharacterName(const std::string& cid) { return Lookup(m_character_names, cid); }
int GetCharPieceId(const std::string& cid);
Row<t_strengthen_data_char> GetNextStar(const t_account_warehouse_char& hero);  // what it takes
void SetupCharExpHeroPointData(const List<Row<t_char_exc_hero_point_data>>& rows);
// In the colour of the definition's rank, and from level 1 on with the level.
std::string GetCharNameColorByCidAndRank(const std::string& cid, int level);
std::string GetCharRankColor(int rank);
void SetupAuraData(const List<Row<t_aura_data>>& rows);

// ---- Levels and attributes. Gaps are growth per level, in hundredths.
void SetupCharacterBaseValue(const List<Row<t_character_base_value>>& rows);
void SetupCharacterValueData(const List<Row<t_character_value>>& rows);
void SetupExpData(const List<Row<t_exp_data>>& rows);
int CalCharAttributeValue(int base_value, int gap_value, int up_gap_value, int level);
float CalCharGrowthValue(int base_value, int gap_value, int up_gap_value);
// Never missing: what is not known is 0.
Row<t_character_value> GetCharAttributeValue(const std::string& cid, int c_rank, int c_level, int c_strengthen,
                                             int c_talent);
inline Row<t_character_value> GetCharacterValues(const std::string& /*ctype*/, const std::string& cid, int crank,
                                                 int clevel, int cstrengthen, int ctalent) {
  return GetCharAttributeValue(cid, crank, clevel, cstrengthen, ctalent);
}
Row<t_character_value> GetCharValue_Max(const std::string& cid, int rank);
Row<t_character_value_float> Get_Growth_Values(const std::string& cid, int c_rank, int c_strengthen);
int GetCharMaxLevel(int char_rank, int char_star);  // the same for all
int GetCharMaxLevel(const std::string& char_sn);    // 0 for a hero that nobody has
bool CheckCharMaxLevel(const std::string& char_sn);
// The bar of a hero who has gained `addExp` in all, and its length.
void GetCharExp(const std::string& charKey, int level, int addExp, int& exp, int& totalExp);
inline int GetCharDisplayRank(int rank) { return rank; }

// ---- Stars. Each step takes six materials.
void SetupStarUpData(const List<Row<t_star_up_set>>& star_up_set_rows);
void SetupStarUpValue(const List<Row<t_star_up_value>>& star_up_value_rows);
bool TryGetStarUpFusionItems(const std::string& cid, int star, List<int>& ids, List<int>& numbers);
bool TryGetStarUpSlotInfo(const std::string& cid, int star, List<int>& item_ids, List<int>& numbers,
                          List<int>& value_ids);
FUSION_STATE CheckStarUpFusion(int fusion_id, int need_amount, int char_level);
bool CheckCharStarFusionState();  // whether a hero of the account can fill a slot or rise

// ---- Master levels raise all heroes of an account
void SetupMasterLevelData(const List<Row<t_master_level_data>>& master_level_data);
void SetupOtherPlayerMasterData(const Row<t_account_master_level>& master_data);
int GetAccountMasterFightPoints(const std::string& guid);
std::array<int, 23> GetAccountMasterValues(const std::string& guid);
void SetupMasterValuesByType(int type, int set_value, std::array<int, 23>& master_values);

// ---- Skills and specialities
void SetupCharacterPassive(const List<Row<t_character_passive_data>>& rows);
void SetupCharacterPassiveUnlock(const List<Row<t_character_passive_unlock_data>>& rows);
const OrderedMap<int, int>* GetCharacterPassive(const std::string& charKey);  // passive_sn -> passive_id
std::vector<int> GetCharInnateSkillIds(const std::string& a_char_sn);
std::vector<int> GetCharInnateSkillIds_byCid(const std::string& a_cid);
int GetCharSupportSkillIdx(const std::string& a_char_sn);
int GetCharSupportSkillIdx(const Row<t_character_data>& char_data);
// The one that the player has chosen for a team, and where the device keeps it.
int GetSupportSkill(int team_id, const std::string& sn);
std::string SupportSkillKey(int team_id, const std::string& sn);
void SetupCharSpecialityData(const List<Row<t_character_speciality_data>>& rows);
void SetupSpecialityDefData(const List<Row<t_speciality_def>>& data_rows);
List<Row<t_speciality_def>> GetCharSpecialityByCid(const std::string& cid);
inline Row<t_speciality_def> GetSpecailityDataById(int id) { return Lookup(m_speciality_def_data, id); }

// ---- Heroes for fights: a copy of the template with the values of the owned hero, or those that are given
Row<CharData> BuildCharData(const std::string& cid, int rank, int level, const Ref<CharDataLink>& data_link,
                            const Ref<CharDataLinkExtra>& data_link_extra, const std::string& warehouse_sn,
                            GameMode gameMode);
Row<CharData> BuildCharData(const Ref<CharDataLink>& data_link, const Ref<CharDataLinkExtra>& data_link_extra,
                            const std::string& warehouse_sn, GameMode gameMode);
Row<CharData> BuildCharData(const std::string& cid, int rank, int level, const std::string& sn, GameMode gameMode);
int GetCharHpMax(const t_account_warehouse_char& hero, GameMode gameMode);
Row<CharData> GetCharSettingById(const std::string& cid);  // the template itself, only to be read
std::string GetCharHeadTexName(const std::string& cid);
void SetupCharSettingsWithDatabase();  // templates take the names of the definitions

// ---- Evolution into another hero, with slots that raise him
void SetupGameEvolutionData(const List<Row<t_game_evolution_data>>& data_rows);
void SetupEvolutionCharacterData(const List<Row<t_evolution_character_data>>& data_rows);
void SetupEvolutionCostData(const List<Row<t_evolution_cost_data>>& data_rows);
void SetupEvolutionSlot(const List<Row<t_evolution_slot>>& data_rows);
void SetupEvolutionTypeSlotData(const List<Row<t_evolution_type_slot_data>>& data_rows);
void SetupEvolutionSlotCostData(const List<Row<t_evolution_slot_cost>>& data_rows);
void SetupAccountCharEvoData(const List<Row<t_account_warehouse_char_evo>>& data_rows);
void UpdateAccountCharEvoData(const List<Row<t_account_warehouse_char_evo>>& data_rows);
void SetupAccountCharEvoSlotData(const List<Row<t_account_warehouse_char_evo_slot>>& data_rows);
void UpdateAccountCharEvoSlotData(const List<Row<t_account_warehouse_char_evo_slot>>& data_rows);
void UpdateOthersCharEvoSlotData(const List<Row<t_account_warehouse_char_evo_slot>>& data_rows);
std::array<int, 23> GetAccountEvoValues(const std::string& char_sn, const std::string& cid);

// ---- Bonds (karma) of heroes with others, with equipment and with skills. `kind` is a KARMA_TYPE.
void SetupKarmaData(const List<Row<t_karma_data>>& rows);
void SetupCharacterKarmaData(const List<Row<t_character_karma_data>>& rows);
bool CheckKarmaCondition(const Row<t_karma_data>& karma, const Row<t_account_warehouse_char>& hero);
bool CheckKarma_Char(const Row<t_karma_data>& karma, const std::string& sn, int kind);  // in the current fight team
bool CheckKarma_CharByTeamChar(const Row<t_karma_data>& karma, const std::string& sn, int kind,
                               const Row<t_account_team>& team);
bool CheckKarma_Equip(const Row<t_karma_data>& karma, const std::string& sn);
bool CheckKarma_Equip(const Row<t_karma_data>& karma, const std::string& sn, int kind);
bool CheckKarma_EquipStrength(const Row<t_karma_data>& karma, const std::string& sn);
bool CheckKarma_EquipStar(const Row<t_karma_data>& karma, const std::string& sn);
bool CheckEquipInChar(const Row<t_karma_data>& karma, const std::string& sn, Row<t_account_warehouse_equip>& equip);
bool CheckKarma_Spell(const Row<t_karma_data>& karma, const std::string& sn);
int GetGroupOfChar(const std::string& sn);
std::string GetCharSnByGroup(int group);  // the account's first hero of a group, or "0"
std::vector<int> GetSpellIdsOfChar(const std::string& sn);
std::array<int, 5> GetSpellLvsOfChar(const std::string& sn);
List<int> GetKarmaEquipIds(const std::string& sn);
// Each group begins with the first level of a bond.
bool TryGetKarmaByChar(const std::string& cid, List<List<Row<t_karma_data>>>& groups);
std::array<int, 23> GetKarmaValuesInChar(const Row<t_account_warehouse_char>& hero);
// What the server said of the hero's team counts, whatever holds here.
std::array<int, 23> GetKarmaValuesInChar_ByTeamData(const Row<t_account_warehouse_char>& hero, bool& applied);
List<int> GetKarmaAchievesByChar(const Row<t_account_warehouse_char>& hero);  // 1 holds, 0 does not, -1 unknown
// Bonds of a team travel as "501,31-1,0,0,0;502,0,0,12-2,0;".
std::string GetKarmaAchievesStringByChar(const std::string& sn);
void SetupKarmaByTeamData(const std::string& text);

}  // namespace GameDataSystem
