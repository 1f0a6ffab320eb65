/*
 * Ties a fighter's parts together: Awake finds the animator and joins the bus, Start sets up the
 * spells of his usual states and announces him, and each frame moves his looks, skills and power
 * on. An attack's spell is kept in m_NextAttackSpellParamCache, and hit frames turn it into
 * numbered hits for SpellSystem until it is released. Queries about his movement go to m_cac,
 * those about life and side to m_char_data.
 */
#include "game/battle/FightComponent.h"

#include "engine/world/Animator.h"
#include "engine/world/Collider.h"
#include "engine/world/Motion.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalMode.h"
#include "game/battle/CharAnimationEvents.h"
#include "game/battle/CharAnimatorControl.h"
#include "game/battle/CharData.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/CharSound.h"
#include "game/battle/CharacterMoveSystem.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/GhostEffect.h"
#include "game/battle/NavMeshAgentTool.h"
#include "game/battle/ParticleEffectSystem.h"
#include "game/battle/SpellParametersObj.h"
#include "game/battle/SpellSystem.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/battle/hud/Player3DUI_Interface.h"
#include "game/battle/stage/CP_params.h"
#include "game/battle/stage/StageConfig.h"
#include "game/data/GameDataSystem_tables.h"

REGISTER(FightComponent)

void FightComponent::Awake() {
  // Comes before the animator check, so a fighter without one can be found too.
  FightComponentCenter::RegisterComponent(&object(), this);
  m_animator = object().GetComponentInChildren<Animator>();
  // Without an animator m_cac stays null and nothing is put on the bus; the state queries below
  // then answer false.
  if (m_animator) {
    m_animator->m_rootMotion = false;
    m_cac = object().GetOrAdd<CharAnimatorControl>();
    if (const auto sound = object().GetComponent<CharSound>()) m_sound_setting = sound->m_setting;
    SetupEventMgr();
  }
  m_looks.Begin();
}

void FightComponent::Start() {
  if (!m_animator) return;
  m_cms = object().GetComponent<CharacterMoveSystem>();
  // Needs m_char_data by now, or his standing, rolling and running spells are not set up.
  InitialDefaultSpellParams();
  DispatchSpawnEvent();
}

void FightComponent::Update() {
  m_looks.Update();
  m_skills.Update();
  if (update_timer_enabled) UpdatePower();
}

void FightComponent::LateUpdate() { UpdateAuraFlags(); }

void FightComponent::OnDestroy() { FightComponentCenter::ReleaseComponent(&object()); }

void FightComponent::DispatchSpawnEvent() {
  dispatchEvent(CheckSceneObjectLayer("Enemy") ? Event::ENEMY_SPAWN : Event::PLAYER_SPAWN, {.gameObj = &object()});
}

void FightComponent::Release() {
  if (m_fcom_ui) m_fcom_ui->OnCharacterDestroy();
  m_fcom_ui = nullptr;
}

// The virtual enemy is asked first, so that m_char_data is not touched for him; IsDead does the
// same.
int FightComponent::GetGameType() const { return m_bVirtualEnemy ? GameTypes::Enemy : m_char_data->m_game_type; }

int FightComponent::GetTargetType(const Ref<SceneObject>& target) {
  const auto fighter = FightComponentCenter::GetComponent(target);
  return fighter ? fighter->GetGameType() : GameTypes::None;
}

// ---- On and off the stage

void FightComponent::EnableComponent() {
  m_looks.EnableModel();
  EnableEventsAndColliders(true);
}

void FightComponent::DisableComponent() {
  m_looks.DisableModel();
  EnableEventsAndColliders(false);
}

void FightComponent::EnableEventsAndColliders(bool enable) {
  if (const auto events = object().GetComponent<CharAnimationEvents>()) events->SetEnabled(enable);
  for (const auto& collider : object().GetComponentsInChildren<Collider>(true)) collider->SetEnabled(enable);
}

void FightComponent::StartCharacter() {
  m_op_rolling_flag = false;
  update_timer_enabled = true;
  m_bShowHpBar = true;
}

void FightComponent::StopCharacter() {
  // Besides stopping the power timer this makes IsAboutToStrike false, while looks and skills go
  // on in Update.
  update_timer_enabled = false;
  m_bShowHpBar = false;
  EndBakeShadow();
}

void FightComponent::StartPause() {
  SetEnabled(false);
  if (m_animator) m_animator->SetEnabled(false);
}

void FightComponent::StopPause() {
  SetEnabled(true);
  if (m_animator) m_animator->SetEnabled(true);
}

// ---- How he is doing

bool FightComponent::IsRunning() const { return m_cac && m_cac->IsRun(); }
bool FightComponent::IsRolling() const { return m_cac && m_cac->IsRoll(); }
bool FightComponent::IsBeHit() const { return m_cac && m_cac->IsBeHit(); }
bool FightComponent::IsAttack() const { return m_cac && m_cac->IsAnimatorAttacking(); }
bool FightComponent::IsFightIdle() const { return m_cac && m_cac->IsFightIdle(); }
bool FightComponent::IsFreeze() const { return m_cac && m_cac->IsFreeze(); }
bool FightComponent::IsDead() const { return !m_bVirtualEnemy && m_char_data->m_dead_flag; }
bool FightComponent::SetDead() { return m_char_data->SetDead(); }

bool FightComponent::IsAnimationFree() const {
  // m_char_data has to be checked before IsDead, which reads it unchecked for all but the virtual
  // enemy.
  return m_char_data && !IsDead() && !m_bAnimationFreezed && !IsPowerExplosionProcessing();
}

bool FightComponent::IsNormalSkillAttacking() const {
  return m_NextAttackSpellParamCache && m_NextAttackSpellParamCache->m_SpellCategory == SpellCategory::NormalSkill;
}

// ---- What he looks like

void FightComponent::ShowModelAndShadow() {
  m_looks.ShowModel();
  m_looks.ShowShadow();
}

void FightComponent::ShowStatus_Exclamation() {
  if (IsDead()) return;
  m_looks.ShowStatus(ParticleEffectSystem::instance->m_exclamation_status);
  // The exchange empties m_says while handing the words over, so a second exclamation does not
  // repeat them.
  ShowBubbleMessage(std::exchange(m_says, ""));
}

void FightComponent::ShowBubbleMessage(const std::string& message_id) {
  const auto id = ParseInt(message_id);
  if (!m_fcom_ui || !id) return;
  m_fcom_ui->ShowBubbleMessage(Lookup(GameDataSystem::m_game_messages, *id));
}

// ---- How fast he moves

void FightComponent::AddRunningSpeedRatio_Extra(float fSpeed) { m_cac->AddRunningSpeedRatio_Extra(fSpeed); }
// The speed calls in this group go to m_cac unchecked, so they need a fighter whose Awake found an
// animator.
float FightComponent::GetRunningSpeedRatio_Extra() const { return m_cac->GetRunningSpeedRatio_Extra(); }
void FightComponent::AddAttackingSpeedRatio_Extra(float fSpeed) { m_cac->AddAttackingSpeedRatio_Extra(fSpeed); }
float FightComponent::GetAttackingSpeedRatio_Extra() const { return m_cac->GetAttackingSpeedRatio_Extra(); }
void FightComponent::ResetIgnoreRunSpeedUpTimer() { m_cac->ResetIgnoreRunSpeedUpTimer(); }
void FightComponent::EnableAutoRunningSpeedUp(bool flag) { m_cac->EnableAutoRunningSpeedUp(flag); }
void FightComponent::SetupRunningSpeedUpMax(float speed) { m_cac->SetupRunningSpeedUpMax(speed); }
void FightComponent::SetupRunningSpeedUpTimeScale(float scale) { m_cac->SetupRunningSpeedUpTimeScale(scale); }
void FightComponent::SetComboAttackEnableFlag(bool flag) { m_cac->SetComboAttackEnableFlag(flag); }

// ---- Where he looks and stands

void FightComponent::Fight_SetLookAtTarget(const Ref<SceneObject>& target) {
  // Two equal positions would leave a zero vector, which normalize cannot turn into a direction. A
  // target 3 to the side and 4 ahead gives (0.6, 0, 0.8).
  if (!target || target.get() == &object() || target->position() == object().position()) return;
  SetTransformForward(glm::normalize(target->position() - object().position()));
}

void FightComponent::SetTransformForward(const Vec3& direction) {
  if (m_cms) m_cms->SetLookQuick(direction);
  // Height is dropped so that the body stays upright when the target stands higher or lower.
  object().SetForward({direction.x, 0, direction.z});
}

Vec3 FightComponent::FixCharPositionByNavMesh(bool bFixXZ, bool bFixY) {
  const Vec3 here = object().position(), safe = NavMeshAgentTool::FindSafeNavMeshPoint(here);
  // Axes that are not asked for keep their old value: from (3, 1.2, 5) with a safe point (3.5, 1,
  // 5), fixing Y alone gives (3, 1, 5).
  const Vec3 fixed(bFixXZ ? safe.x : here.x, bFixY ? safe.y : here.y, bFixXZ ? safe.z : here.z);
  object().SetPosition(fixed);
  return fixed;
}

// ---- Hits

// Some spells go with what he does all the time: while he stands, rolls or runs, the hit frames are theirs.
void FightComponent::InitialDefaultSpellParams() {
  if (!m_char_data) return;
  const std::pair<const Link<SpellParametersMono>&, const char*> spells[] = {
      {m_char_data->m_FightIdleSpell, "fight_idle"},
      {m_char_data->m_RollingSpell, "roll"},
      {m_char_data->m_RunningSpell, "run"},
  };
  for (const auto& [link, state] : spells) {
    if (link.name.empty()) continue;
    const auto spell = SpellSystem::GenSpellParamObj(link.name);
    if (!spell) continue;
    spell->m_caster = &object();
    // The same hash is the key in the map and the mark on the spell: OnAnimationStateBegin looks
    // it up by the one, and IsOfNextAttack compares hit frames with the other.
    spell->m_animatorStateHash = StateHash(state);
    m_dictSpecialParameObjs[spell->m_animatorStateHash] = spell;
  }
}

// Both counters start over, so the hits and sounds of a spell that is cast again begin with the
// first. The spell must not be null.
void FightComponent::SetupAttackHitEventData(const Row<SpellParametersObj>& spell) {
  m_NextAttackSpellParamCache = spell;
  m_AttackHitEventCounter = 0;
  m_SpellSoundEventIds_arr = spell->m_src->m_SpellSoundEventIds;
  m_PlaySoundEventCounter = 0;
}

void FightComponent::ReleaseAttackHit() {
  // With no spell here, hit frames that still arrive find nothing and strike nobody.
  m_NextAttackSpellParamCache = nullptr;
  m_SpellSoundEventIds_arr = nullptr;
}

bool FightComponent::IsAboutToStrike() const {
  return update_timer_enabled && m_NextAttackSpellParamCache && m_AttackHitEventCounter == 0;
}

bool FightComponent::OnAnimationStateBegin(int state) {
  // A state without a spell of its own leaves the current one in place, so an attack set up before
  // keeps its spell.
  const auto spell = Lookup(m_dictSpecialParameObjs, state);
  if (spell) SetupAttackHitEventData(spell);
  return spell != nullptr;
}

void FightComponent::StartNewSpellAttackHitEvent() {
  if (!m_NextAttackSpellParamCache) return;
  // Each hit frame sends its own copy, numbered from 1, so raising the counter for the second does
  // not change the number of the first.
  const auto hit = m_NextAttackSpellParamCache->Clone();
  hit->m_attack_hit_counter = ++m_AttackHitEventCounter;
  SpellSystem::instance->OnAttackHitEvent(hit);
}

void FightComponent::Set_A_to_BeHit(const Ref<SceneObject>& caster, bool b_NormalSkill, bool b_Damage, bool b_Critical,
                                    bool b_Flying) {
  // Even a launch does not move the dead, one whose burst runs, or one who hit himself.
  if (IsDead() || IsPowerExplosionProcessing() || caster.get() == &object()) return;
  // Only the heavy blows of a boss stagger a hero, and nothing but a launch who casts a skill.
  const auto attacker = FightComponentCenter::GetComponent(caster);
  const bool by_boss = attacker && attacker->m_char_data && attacker->m_char_data->m_boss_flag;
  const bool stands = IsNormalSkillAttacking() || (GameGlobalMode::IsPveMode() && m_bPlayerTeam && !by_boss);
  // In PvE a critical hit with damage from a common enemy leaves a hero standing, while the same
  // from a boss staggers him. A boss's plain blow, neither skill nor critical, does not.
  const bool staggers = b_Damage && (b_NormalSkill || b_Critical) && !stands;
  if (b_Flying || staggers) Call_A_to_BeHit();
}

void FightComponent::Call_A_to_BeHit() { GlobalCharGameEventMgr::DispatchMessage(&object(), "A_to_BeHit"); }

void FightComponent::WhenSomeBodyDead(const Ref<SceneObject>& somebody) {
  if (!m_bIsNPC || !m_cp_params || !somebody) return;
  // He leaves when the one whose gid his m_cp_params name dies; if that character is not found, he
  // stays.
  const auto key_man = StageConfig::SceneGetCharacterObjectByGid(m_cp_params->m_key_man_for_hide);
  if (key_man && key_man.get() == somebody.get()) StageCharSystem::instance->m_roster.SetNpcOutOfStage(&object());
}
