// The panel beside the bag's list: how many corners there are of something, and how many it takes.
#pragma once

#include "game/data/records/heroes.h"
#include "game/data/records/items.h"
#include "game/data/records/warehouse.h"

class LongPress_PieceInfo : public Component {
  COMPONENT(LongPress_PieceInfo, Component)
  FIELD(Ref<SceneObject>, objRankFrame);  // of a hero

  void Refresh(const Row<t_account_warehouse_pieces>& piece, const Row<t_item_data>& pieceItem,
               const Row<t_item_data>& changeItem);
  void Refresh(const Row<t_account_warehouse_pieces>& piece, const Row<t_item_data>& pieceItem,
               const Row<t_character_data>& character);
  void Refresh(const Row<t_account_warehouse_pieces>& piece, const Row<t_item_data>& pieceItem);

 private:
  void Write(const char* label, const std::string& text);
  void WriteCondition(const t_item_data& piece, const std::string& name, const std::string& more);
};
