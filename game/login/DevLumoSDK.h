// Players of the publisher Lumo: what the game asks of its login kit, and what the kit tells.
#pragma once

#include "game/game.h"

namespace DevLumoSDK {

// The player's hero of one server, as the publisher's pages show it.
struct RoleInfo {
  std::string serverId, serverName, roleId, roleName, roleLevel, balance, partyName, vipLevel;
};

void GetAppConfig();
void Login();
void Logout();  // ends the game, once the kit has answered
void ChangeAccount();
void SubmitRoleInfo(const RoleInfo& role);
void CreateRole(const RoleInfo& role);

}  // namespace DevLumoSDK

class DevLumoSDKTools : public Component {
  COMPONENT(DevLumoSDKTools, Component)
  // The kit calls these. A token may have more behind a "-", which is of no use here.
  OPERATION(kLumoCPLoginNotification, std::string token);
  OPERATION(kLumoCPLogoutNotification, std::string);
  OPERATION(kLumoCPLeavePlatformNotification, std::string);
  OPERATION(kLumoCPChangeAccountNotification, std::string token);
  OPERATION(kLumoCPGetAppConfigNotification, std::string config);  // the game's id, "-", the channel's
};
