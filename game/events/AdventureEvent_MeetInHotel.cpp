/*
 * Sells like the black market, but shows the bare price and lets a click on the item lead to its
 * hero. A hero the player owns opens his own page, any other the list of heroes. What is hidden
 * before that depends on whether the encounter came up in the list or after a fight.
 */
#include "game/events/AdventureEvent_MeetInHotel.h"

#include "game/app/Number.h"
#include "game/campaign/GameEventDef_campaign.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"

REGISTER(AdventureEvent_MeetInHotel)

void AdventureEvent_MeetInHotel::setContent() {
  AdventureEvent_BlackMarket::setContent();
  PriceLabel->SetText(Number(ref_AdventureData->cost_value));
}

void AdventureEvent_MeetInHotel::OnClick_ItemUnit() {
  const auto item = GameDataSystem::GetItemDef(ref_AdventureData->exc_item_id);
  if (!item) return;
  MenuManager::RegisterBackCallback(nullptr, {});  // the screen below would take the first step back
  const auto heroes = GameDataSystem::GetWareHouseChars_List();
  // The item names its hero by string_tag, which is matched with the cid of the heroes owned.
  const auto own = std::ranges::find_if(heroes, [&](const auto& hero) { return hero->cid == item->string_tag; });
  if (own == heroes.end()) {
    if (!listed()) manager->HideMenu();  // he waits in the list; here the way back would close him first, unseen
    return dispatchEvent(Event::CHAR_LIST_SHOW,
                         {.iData = item->int_tag,
                          .iValue = item->guid,
                          .bFlag = true,
                          .strDataArray = std::vector<std::string>{"Adventure", item->string_tag}});
  }
  const auto sn = (*own)->sn;
  if (!listed()) dispatchEvent(Event::STAGE_MENU_HIDE);
  // Hidden in both modes here, while the branch above leaves the list open.
  manager->HideMenu();
  dispatchEvent(Event::CHAR_INFO_SHOW, {.strData = sn});
}
