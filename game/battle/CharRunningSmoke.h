// Dust under the feet of who runs.
#pragma once

#include "game/game.h"

class CharRunningSmoke : public Component {
  COMPONENT(CharRunningSmoke, Component)
  OPERATION(EnableComponent) { Switch(m_bEnableFlag, true); }
  OPERATION(DisableComponent) { Switch(m_bEnableFlag, false); }

 private:
  void Start() override;
  void Move(const Argument&);
  void Stop(const Argument&) { Switch(m_bEmitFlag, false); }
  void Switch(bool& flag, bool on);

  Ref<SceneObject> m_particle;
  bool m_bEnableFlag = false;
  bool m_bEmitFlag = false;  // he moves
};
