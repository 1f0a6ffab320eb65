/*
 * Fills one card for a hero, whole or in pieces, or for an item; Show settles the parts they
 * share, and each setup then sets the piece pictures itself.
 */
#include "game/shops/UISummonGotCharMgr.h"

#include "game/app/Number.h"
#include "game/data/records/items.h"

REGISTER(UISummonGotCharMgr)

void UISummonGotCharMgr::Show(bool hero, bool counted) {
  m_Element->object().SetActive(hero);
  // Star and level belong to a whole hero; pieces show their count instead.
  m_Star->SetActive(hero && !counted);
  m_Lv->object().SetActive(hero && !counted);
  m_PieceCntLabel->object().SetActive(counted);
}

void UISummonGotCharMgr::SetupGotCharData(bool is_piece, int piece_count) {
  Show(true, is_piece);
  m_PieceSprite->SetSprite("glass");
  m_PieceSprite->object().SetActive(is_piece);
  m_PieceIconSprite->object().SetActive(is_piece);
  m_PieceCntLabel->SetText("X " + Number(piece_count));
}

void UISummonGotCharMgr::SetupGotItemData(const t_item_data& item, int amount) {
  // An item has no element, star or level, just its amount.
  Show(false, true);
  m_PieceSprite->SetSprite(item.sub_type == ITEM_TYPE::RANK_UP_FUSION ? "glassFragment" : "glass");
  m_PieceSprite->object().SetActive(item.item_type == ITEM_TYPE::PIECE);
  m_PieceIconSprite->object().SetActive(false);
  m_PieceCntLabel->SetText("X " + Number(amount));
}
