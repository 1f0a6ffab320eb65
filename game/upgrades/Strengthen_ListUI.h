// An upgrade of equipment: all of a kind stands in a list, and beside it what becomes of the chosen piece. Who rests a
// finger on a piece sees its wearer.
#pragma once

#include "engine/ui/UITexture.h"
#include "game/inventory/WarehouseListUIManager.h"
#include "game/upgrades/StrengthenManager.h"

class Strengthen_ListUI : public Strengthen_BaseUI {
  COMPONENT(Strengthen_ListUI, Strengthen_BaseUI)
  FIELD(Ref<WarehouseListUIManager>, uiListGenerator);
  FIELD(Ref<StrengthenManager>, equipUI);
  FIELD(Ref<SceneObject>, nodeON);   // something is chosen
  FIELD(Ref<SceneObject>, nodeOFF);  // or nothing

  void ShowMenu() override;
  virtual void OnClick_Unit(const std::string&, Ref<SceneObject>) {}
  virtual void OnHold_Unit(const std::string& sn, Ref<SceneObject> cell);
  virtual void OnRelease_Unit(const std::string&, Ref<SceneObject>) { equipUI->HideEquipChar(); }

 protected:
  void ShowDetail(bool shown);
  static int MainTypeOf(int kind);  // the ITEM_EFFECT that a weapon, an armour or a trinket is worn for
  static int ValueOf(const Row<t_account_warehouse_equip>& equip, int type);
  static void ShowIcon(const Ref<UITexture>& icon, const t_item_data& item);  // in a frame of its rank
};
