#include "game/app/AppManager.h"

#include "engine/device/Device.h"
#include "game/app/AppExceptionManager.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalFunctions.h"
#include "game/app/SoundManager.h"
#include "game/battle/StageCharSystem.h"
#include "game/data/GameDataSystem.h"
#include "game/net/AppNetworkSystem.h"
#include "game/tutorial/TeachingManager.h"

void AppManager::BackToLoginStage() {
  // What is broken in one room must not keep the player from leaving.
  const auto leave = [](auto... steps) { (AppExceptionManager::Try(steps), ...); };
  EngineTimeScale::SetTimeScaleToBase();  // in a paused fight no timed call would come, so no login either
  leave(SoundManager::StopAllSound, SoundManager::StopBGM);
  leave(TeachingManager::ForceEnd, TeachingManager::ForceClear, TeachingManager::Close,
        TeachingManager::ClearFuncCache);
  leave(GameDataSystem::StopUpdate, StageCharSystem::Release, AppNetworkSystem::StopUpdate,
        AppNetworkSystem::ResetRequests);
  for (const auto event : {GameEventDef::CHAT_ROOM_INITIAL, GameEventDef::CHAT_ROOM_MAIN_SYSTEM_HIDE}) {
    leave([event] { dispatchEvent(event); });
  }
  leave(HideLoadingIndicator);
  GameGlobalFunctions::ApplicationLoadLevel("ReadyToLoginStage");
}

void AppManager::ShowLoadingIndicator() { dispatchEvent(GameEventDef::SHOW_LOADING_INDICATOR); }
void AppManager::HideLoadingIndicator() { dispatchEvent(GameEventDef::HIDE_LOADING_INDICATOR); }

bool AppManager::CheckNetworkReachable() {
  const auto network = Device::Reachable();
  s_wifi_reachable = network == Device::Network::kLocal;
  return network != Device::Network::kNone;
}

std::string AppManager::GetDeviceID() { return Device::UniqueId(); }

namespace AppStaticSceneObjects {

namespace {
std::map<std::string, Ref<SceneObject>> s_StaticSceneObjects;
}

void Register(const Ref<SceneObject>& go) {
  if (go) s_StaticSceneObjects.emplace(go->name, go);
}
void UnRegister(const std::string& go_name) { s_StaticSceneObjects.erase(go_name); }

void SendMessage(const std::string& go_name, const std::string& func_name) {
  const auto found = s_StaticSceneObjects.find(go_name);
  if (found == s_StaticSceneObjects.end()) return;
  if (const auto go = found->second) {
    go->Send(func_name);
  } else {
    s_StaticSceneObjects.erase(found);
  }
}

}  // namespace AppStaticSceneObjects
