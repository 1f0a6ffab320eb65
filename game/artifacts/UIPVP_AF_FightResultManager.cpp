/*
 * Shows the end of an artifact fight, reports it to the server and presents what the reply says
 * was won. ShowPvpAfResult resets the screen, starts the ribbon and sends the report;
 * ActiveResultAnim then swaps the ribbon for the result panel. Independently of that, a good reply
 * to a won fight leads either to the chest (mode 1) or to the window with many raids. m_is_win is
 * set before the report goes out, and m_add_piece comes from the reply and later decides which
 * menu the player returns to.
 */
#include "game/artifacts/UIPVP_AF_FightResultManager.h"

#include "engine/formats/Text.h"
#include "engine/ui/Markup.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/artifacts/PlayAFQuicklyResultUI.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/GameEventDef_duels.h"
#include "game/data/GameDataSystem.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_rewards.h"
#include "game/data/StringTable.h"
#include "game/net/AppNetworkSystem_arenas.h"
#include "game/net/operations/artifacts.h"
#include "game/rewards/RewardWindowManager.h"

REGISTER(UIPVP_AF_FightResultManager)

using GameDataSystem::m_pvp_af_now_opponent_team;

// ---- Who won

void UIPVP_AF_FightResultManager::Awake() {
  Listen(this, Event::PVPB_RESULT, &UIPVP_AF_FightResultManager::ShowPvpAfResult);
  Listen(this, Event::GAME_GIVE_UP, &UIPVP_AF_FightResultManager::OnGiveUp);
}
// The mask has to start hidden, because OnGiveUp reads its state to tell whether a result has
// already been shown.
void UIPVP_AF_FightResultManager::Start() {
  for (const auto& part : {m_PvpHideMask, Ref(&m_PvpEndAnim->object())}) part->SetActive(false);
}

void UIPVP_AF_FightResultManager::ShowPvpAfResult(GameEvent& evt) {
  // The same event may come from other kinds of fight. The opponent must be there as well, since
  // Report reads its guid.
  if (!GameGlobalMode::IsArtifactMode() || !m_pvp_af_now_opponent_team) return;
  GameDataSystem::SetStageFightingTimerEnable(false);
  m_is_win = evt.id == 1;
  MenuSoundManager::PlayVerdict(m_is_win);
  // Hides all that belongs to later steps; ActiveResultAnim and the server's reply bring the parts
  // back one by one.
  for (const auto& part : {m_PvpResultObj, m_PvpResultObj_Lose, m_btnOpenChest, m_ChestMask,
                           Ref(&m_PvpWinLightAnim->object()), Ref(&m_ChestObj->object())}) {
    part->SetActive(false);
  }
  m_labelResult->SetText("");
  m_PvpWinTextAnim->SetActive(m_is_win);
  m_PvpLoseAnim->SetActive(!m_is_win);
  for (const auto& part : {m_PvpHideMask, Ref(&m_PvpEndAnim->object())}) part->SetActive(true);
  // Only a loss is put on a timer here. For a win ActiveResultAnim has to be invoked as an
  // operation.
  if (!m_is_win) CallLater(2.2f, &UIPVP_AF_FightResultManager::ActiveResultAnim);
  Report(evt.id, {this, &UIPVP_AF_FightResultManager::SavePvpAfMatchResultCallback});
}

// Dereferences the current opponent without a check, so each caller tests it beforehand.
void UIPVP_AF_FightResultManager::Report(int result, const _OnResponseCallback& reported) {
  using namespace GameDataSystem;
  AppNetworkSystem::PVP_AF_SaveMatchResult(m_pvp_af_now_opponent_team->guid, m_pvp_af_now_artifact_piece_id,
                                           m_pvp_af_fight_mode, result, reported);
}

// Whoever leaves in the middle has lost: his crowbar is spent.
void UIPVP_AF_FightResultManager::OnGiveUp() {
  if (!GameGlobalMode::IsArtifactMode() || !m_pvp_af_now_opponent_team) return;
  MenuManager::SetInitMenu(MenuManager::MENU::PVP_AF_FIGHT_MENU);
  // An active mask means ShowPvpAfResult has already reported this fight, so it is not reported
  // again as lost. No callback is passed, as the player is leaving.
  if (!m_PvpHideMask->activeSelf()) Report(-1);
}

void UIPVP_AF_FightResultManager::ActiveResultAnim() {
  m_PvpLoseAnim->SetActive(false);
  m_PvpWinLightAnim->object().SetActive(m_is_win);
  if (m_is_win) m_PvpWinLightAnim->Play("PVP_win light_loop");
  (m_is_win ? m_PvpResultObj : m_PvpResultObj_Lose)->SetActive(true);
  m_PvpEndAnim->PlayFromStart("PvpEndResult");
}

// ---- What it has brought

void UIPVP_AF_FightResultManager::SavePvpAfMatchResultCallback(const Row<WWWResponse>& response, int code,
                                                               const std::string&) {
  // After a failed report or a loss the chest stays hidden and the label stays empty.
  if (code < 0 || !m_is_win) return;
  const auto& logs = static_cast<const PVP_AF_SaveMatchResult_Handler::Response&>(*response).match_logs;
  // The reply's text has two forms. Mode 1 sends a pair for PvpResultMode_One; otherwise it is a
  // single number, where "1" means that the piece was won.
  if (GameDataSystem::m_pvp_af_fight_mode == 1) return PvpResultMode_One(logs);
  m_add_piece = ToInt(logs) == 1;
  // Must come before ShowResult, which ignores the call while its object is inactive.
  m_TenMatchWindow->object().SetActive(true);
  m_TenMatchWindow->ShowResult(GameDataSystem::GetCacheRewardInfoList(), ToInt(logs));
}

// "<piece>,<1 when it is won>"
void UIPVP_AF_FightResultManager::PvpResultMode_One(const std::string& logs) {
  const auto parts = Split(logs, ",");
  const auto piece = GameDataSystem::GetItemDef(ToInt(parts[0]));
  // "3012,1" wins piece 3012, while "3012,0" or a plain "3012" does not. An unknown piece also
  // counts as not won, so the text below reads piece only when it exists.
  m_add_piece = piece && parts.size() > 1 && parts[1] == "1";
  // Found by piece first and by the team's guid second. If either is missing, the text gets an
  // empty team name.
  const auto opponent =
      Lookup(Lookup(GameDataSystem::m_pvp_af_opponent_data, GameDataSystem::m_pvp_af_now_artifact_piece_id),
             m_pvp_af_now_opponent_team->guid);
  m_labelResult->SetText(
      m_add_piece ? StringTable::GetStringByKey("PVP_AF_GET_PIECE", "[1F2430]",
                                                opponent ? Markup::Harmless(opponent->team_name) : "",
                                                GameDataSystem::GetItemColorCodeByRank(piece->rank - 1), piece->c_name)
                  : StringTable::GetStringByKey("PVP_AF_NO_PIECE"));
  m_ChestObj->object().SetActive(true);
  m_btnOpenChest->SetActive(true);
}

void UIPVP_AF_FightResultManager::OnClickOpenChest() {
  // The mask doubles as a flag that the chest is already opening, so a second click does not
  // restart the animation.
  if (m_ChestMask->activeSelf()) return;
  m_ChestMask->SetActive(true);
  m_ChestObj->PlayFromStart("chest_open2");
}

void UIPVP_AF_FightResultManager::OnOpenChestEnd() {
  m_ResultPanelObj->SetActive(false);
  m_ChestMask->SetActive(false);
  const auto& rewards = GameDataSystem::GetCacheRewardInfoList();
  // With no cached reward an empty row stands in, so the window still opens and the player can go
  // on.
  const auto first = rewards.empty() ? MakeRow(t_reward_info()) : rewards[0];
  m_GotChestItemWindow->Refresh(first->m_merged_reward_currency, first->m_reward_items, nullptr);
  m_nodeGetPiece->SetActive(m_add_piece);
  m_nodeNoPiece->SetActive(!m_add_piece);
  m_GotChestItemWindow->Show();
}

// ---- Out of the fight

void UIPVP_AF_FightResultManager::OnClickConfirmPvpResult() {
  MenuManager::LeaveFightFor(m_add_piece ? MenuManager::MENU::PVP_AF_MAIN_MENU : MenuManager::MENU::PVP_AF_FIGHT_MENU);
}

void UIPVP_AF_FightResultManager::OnClickFightAgain() {
  AppNetworkSystem::PVP_AF_StartMatch(m_pvp_af_now_opponent_team->guid, 1,
                                      {this, &UIPVP_AF_FightResultManager::Response_FightAgain});
}

void UIPVP_AF_FightResultManager::Response_FightAgain(const Row<WWWResponse>& response, int code, const std::string&) {
  using enum MenuManager::MENU;
  // The response is cast only when code is 0; the && keeps a failed reply from being read.
  const bool starts = code == 0 && static_cast<const PVP_AF_StartMatch_Handler::Response&>(*response).can_start > 0;
  // Checked only once the server allows the match. With can_start 1 and no blood books the player
  // gets the message and then the fight menu; with one book or more the fight starts again. A
  // refusal goes to the fight menu without a message.
  if (starts && GameDataSystem::GetAccountResource("blood_books") < 1) {
    return ShowMessageBox(StringTable::GetStringByKey("BLOOD_BOOKS_LIMIT"),
                          {this, [] { MenuManager::LeaveFightFor(PVP_AF_FIGHT_MENU); }});
  }
  MenuManager::LeaveFightFor(starts ? PVP_AF_FIGHT_AGAIN : PVP_AF_FIGHT_MENU);
}
