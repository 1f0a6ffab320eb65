/*
 * Opens and closes a page together with the festival's frame. A derived page names its two events
 * through Listen_Page and fills itself in OnOpen.
 */
#include "game/activities/ActivityPage.h"

#include "game/activities/GameEventDef_activities.h"
#include "game/activities/SpecialActivityMgr.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"

REGISTER(ActivityPage)

void ActivityPage::Listen_Page(EventName show, EventName hide) {
  Listen(this, show, &ActivityPage::ShowMenu);
  Listen(this, hide, &ActivityPage::Close);
}

void ActivityPage::ShowMenu() {
  if (!object().activeSelf()) MenuManager::AddToPopupMenuList(&object(), true);
  dispatchEvent(Event::SHOW_SPEC_ACTIVITY, {.strData = Schedule()});  // only its frame
  object().SetActive(true);
  OnOpen();
}

void ActivityPage::HideMenu() {
  if (!object().activeSelf()) return;
  object().SetActive(false);
  // Stays on the frame if the festival is itself in the menu list.
  if (!MenuManager::CheckAnchorInMenuList(&m_festival->object())) dispatchEvent(Event::HIDE_SPEC_ACTIVITY);
}

void ActivityPage::Close(GameEvent& evt) {
  if (!object().activeSelf()) return;  // the back key was faster
  object().SetActive(false);
  if (!evt.bFlag) dispatchEvent(Event::HIDE_SPEC_ACTIVITY);
  // HideMenu leaves the list alone; only closing by event takes the page out here.
  MenuManager::Forget(&object());
}
