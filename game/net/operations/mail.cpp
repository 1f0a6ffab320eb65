/*
 * Brings the mail held by GameDataSystem and by the mail caches up to date with the server's
 * answers. A check for the latest mail only tells whether there is news, and if so asks for the
 * list, whose handler puts the rows into both stores. Deleting a letter takes it out of both.
 * Revenge mail follows the same path with a cache of its own, and avenging one has refusals that
 * are explained to the player.
 */
#include "game/net/operations/mail.h"

#include "game/app/GameEventManager.h"
#include "game/app/MessageBox.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/MailCacheSystem.h"
#include "game/data/RevengeMailCacheSystem.h"
#include "game/net/AppNetworkSystem.h"
#include "game/net/AppNetworkSystem_login.h"
#include "game/net/AppNetworkSystem_social.h"
#include "game/net/GameEventDef_net.h"

ENTER_HANDLER(124, CheckAccountLatestMail)
ENTER_HANDLER(125, GetAccountMailListHandler)
ENTER_HANDLER(126, GetAccountMailContentHandler)
ENTER_HANDLER(127, SendMailHandler)
ENTER_HANDLER(128, DeleteMailHandler)
ENTER_HANDLER(130, ConfirmGetRewardFromMailHandler)
ENTER_HANDLER(131, CheckSystemMailScheduleHandler)
ENTER_HANDLER(132, CheckAccountLatestRevengeMail)
ENTER_HANDLER(133, GetAccountRevengeMailListHandler)
ENTER_HANDLER(134, MailRevengedHandler)
ENTER_HANDLER(188, CheckRewardScheduleHandler)

static void DropLetter(const std::string& sn) {
  // A letter has to leave both stores together, or one would still hold what the other has
  // dropped.
  GameDataSystem::DeleteMail(sn);
  MailCacheSystem::DeleteMail(sn);
}

void CheckAccountLatestMail::OnSuccess() {
  // Here err_code carries a result: 1 or more fetches the list, 0 asks for nothing.
  if (m_current->err_code > 0) AppNetworkSystem::GetAccountMailList();
}

void GetAccountMailListHandler::OnSuccess() {
  // Without a list the stores stay as they are and no event goes out.
  if (!response().m_list) return;
  GameDataSystem::AddMails(response().m_list);
  MailCacheSystem::SaveMails(response().m_list);
  // Comes after AddMails, because the unread count is read from GameDataSystem.
  dispatchEvent(GameEventDef::MAIN_MENU_UI_STATE_COUNT,
                {.iData = GameDataSystem::GetMailUnreadCount(), .strData = "STATE_COUNT_EMAIL"});
}

void GetAccountMailContentHandler::OnSuccess() {
  // Marked as read before the rows are stored, so both stores receive them with the flag set.
  for (const auto& mail : response().m_list) mail->read_flag = 1;
  GameDataSystem::AddMails(response().m_list);
  MailCacheSystem::SaveMails(response().m_list);
}

// The sn comes from the request, as this handler declares no answer fields.
void DeleteMailHandler::OnSuccess() { DropLetter(sent().sn); }

void ConfirmGetRewardFromMailHandler::HandleResponse() {
  constexpr int kIsGone = -8729;
  // The letter is dropped here because this code is an error. The base still runs afterwards and
  // deals with the error as usual.
  if (m_current->err_code == kIsGone) DropLetter(sent().mail_sn);
  Handler::HandleResponse();
}
void ConfirmGetRewardFromMailHandler::OnSuccess() {
  Handler::OnSuccess();
  AppNetworkSystem::GetAccountResource();
}

// ---- Revenge

void CheckAccountLatestRevengeMail::OnSuccess() {
  if (m_current->err_code > 0) AppNetworkSystem::GetAccountRevengeMailList();
}

void GetAccountRevengeMailListHandler::OnSuccess() {
  RevengeMailCacheSystem::SaveMails(response().m_list);
  GameDataSystem::AddRevengeMails(response().m_list);
}

// Some can't be avenged any more. The player hears why, and nobody goes on.
void MailRevengedHandler::HandleResponse() {
  static const std::map<int, std::string> kHints{{-8726, "COMMUNITY_37_PVPB_NO_REVENGE_HINT"},
                                                 {-5777, "COMMUNITY_38_PVPAF_NO_REVENGE_HINT"}};
  const auto hint = kHints.find(m_current->err_code);
  // For example, -8726 finds its hint and goes on to the message box, while 0 finds none and takes
  // the base's path.
  if (hint == kHints.end()) return Handler::HandleResponse();
  ShowMessageBox(LanguageStringTable::GetText(hint->second));
  // Emptied before ExecuteCallback, which still runs but no longer has the caller's function to
  // call.
  m_current->callback = {};
  ExecuteCallback();
}
void MailRevengedHandler::OnSuccess() {
  const auto& [type, sn] = std::tie(sent().mail_type, sent().mail_sn);
  // If nothing was marked, stop before the dictionaries are indexed with this type and sn.
  if (!GameDataSystem::SetRevengeMailBeRevenged(type, sn)) return;
  RevengeMailCacheSystem::SaveMail(GameDataSystem::own::m_account_revenge_mails_dict[type][sn]);
}
