// A mail screen with two tabs: what has come, and what goes out. Its scene is MailTabs; the game opens
// MailBoxManager.
#pragma once

#include "game/social/MailUIManager_Incoming.h"
#include "game/social/MailUIManager_Send.h"
#include "game/social/TabUnit.h"

class MailUISystem : public Component {
  COMPONENT(MailUISystem, Component)
  FIELD(Ref<MailUIManager_Incoming>, incomingMgr);
  FIELD(Ref<MailUIManager_Send>, sendMgr);
  FIELD(std::vector<TabUnit>, tabUnit);

  OPERATION(ShowMenu);
  OPERATION(HideMenu) { object().SetActive(false); }
  OPERATION(OnClick_Tab, Ref<SceneObject> tab);
  void SendBack(const std::string& guid, const std::string& name);  // writes to a player

 private:
  void Awake() override;
  void Start() override { HideMenu(); }
  void OnSelect_Tab(int index);
  void OnChange_Window(int index);
};
