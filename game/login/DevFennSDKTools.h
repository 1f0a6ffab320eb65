// Players of the store Fenn, whose login kit only some devices have.
#pragma once

#include "game/login/NativeSdk.h"

class DevFennSDKTools : public Component {
  COMPONENT(DevFennSDKTools, Component)
  static void InitSDK();  // the kit then signs the player in
  static void Login();
  static void Logout();
  static void ShowCenter();
  static int LoginState();
  static void TokenVerifyCallBack(int paramIsSuccess);  // whether the game server has taken the token

  // The kit calls these.
  OPERATION(U3D_fennDylibLoadSucceedCallBack);
  OPERATION(U3D_fennLoginSuccessCallBack, std::string paramNoti);  // the token
  OPERATION(U3D_fennLogOffCallBack);

 private:
  static std::string Call(const std::string& function, const NativeSdk::Arguments& arguments = {});
};
