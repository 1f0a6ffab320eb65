// The tab of bonds. What a bond asks for can be pressed, and the way to it is shown.
#pragma once

#include "game/cards/CharKarmaInfoUnit.h"
#include "game/heroes/RoleInfoSystem.h"

class RoleInfoSystem_Karma : public RoleInfoTab {
  COMPONENT(RoleInfoSystem_Karma, RoleInfoTab)
  FIELD(Ref<CharKarmaInfoUnit>, karmaInfoUnit);      // with heroes
  FIELD(Ref<CharKarmaInfoUnit>, godWeaponInfoUnit);  // with things, below them
  FIELD(Ref<SceneObject>, karmaDetail);
  FIELD(Ref<UILabel>, labelTitle);

  OPERATION(OnPress_Condition, Ref<SceneObject> cell);
  OPERATION(OnClick_CloseKarmaDetail) { CloseWindows(); }
  OPERATION(OnClick_ChangeCharReview, std::string cid);
  OPERATION(OnClick_ShowEquipWindow, std::string item_id);
  OPERATION(OnClick_ShowSource, std::string item_id);
  void Refresh(const Row<t_account_warehouse_char>& hero) override;
  void CloseWindows() override { karmaDetail->SetActive(false); }

 private:
  void SetButton(const char* name, const char* text, const char* operation, const std::string& argument, bool active);
};
