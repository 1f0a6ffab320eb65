// Where the portal and the content server are, and what the client shares with the game servers. The settings asset of
// the same name fills it.
#pragma once

#include "game/game.h"

struct ServerSetting {
  RECORD(ServerSetting)
  FIELD(std::string, description);
  FIELD(std::string, host) = "127.0.0.1";
  FIELD(std::string, host_protocol_base) = "http";
  FIELD(std::string, web_root) = "arpg0930";
  FIELD(int, port) = 80;
  FIELD(std::string, route_php) = "route2.php";
  FIELD(std::string, server_list_php) = "server.php";
  FIELD(std::string, news_php) = "news.php";
  FIELD(std::string, exception_php) = "exception_report.php";
  FIELD(std::string, cdn_host) = "127.0.0.1";
  FIELD(std::string, cdn_protocol_base) = "http";
  FIELD(std::string, cdn_web_root) = "arpg0930/resources";
  FIELD(int, cdn_port) = 80;
  FIELD(std::string, cdn);  // a content host that takes the place of the default one
  // The payload cipher's, 32 characters each.
  FIELD(std::string, default_key);
  FIELD(std::string, chain_start);
  // Of the answers that are kept on the device.
  FIELD(std::string, cache_password);

  // The one of this run. `./play --server` and tests change it before the first scene.
  static ServerSetting& Get();

  std::string GetServerListUrl() const;
  std::string GetNewsUrl() const;
  std::string GetUpdaterUrlBase(const std::string& platform) const;
  static std::string BuildHostUrl(const std::string& protocol, const std::string& host, const std::string& port,
                                  const std::string& web_root, const std::string& php);
};
