// What ten raids have brought, raid after raid.
#pragma once

#include "engine/ui/UIScrollView.h"
#include "engine/ui/UITweener.h"
#include "game/data/GameDataSystem_rewards.h"

class PlayAFQuicklyResultUI : public Component {
  COMPONENT(PlayAFQuicklyResultUI, Component)
  FIELD(Template<SceneObject>, cloneBlock);
  // PlayAnim expects a TweenScale on the copy itself and finds the ItemInfoUnit through its
  // children.
  FIELD(Template<SceneObject>, cloneAward);
  FIELD(Ref<TweenScale>, popWindow);
  FIELD(Ref<SceneObject>, lockTouch);
  FIELD(Ref<UIScrollView>, panelAward);
  // The step from one cell to the next, not the size of its picture.
  FIELD(int, sortAwardCellWidth) = 170;
  FIELD(int, sortAwardCellHeight) = 220;
  // Used as a divisor, so it must be above 0.
  FIELD(int, awardColumn) = 5;
  FIELD(Ref<SceneObject>, m_objAllConfirm);

  // 1 when the last one has brought the corner.
  void ShowResult(const List<Row<t_reward_info>>& rewards, int state);

 private:
  void OnDisable() override;
  Routine PlayAnim(List<Row<t_reward_info>> rewards, int state);
  static float PopUI(const Ref<TweenScale>& tween);
  // Grows while PlayAnim runs; the entries are in the order of the raids.
  std::vector<Ref<SceneObject>> m_blocks;
};
