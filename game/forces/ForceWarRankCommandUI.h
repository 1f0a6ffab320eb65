// The orders of one force that are in the air: how often each was called out, how long they hold, and what they add.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/forces/ForceWarOrders.h"

class ForceWarRankCommandUI : public Component {
  COMPONENT(ForceWarRankCommandUI, Component)
  FIELD(std::array<Ref<UILabel>, 2>, m_CommandContentTime);  // those to strike, and those to push
  FIELD(std::array<Ref<UILabel>, 2>, m_CommandSeconds);
  FIELD(Ref<UILabel>, m_CommandBuffAdd);

  void Show(const List<Row<t_force_command_records>>& commands);

 private:
  void Update() override;
  List<Row<t_force_command_records>> m_commands;
};
