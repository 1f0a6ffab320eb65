// A piece of equipment is as new again.
#pragma once

#include "game/growth/RecastingManager.h"
#include "game/inventory/WarehouseUnit.h"
#include "game/net/WWWResponse.h"

// Holds one piece at a time. The nodes, the frame and both cards follow m_select, which is changed
// through Select alone.
class Recasting_Equip : public Recasting_BaseUI {
  COMPONENT(Recasting_Equip, Recasting_BaseUI)
  FIELD(std::vector<Ref<SceneObject>>, tabs);  // weapons, armour, accessories
  FIELD(Ref<SceneObject>, nodeON);
  FIELD(Ref<SceneObject>, nodeOFF);
  FIELD(Ref<UISprite>, spriteEquipFrame);
  FIELD(Ref<WarehouseUnit>, selectEquip);
  // Takes the place of selectEquip while the result plays.
  FIELD(Ref<WarehouseUnit>, animEquip);
  FIELD(Ref<SceneObject>, btnPreview);

  void ShowMenu() override;
  void OnClick_Unit(const std::string& sn, Ref<SceneObject> cell) override;
  // True once the request is sent, not once it has succeeded.
  bool Confirm() override;
  Tip tip() const override { return {"STRENGTHEN_RECASTING_EQUIP_TIP", 2}; }
  OPERATION(OnSelect_Tab, Ref<SceneObject> tab);
  OPERATION(OnClick_RecastingPreview);

 private:
  void ShowList();
  void Select(const Row<t_account_warehouse_equip>& equip);
  // Reads m_select, so it must not be null.
  int Cost() const;
  void OnAnswer(const Row<WWWResponse>& response, int code, const std::string& message);
  Routine PlayResult();

  // Also tells the server request which kind of item the sn belongs to.
  int m_select_equip_type = ITEM_TYPE::WEAPON;
  Row<t_account_warehouse_equip> m_select;
};
