#include "game/teams/TeamLevelPackageInfoUnit.h"

#include "game/app/Number.h"
#include "game/cards/Cards.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"

REGISTER(TeamLevelPackageInfoUnit)

void TeamLevelPackageInfoUnit::Refresh(const Row<t_team_level_package_data>& row) {
  m_packageInfo = row;
  ListUITools::SetMarketPrice(&object(), row->_cost_type, row->_cost_value);
  moneyIconFake->SetSprite(GameDataSystem::GetMarketCostTypeName(row->_cost_type));
  price_fake->SetText(Number(row->f_cost_value));
  SetBuyButtonShow(row->team_level, row->buy_flag_client);

  const auto amount = " x " + Number(row->_amount);
  const auto item = row->_type == 0 ? GameDataSystem::GetItemDef(row->_item_id) : nullptr;
  const bool piece = item && item->item_type == ITEM_TYPE::PIECE;
  const auto hero =
      piece && item->sub_type == ITEM_TYPE::CHAR_PIECE ? GameDataSystem::GetCharacterDef(item->string_tag) : nullptr;
  if (hero) {
    ListUITools::ResetWidgetsByChar(&object(), item->rank, hero->element, true);
  } else {
    ListUITools::ResetWidgetsByOther(&object());
  }
  if (row->_type != 0) {
    const auto currency = Lookup(GameDataSystem::m_market_cost_type, row->_type);
    if (currency) labelName->SetText(currency->cost_description + amount);
    Cards::Load(textureIcon, GameDataSystem::GetMarketCostTypeIcon(row->_type));
  } else if (item) {
    labelName->SetText(item->c_name + (piece ? StringTable::GetStringByKey("PIECE_STR") : "") + amount);
    Cards::Load(textureIcon, hero ? GameDataSystem::GetCharHeadTexName(hero->cid) : item->icon);
  }
  spritePiece->SetSprite(item && item->sub_type == ITEM_TYPE::RANK_UP_FUSION ? "glassFragment" : "glass");
  spritePiece->object().SetActive(piece);
}

void TeamLevelPackageInfoUnit::SetBuyButtonShow(int level, bool bought) {
  const bool for_sale = !bought && GameDataSystem::team_level() >= level;
  button_buy->SetActive(for_sale);
  canNotButText->object().SetActive(!for_sale);
  canNotButText->SetText(
      LanguageStringTable::GetText(bought ? "TEAM_LEVEL_PK_03_TIP_ALREADY_BUY" : "TEAM_LEVEL_PK_02_TIP_LEVEL"));
}
