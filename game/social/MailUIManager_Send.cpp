/*
 * Lets the player pick a friend from a sorted list and write them a letter. Open asks the server
 * for the friends, and the list is drawn when the answer comes. Picking a friend, or arriving
 * through OpenToWriteMail, sets m_send_guid and opens an empty form, and OnClick_SendMail sends
 * the form to that guid.
 */
#include "game/social/MailUIManager_Send.h"

#include "engine/formats/Text.h"
#include "engine/ui/Markup.h"
#include "game/app/MenuSoundManager.h"
#include "game/data/GameDataSystem_social.h"
#include "game/net/AppNetworkSystem_social.h"
#include "game/teams/ChooseFriendUnit.h"
#include "game/ui/GridCells.h"

REGISTER(MailUIManager_Send)

void MailUIManager_Send::Open() {
  ShowWindow(false);
  object().SetActive(true);
  AppNetworkSystem::GetAccountFriendsData({this, &MailUIManager_Send::Response_GetFriendList});
}
void MailUIManager_Send::OpenToWriteMail(const std::string& guid, const std::string& name) {
  Open();
  // Must follow Open, which hides the form that this shows.
  Refresh_WriteMail(guid, name);
}
void MailUIManager_Send::Close() {
  ShowWindow(false);
  object().SetActive(false);
}

// ---- To whom

void MailUIManager_Send::Refresh_Friends() {
  // A copy, so sorting leaves the store's own order alone.
  std::vector friends(GameDataSystem::m_my_friends.begin(), GameDataSystem::m_my_friends.end());
  PeopleOrder::Sort(friends, m_sorting_type);
  int count = 0;
  for (const auto& person : friends) {
    const auto cell = GridCells::At(gridFriendList, count++)->GetComponent<ChooseFriendUnit>();
    cell->SetInfo(person);
    // Set at each refresh, so a cell handed out for the first time answers clicks too.
    cell->onSelect = {this, &MailUIManager_Send::OnSelect_Friend};
  }
  GridCells::End(gridFriendList, count);
  scrollView->ResetPosition();
}

void MailUIManager_Send::OnClick_Sorting() {
  m_sorting_type = PeopleOrder::Next(m_sorting_type);
  Refresh_Friends();
  MenuSoundManager::PlaySound("CLICK_PAGE");
}

void MailUIManager_Send::OnSelect_Friend(Ref<ChooseFriendUnit> cell) {
  Refresh_WriteMail(cell->info()->friend_guid, cell->info()->username);
  MenuSoundManager::PlaySound("SELECT2");
}

// ---- What

void MailUIManager_Send::ShowWindow(bool shown) {
  nodeWriteWindow->SetActive(shown);
  objWindowMask->SetActive(shown);
}

void MailUIManager_Send::Refresh_WriteMail(const std::string& guid, const std::string& name) {
  // The guid is the address; the name is only shown. Both fields are emptied, so a draft never
  // passes from one friend to the next.
  m_send_guid = guid;
  m_label_writeMail_playeName->SetText(Markup::Harmless(name));
  m_input_writeMail_subject->SetValue("");
  m_input_writeMail_content->SetValue("");
  ShowWindow(true);
}

void MailUIManager_Send::OnClick_SendMail() {
  MenuSoundManager::PlaySound("OPEN");
  constexpr int kLongestSubject = 64, kLongestText = 1024;
  const auto &subject = m_input_writeMail_subject->value(), &text = m_input_writeMail_content->value();
  // The limits themselves are allowed: a subject of Length 64 is sent and one of 65 is not. A
  // letter that fails stays in the form, and nothing is asked of the server.
  if (subject.empty() || text.empty() || Length(subject) > kLongestSubject || Length(text) > kLongestText) return;
  AppNetworkSystem::SendMail(m_send_guid, subject, text, {this, &MailUIManager_Send::Response_SendMail});
}
// A letter that was refused stays open.
void MailUIManager_Send::Response_SendMail(const Row<WWWResponse>&, int code, const std::string&) {
  // Closing is enough, since Refresh_WriteMail empties the fields before the next letter.
  if (code >= 0) ShowWindow(false);
}

void MailUIManager_Send::OnClick_CloseWindow() {
  ShowWindow(false);
  MenuSoundManager::PlaySound("OPEN");
}
