/*
 * Plays the showing animation, then after the bomb's explosion time dispatches
 * ESCORT_BLACKMAN_SHOW and destroys its own object.
 */
#include "game/escort/EscortBlackManMgr.h"

#include "game/app/GameEventManager.h"
#include "game/escort/GameEventDef_escort.h"

REGISTER(EscortBlackManMgr)

void EscortBlackManMgr::Start() {
  m_BlackMan->Play(StateHash("showing"));
  CallLater(Bomb->m_explosion_time, &EscortBlackManMgr::Go);
}
void EscortBlackManMgr::Go() {
  dispatchEvent(Event::ESCORT_BLACKMAN_SHOW);
  object().Destroy();
}
