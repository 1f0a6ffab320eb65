// One present in the list of those to come.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/data/records/missions.h"

class ItemInfoUnit;

class TeamLevelRewardInterface : public Component {
  COMPONENT(TeamLevelRewardInterface, Component)
  FIELD(Ref<UILabel>, m_labelLv);
  FIELD(Ref<ItemInfoUnit>, m_itemInfoUnit);

  void Refresh(const Row<t_team_level_reward_data>& row);
};
