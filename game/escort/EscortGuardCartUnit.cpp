#include "game/escort/EscortGuardCartUnit.h"

REGISTER(EscortGuardCartUnit)

void EscortGuardCartUnit::SetDetails(const t_escort_cart_data& cart) {
  m_labelMoney->SetText("[b]" + std::to_string(cart.money) + "[-]");
  m_labelHeroExp->SetText(std::to_string(cart.hero_exp));
  m_labelEscortPoints->SetText(std::to_string(cart.escort_point));
}
