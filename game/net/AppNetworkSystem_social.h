// Friends, enemies, mail and rankings.
#pragma once

#include "game/net/AppNetworkSystem.h"

namespace AppNetworkSystem {

void GetAccountFriendsData(_OnResponseCallback callback = {});
// Expects the guid of a player, not a name.
void SearchFriend(const std::string& guid, _OnResponseCallback callback = {});
// Unlike SearchFriend, this takes a mode and no guid.
void RandomSearchFriend(const std::string& mode, _OnResponseCallback callback = {});
void AskAddFriend(const std::string& guid, _OnResponseCallback callback = {});
void DelFriend(const std::string& guid, _OnResponseCallback callback = {});
// The mail_sn is that of the mail being answered, so it has to be kept until the player decides.
void ConfirmAskAddFriend(const std::string& guid, int flag, const std::string& mail_sn,
                         _OnResponseCallback callback = {});
void GetAccountHatredsData(_OnResponseCallback callback = {});
void AddHatred(const std::string& guid, _OnResponseCallback callback = {});
void DelHatred(const std::string& guid, _OnResponseCallback callback = {});
// What is newer than the newest mail that the store has.
void GetAccountMailList(_OnResponseCallback callback = {});
// Fetches one mail by its sn; the list has to be asked for separately.
void GetAccountMailContent(const std::string& mail_sn, _OnResponseCallback callback = {});
// The receiver is given by guid. All three texts are required.
void SendMail(const std::string& to_guid, const std::string& mail_subject, const std::string& mail_content,
              _OnResponseCallback callback = {});
void DeleteMail(const std::string& sn, _OnResponseCallback callback = {});
void ConfirmGetRewardFromMail(const std::string& sn, _OnResponseCallback callback = {});
void CheckSystemMailSchedule(_OnResponseCallback callback = {});
// The caller passes no markers; one for each kind is taken from the store, as for the list below.
void CheckAccountLatestRevengeMail(_OnResponseCallback callback = {});
void GetAccountRevengeMailList(_OnResponseCallback callback = {});
// Here the type comes first and the sn second, the other way round from ConfirmAskAddFriend, where
// the mail comes last.
void MailRevenged(int mail_type, const std::string& mail_sn, _OnResponseCallback callback = {});
void GetRankingData(int table_id, _OnResponseCallback callback = {});
// The players' guids go in one list, so there is no need for a call for each.
void GetLeaderInfoData(const List<std::string>& guid_sns, _OnResponseCallback callback = {});

}  // namespace AppNetworkSystem
