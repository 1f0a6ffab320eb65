/*
 * Lists the player's letters, opens one in a window and passes the player's answers on to the
 * server. Refresh_Mail is the centre: it drops expired letters, sorts the rest and hands them to
 * the grid, which fills each cell through Refresh_MailContent. Button handlers find their letter
 * through the cell that holds the button, send a request and redraw when the answer comes. The
 * window's own buttons use m_viewContent instead, since they stand on no cell.
 */
#include "game/social/LetterList.h"

#include "engine/ui/Markup.h"
#include "game/app/AppTime.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/StringUtility.h"
#include "game/app/TimeStampManager.h"
#include "game/app/UITools.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/MailCacheSystem.h"
#include "game/data/StringTable.h"
#include "game/net/AppNetworkSystem_polling.h"
#include "game/net/AppNetworkSystem_social.h"
#include "game/rewards/RewardUIManager.h"
#include "game/social/MailInfoInterface.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"

REGISTER(LetterList)

void LetterList::Awake() { genericGrid->OnSetValue = {this, &LetterList::Refresh_MailContent}; }

Row<t_account_mail_info> LetterList::MailOf(const Ref<SceneObject>& button) {
  return button->GetComponentInParents<MailInfoInterface>()->info();
}

// The answers form a chain: reward schedule, then mail list, then Refresh_Mail. When CheckTimePass
// says no, nothing is asked and the list stays as last drawn.
void LetterList::AskForNewMail() {
  constexpr int kSeconds = 10;
  if (TimeStampManager::CheckTimePass("check_latest_mail", kSeconds)) {
    AppNetworkSystem::CheckRewardSchedule({this, &LetterList::Response_Schedule});
  }
}
void LetterList::Response_Schedule(const Row<WWWResponse>&, int, const std::string&) {
  // Asked only once the schedule has answered, whatever its code, so that the two requests do not
  // overlap.
  AppNetworkSystem::GetAccountMailList({this, &LetterList::Response_Changed});
}

void LetterList::Refresh_Mail() {
  std::vector<Mail> mails;
  for (const auto& [sn, mail] : OrderedMap(GameDataSystem::m_account_mails)) {
    // A delete_time that yields no date never expires, so such a letter is kept.
    const auto end = TimeTool::FindDateTime(mail->delete_time);
    if (end && *end < AppTime::CurrentDateTime()) {
      GameDataSystem::DeleteMail(sn);
      MailCacheSystem::DeleteMail(sn);
    } else {
      mails.push_back(mail);
    }
  }
  // The latest of each kind come first.
  const auto place = [this](const Mail& mail) {
    // With m_unreadFirst the flag decides before the time: unread from day 1, read from day 3 and
    // unread from day 2 come out as day 2, day 1, day 3. Without it every flag counts as 0 and the
    // result is day 3, day 2, day 1. A letter with no readable mail_time counts as the default
    // DateTime.
    return std::pair(m_unreadFirst ? mail->read_flag : 0, TimeTool::FindDateTime(mail->mail_time).value_or(DateTime{}));
  };
  std::ranges::stable_sort(mails, [&](const Mail& a, const Mail& b) {
    const auto [a_read, a_time] = place(a);
    const auto [b_read, b_time] = place(b);
    return a_read != b_read ? a_read < b_read : a_time > b_time;
  });
  labelMailDialog->SetText(StringTable::GetStringByKey(mails.empty() ? "UI_MAIL_FEW_LATTERS" : "UI_MAIL_MANY_LATTERS"));
  genericGrid->GetListData().assign(mails.begin(), mails.end());
  genericGrid->Refresh();
}

void LetterList::Refresh_MailContent(Ref<SceneObject> cell, const GridEntry& entry) {
  const auto mail = entry.As<t_account_mail_info>();
  cell->name = "Mail-" + mail->sn;
  cell->GetComponent<MailInfoInterface>()->Refresh(mail);
}

// ---- Reading

void LetterList::OpenWindow(const Ref<SceneObject>& window, const std::string& text) {
  // This call is virtual, so a derived list also hides its own windows, and an earlier
  // registration under this name is gone before the new one is added.
  OnClick_CloseWindow();
  UITools::GetComponentInChild<UILabel>(window, "Label - Content")->SetText(text);
  window->SetActive(true);
  UITools::GetComponentInChild<UIScrollView>(window, "Panel - Content")->ResetPosition();
  MenuManager::AddShowingMenu(object().name, {this, &LetterList::OnClick_CloseWindow});
}

void LetterList::OnClick_CloseWindow() {
  nodeViewMailContent->SetActive(false);
  MenuManager::RemoveShowingMenu(object().name);
}

std::string LetterList::TextOf(const t_account_mail_info& mail) {
  std::string text = mail.multiLan_mail_content;
  // Done before Harmless, so the line breaks do not depend on what that does to brackets. Only a
  // friend's letter goes through it, as another player wrote the words.
  StringUtility::Replace(text, "[br]", "\n");
  return mail.mail_tag == MAIL_TYPE::FRIEND_MAIL ? Markup::Harmless(text) : text;
}

void LetterList::ViewMailContent(const Ref<SceneObject>& button) {
  MenuSoundManager::PlaySound("OPEN");
  const auto mail = MailOf(button);
  const bool goes = !mail->delete_time.empty();
  std::string text = TextOf(*mail);
  if (goes) {
    text += "\n" + StringTable::GetStringByKey("UI_MAIL_DELETE_TIME_FORMAT", mail->delete_time);
  }
  OpenWindow(nodeViewMailContent, text);
  // A letter with a delete_time gets the first group of buttons, one without gets the second.
  nodeViewMailContent->FindChild("Btn - Group1")->SetActive(goes);
  nodeViewMailContent->FindChild("Btn - Group2")->SetActive(!goes);
  m_viewContent = mail;
  // A letter read before needs neither saving nor redrawing.
  if (mail->read_flag >= 1) return;
  mail->read_flag = 1;
  MailCacheSystem::SaveMail(mail);
  genericGrid->Refresh();  // it keeps its place for as long as the player looks at the list
}

// ---- What the server is asked for

void LetterList::OnClick_ReceiveGift(Ref<SceneObject> button) { Claim(MailOf(button)); }
void LetterList::Claim(const Mail& mail) {
  MenuSoundManager::PlaySound("OPEN");
  AppNetworkSystem::ConfirmGetRewardFromMail(mail->sn, {this, &LetterList::Response_Claim});
}
void LetterList::Response_Claim(const Row<WWWResponse>&, int code, const std::string&) {
  // Only a code above 0 shows rewards, but the list is redrawn after a refusal too.
  if (code > 0) RewardUIManager::Show(RewardUIManager::WINDOW, true);
  Refresh_Mail();
}

void LetterList::AnswerInvite(const Ref<SceneObject>& button, int answer) {
  // Only agreeing needs room; an invitation can be turned down with a full list.
  if (answer == 1 && !GameDataSystem::HasRoomForFriends()) {
    return ShowMessageBox(StringTable::GetStringByKey("MY_FRIENDS_LIMIT_IS_REACHED"));
  }
  MenuSoundManager::PlaySound("OPEN");
  const auto mail = MailOf(button);
  AppNetworkSystem::ConfirmAskAddFriend(mail->sender_guid, answer, mail->sn, {this, &LetterList::Response_Changed});
}

void LetterList::OnClick_DeleteMail(Ref<SceneObject> button) { Request_DeleteMail(MailOf(button)); }
void LetterList::OnClick_DeleteViewContentMail() {
  // Closing hides the window but leaves m_viewContent set, so the letter is still at hand for the
  // request.
  OnClick_CloseWindow();
  Request_DeleteMail(m_viewContent);
}
void LetterList::Request_DeleteMail(const Mail& mail) {
  MenuSoundManager::PlaySound("OPEN");
  // A locked letter is refused here and the server is not asked.
  if (mail->lock_flag > 0) return ShowMessageBox(StringTable::GetStringByKey("UI_MAIL_LOCK_STATE"));
  AppNetworkSystem::DeleteMail(mail->sn, {this, &LetterList::Response_Changed});
}

void LetterList::OnClick_GrabArtifact(Ref<SceneObject> button) {
  MenuSoundManager::PlaySound("OPEN");
  AppNetworkSystem::DeleteMail(MailOf(button)->sn, {this, &LetterList::Response_Grab});
}
void LetterList::Response_Grab(const Row<WWWResponse>&, int code, const std::string&) {
  Refresh_Mail();
  // Code 0 goes on to the fight here, unlike in Response_Claim.
  if (code < 0) return;
  // The menu around the list is told to hide before the fight menu is called up.
  object().SendUp("HideMenu");
  dispatchEvent(Event::ARTIFACT_FIGHT_MENU_SHOW);
}
