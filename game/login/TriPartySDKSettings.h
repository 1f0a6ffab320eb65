// The kits of other companies that a build brings along: their ids and keys, which stand in no source and no log. The
// settings asset of this name fills it.
#pragma once

#include "game/game.h"

struct TriPartySDKSettings {
  RECORD(TriPartySDKSettings)
  FIELD(std::string, m_strMinGPSVersion) = "4030530";
  FIELD(std::string, m_strPartnerCode);
  FIELD(std::string, m_strAppsFlyerDevKey);  // a secret
  FIELD(std::string, m_strAppleAppID);
  FIELD(std::string, m_strAndroidPackageName);
  FIELD(std::string, m_strAdveriserID);
  FIELD(std::string, m_strConversionKey);  // a secret
  FIELD(std::string, m_strPackageName);
  FIELD(std::string, m_strItunesAppID);
  FIELD(std::string, m_strMinSDKVersion);
  FIELD(std::string, m_strTargetSDKVersion);
  FIELD(std::string, m_strFennAppKey);  // a secret
  FIELD(std::string, m_strYurnAppID);
  FIELD(std::string, m_strYurnAppKey);  // a secret
  FIELD(std::string, m_strGraphHost);   // the social network, as "https://..."; empty: the portal plays it

  static Row<TriPartySDKSettings> Instance();  // the defaults when there is no such asset
};

// What advertisers on the social network want to know.
namespace TriPartySDKUtil {
void LogEvent(const std::string& eventName, const std::string& eventValue);
void LogRegistrationEvent(const std::string& username, const std::string& userid);
}  // namespace TriPartySDKUtil
