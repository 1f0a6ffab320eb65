/*
 * Shows goods with their price and lets the player buy or decline. Buying checks the balance and
 * then goes through Confirm to ShowReward. Declining in the list is told to the server, while
 * after a fight the offer only leaves the screen and no request is sent.
 */
#include "game/events/AdventureEvent_BlackMarket.h"

#include "game/data/GameDataSystem_shops.h"
#include "game/data/LanguageStringTable.h"

REGISTER(AdventureEvent_BlackMarket)

void AdventureEvent_BlackMarket::setContent() {
  const auto& offer = *ref_AdventureData;
  unit->Refresh(offer.exc_type, offer.exc_item_id, offer.exc_value);
  PriceSprite->SetSprite(GameDataSystem::GetMarketCostTypeName(offer.cost_type));
  PriceLabel->SetText(LanguageStringTable::GetText("ADVENTURE_UI_03_SELLYOU", offer.cost_value));
}

void AdventureEvent_BlackMarket::SettingButtons() {
  SetButtons("ADVENTURE_UI_04_BUY", listed() ? "ADVENTURE_UI_06_BUY_NO" : "ADVENTURE_UI_05_BUY_LATER");
}

void AdventureEvent_BlackMarket::blueBtnFunc() {
  manager->StopWaiting();  // money may have to be fetched first
  const auto& offer = *ref_AdventureData;
  // A failed check has shown its notice by then, and the offer stays up for another press.
  if (CheckWarehouseResEnough(offer.cost_type, offer.cost_value))
    Confirm(1, 0, &AdventureEvent_BlackMarket::ShowReward);
}

void AdventureEvent_BlackMarket::brownBtnFunc() {
  if (listed()) return Refuse();
  manager->StopWaiting();
  Drop(ref_AdventureData);
}
