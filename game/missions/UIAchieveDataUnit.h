// One step of an achievement, with what it brings.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/data/records/missions.h"
#include "game/net/WWWResponse.h"

class UIAchieveDataUnit : public Component {
  COMPONENT(UIAchieveDataUnit, Component)
  FIELD(Ref<UITexture>, m_achieve_tex);
  FIELD(Ref<UILabel>, m_RewardNameLabel);
  FIELD(Ref<UILabel>, m_ConditionNumLabel);
  FIELD(Ref<UILabel>, m_ConditionTotalLabel);
  // From left to right. At least one is needed, because its parent is the line that SetAwardData
  // moves.
  FIELD(std::vector<Ref<SceneObject>>, m_GetRewardsObj);
  FIELD(Ref<SceneObject>, m_GetButton);
  FIELD(Ref<UISprite>, m_mission_bg);

  OPERATION(OnClickGetReward);
  void Refresh(const Row<t_achievement_list>& step, const Callback<>& taken);

 private:
  void SetAchieveInfo();
  void SetAwardData();
  // Fills the parts of one place and switches them on or off, which SetAwardData relies on for its
  // widths.
  void SetupReward(const Ref<SceneObject>& place, const t_achievement_rewards& reward);
  void ConfirmGetRewardCallback(const Row<WWWResponse>&, int code, const std::string&);

  Row<t_achievement_list> m_step;
  // Called only after a claim that succeeded.
  Callback<> m_refresh_callback;
  // Written at the click and read when the answer comes.
  int m_temp_team_level = 0;  // before the reward
};
