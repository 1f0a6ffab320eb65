/*
 * Draws one cell of a changing stock from a row of three possible kinds. Each Refresh hands the
 * row's values to ShowGood for name, price and picture; the first two also call ShowUse, which
 * sets the sold-out mask and the green ball. The ball depends on the checks in the lower half,
 * which compare the offer with the player's pieces or with the heroes of the stage team.
 */
#include "game/shops/MarketShopItemUnit.h"

#include "game/app/Number.h"
#include "game/cards/Cards.h"
#include "game/cards/ListUITools.h"
#include "game/cards/Thing.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/shops/MarketGoods.h"

REGISTER(MarketShopItemUnit)

void MarketShopItemUnit::Refresh(const Row<t_multiple_shop_data>& row) {
  ShowGood(row->shop_item_cost_type, row->shop_item_cost_value, row->exchange_type, row->exchange_item_id,
           row->exchange_value);
  ShowUse(row->exchange_item_id, row->exchange_value, row->shop_counter);
}
void MarketShopItemUnit::Refresh(const Row<t_market_escort_shop_data>& row) {
  // A null row leaves the cell as it was.
  if (!row) return;
  ShowGood(row->shop_item_cost_type, row->shop_item_cost_value, row->exchange_type, row->exchange_item_id,
           row->exchange_value);
  ShowUse(row->exchange_item_id, row->exchange_value, row->shop_counter);
}
// These rows go without ShowUse, so mask and green ball keep their state; the caller can set the
// mask through SetSellMask.
void MarketShopItemUnit::Refresh(const Row<t_team_level_package_data>& row) {
  ShowGood(row->_cost_type, row->_cost_value, row->_type, row->_item_id, row->_amount);
}

void MarketShopItemUnit::ShowGood(int cost_type, int cost, int exchange_type, int item_id, int amount) {
  const Ref<SceneObject> cell = &object();
  ListUITools::SetMarketPrice(cell, cost_type, cost);
  // Comes after the price is written, since the centring depends on how long the number is.
  MarketGoods::CentrePrice(cell);
  const auto thing = ThingOf(exchange_type, item_id);
  labelName->SetText(thing.name + " x " + Number(amount));
  DrawThing(cell, textureIcon, spritePiece, thing);
}

void MarketShopItemUnit::ShowUse(int item_id, int amount, int sold) {
  const auto item = GameDataSystem::GetItemDef(item_id);
  // Off for a good already bought and for an id that names no item.
  Cards::Switch(&spriteGreenBall->object(), sold < 1 && item && Check_StarUp_Armory_Matrials(*item, amount));
  SetSellMask(sold >= 1);
}

void MarketShopItemUnit::SetSellMask(bool shown) { spriteMask->object().SetActive(shown); }

// ---- Whether it would complete something

bool MarketShopItemUnit::Check_StarUp_Armory_Matrials(const t_item_data& item, int amount) {
  using namespace ITEM_TYPE;
  if (item.item_type == EQUIP) return Check_Can_Summon(item, amount);
  // Of the items that are neither equipment nor pieces, just fusion items go on, and those count
  // only as RANK_UP_FUSION.
  if (item.item_type != PIECE && item.item_type != FUSION) return false;
  // The amount plays no part here: one open place in the team is enough.
  if (item.sub_type == RANK_UP_FUSION) return checkStarUpitem(item.guid);
  const bool made_of_pieces = (item.sub_type >= 21 && item.sub_type <= 23) || item.sub_type == CHAR_PIECE;
  return item.item_type == PIECE && made_of_pieces && Check_Can_Summon(item, amount);
}

bool MarketShopItemUnit::Check_Can_Summon(const t_item_data& item, int amount) {
  // What is held and what is offered must together reach int_tag. With 25 held and 5 offered, an
  // int_tag of 30 passes and 31 does not.
  return GameDataSystem::GetWarehousePiecesItemAmount(std::to_string(item.guid)) + amount >= item.int_tag;
}

bool MarketShopItemUnit::checkStarUpitem(int item_id) {
  const auto team = GameDataSystem::GetFightTeam(TEAM_TYPE::STAGE_TEAM);
  if (!team) return false;
  for (const auto& sn : team->team_sns) {
    const auto hero = GameDataSystem::GetMyChar(sn);
    List<int> items, numbers;
    if (!hero || !GameDataSystem::TryGetStarUpFusionItems(hero->cid, hero->star, items, numbers)) continue;
    // The two lists are matched by index, and the loop stops at the end of the shorter one.
    for (std::size_t i = 0; i < items.size() && i < hero->star_ups.size(); ++i) {
      // A value below 1 in star_ups marks a place where the item is still wanted.
      if (items[i] == item_id && hero->star_ups[i] < 1) return true;
    }
  }
  return false;
}
