/*
 * Announces a death, moves the body to its own layer and starts the dying; after the fade the
 * object is switched off.
 */
#include "game/battle/PlayerDeadProcess.h"

#include "game/app/GameEventManager.h"
#include "game/battle/GameEventDef_battle.h"

REGISTER(PlayerDeadProcess)

void PlayerDeadProcess::WhenDead() {
  PlayDeadParticle();
  dispatchEvent(Event::PLAYER_DEAD, {.gameObj = &object()});
  TellDisplay();
  object().layer = Layer("Dead-Body");
  StartDeadProcess();
}

void PlayerDeadProcess::OnFadeOutDone() {
  if (!EndDeadProcess()) return;
  object().Send("AI_Destroy");
  object().SetActive(false);
}
