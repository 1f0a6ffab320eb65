// The servers: the portal that lists them, the chosen one, and where its content comes from.
#pragma once

#include "game/data/records/account.h"
#include "game/net/AppNetworkSystem.h"

namespace AppNetworkSystem {

inline List<Row<t_server_list>> m_server_list_data;  // stored by the login screen

std::string GetServerListUrl();
std::string GetNewsUrl();
void SetupPostUrl();  // exception reports go to the portal until a server is chosen

void SetupGameServer(const Row<t_server_list>& server);
void SetupCDN(const std::string& cdn);
std::string GetCDN(const std::string& platform);
std::string GetGameServerUrl(const std::string& folder = "");  // empty until a server is chosen
const Row<t_server_list>& CurrentGameServer();
std::string CurrentGameServerCode();
std::string CurrentGameServerName();
Row<t_server_list> FindServer(const std::string& server_code);
std::string GetServerName(const std::string& server_code);
std::string GetServerName(int server_code);

}  // namespace AppNetworkSystem
