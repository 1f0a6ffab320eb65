/*
 * Runs delayed actions from queues that a pool lends out and takes back, and timed steps for an
 * owner that calls Update itself.
 */
#include "game/app/RoutinePool.h"

REGISTER(RoutineContainer)
REGISTER(RoutinePool)
REGISTER(RoutineSingletonManager)

void RoutineContainer::Enqueue(std::vector<RoutineItem> items) {
  std::ranges::move(items, std::back_inserter(DeferedRoutineQueue));
  SetEnabled(true);
  IsEmpty = false;
}

void RoutineContainer::Update() {
  IsEmpty = DeferedRoutineQueue.empty();
  if (IsEmpty) return;
  auto& item = DeferedRoutineQueue.front();
  // Only the front item counts down. With 0.05 left and frames of 0.02 it waits two frames and
  // runs in the third.
  if (item.DeferedTime >= Time::delta) {
    item.DeferedTime -= Time::delta;
    return;
  }
  // The item leaves the queue before it runs, because the action may enqueue more here.
  const auto action = std::move(item.DeferedAction);
  DeferedRoutineQueue.pop_front();
  if (action) action();
}

Ref<RoutineContainer> RoutinePool::GetRoutine() {
  Ref<RoutineContainer> routine;
  if (UnusedEffectiveRoutines.empty()) {
    routine = object().AddComponent<RoutineContainer>();
  } else {
    // A reused queue still has IsEmpty set, so it needs its items before the pool's next Update,
    // which would otherwise take it back.
    routine = UnusedEffectiveRoutines.front();
    UnusedEffectiveRoutines.pop_front();
  }
  return ActiveEffectiveRoutines.emplace_back(routine);
}

void RoutinePool::Update() {
  std::erase_if(ActiveEffectiveRoutines, [this](const auto& routine) {
    if (!routine->IsEmpty) return false;
    routine->SetEnabled(false);
    UnusedEffectiveRoutines.push_back(routine);
    return true;
  });
}

void RoutineSingletonManager::Awake() {
  if (!Pool) Pool = object().AddComponent<RoutinePool>();
}

void RTM_ProcessManager::Reset() {
  if (m_running) return;
  m_index = 0;
  m_timer = 0;
}

void RTM_ProcessManager::Update(float deltaTime) {
  if (!m_running) return;
  // The timer is not set back between steps, since their times count from the start.
  m_timer += deltaTime;
  if (m_index < m_step_list.size()) {
    if (m_timer < m_step_list[m_index].m_play_time) return;
    const auto func = m_step_list[m_index++].m_func;
    if (func) func();
  }
  m_running = m_index < m_step_list.size();
}
