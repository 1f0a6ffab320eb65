// What there is to win in the war of the forces.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/game.h"

class ForceWarUIRewardTip : public Component {
  COMPONENT(ForceWarUIRewardTip, Component)
  FIELD(std::vector<Ref<SceneObject>>, m_RewardObj);  // two for each of the war's missions
  FIELD(Ref<SceneObject>, m_MaxBattleReward);
  FIELD(Ref<UILabel>, m_MissionTimes);

  void SetMissionData(int fight_times);  // how many fights its mission wants
};
