// The bouts of the final. One can bet on each until it is fought.
#pragma once

#include "game/pvp/CrossFinalRaceListInterFace.h"
#include "game/pvp/CrossSecondRaceListMgr.h"

class CrossFinalRaceListMgr : public CrossSecondRaceListMgr {
  COMPONENT(CrossFinalRaceListMgr, CrossSecondRaceListMgr)
  FIELD(Ref<SceneObject>, Round5_obj);  // only when the fifth round is needed
  void SetRoundState(int now_round) override;

 private:
  const char* Stage() const override { return "final_round_"; }
  Sides Stored() const override;
  void Fill(const List<Row<CrossBout>>& bouts) override { Refresh_List<CrossFinalRaceListInterFace>(bouts); }
};
