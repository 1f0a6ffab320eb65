// Who sits in front: the first three of the force, to whom everybody may bow once a day, and the fifteen behind them.
#pragma once

#include "game/cards/PlusValuesUI.h"
#include "game/forces/ForceInterface.h"
#include "game/net/WWWResponse.h"
#include "game/ui/CustomGenericGrid.h"

class ForceOfficialCharStage;
class OpponentTeamWindow;

class ForceOfficial : public Component {
  COMPONENT(ForceOfficial, Component)
  FIELD(std::array<Ref<ForceInterface>, 3>, m_ForceRank);
  FIELD(std::array<Ref<PlusValuesUI>, 3>, m_PVUI);
  FIELD(std::vector<Ref<UILabel>>, m_HighCost);
  FIELD(Ref<ForceOfficialCharStage>, m_stage);
  FIELD(Ref<UILabel>, m_NowRank);  // what the player himself is called
  FIELD(Ref<SceneObject>, m_OfficialTip);
  // Those behind them.
  FIELD(Ref<SceneObject>, m_OfficialRank);
  FIELD(Ref<CustomGenericGrid>, m_gridTopRank);
  FIELD(Ref<SceneObject>, m_In_RankTitleFive);
  FIELD(Ref<SceneObject>, m_In_RankTitleTen);
  FIELD(Ref<SceneObject>, m_NoAny);
  FIELD(Ref<OpponentTeamWindow>, m_opponentTeamWindow);  // of one of the three

  // A deep bow costs gold.
  OPERATION(Click_Worship_1, int deep) { Worship(1, deep != 0); }
  OPERATION(Click_Worship_2, int deep) { Worship(2, deep != 0); }
  OPERATION(Click_Worship_3, int deep) { Worship(3, deep != 0); }
  OPERATION(OnClickOpen_5) { ShowTitled(4, 8); }
  OPERATION(OnClickOpen_10) { ShowTitled(9, 18); }
  OPERATION(OnClickOfficialTip) { m_OfficialTip->SetActive(true); }
  OPERATION(OnClickShowOpponentTeamInfo, int place);
  OPERATION(OnClickMask);

  void Init();  // with the offices as the server has just told them

 private:
  void Awake() override;
  void Start() override;
  void Worship(int place, bool deep);
  void WorshipCallback(const Row<WWWResponse>&, int code, const std::string&);
  void ShowTitled(int from, int last);
  void GetPvpbOpponentTeamDataCallback(const Row<WWWResponse>&, int code, const std::string&);

  int worshipped_ = 0;   // the place of whom the last bow was for
  bool deeply_ = false;  // and how deep it was
};
