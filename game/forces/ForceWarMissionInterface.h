// What the war asks of everybody: how far the player is, and what he can collect for it.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UITexture.h"
#include "game/data/records/forces.h"
#include "game/net/WWWResponse.h"

class ForceWarMissionInterface : public Component {
  COMPONENT(ForceWarMissionInterface, Component)
  FIELD(Ref<UILabel>, m_labelName);
  FIELD(Ref<UILabel>, m_labelCount);
  FIELD(Ref<UILabel>, m_labelContent);
  FIELD(Ref<UITexture>, m_textureIcon);
  FIELD(std::vector<Ref<SceneObject>>, m_RewardObj);
  FIELD(Ref<SceneObject>, m_Btn_Get);
  FIELD(Ref<SceneObject>, m_Now_Num);
  FIELD(Ref<SceneObject>, m_GetEnd);

  OPERATION(OnClickGetReward);
  void Refresh(const Row<t_force_mission_data>& mission);

 private:
  void MissionDataRewardCallback(const Row<WWWResponse>&, int code, const std::string&);
  int m_Mission_type = 0;  // none before the server knows that he has begun
};
