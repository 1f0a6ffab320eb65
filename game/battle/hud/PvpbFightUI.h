// Who fights whom, by the players' names.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/game.h"

class PvpbFightUI : public Component {
  COMPONENT(PvpbFightUI, Component)
  FIELD(Ref<UILabel>, m_user_name_label);
  FIELD(Ref<UILabel>, m_opponent_name_label);

 private:
  void Awake() override;
  void SetOpponentName();
};
