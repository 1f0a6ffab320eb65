// The button beside a hero's level, which opens his lessons.
#pragma once

#include "game/heroes/CharHeroExpUI.h"
#include "game/heroes/RoleInfoSystem.h"

class RoleInfoSystem_HeroExp : public RoleInfoTab {
  COMPONENT(RoleInfoSystem_HeroExp, RoleInfoTab)
  FIELD(Ref<CharHeroExpUI>, charHeroExpUI);
  FIELD(Ref<SceneObject>, greenPoint);  // there is experience to give, and room for it
  FIELD(Ref<UISprite>, CharHeroExpUP);
  FIELD(Ref<UILabel>, m_ExpLabel);  // "3,120 / 4,800" on the way to the next level
  FIELD(Ref<SceneObject>, Light);   // it is enough for a level

  OPERATION(OnClick_Open);
  OPERATION(OnClick_Close);
  void Refresh(const Row<t_account_warehouse_char>& hero) override;
  void CloseWindows() override { charHeroExpUI->object().SetActive(false); }

 private:
  void Awake() override;
  void OnLevelUp(Row<t_account_warehouse_char> hero);
  Row<t_account_warehouse_char> m_now_char;
  int m_level = 0;  // that he had when he was last shown
};
