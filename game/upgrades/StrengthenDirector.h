// The workbench's window: opens it for an upgrade and a kind of things, and brings the player back to it.
#pragma once

#include "game/app/GameEventManager.h"
#include "game/upgrades/StrengthenManager.h"

class StrengthenDirector : public Component {
  COMPONENT(StrengthenDirector, Component)
  FIELD(Ref<StrengthenManager>, strengthenMgr);
  OPERATION(ShowMenu);  // the way back to it
  OPERATION(HideMenu) { object().SetActive(false); }

 private:
  void Awake() override;
  void Start() override { HideMenu(); }
  void Open(GameEvent& evt);
};
