// What the login loads, one operation after the other.
#pragma once

#include "game/net/AppNetworkSystem.h"

namespace AppNetworkSystem {

// ---- Who comes in: a password only travels as its digest
void LoginByAccount(const std::string& account, const std::string& hash, bool gm, _OnResponseCallback callback);
void RegisterByAccount(const std::string& account, const std::string& hash, const std::string& name,
                       _OnResponseCallback callback);
void LoginByAccount_SDK(_OnResponseCallback callback);  // as the channel has signed the player in
void LoginByDeviceID(_OnResponseCallback callback);

// ---- What is loaded then
void GetMultilanguageTable(const std::string& country_id, _OnResponseCallback callback = {});
void GetStringTable(_OnResponseCallback callback = {});
void GetStaticData_Basic(_OnResponseCallback callback = {});
void GetStaticData_Char(_OnResponseCallback callback = {});
void GetStaticData_Stage(_OnResponseCallback callback = {});
void GetStaticData_CrossArena(_OnResponseCallback callback = {});
void GetStaticMsgs(_OnResponseCallback callback = {});
void GetGameTips(_OnResponseCallback callback = {});
void GetAccountData(_OnResponseCallback callback = {});
void GetAccountWareHouse(_OnResponseCallback callback = {});
void GetAccountResource(_OnResponseCallback callback = {});
void GetAnnounceList(_OnResponseCallback callback = {});
void RandomUsername(_OnResponseCallback callback = {});
void ApplyUsername(const std::string& name, _OnResponseCallback callback = {});
void ChangeUsername(const std::string& name, _OnResponseCallback callback = {});

}  // namespace AppNetworkSystem
