// Somebody in the list of who has done how much for the force.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/data/records/forces.h"

class ForceRankInterface : public Component {
  COMPONENT(ForceRankInterface, Component)
  struct ForceRankData {
    Row<t_force_ranking> m_reward_data;
    int m_index = 0;  // from 1 on
  };
  FIELD(Ref<UILabel>, m_labelName);
  FIELD(Ref<UILabel>, m_labelScore);
  FIELD(Ref<UILabel>, m_lbOfficialRank);
  FIELD(Ref<UILabel>, m_lbRank);
  FIELD(Ref<UILabel>, m_lbVIP);
  FIELD(Ref<SceneObject>, m_BackgroundLight);  // the player himself

  void Refresh(const ForceRankData& data);
};
