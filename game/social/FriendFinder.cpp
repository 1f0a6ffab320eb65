/*
 * Runs the screen that friend lists share: showing and hiding it, its small windows, and the
 * requests to find, ask and delete a friend. Requests go through AppNetworkSystem, and the
 * Response methods carry on when the answer is there. Results are read from GameDataSystem: a
 * search leaves its person in m_last_search_friend, which OnClick_AddFriend then uses. Deleting
 * works on m_last_ctrl_friend, which a derived list has to set. Derived classes draw the list in
 * Refresh_List and add their own steps in OnOpen.
 */
#include "game/social/FriendFinder.h"

#include "engine/formats/Text.h"
#include "engine/ui/Markup.h"
#include "engine/ui/UIInput.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/TimeStampManager.h"
#include "game/app/UITools.h"
#include "game/cards/CharInfoUnit.h"
#include "game/cards/ListUITools.h"
#include "game/cards/TimeSince.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/net/AccountCode.h"
#include "game/net/AppNetworkSystem_social.h"
#include "game/social/GameEventDef_social.h"
#include "game/teams/GameEventDef_teams.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"

REGISTER(FriendFinder)

void FriendFinder::Awake() {
  Listen(this, Event::SHOW_COMMUNITY_MENU, [this](GameEvent&) { ShowMenu(); });
  Listen(this, Event::HIDE_COMMUNITY_MENU, [this](GameEvent&) { HideMenu(); });
  TeachingManager::RegisterTeachingFuncByID(TeachingFuncID::CLICK_RANDOM_FRIEND,
                                            {this, &FriendFinder::OnClick_TutorialRandomFriend});
  TeachingManager::RegisterTeachingFuncByID(TeachingFuncID::CLICK_ADD_FRIEND,
                                            {this, &FriendFinder::OnClick_TutorialAddFriend});
}
void FriendFinder::Start() { HideMenu(); }

void FriendFinder::ShowMenu() {
  // A second call while the screen is open does nothing, so it isn't put on the popup list twice.
  if (object().activeSelf()) return;
  CloseWindows();
  object().SetActive(true);
  MenuManager::AddToPopupMenuList(&object(), true);
  // The stored list is drawn at once, without waiting for the server. A fresh one is asked for
  // only if CheckTimePass allows it, and Response_GetFriends then draws again.
  Refresh_List();
  OnOpen();
  constexpr int kSeconds = 10;
  if (TimeStampManager::CheckTimePass("get_myFriends", kSeconds)) {
    AppNetworkSystem::GetAccountFriendsData({this, &FriendFinder::Response_GetFriends});
  }
}
void FriendFinder::HideMenu() {
  CloseWindows();
  object().SetActive(false);
}

// ---- Windows

void FriendFinder::OpenWindow(const Ref<SceneObject>& window) {
  // Only one window is open at a time. Closing also takes this screen's entry out of MenuManager,
  // so the new entry has to be added afterwards.
  CloseWindows();
  window->SetActive(true);
  // CloseWindows is virtual, so this callback reaches a derived class's version and closes its
  // extra windows too.
  MenuManager::AddShowingMenu(object().name, {this, &FriendFinder::CloseWindows});
}
void FriendFinder::CloseWindows() {
  for (const auto& window : {m_windowFriendInfo, m_windowSearchFriend, m_windowSearchSuccessed}) {
    window->SetActive(false);
  }
  MenuManager::RemoveShowingMenu(object().name);
}

void FriendFinder::ShowRankLight(const Ref<SceneObject>& window, const t_account_friends_info& person) {
  // A person without a leader gets rank 0, whatever his row says.
  ListUITools::SetItemRankLight(window, person.cid.empty() ? 0 : ToInt(person.rank));
}

void FriendFinder::OnShow_FailedInfo(const std::string& message_key) {
  ShowMessageBox(StringTable::GetStringByKey(message_key));
  CloseWindows();
}

// ---- Finding somebody

void FriendFinder::OnClick_RandomFriend() {
  AppNetworkSystem::RandomSearchFriend("", {this, &FriendFinder::Response_SearchFriend});
  MenuSoundManager::PlaySound("OPEN");
}

void FriendFinder::OnClick_InviteFriend() {
  UITools::GetComponentInChild<UILabel>(m_windowSearchFriend, "Label - SelfID")
      ->SetText(LanguageStringTable::GetText("COMMUNITY_19_YOUR_ID_TEXT", GameGlobalVariables::account_code));
  // The code typed last time is cleared before the window opens.
  UITools::GetComponentInChild<UIInput>(m_windowSearchFriend, "Node - InputID")->SetValue("");
  OpenWindow(m_windowSearchFriend);
  MenuSoundManager::PlaySound("OPEN");
}

void FriendFinder::OnClick_SearchID() {
  const auto code = UITools::GetComponentInChild<UIInput>(m_windowSearchFriend, "Node - InputID")->value();
  if (code.empty()) return;
  std::string server_guid, account_guid;
  // A code that can't be converted, or yields no account, ends here without a request to the
  // server.
  if (AccountCode::ConvertAccountCodeToGuid(code, server_guid, account_guid) == 0 || account_guid.empty()) {
    return OnShow_FailedInfo("FRIENDS_CANT_FOUND_ANY_GUID");
  }
  AppNetworkSystem::SearchFriend(account_guid, {this, &FriendFinder::Response_SearchFriend});
  // The search window closes before the answer comes; Response_SearchFriend opens the result or
  // shows a message.
  CloseWindows();
  MenuSoundManager::PlaySound("OPEN");
}

void FriendFinder::Response_SearchFriend(const Row<WWWResponse>& answer, int, const std::string&) {
  if (!answer) return;
  // The answer only tells that the request came through. The person found is in the store, and
  // none there means nobody was found.
  const auto person = GameDataSystem::m_last_search_friend;
  if (!person) return OnShow_FailedInfo("FRIENDS_CANT_FOUND_ANY_GUID");
  const auto& window = m_windowSearchSuccessed;
  const auto write = [&](const char* label, const std::string& text) {
    UITools::GetComponentInChild<UILabel>(window, label)->SetText(text);
  };
  write("Label - Name", Markup::Harmless(person->username));
  write("Label - ID", AccountCode::ConvertAccountGuidToCode(GameGlobalVariables::server_code, person->friend_guid));
  write("Label - Info", TimeSince(person->last_login_time, kLastLoginTexts, 30));
  const auto hero = UITools::GetComponentInChild<CharInfoUnit>(window, "Char");
  // Without a leader the hero is hidden rather than refreshed, or the one from the last search
  // would still be seen.
  hero->object().SetActive(!person->cid.empty());
  if (!person->cid.empty()) hero->Refresh(person);
  OpenWindow(window);
  ShowRankLight(window, *person);
  // Sent last, when the result window is already open and filled.
  dispatchEvent(Event::TEACHING_UNLOCK);
}

// Asks the person found last. A full list, the player himself and somebody who is already a friend
// are turned down here, each with its own message, and no request is sent.
void FriendFinder::OnClick_AddFriend() {
  using namespace GameDataSystem;
  const auto person = m_last_search_friend;
  if (!person || !m_account_info) return;
  if (!HasRoomForFriends()) return OnShow_FailedInfo("MY_FRIENDS_LIMIT_IS_REACHED");
  if (person->friend_guid == m_account_info->guid) return OnShow_FailedInfo("FRIENDS_CANT_ADD_SELF_TO_FRIEND");
  if (IsFriend(person->friend_guid)) return OnShow_FailedInfo("FRIENDS_ALREADY_FRIEND");
  AppNetworkSystem::AskAddFriend(person->friend_guid, {this, &FriendFinder::Response_AskFriend});
  MenuSoundManager::PlaySound("OPEN");
}
void FriendFinder::Response_AskFriend(const Row<WWWResponse>&, int code, const std::string&) {
  // A negative code gets no message here, but the window closes either way.
  if (code >= 0) ShowMessageBox(StringTable::GetStringByKey("ASK_FRIEND_SUCCESS"));
  CloseWindows();
}

// ---- Saying goodbye

void FriendFinder::OnClick_Delete() {
  // Nothing to delete until a friend's window has been opened.
  if (!m_last_ctrl_friend) return;
  AppNetworkSystem::DelFriend(m_last_ctrl_friend->friend_guid, {this, &FriendFinder::Response_DelFriend});
  MenuSoundManager::PlaySound("OPEN");
}
void FriendFinder::Response_DelFriend(const Row<WWWResponse>& answer, int code, const std::string&) {
  if (!answer || code < 0) return;  // its box is there already
  // Only 1 means deleted. Other codes from 0 up are turned into a message key, and the list stays
  // as it is.
  if (code != 1) return OnShow_FailedInfo(StringTable::GetStringKey(code));
  CloseWindows();
  Refresh_List();
}
