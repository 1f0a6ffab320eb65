/*
 * Writes the three rewards of one cart record into their labels, each turned into text by Number
 * first.
 */
#include "game/escort/EscortGuardCartUnit.h"

#include "game/app/Number.h"

REGISTER(EscortGuardCartUnit)

void EscortGuardCartUnit::SetDetails(const t_escort_cart_data& cart) {
  m_labelMoney->SetText("[b]" + Number(cart.money) + "[-]");
  m_labelHeroExp->SetText(Number(cart.hero_exp));
  m_labelEscortPoints->SetText(Number(cart.escort_point));
}
