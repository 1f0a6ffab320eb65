// What orders and pep talks add to one side of a fight of the war.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/game.h"

class ForceWarBattleUIManager : public Component {
  COMPONENT(ForceWarBattleUIManager, Component)
  FIELD(int, m_Index);  // 0: the player's side
  FIELD(Ref<UILabel>, m_ForceAdd);
  FIELD(Ref<UILabel>, m_Fight_DrumAdd);

 private:
  void Awake() override;
};
