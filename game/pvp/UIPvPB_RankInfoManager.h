// The ranking board: the ten best in the arena, by level, might, floors and merit, and where the player himself stands.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/app/GameEventManager.h"
#include "game/net/WWWResponse.h"
#include "game/social/PlayerRankingUnit.h"
#include "game/ui/CustomGenericGrid.h"

class OpponentTeamWindow;

class UIPvPB_RankInfoManager : public Component {
  COMPONENT(UIPvPB_RankInfoManager, Component)
  FIELD(std::array<Ref<SceneObject>, 5>, m_rankTabs);  // by RankingType
  FIELD(Ref<UIWidget>, m_labelDefaultText);            // while the server still counts
  FIELD(std::array<Ref<PlayerRankingUnit>, 3>, m_RankTopThree);
  FIELD(Ref<CustomGenericGrid>, m_rank_grid);  // those behind them
  FIELD(Ref<SceneObject>, m_MyRankData);
  FIELD(Ref<OpponentTeamWindow>, m_opponentTeamWindow);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(OnSelectRankTab, Ref<SceneObject> tab);
  OPERATION(OnClickShowOpponentTeamInfo, Ref<SceneObject> button);  // it stands on his row
  OPERATION(OnClickCloseTeamWindow);
  OPERATION(OnClickCloseRankingList) { HideMenu(); }

 private:
  using Answer = Row<WWWResponse>;
  void Awake() override;
  void PVP_RankInfoShow(GameEvent& event);
  void Request_GetRankingDataByType(RankingType type);
  void GetMyPvpbData(const Answer&, int code, const std::string&);
  void GetPvpbGruopDataCallback(const Answer& response, int code, const std::string&);
  void GetRankingDataCallback(const Answer& response, int code, const std::string&);
  void GetPvpbOpponentTeamDataCallback(const Answer&, int code, const std::string&);

  template <class T> void SetRankingList(const List<Row<T>>& players);
  void Refresh(const Ref<PlayerRankingUnit>& row, const GridEntry& player);
  void Display(bool counted);

  RankingType m_rankingType = RankingType::PVPB;
  List<Row<t_pvpb_groupdata>> m_pvp_top10_data_arr;  // whose teams can be looked at
};
