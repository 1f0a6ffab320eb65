// The tab with a hero's skills.
#pragma once

#include "game/cards/CharSkillInfoUnit.h"
#include "game/heroes/RoleInfoSystem.h"

class RoleInfoSystem_Skill : public RoleInfoTab {
  COMPONENT(RoleInfoSystem_Skill, RoleInfoTab)
  FIELD(Ref<CharSkillInfoUnit>, skillInfoUnit);

  // The panel's buttons bring the skill's number, from 1 on.
  OPERATION(OnClick_SkillUp, std::string skill);
  OPERATION(OnClick_SkillUp_BuyMoney);
  OPERATION(OnClick_SkillUp_LevelUnLock);
  OPERATION(OnClick_AddSpellPoint);
  void Refresh(const Row<t_account_warehouse_char>& hero) override;

 private:
  void Awake() override;
  void Buy(int resource);
  void OnBought(GameEvent& evt);
  void RefreshHere();
  void OnAnswer(const Row<WWWResponse>& response, int code, const std::string& message);
  Row<t_account_warehouse_char> m_now_char;
};
