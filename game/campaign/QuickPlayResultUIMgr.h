// What the tower's quick climb has brought, all in one list.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UILayout.h"
#include "game/data/GameDataSystem_rewards.h"

class QuickPlayResultUIMgr : public Component {
  COMPONENT(QuickPlayResultUIMgr, Component)
  FIELD(Ref<SceneObject>, nodeScale);
  FIELD(Ref<UILabel>, labelDescription);
  FIELD(Ref<UIGrid>, gridReward);  // its template is the cell

  void ShowResult(const List<Row<t_reward_info>>& rewards, int layer);
  OPERATION(OnClick_CloseResult);

 private:
  void HideAwardUnit(std::size_t start);
  std::vector<Ref<SceneObject>> m_cache_item;
};
