// Players of the store Yurn, whose login kit only some devices have.
#pragma once

#include "game/game.h"

class DevYurnSDKTools : public Component {
  COMPONENT(DevYurnSDKTools, Component)
  static void initSDK();
  static void Login(int iflag);
  static void Logout(int iflag);
  static void LoginState();  // the kit answers with a call
  static std::string GetUid();
  static std::string GetToken();

  // The kit calls these.
  OPERATION(U3D_loginCallBack, std::string paramNoti);
  OPERATION(U3D_logOutCallBack);
  OPERATION(U3D_LoginState_CallBack, std::string paramNoti);
};
