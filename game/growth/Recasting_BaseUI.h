// A panel of the recycle menu. The list beside it serves them all.
#pragma once

#include "game/inventory/WarehouseListUIManager.h"

class RecastingManager;

class Recasting_BaseUI : public Component {
  COMPONENT(Recasting_BaseUI, Component)
  FIELD(Ref<WarehouseListUIManager>, uiListGenerator);
  FIELD(Ref<RecastingManager>, recastingMgr);

  virtual void ShowMenu();
  virtual void HideMenu();
  virtual void OnClick_Unit(const std::string&, Ref<SceneObject>) {}
  virtual bool Confirm() { return false; }  // what the preview has shown; false: nothing was sent
  struct Tip {
    std::string text;
    std::size_t caption = 0;
  };
  virtual Tip tip() const { return {}; }  // what it does

 protected:
  static void SetReady(const Ref<SceneObject>& button, bool ready);
  bool m_bLock = false;  // something is on its way
};
