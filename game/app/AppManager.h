// What the whole application can do: chief of all, the way back to login from anywhere.
#pragma once

#include "game/game.h"

namespace AppManager {

inline int m_memory_check_points = 0;  // frames with destroyed screens since the caches were last released

// Ends whatever runs, a paused fight too.
void BackToLoginStage();
// Who has something to end enters here how. What is broken in one room must not keep the player from leaving.
bool AtBackToLogin(std::initializer_list<void (*)()> steps);
void ShowLoadingIndicator();
void HideLoadingIndicator();
inline void IncreaseMemoryCheckPoints() { ++m_memory_check_points; }
bool CheckNetworkReachable();
std::string GetDeviceID();

}  // namespace AppManager

// Scene objects that others reach by name without knowing them.
namespace AppStaticSceneObjects {

void Register(const Ref<SceneObject>& go);  // the first of a name stays
void UnRegister(const std::string& go_name);
void SendMessage(const std::string& go_name, const std::string& func_name);

}  // namespace AppStaticSceneObjects
