// The menu of a paused fight: go on, leave, or change how loud it is and how the hero is steered.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/app/GameEventManager.h"
#include "game/app/SystemSetting.h"

class FightOptionUIManager : public Component {
  COMPONENT(FightOptionUIManager, Component)
  FIELD(Ref<SceneObject>, m_GamePause);
  FIELD(Ref<SceneObject>, m_nodeOption1);
  FIELD(Ref<SceneObject>, m_nodeOption2);  // the settings
  FIELD(Ref<UILabel>, m_labelSoundVolume);
  FIELD(Ref<UILabel>, m_labelMusicVolume);
  FIELD(std::array<Ref<SceneObject>, 2>, m_control);  // joystick, one finger

  OPERATION(OnClick_ReturnGame);
  OPERATION(OnClick_ReturnMainMenu);
  OPERATION(OnClick_Settings);
  OPERATION(OnClick_SoundVolume, Ref<SceneObject> button);
  OPERATION(OnClick_MusicVolume, Ref<SceneObject> button);
  OPERATION(OnClick_AutoAttackBack);
  OPERATION(OnClickActiveJoystick) { ChooseControl(1); }
  OPERATION(OnClickActiveOneFinger) { ChooseControl(0); }

 private:
  void Awake() override;
  void Start() override;
  void FightPause();
  void FightResume();
  void GiveUp();
  void SetGamePauseActive(bool active);
  void ChooseControl(int virtual_pad);
  void Refresh_ControlUI();
  static void ChangeVolume(const DeviceSetting<float>& volume, const Ref<SceneObject>& button,
                           const Ref<UILabel>& label);

  bool m_bPause = false;        // the menu is open
  bool m_paused_by_it = false;  // the fight ran before
};
