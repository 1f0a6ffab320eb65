/*
 * Keeps callbacks by name for one fighter and calls them when that name is dispatched. Init enters
 * the bus in a global table under the fighter's object, and Release takes it out and forgets the
 * callbacks. DispatchMessage goes through that table, so a caller needs only the object.
 */
#include "game/battle/CharGameEventMgr.h"

#include <unordered_map>

REGISTER(CharGameEventMgr)

void CharGameEventMgr::Init() { GlobalCharGameEventMgr::RegisterCharEventMgr(&object(), this); }

void CharGameEventMgr::Release() {
  GlobalCharGameEventMgr::RemoveCharEventMgr(&object());
  m_EventPool.clear();
}

void CharGameEventMgr::RegisterFunction(const std::string& name, const Function& function) {
  // Equal functions are not merged: one registered twice is called twice and has to be removed
  // twice.
  m_EventPool[name].push_back(function);
}

void CharGameEventMgr::UnRegisterFunction(const std::string& name, const Function& function) {
  const auto found = m_EventPool.find(name);
  if (found == m_EventPool.end()) return;
  auto& functions = found->second;
  const auto last = std::find(functions.rbegin(), functions.rend(), function);
  // The base of a reverse iterator lies one place behind the element it stands for, hence the step
  // before the erase.
  if (last != functions.rend()) functions.erase(std::next(last).base());
}

void CharGameEventMgr::DispatchFunction(const std::string& name, const Argument& argument) {
  const auto found = m_EventPool.find(name);
  if (found == m_EventPool.end()) return;
  const auto functions = found->second;  // a copy: whoever is called may register and remove
  for (auto& function : functions) Guard(*this, name.c_str(), [&] { function(argument); });
}

namespace GlobalCharGameEventMgr {

namespace {
// Created with new and never deleted, so it outlasts the other statics, and a fighter destroyed at
// exit can still take himself out.
auto& m_MgrPool = *new std::unordered_map<Ref<SceneObject>, Ref<CharGameEventMgr>>;
}  // namespace

void RegisterCharEventMgr(const Ref<SceneObject>& character, const Ref<CharGameEventMgr>& manager) {
  m_MgrPool.emplace(character, manager);
}

void RemoveCharEventMgr(const Ref<SceneObject>& character) { m_MgrPool.erase(character); }

void DispatchMessage(const Ref<SceneObject>& character, const std::string& name, const Argument& argument) {
  if (!character) return;
  const auto found = m_MgrPool.find(character);
  if (found != m_MgrPool.end() && found->second) found->second->DispatchFunction(name, argument);
}

void Release() { m_MgrPool.clear(); }

}  // namespace GlobalCharGameEventMgr
