// A present for the team's level: the button in the lobby that gives it, and the list of those to come.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UIScrollView.h"
#include "game/app/GameEventManager.h"
#include "game/data/records/missions.h"
#include "game/net/WWWResponse.h"
#include "game/ui/CustomGenericGrid.h"

class TeamLevelRewardMgr : public Component {
  COMPONENT(TeamLevelRewardMgr, Component)
  FIELD(Ref<CustomGenericGrid>, gridReward);
  FIELD(Ref<UIScrollView>, scrollReward);
  FIELD(Ref<SceneObject>, nodeDetailWindow);
  FIELD(Ref<SceneObject>, btnReceiveReward);
  FIELD(Ref<UILabel>, labelReceiveLv);
  FIELD(Ref<SceneObject>, spriteReceiveLight);
  FIELD(Ref<SceneObject>, objRedBall);

  OPERATION(OnClick_TeamLvReward);
  OPERATION(OnClick_CloseDetailWindow);

 private:
  void Awake() override;
  void Start() override;
  void Refresh_RewardData();
  void Refresh_ReceiveReward();
  void SetUIRewardData(Ref<SceneObject> cell, const GridEntry& entry);
  bool IsReached() const;
  void Response_ConfirmTeamLvReward(const Row<WWWResponse>& response, int code, const std::string& message);

  Row<t_team_level_reward_data> m_wait_receive_reward;  // the next one
};
