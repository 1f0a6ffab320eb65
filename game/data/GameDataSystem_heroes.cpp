/*
 * Fills the shared tables of hero definitions, names, rank ranges, hero point costs and auras, and
 * answers lookups by hero key. Writes go through own::, reads through the plain names.
 * SetupCharacterDef replaces text keys by their translations before it stores a row, so names and
 * colour labels built later need no translation of the hero's name.
 */
#include "game/data/GameDataSystem_heroes.h"

#include "game/data/GameDataSystem_items.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/MultilanguageManager.h"
#include "game/data/Tables.h"

namespace GameDataSystem {

using MultilanguageManager::GetStringValue;

void SetupCharacterDef(const List<Row<t_character_data>>& rows) {
  own::m_character_data.clear();
  own::m_character_data_info.clear();
  own::m_character_names.clear();
  for (const auto& row : rows) {
    row->c_name = GetStringValue(row->c_name);
    row->description = GetStringValue(row->description);
    row->feature = GetStringValue(row->feature);
    // A hero may have a row for each of its ranks. The first one stands for all.
    own::m_character_data.emplace(row->cid, row);
    own::m_character_names.emplace(row->cid, row->c_name);
    auto& info = own::m_character_data_info[row->cid];
    // The first row of a cid opens the range and later ones widen it: ranks 3, 5, 2 give 3 to 3,
    // then 3 to 5, then 2 to 5.
    if (!info) info = MakeRow(t_character_data_info{row->cid, row->c_name, row->rank, row->rank});
    info->rank_min = std::min(info->rank_min, row->rank);
    info->rank_max = std::max(info->rank_max, row->rank);
  }
}

Row<t_character_data> GetCharacterDef(const std::string& charKey) {
  const auto dash = charKey.find('-');
  // "1001-4" is looked up as "1001". Without a dash, substr gets npos and keeps the whole key; a
  // leading dash must not cut the key down to nothing.
  return Lookup(m_character_data, dash == 0 ? charKey : charKey.substr(0, dash));
}

List<Row<t_character_data>> GetCharacterDefList() { return Values(m_character_data); }

std::string GetCharacterDef_Name(const std::string& cid) {
  const auto hero = GetCharacterDef(cid);
  return hero ? hero->c_name : "";
}

int GetCharacterDef_Element(const std::string& cid) {
  const auto hero = GetCharacterDef(cid);
  return hero ? hero->element : 0;
}

int GetCharPieceId(const std::string& cid) { return Lookup(m_char_piece_ids, cid); }

void SetupCharExpHeroPointData(const List<Row<t_char_exc_hero_point_data>>& rows) {
  own::m_char_exc_herp_point_data.clear();
  for (const auto& row : rows) AddOnce(own::m_char_exc_herp_point_data, row->talent, row);
}

std::string GetCharNameColorByCidAndRank(const std::string& cid, int level) {
  if (cid.empty()) return "input cid Error";
  const auto hero = GetCharacterDef(cid);
  if (!hero) return "t_character_data Error";

  auto name = hero->c_name;
  if (level > 0) name = LanguageStringTable::GetText("CHARACTER_24_LEVEL") + std::to_string(level) + " " + name;
  static constexpr std::array colors{"GRAY", "GREEN", "BLUE", "PURPLE", "GOLD", "RED"};
  // The rank of the definition picks the colour, 1 for GRAY up to 6 for RED. Beyond that the index
  // would leave the array, so the name goes out uncoloured.
  if (hero->rank < 1 || hero->rank > static_cast<int>(colors.size())) {
    LogWarning("No colour for a hero of rank " + std::to_string(hero->rank));
    return name;
  }
  return LanguageStringTable::GetText(std::string("CHAR_RANK_COLOR_") + colors[hero->rank - 1]) + name;
}

std::string GetCharRankColor(int rank) {
  static constexpr std::array colors{"[00FF00FF]", "[00DBFFFF]", "[FF00FFFF]", "[FFB900FF]", "[FF0000FF]"};
  // Rank 2 takes the first entry and rank 6 the last; rank 1 and unknown ranks get plain white.
  return rank >= 2 && rank <= 6 ? colors[rank - 2] : "[FFFFFFFF]";
}

void SetupAuraData(const List<Row<t_aura_data>>& rows) {
  own::m_aura_dict.clear();
  for (const auto& row : rows) {
    row->aura_description = GetStringValue(row->aura_description);
    AddOnce(own::m_aura_dict, row->aura_id, row);
  }
}

}  // namespace GameDataSystem
