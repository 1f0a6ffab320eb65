// What a fight has brought: its time, experience for team and heroes, and the rewards.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UIScrollView.h"
#include "engine/ui/UITweener.h"
#include "game/game.h"

class FightAwardMemberUnit;
class ItemInfoUnit;
struct t_account_warehouse_char;
struct t_reward_char;
struct t_reward_currency;
struct t_reward_item;

// It is filled while it is hidden, and shown afterwards.
class PlayStageResultUI : public Component {
  COMPONENT(PlayStageResultUI, Component)
  FIELD(std::vector<Ref<FightAwardMemberUnit>>, memberUnit);  // one for each place in a team
  FIELD(Template<SceneObject>, cloneAward);                   // holds an ItemInfoUnit
  FIELD(Ref<UILabel>, labelTime);
  FIELD(Ref<UILabel>, labelTeamExp);
  FIELD(Ref<UILabel>, labelRoleExp);
  FIELD(Ref<UIWidget>, labelTip);  // there is no reward
  FIELD(std::vector<Ref<TweenScale>>, tweenTitle);
  FIELD(Ref<UIGrid>, gridAward);
  FIELD(Ref<UIScrollView>, scrollViewAward);
  FIELD(Ref<SceneObject>, btnGroupStage);
  FIELD(Ref<SceneObject>, btnGroupEventStage);

  using Heroes = List<Row<t_account_warehouse_char>>;  // none for an empty place
  void Refresh(const Heroes& old_chars, const Heroes& new_chars, float playTime, int teamExp, int roleExp,
               const List<Row<t_reward_currency>>& currency_list, const List<Row<t_reward_char>>& char_list,
               const List<Row<t_reward_item>>& item_list);
  void PlayShowAnim();

 private:
  ItemInfoUnit& NextAward(int order);
  void RefreshMembers(const Heroes& old_chars, const Heroes& new_chars);
  void ChooseSize();
  void ResetPosition();
  Routine ShowAll();

  std::vector<Ref<SceneObject>> m_cache_ui_awards;
  std::vector<Ref<SceneObject>> m_got_awards;
  bool m_repositionNow = false;  // the cells have no places yet
};
