/*
 * Shows the player how a stage of the fair has ended, and shows everybody the champion.
 * CheckReward asks the server; the answer goes through ShowReward, which picks texts and prize, to
 * ShowResult, which starts the animation and leaves the details to ShowResultInfo. ShowChampion
 * fills the champion's panel and, when the champion is the player himself, asks for his reward and
 * goes on to ShowOwnTriumph. Both ways read the prize from the shared reward cache, so FirstPrize
 * has to be called once the answer is there.
 */
#include "engine/ui/Markup.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/cards/MyBlackManModelStage.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_rewards.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/LanguageStringTable.h"
#include "game/net/AppNetworkSystem_contests.h"
#include "game/pvp/CrossArenaMainMgr.h"

using namespace GameDataSystem;
using LanguageStringTable::GetText;

// Until a medal or a stamp has come to rest.
static constexpr float kWin = 0.92f, kLoss = 1.85f;

// The first currency that the last answer has brought; none when there is none.
static std::optional<t_reward_currency> FirstPrize() {
  // Both lists are checked before their first element is touched. The currency is returned by
  // value, so the caller's prize does not depend on what the cache holds later.
  const auto& rewards = GetCacheRewardInfoList();
  if (rewards.empty() || rewards[0]->m_merged_reward_currency.empty()) return {};
  return *rewards[0]->m_merged_reward_currency[0];
}

// ---- How a stage has ended for the player

void CrossArenaMainMgr::CheckReward(int stage) {
  // The stage travels with the callback, since the answer itself doesn't tell ShowReward which one
  // was asked about.
  AppNetworkSystem::CA_CheckMatchReward(
      {this, [this, stage](const auto&, int code, const auto&) { ShowReward(stage, code); }});
}

// Who has moved up sees it with his prize. Who has not is told once.
void CrossArenaMainMgr::ShowReward(int stage, int code) {
  if (code < 0 || !m_cross_arena_pre_match_result) return;  // the next fair has begun meanwhile
  // The record is written even when no result panel follows, as the returns below come after it.
  WriteRecord(*m_cross_arena_pre_match_result);
  const bool passed = stage == kPoints ? GameGlobalVariables::m_passFightPre : GameGlobalVariables::m_passFightSec;
  // With a code of 0 the cache isn't read at all, so whatever it holds can't be taken for this
  // stage's prize.
  const auto prize = code > 0 ? FirstPrize() : std::nullopt;
  // This return also makes it sure that prize has a value wherever it is followed below.
  if (passed && !prize) return;
  // The exchange clears the flag while reading it: the first call after a defeat goes on, the next
  // one finds false and returns.
  if (!passed && !std::exchange(m_cross_arena_show_not_pass, false)) return;
  // The semi-final's figures are used only for that stage and only if they have arrived; otherwise
  // those of the preliminary stand in, which are known to exist here.
  const bool semi_final = stage == kSemiFinal && m_cross_arena_semifinal_match_result;
  WriteResult(*(semi_final ? m_cross_arena_semifinal_match_result : m_cross_arena_pre_match_result));
  m_labelSubject->SetText(GetText(!passed            ? "CROSS_ARENA_NO_PASS"
                                  : stage == kPoints ? "CROSS_ARENA_UP_SECOND_RACE"
                                                     : "CROSS_ARENA_UP_FINAL_RACE"));
  m_objCrossResource->SetActive(passed);
  if (passed) {
    m_labelCrossResource->SetText("+" + Number(prize->amount));
    m_spriteCrossResourse->SetSprite(GetMarketCostTypeName(prize->type));
  }
  ShowResult(passed);
}

void CrossArenaMainMgr::WriteRecord(const t_cross_arena_match_result& result) {
  m_AccountNowRecard->SetText(GetText("CROSS_ARENA_ACCOUNT_NOW_RECARD", result.win, result.lose, result.points));
}
void CrossArenaMainMgr::WriteResult(const t_cross_arena_match_result& result) {
  m_labelRank->SetText(GetText("CROSS_ARENA_UP_RACE_RANK", result.ranking));
  m_labelWin_lose_recard->SetText(GetText("CROSS_ARENA_UP_RACE_FIGHT", result.win, result.lose));
  m_labelPoints->SetText(GetText("CROSS_ARENA_Integral", result.points));
}

void CrossArenaMainMgr::ShowResult(bool won) {
  MenuSoundManager::PlaySound(won ? "UI_GB_Success" : "UI_GB_fall");
  m_Mask->SetActive(true);
  m_allObjResultPanel->SetActive(true);
  // The details and the light start hidden, also when the panel still shows an earlier result, and
  // wait for ShowResultInfo: 0.92 after a win, 1.85 after a loss.
  m_objResultInfo->SetActive(false);
  m_animeResultWinLight->SetActive(false);
  m_animeResultWin->SetActive(won);
  m_animeResultLose->SetActive(!won);
  CallLater(won ? kWin : kLoss, &CrossArenaMainMgr::ShowResultInfo);
  SetWayBack();
}
void CrossArenaMainMgr::ShowResultInfo() {
  // The delayed call carries no argument, so the active medal tells whether it was a win.
  m_animeResultWinLight->SetActive(m_animeResultWin->activeSelf());
  m_objResultInfo->SetActive(true);
}

// ---- The champion

void CrossArenaMainMgr::ShowChampion() {
  const auto& champion = m_cross_arena_champion;
  if (!champion) return;
  ChampionName->SetText(Markup::Harmless(champion->username));
  ChampionFightPoints->SetText(GetText("CROSS_ARENA_CHAMPION_FIGHT_POINTS", champion->total_fight_points));
  ChampionVIP->SetText(GetText("CROSS_ARENA_CHAMPION_VIP", champion->vip));
  ChampionLevel->SetText(std::to_string(champion->team_level));
  ShowChampionFigure();
  if (champion->guid == GameGlobalVariables::account_guid) {
    AppNetworkSystem::CA_CheckMatchReward(Then([this] { ShowOwnTriumph(); }));
  }
  // Asked for whoever the champion is, as one can have bet without having won the fair.
  AppNetworkSystem::CA_CheckBetBonus();
}

void CrossArenaMainMgr::ShowChampionFigure() {
  if (!m_cross_arena_champion) return;
  MyBlackManModelStage::SetupPreviewData(ParseTeamData_Champion(m_cross_arena_champion->team_data)->cid, 4);
  MyBlackManModelStage::SetupPreviewMode(true, true, 2, false);
}

void CrossArenaMainMgr::ShowOwnTriumph() {
  const auto prize = FirstPrize();
  // Without a prize there is no triumph, and the mask isn't raised either.
  if (!prize) return;
  MenuSoundManager::PlaySound("UI_GB_Success");
  m_championRewardSprite->SetSprite(GetMarketCostTypeName(prize->type));
  m_championRewardAmount->SetText("+" + Number(prize->amount));
  // From here until OnClickedCloseChampionResult the mask stays up; the two must switch it and the
  // panel together.
  m_Mask_NoClick->SetActive(true);
  ChampionResult->SetActive(true);
  ChampionResultInfo->SetActive(false);
  CallLater(kWin, &CrossArenaMainMgr::ShowOwnTriumphInfo);
}
void CrossArenaMainMgr::OnClickedCloseChampionResult() {
  ChampionResult->SetActive(false);
  m_Mask_NoClick->SetActive(false);
}
