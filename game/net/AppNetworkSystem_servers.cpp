/*
 * Keeps the chosen game server and the base address of its content, and builds from them the
 * addresses that other code uses. SetupPostUrl sends exception reports to the portal first;
 * SetupGameServer then turns both requests and reports to the chosen server and sets its content
 * address. Until a server is chosen, the getters for it return empty text or a null row.
 */
#include "game/net/AppNetworkSystem_servers.h"

#include "game/app/AppExceptionManager.h"
#include "game/net/ServerSetting.h"
#include "game/net/WebRequestDispatcher.h"

namespace AppNetworkSystem {

namespace {
Row<t_server_list> chosen;
std::string content;  // the chosen server's, with "/" at its end

std::string UrlOf(const t_server_list& server, const std::string& file) {
  return ServerSetting::BuildHostUrl(server.protocol, server.server_ip, server.server_port, server.server_web, file);
}
}  // namespace

std::string GetServerListUrl() { return ServerSetting::Get().GetServerListUrl(); }
std::string GetNewsUrl() { return ServerSetting::Get().GetNewsUrl(); }

void SetupPostUrl() {
  const ServerSetting& portal = ServerSetting::Get();
  AppExceptionManager::m_post_url = ServerSetting::BuildHostUrl(
      portal.host_protocol_base, portal.host, std::to_string(portal.port), portal.web_root, portal.exception_php);
}

// The row must not be null, as it is dereferenced below. Choosing again replaces all of the
// earlier server's addresses.
void SetupGameServer(const Row<t_server_list>& server) {
  chosen = server;
  const ServerSetting& setting = ServerSetting::Get();
  WebRequestDispatcher::Instance->SetupPostUrl(UrlOf(*server, setting.route_php));
  AppExceptionManager::m_post_url = UrlOf(*server, setting.exception_php);
  SetupCDN(server->cdn);
}

void SetupCDN(const std::string& cdn) {
  content = IsWebAddress(Trim(cdn)) ? Trim(cdn) : "";  // no file of this machine
  // The test for empty comes first because a lone "/" would no longer count as empty, and GetCDN
  // would stop falling back to the updater's address.
  if (!content.empty() && !content.ends_with('/')) content += '/';
}
// With content ending in "files/" and platform "android", the result ends in "files/android/".
std::string GetCDN(const std::string& platform) {
  return content.empty() ? ServerSetting::Get().GetUpdaterUrlBase(platform) : content + platform + "/";
}

std::string GetGameServerUrl(const std::string& folder) { return chosen ? UrlOf(*chosen, folder) : ""; }
// This is a reference to the shared row, so it follows a later choice; it is null before the
// first.
const Row<t_server_list>& CurrentGameServer() { return chosen; }
std::string CurrentGameServerCode() { return chosen ? chosen->server_code : ""; }
std::string CurrentGameServerName() { return chosen ? chosen->server_name : ""; }

// The first match wins if a code occurs twice, and null means that none matched.
Row<t_server_list> FindServer(const std::string& server_code) {
  for (const auto& server : m_server_list_data) {
    if (server->server_code == server_code) return server;
  }
  return nullptr;
}
std::string GetServerName(const std::string& server_code) {
  const auto server = FindServer(server_code);
  return server ? server->server_name : "";
}
// The number is compared as plain decimal text: 7 finds "7" but not "007".
std::string GetServerName(int server_code) { return GetServerName(std::to_string(server_code)); }

}  // namespace AppNetworkSystem
