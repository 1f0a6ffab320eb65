// A hero's burst: the world holds its breath for his picture, the camera flies around him, and his strongest spell
// strikes. One at a time in the whole fight.
#pragma once

#include "game/game.h"

class CharGameEventMgr;
class FightComponent;
class GameEvent;
struct CharData;

class PowerExplosionProcess : public Component {
  COMPONENT(PowerExplosionProcess, Component)
  FIELD(bool, m_New_Power_CameraAnimation) = true;  // the camera flies; not for who carries none

  void Initial();
  // False while another burst runs, or when the spell can't be cast.
  bool StartPreparePowerExplosionSkill(const Ref<SceneObject>& target);
  void ForceStartPowerSkillProcess();
  bool SpellCasting_PowerBurst();
  void OnPowerBurstAnimationStart(int state_hash);
  void EndPowerSkillProcess();

  Ref<SceneObject> m_power_skill_target;
  bool m_wait_for_animation_start = false;
  int m_power_skill_anim_id = 7;
  bool m_power_skill_animation_playing = false;
  Ref<FightComponent> m_fcom;
  Row<CharData> m_char_data;
  std::string m_power_spell_id = "Burst_Power";
  Ref<CharGameEventMgr> m_charEvtMgr;
  Ref<SceneObject> m_CameraEffectDummy;
  bool m_Camera_Return_callback_Safe = false;
};
