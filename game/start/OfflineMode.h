// Runs a scene that was started by itself, without the start-up and without a server.
#pragma once

#include "game/game.h"

namespace OfflineMode {
void SetOffLineMode();  // once a run
bool IsOfflineModeReady();
}  // namespace OfflineMode

class SystemStuff : public Component {
  COMPONENT(SystemStuff, Component)

 protected:
  void Awake() override;
};
