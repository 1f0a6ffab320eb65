/*
 * Ends a lesson's wait when the gameObj of a SPELL_CASTING_BY_ENEMY event is the object this
 * component sits on.
 */
#include "game/lessons/TeachingWhenSpellStart.h"

#include "game/app/GameEventManager.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/lessons/TeachingProcess.h"

REGISTER(TeachingWhenSpellStart)

void TeachingWhenSpellStart::Awake() {
  Listen(this, Event::SPELL_CASTING_BY_ENEMY, [this](GameEvent& evt) {
    if (evt.gameObj == Ref<SceneObject>(&object())) TeachingProcess::EndWait(*this);
  });
}
