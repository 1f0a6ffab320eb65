/*
 * Shows who did the most damage to the daily boss. Open clears the view and sends the request; the
 * reply fills the player's own row, then hands the list on to be split between the fixed steps and
 * the grid. The boss's name is set apart from this, through SetRankBossName, and does not wait for
 * the reply.
 */
#include "game/events/EventStageDailyBossRanking.h"

#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/TwoDigits.h"
#include "game/net/AppNetworkSystem_social.h"
#include "game/net/operations/chat.h"
#include "game/ui/GridCells.h"

REGISTER(EventStageDailyBossRanking)

static constexpr auto kRanking = RankingType::Daily_BOSS_DAMAGE;

void EventStageDailyBossRanking::Open() {
  object().SetActive(true);
  // Everything old is hidden before the request goes out, so a reply with a negative code leaves
  // the default text rather than earlier ranks.
  DisplayRankGrid(false);
  m_MyRankData->object().SetActive(false);
  for (const auto& step : m_RankTopThree) step->object().SetActive(false);
  AppNetworkSystem::GetRankingData(static_cast<int>(kRanking),
                                   {this, &EventStageDailyBossRanking::GetRankingDataCallback});
}

void EventStageDailyBossRanking::SetRankBossName(const t_event_stage_data& event) {
  const auto stage = GameDataSystem::GetStageData(event.chapter_id, event.stage_id, event.rank_id);
  const auto boss = stage ? GameDataSystem::GetCharacterDef(stage->boss_cid) : nullptr;
  // Without a stage the label keeps its text; a stage whose boss is unknown gives an empty name.
  if (stage) m_rank_boss_name->SetText("[b]" + (boss ? boss->c_name : "") + "[/b]");
}

void EventStageDailyBossRanking::DisplayRankGrid(bool shown) {
  m_rank_grid->object().SetActive(shown);
  m_labelDefaultText->SetActive(!shown);
}

void EventStageDailyBossRanking::GetRankingDataCallback(const Row<WWWResponse>& response, int code,
                                                        const std::string&) {
  if (code < 0) return;
  m_MyRankData->object().SetActive(true);
  m_MyRankData->Refresh(GameDataSystem::m_ranking_mydata, kRanking);
  // The cast holds because this callback is passed only to GetRankingData, so it must not be used
  // for other requests.
  SetRankingList(static_cast<const GetRankingDataHandler::Response&>(*response).top10);
}

void EventStageDailyBossRanking::SetRankingList(const List<Row<t_ranking_groupdata>>& players) {
  DisplayRankGrid(true);
  const int steps = static_cast<int>(m_RankTopThree.size());
  int place = 0;
  for (const auto& player : players) {
    // The order of the list decides the spot, not the ranking field: indexes 0 to 2 take the
    // steps, and index 3 becomes grid cell 0.
    const int i = place++;
    const Ref<PlayerRankingUnit> row =
        i < steps ? m_RankTopThree[i]
                  : GridCells::At(m_rank_grid, i - steps, m_RankFriendTemplate)->GetComponent<PlayerRankingUnit>();
    row->object().SetActive(true);
    row->object().name = Join("-", "player", TwoDigits(player->ranking), player->guid);
    row->Refresh(player, kRanking);
  }
  // Two players would give -1 here, so the count is held at 0.
  GridCells::End(m_rank_grid, std::max(place - steps, 0));
  m_RankingList->ResetPosition();
}
