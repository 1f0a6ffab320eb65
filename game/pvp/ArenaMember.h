// The cell of a hero in a team that fights other players.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UITexture.h"
#include "game/game.h"

struct t_account_warehouse_char;

class ArenaMember : public Component {
  COMPONENT(ArenaMember, Component)
  FIELD(Ref<UITexture>, m_CharIcon);
  FIELD(Ref<UILabel>, m_CharLV);
  FIELD(Ref<UILabel>, m_CharPlus);

  void Refresh(const Row<t_account_warehouse_char>& hero);  // nobody: an empty place
};
