// What each run of a sweep has brought, run after run.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UIScrollView.h"
#include "engine/ui/UITweener.h"
#include "game/data/GameDataSystem_rewards.h"
#include "game/ui/MenuManager.h"

class PlayQuicklyResultUI : public Component {
  COMPONENT(PlayQuicklyResultUI, Component)
  FIELD(Template<SceneObject>, cloneBlock);
  FIELD(Template<SceneObject>, cloneAward);
  FIELD(Ref<SceneObject>, popWindow);
  FIELD(Ref<SceneObject>, lockTouch);
  FIELD(std::vector<Ref<TweenScale>>, titleTex);
  FIELD(Ref<TweenRotation>, tweenTitleLight);
  FIELD(Ref<TweenScale>, tweenBtnClose);
  FIELD(Ref<TweenScale>, tweenBtnPlayAgain);
  FIELD(Ref<UIScrollView>, panelAward);
  FIELD(int, sortAwardCellWidth) = 120;
  FIELD(int, sortAwardCellHeight) = 120;
  FIELD(int, awardColumn) = 1;
  FIELD(float, durationOnCenterItem) = 0.2f;  // in seconds

  // Its object is to be on. When the team has gained levels, it makes room for what they bring.
  void ShowResult(const List<Row<t_reward_info>>& rewards, int old_level, int new_level);

 private:
  // One run.
  struct UIBlock {
    Ref<SceneObject> root;
    std::vector<Ref<SceneObject>> cells;  // in the order in which they stand
  };
  void OnEnable() override;
  void OnDisable() override;
  void Close() { object().SendUp("OnClick_CloseResult"); }
  void Reset();
  Routine PlayAnim(List<Row<t_reward_info>> rewards, int old_level, int new_level);
  Routine ShowBlock(const UIBlock& block);
  UIBlock& FillBlock(std::size_t index, t_reward_info& rewards);
  int RowsOf(const UIBlock& block) const;
  void Uncover(const SceneObject& block, float height);
  static float PopUI(const Ref<TweenScale>& tween);

  std::vector<UIBlock> m_cache_block;
  std::vector<Ref<SceneObject>> m_cache_item;
  std::size_t m_used_items = 0;
  EscapeLock m_playing;
};
