/*
 * Switches the mail screen between received letters and writing. OnChange_Window marks the tab,
 * closes one side and then opens the other, so one is shown at a time. SHOW_MAIL_MENU starts on
 * the received letters.
 */
#include "game/social/MailUISystem.h"

#include "game/app/GameEventManager.h"
#include "game/app/MenuSoundManager.h"
#include "game/social/GameEventDef_social.h"
#include "game/ui/MenuManager.h"

REGISTER(MailUISystem)

enum { kIncoming, kSend };

void MailUISystem::Awake() {
  Listen(this, Event::SHOW_MAIL_MENU, [this](GameEvent&) {
    ShowMenu();
    MenuManager::AddToPopupMenuList(&object());
  });
}

void MailUISystem::ShowMenu() {
  object().SetActive(true);
  OnChange_Window(kIncoming);
}

void MailUISystem::OnClick_Tab(Ref<SceneObject> tab) {
  // The tab is known by its object's name; any other name leads to the received letters.
  OnChange_Window(tab->name == "Tab - Send Mail" ? kSend : kIncoming);
  MenuSoundManager::PlaySound("CLICK_PAGE");
}

void MailUISystem::SendBack(const std::string& guid, const std::string& name) {
  // Does not go through OnChange_Window, because OpenToWriteMail calls Open itself and the friends
  // would be asked for twice.
  OnSelect_Tab(kSend);
  incomingMgr->Close();
  sendMgr->OpenToWriteMail(guid, name);
}

void MailUISystem::OnChange_Window(int index) {
  OnSelect_Tab(index);
  if (index == kIncoming) {
    sendMgr->Close();
    incomingMgr->Open();
  } else {
    incomingMgr->Close();
    sendMgr->Open();
  }
}
void MailUISystem::OnSelect_Tab(int index) {
  // The tabs must stand in the order of the enum, received letters first.
  for (int i = 0; i < std::ssize(tabUnit); ++i) tabUnit[i].Select(i == index);
}
