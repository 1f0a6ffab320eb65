// A good in a shop whose stock changes: its price, its picture, and whether the player has a use for it right now.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/data/records/items.h"
#include "game/data/records/missions.h"
#include "game/data/records/shops.h"

class MarketShopItemUnit : public Component {
  COMPONENT(MarketShopItemUnit, Component)
  FIELD(Ref<UILabel>, labelName);
  FIELD(Ref<UITexture>, textureIcon);
  FIELD(Ref<UISprite>, spriteMask);  // sold out
  FIELD(Ref<UISprite>, spritePiece);
  FIELD(Ref<UISprite>, spriteGreenBall);

  void Refresh(const Row<t_multiple_shop_data>& row);
  void Refresh(const Row<t_market_escort_shop_data>& row);
  void Refresh(const Row<t_team_level_package_data>& row);

  void SetSellMask(bool shown);

 private:
  void ShowGood(int cost_type, int cost, int exchange_type, int item_id, int amount);
  void ShowUse(int item_id, int amount, int sold);
  bool Check_StarUp_Armory_Matrials(const t_item_data& item, int amount);
  bool Check_Can_Summon(const t_item_data& item, int amount);
  bool checkStarUpitem(int item_id);
};
