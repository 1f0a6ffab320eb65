// What the network layer needs and other folders do not have yet.
#pragma once

#include "game/game.h"

namespace GameGlobalVariables {
inline int m_svn_revision = 1;
inline std::string m_app_package_url;
inline std::string m_app_package_size;
inline std::string account_guid;
inline int now_shop_id = 0;
inline bool s_bInTheLobby = false;
inline bool EnableNetworkIndicator = true;
}  // namespace GameGlobalVariables

namespace AppTime {
std::int64_t CurrentTime();
void SetupCurrentTime(std::int64_t t);
}  // namespace AppTime

namespace TimeTool {
std::int64_t DateTimeStringToLong(const std::string& strDateTime);
std::string LongTimeToDateTimeString(std::int64_t unixDate);
}  // namespace TimeTool

namespace StringTable {
std::string ConvertErrorCode(int err_code, const std::string& err_msg);
}

namespace AppManager {
void BackToLoginStage();
std::string GetDeviceID();
}  // namespace AppManager

namespace AppExceptionManager {
inline std::string m_post_url;
}

namespace AppNetworkSystem {
void UpdateTimers();
void DoRefreshAccountSession();
}  // namespace AppNetworkSystem

namespace GameDataSystem {
void DbLogProcess(const List<std::string>& logs);
}
