// A bout of the final. One can bet on it until it is fought.
#pragma once

#include "game/pvp/CrossSecondRaceListInterface.h"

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
