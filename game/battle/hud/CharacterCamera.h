// Follows the steered hero: nearer when he fights, and farther when nobody is there. Shows bosses, and leaves the hero
// alone in the fog when his burst begins.
#pragma once

#include "game/battle/hud/CharacterCameraBase.h"

class CharacterCamera : public CharacterCameraBase {
  COMPONENT(CharacterCamera, CharacterCameraBase)
  // They lie below the stand, switched off. The first draws the heroes alone, over the second, which has the fog.
  FIELD(Ref<Camera>, m_PowerEffect_FrontCamera);
  FIELD(Ref<Camera>, m_PowerEffect_BackGroundCamera);

  void FocusBoss(const Ref<SceneObject>& boss) { m_boss = boss; }
  void FocusPlayer() { m_boss = nullptr; }

 private:
  void Start() override;
  void Update() override;
  void FixedUpdate() override;
  void UpdateFocusPos() override;
  void UpdateAttackingView();
  void StartTransition(bool to_power_effect, bool flies);
  void ShowPowerEffect(bool show);
  void OnCutInDone();

  Ref<SceneObject> m_boss;
  float m_view_ratio = 1;

  enum class Transition { None, ToPowerEffect, ToNormal } m_transition = Transition::None;
  float m_transition_timer = 0;  // in real time: the world stands still meanwhile
  bool m_flies = false;          // the burst has a camera of its own
};
