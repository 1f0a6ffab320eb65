/*
 * Loads the server settings once and builds addresses from them. The getters use the stored
 * fields, while BuildHostUrl works on its arguments alone.
 */
#include "game/net/ServerSetting.h"

#include "engine/assets/Assets.h"
#include "engine/formats/Json.h"

ServerSetting& ServerSetting::Get() {
  // Filled from the table on the first call; later calls return the same object, so changes made
  // through the reference last.
  static ServerSetting setting = [] {
    ServerSetting setting;
    Assets::ReadTable("ServerSetting").Fill(KindOf<ServerSetting>(), &setting);
    return setting;
  }();
  return setting;
}

// An empty protocol becomes http, and an empty web root takes its slash with it, so that host and
// script stay one slash apart.
std::string ServerSetting::BuildHostUrl(const std::string& protocol, const std::string& host, const std::string& port,
                                        const std::string& web_root, const std::string& php) {
  return (protocol.empty() ? "http" : protocol) + "://" + host + ":" + port + "/" +
         (web_root.empty() ? "" : web_root + "/") + php;
}

std::string ServerSetting::GetServerListUrl() const {
  return host_protocol_base + "://" + host + ":" + std::to_string(port) + "/" + web_root + "/" + server_list_php;
}
std::string ServerSetting::GetNewsUrl() const {
  return host_protocol_base + "://" + host + ":" + std::to_string(port) + "/" + web_root + "/" + news_php;
}
// Ends with a slash, ready for a file name.
std::string ServerSetting::GetUpdaterUrlBase(const std::string& platform) const {
  return cdn_protocol_base + "://" + cdn_host + ":" + std::to_string(cdn_port) + "/" + cdn_web_root + "/" + platform +
         "/";
}
