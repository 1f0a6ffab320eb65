/*
 * Switches one camera by the events of the fight: off on a pause or a win, on again when the fight
 * resumes.
 */
#include "game/battle/hud/FightDamageCameraControl.h"

#include "game/app/GameGlobalMode.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/GameEventDef_duels.h"

REGISTER(FightDamageCameraControl)

void FightDamageCameraControl::Awake() {
  Listen(this, Event::GAME_PAUSE, &FightDamageCameraControl::Hide);
  Listen(this, Event::GAME_RESUME, &FightDamageCameraControl::Show);
  Listen(this, Event::GAME_WIN, &FightDamageCameraControl::Hide);
  Listen(this, Event::GAME_OVER, &FightDamageCameraControl::OnBoutOver);
  Listen(this, Event::PVPB_RESULT, &FightDamageCameraControl::OnBoutOver);
}

// Some fights go on with the next fighters.
void FightDamageCameraControl::OnBoutOver(GameEvent&) {
  // After GAME_OVER or PVPB_RESULT the camera stays on in a dual or a force war, unless
  // m_bTurnOffDamageCamera is set; in other modes it goes off.
  const bool of_many = GameGlobalMode::IsDualMode() || GameGlobalMode::IsForceWarMode();
  m_fight_demage_cam->SetEnabled(of_many && !GameGlobalMode::m_bTurnOffDamageCamera);
}
