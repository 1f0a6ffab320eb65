// The shops on the board game's islands.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UIProgressBar.h"
#include "engine/ui/UISprite.h"
#include "game/data/records/shops.h"

// The header holds no more than a Ref to it, so the name is enough here.
class UIMarketBuyItemConfirmMgr;

class UIRichMarketMgr : public Component {
  COMPONENT(UIRichMarketMgr, Component)
  FIELD(Ref<UIScrollBar>, m_scrollBar);
  FIELD(Template<SceneObject>, m_ItemUnit);
  FIELD(Ref<UIGrid>, m_UIGrid);
  FIELD(Ref<UIMarketBuyItemConfirmMgr>, m_ConfirmBuyWindow);
  FIELD(Ref<UISprite>, m_goldResource_Icon);
  FIELD(Ref<UILabel>, m_goldResource_count);
  FIELD(Ref<UISprite>, m_moneyResource_Icon);
  FIELD(Ref<UILabel>, m_moneyResource_count);
  FIELD(Ref<UISprite>, m_EvoResource_Icon);
  FIELD(Ref<UILabel>, m_EvoResource_count);

  // A null list is ignored; any other replaces the goods and scrolls back to the start.
  void Refresh(const List<Row<t_multiple_shop_data>>& rows);
  OPERATION(OnItemClick, Ref<SceneObject> cell);

 private:
  // Runs when the confirm window calls its restocked callback.
  void ReadAgain();
  void SetOnSalesItemList();
  void SetSourceIconCount();
  void SetShopData(int slot);

  // In the order of the grid; the dictionary below is rebuilt from it at each redraw.
  List<Row<t_multiple_shop_data>> m_MultipleShopData;
  OrderedMap<int, Row<t_multiple_shop_data>> m_ShopDataDict;  // by slot
};
