/*
 * Draws one parcel with its price, its contents and either the buy button or the reason why there
 * is none. Refresh relies on buy_flag_client, which the parcel list sets from the purchase
 * records.
 */
#include "game/teams/TeamLevelPackageInfoUnit.h"

#include "game/app/Number.h"
#include "game/cards/ListUITools.h"
#include "game/cards/Thing.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/LanguageStringTable.h"

REGISTER(TeamLevelPackageInfoUnit)

void TeamLevelPackageInfoUnit::Refresh(const Row<t_team_level_package_data>& row) {
  m_packageInfo = row;
  ListUITools::SetMarketPrice(&object(), row->_cost_type, row->_cost_value);
  moneyIconFake->SetSprite(GameDataSystem::GetMarketCostTypeName(row->_cost_type));
  price_fake->SetText(Number(row->f_cost_value));
  SetBuyButtonShow(row->team_level, row->buy_flag_client);

  const auto thing = ThingOf(row->_type, row->_item_id);
  labelName->SetText(thing.name + " x " + Number(row->_amount));
  DrawThing(&object(), textureIcon, spritePiece, thing);
}

void TeamLevelPackageInfoUnit::SetBuyButtonShow(int level, bool bought) {
  // With the team at level 15, an unbought parcel for 10 gets the button and one for 20 the text
  // instead.
  const bool for_sale = !bought && GameDataSystem::team_level() >= level;
  button_buy->SetActive(for_sale);
  canNotButText->object().SetActive(!for_sale);
  // Bought goes before level: a parcel already bought says so whatever the level is. The text is
  // set even while it is hidden.
  canNotButText->SetText(
      LanguageStringTable::GetText(bought ? "TEAM_LEVEL_PK_03_TIP_ALREADY_BUY" : "TEAM_LEVEL_PK_02_TIP_LEVEL"));
}
