// Who has hit the boss hardest: the best three on their steps, the others in a list.
#pragma once

#include "engine/ui/UILayout.h"
#include "engine/ui/UIScrollView.h"
#include "game/data/records/stages.h"
#include "game/net/WWWResponse.h"
#include "game/social/PlayerRankingUnit.h"

class EventStageDailyBossRanking : public Component {
  COMPONENT(EventStageDailyBossRanking, Component)
  FIELD(Ref<UIScrollView>, m_RankingList);
  FIELD(Ref<UIGrid>, m_rank_grid);
  FIELD(Template<PlayerRankingUnit>, m_RankFriendTemplate);
  FIELD(std::array<Ref<PlayerRankingUnit>, 3>, m_RankTopThree);
  FIELD(Ref<PlayerRankingUnit>, m_MyRankData);
  FIELD(Ref<UILabel>, m_rank_boss_name);
  FIELD(Ref<SceneObject>, m_labelDefaultText);  // while there is no list
  OPERATION(OnClickCloseRankingList) { object().SetActive(false); }

  void Open();
  void SetRankBossName(const t_event_stage_data& event);

 private:
  void GetRankingDataCallback(const Row<WWWResponse>& response, int code, const std::string&);
  void SetRankingList(const List<Row<t_ranking_groupdata>>& players);
  void DisplayRankGrid(bool shown);
};
