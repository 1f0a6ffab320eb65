/*
 * Ends a lesson's wait when an ENEMY_DEAD event carries the id of the object this component sits
 * on.
 */
#include "game/lessons/TeachingAfterKill.h"

#include "game/app/GameEventManager.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/lessons/TeachingProcess.h"

REGISTER(TeachingAfterKill)

void TeachingAfterKill::Awake() {
  Listen(this, Event::ENEMY_DEAD, [this](GameEvent& evt) {
    if (evt.iData == object().id()) TeachingProcess::EndWait(*this);
  });
}
