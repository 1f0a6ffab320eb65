// Who goes on an errand.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/cards/CharInfoUnit.h"
#include "game/data/records/warehouse.h"

class XiaTravelTeamUnit : public Component {
  COMPONENT(XiaTravelTeamUnit, Component)
  FIELD(Ref<CharInfoUnit>, charInfoUnit);
  FIELD(Ref<UILabel>, m_CharName);

  void Refresh(const Row<t_account_warehouse_char>& hero);  // none leaves the place empty
};
