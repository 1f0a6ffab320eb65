// One of today's missions: what it asks for, how far it is, and what it pays.
#pragma once

#include "engine/ui/UIButton.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/data/records/missions.h"
#include "game/net/WWWResponse.h"

struct DailyMissionGridData {
  Row<t_daily_mission_data> mission_data;
  Row<t_daily_mission_record> reward_data;

  bool IsDone() const { return reward_data->flag == 0 && reward_data->cur_value >= reward_data->condition; }
  bool CanReceive() const;  // also at this hour
};

class DailyMissionInterface : public Component {
  COMPONENT(DailyMissionInterface, Component)
  FIELD(Ref<UITexture>, m_mission_icon);
  FIELD(Ref<UILabel>, m_title_label);
  FIELD(Ref<UILabel>, m_content_label);
  FIELD(Ref<UILabel>, m_condition_label);
  FIELD(Ref<UILabel>, m_btn_label);
  FIELD(Ref<UIWidget>, m_label_ready);  // one to go
  FIELD(Ref<UILabel>, m_value_ready);   // and how many are done
  FIELD(Ref<UISprite>, m_mission_bg);
  FIELD(Ref<SceneObject>, m_ButtonObj);
  FIELD(std::vector<Ref<SceneObject>>, m_RewardObj);

  OPERATION(OnClickMissionObj);
  void Refresh(const Row<DailyMissionGridData>& data);

 private:
  void SetTexts();
  void SetReward(const Ref<SceneObject>& place, int type, int amount);
  void SetProgress();
  void GetDailyMissionReward_Callback(const Row<WWWResponse>&, int code, const std::string&);

  Row<DailyMissionGridData> m_data;
  int m_temp_team_level = 0;  // before the reward
};
