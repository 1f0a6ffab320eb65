// Actions that run later, one after the other.
#pragma once

#include <deque>

#include "game/game.h"

struct RoutineItem {
  float DeferedTime = 0;  // game seconds after the action before it
  std::function<void()> DeferedAction;
};

// A queue of actions; one of them runs in a frame at most.
class RoutineContainer : public Component {
  COMPONENT(RoutineContainer, Component)
  bool IsEmpty = false;  // found nothing to do
  void Enqueue(std::vector<RoutineItem> items);

 private:
  void Update() override;
  std::deque<RoutineItem> DeferedRoutineQueue;
};

// Lends out queues, and takes the empty ones back.
class RoutinePool : public Component {
  COMPONENT(RoutinePool, Component)
  Ref<RoutineContainer> GetRoutine();

 private:
  void Update() override;
  std::deque<Ref<RoutineContainer>> UnusedEffectiveRoutines;
  std::vector<Ref<RoutineContainer>> ActiveEffectiveRoutines;
};

class RoutineSingletonManager : public Component {
  COMPONENT(RoutineSingletonManager, Component)
  static inline Ref<RoutinePool> Pool;

 private:
  void Awake() override;
};

// Steps at given seconds after the start, driven by its owner.
class RTM_ProcessManager {
 public:
  void AddStep(float play_time, std::function<void()> func) { m_step_list.push_back({play_time, std::move(func)}); }
  void Reset();  // not while it runs
  void StartRunning() { m_running = true; }
  void Update(float deltaTime);  // one step at most
  bool IsRunning() const { return m_running; }

 private:
  struct RTMStep {
    float m_play_time;
    std::function<void()> m_func;
  };
  std::vector<RTMStep> m_step_list;
  std::size_t m_index = 0;
  float m_timer = 0;
  bool m_running = false;
};
