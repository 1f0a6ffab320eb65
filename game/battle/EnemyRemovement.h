// The death of an enemy.
#pragma once

#include "game/battle/CharDeadProcess.h"

class EnemyRemovement : public CharDeadProcess {
  COMPONENT(EnemyRemovement, CharDeadProcess)

 private:
  void WhenDead() override;
  void OnFadeOutDone() override;
};
