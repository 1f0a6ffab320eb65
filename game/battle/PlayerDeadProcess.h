// The death of a hero, of a friend or of a supporter.
#pragma once

#include "game/battle/CharDeadProcess.h"

class PlayerDeadProcess : public CharDeadProcess {
  COMPONENT(PlayerDeadProcess, CharDeadProcess)

 private:
  void WhenDead() override;
  void OnFadeOutDone() override;
};
