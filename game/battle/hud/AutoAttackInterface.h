// The two buttons that let the steered hero fight, and cast, by himself. The device remembers both.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/app/GameEventManager.h"
#include "game/battle/hud/AutoBtn_UI.h"

// Who casts by himself always fights by himself, too.
class AutoAttackInterface : public Component {
  COMPONENT(AutoAttackInterface, Component)
  FIELD(Ref<AutoBtn_UI>, m_AutoButton);
  FIELD(Ref<AutoBtn_UI>, m_AutoSpellButton);
  FIELD(Ref<UILabel>, m_LabelUnlockSpell);  // who may have the second one

  OPERATION(OnAutoAttackClick);
  OPERATION(OnAutoSpellClick);
  OPERATION(OnFinishTweenAutoSpellAlpha);  // the notice has faded

 private:
  void Awake() override;
  void Start() override;
  void CheckAutoStat();
  bool CheckAccountAutoSpellPermission(bool show_notice);
  void Apply(bool attack, bool spell);
  void ShowButtons(bool show);
  void OnTutorialBeginAutoAttack();
};
