// Six pledges that have found back to the hero make a fold: he gets stronger.
#pragma once

#include "engine/world/Animation.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/heroes/MergeFusionMgr.h"
#include "game/heroes/RoleInfoSystem.h"

class RoleInfoSystem_StarUp : public RoleInfoTab {
  COMPONENT(RoleInfoSystem_StarUp, RoleInfoTab)
  FIELD(std::vector<Ref<ItemInfoUnit>>, fusionItemInfo);
  FIELD(Ref<SceneObject>, btnStarUp);
  FIELD(Ref<SceneObject>, btnAutoEquipFusion_Single);  // gives back the one that can be
  FIELD(Ref<SceneObject>, btnAutoEquipFusion_Multi);   // or all of them
  FIELD(Ref<UILabel>, labelStarMaxTip);
  FIELD(Ref<ItemInfoUnit>, nodeFusionDetail);  // of one that is back
  FIELD(Ref<ItemInfoUnit>, nodeEquipFusion);   // of one that could be
  FIELD(Ref<MergeFusionMgr>, mergeFusionMgr);  // of one that is missing
  // ---- The fold. Health, attack, defence and might have a line each.
  FIELD(Ref<SceneObject>, nodeAnimation);
  FIELD(Ref<Animation>, animStarFusion);
  FIELD(std::vector<Ref<ItemInfoUnit>>, animFusionItem);
  FIELD(std::vector<Ref<UILabel>>, animOldValue);
  FIELD(std::vector<Ref<UILabel>>, animNewValue);
  FIELD(Ref<SceneObject>, targetTexModel);
  FIELD(Ref<Animation>, animStarUpSuccess);
  FIELD(Ref<SceneObject>, animDetailWindow);
  FIELD(Ref<SceneObject>, animBtnConfirm);

  OPERATION(OnClick_ShowFusionDetail, Ref<ItemInfoUnit> slot);
  OPERATION(OnClick_EquipStarFusion, Ref<ItemInfoUnit> slot);
  OPERATION(OnClick_ShowMergeFusion, Ref<ItemInfoUnit> slot);
  OPERATION(OnClick_ConfirmEquipFusion);
  OPERATION(OnClick_AutoEquipFusion_Single);
  OPERATION(OnClick_AutoEquipFusion_Multi);
  OPERATION(OnClick_ConfirmStarUp);
  OPERATION(OnClick_CloseWindow);
  void Refresh(const Row<t_account_warehouse_char>& hero) override;
  void CloseWindows() override;

 private:
  void Awake() override;
  void OnDisable() override;
  void ShowSlots();
  FUSION_STATE ShowSlot(std::size_t slot, bool unlocked);
  void ShowFillWindow(std::size_t slot);
  void ShowMergeWindow(std::size_t slot);
  std::size_t SlotOf(const Ref<ItemInfoUnit>& cell) const;
  void ShowPlusValues(const Ref<SceneObject>& node, std::size_t slot);
  std::string LockHint() const;
  void Request(int item_slot);
  void OnFilled(const std::vector<std::size_t>& wanted);
  void ShowValues(const std::vector<Ref<UILabel>>& labels);
  Routine PlayStarUp();
  void EndStarUp();

  Ref<RoleInfoSystem> m_roleInfoSystem;
  Row<t_account_warehouse_char> m_now_char;
  List<int> m_fusion_ids, m_fusion_numbers, m_value_ids;  // of the next fold, by slot
  std::vector<std::size_t> m_can_equip_pos;               // slots that can be filled
  std::size_t m_select_fusion_slot = 0;
  int m_iFusionLockLevel = 0;
  EscapeLock m_lock;
};
