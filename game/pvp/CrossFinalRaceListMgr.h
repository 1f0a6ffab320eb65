// The bouts of the final. One can bet on each until it is fought.
#pragma once

#include "game/pvp/CrossSecondRaceListMgr.h"

class CrossFinalRaceListInterFace : public CrossSecondRaceListInterface {
  COMPONENT(CrossFinalRaceListInterFace, CrossSecondRaceListInterface)
  FIELD(Ref<SceneObject>, m_left_button_betting);
  FIELD(Ref<UILabel>, m_left_money);
  FIELD(Ref<UILabel>, m_left_peopleNum);
  FIELD(Ref<UILabel>, m_left_betPercent);  // what a win pays
  FIELD(Ref<SceneObject>, m_left_alreadyBet);
  FIELD(Ref<SceneObject>, m_left_another_bet);  // the player has bet on the other one
  FIELD(Ref<SceneObject>, m_right_button_betting);
  FIELD(Ref<UILabel>, m_right_money);
  FIELD(Ref<UILabel>, m_right_peopleNum);
  FIELD(Ref<UILabel>, m_right_betPercent);
  FIELD(Ref<SceneObject>, m_right_alreadyBet);
  FIELD(Ref<SceneObject>, m_right_another_bet);

  void Refresh(const Row<CrossBout>& bout) override;
  OPERATION(OnClickedLeftBetButton) { Bet(*m_bout->left); }
  OPERATION(OnClickedRightBetButton) { Bet(*m_bout->right); }

 private:
  void Bet(const CrossBout::Side& side);
};

class CrossFinalRaceListMgr : public CrossSecondRaceListMgr {
  COMPONENT(CrossFinalRaceListMgr, CrossSecondRaceListMgr)
  FIELD(Ref<SceneObject>, Round5_obj);  // only when the fifth round is needed
  void SetRoundState(int now_round) override;

 private:
  const char* Stage() const override { return "final_round_"; }
  Sides Stored() const override;
  void Fill(const List<Row<CrossBout>>& bouts) override { Refresh_List<CrossFinalRaceListInterFace>(bouts); }
};
