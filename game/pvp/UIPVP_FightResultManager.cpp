/*
 * Shows how a ranked fight ended and reports it to the server. ShowPvpbResult notes the old ranks,
 * fills the panel with a provisional answer and sends the report; PvpWinText_End reveals the
 * panel, and SavePvpbMatchResultCallback overwrites the numbers once the server has accepted. The
 * noted ranks are what SetPvpResult, TellMarquee and the test for a new best compare with. A fight
 * that is given up is reported by OnGiveUp instead.
 */
#include "game/pvp/UIPVP_FightResultManager.h"

#include "game/app/GameGlobalMode.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/app/Theme.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/GameEventDef_duels.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/net/AppNetworkSystem_arenas.h"
#include "game/social/MarqueeAdditionSystem.h"
#include "game/ui/TweenNumberText.h"

REGISTER(UIPVP_FightResultManager)

void UIPVP_FightResultManager::Awake() {
  Listen(this, Event::PVPB_RESULT, &UIPVP_FightResultManager::ShowPvpbResult);
  Listen(this, Event::GAME_GIVE_UP, &UIPVP_FightResultManager::OnGiveUp);
}
void UIPVP_FightResultManager::Start() {
  for (const auto& part : {m_PvpHideMask, m_PvpEndAnim, m_BoardObj}) part->SetActive(false);
}

// The ranks before it are noted first: the answer brings the new ones.
void UIPVP_FightResultManager::ShowPvpbResult(GameEvent& evt) {
  // Stops the timer in other modes too: the same event ends each duel of a DuelSeries.
  GameDataSystem::SetStageFightingTimerEnable(false);
  const auto& mine = GameDataSystem::m_pvpb_mydata;
  const auto& opponent = GameDataSystem::m_pvpb_opponent_team;
  if (!GameGlobalMode::IsPvpbMode() || !mine || !opponent) return;
  m_is_win = evt.id == 1;
  m_original_rank = mine->pvp_ranking;
  m_best_ranking = mine->best_pvp_ranking;
  MenuSoundManager::PlayVerdict(m_is_win);
  for (const auto& part : {m_PvpHideMask, m_PvpEndAnim}) part->SetActive(true);
  // Stays hidden until PvpWinText_End, though its numbers are filled in before.
  m_PvpResultObj->object().SetActive(false);
  m_PvpWinLightAnim->object().SetActive(false);
  for (const auto& part : {m_PvpWinTextAnim, Win_Value, Win_ConfirmButton}) part->SetActive(m_is_win);
  for (const auto& part : {m_PvpLoseAnim, Lose_Value, Lose_Label}) part->SetActive(!m_is_win);
  ShowNumbers();
  m_EquipButton->SetActive(GameDataSystem::CheckChallengeStageUnlock());
  // What stays when the server refuses the report: there is a way out all the same.
  Answer unchanged{};
  unchanged.match_counter = mine->match_counter;
  // With the old rank as the new one the change is 0, so the panel shows the tie tag and no arrow.
  unchanged.pvp_ranking = m_original_rank;
  SetPvpResult(unchanged);
  Report(evt.id, {this, &UIPVP_FightResultManager::SavePvpbMatchResultCallback});
}

void UIPVP_FightResultManager::Report(int result, const _OnResponseCallback& reported) {
  using namespace GameGlobalVariables;
  // A revenge is reported with the number of its mail, an ordinary fight with "0".
  AppNetworkSystem::PVPB_SaveMatchResult(GameDataSystem::m_pvpb_opponent_team->guid, result,
                                         m_bRevengeModeFlag ? m_nowRevengeMailSN : "0", reported);
}

// Whoever leaves in the middle has lost.
void UIPVP_FightResultManager::OnGiveUp() {
  if (!GameGlobalMode::IsPvpbMode()) return;
  MenuManager::SetInitMenu(WayBack());
  // An active mask means ShowPvpbResult has already reported this fight, so it is not reported a
  // second time as lost.
  if (!m_PvpHideMask->activeSelf()) Report(-1);
}

// Nobody applauds a revenge. After a defeat the applause stands where a win tells the streak.
void UIPVP_FightResultManager::ShowNumbers() {
  const bool counts = !GameGlobalVariables::m_bRevengeModeFlag;
  SceneObject &applause = m_destiny_points_label->object(), &streak = m_total_plays_label->object();
  // The streak is hidden after a defeat, so its place is free.
  if (!m_is_win) applause.SetLocalPosition(streak.localPosition());
  applause.SetActive(counts);
  streak.SetActive(counts && m_is_win);
  m_plays_label->object().SetActive(counts);
  for (const auto& part : {m_spriteSoul, m_title02, m_title03, m_lose_spriteSoul, m_lose_title01}) {
    part->SetActive(counts);
  }
}

void UIPVP_FightResultManager::PvpWinText_End() {
  // After a defeat only the panel appears, without the light.
  if (m_is_win) {
    m_PvpWinLightAnim->object().SetActive(true);
    m_PvpWinLightAnim->Play("PVP_win light_loop");
  }
  m_PvpResultObj->object().SetActive(true);
  m_PvpResultObj->PlayFromStart("PvpEndResult");
}

void UIPVP_FightResultManager::SavePvpbMatchResultCallback(const Row<WWWResponse>& response, int code,
                                                           const std::string&) {
  // Here 0 counts as refused as well, and the provisional numbers stay.
  if (code < 1) return;
  const auto& result = static_cast<const Answer&>(*response);
  SetPvpResult(result);
  TellMarquee(result);
  // A smaller rank is better: 45 after a best of 50 opens the board, another 50 does not. The 0.6
  // seconds let the rank finish its count of 0.5.
  if (result.pvp_ranking < m_best_ranking) CallLater(0.6f, &UIPVP_FightResultManager::ShowBoard);
}

void UIPVP_FightResultManager::TellMarquee(const Answer& result) const {
  using namespace MarqueeAdditionSystem;
  // Told at 10, 20, 30 wins in a row, not between.
  if (m_is_win && result.win_in_a_row > 0 && result.win_in_a_row % 10 == 0) {
    AddSystemPVPMarquee(TEN_STRAIGHT_WIN, result.win_in_a_row);
  }
  const int won = m_original_rank - result.pvp_ranking;
  // A rise of a tenth is news. The division drops the remainder, so from rank 57 five places are
  // enough. Below rank 10 the limit is 0, and only the test for 0 keeps an unchanged rank quiet.
  if (won != 0 && won >= m_original_rank / 10) AddSystemPVPMarquee(HIGHT_RANK_UP, result.pvp_ranking);
}

// Runs twice when the report is accepted, first with the provisional answer and then with the real
// one, so it has to write each label anew.
void UIPVP_FightResultManager::SetPvpResult(const Answer& result) {
  const auto write = [](const Ref<UILabel>& label, int number, const char* before = "") {
    label->SetText(before + Number(number));
  };
  write(m_score_label, result.match_points, "+");
  write(m_destiny_points_label, result.arena_coins, "+");
  write(m_plays_label, result.match_counter);
  write(m_total_plays_label, result.win_in_a_row);
  SetRankVariation(result.pvp_ranking);
  // This is the best rank from before the fight, not the one in the answer.
  write(m_best_rank, m_best_ranking);
  m_new_rank->SetText(Number(result.pvp_ranking) + " (+" + Number(m_original_rank - result.pvp_ranking) + ") ");
  m_reward_label->object().SetActive(result.reward_gold != 0);
  write(m_reward_label, result.reward_gold);
}

void UIPVP_FightResultManager::SetRankVariation(int rank) {
  // Positive means a climb: from 120 to 113 gives 7, an arrow at 90 degrees and (+7). From 113 to
  // 116 gives -3, an arrow at 270 and (-3).
  const int won = m_original_rank - rank;
  const Colour colour = won > 0 ? Theme::kGoodLight : won < 0 ? Theme::kBadLight : Colour(1);
  m_rise_arrow->object().SetActive(won != 0);
  m_deuce_tag->object().SetActive(won == 0);
  m_rise_arrow->object().SetLocalAngles({0, 0, won > 0 ? 90.0f : 270.0f});
  // The sign is already in the bracket, so only the size of the change is added.
  m_rank_plus->SetText(won == 0 ? "" : (won > 0 ? "(+" : "(-") + Number(std::abs(won)) + ")");
  TweenNumberText::Begin(m_rank_label, 0.5f, m_original_rank, rank);
  for (const Ref<UIWidget>& widget : std::initializer_list<Ref<UIWidget>>{m_rise_arrow, m_rank_plus, m_rank_label}) {
    widget->SetColour(colour);
  }
}

// ---- Out of the fight

MenuManager::MENU UIPVP_FightResultManager::WayBack() {
  // Depends on the revenge flag, which LeaveFor clears, so the way back has to be worked out
  // before that.
  return GameGlobalVariables::m_bRevengeModeFlag ? MenuManager::MENU::REVENGE_PVPB_MENU
                                                 : MenuManager::MENU::PVPB_MAIN_MENU;
}

// Whoever goes elsewhere is done with the revenge.
void UIPVP_FightResultManager::LeaveFor(MenuManager::MENU menu) {
  GameGlobalVariables::m_bRevengeModeFlag = false;
  MenuManager::LeaveFightFor(menu);
}
