// What the places of the ranked arena earn each evening, and what the player's own one does.
#pragma once

#include "engine/ui/UILayout.h"
#include "game/pvp/PvpBRewardUnit.h"

class UIPvPB_RuleManager : public Component {
  COMPONENT(UIPvPB_RuleManager, Component)
  FIELD(Ref<UIGrid>, m_grid);
  FIELD(Ref<UILabel>, m_curr_score_label);
  FIELD(Ref<UILabel>, m_highest_score_label);
  FIELD(Ref<PvpBRewardUnit>, m_cur_reward);

  void SetRewardData();
  // The last band for a place outside of all of them; none when there is none.
  static Row<t_pvpb_rewards> CheckCurrPvpbReward(int cur_rank);
};
