/*
 * Shows a notice when an event reports too little gold, and lists itself with MenuManager for as
 * long as it is active.
 */
#include "game/shops/SalesmanMenuUI_Gold.h"

#include "game/app/StringUtility.h"
#include "game/data/StringTable.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/ui/MenuManager.h"

REGISTER(SalesmanMenuUI_Gold)

void SalesmanMenuUI_Gold::Awake() {
  Listen(this, Event::SHOW_BUY_GOLD_NOTICE, &SalesmanMenuUI_Gold::Show);
  object().SetActive(false);
}

void SalesmanMenuUI_Gold::Show(GameEvent&) {
  auto text = StringTable::GetStringByKey("BUY_GOLD_NOTICE");
  // The text marks its line breaks as "[BR]", which the label would show as they stand.
  StringUtility::Replace(text, "[BR]", "\n");
  labelText->SetText(text);
  object().SetActive(true);
  nodeBuyNotice->SetActive(true);
}

void SalesmanMenuUI_Gold::OnEnable() {
  MenuManager::AddShowingMenu(object().name, {this, &SalesmanMenuUI_Gold::OnClick_Confirm});
}
// Taken off by the name it was added under, so the object must not be renamed while it shows.
void SalesmanMenuUI_Gold::OnDisable() { MenuManager::RemoveShowingMenu(object().name); }
