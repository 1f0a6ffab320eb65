// The stars of a drawn hero, stamped on one by one.
#pragma once

#include "game/app/GameEventManager.h"

class UISummonCharStarMgr : public Component {
  COMPONENT(UISummonCharStarMgr, Component)
  FIELD(std::array<Ref<SceneObject>, 3>, m_star_aniamtion);  // from rank 3 on

  void SetRank(int rank, const Callback<>& done);
  void ActiveRankStar(bool shown);

 private:
  void Awake() override;
  void PlayStarSound(GameEvent& evt);

  Callback<> m_rank_star_anim_callback;
};
