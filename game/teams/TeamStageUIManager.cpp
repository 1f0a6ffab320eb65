/*
 * Runs the team stage screen, which has two faces: choosing a table and sitting at one. An event
 * brings the mode and whether the player has a seat, and ShowMenu picks the face from that.
 * Creating or joining a table leads through EnterRoom to JoinRoom, and leaving or closing it ends
 * in OnLeft. Requests answer with a code, where a value below 0 means failure, and the screen then
 * reads its data from GameDataSystem rather than from the response. The fight starts from the team
 * window, whose opening prepares the stage and the team.
 */
#include "game/teams/TeamStageUIManager.h"

#include "game/app/GameEventDef_app.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/battle/stage/AppNetworkSystem_fights.h"
#include "game/battle/stage/StageJsonManager.h"
#include "game/cards/CharInfoUnit.h"
#include "game/cards/StageMight.h"
#include "game/data/FightPoint.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/GameModeManager.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/data/records/shops.h"
#include "game/net/AppNetworkSystem_team_stages.h"
#include "game/teams/GameEventDef_teams.h"
#include "game/teams/TeamLeader.h"
#include "game/teams/TeamStageMainLobbyMgr.h"
#include "game/teams/TeamStageRewardAnimationMgr.h"
#include "game/teams/TeamStageSelectHeroListMgr.h"
#include "game/teams/TeamStageSelectRoomInterface.h"
#include "game/teams/TeamStageSelectRoomListMgr.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"
#include "game/ui/SwitchTabUI.h"

REGISTER(TeamStageUIManager)

using LanguageStringTable::GetText;

namespace {

constexpr int kHard = TeamStageMainLobbyMgr::kHard;
constexpr int kChapter = EVENT_STAGE_ID::TEAM_FIGHT_STAGE;

const Row<t_team_stage_room_data>& Room() { return GameDataSystem::m_team_stage_now_room_data; }
// Kept per mode, so a reward taken in one mode says nothing about the other.
bool HasExtraReward(int mode) { return Lookup(GameDataSystem::m_team_stage_already_get_ex_reward_dic, mode) != 0; }

}  // namespace

// ---- Coming and going

void TeamStageUIManager::Awake() {
  // Listening starts before the screen switches itself off, as this event is what brings it up.
  Listen(this, Event::SHOW_TEAM_STAGE_ROOM_MENU, &TeamStageUIManager::Main_Show);
  object().SetActive(false);
}

void TeamStageUIManager::Main_Show(GameEvent& evt) {
  m_nowMode = evt.iData;
  m_alreadyInRoom = evt.bData;
  // A screen that is already up must not enter the popup list twice. The previous popup is closed
  // before this one is added, or the call would close this screen instead.
  if (!object().active()) {
    MenuManager::TurnOffLastPopupMenu(true);
    MenuManager::AddToPopupMenuList(&object());
  }
  ShowMenu();
}

void TeamStageUIManager::ShowMenu() {
  MenuManager::RegisterClear();
  MenuManager::RegisterBackCallback(this, {this, &TeamStageUIManager::OnClick_Return}, true);
  object().SetActive(true);
  // The screen is reused, so whatever was left open last time is put away before a face is chosen.
  m_animRewardBoxMgr->HideRewardPanel();
  m_lock_shop_hint->object().SetActive(false);
  m_nodeTeamWindow->SetActive(false);
  m_objHint->SetActive(false);
  const auto room = Lookup(GameDataSystem::m_team_stage_room_data, m_nowMode);
  // The flag alone is not enough: without a room record for this mode the player gets the choice
  // of tables.
  m_alreadyInRoom&& room ? JoinRoom(room) : ShowTeamChoose();
}

void TeamStageUIManager::HideMenu() {
  MenuManager::RegisterClear();
  if (SoundManager::BGM_FadeOff) SoundManager::FadeInBGM();  // the boxes are still open
  object().SetActive(false);
}

// Back to where the kind of table was chosen.
void TeamStageUIManager::OnClick_Return() {
  MenuManager::TurnOffLastPopupMenu(true);
  // The receiver learns from bData whether the player still has a seat, so m_alreadyInRoom must be
  // up to date before this call.
  dispatchEvent(Event::EVENT_STAGE_PREPARE_SHOW, {.id = kChapter, .bData = m_alreadyInRoom});
}

void TeamStageUIManager::ShowTip(const char* text_id) {
  MenuSoundManager::PlaySound("OPEN");
  m_labelMainHint->SetText(GetText(text_id));
  m_objHint->SetActive(true);
}
void TeamStageUIManager::OnClickTipSelectRoom() { ShowTip("EVENTSTAGE_TEAM_STAGE_SELECT_ROOM_HINT"); }
void TeamStageUIManager::OnClickTipMainLobby() { ShowTip("EVENTSTAGE_TEAM_STAGE_LOBBY_HINT"); }

void TeamStageUIManager::ShowHint(const char* text_id, float width) {
  m_label_lock_text->SetText(GetText(text_id));
  m_lock_shop_hint->SetWidth(width);
  // Switching the hint off and on starts its fade again, even when it is still visible from an
  // earlier tap.
  m_lock_shop_hint->object().SetActive(false);
  m_lock_shop_hint->object().SetActive(true);
}

// ---- Choosing a table

void TeamStageUIManager::ShowTeamChoose() {
  const bool hard = m_nowMode == kHard;
  m_labelModeTitle->SetText(
      GetText(hard ? "EVENTSTAGE_TEAM_STAGE_HARD_MODE_TITLE" : "EVENTSTAGE_TEAM_STAGE_NORMAL_MODE_TITLE"));
  m_labelModeTips->SetText(
      GetText(hard ? "EVENTSTAGE_TEAM_STAGE_HARD_MODE_TIPS" : "EVENTSTAGE_TEAM_STAGE_NORMAL_MODE_TIPS"));
  m_spriteModeBg->SetSprite(hard ? "name_pad02" : "name_pad01");
  // The lobby manager has to count the plays for this mode before PlayTimesText is read, even
  // though its own panel stays hidden here.
  m_mainLobbyMgr->RefreshHavePlayTimes(m_nowMode);
  m_labelPlayTimes->SetText(m_mainLobbyMgr->PlayTimesText());
  m_teamMainLobby->SetActive(false);
  m_teamChoose->SetActive(true);
  for (const auto& tab : m_tabs) tab->Select(tab == m_tabs.front());
  // Sets the grid callback that the next call needs to paint its cells.
  m_selectHeroListMgr->Initial();
  m_selectHeroListMgr->Refresh_List_All(m_nowMode);
  RequestRooms();
}

void TeamStageUIManager::RequestRooms() {
  AppNetworkSystem::TS_GetRoomList(m_nowMode, "", {this, [this](const Row<WWWResponse>&, int code, const std::string&) {
                                                     // On failure the list stays as it was.
                                                     if (code >= 0) m_selectRoomListMgr->Refresh_List_All(m_nowMode);
                                                   }});
}

void TeamStageUIManager::OnSelect_Tab(Ref<SwitchTabUI> tab) {
  static const std::map<std::string, int> elements{
      {"Type - All", 0}, {"Type - Power", 1}, {"Type - Skill", 2}, {"Type - Speed", 3}};
  MenuSoundManager::PlaySound("CLICK_PAGE");
  for (const auto& other : m_tabs) other->Select(other == tab);
  // Tabs are told apart by the names of their scene objects. A name that is not in the map leaves
  // the heroes as they are, so renaming a tab in the scene means changing the map too.
  const auto element = elements.find(tab->object().name);
  if (element != elements.end()) m_selectHeroListMgr->Refresh_List_By_Tab(element->second);
  // This also lifts a filter set by OnClickFindHeroRoom. It paints the tables already fetched,
  // without a new request.
  m_selectRoomListMgr->Refresh_List_All(m_nowMode);
}

void TeamStageUIManager::OnClickFindHeroRoom() {
  MenuSoundManager::PlaySound("OPEN");
  // The cid goes on as it stands, including the markers for no hero and for a hero the player
  // lacks.
  m_selectRoomListMgr->Refresh_HeroRoom_List(m_nowMode, m_selectHeroListMgr->GetNowSelectHeroCid());
}

void TeamStageUIManager::OnClickCreateRoom() {
  MenuSoundManager::PlaySound("OPEN");
  const auto& cid = m_selectHeroListMgr->GetNowSelectHeroCid();
  // A table can be opened just for a hero the player owns, so both markers stop here, before the
  // request.
  if (cid.empty() || cid == "0") return ShowHint("EVENTSTAGE_TEAM_STAGE_SELECT_HERO_NO_HAVE_TIPS", 220);
  AppNetworkSystem::TS_CreateRoom(m_nowMode, cid, {this, &TeamStageUIManager::EnterRoom});
}

void TeamStageUIManager::OnClickJoinRoom(Ref<TeamStageSelectRoomInterface> room) {
  MenuSoundManager::PlaySound("OPEN");
  AppNetworkSystem::TS_JoinRoom(room->info()->room_id,
                                {this, [this](const Row<WWWResponse>& response, int code, const std::string& message) {
                                   code < 0 ? RequestRooms() : EnterRoom(response, code, message);  // it may be full
                                 }});
}

void TeamStageUIManager::EnterRoom(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 0) return;
  // Room() reads this record, and the requests made at the table take their room_id from it. It
  // must be set before the lobby is shown.
  GameDataSystem::own::m_team_stage_now_room_data = Lookup(GameDataSystem::m_team_stage_room_data, m_nowMode);
  JoinRoom(Room());
}

// ---- At the table

void TeamStageUIManager::JoinRoom(const Row<t_team_stage_room_data>& room) {
  m_alreadyInRoom = true;
  m_labelModeTitle->SetText(GetText(m_nowMode == kHard ? "EVENTSTAGE_TEAM_STAGE_HARD_MODE_TITLE"
                                                       : "EVENTSTAGE_TEAM_STAGE_NORMAL_MODE_TITLE"));
  m_teamChoose->SetActive(false);
  m_teamMainLobby->SetActive(true);
  m_mainLobbyMgr->ShowLobbyMenu(room);
  // The button stays visible until the reward for this mode has been taken.
  m_mainLobbyMgr->m_getExRewardButton->SetActive(!HasExtraReward(m_nowMode));
}

void TeamStageUIManager::OnClickDisableTeam() {
  MenuSoundManager::PlaySound("OPEN");
  // Closing is refused in one case: the player has fought, the table is done and the reward is
  // still waiting. Unlike leaving, it is allowed after a fight while others are still to play.
  if (m_mainLobbyMgr->HasFought() && m_mainLobbyMgr->IsTableDone() && !HasExtraReward(m_nowMode)) {
    return ShowHint("EVENTSTAGE_TEAM_STAGE_LEAVE_TEAM_TIP02", 195);
  }
  dispatchEvent(
      Event::MESSAGE_BOX_SHOW_YESNO,
      {.strData = GetText("EVENTSTAGE_TEAM_STAGE_DISABLE_TEAM_TIP"),
       .bData = true,
       .btn_yes_callback = {this,
                            [this] {
                              // The request is sent from the yes button alone; answering no
                              // changes nothing.
                              AppNetworkSystem::TS_CloseRoom(Room()->room_id, {this, &TeamStageUIManager::OnLeft});
                            }},
       .btn_no_callback = +[] {}});
}

// Who has fought waits for the others, and takes his dessert first.
void TeamStageUIManager::OnClickLeaveTeam() {
  MenuSoundManager::PlaySound("OPEN");
  // As long as the lobby does not know its state, the checks below would have nothing to go by, so
  // the tap ends here.
  if (!m_mainLobbyMgr->IsKnown()) return;
  // Someone who has not fought may go at once. After a fight, both the finished table and the
  // taken reward are required.
  if (m_mainLobbyMgr->HasFought()) {
    if (!m_mainLobbyMgr->IsTableDone()) return ShowHint("EVENTSTAGE_TEAM_STAGE_LEAVE_TEAM_TIP01", 290);
    if (!HasExtraReward(m_nowMode)) return ShowHint("EVENTSTAGE_TEAM_STAGE_LEAVE_TEAM_TIP02", 195);
  }
  AppNetworkSystem::TS_ExitRoom(Room()->room_id, {this, &TeamStageUIManager::OnLeft});
}

void TeamStageUIManager::OnLeft(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 0) return;
  // Cleared first, because OnClick_Return passes the flag on.
  m_alreadyInRoom = false;
  OnClick_Return();
}

void TeamStageUIManager::GetExtraReward() {
  MenuSoundManager::PlaySound("OPEN");
  if (!m_mainLobbyMgr->IsKnown()) return;
  // The reward needs both: the player's own fight and a finished table.
  if (!m_mainLobbyMgr->HasFought() || !m_mainLobbyMgr->IsTableDone()) {
    return ShowMessageBox(GetText("EVENTSTAGE_TEAM_STAGE_NO_GET_EXTRA_REWARD"));
  }
  AppNetworkSystem::TS_GetExReward(Room()->room_id, {this, &TeamStageUIManager::OnExtraReward});
}

void TeamStageUIManager::OnExtraReward(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 0) return OnClick_Return();
  // Noted here so that HasExtraReward is true at once. Leaving and closing depend on it, and would
  // otherwise still be refused.
  GameDataSystem::own::m_team_stage_already_get_ex_reward_dic[m_nowMode] = 1;
  m_mainLobbyMgr->m_getExRewardButton->SetActive(false);
  m_animRewardBoxMgr->ShowThreeBoxRewardPanel();
}

void TeamStageUIManager::HideRewardPanel() {
  MenuSoundManager::PlaySound("OPEN");
  // The counterpart to HideMenu, which brings the music back itself if the screen closes with the
  // boxes open.
  SoundManager::FadeInBGM();
  m_animRewardBoxMgr->HideRewardPanel();
}

// ---- Into the fight

void TeamStageUIManager::OnClick_ShowTeamInfoWindow() {
  MenuSoundManager::PlaySound("OPEN");
  if (m_mainLobbyMgr->HasFought() && m_mainLobbyMgr->IsTableDone()) {  // another fight would bring no other dessert
    return ShowMessageBox(GetText(HasExtraReward(m_nowMode) ? "EVENTSTAGE_TEAM_STAGE_TABLE_DONE"
                                                            : "EVENTSTAGE_TEAM_STAGE_LEAVE_TEAM_TIP02"));
  }
  // Without plays left the purchase is offered instead of the window. Buying just refreshes the
  // count, so the player has to tap again to get to the team.
  if (m_mainLobbyMgr->havePlayTimes() < 1) {
    dispatchEvent(Event::VIP_BUY_RESOURCE,
                  {.id = m_nowMode == kHard ? VIP_TYPE::BUY_TEAM_STAGE_HARD : VIP_TYPE::BUY_TEAM_STAGE_NORMAL,
                   .btn_yes_callback = {this, [this] { m_mainLobbyMgr->RefreshHavePlayTimes(m_nowMode); }}});
    return;
  }
  GameDataSystem::CacheCurrentSelectedStage(kChapter, m_nowMode, 1);
  StageJsonManager::PreLoadStageBlocksJson(kChapter, m_nowMode, 1, {});
  if (const auto stage = GameDataSystem::GetStageData(kChapter, m_nowMode, 1)) {
    // Remembered for OnClick_EnterFight, which compares the team with it.
    m_stageFightPointLimit = stage->fight_points_limit;
    ShowStageMight(m_labelTeamFightPoint, m_labelStageFightPoint, *stage);
  }
  // The loop below reads m_curr_fight_team, so the stage team has to be made current first.
  GameDataSystem::SetupCurrentFightTeam(TEAM_TYPE::STAGE_TEAM);
  for (int i = 0; i < std::ssize(charInfoUnit); ++i) {
    const auto hero = GameDataSystem::GetChar(GameDataSystem::m_curr_fight_team->GetCharSn(i));
    // Places without a hero are hidden. They have to be switched on again here, since the same
    // five units serve the next team.
    charInfoUnit[i]->object().SetActive(hero != nullptr);
    if (hero) charInfoUnit[i]->Refresh(hero);
  }
  m_nodeTeamWindow->SetActive(true);
}

void TeamStageUIManager::OnClickCloseTeamWindow() {
  MenuSoundManager::PlaySound("OPEN");
  m_nodeTeamWindow->SetActive(false);
}

// The way back from the editor shows the table anew.
void TeamStageUIManager::OnClick_EditEventStageTeam() {
  MenuSoundManager::PlaySound("SELECT2");
  MenuManager::RegisterClear();
  // The editor takes over, so the back callback of this screen must not stay registered.
  MenuManager::RegisterBackCallback(nullptr, {});
  // The screen is hidden without TurnOffLastPopupMenu, so it is not taken off the popup list here.
  object().SetActive(false);
  dispatchEvent(Event::TEAM_MENU_SHOW);
}

void TeamStageUIManager::OnClick_EnterFight() {
  MenuSoundManager::PlaySound("OPEN");
  // The limit itself is enough: with a limit of 3000, a team of 2999 is turned away and one of
  // 3000 may go in.
  if (FightPoint::GetStageTeamFightPoints() < m_stageFightPointLimit) {
    return ShowMessageBox(StringTable::GetStringByKey("STAGE_CANT_PLAY_BY_LIMIT"));
  }
  if (!HasLeader()) return;
  AppNetworkSystem::PlayTeamStageStart(Room()->room_id, {this, &TeamStageUIManager::OnFightStarted});
}

void TeamStageUIManager::OnFightStarted(const Row<WWWResponse>&, int code, const std::string&) {
  // A refused start leads away from the table, back to the choice of mode, and loads nothing.
  if (code < 0) return OnClick_Return();
  GameDataSystem::own::m_last_selected_friend = nullptr;  // the table helps
  // The game mode is set before the event goes out, so that whoever loads the stage finds it in
  // place. Both calls name the same stage: chapter, mode, 1.
  GameModeManager::SetupGameMode(kChapter, m_nowMode, 1, GameMode::TEAM_STAGE_MODE, 1);
  dispatchEvent(Event::READY_TO_LOAD_STAGE, {.iDataArray = std::vector{kChapter, m_nowMode, 1}});
}
