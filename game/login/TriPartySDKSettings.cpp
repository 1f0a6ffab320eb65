/*
 * Fetches the kits' settings once for the whole run, and forwards advertising events to SocialSdk,
 * which drops them until its Init has run.
 */
#include "game/login/TriPartySDKSettings.h"

#include "game/assets/AppGameSettings.h"
#include "game/login/SocialSdk.h"

Row<TriPartySDKSettings> TriPartySDKSettings::Instance() {
  // Filled at the first call and kept from then on. If the asset cannot be had at that moment, the
  // defaults stay for good.
  static const auto instance = [] {
    const auto settings = AppGameSettings::GetSettings<TriPartySDKSettings>("TriPartySDKSettings");
    return settings ? settings : MakeRow<TriPartySDKSettings>();
  }();
  return instance;
}

namespace TriPartySDKUtil {

void LogEvent(const std::string& eventName, const std::string& eventValue) {
  SocialSdk::LogAppEvent(eventName, {{"value", eventValue}});
}
void LogRegistrationEvent(const std::string& username, const std::string& userid) {
  SocialSdk::LogAppEvent("registration", {{"username", username}, {"userid", userid}});
}

}  // namespace TriPartySDKUtil
