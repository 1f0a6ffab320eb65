/*
 * Lists the attacks on the player by kind and carries out his answer to them: remembering the
 * attacker as an enemy, or taking revenge. Revenge is a chain of requests, each started by the
 * answer to the one before: the mail is marked as revenged, the opponent's data is fetched, and
 * then either the arena stage is loaded or an artifact match is fought and its result shown.
 * m_mail carries the chosen attack through the whole chain, because the answers bring neither the
 * button nor the mail with them.
 */
#include "game/social/RevengeMsgMgr.h"

#include "engine/formats/Text.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MessageBox.h"
#include "game/app/StringUtility.h"
#include "game/data/FightPoint.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/GameModeManager.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/net/ApTimerObject.h"
#include "game/net/AppNetworkSystem_arenas.h"
#include "game/net/AppNetworkSystem_social.h"
#include "game/net/operations/artifacts.h"
#include "game/social/GameEventDef_social.h"
#include "game/social/RevengeMailListInterface.h"
#include "game/teams/TeamLeader.h"
#include "game/ui/GameEventDef_ui.h"

REGISTER(RevengeMsgMgr)

namespace {

enum Tag { kArena, kEscort, kArtifact };

// A revenge that was cut off must not count for the next fight.
const bool forgets = GameDataSystem::AtClearAll([] {
  GameGlobalVariables::m_bRevengeModeFlag = false;
  GameGlobalVariables::m_nowRevengeMailSN.clear();
  GameDataSystem::own::m_now_revenge_opp_name.clear();
});

std::string LeaderOf(const t_account_team* team) {
  if (!team) return "";
  // Empty places are written as an empty text or as 0, so {0, 0, 512} gives the hero with number
  // 512. No team, no filled place or an unknown hero gives an empty id.
  const auto sn = std::ranges::find_if(team->team_sns, [](const auto& one) { return !one.empty() && one != "0"; });
  const auto hero = sn == team->team_sns.end() ? nullptr : GameDataSystem::GetChar(*sn);
  return hero ? hero->cid : "";
}

}  // namespace

// ---- The list

void RevengeMsgMgr::Initial() {
  // Must be in place before Refresh_Mail, since the grid fills its cells through this call. The
  // arena data is asked for at once so that it may be there when a revenge is clicked.
  m_genericGrid->OnSetValue = {this, &RevengeMsgMgr::Refresh_RevengeData};
  AppNetworkSystem::PVPB_GetMyData();
}

void RevengeMsgMgr::Refresh_Mail(int tag) {
  // Remembered so that Response_Changed can draw the same kind again once the list of enemies has
  // changed.
  m_nowMailTag = tag;
  std::vector<Row<t_account_revenge_mail_info>> mails;
  for (const auto& [sn, mail] : GameDataSystem::m_account_revenge_mails_dict.at(tag)) mails.push_back(mail);
  // Compared as numbers, highest first: 10 comes before 9, which a comparison of texts would turn
  // round.
  std::ranges::sort(mails, std::greater(), [](const auto& mail) { return ToLong(mail->sn); });
  m_genericGrid->GetListData().assign(mails.begin(), mails.end());
  m_genericGrid->Refresh();
  m_scrollView->ResetPosition();
}

void RevengeMsgMgr::Refresh_RevengeData(Ref<SceneObject> cell, const GridEntry& entry) {
  const auto mail = entry.As<t_account_revenge_mail_info>();
  cell->name = "Attack-" + mail->sn;
  cell->GetComponent<RevengeMailListInterface>()->Refresh(mail);
}

// ---- Remembering who did it

void RevengeMsgMgr::OnClickAddHatred(Ref<SceneObject> button) {
  m_mail = button->GetComponentInParents<RevengeMailListInterface>()->info();
  // A friend is made an enemy only after a yes; anyone else at once.
  if (!GameDataSystem::IsFriend(m_mail->sender_guid)) return AddHatred();
  ShowYesNoBox(LanguageStringTable::GetText("COMMUNITY_36_HATRED_NO_FRIEND"), {this, &RevengeMsgMgr::AddHatred});
}
void RevengeMsgMgr::AddHatred() {
  AppNetworkSystem::AddHatred(m_mail->sender_guid, {this, &RevengeMsgMgr::Response_AddHatred});
}
void RevengeMsgMgr::Response_AddHatred(const Row<WWWResponse>&, int, const std::string&) {
  // The new list of enemies redraws the mails when it arrives. If the attacker was a friend, the
  // list of friends is fetched again too.
  AppNetworkSystem::GetAccountHatredsData({this, &RevengeMsgMgr::Response_Changed});
  if (GameDataSystem::IsFriend(m_mail->sender_guid)) AppNetworkSystem::GetAccountFriendsData();
}

// ---- Getting even

void RevengeMsgMgr::OnClickRevenge(Ref<SceneObject> button) {
  const auto mail = button->GetComponentInParents<RevengeMailListInterface>()->info();
  // An attacker without an id cannot be fought. The check comes before m_mail is set, so such a
  // click leaves the last choice alone.
  if (mail->sender_guid.empty() || mail->sender_guid == "0") return;
  m_mail = mail;
  const bool arena = mail->mail_tag == kArena;
  // An arena revenge needs one pvp_ap, any other kind one blood_books. With less than one the
  // player is offered a purchase, and has to click again afterwards.
  if (GameDataSystem::GetAccountResource(arena ? "pvp_ap" : "blood_books") < 1) {
    return dispatchEvent(Event::VIP_BUY_RESOURCE, {.id = arena ? VIP_TYPE::BUY_PVPB_AP_CNT : VIP_TYPE::BUY_BLOOD_BOOK});
  }
  if (arena) {
    // The fight needs the player's own team. Without it the revenge would be spent on nothing.
    if (GameDataSystem::m_pvpb_mydata) return Avenge();
    return AppNetworkSystem::PVPB_GetMyData({this, &RevengeMsgMgr::Response_MyData});
  }
  // Escorts can be read about but not avenged from here.
  if (mail->mail_tag != kArtifact) return;
  if (AppNetworkSystem::GetBftRecoveryTime() <= 0) return Avenge();
  std::string question = StringTable::GetStringByKey("ARTIFACT_FIGHT_PLAYER_CHECK");  // he would lose his protection
  StringUtility::Replace(question, "[BR]", "\n");
  ShowYesNoBox(question, {this, &RevengeMsgMgr::Avenge});
}
void RevengeMsgMgr::Response_MyData(const Row<WWWResponse>&, int code, const std::string&) {
  // Looks once more whether the data has come. If not, it stops here instead of asking again,
  // which could go round for ever.
  if (code >= 0 && GameDataSystem::m_pvpb_mydata) Avenge();
}

void RevengeMsgMgr::Avenge() {
  // The team is checked before anything is sent, because MailRevenged comes ahead of the fight
  // itself.
  if (!HasLeader(m_mail->mail_tag == kArena ? TEAM_TYPE::PVPB_TEAM : TEAM_TYPE::STAGE_TEAM)) return;
  GameGlobalVariables::m_nowRevengeMailSN = m_mail->sn;
  GameDataSystem::own::m_now_revenge_opp_name = m_mail->sender_username;
  AppNetworkSystem::MailRevenged(m_mail->mail_tag, m_mail->sn, {this, &RevengeMsgMgr::Response_Revenged});
}

void RevengeMsgMgr::Response_Revenged(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 0) return;
  m_genericGrid->Refresh();
  const auto& guid = m_mail->sender_guid;
  if (m_mail->mail_tag == kArena) {
    // A fresh team for this attacker takes the place of the last opponent's; its fight points are
    // read when the stage is prepared.
    GameDataSystem::own::m_pvpb_opponent_team = MakeRow(t_account_team(guid, 0));
    AppNetworkSystem::PVPB_GetOpponentCharData(guid, m_mail->sn, {this, &RevengeMsgMgr::Response_ArenaOpponent});
  } else {
    GameDataSystem::own::m_pvp_af_match_refresh.erase(m_mail->int_tag);  // its page asks anew who has the corner
    AppNetworkSystem::PVP_AF_GetOpponentCharData(std::vector{guid}, m_mail->int_tag,
                                                 {this, &RevengeMsgMgr::Response_ArtifactOpponent});
  }
}

void RevengeMsgMgr::Response_ArenaOpponent(const Row<WWWResponse>&, int code, const std::string&) {
  if (code != 0) return;
  constexpr int kChapter = 901, kStage = 1, kRank = 1;
  // Set only now that the opponent's data has arrived, so a failed request does not turn the next
  // fight into a revenge.
  GameGlobalVariables::m_bRevengeModeFlag = true;
  GameModeManager::SetupGameMode(kChapter, kStage, kRank, GameMode::PVPB_MODE, 1);
  if (GameGlobalVariables::m_bOfflineMode) return;
  GameDataSystem::SetupCurrentFightTeam(TEAM_TYPE::PVPB_TEAM);
  AppNetworkSystem::PVPB_UpdateMyTeam();
  GameDataSystem::SetFightPoints(FightPoint::GetPvpbTeamFightPoints(),
                                 GameDataSystem::m_pvpb_opponent_team->fight_points);
  // Comes last: mode, team and fight points must be set before the stage is asked for.
  dispatchEvent(Event::READY_TO_LOAD_STAGE, {.iDataArray = std::vector{kChapter, kStage, kRank}});
}

void RevengeMsgMgr::Response_ArtifactOpponent(const Row<WWWResponse>& answer, int, const std::string&) {
  if (!answer) return;
  constexpr int kOnce = 1;  // however many raids were wanted last
  AppNetworkSystem::PVP_AF_StartQuickMatch(m_mail->sender_guid, m_mail->int_tag, kOnce, m_mail->sn,
                                           {this, &RevengeMsgMgr::Response_QuickMatch});
}

void RevengeMsgMgr::Response_QuickMatch(const Row<WWWResponse>& answer, int code, const std::string&) {
  if (!answer || code < 0) return;
  const auto& match = static_cast<const PVP_AF_StartQuickMatch_Handler::Response&>(*answer);
  if (match.win_flag != 0 && match.win_flag != 1) return ShowMessageBox("!?!?");
  const int piece = m_mail->int_tag;
  const auto& guid = m_mail->sender_guid;
  // Both tables are searched by piece first and then by player. Either may have no entry, and the
  // result is then shown with an empty leader or team name.
  const auto team = Lookup(GameDataSystem::m_pvp_af_opponent_teams, piece, guid);
  const auto person = Lookup(GameDataSystem::m_pvp_af_opponent_data, piece, guid);
  dispatchEvent(Event::REVENGE_ARTIFACT_FIGHT_SHOW,
                {.iDataArray = std::vector{match.win_flag, code, piece, match.mode, code == 2 ? 1 : 0},
                 .strDataArray = std::vector{LeaderOf(GameDataSystem::GetFightTeam(TEAM_TYPE::STAGE_TEAM).get()),
                                             GameGlobalVariables::account_username, LeaderOf(team.get()),
                                             person ? person->team_name : "", match.match_logs, guid}});
}
