/*
 * Takes a dead enemy off the stage in two steps: WhenDead strips him of what belongs to the living
 * and tells the others, and OnFadeOutDone switches him off if EndDeadProcess agrees.
 */
#include "game/battle/EnemyRemovement.h"

#include "game/app/GameEventManager.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/SelfRotation.h"

REGISTER(EnemyRemovement)

void EnemyRemovement::WhenDead() {
  PlayDeadParticle();
  if (const auto touch = object().FindChild("InputManager.EnemyTouch")) touch->Destroy();
  if (const auto mill = object().GetComponentInChildren<SelfRotation>()) mill->SetEnabled(false);
  TellDisplay();
  object().layer = Layer("Dead-Body");
  StartDeadProcess();
  dispatchEvent(Event::ENEMY_DEAD, {.iData = object().id(), .gameObj = &object()});
}

void EnemyRemovement::OnFadeOutDone() {
  if (!EndDeadProcess()) return;
  object().Send("DeadAndFadeOutDone");
  object().SetActive(false);
}
