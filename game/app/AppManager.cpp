/*
 * Leads back to the login stage from anywhere, and passes messages to scene objects by name. Other
 * code adds its ending steps through AtBackToLogin. BackToLoginStage runs them in the order they
 * were added, after the sound is stopped and before the level loads, each guarded so that a
 * failure is reported and the next step still runs.
 */
#include "game/app/AppManager.h"

#include "engine/device/Device.h"
#include "game/app/AppExceptionManager.h"
#include "game/app/GameEventDef_app.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalFunctions.h"
#include "game/app/SoundManager.h"

// The list is made on first use, so it exists even when a global's initializer in another source
// file is the first to add a step.
static std::vector<void (*)()>& LastSteps() {
  static std::vector<void (*)()> steps;
  return steps;
}

// The result is constant, so a call can initialize a global and thereby run at program start.
bool AppManager::AtBackToLogin(std::initializer_list<void (*)()> steps) {
  LastSteps().insert(LastSteps().end(), steps);
  return true;
}

void AppManager::BackToLoginStage() {
  EngineTimeScale::SetTimeScaleToBase();  // in a paused fight no timed call would come, so no login either
  AppExceptionManager::Try(SoundManager::StopAllSound);
  AppExceptionManager::Try(SoundManager::StopBGM);
  for (const auto step : LastSteps()) AppExceptionManager::Try(step);
  for (const auto event : {GameEventDef::CHAT_ROOM_INITIAL, GameEventDef::CHAT_ROOM_MAIN_SYSTEM_HIDE}) {
    AppExceptionManager::Try([event] { dispatchEvent(event); });
  }
  AppExceptionManager::Try(HideLoadingIndicator);
  GameGlobalFunctions::ApplicationLoadLevel("ReadyToLoginStage");
}

void AppManager::ShowLoadingIndicator() { dispatchEvent(GameEventDef::SHOW_LOADING_INDICATOR); }
void AppManager::HideLoadingIndicator() { dispatchEvent(GameEventDef::HIDE_LOADING_INDICATOR); }

bool AppManager::CheckNetworkReachable() { return Device::Reachable() != Device::Network::kNone; }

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
    // An entry whose object is gone is removed at the first message to it, which frees the name
    // for a later Register.
    s_StaticSceneObjects.erase(found);
  }
}

}  // namespace AppStaticSceneObjects
