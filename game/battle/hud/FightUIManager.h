// The frame of the fight's screen: what was won, the time, and where things stand with and without the joystick.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/world/Animation.h"
#include "game/battle/hud/BaseFightUI.h"
#include "game/battle/hud/powerBarControl.h"

class FightUIManager : public Component {
  COMPONENT(FightUIManager, Component)
  FIELD(Ref<SceneObject>, m_StageInfo);
  FIELD(Ref<UILabel>, m_block_label);
  FIELD(Ref<UILabel>, m_money_label);
  FIELD(Ref<UILabel>, m_item_label);
  FIELD(Ref<SceneObject>, m_anim_Chest);
  FIELD(Ref<SceneObject>, m_obj_limit_time);
  FIELD(Ref<UILabel>, m_limitTime_label);
  // Against a boss whose wounds are paid.
  FIELD(Ref<SceneObject>, m_StageInfo_DailyBoss);
  FIELD(Ref<UILabel>, m_total_damege_label);
  FIELD(Ref<UILabel>, m_TimerLimit_DailyBoss);
  FIELD(Ref<SceneObject>, m_anim_damege);  // so much is reached
  FIELD(std::array<Ref<UILabel>, 4>, m_label_number);
  FIELD(std::array<Ref<UILabel>, 4>, m_label_number_light);
  FIELD(Ref<UILabel>, m_label_amount);
  FIELD(Ref<UILabel>, m_label_amount_light);
  FIELD(Ref<SceneObject>, m_joystick);
  FIELD(Ref<powerBarControl>, m_powerBarControl);

  void OnChangePadModeUI();

 private:
  void Awake() override;
  void Start() override;
  void Update() override { fightUI->Update(); }
  void OnDestroy() override;

  std::unique_ptr<BaseFightUI> fightUI;
};
