/*
 * Lists the artifacts of the item table and tells which of them can be used, going by the pieces
 * that the account owns. Pieces that arrive are filed twice, by their own id and by the artifact
 * that they complete, since the emptiness check asks by artifact.
 */
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/Tables.h"

namespace GameDataSystem {

namespace {

template <class F> List<Row<t_item_data>> GetArtifacts(F wanted) {
  List<Row<t_item_data>> artifacts = std::vector<Row<t_item_data>>();
  for (const auto& [id, item] : m_item_data) {
    // Items of the ARTIFACT_EXP sub type share the item type but are no artifacts to list.
    const bool artifact = item->item_type == ITEM_TYPE::ARTIFACT && item->sub_type != ITEM_TYPE::ARTIFACT_EXP;
    if (artifact && wanted(*item)) artifacts.push_back(item);
  }
  return artifacts;
}

}  // namespace

void AddWarehouseArtifactPiecesItemData(const Row<t_account_warehouse_artifact_pieces>& piece) {
  own::m_warehouse_artifact_pieces[piece->piece_id] = piece;
  AddToGroup(own::m_warehouse_artifact_pieces_data, piece->complete_item_id, piece);
}

// An artifact with no pieces on file counts as empty, and so does one whose stacks all stand at 0.
bool CheckWarehouseArtifactPiecesEmpty(int artifact_id) {
  const auto pieces = GetWarehouseArtifactPiecesData(artifact_id);
  return !pieces || std::none_of(pieces->data_dict.begin(), pieces->data_dict.end(),
                                 [](const auto& entry) { return entry.second->numbers > 0; });
}

List<Row<t_item_data>> GetAllArtifactItemData() {
  return GetArtifacts([](const t_item_data&) { return true; });
}
List<Row<t_item_data>> GetCanFightArtifactItemData() {
  // Rank 4 passes without a look at the pieces. Other ranks need one stack above 0.
  return GetArtifacts(
      [](const t_item_data& item) { return item.rank == 4 || !CheckWarehouseArtifactPiecesEmpty(item.guid); });
}

OrderedMap<int, Row<t_item_data>> GetAllArtifactPieceData(int artifact_id) {
  OrderedMap<int, Row<t_item_data>> pieces;
  const auto [first, last] = m_item_data_by_tag.equal_range(artifact_id);
  for (auto piece = first; piece != last; ++piece) AddOnce(pieces, piece->second->int_tag, piece->second);
  return pieces;
}

}  // namespace GameDataSystem
