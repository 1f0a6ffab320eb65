/*
 * Runs the screen on which the player picks a helper, and starts the fight from it. Open stores
 * the stage, shows the screen and fetches the helpers. Response_Supporters fills the pooled rows
 * and picks the first one. The fight button then goes through ReadyToFight to the virtual
 * SendStart, whose answer ends in LoadStage or frees the button again. The choice lives twice, as
 * the marked row in m_select_friend and as the record in GameDataSystem's m_last_selected_friend,
 * while m_mayEnterFight is false as long as a start is under way.
 */
#include "game/teams/ChooseFriendUIManager.h"

#include "engine/formats/Text.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/SystemSetting.h"
#include "game/battle/stage/AppNetworkSystem_fights.h"
#include "game/cards/Cards.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameModeManager.h"
#include "game/data/StringTable.h"
#include "game/net/AppNetworkSystem_campaign.h"
#include "game/teams/GameEventDef_teams.h"
#include "game/teams/TeamLeader.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"

REGISTER(ChooseFriendUIManager)

// ---- Coming and going

void ChooseFriendUIManager::Choose(const std::vector<int>& stage, GameMode mode, int element_ratio) {
  // at() throws if fewer than three numbers come. {1, 2, 1} means chapter 1, stage 2, rank 1.
  m_NowChapter = stage.at(0);
  m_NowStage = stage.at(1);
  m_NowRank = stage.at(2);
  m_mode = mode;
  m_element_ratio = element_ratio;
  SetupMode();
}

void ChooseFriendUIManager::SetupMode() const {
  GameModeManager::SetupGameMode(m_NowChapter, m_NowStage, m_NowRank, m_mode, m_element_ratio);
}

void ChooseFriendUIManager::Open(const std::vector<int>& stage, GameMode mode, int element_ratio) {
  Choose(stage, mode, element_ratio);
  m_mayEnterFight = true;
  object().SetActive(true);
  m_Tick->SetAlpha(SystemSetting::auto_add_firends == 1 ? 1 : 0);
  MenuManager::RegisterBackCallback(nullptr, {});
  MenuManager::AddToPopupMenuList(&object(), true);
  RequestSupporters();
}

void ChooseFriendUIManager::HideMenu() {
  // The answer to a start can arrive after this screen has closed. The record must then outlive
  // it, while the marked row can be dropped in either case.
  if (m_mayEnterFight) GameDataSystem::own::m_last_selected_friend = nullptr;  // else he's on his way
  m_select_friend = nullptr;
  object().SetActive(false);
}

void ChooseFriendUIManager::OnClick_Close() {
  MenuSoundManager::PlaySound("OPEN");
  MenuManager::instance->BackToLastPopupMenu();
}

void ChooseFriendUIManager::OnClick_AutoAddFriend() {
  // Whatever is not 1 counts as off, so the setting becomes exactly 0 or 1 here and can serve as
  // the tick's alpha as well.
  SystemSetting::auto_add_firends = SystemSetting::auto_add_firends == 1 ? 0 : 1;
  m_Tick->SetAlpha(SystemSetting::auto_add_firends);
}

// ---- Who offers to help

void ChooseFriendUIManager::RequestSupporters() {
  // Helpers already fetched are shown without asking again. They take the same way as an answer,
  // so the teaching event goes out too.
  if (GameDataSystem::m_stage_friends) return Response_Supporters(nullptr, 0, "");
  // Rows are reused, so those of the last visit are switched off before the wait for the answer.
  ShowSupporters({});
  const auto team = GameDataSystem::GetFightTeam(TEAM_TYPE::STAGE_TEAM);
  if (!team) return;
  const _OnResponseCallback answer{this, &ChooseFriendUIManager::Response_Supporters};
  // Lessons bring helpers of their own.
  static const std::map<int, const char*> kTeachers{{static_cast<int>(TeachingDef::ENTER_SECOND_STAGE), "1"},
                                                    {static_cast<int>(TeachingDef::ENTER_THIRD_STAGE), "2"},
                                                    {static_cast<int>(TeachingDef::ENTER_FOURTH_STAGE), "3"},
                                                    {static_cast<int>(TeachingDef::RISE_RANK), "4"}};
  const auto teacher = kTeachers.find(TeachingManager::GetCurTeachingId());
  // Outside those four lessons the ordinary list is requested. During RISE_RANK, for example, "4"
  // is sent along instead.
  if (teacher == kTeachers.end()) return AppNetworkSystem::PlayStageFriend(team->team_id, answer);
  AppNetworkSystem::PlayTutorialFriend(team->team_id, teacher->second, answer);
}

void ChooseFriendUIManager::Response_Supporters(const Row<WWWResponse>&, int code, const std::string&) {
  // A negative code means failure and gives an empty list, which also hides the helper's model.
  // The event below is sent either way, and only once the rows stand and the first is selected.
  ShowSupporters(code < 0 ? nullptr : GameDataSystem::m_stage_friends);
  dispatchEvent(Event::TEACHING_UNLOCK);
}

void ChooseFriendUIManager::ShowSupporters(const List<Row<t_account_friends_info>>& supporters) {
  std::size_t used = 0;
  for (const auto& person : supporters) {
    // The pool grows only when it runs short. With 3 rows made and 5 people, 2 more are copied; if
    // 2 people come next time, the loop below switches the other 3 off.
    if (used == m_list.size()) m_list.push_back(Copy(m_cloneStageFriendUnit, &m_gridList->object()));
    const auto& row = m_list[used++];
    row->onSelect = {this, &ChooseFriendUIManager::Select};
    row->object().SetActive(true);
    row->SetInfo(person);
    row->Select(false);
    // The grid sorts by object name, so the name has to be complete, prefix included, before
    // Reposition runs.
    ListUITools::SetCharObjName(&row->object(), Join("-", person->cid, person->rank), person->level, person->rank,
                                person->strengthen, SORTING_TYPE::LV);
    // A bracket comes before all digits, so friends stand first.
    if (GameDataSystem::IsFriend(person->friend_guid)) row->object().name.insert(0, "[F]");
  }
  for (std::size_t i = used; i < m_list.size(); ++i) m_list[i]->object().SetActive(false);
  m_gridList->m_sorted = true;
  m_gridList->Reposition();
  m_scrollView->ResetPosition();
  // The old selection may point to a row that now shows somebody else or is off. If nobody came it
  // stays empty, and ReadyToFight goes without a helper.
  m_select_friend = nullptr;
  m_helper->object().SetActive(used > 0);
  SelectFirst();
}

void ChooseFriendUIManager::SelectFirst() {
  // The grid is asked, not m_list, because m_list keeps the order in which the people came and not
  // the sorted one.
  const auto rows = m_gridList->cells();
  if (!rows.empty()) Select(rows.front()->GetComponent<ChooseFriendUnit>());
}

void ChooseFriendUIManager::Select(Ref<ChooseFriendUnit> row) {
  // The old mark goes before the new one is set. The other way round, choosing the same row twice
  // would leave it unmarked.
  if (m_select_friend) m_select_friend->Select(false);
  MenuSoundManager::PlaySound("SELECT2");
  row->Select(true);
  m_select_friend = row;
  GameDataSystem::own::m_last_selected_friend = row->info();
  m_helper->SetModel(row->info()->cid);
}

// ---- Into the fight

void ChooseFriendUIManager::OnClick_ReadyToFight() {
  // This check also guards SendStart, which uses the stage team without testing it for null:
  // HasLeader returns true only if that team exists.
  if (!HasLeader()) return;
  // Offline there is no server to ask, so the stage loads at once with the helper that Select has
  // stored.
  if (GameGlobalVariables::m_bOfflineMode) return LoadStage();
  ReadyToFight();
}

void ChooseFriendUIManager::ReadyToFight() {
  if (IsSystemLocked() || !m_mayEnterFight) return;
  MenuSoundManager::PlaySound("OPEN");
  const auto helper = m_select_friend ? m_select_friend->info() : nullptr;
  // Cleared before the request, so that a second tap sends nothing and an answer that frees the
  // button is not overwritten afterwards.
  m_mayEnterFight = false;
  GameDataSystem::own::m_last_selected_friend = helper;  // a start that was refused has forgotten him
  // Without a helper both ids are sent as "0".
  const bool asked = SendStart(helper ? helper->friend_guid : "0", helper ? helper->main_sn_1 : "0",
                               {this, &ChooseFriendUIManager::Response_Start});
  // Nothing was sent, so no answer will come to free the button.
  if (!asked) m_mayEnterFight = true;
}

bool ChooseFriendUIManager::SendStart(const std::string& friend_guid, const std::string& hero_sn,
                                      const _OnResponseCallback& answer) {
  const int team = GameDataSystem::GetFightTeam(TEAM_TYPE::STAGE_TEAM)->team_id;
  AppNetworkSystem::PlayStageStart(m_NowChapter, m_NowStage, m_NowRank, team, friend_guid, hero_sn, answer);
  return true;
}

void ChooseFriendUIManager::Response_Start(const Row<WWWResponse>&, int code, const std::string&) {
  // On success m_mayEnterFight stays false: no second start can be sent, and HideMenu keeps the
  // helper. The next Open sets it again.
  if (code >= 0) return LoadStage();
  m_mayEnterFight = true;
  if (TeachingManager::IsTutorialRunning()) TeachingManager::PassOver("its fight was refused");
}

bool ChooseFriendUIManager::IsSystemLocked() const {
  constexpr int kLocked = -100;
  if (GameGlobalVariables::m_bLockSystem) {
    AppNetworkSystem::ShowMsgBox(AppNetworkSystem::ConvertErrorCodeToMsg(kLocked, ""));
  }
  return GameGlobalVariables::m_bLockSystem;
}

void ChooseFriendUIManager::LoadStage() {
  SetupMode();  // the player may have gone home until the answer came
  dispatchEvent(Event::READY_TO_LOAD_STAGE, {.iDataArray = std::vector{m_NowChapter, m_NowStage, m_NowRank}});
}
