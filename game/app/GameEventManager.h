// The bus through which screens, fighters and managers talk without knowing each other.
#pragma once

#include "game/app/GameEventDef.h"
#include "game/game.h"

using _GameEventCallback = Callback<>;

// Which fields an event carries is agreed between its sender and its listeners.
struct GameEventData {
  int id = 0;  // a free number: a menu, a force, a team
  int iData = 0;
  int iValue = 0;
  float fData = 0;
  float fValue = 0;
  std::string strData;
  std::string strLog;
  Vec3 pos{0};
  bool bData = false;
  bool bFlag = false;
  Ref<SceneObject> gameObj;
  Ref<SceneObject> gameObj2;
  Ref<SceneObject> trans;
  Ref<SceneObject> trans2;
  List<int> iDataArray;
  List<std::string> strDataArray;
  _GameEventCallback btn_yes_callback;
  _GameEventCallback btn_no_callback;
  _GameEventCallback event_callback;
};

// All listeners get the same object.
struct GameEvent : GameEventData {
  explicit GameEvent(EventName name, GameEventData data = {}) : GameEventData(std::move(data)), m_name(name) {}
  const EventName m_name;
};

// An event with nothing but a list of objects.
struct GameEventEx {
  GameEventEx(EventName name, std::vector<Ref<Object>> params) : m_name(name), m_Params(std::move(params)) {}
  int id = 0;
  const EventName m_name;
  std::vector<Ref<Object>> m_Params;
};

namespace GameEventManager {

enum GameEventType { GAME_EVENT, GAME_EVENT_EX };
using FGameEventCallbackFunc = Callback<GameEvent&>;
using FGameEventCallbackFuncEx = Callback<GameEventEx&>;

// Listeners of the scene go when another one replaces it; persistent ones (bStatic) stay for the whole run.
void addEventListener(EventName event_name, FGameEventCallbackFunc func, bool bStatic);
void addEventListener(EventName event_name, FGameEventCallbackFuncEx func, bool bStatic);
void removeEventListener(EventName event_name, const FGameEventCallbackFunc& func);
void removeEventListener(EventName event_name, const FGameEventCallbackFunc& func, bool bStatic);
void removeEventListener(EventName event_name, const FGameEventCallbackFuncEx& func);
void removeEventListener(EventName event_name, const FGameEventCallbackFuncEx& func, bool bStatic);

// Calls all listeners before it returns: persistent ones first, then the scene's, each in the order of registration.
void dispatchEvent(GameEvent& evt);
inline void dispatchEvent(GameEvent&& evt) { dispatchEvent(evt); }
// dispatchEvent(Event::TEAM_MENU_SHOW, {.iData = 1})
inline void dispatchEvent(EventName name, GameEventData data = {}) { dispatchEvent(GameEvent(name, std::move(data))); }
void dispatchEvent(GameEventEx& evt);
inline void dispatchEvent(GameEventEx&& evt) { dispatchEvent(evt); }
void dispatchEventByName(EventName evt_name, GameEventType type = GAME_EVENT);
void dispatchEventByString(const std::string& evt_string, GameEventType type = GAME_EVENT);
// UNDEFINED for a text that names none.
EventName ConvertEventDef(const std::string& evt_string);

void ResetCallbackPool();
inline std::vector<std::string> m_debug_logs;  // GameEventDebugLogs shows them until the next scene

}  // namespace GameEventManager

using GameEventManager::dispatchEvent;

// Listen(this, Event::TEAM_MENU_SHOW, &TeamMenu::OnShow): as long as the scene lasts, or for the whole run.
template <class T, class Owner>
void Listen(T* self, EventName event, void (Owner::*handler)(GameEvent&), bool persistent = false) {
  GameEventManager::addEventListener(event, GameEventManager::FGameEventCallbackFunc(self, handler), persistent);
}
// For handlers that don't look at the event, and for lambdas.
template <class T, class Owner>
void Listen(T* self, EventName event, void (Owner::*handler)(), bool persistent = false) {
  Listen(
      self, event, [self, handler](GameEvent&) { (self->*handler)(); }, persistent);
}
template <class T, std::invocable<GameEvent&> F>
void Listen(T* self, EventName event, F handler, bool persistent = false) {
  GameEventManager::addEventListener(event, GameEventManager::FGameEventCallbackFunc(self, handler), persistent);
}
