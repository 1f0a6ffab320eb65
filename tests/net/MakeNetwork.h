#pragma once

#include "game/net/AppNetworkHandlerManager.h"
#include "game/net/AppNetworkSystem_servers.h"
#include "game/net/AppSecurity.h"
#include "game/net/ServerSetting.h"
#include "game/net/WebRequestDispatcher.h"
#include "peer/Server.h"

// Makes the network layer as the first scene does, and leads it to these stand-in servers.
inline void MakeNetwork(const peer::Server& server) {
  ServerSetting::Get().port = server.port();
  AppSecurity::Init();
  const auto object = SceneObject::Make("Network");
  object->KeepAcrossLoads();
  object->AddComponent<WebRequestDispatcher>();
  object->AddComponent<WebResponseDispatcher>();
  object->AddComponent<AppNetworkSystem::Facade>();
  object->AddComponent<AppNetworkHandlerManager>();
  auto row = std::make_shared<t_server_list>();
  row->server_ip = "127.0.0.1";
  row->server_port = std::to_string(server.port());
  row->server_web = ServerSetting::Get().web_root;
  AppNetworkSystem::SetupGameServer(row);
}
