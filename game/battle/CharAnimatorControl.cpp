#include "game/battle/CharAnimatorControl.h"

#include "game/battle/CharAnimatorStateCache.h"
#include "game/battle/CharGameEventMgr.h"

REGISTER(CharAnimatorControl)

namespace {

// Some ways of the figures are closed in fights: skills and bursts go on when their caster is hit, and nothing but its
// end follows a burst.
bool HasWay(const Animator& animator, int to) {
  const MotionState* from = animator.now().state;
  if (!from) return true;
  if (to == StateHash("hit") && from->name >= "attack4" && from->name <= "attack7") return false;
  if (from->name == "attack7" && CharAnimatorStateCache::IsAttackHash(to)) return false;
  return std::ranges::count(from->ways, to);
}

}  // namespace

void CharAnimatorControl::Awake() {
  m_animator = object().GetComponentInChildren<Animator>();
  m_speed.emplace(m_animator);
  if (m_animator) m_animator->on_enter = {this, &CharAnimatorControl::OnStateEnter};
}

bool CharAnimatorControl::SetToState(std::string_view state, bool forcePlay, bool forceReplay) {
  return SetToState(StateHash(state), forcePlay, forceReplay);
}

// The animator is asked, since he may have come to a new state in this very step.
bool CharAnimatorControl::SetToState(int state, bool forcePlay, bool forceReplay) {
  if (!m_animator || (m_animator->state() == state && !forceReplay)) return false;
  if (forcePlay) {
    m_animator->Play(state);
    return true;
  }
  if (!HasWay(*m_animator, state)) return false;  // a trigger without a way would wait, and fire later
  m_animator->SetTrigger(state);
  return true;
}

bool CharAnimatorControl::IsAnimatorAttacking() const { return CharAnimatorStateCache::IsAttackHash(m_current_hash); }

void CharAnimatorControl::OnStateEnter(int state) {
  m_current_hash = state;
  m_combo_attack_event_dispatched = false;
  m_speed->OnStateEnter(state);
  if (IsAnimatorAttacking()) {
    GlobalCharGameEventMgr::DispatchMessage(&object(), "A_AttackAnimationStart", state);
  } else if (IsFightIdle()) {
    GlobalCharGameEventMgr::DispatchMessage(&object(), "A_FightIdle");
  }
}

void CharAnimatorControl::Update() {
  if (!m_animator) return;
  if (IsRun()) m_speed->UpdateRunning();
  if (!m_combo_attack_enable_flag || m_combo_attack_event_dispatched) return;
  if (!CharAnimatorStateCache::IsComboAttackHash(m_current_hash)) return;
  if (m_animator->now().time() < m_combo_attack_time_threahold) return;
  m_combo_attack_event_dispatched = true;
  GlobalCharGameEventMgr::DispatchMessage(&object(), "A_ReadyNextAttack");
}
