// Twice as much? There is a thing for it, or it has its price.
#pragma once

#include "game/cards/ItemInfoUnit.h"

class DoubleWindowController : public Component {
  COMPONENT(DoubleWindowController, Component)
  FIELD(Ref<UISprite>, PriceSprite);
  FIELD(Ref<UILabel>, PriceLabel);
  FIELD(Ref<ItemInfoUnit>, DoubleWindowUnit);
  OPERATION(OnClickConfirm);
  OPERATION(OnClickClose) { object().SetActive(false); }

  enum { kByItem = 1, kByPrice };
  // Who has the thing gives it at once, else there is a price. `kind` begins the names of its constants: "adv_type2".
  void Check_DoubleReward_Item(const std::string& kind, const Callback<int>& confirmed);

 private:
  Callback<int> m_confirmed;
  int m_cost_type = 0;
  int m_cost = 0;
};
