/*
 * Shows the friends who can be invited a page at a time, sends invitations to the ticked ones and
 * lists the rewards. ShowMenu uses the friend list at hand, or asks DevFacebookTools for it and
 * waits for OnInvitableFriendIsReadyEvent; both ways end in ShowPage, which fills a fixed set of
 * cells. An invitation takes two steps: OnClick_Send goes to the social network, whose callback
 * reports to the game server, and the server's answer then marks friends as invited and raises
 * today's count. Ticks live in the FriendInfo rows, not in the cells, so they outlast a change of
 * page.
 */
#include "game/activities/FbInviteFriendUIManager.h"

#include "engine/ui/UILayout.h"
#include "game/activities/FbInviteRewardListInterface.h"
#include "game/activities/GameEventDef_activities.h"
#include "game/activities/SpecialActivityContent.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/login/GameEventDef_login.h"
#include "game/net/AppNetworkSystem_progress.h"
#include "game/net/GameEventDef_net.h"
#include "game/net/operations/login.h"
#include "game/ui/GameUISystem.h"
#include "game/ui/MenuManager.h"

REGISTER(FbInviteFriendUIManager)

void FbInviteFriendUIManager::Awake() {
  Listen(this, GameEventDef::FB_INVITE_FRIEND_SHOW, &FbInviteFriendUIManager::ShowUI);
  Listen(this, GameEventDef::FB_INVITE_FRIEND_CLOSE, &FbInviteFriendUIManager::CloseUI);
  genericGrid->OnSetValue = {this, &FbInviteFriendUIManager::Refresh_Rewards};
  // The cells are made once; each page fills them anew instead of making its own.
  for (int i = 0; i < kPageSize; ++i) {
    friendPictureList.push_back(Copy(fbPictureTemplate, fbPictureNode));
  }
  if (const auto network = DevFacebookTools::Instance) {
    network->OnAppRequestCallback.Add({this, &FbInviteFriendUIManager::OnAppRequestCallbackEvent});
    network->OnError.Add({this, &FbInviteFriendUIManager::OnError});
  }
  HideMenu();
}

void FbInviteFriendUIManager::OnDestroy() {
  GameEventManager::removeEventListener(GameEventDef::FB_INVITE_FRIEND_SHOW, {this, &FbInviteFriendUIManager::ShowUI});
  GameEventManager::removeEventListener(GameEventDef::FB_INVITE_FRIEND_CLOSE,
                                        {this, &FbInviteFriendUIManager::CloseUI});
  dispatchEvent(GameEventDef::HIDE_NETWORK_INDICATOR);  // pictures may still be on their way
}

void FbInviteFriendUIManager::ShowUI(GameEvent&) {
  if (!DevFacebookTools::Instance) return;  // only one channel has friends to invite
  if (object().active()) {
    // An open window keeps its page and ticks; just the count is brought up to date.
    Refresh_InviteCount();
  } else {
    ShowMenu();
  }
}

void FbInviteFriendUIManager::ShowMenu() {
  if (const auto activity = SceneObject::FindComponent<SpecialActivityContent>()) activity->object().SetActive(false);
  GameUISystem::HideMainMenu();
  Refresh_List();
  object().SetActive(true);
  MenuManager::AddToPopupMenuList(&object());
  for (const auto& info : GetInvitableFriendList()) info->no_portrait = false;
  if (!GetInvitableFriendList().empty()) return OnInvitableFriendIsReadyEvent();
  // Page 0 empties the cells until the friends arrive. The callback is added before the query, so
  // an answer that comes at once is not missed.
  ShowPage(0);
  DevFacebookTools::Instance->OnInvitableFriendIsReady.Add(
      {this, &FbInviteFriendUIManager::OnInvitableFriendIsReadyEvent});
  DevFacebookTools::Instance->QueryInvitableFriend();
}
void FbInviteFriendUIManager::HideMenu() { object().SetActive(false); }

// ---- Friends

List<Row<FriendInfo>> FbInviteFriendUIManager::GetInvitableFriendList() const {
  return Lookup(DevFacebookTools::Instance->FriendGroupList, FriendGroup::可邀請的朋友);
}

std::vector<Row<FriendInfo>> FbInviteFriendUIManager::Ticked() const {
  std::vector<Row<FriendInfo>> ticked;
  // Searches the whole list, so ticks on other pages count as well.
  std::ranges::copy_if(GetInvitableFriendList(), std::back_inserter(ticked), [](auto& info) { return info->selected; });
  return ticked;
}

void FbInviteFriendUIManager::OnInvitableFriendIsReadyEvent() {
  const auto friends = GetInvitableFriendList();
  for (const auto& info : friends) info->OnPropertyChange = {this, &FbInviteFriendUIManager::OnPropertyChangeEvent};
  // Rounds up: 17 friends give (17 + 7) / 8 = 3 pages, 16 give 2 and none give 0, which makes the
  // page shown 0 as well.
  m_iMaxPage = (static_cast<int>(friends.size()) + kPageSize - 1) / kPageSize;
  ShowPage(std::min(m_iMaxPage, 1));
}

void FbInviteFriendUIManager::ShowPage(int page) {
  m_iCurrentPage = page;
  const auto friends = GetInvitableFriendList();
  // Pages 0 and 1 both begin at friend 0, page 3 at 16. With 17 friends the last page fills one
  // cell, and the other seven get nullptr.
  const std::size_t first = std::max(page - 1, 0) * kPageSize;
  for (std::size_t i = 0; i < friendPictureList.size(); ++i) {
    friendPictureList[i]->RefreshFriendInfo(first + i < friends.size() ? friends[first + i] : nullptr);
  }
  if (const auto grid = fbPictureNode->GetComponent<UIGrid>()) grid->Reposition();
  currentPageLab->SetText(std::to_string(m_iCurrentPage));
  maxPageLab->SetText(std::to_string(m_iMaxPage));
  previousTrans->SetActive(m_iCurrentPage > 1);
  nextTrans->SetActive(m_iCurrentPage < m_iMaxPage);
}

void FbInviteFriendUIManager::OnClick_Next() {
  if (m_iCurrentPage < m_iMaxPage) ShowPage(m_iCurrentPage + 1);
}
void FbInviteFriendUIManager::OnClick_Previous() {
  if (m_iCurrentPage > 1) ShowPage(m_iCurrentPage - 1);
}

void FbInviteFriendUIManager::OnPropertyChangeEvent(const TexturePtr&, const std::string& id) {
  bool downloading = false;
  for (const auto& cell : friendPictureList) {
    if (!cell->friendInfo) continue;
    if (cell->friendInfo->id == id) cell->RefreshFriendInfo();
    downloading |= cell->friendInfo->downloading;
  }
  // The indicator goes once no friend on the page shown is downloading; those on other pages are
  // not looked at.
  if (!downloading) dispatchEvent(GameEventDef::HIDE_NETWORK_INDICATOR);
}

void FbInviteFriendUIManager::OnClick_SelectAll() {
  for (const auto& cell : friendPictureList) {
    if (!cell->friendInfo || cell->friendInfo->invited) continue;
    cell->friendInfo->selected = true;
    cell->RefreshFriendInfo();
  }
}

// ---- Invitations: the network sends them, and then the game server counts them

void FbInviteFriendUIManager::OnClick_Send() {
  const auto network = DevFacebookTools::Instance;
  if (network->IsInviting() || m_reporting) return;
  const auto ticked = Ticked();
  if (ticked.empty()) return OnError("invite_amount_zero");
  const int sum = DevFacebookTools::TodayInviteAmount + static_cast<int>(ticked.size());
  // A batch goes out whole or not at all: with a limit of 50 and 45 already invited, ticking 6
  // makes 51 and nothing is sent.
  if (sum > DevFacebookTools::LimitInviteAmount) return OnError("invite_amount_max");
  std::vector<std::string> ids;
  for (const auto& info : ticked) ids.push_back(info->id);
  // Kept until the server answers, because neither callback brings back the FriendInfo rows.
  m_asked = ticked;
  network->InviteFriend("Invite Friends", "Invite your friends and have fun together!!", ids, {});
}

void FbInviteFriendUIManager::OnAppRequestCallbackEvent(const std::vector<std::string>& to, const std::string&) {
  // Keeps OnClick_Send shut until the server's answer, so that m_asked is not replaced before it
  // is used.
  m_reporting = true;
  DevFacebookTools::CallServerToFbFriendInviteHandler(to,
                                                      {this, &FbInviteFriendUIManager::OnResponse_FbFriendInviteDone});
}

void FbInviteFriendUIManager::OnResponse_FbFriendInviteDone(const Row<WWWResponse>& response, int code,
                                                            const std::string& message) {
  // Cleared before the early returns, or a failed answer would go on blocking OnClick_Send.
  m_reporting = false;
  const auto* answer = dynamic_cast<const FbInviteFriendsHandler::Response*>(response.get());
  if (!answer) return;
  if (code != 0) return OnError(StringTable::ConvertErrorCode(code, message));
  // Adds the number from the server's answer and not the number of ticks.
  DevFacebookTools::TodayInviteAmount += answer->invite_amount;
  AppNetworkSystem::CheckAccountActivityRecords();
  // The exchange empties m_asked while its old rows are marked. From here on OnClick_SelectAll
  // passes over them and Ticked leaves them out.
  for (const auto& info : std::exchange(m_asked, {})) {
    info->invited = true;
    info->selected = false;
  }
  ShowPage(m_iCurrentPage);
  Refresh_List();
}

void FbInviteFriendUIManager::OnError(const std::string& message) {
  static const std::map<std::string, std::string> texts{
      {"cancelled", "UI_FB_USER_CANCEL"},
      {"query_invitable_friend_failed", "UI_FB_QUERY_INVITABLE_FAILED"},
      {"app_request_failed", "UI_FB_INVITE_REQUEST_FAILED"},
      {"login_failed", "UI_FB_LOGIN_FAILED"},
      {"invite_amount_zero", "UI_FB_INVITE_AMOUNT_ZERO"},
      {"invite_amount_max", "UI_FB_INVITE_AMOUNT_MAX"},
  };
  // Texts that are no key here, such as the one ConvertErrorCode returns, are shown as they come.
  const auto id = texts.find(message);
  flashWindowHintLab->SetText(id == texts.end() ? message : LanguageStringTable::GetText(id->second));
  flashWindowHintLab->object().parent()->SetActive(true);
}
void FbInviteFriendUIManager::TweenFinishFlashWindowHint() { flashWindowHintLab->object().parent()->SetActive(false); }

// ---- Rewards

void FbInviteFriendUIManager::Refresh_List() {
  Refresh_InviteCount();
  // A reference to the grid's own list: it is emptied and filled in place, and the grid then draws
  // its entries through Refresh_Rewards.
  auto& entries = genericGrid->GetListData();
  entries.clear();
  for (const int activity : {ACTIVITY_ID::FB_INVITE_FRIEND, ACTIVITY_ID::FB_INVITE_AND_LOGIN}) {
    for (const auto& reward : GameDataSystem::GetActivityReward(activity)) entries.push_back(reward);
  }
  genericGrid->Refresh();
  scrollView->ResetPosition();
}

void FbInviteFriendUIManager::Refresh_Rewards(Ref<SceneObject> cell, const GridEntry& entry) {
  if (const auto row = cell->GetComponent<FbInviteRewardListInterface>()) {
    row->Refresh(entry.As<t_activity_reward_data>());
  }
}

void FbInviteFriendUIManager::Refresh_InviteCount() {
  countLab->SetText(LanguageStringTable::GetText("UI_FB_INVITE_CURRENT_COUNT", DevFacebookTools::TodayInviteAmount,
                                                 DevFacebookTools::LimitInviteAmount));
}
