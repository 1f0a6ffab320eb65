// Dust under the feet of who runs.
#pragma once

#include "game/game.h"

class CharRunningSmoke : public Component {
  COMPONENT(CharRunningSmoke, Component)
  OPERATION(EnableComponent);
  // The callbacks stay registered, so m_bEmitFlag goes on following his moves, and enabling him
  // again in mid-run brings the dust back at once.
  OPERATION(DisableComponent) { Switch(m_bEnableFlag, false); }

 private:
  void Move(const Argument&);
  void Stop(const Argument&) { Switch(m_bEmitFlag, false); }
  void Switch(bool& flag, bool on);

  Ref<class CharGameEventMgr> m_events;
  Ref<SceneObject> m_particle;
  bool m_bEnableFlag = false;
  bool m_bEmitFlag = false;  // he moves
};
