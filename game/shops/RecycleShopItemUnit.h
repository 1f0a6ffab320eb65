// A good for thank-yous.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/data/records/shops.h"

// Keeps nothing of the row it draws, so Refresh must be called again when the row's values or its
// count change.
class RecycleShopItemUnit : public Component {
  COMPONENT(RecycleShopItemUnit, Component)
  FIELD(Ref<UILabel>, labelName);
  FIELD(Ref<UITexture>, textureIcon);
  FIELD(Ref<UISprite>, spriteMask);  // sold out

  void Refresh(const Row<t_market_recycle_shop_data>& row);
};
