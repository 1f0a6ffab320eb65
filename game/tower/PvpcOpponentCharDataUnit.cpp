/*
 * Turns a fraction of health into a bar, red below 0.3, with the dead marks shown at zero.
 */
#include "game/tower/PvpcOpponentCharDataUnit.h"

REGISTER(PvpcOpponentCharDataUnit)

void PvpcOpponentCharDataUnit::SetHealth(float part) {
  m_CharHpSprite->SetFillAmount(part);
  m_CharHpSprite->SetSprite(part < 0.3f ? "bar_red" : "bar_green");
  m_CharDeadSprite->SetActive(part <= 0);
  m_CharDeadMask->SetActive(part <= 0);
}
