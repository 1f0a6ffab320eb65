// By which the parts of a fighter, and all who know him, call each other by name.
#pragma once

#include "game/game.h"

// A fighter's bus. Who answers a name, and whether anybody does, is not the caller's concern.
class CharGameEventMgr : public Component {
  COMPONENT(CharGameEventMgr, Component)
  using Function = Callback<const Argument&>;

  // From here on GlobalCharGameEventMgr finds it. Called by who makes the fighter.
  void Init();
  void Release();

  void RegisterFunction(const std::string& name, const Function& function);
  void UnRegisterFunction(const std::string& name, const Function& function);  // the last one that is equal
  // Calls all who are registered at this moment, in their order, before it returns.
  void DispatchFunction(const std::string& name, const Argument& argument = {});

 private:
  void OnDestroy() override { Release(); }
  std::map<std::string, std::vector<Function>, std::less<>> m_EventPool;
};

// Finds the bus of a fighter.
namespace GlobalCharGameEventMgr {

void RegisterCharEventMgr(const Ref<SceneObject>& character, const Ref<CharGameEventMgr>& manager);  // the first stays
void RemoveCharEventMgr(const Ref<SceneObject>& character);
// Nothing happens for a fighter that is gone or has no bus.
void DispatchMessage(const Ref<SceneObject>& character, const std::string& name, const Argument& argument = {});
void Release();

}  // namespace GlobalCharGameEventMgr
