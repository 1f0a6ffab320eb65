// A kind of cart, and what it brings when it arrives whole.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/data/records/forces.h"

class EscortGuardCartUnit : public Component {
  COMPONENT(EscortGuardCartUnit, Component)
  FIELD(Ref<UILabel>, m_labelMoney);
  FIELD(Ref<UILabel>, m_labelHeroExp);
  FIELD(Ref<UILabel>, m_labelEscortPoints);

  void SetDetails(const t_escort_cart_data& cart);
};
