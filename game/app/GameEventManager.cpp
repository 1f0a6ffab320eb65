/*
 * Keeps the listeners of each event in two pools, persistent and scene, and calls them directly
 * when it is dispatched. GameEvent and GameEventEx have pools of their own, so a listener to one
 * kind doesn't hear the other under the same name. Names are gathered as they are declared, which
 * lets a text be turned into an event. To remove a listener, pass an equal callback and, where
 * bStatic is given, the pool it was added to.
 */
#include "game/app/GameEventManager.h"

#include <map>
#include <set>

// All that are declared.
static std::set<std::string_view>& Names() {
  // Made on first use, because the EVENT constants of different files call Declare at start-up in
  // no fixed order, and never destroyed.
  static auto& names = *new std::set<std::string_view>;
  return names;
}

// Only a view of the text is kept, so it must last for the whole run, as the literal from EVENT
// does. A name declared again gets the first view.
EventName GameEventDef::Declare(const char* name) { return {*Names().insert(name).first}; }

namespace GameEventManager {

namespace {

template <class Event> struct Pools {
  using Func = Callback<Event&>;
  // The lists stay where they are, once made: a dispatch may be walking them.
  std::map<EventName, std::vector<Func>> persistent, scene;

  void Add(EventName name, Func func, bool bStatic) {
    auto& list = (bStatic ? persistent : scene)[name];
    // An equal callback is taken once per pool, but may stand in both.
    if (func && std::ranges::find(list, func) == list.end()) list.push_back(std::move(func));
  }
  void Remove(EventName name, const Func& func, bool bStatic) {
    auto& pool = bStatic ? persistent : scene;
    if (auto found = pool.find(name); found != pool.end()) std::erase(found->second, func);
  }
  // By position, with the length read anew before each call: who is added meanwhile is called, too.
  void Dispatch(Event& evt) {
    for (auto* pool : {&persistent, &scene}) {
      const auto found = pool->find(evt.m_name);
      if (found == pool->end()) continue;
      auto& list = found->second;
      for (std::size_t i = 0; i < list.size(); ++i) list[i](evt);
    }
  }
};
auto& events = *new Pools<GameEvent>;
auto& events_ex = *new Pools<GameEventEx>;

}  // namespace

void addEventListener(EventName name, FGameEventCallbackFunc func, bool bStatic) {
  events.Add(name, std::move(func), bStatic);
}
void addEventListener(EventName name, FGameEventCallbackFuncEx func, bool bStatic) {
  events_ex.Add(name, std::move(func), bStatic);
}

void removeEventListener(EventName name, const FGameEventCallbackFunc& func, bool bStatic) {
  events.Remove(name, func, bStatic);
}
void removeEventListener(EventName name, const FGameEventCallbackFuncEx& func, bool bStatic) {
  events_ex.Remove(name, func, bStatic);
}
void removeEventListener(EventName name, const FGameEventCallbackFunc& func) {
  for (const bool bStatic : {true, false}) events.Remove(name, func, bStatic);
}
void removeEventListener(EventName name, const FGameEventCallbackFuncEx& func) {
  for (const bool bStatic : {true, false}) events_ex.Remove(name, func, bStatic);
}

void dispatchEvent(GameEvent& evt) { events.Dispatch(evt); }
void dispatchEvent(GameEventEx& evt) { events_ex.Dispatch(evt); }

void dispatchEventByName(EventName evt_name, GameEventType type) {
  if (type == GAME_EVENT) dispatchEvent(GameEvent(evt_name));
  if (type == GAME_EVENT_EX) dispatchEvent(GameEventEx(evt_name, {}));
}

void dispatchEventByString(const std::string& evt_string, GameEventType type) {
  const EventName name = ConvertEventDef(evt_string);
  if (name != GameEventDef::UNDEFINED) dispatchEventByName(name, type);
}

EventName ConvertEventDef(const std::string& evt_string) {
  const auto found = Names().find(evt_string);
  // The result views the stored name, not evt_string, which may be gone sooner.
  return found == Names().end() ? GameEventDef::UNDEFINED : EventName{*found};
}

void ResetCallbackPool() {
  // Emptied, not erased: if a listener changes the scene, the dispatch that called it still refers
  // to its list, finds length 0 and stops.
  for (auto& [name, list] : events.scene) list.clear();
  m_debug_logs.clear();
}

}  // namespace GameEventManager
