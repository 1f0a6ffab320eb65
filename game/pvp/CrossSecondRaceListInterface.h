// A bout of the semi-final: who fights, and who has won.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/world/Animation.h"
#include "game/data/records/arenas.h"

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
