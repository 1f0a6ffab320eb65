// A chore on the force's board: what it pays, how far the force is with it, or who may put it up.
#pragma once

#include "engine/ui/UIButton.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/data/records/forces.h"

class ForceMissionInterface : public Component {
  COMPONENT(ForceMissionInterface, Component)
  struct ForceMissionData {
    Row<t_force_mission_data> m_Mission_data;
    Row<t_force_mission_records> m_NowMission_Data;  // none: it is not on the board
    int m_RewardAdd = 100;                           // percent
  };
  FIELD(Ref<UILabel>, m_labelName);
  FIELD(Ref<UILabel>, m_labelCount);
  FIELD(Ref<UILabel>, m_labelContent);
  FIELD(Ref<UILabel>, m_labelTime);
  FIELD(Ref<UILabel>, m_labelType);
  FIELD(Ref<UISprite>, m_SpType);
  FIELD(Ref<SceneObject>, m_TransTime);
  FIELD(Ref<SceneObject>, m_TransFinish);
  FIELD(Ref<UIButton>, m_TransGo);
  FIELD(Ref<UIButton>, m_TransPush);
  FIELD(Ref<SceneObject>, m_TransMask);  // only the first three may
  FIELD(std::vector<Ref<SceneObject>>, m_RewardObj);

  void Refresh(const ForceMissionData& data);
  // How many minutes it stays on the board; none when its time is over.
  static std::optional<int> MinutesLeft(const t_force_mission_records& mission);

 private:
  void RefreshStarting(const Row<t_force_mission_records>& now);
  void SetMissionType(const t_force_mission_records& now);
};
