// One of the steered hero's skills: its picture, and how long until it can be cast again.
#pragma once

#include "game/battle/hud/SpellPanelButton.h"

struct t_item_data;

class SkillBtn_UI : public SpellPanelButton {
  COMPONENT(SkillBtn_UI, SpellPanelButton)
  FIELD(Ref<UISprite>, m_Spell_Bg);
  FIELD(Ref<UITexture>, m_Spell_Icon);
  FIELD(Ref<UISprite>, m_BtnCDMask);
  FIELD(Ref<UISprite>, m_BtnLockMask);
  FIELD(Ref<UILabel>, m_cd_time_label);
  FIELD(Ref<SceneObject>, m_objCDFinish);  // it's ready
  FIELD(int, m_spell_index);

  void StartCooldown() override;
  void StopCooldown() override;
  void CheckSpellCD(bool global) override;
  void SetCDMask(bool shown) override;
  void SetLockMask(bool locked);
  void SetSpellIcon(const std::string& icon) { m_Spell_Icon->Load(icon); }
  void SetSpellBgAndLight(const Row<t_item_data>& book);  // the colour that the skill's book has

 protected:
  void Update() override;
  void SetCdDisplay();

  float m_cd_timer_max = 99;
  float m_cd_timer_current = 0;

 private:
  bool m_bIsCD = false;
  bool m_bIsLock = false;
};
