// The bouts of the semi-final, a tab for each round. When a new round has begun since the last look, the list shows
// the one before for a moment, and moves on.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UITweener.h"
#include "engine/world/Animation.h"
#include "game/data/records/arenas.h"
#include "game/pvp/CrossListMgr.h"

// Two players and how they have fought. Rows of the final have all that those of the semi-final have.
struct CrossBout {
  using Side = t_cross_arena_records_final_match;
  Row<Side> left, right;
  bool first = false;  // of its list
  bool fought() const { return left->win_flag != right->win_flag; }
};

class CrossSecondRaceListInterface : public Component {
  COMPONENT(CrossSecondRaceListInterface, Component)
  FIELD(Ref<UILabel>, m_labelLeftServerName);
  FIELD(Ref<UILabel>, m_labelLeftPlayerName);
  FIELD(Ref<UILabel>, m_labelRightServerName);
  FIELD(Ref<UILabel>, m_labelRightPlayerName);
  FIELD(Ref<SceneObject>, m_spriteLeftWin);
  FIELD(Ref<SceneObject>, m_spriteLeftLose);
  FIELD(Ref<SceneObject>, m_spriteRightWin);
  FIELD(Ref<SceneObject>, m_spriteRightLose);
  FIELD(Ref<Animation>, m_rounds_anim);

  virtual void Refresh(const Row<CrossBout>& bout);
  Row<CrossBout> m_bout;

 private:
  void PlayWinLoseSound();
  std::set<int> m_playedRounds;  // each is celebrated once
};

class CrossSecondRaceListMgr : public CrossListMgr {
  COMPONENT(CrossSecondRaceListMgr, CrossListMgr)
  FIELD(Ref<SceneObject>, m_sprite_selectBG);  // the line below the round that is shown
  FIELD(std::vector<Ref<SceneObject>>, RoundPos);
  FIELD(std::vector<Ref<SceneObject>>, RoundLight);
  FIELD(std::vector<Ref<SceneObject>>, RoundNormal);
  FIELD(std::vector<Ref<UILabel>>, RoundTime);

  virtual void SetRoundState(int now_round);
  void Refresh_List_All(int now_round);
  OPERATION(OnClickedRound, Ref<SceneObject> tab);

 protected:
  using Sides = List<Row<CrossBout::Side>>;
  virtual const char* Stage() const { return "semi_final_round_"; }
  virtual Sides Stored() const;
  virtual void Fill(const List<Row<CrossBout>>& bouts) { Refresh_List<CrossSecondRaceListInterface>(bouts); }

 private:
  void ShowRound(int round);
  Vec3 PlaceOf(int round) const;
  void RoundAnimCallBack(Ref<UITweener>) { ShowRound(m_finalShowNowRound); }

  int m_finalShowNowRound = 1;
  int m_lookRoundRecard = 0;  // the one that was on at the last look
};
