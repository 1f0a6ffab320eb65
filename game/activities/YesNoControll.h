// Asks whether to sign all days that are left, for gold.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/game.h"

class YesNoControll : public Component {
  COMPONENT(YesNoControll, Component)
  FIELD(Ref<UILabel>, m_prefix);   // before the price's icon
  FIELD(Ref<UILabel>, m_backfix);  // behind it

  OPERATION(Confirm) { Answer(m_yes); }
  OPERATION(Cancel) { Answer({}); }
  void Ask(int times, int cost, const Callback<>& yes);

 private:
  void Answer(const Callback<>& callback);
  Callback<> m_yes;
};
