#include "game/teams/TeamStageItemInfoUnit.h"

#include "game/app/Number.h"
#include "game/cards/Cards.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/StringTable.h"
#include "game/data/records/account.h"

REGISTER(TeamStageItemInfoUnit)

void TeamStageItemInfoUnit::Refresh(const t_reward_item& reward) {
  const auto item = GameDataSystem::GetItemDef(reward.item_id);
  if (!item) return;
  const bool piece = item->item_type == ITEM_TYPE::PIECE;
  const auto hero =
      piece && item->sub_type == ITEM_TYPE::CHAR_PIECE ? GameDataSystem::GetCharacterDef(item->string_tag) : nullptr;
  labelName->SetText(item->c_name + (piece ? StringTable::GetStringByKey("PIECE_STR") : "") + " x " +
                     Number(reward.item_amount));
  if (hero) {
    ListUITools::ResetWidgetsByChar(&object(), item->rank, hero->element, true);
  } else {
    ListUITools::ResetWidgetsByOther(&object());
  }
  spritePiece->SetSprite(item->sub_type == ITEM_TYPE::RANK_UP_FUSION ? "glassFragment" : "glass");
  spritePiece->object().SetActive(piece);
  Cards::Load(textureIcon, hero ? GameDataSystem::GetCharHeadTexName(hero->cid) : item->icon);
}
