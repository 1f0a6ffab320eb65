// Takes its object to another one, wherever that goes meanwhile, and back at once.
#pragma once

#include "engine/ui/Listeners.h"
#include "game/game.h"

class UIMoveTo : public Component {
  COMPONENT(UIMoveTo, Component)
  using _MoveEndCallback = Callback<const std::string&>;  // the name of what has arrived
  FIELD(Ref<SceneObject>, m_TargetXform);
  FIELD(float, m_fMoveTime) = 0.1f;
  FIELD(bool, m_bResetPosWhenEnd) = true;
  FIELD(bool, m_bDisableWhenEnd) = true;  // hidden when it is back

  void StartMoveTo(float seconds, const _MoveEndCallback& done, const Ref<SceneObject>& target = nullptr);
  void ResetPosition(bool hide);

 private:
  void Update() override;

  std::vector<_MoveEndCallback> m_callback;
  Vec3 m_StartPoint{0};
  float m_fTime = 0;
  bool m_bStartMove = false;
};
