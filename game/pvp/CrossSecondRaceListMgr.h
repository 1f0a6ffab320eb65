// The bouts of the semi-final, a tab for each round. When a new round has begun since the last look, the list shows
// the one before for a moment, and moves on.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UITweener.h"
#include "engine/world/Animation.h"
#include "game/data/records/arenas.h"
#include "game/pvp/CrossListMgr.h"
#include "game/pvp/CrossSecondRaceListInterface.h"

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
