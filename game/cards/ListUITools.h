// Dresses the cells of lists from the game's data: heroes, items and wares. A cell's parts have fixed names ("Label -
// LV", "Sprite - RankPad"); each operation changes its own ones only, and passes over those that a cell lacks.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/app/UITools.h"
#include "game/battle/SkillDescription.h"
#include "game/data/records/heroes.h"
#include "game/data/records/items.h"
#include "game/data/records/warehouse.h"

enum class SORTING_TYPE { LV = 1, STAR, ELEMENT, RANK };

namespace ListUITools {

using Cell = Ref<SceneObject>;

// ---- Ranks, sorting, and short questions
std::string GetCharRankColor(int rank);  // "g" as in "char_frame_g"
// Names of cells: lists that are sorted by name then show the highest level, rank and so on first.
std::string SortingMethod(int level, int rank, int strengthen, int star, int element, SORTING_TYPE type);
std::string SortingMethod_material(int level, int rank, int strengthen, int star, int element, int material);
void SetCharObjName(const Cell& cell, const std::string& hero_key, const std::string& level, const std::string& rank,
                    const std::string& strengthen, SORTING_TYPE type);
// 0 for a hero or item that is not there.
int GetCharStrength(const std::string& sn);
std::string CheckUpMoneySprite(int cost_type);
Row<t_exp_data> GetExpData(const std::string& hero_key, int level, int rank);

// Whether a hero stands in any team; one that nobody has does. The second one tells of the default team.
inline std::vector<std::string> m_AllTeamMemberSnList, m_DefaultTeamMemberSnList;
void UpdateTeamData();
bool CheckInTeam(const std::string& sn);
bool CheckInTeam(const std::string& sn, bool& in_default_team);

// ---- Heroes
Ref<UI_WidgetsCache> BindWidgetCache(const Cell& cell);
void ResetWidgetsByChar(const Cell& cell, int rank, int element, bool piece);
void ResetWidgetsByOther(const Cell& cell);  // a hero's card becomes an item's
void SetupBackCharFrame(const Cell& cell, int rank);
void SetStrengthLevel(const Cell& cell, int stars);
void SetRankStar(const Cell& cell, const std::string& sn);
void SetKarma(const Cell& cell, const List<int>& achieved);
int SetLevelAndStar(const Cell& cell, const std::string& sn);  // the level
void SetCharLevel(const Ref<UILabel>& label, int star, int level, int most);
void SetCharLevel_Info(const Ref<UILabel>& label, int star, int level, int most);
int SetElement(const Cell& cell, const std::string& hero_key);  // the element
void SetCharName(const Cell& cell, const std::string& hero_key);
void SetCharInTeam(const Cell& cell, bool in_team);

// ---- Items
void SetItemName(const Cell& cell, int item_id);
void SetItemRankLight(const Cell& cell, int rank);
void SetItemIcon(const Cell& cell, const Row<t_item_data>& item);
void SetItemIcon(const Cell& cell, const std::string& texture);

// ---- Wares
void SetMarketItemName(const Cell& cell, const std::string& name);
void SetMarketItemDescription(const Cell& cell, const std::string& description);
void SetMarketPrice(const Cell& cell, int cost_type, int cost);  // what is free shows no currency
void SetMarketMoneyBuyCnt(const Cell& cell, int bought, int most, int vip);
void SetButtonPageBG(const Cell& button, bool pressed);

// ---- Skills
List<std::string> GetCharNormalSkillData(const std::string& sn);  // icons
List<std::string> GetCharPassiveSkillData(const std::string& sn);

}  // namespace ListUITools
