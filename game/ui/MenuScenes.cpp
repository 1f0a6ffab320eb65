/*
 * Loads the scenes of screens on demand and lets old ones go. Awake ties events to scene names;
 * such an event reaches ShowMenu, which brings a scene already there to the front, queues the
 * event while another scene loads, or starts LoadMenu. AttachMenu then files the new root under
 * its scene name, and after it EndAsyncLoadMenuFromStage sends the event once more, since the new
 * screens were not there to hear it. m_loading_scene_name is the lock: as long as it is filled, no
 * second scene starts.
 */
#include "game/ui/MenuScenes.h"

#include "engine/core/Scenes.h"
#include "game/app/AppManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/assets/CachedTextureLoader.h"
#include "game/net/AsTap.h"
#include "game/ui/AutoAttachToMainMenu.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"

REGISTER(MenuScenes)

void MenuScenes::Awake() {
  instance = this;
  // Without this setting nothing is listened to, and no scene is loaded by an event.
  if (!MenuManager::instance->m_EnableLoadLevelForMenu) return;
  for (const auto& row : MenuManager::instance->m_menu_stage_data) {
    if (row.m_menu_engine_name.empty() || !row.m_enabled) continue;
    for (const auto& name : row.m_GameEventForShow) {
      const auto event = GameEventManager::ConvertEventDef(name);
      // A name that stands for no known event is passed over; the other names of the row still
      // count.
      if (event == GameEventDef::UNDEFINED) continue;
      m_show_menu_event_dict[event] = row.m_menu_engine_name;
      Listen(this, event, &MenuScenes::OnShowMenuEvent);
    }
  }
}

void MenuScenes::OnShowMenuEvent(GameEvent& evt) {
  // A copy is kept together with the number of the frame, so OpeningEvent can tell others in this
  // same frame what opens, and gives nothing from the next frame on.
  m_opening_event = std::make_shared<const GameEvent>(evt);
  m_opened_at = Time::frame;
  if (const auto found = m_show_menu_event_dict.find(evt.m_name); found != m_show_menu_event_dict.end()) {
    ShowMenu(found->second, evt);
  }
}

void MenuScenes::ShowMenu(const std::string& scene, const GameEvent& evt) {
  if (const auto root = GetMenuAnchor(scene)) {               // its screens heard the event, too
    root->SetSiblingIndex(root->parent()->childCount() - 1);  // over the screen that they were opened from
    // Moves the scene to the end as the one seen last: with A, B, C and a call for A the order
    // becomes B, C, A. A scene that is not in the history is not added here.
    if (std::erase(m_menu_showing_history, scene)) m_menu_showing_history.push_back(scene);
    return;
  }
  // One scene at a time, because the name, the event and the attaching all rest on single fields.
  // The event waits for EndAsyncLoadMenuFromStage.
  if (IsMenuUIStillLoading()) {
    m_queue_show_menu_events.push_back(evt);
    return;
  }
  // Comes before the loading, so that old screens make room before the new one arrives.
  SaveMenuShowingHistory(scene);
  const auto is_it = [&](const MenuStageData& row) { return row.m_menu_engine_name == scene; };
  if (std::ranges::none_of(MenuManager::instance->m_menu_stage_data, is_it)) return;
  // From here on IsMenuUIStillLoading is true, until AttachMenu or the failure branch of LoadMenu
  // clears the name.
  m_loading_scene_name = scene;
  m_show_menu_event.emplace(evt);
  dispatchEvent(GameEventDef::MAIN_MENU_TOP_UI_CO_SHOW);
  StartRoutine(LoadMenu());
}

Routine MenuScenes::LoadMenu() {
  const auto loading = Scenes::LoadAdditive(m_loading_scene_name, true);
  while (loading->progress < 0.9f) co_await EndOfFrame();
  co_await EndOfFrame();
  loading->hold = false;
  while (!loading->done) co_await EndOfFrame();
  // A scene that is missing, or attaches nothing, must not keep the others out.
  if (m_loading_scene_name != loading->name || SceneObject::FindComponent<AutoAttachToMainMenu>()) co_return;
  // Reached when the name is still waiting and no component that would attach the screen is found.
  // Name and event are cleared first, so the call below repeats nothing and goes on to the queue.
  LogError("the scene \"" + loading->name + "\" brings no screen");
  m_loading_scene_name.clear();
  m_show_menu_event.reset();
  EndAsyncLoadMenuFromStage();
}

void MenuScenes::AttachMenu(const Ref<SceneObject>& root) {
  if (!root) return;
  // Remembered before the root moves, so that the old parent can be destroyed if the move leaves
  // it empty.
  const auto left = root->parent();
  root->AttachTo(MenuManager::instance->menu_root_node);
  if (left && left->childCount() == 0) left->Destroy();
  // The name is the key here, so it is cleared only after this line.
  m_menu_anchor_dict[m_loading_scene_name] = root;
  m_loading_scene_name.clear();
}

void MenuScenes::EndAsyncLoadMenuFromStage() {
  // A screen that fails to open must not keep the cover over the lobby.
  if (auto shown = std::exchange(m_show_menu_event, std::nullopt)) {
    const AsTap touches_wait;
    Guard(*this, "ShowMenu", [&] { dispatchEvent(*shown); });
  }
  dispatchEvent(GameEventDef::MAIN_MENU_TOP_UI_CO_HIDE);
  if (m_queue_show_menu_events.empty()) return;
  // Copied and taken out before it is sent, because its listeners may put new events into the same
  // queue.
  GameEvent next = m_queue_show_menu_events.front();
  m_queue_show_menu_events.pop_front();
  dispatchEvent(next);
}

void MenuScenes::SaveMenuShowingHistory(const std::string& scene) {
  std::erase(m_menu_showing_history, scene);
  m_menu_showing_history.push_back(scene);
  // At least 1, even if the setting is 0 or less, since the scene just added has to stay. With a
  // limit of 3 and A, B, C, D, A goes; if the way back still needs A, B goes instead.
  const std::size_t most = std::max(GameGlobalVariables::m_reserveMenuResCnt, 1);
  if (m_menu_showing_history.size() <= most) return;
  while (m_menu_showing_history.size() > most && ReleaseOldestMenu()) continue;
  CachedTextureLoader::ReleaseCached();
}

// Screens that the way back leads to stay, and so does the scene that is about to come.
bool MenuScenes::ReleaseOldestMenu() {
  const auto is_free = [this](const std::string& scene) { return !MenuManager::IsAnyMenuBelow(GetMenuAnchor(scene)); };
  // The last entry is left out of the search. The caller sees to it that there are at least two
  // entries, so the end of the range is valid.
  const auto oldest = std::find_if(m_menu_showing_history.begin(), m_menu_showing_history.end() - 1, is_free);
  if (oldest == m_menu_showing_history.end() - 1) return false;
  // A copy, since erasing the entry makes the iterator useless.
  const auto scene = *oldest;
  m_menu_showing_history.erase(oldest);
  const auto root = GetMenuAnchor(scene);
  m_menu_anchor_dict.erase(scene);
  // An entry without a root, such as a scene that failed to load, still counts as released: the
  // history has become shorter.
  if (!root) return true;
  root->Destroy();
  ++m_MenuDestroyCounter;
  return true;
}

void MenuScenes::LateUpdate() {
  // Several screens destroyed in one frame lead to one call, not to one for each.
  if (std::exchange(m_MenuDestroyCounter, 0) > 0) AppManager::IncreaseMemoryCheckPoints();
  m_fMemoryCollectTime += Time::delta;
  if (m_fMemoryCollectTime < 5) return;
  m_fMemoryCollectTime = 0;
  // Looked at each time the clock reaches 5. Four points are not enough; with the fifth the
  // textures are released and the count starts again.
  if (AppManager::m_memory_check_points <= 4) return;
  AppManager::m_memory_check_points = 0;
  CachedTextureLoader::ReleaseCached();
}
