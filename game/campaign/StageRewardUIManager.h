// What a stage can drop.
#pragma once

#include "engine/ui/UILayout.h"
#include "engine/ui/UIScrollView.h"
#include "game/game.h"

class StageRewardUIManager : public Component {
  COMPONENT(StageRewardUIManager, Component)
  FIELD(Ref<UIScrollView>, scrollView);
  FIELD(Ref<UIGrid>, gridList);
  FIELD(Ref<SceneObject>, equip_rank_w);
  FIELD(Ref<SceneObject>, equip_rank_g);

  void Refresh(int chapter, int stage, int rank);

 private:
  void Awake() override;
  std::string m_temp_reward_key;  // of the stage that is shown
};
