// The small panel on a hero while a finger rests on his card: how far he is, and what he can do.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/battle/hud/UISkills.h"
#include "game/data/records/warehouse.h"

class OnHoldCharInfoUnit : public Component {
  COMPONENT(OnHoldCharInfoUnit, Component)
  FIELD(Ref<UILabel>, m_CharNameLabel);
  FIELD(Ref<UISprite>, m_ExpSprite);
  FIELD(Ref<UILabel>, m_ExpLabel);
  FIELD(Ref<UISkills>, m_CharSkill);

  void SetCharData(const Row<t_account_warehouse_char>& hero);
  void SetExp(const Row<t_account_warehouse_char>& hero);
  void SetCharSkill(const std::string& char_sn);  // "0": nobody

 private:
  void Start() override { object().SetActive(false); }
};
