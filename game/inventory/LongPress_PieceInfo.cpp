/*
 * Fills the panel for one stack of pieces. Both overloads with a third row first call the short
 * Refresh, which hides the rank frame and writes plain name and amount, and then write over what
 * differs for an item or a hero. That order matters, as the short one would undo their work.
 */
#include "game/inventory/LongPress_PieceInfo.h"

#include "game/app/Number.h"
#include "game/app/StringUtility.h"
#include "game/app/UITools.h"
#include "game/cards/Cards.h"
#include "game/cards/ListUITools.h"
#include "game/data/StringTable.h"

REGISTER(LongPress_PieceInfo)

void LongPress_PieceInfo::Refresh(const Row<t_account_warehouse_pieces>& piece, const Row<t_item_data>& pieceItem,
                                  const Row<t_item_data>& changeItem) {
  Refresh(piece, pieceItem);
  Write("Label - Name", pieceItem->c_name + StringTable::GetStringByKey("PIECE_STR"));
  // changeItem may be null, and the sentence then has an empty name. The hero's overload has no
  // such test and needs a character.
  WriteCondition(*pieceItem, changeItem ? changeItem->c_name : "", "");
}

void LongPress_PieceInfo::Refresh(const Row<t_account_warehouse_pieces>& piece, const Row<t_item_data>& pieceItem,
                                  const Row<t_character_data>& character) {
  Refresh(piece, pieceItem);
  objRankFrame->SetActive(true);
  ListUITools::ResetWidgetsByChar(objRankFrame, character->rank, character->element, true);
  Write("Label - Name", pieceItem->c_name + StringTable::GetStringByKey("PIECE_STR"));
  WriteCondition(*pieceItem, character->c_name, "\n" + StringTable::GetStringByKey("UI_PIECE_STRENGTHEN_UP_TIP"));
}

void LongPress_PieceInfo::Refresh(const Row<t_account_warehouse_pieces>& piece, const Row<t_item_data>& pieceItem) {
  objRankFrame->SetActive(false);
  Write("Label - Name", pieceItem->c_name);
  Write("Label - Amount", Number(piece->numbers));
}

void LongPress_PieceInfo::Write(const char* label, const std::string& text) {
  Cards::Write(UITools::GetComponentInChild<UILabel>(&object(), label), text);
}

void LongPress_PieceInfo::WriteCondition(const t_item_data& piece, const std::string& name, const std::string& more) {
  // The text from the table has two places to fill: the number in int_tag first, then the name.
  const auto text = StringTable::GetStringByKey("CHANGE_PIECE_CONDITION");
  Write("Label - ChangeCondition", StringUtility::StringFormat(text, Number(piece.int_tag), name) + more);
}
