// The team that has won, on a stage of its own: the leader in the middle and in front.
#pragma once

#include "engine/ui/UIModel.h"

class WinnersStage : public Component {
  COMPONENT(WinnersStage, Component)
  FIELD(std::vector<Ref<UIModel>>, m_figures);

 private:
  void Awake() override;
};
