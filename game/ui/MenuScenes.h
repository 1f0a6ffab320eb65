// Screens with scenes of their own: each scene comes when one of its screens is to be shown for the first time. The longest
// unseen ones go when there are too many.
#pragma once

#include <deque>

#include "engine/core/Time.h"
#include "game/app/GameEventManager.h"

class MenuScenes : public Component {
  COMPONENT(MenuScenes, Component)

  static inline Ref<MenuScenes> instance;
  static bool IsMenuUIStillLoading() { return instance && !instance->m_loading_scene_name.empty(); }

  void ShowMenu(const std::string& scene, const GameEvent& evt);
  // What opens screens in this frame, if anything does.
  std::shared_ptr<const GameEvent> OpeningEvent() const {
    return m_opened_at == Time::frame ? m_opening_event : nullptr;
  }
  void AttachMenu(const Ref<SceneObject>& root);
  void EndAsyncLoadMenuFromStage();
  Ref<SceneObject> GetMenuAnchor(const std::string& scene) const { return Lookup(m_menu_anchor_dict, scene); }

 private:
  void Awake() override;
  void LateUpdate() override;
  void OnShowMenuEvent(GameEvent& evt);
  Routine LoadMenu();
  void SaveMenuShowingHistory(const std::string& scene);
  bool ReleaseOldestMenu();  // false when all are needed

  std::map<EventName, std::string> m_show_menu_event_dict;
  std::map<std::string, Ref<SceneObject>> m_menu_anchor_dict;
  std::vector<std::string> m_menu_showing_history;  // the last one was seen last
  std::string m_loading_scene_name;
  std::optional<GameEvent> m_show_menu_event;        // what the scene on its way is to show
  std::shared_ptr<const GameEvent> m_opening_event;  // the last one
  long m_opened_at = 0;                              // in this frame
  std::deque<GameEvent> m_queue_show_menu_events;
  float m_fMemoryCollectTime = 0;
  int m_MenuDestroyCounter = 0;
};
