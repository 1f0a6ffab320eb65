/*
 * Stores the item definitions and builds the indexes over them: by rank, by tag, and between
 * pieces and what they belong to. SetupItemData empties and refills them together, because they
 * share the same rows and would otherwise point to items of a former table.
 */
#include "game/data/GameDataSystem_items.h"

#include "engine/formats/Text.h"
#include "game/data/MultilanguageManager.h"
#include "game/data/Tables.h"

namespace GameDataSystem {

using MultilanguageManager::GetStringValue;

void SetupItemData(const List<Row<t_item_data>>& rows) {
  own::m_item_data.clear();
  own::m_item_data_by_rank.clear();
  own::m_item_data_by_tag.clear();
  own::m_char_piece_data.clear();
  own::m_char_piece_ids.clear();
  own::m_piece_to_fusion_dict.clear();
  for (const auto& row : rows) {
    row->c_name = GetStringValue(row->c_name);
    row->description = GetStringValue(row->description);
    row->sub_description = GetStringValue(row->sub_description);
    if (m_item_data.contains(row->guid)) {
      LogWarning("There are two items " + std::to_string(row->guid) + ", the later one stays: " + row->c_name);
    }
    own::m_item_data[row->guid] = row;
    if (row->sub_type == ITEM_TYPE::CHAR_PIECE && !row->string_tag.empty()) {
      own::m_char_piece_data[row->guid] = row->string_tag;
    }
    // Keyed by id_tag, the material that the pieces make, so that fusion can go from a material to
    // its pieces.
    if (row->item_type == ITEM_TYPE::PIECE && row->id_tag > 0) own::m_piece_to_fusion_dict[row->id_tag] = row;
  }
  // Taken from the finished map, so that of two rows with one guid just the later gets into the
  // list and the indexes by rank and tag.
  own::m_item_data_list = Values(m_item_data);
  for (const auto& item : m_item_data_list) {
    own::m_item_data_by_rank.emplace(std::pair(item->sub_type, item->rank), item);
    own::m_item_data_by_tag.emplace(item->id_tag, item);
  }
  for (const auto& [id, cid] : m_char_piece_data) own::m_char_piece_ids[cid] = id;
}

// Text that is no number gives null, like an unknown id.
Row<t_item_data> GetItemDef(const std::string& item_id) {
  const auto id = ParseInt(item_id);
  return id ? GetItemDef(*id) : nullptr;
}

std::string GetItemColorCodeByRank(int rank) {
  static constexpr std::array colors{"[24ff00]", "[24ff00]", "[00baff]", "[c600ff]", "[ff7e00]", "[ff0000]"};
  // Ranks begin at 1, so rank 3 takes colors[2], "[00baff]". Other ranks have no color code.
  return rank >= 1 && rank <= 6 ? colors[rank - 1] : "";
}

}  // namespace GameDataSystem
