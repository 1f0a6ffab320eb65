// Calls a supporter to cast his skill.
#pragma once

#include "game/battle/hud/SkillBtn_UI.h"

class FightComponent;

class SubSkillBtn_UI : public SkillBtn_UI {
  COMPONENT(SubSkillBtn_UI, SkillBtn_UI)
  FIELD(int, m_supporter_index);

  void StartCooldown() override;
  void CheckSpellCD(bool) override;
  void AntiSyncSpellCD();  // his own clock takes over what is shown here

 private:
  Ref<FightComponent> Supporter() const;
};
