/*
 * Shows one table and the people at it. ShowLobbyMenu has to come first, because the item, the
 * member request and IsTableDone all read the room it stores. It draws what the room itself tells,
 * empties the seats and asks the server for the members. The answer arrives in RefreshPlayerList,
 * which fills the seats and picks out the player's own row, and on that row IsKnown and HasFought
 * depend. Apart from this, Update lets a random tip pop up after a quiet while.
 */
#include "game/teams/TeamStageMainLobbyMgr.h"

#include "engine/core/Random.h"
#include "game/app/GameGlobalVariables.h"
#include "game/cards/Cards.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameConstant.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/net/AppNetworkSystem_team_stages.h"

REGISTER(TeamStageMainLobbyMgr)

static int WinsNeeded(int mode) {
  // A mode without a row needs 0 wins, so IsTableDone holds there from the start.
  const auto row = Lookup(GameDataSystem::GetNowRoomChallengeTimesMax(), mode);
  return row ? row->_value1 : 0;
}

// ---- The table

void TeamStageMainLobbyMgr::ShowLobbyMenu(const Row<t_team_stage_room_data>& room) {
  m_room = room;
  // The row from the last table must go, or HasFought would answer for that table until the new
  // members are known.
  m_mySelfMemberData = nullptr;
  RefreshHavePlayTimes(room->type);
  if (room->type == kNormal || room->type == kHard) {
    const bool hard = room->type == kHard;
    m_labelMode->SetText(LanguageStringTable::GetText(hard ? "EVENTSTAGE_TEAM_STAGE_HARD_MODE"
                                                           : "EVENTSTAGE_TEAM_STAGE_NORMAL_MODE"));
    m_spriteModeBg->SetSprite(hard ? "name_pad02" : "name_pad01");
    m_labelCompleteOfTimes->SetText(Join("/", room->all_challenge_times, WinsNeeded(room->type)));
  }
  const auto hero = GameDataSystem::GetCharacterDef(room->cid);
  m_labelHeroName->SetText(hero ? hero->c_name : "");
  // Ownership decides between the two buttons here and is handed to the seats later, where it
  // allows sending members away.
  m_isRoomLeader = room->guid == GameGlobalVariables::account_guid;
  m_disableTeamBtn->SetActive(m_isRoomLeader);
  m_leaveTeamBtn->SetActive(!m_isRoomLeader);
  Cards::Load(m_heroTexture, room->cid + "_bk");
  RefreshItem();
  const auto nobody = MakeRow(t_team_stage_member_data{.player_guid = "0"});  // until it is known who sits there
  for (const auto& seat : m_playerList) seat->Refresh(nobody, false);
  RequestMembers();
}

// Takes the fights left from the account and the daily limit from the mode. A normal table with
// one fight left reads "1/2", a hard one "1/1"; another mode gives "0/0".
void TeamStageMainLobbyMgr::RefreshHavePlayTimes(int mode) {
  m_havePlayTimes = mode == kHard     ? GameDataSystem::GetAccountResource("team_stage_hard")
                    : mode == kNormal ? GameDataSystem::GetAccountResource("team_stage_normal")
                                      : 0;
  m_playMaxTimes = mode == kHard ? 1 : mode == kNormal ? 2 : 0;
  m_labelNumberOfTimes->SetText(PlayTimesText());
}

// Dessert is a corner of the hero's ticket.
void TeamStageMainLobbyMgr::RefreshItem() {
  // The reward is the piece that belongs to the table's hero. If it has no definition, the picture
  // and frame stay as they were.
  const auto item = GameDataSystem::GetItemDef(GameDataSystem::GetCharPieceId(m_room->cid));
  if (!item) return;
  m_extraReward->Refresh(item, 1);
  const auto colour = ListUITools::GetCharRankColor(item->rank);
  m_rewardItemFrame->SetSprite("icon_frame_" + colour);
  m_rewardItemBg->SetSprite("char_pad_" + colour);
}

// Reads m_room without a check, so it may be asked only after ShowLobbyMenu.
bool TeamStageMainLobbyMgr::IsTableDone() const { return m_room->all_challenge_times >= WinsNeeded(m_room->type); }

// ---- Who sits there

void TeamStageMainLobbyMgr::RequestMembers() {
  AppNetworkSystem::TS_GetRoomMemberData(m_room->room_id, {this, &TeamStageMainLobbyMgr::RefreshPlayerList});
}

// The rows are read from GameDataSystem, not from the response. A failed call, fewer rows than
// seats or a first row with guid "0" leaves the seats as they are. The size test must stand before
// members[0] and also covers members[i] in the loop: with five seats, four rows change nothing.
void TeamStageMainLobbyMgr::RefreshPlayerList(const Row<WWWResponse>&, int code, const std::string&) {
  const auto& members = GameDataSystem::m_team_stage_now_room_members_data;
  if (code < 0 || members.size() < m_playerList.size() || members[0]->player_guid == "0") return;
  for (std::size_t i = 0; i < m_playerList.size(); ++i) {
    if (members[i]->player_guid == GameGlobalVariables::account_guid) m_mySelfMemberData = members[i];
    m_playerList[i]->Refresh(members[i], m_isRoomLeader);
  }
}

void TeamStageMainLobbyMgr::OnClickKickMember(Ref<TeamStageMainLobbyPlayerInterface> seat) {
  AppNetworkSystem::TS_KickRoomMember(m_room->room_id, seat->info()->player_guid,
                                      {this, [this](const Row<WWWResponse>&, int code, const std::string&) {
                                         // The seat isn't emptied by hand; the members are asked
                                         // for again and the new answer redraws the seats. After a
                                         // failure the member stays in view.
                                         if (code >= 0) RequestMembers();
                                       }});
}

// ---- Talk at the table

void TeamStageMainLobbyMgr::Update() {
  constexpr int kTipsOfTables = 310;
  if (m_talkPop->activeSelf()) return;
  // Time counts only while no tip is up, so the pause starts when the last one has gone.
  m_fDialogTime += Time::delta;
  // The time is rounded up before it is compared: with a limit of 15, the wait ends just after 14
  // seconds, since 14.01 becomes 15.
  if (std::ceil(m_fDialogTime) < static_cast<float>(GameConstant("main_menu_idle_talking_time", 15))) return;
  std::vector<std::string> talk;
  for (const auto& tip : GameDataSystem::m_game_tips) {
    if (tip->tip_type == kTipsOfTables) talk.push_back(tip->tip_content);
  }
  if (talk.empty()) return;
  m_fDialogTime = 0;
  m_randomTalkComtent->SetText(talk[Random::Int(0, static_cast<int>(talk.size()), Random::looks)]);
  m_talkPop->SetActive(true);
}
