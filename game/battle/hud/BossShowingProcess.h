// Shows the player a boss when the fight begins: the camera looks at him while he strikes a pose, and returns.
#pragma once

#include "game/app/GameEventManager.h"
#include "game/app/RoutinePool.h"

class BossShowingProcess : public Component {
  COMPONENT(BossShowingProcess, Component)

 private:
  void Start() override;
  void Update() override;
  void ShowWhoWaits();
  void OnBossShowing(GameEvent& event);
  void BossShowingStep1();
  void BossShowingStep2();
  void BossShowingStep3();

  Ref<SceneObject> m_boss;
  RTM_ProcessManager m_RTM_mgr;  // in real time
};
