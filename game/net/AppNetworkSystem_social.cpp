/*
 * Sends the requests for friends, enemies, mail, revenge mail and rankings. Players are named by
 * guid and mails by sn, both as text. The mail lists and checks work from markers in
 * GameDataSystem, which are read for each request and not changed here. LastRevengeSns prepares
 * those for revenge mail, so that the check and the list send the same ones.
 */
#include "game/net/AppNetworkSystem_social.h"

#include "game/data/GameDataSystem_social.h"
#include "game/net/operations/chat.h"
#include "game/net/operations/friends.h"
#include "game/net/operations/mail.h"

namespace AppNetworkSystem {

namespace {
// The newest revenge mail of each kind that the store has.
List<std::string> LastRevengeSns() {
  std::vector<std::string> sns;
  // Each number is turned into text in its old place. A zero is kept, so 12, 0, 7 becomes "12",
  // "0", "7" and the later kinds do not move up.
  for (const auto sn : GameDataSystem::m_account_revenge_mail_last_sn) sns.push_back(std::to_string(sn));
  return sns;
}
}  // namespace

void GetAccountFriendsData(_OnResponseCallback callback) { Post<GetAccountFriendsDataHandler>(callback); }

void SearchFriend(const std::string& guid, _OnResponseCallback callback) {
  Post<SearchFriendHandler>(callback, [&](auto& request) { request.friend_guid = guid; });
}

// The mode is text and goes out unchanged, so a misspelt one is not caught here.
void RandomSearchFriend(const std::string& mode, _OnResponseCallback callback) {
  Post<RandomSearchFriendHandler>(callback, [&](auto& request) { request.mode = mode; });
}

void AskAddFriend(const std::string& guid, _OnResponseCallback callback) {
  Post<AskAddFriendHandler>(callback, [&](auto& request) { request.friend_guid = guid; });
}

void DelFriend(const std::string& guid, _OnResponseCallback callback) {
  Post<DelFriendHandler>(callback, [&](auto& request) { request.friend_guid = guid; });
}

// The answer names both the player and the mail that carried the question. The flag goes into
// answer_flag as it is.
void ConfirmAskAddFriend(const std::string& guid, int flag, const std::string& mail_sn, _OnResponseCallback callback) {
  Post<ConfirmAskAddFriendHandler>(callback, [&](auto& request) {
    request.friend_guid = guid;
    request.answer_flag = flag;
    request.mail_sn = mail_sn;
  });
}

void GetAccountHatredsData(_OnResponseCallback callback) { Post<GetAccountHatredsDataHandler>(callback); }

// The player's guid goes into hatred_guid here, while the friend requests use friend_guid; the
// handlers' request types are not interchangeable.
void AddHatred(const std::string& guid, _OnResponseCallback callback) {
  Post<AddHatredHandler>(callback, [&](auto& request) { request.hatred_guid = guid; });
}

void DelHatred(const std::string& guid, _OnResponseCallback callback) {
  Post<DelHatredHandler>(callback, [&](auto& request) { request.hatred_guid = guid; });
}

void GetAccountMailList(_OnResponseCallback callback) {
  // Uses the same marker as CheckAccountLatestMail. If it were moved forward before the mails are
  // stored, this request would pass over them.
  Post<GetAccountMailListHandler>(
      callback, [&](auto& request) { request.last_sn = std::to_string(GameDataSystem::m_account_mail_last_sn); });
}

// The mail's sn goes into a field called sn, as it does for DeleteMail, but
// ConfirmGetRewardFromMail uses mail_sn.
void GetAccountMailContent(const std::string& mail_sn, _OnResponseCallback callback) {
  Post<GetAccountMailContentHandler>(callback, [&](auto& request) { request.sn = mail_sn; });
}

// Three texts follow each other, so the compiler cannot see a swap: receiver first, then subject,
// then content.
void SendMail(const std::string& to_guid, const std::string& mail_subject, const std::string& mail_content,
              _OnResponseCallback callback) {
  Post<SendMailHandler>(callback, [&](auto& request) {
    request.to_guid = to_guid;
    request.mail_subject = mail_subject;
    request.mail_content = mail_content;
  });
}

void DeleteMail(const std::string& sn, _OnResponseCallback callback) {
  Post<DeleteMailHandler>(callback, [&](auto& request) { request.sn = sn; });
}

void ConfirmGetRewardFromMail(const std::string& sn, _OnResponseCallback callback) {
  Post<ConfirmGetRewardFromMailHandler>(callback, [&](auto& request) { request.mail_sn = sn; });
}

void CheckSystemMailSchedule(_OnResponseCallback callback) { Post<CheckSystemMailScheduleHandler>(callback); }

void CheckAccountLatestRevengeMail(_OnResponseCallback callback) {
  // The :: is needed to name the handler type, since this function hides it. The list is built
  // anew for each request, so it shows the store as it is now.
  Post<::CheckAccountLatestRevengeMail>(callback, [&](auto& request) { request.last_sns = LastRevengeSns(); });
}

void GetAccountRevengeMailList(_OnResponseCallback callback) {
  Post<GetAccountRevengeMailListHandler>(callback, [&](auto& request) { request.last_sns = LastRevengeSns(); });
}

// Both the type and the sn are sent, so the caller must keep the type together with the mail.
void MailRevenged(int mail_type, const std::string& mail_sn, _OnResponseCallback callback) {
  Post<MailRevengedHandler>(callback, [&](auto& request) {
    request.mail_type = mail_type;
    request.mail_sn = mail_sn;
  });
}

void GetRankingData(int table_id, _OnResponseCallback callback) {
  Post<GetRankingDataHandler>(callback, [&](auto& request) { request.table_id = table_id; });
}

// Takes a whole list, so several players can be asked for in one request. An empty list is not
// held back here.
void GetLeaderInfoData(const List<std::string>& guid_sns, _OnResponseCallback callback) {
  Post<GetLeaderInfoHandler>(callback, [&](auto& request) { request.guid_sns = guid_sns; });
}

}  // namespace AppNetworkSystem
