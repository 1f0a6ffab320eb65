// Somebody sells something, and would rather not say where it is from.
#pragma once

#include "game/cards/ItemInfoUnit.h"
#include "game/events/AdventureEvent_Base.h"

class AdventureEvent_BlackMarket : public AdventureEvent_Base {
  COMPONENT(AdventureEvent_BlackMarket, AdventureEvent_Base)
  FIELD(Ref<UISprite>, PriceSprite);
  FIELD(Ref<UILabel>, PriceLabel);
  FIELD(Ref<ItemInfoUnit>, unit);

  void setContent() override;
  void SettingButtons() override;
  void blueBtnFunc() override;
  void brownBtnFunc() override;
};
