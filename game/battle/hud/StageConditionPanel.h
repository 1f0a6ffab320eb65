// What earns stars in this stage, and what of it is done already. Slides in from the side when the player wants it.
#pragma once

#include "engine/world/Animation.h"
#include "game/battle/hud/UIStageCondition.h"

class StageConditionPanel : public Component {
  COMPONENT(StageConditionPanel, Component)
  FIELD(Ref<SceneObject>, btnSwitchOn);
  FIELD(Ref<SceneObject>, btnSwitchOff);
  FIELD(Ref<SceneObject>, rootCondition);
  FIELD(Ref<Animation>, switchAnimation);
  FIELD(std::array<UIStageCondition, 3>, uiConditionUnit);

  OPERATION(OnClick_SwtichCondition);
  OPERATION(StageConditionSwitchOff);  // its clip is at its beginning

 private:
  void Awake() override;
  void OnEnable() override;
  void Update() override;
  bool Init();
  void CheckConditions();

  bool m_bActiveCondition = false;  // open
  bool m_bUpdate = false;           // the fight runs
  float m_fUpdateTime = 0;
};
