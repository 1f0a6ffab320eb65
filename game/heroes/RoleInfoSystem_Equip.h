// What the hero wears, in five places beside him. A touch on one opens the window with all that would fit there.
#pragma once

#include "engine/ui/UILayout.h"
#include "engine/ui/UIScrollView.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/records/TeachingDef.h"
#include "game/heroes/RoleInfoSystem.h"
#include "game/heroes/WearEquipInterface.h"
#include "game/inventory/WarehouseUnit.h"
#include "game/ui/CustomGenericGrid.h"

// Declares the tab that keeps a hero's row, the five pieces he wears and the piece picked in the
// window of candidates. The operations are the entry points for the screen's buttons, and
// m_select_equip_pos is the state they share: kind() and IsArtifact() both answer for that place
// and take no argument, so it has to be set before either is asked. The enum is declared here
// without its values, which is enough for GoTo to take one.
enum class STRENGTHEN_TYPE;

class RoleInfoSystem_Equip : public RoleInfoTab {
  COMPONENT(RoleInfoSystem_Equip, RoleInfoTab)
  FIELD(Ref<SceneObject>, nodeEquipWindow);
  FIELD(std::vector<Ref<WarehouseUnit>>, equipSlot);
  FIELD(Ref<SceneObject>, nodeWearEquipWindow);
  FIELD(std::vector<Ref<SceneObject>>, windowWearType);  // below what is worn now, and when nothing is
  FIELD(std::vector<Ref<UIScrollView>>, scrollWearType);
  FIELD(std::vector<Ref<CustomGenericGrid>>, gridWearType);
  FIELD(Ref<WearEquipInterface>, nowUIWearEquip);
  FIELD(Ref<SceneObject>, btnWearEquip);
  FIELD(Ref<SceneObject>, nodeSourceTip);
  FIELD(Ref<SceneObject>, nodeGoToStrengthen);
  FIELD(std::vector<Ref<SceneObject>>, btnGoToFunction);  // strengthen, stars, polish
  FIELD(Ref<UIGrid>, gridGoToStrengthen);

  OPERATION(OnClick_ChangeEquip, Ref<SceneObject> place);
  OPERATION(OpenChangeEquipWindow, int kind);
  OPERATION(OnClick_SelectEquip, Ref<WearEquipInterface> cell);
  OPERATION(OnClick_NowWearEquip);
  OPERATION(OnClick_WearEquip);
  OPERATION(OnClick_CloseWearWindow) { nodeWearEquipWindow->SetActive(false); }
  OPERATION(OnClick_GoToStrengthen);
  OPERATION(OnClick_GoToStarUp);
  OPERATION(OnClick_GoToRefining);
  void Refresh(const Row<t_account_warehouse_char>& hero) override;
  void CheckUnlock() override;

 private:
  using Equip = Row<t_account_warehouse_equip>;
  using Listed = Row<WearEquipInterface::UIWearEquipData>;

  void Awake() override;
  // Turns the selected place into an equipment type through the shared table. A place beyond the
  // table's end throws from at() instead of reading past it.
  int kind() const { return GameDataSystem::GetWearEquipTypes().at(m_select_equip_pos); }
  // Places count from 0, so 0, 1 and 2 are ordinary equipment, while 3 and 4 hold artifacts.
  bool IsArtifact() const { return m_select_equip_pos >= 3; }
  bool CheckEquipSlotUnlock(bool show_msg);
  void CheckBetterEquipExist();
  void FillWindow();
  void Select(const Listed& listed);
  void ShowWaysOn(const Equip& equip);
  void GoTo(STRENGTHEN_TYPE type);
  bool IsOldEnough(TeachingDef feature);
  void ShowChange(const Row<t_account_warehouse_char>& hero, const EquipValues& before);

  Row<t_account_warehouse_char> m_now_char;
  std::array<Equip, 5> m_now_wear_equips;
  // An index into m_now_wear_equips, so it must stay from 0 to 4.
  std::size_t m_select_equip_pos = 0;
  Listed m_selected;
};
