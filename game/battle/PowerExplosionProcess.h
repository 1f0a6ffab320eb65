// A hero's burst: the world holds its breath for his picture, the camera flies around him, and his strongest spell
// strikes. One at a time in the whole fight.
#pragma once

#include "game/app/GameEventManager.h"
#include "game/game.h"

class CharGameEventMgr;
class FightComponent;
struct CharData;

class PowerExplosionProcess : public Component {
  COMPONENT(PowerExplosionProcess, Component)
  FIELD(bool, m_New_Power_CameraAnimation) = true;  // the camera flies; not for who carries no place for it

  // False while another burst runs, or when the spell can't be cast.
  bool StartPreparePowerExplosionSkill();
  // Each of his attacks begins with this; that of the burst stops the world.
  void OnPowerBurstAnimationStart(int state_hash);

 private:
  void Awake() override;
  void Update() override;

  void StartPowerSkillProcess();
  void PlayPowerExplosionVoice();
  void OnCutInDone(GameEvent&);
  void BringCameraBack();
  void PowerSkillProcessEnding();
  void EndPowerSkillProcess();

  // His animation says when the camera does what.
  void A_AttackEnd_callback(const Argument&);
  void Camera_Return_callback(const Argument&);
  void Ani_Camera_stay(const Argument&);
  void Ani_Camera_comeBack(const Argument&);
  void Ani_Camera_HideEnemy(const Argument&);
  void Ani_Camera_ShowEnemy(const Argument&);

  Ref<FightComponent> m_fcom;
  Row<CharData> m_char_data;
  Ref<CharGameEventMgr> m_charEvtMgr;
  std::string m_power_spell_id;
  bool m_wait_for_animation_start = false;
  bool m_power_skill_animation_playing = false;
  bool m_Camera_Return_callback_Safe = false;  // the camera has returned from this burst
  float m_cut_in_time = -1;                    // how long his picture shows, in real seconds; below 0 it doesn't
};
