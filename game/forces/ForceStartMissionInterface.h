// A chore that is on the force's board, in a line.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/data/records/forces.h"

class ForceStartMissionInterface : public Component {
  COMPONENT(ForceStartMissionInterface, Component)
  FIELD(Ref<UILabel>, m_labelName);
  FIELD(Ref<SceneObject>, m_TransSp);
  FIELD(Ref<SceneObject>, m_TransFinish);

  void Refresh(const Row<t_force_mission_records>& mission);
};
