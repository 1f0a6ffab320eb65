// The battle body of a fighter: it answers his animations, turns their hit frames into hits, flinches and dodges.
#pragma once

#include "game/battle/FighterLooks.h"
#include "game/battle/FighterSkills.h"

namespace engine {
class Animator;
}
class CharacterMoveSystem;
class CharAnimatorControl;
class CharGameEventMgr;
class Player3DUI_Interface;
struct CharData;
struct CharSoundSetting;
struct CP_params;
struct SpellParametersObj;

// One on the topmost object of every fighter, beside his event bus, his movement and his mind. FightComponentCenter
// finds it.
class FightComponent : public Component {
  COMPONENT(FightComponent, Component)

  // ---- Who he is. Set by who makes him.
  Row<CharData> m_char_data;
  Row<CP_params> m_cp_params;  // of a figure that only stands there
  bool m_bIsPlayer = false;
  bool m_bIsEnemy = false;
  bool m_bIsSupporter = false;
  bool m_bIsFriend = false;
  bool m_bIsNPC = false;
  bool m_bPlayerTeam = false;
  bool m_bEnemyTeam = false;
  int m_iSupporterIndex = 0;
  bool m_bIsEscortRobEnd = false;
  bool m_bIsForceEnd = false;

  FighterSkills m_skills{*this};
  FighterLooks m_looks{*this};

  void SetupCharData(const Row<CharData>& charData) { m_char_data = charData; }
  const Row<CharData>& GetCharData() const { return m_char_data; }
  void SetupUI(const Ref<Player3DUI_Interface>& ui) { m_fcom_ui = ui; }
  const Ref<Player3DUI_Interface>& GetUI() const { return m_fcom_ui; }
  void DispatchSpawnEvent();
  void Release();  // lets go of the display over his head

  int GetGameType() const;
  int GetMyType() const { return GetGameType(); }
  static int GetTargetType(const Ref<SceneObject>& target);  // GameTypes::None for who is no fighter
  // The point that the player's attacks aim at when nobody is there: always an enemy, and never dead.
  bool IsVirtualEnemy() const { return m_bVirtualEnemy; }
  void SetVirtualEnemy() { m_bVirtualEnemy = true; }
  bool CheckSceneObjectLayer(const std::string& layer_name) const { return object().layer == Layer(layer_name); }

  // ---- On and off the stage, by name
  OPERATION(EnableComponent);
  OPERATION(DisableComponent);
  OPERATION(StartCharacter);
  OPERATION(StopCharacter);
  OPERATION(StartPause);
  OPERATION(StopPause);

  // ---- How he is doing
  bool IsRunning() const;
  bool IsRolling() const;
  bool IsBeHit() const;
  bool IsAttack() const;
  bool IsFightIdle() const;
  bool IsFreeze() const;
  bool IsDead() const;
  bool SetDead();  // not while his burst runs
  bool IsModelShowing() const { return m_bVirtualEnemy || m_looks.IsVisible(); }
  bool CanBeAttack() const { return m_bVirtualEnemy || (!IsDead() && m_looks.IsVisible()); }
  bool IsAnimationFree() const;
  bool IsNormalSkillAttacking() const;
  bool m_bIsFlying = false;
  void SetFlyingFlag() { m_bIsFlying = true; }
  void ClearFlyingFlag() { m_bIsFlying = false; }

  // ---- What he shows, by name
  OPERATION(A_AlphaFadeIn) { m_looks.StartAlphaFade(0, 1); }
  OPERATION(A_AlphaFadeOut) { m_looks.StartAlphaFade(1, 0); }
  OPERATION(StartBakeShadow) { m_looks.StartBakeShadow(); }
  OPERATION(EndBakeShadow) { m_looks.EndBakeShadow(); }
  std::string m_says;  // once, as soon as he has found an enemy
  OPERATION(ShowStatus_Exclamation);
  OPERATION(ShowBubbleMessage, const std::string& message_id);
  bool m_bShowHpBar = false;
  OPERATION(ShowUI_HP) { m_bShowHpBar = true; }
  OPERATION(HideUI_HP) { m_bShowHpBar = false; }

  // ---- What others call by name on his bus: FightComponent_events.cpp. First what his clips tell, by the states that
  // they belong to.
  OPERATION(A_AttackAnimationStart, int state);
  OPERATION(A_AttackHit, int state);
  OPERATION(A_ParticlePlay, int state) { A_AttackHit(state); }
  OPERATION(A_AnimatorStateBegin, int state) { OnAnimationStateBegin(state); }
  OPERATION(A_RunStep, int foot);
  OPERATION(A_PlaySound);
  OPERATION(A_FightIdle);
  // What his animator shall do. While he is frozen he neither attacks, moves nor makes an entrance.
  OPERATION(A_Attack1) { A_Attack(1); }
  OPERATION(A_Attack2) { A_Attack(2); }
  OPERATION(A_Attack3) { A_Attack(3); }
  OPERATION(A_Attack4) { A_Attack(4); }
  OPERATION(A_Attack5) { A_Attack(5); }
  OPERATION(A_Attack6) { A_Attack(6); }
  OPERATION(A_Attack7) { A_Attack(7); }
  OPERATION(A_to_Starting);
  OPERATION(A_to_Showing);
  OPERATION(A_to_Ending);
  OPERATION(A_to_LobbyAction);
  OPERATION(A_to_StarUpAction);
  OPERATION(A_to_Idle);
  OPERATION(A_to_FightIdle);
  OPERATION(A_to_Roll);
  OPERATION(A_to_Move);
  OPERATION(A_to_BeHit);
  OPERATION(A_to_Freeze);
  OPERATION(A_to_UnFreeze);
  OPERATION(A_to_Chaos);
  OPERATION(A_to_LockSpell) { A_to_Chaos(); }
  OPERATION(A_to_Die);

  void AddRunningSpeedRatio_Extra(float fSpeed);
  float GetRunningSpeedRatio_Extra() const;
  void AddAttackingSpeedRatio_Extra(float fSpeed);
  float GetAttackingSpeedRatio_Extra() const;
  void ResetIgnoreRunSpeedUpTimer();
  void EnableAutoRunningSpeedUp(bool flag);
  void SetupRunningSpeedUpMax(float speed);
  void SetupRunningSpeedUpTimeScale(float scale);
  void SetComboAttackEnableFlag(bool flag);

  // ---- Where he looks and stands
  Ref<SceneObject> m_CurrentEnemy;
  void Fight_SetCurrentEnemy(const Ref<SceneObject>& target) { m_CurrentEnemy = target; }
  void Fight_SetLookAtTarget(const Ref<SceneObject>& target);
  void SetTransformForward(const Vec3& direction);
  Vec3 FixCharPositionByNavMesh(bool bFixXZ, bool bFixY);  // to the nearest place where he can stand

  // ---- Hits
  // The spell that the hit frames of his attack belong to.
  void SetupAttackHitEventData(const Row<SpellParametersObj>& spell);
  void ReleaseAttackHit();
  const Row<SpellParametersObj>& GetAttackSpell() const { return m_NextAttackSpellParamCache; }
  bool IsAboutToStrike() const;           // nothing of his attack has fallen yet, nor was it broken off
  bool OnAnimationStateBegin(int state);  // whether a spell of his own goes with it
  void StartNewSpellAttackHitEvent();
  // Somebody has hit him: whether he flinches depends on how, and on whose side he is.
  void Set_A_to_BeHit(const Ref<SceneObject>& caster, bool b_NormalSkill, bool b_Damage, bool b_Critical,
                      bool b_Flying);
  void Call_A_to_BeHit();
  void WhenSomeBodyDead(const Ref<SceneObject>& somebody);

  // ---- Dodging: whether the hit goes past him. His roll follows.
  bool CheckOpValue(const Ref<SceneObject>& attacker, bool bSkillHit);
  OPERATION(ResetOpRolling) { m_op_rolling_flag = false; }

  // ---- Power, and the burst when it is full: FightComponent_power.cpp
  void SetupPowerSkill(bool bEnablePowerSkill, bool bEnablePowerTimer);
  void ProwerProcess_OnCollectPowerPoint();
  bool StartPreparePowerExplosionSkill();
  void SetPowerSkillProcessFlag(bool processing);
  void SetPowerSkillProcessEnd() { SetPowerSkillProcessFlag(false); }
  bool IsPowerExplosionProcessing() const;
  static void StartPowerBurstState(const Ref<SceneObject>& fighter);
  static void StopPowerBurstState(const Ref<SceneObject>& fighter);
  void UpdateAuraFlags();  // also happens by itself, at the end of each frame

 private:
  void Awake() override;
  void Start() override;
  void Update() override;
  void LateUpdate() override;
  void OnDestroy() override;

  void SetupEventMgr();
  bool IsOfNextAttack(int state) const;
  void A_Attack(int number);
  void PlaySound(const std::string& id, int priority) const;
  void PS_Attack(int number) const;

  void EnableEventsAndColliders(bool enable);
  void ShowModelAndShadow();
  void InitialDefaultSpellParams();
  void UpdateOP();
  void UpdatePower();

  Ref<Animator> m_animator;
  Ref<CharAnimatorControl> m_cac;
  Ref<Player3DUI_Interface> m_fcom_ui;
  Ref<CharGameEventMgr> m_charEvtMgr;
  Ref<CharacterMoveSystem> m_cms;
  Row<CharSoundSetting> m_sound_setting;

  Row<SpellParametersObj> m_NextAttackSpellParamCache;
  int m_AttackHitEventCounter = 0;
  List<std::string> m_SpellSoundEventIds_arr;
  int m_PlaySoundEventCounter = 0;
  std::map<int, Row<SpellParametersObj>> m_dictSpecialParameObjs;  // by the state whose hit frames they use

  bool m_bVirtualEnemy = false;
  bool m_bAnimationFreezed = false;

  bool update_timer_enabled = false;
  bool m_op_rolling_flag = false;
  float m_op_rolling_timer = 0;  // since the last dodge
  bool m_enable_power_timer = false;
  float m_power_timer = 0;
  bool m_enable_power_skill = false;
};
