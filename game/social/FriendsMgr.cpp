/*
 * Adds a sorted list, letters and a hint about the friend limit to what FriendFinder does.
 * Refresh_List hands sorted rows to the generic grid, which calls Refresh_Friends to fill a cell.
 * Buttons on a line lead back to their person through PersonOf. A letter's receiver is held in
 * toGuid from opening the window until the sending succeeds.
 */
#include "game/social/FriendsMgr.h"

#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/UITools.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/StringTable.h"
#include "game/net/AppNetworkSystem_social.h"
#include "game/social/CommunityTabManager.h"
#include "game/social/FriendsListInterface.h"
#include "game/social/GameEventDef_social.h"
#include "game/social/PeopleOrder.h"
#include "game/ui/MenuManager.h"

REGISTER(FriendsMgr)

static Row<t_account_friends_info> PersonOf(const Ref<SceneObject>& button) {
  // The button has to stand somewhere below its line's FriendsListInterface, which holds the
  // person.
  return button->GetComponentInParents<FriendsListInterface>()->FriendData;
}

void FriendsMgr::Awake() {
  FriendFinder::Awake();
  genericGrid = m_FriendsList->GetComponentInChildren<CustomGenericGrid>();
  // Set before the first Refresh_List, as the grid needs it to fill its cells.
  genericGrid->OnSetValue = {this, &FriendsMgr::Refresh_Friends};
}

// After a revenge the player comes back to where he left.
void FriendsMgr::OnOpen() {
  using Tab = CommunityTabManager::SOCIAL_TYPE;
  // The flag is read and cleared in one step, so only the first opening after a revenge starts on
  // the PVPB tab.
  const bool avenged = std::exchange(GameGlobalVariables::m_bRevengeModeFlag, false);
  m_tabManager->Open(avenged ? Tab::PVPB : Tab::FRIEND);
}

void FriendsMgr::CloseWindows() {
  // The two windows the base class doesn't know are hidden here; OpenWindow comes through here as
  // well, so they also close when another one opens.
  m_windowSendMail->SetActive(false);
  m_windowHintLimit->SetActive(false);
  FriendFinder::CloseWindows();
}

// ---- The list

void FriendsMgr::Refresh_List() {
  std::vector<Row<t_account_friends_info>> people;
  for (const auto& person : GameDataSystem::m_my_friends) people.push_back(person);
  // Sorting works on a copy of the list, so the store keeps its own order.
  PeopleOrder::Sort(people, m_friend_sorting_type);
  m_Label_sorting->SetText(PeopleOrder::TextOf(m_friend_sorting_type));
  genericGrid->GetListData().assign(people.begin(), people.end());
  genericGrid->Refresh();
  genericGrid->object().GetComponentInParents<UIScrollView>()->ResetPosition();
}

void FriendsMgr::Refresh_Friends(Ref<SceneObject> cell, const GridEntry& entry) {
  const auto person = entry.As<t_account_friends_info>();
  cell->name = "Friend-" + person->friend_guid;
  cell->GetComponent<FriendsListInterface>()->Refresh(person);
}

void FriendsMgr::OnClick_Sorting() {
  m_friend_sorting_type = PeopleOrder::Next(m_friend_sorting_type);
  MenuSoundManager::PlaySound("CLICK_PAGE");
  Refresh_List();
}

void FriendsMgr::OnClick_FriendInfoSetting(Ref<SceneObject> button) {
  m_last_ctrl_friend = PersonOf(button);
  OpenWindow(m_windowFriendInfo);
  UITools::GetComponentInChild<FriendsListInterface>(m_windowFriendInfo, "Char")->Refresh(m_last_ctrl_friend);
  ShowRankLight(m_windowFriendInfo, *m_last_ctrl_friend);
  MenuSoundManager::PlaySound("OPEN");
}

// ---- When there are too many

void FriendsMgr::OnClick_InviteFriend() {
  // With room left the usual search window opens. Otherwise the limits are listed, one line for
  // each row of the table.
  if (GameDataSystem::HasRoomForFriends()) return FriendFinder::OnClick_InviteFriend();
  std::string text;
  for (const auto& row : GameDataSystem::m_friend_count_limit_data) {
    text += StringTable::GetStringByKey("FRIEND_COUNT_LIMIT_TEXT", row->low_bound, row->_amount) + "\n";
  }
  // An empty table leaves the label's text as it is.
  if (!text.empty()) limit_label->SetText(text);
  OpenWindow(m_windowHintLimit);
  MenuSoundManager::PlaySound("OPEN");
}

void FriendsMgr::OnClick_LevelUp() {
  MenuManager::instance->ReturnToMainMenu();
  dispatchEvent(Event::LOCKHINT_SHOW);
}

// ---- Letters

void FriendsMgr::OnClick_MailShow(Ref<SceneObject> button) {
  const int level = GameDataSystem::LevelOf(TeachingDef::FRIEND_MAIL);
  // The level itself is enough: if it is 10, a team of level 9 gets the message and one of level
  // 10 may write.
  if (GameDataSystem::team_level() < level) {
    return ShowMessageBox(StringTable::GetStringByKey("UI_FIGHTER_TEAM_LEVEL_UNLOCK", level));
  }
  const auto person = PersonOf(button);
  // Remembered now, because the letter window itself doesn't hold the person.
  toGuid = person->friend_guid;
  subject->SetValue(StringTable::GetStringByKey("UI_MAIL_TITLE_FOR_FRIEND", person->username));
  // Limit and default text are set before the content is emptied, so the new letter starts with
  // both in force.
  content->m_limit = GameGlobalVariables::m_MailContextLengthMax;
  content->m_defaultText = StringTable::GetStringByKey("UI_MAIl_PLEASE_KEYWORDS");
  content->SetValue("");
  OpenWindow(m_windowSendMail);
  mail_Scroll->ResetPosition();
  MenuSoundManager::PlaySound("OPEN");
}

void FriendsMgr::OnClick_SendMailtoFriend() {
  // Empty after a letter has gone out, so another click sends nothing until a receiver is chosen
  // again.
  if (toGuid.empty()) return;
  AppNetworkSystem::SendMail(toGuid, subject->value(), content->value(), {this, &FriendsMgr::Response_SendMail});
}
void FriendsMgr::Response_SendMail(const Row<WWWResponse>&, int code, const std::string&) {
  // The window and toGuid also stay, so he can send again at once.
  if (code < 0) return;  // he keeps what he has written
  toGuid.clear();
  CloseWindows();
}
