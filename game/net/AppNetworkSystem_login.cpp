/*
 * Signs the player in and then requests what the game loads: texts, static tables, account data
 * and the user name. The four login functions fill a LoginData in different ways and hand it to
 * the same HelloWorldHandler, while the rest go through Post with the handler type choosing the
 * operation. Nothing here starts one load after another; the caller sets the order, for instance
 * through the callbacks.
 */
#include "game/net/AppNetworkSystem_login.h"

#include "game/app/AppManager.h"
#include "game/net/operations/account.h"
#include "game/net/operations/chat.h"
#include "game/net/operations/login.h"
#include "game/net/operations/static_tables.h"
#include "game/net/operations/warehouse.h"

namespace AppNetworkSystem {

// The hash is stored in account_passwd_md5 as it comes, so the caller must have made the digest
// already. This is the one login path here that sets gm.
void LoginByAccount(const std::string& account, const std::string& hash, bool gm, _OnResponseCallback callback) {
  LoginData data;
  data.account_email = account;
  data.account_passwd_md5 = hash;
  data.channel_id = ToText(ChannelId);
  data.gm = gm;
  // The callback is moved into Login and must not be used after this line.
  GetHandler<HelloWorldHandler>()->Login(data, std::move(callback));
}

void RegisterByAccount(const std::string& account, const std::string& hash, const std::string& name,
                       _OnResponseCallback callback) {
  LoginData data;
  data.account_email = account;
  data.account_passwd_md5 = hash;
  data.account_username = name;
  data.channel_id = ToText(ChannelId);
  // This sets registering apart from signing in, since both end in the same Login call; without it
  // the data would differ from a normal login only by the user name.
  data.is_new = true;
  GetHandler<HelloWorldHandler>()->Login(data, std::move(callback));
}

// No account or password is set: the channel's id and its token take their place, so ChannelToken
// has to be filled before this is called.
void LoginByAccount_SDK(_OnResponseCallback callback) {
  LoginData data;
  data.channel_id = ToText(ChannelId);
  data.channel_token = ChannelToken;
  GetHandler<HelloWorldHandler>()->Login(data, std::move(callback));
}

// The device id travels in channel_token, and channel_id keeps whatever LoginData gives it by
// default, unlike in the other three logins.
void LoginByDeviceID(_OnResponseCallback callback) {
  LoginData data;
  data.channel_token = AppManager::GetDeviceID();
  GetHandler<HelloWorldHandler>()->Login(data, std::move(callback));
}

void GetMultilanguageTable(const std::string& country_id, _OnResponseCallback callback) {
  // The leading :: is needed. Inside this namespace the plain name finds the function itself, not
  // the global handler type that Post wants.
  Post<::GetMultilanguageTable>(callback, [&](auto& request) { request.country_id = country_id; });
}

void GetStringTable(_OnResponseCallback callback) { Post<GetStringTableHandler>(callback); }

void GetStaticData_Basic(_OnResponseCallback callback) { Post<GetStaticTable_Basic>(callback); }

void GetStaticData_Char(_OnResponseCallback callback) { Post<GetStaticTable_Character>(callback); }

void GetStaticData_Stage(_OnResponseCallback callback) { Post<GetStaticTable_Stage>(callback); }

void GetStaticData_CrossArena(_OnResponseCallback callback) { Post<GetStaticTable_CrossArena>(callback); }

void GetStaticMsgs(_OnResponseCallback callback) { Post<GetStaticMessageHandler>(callback); }

void GetGameTips(_OnResponseCallback callback) { Post<GetGameTipsHandler>(callback); }

void GetAccountData(_OnResponseCallback callback) { Post<GetAccountDataHandler>(callback); }

void GetAccountWareHouse(_OnResponseCallback callback) { Post<GetAccountWareHouseHandler>(callback); }

void GetAccountResource(_OnResponseCallback callback) { Post<GetAccountResourceHandler>(callback); }

void GetAnnounceList(_OnResponseCallback callback) { Post<GetAnnounceListHandler>(callback); }

void RandomUsername(_OnResponseCallback callback) { Post<RandomUsernameHandler>(callback); }

// Fills the same field as ChangeUsername; only the handler type separates the two operations.
void ApplyUsername(const std::string& name, _OnResponseCallback callback) {
  Post<ApplyUsernameHandler>(callback, [&](auto& request) { request.account_username = name; });
}

void ChangeUsername(const std::string& name, _OnResponseCallback callback) {
  Post<ChangeUsernameHandler>(callback, [&](auto& request) { request.account_username = name; });
}

}  // namespace AppNetworkSystem
