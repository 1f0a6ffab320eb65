/*
 * Keeps the stack of open screens, the small windows over them and the callbacks by which a screen
 * handles going back itself. Going back hides the top screen and shows the one below, or the main
 * menu when none is left. The lists and callbacks are static and outlive the MenuManager, so they
 * have to be emptied explicitly, as ReturnToMainMenu does.
 */
#include "game/ui/MenuManager.h"

#include "engine/ui/Listeners.h"
#include "game/app/AppManager.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/MenuSoundManager.h"
#include "game/tutorial/GameEventDef_tutorial.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuScenes.h"

REGISTER(MenuManager)

// What was to open after a fight is another player's business.
static const bool ends = AppManager::AtBackToLogin({[] {
  MenuManager::SetInitMenu({});
  MenuManager::m_CheckForAdventureEvent = false;
}});

void MenuManager::ForgetCallbacks() {
  m_callback = {};
  m_gameObj_of_callback = nullptr;
  m_leave_menu_callback = {};
}

void MenuManager::ForgetScreens() {
  RemoveAllPopupMenu();
  m_showing_menus.clear();
}

// ---- The stack

void MenuManager::AddToPopupMenuList(const Ref<SceneObject>& root, bool check_same) {
  const auto by = MenuScenes::instance ? MenuScenes::instance->OpeningEvent() : nullptr;
  // Compares with the top alone: a root that lies deeper is pushed a second time.
  if (check_same && IsAnyMenuInPopupList() && m_popup_menu_list.back().root == root) {
    if (by) m_popup_menu_list.back().by = by;
    return;
  }
  // Marks the earlier entries of this root before the new one is added, which so stays unmarked.
  // BackToLastPopupMenu relies on the mark.
  for (auto& menu : m_popup_menu_list) menu.again |= menu.root == root;
  m_popup_menu_list.push_back({root, by});
}

bool MenuManager::CheckAnchorInMenuList(const Ref<SceneObject>& root) {
  return std::ranges::find(m_popup_menu_list, root, &Opened::root) != m_popup_menu_list.end();
}

// An object counts as below itself. With a null top the climb would end in null and yield true, so
// IsAnyMenuBelow rules that out first.
static bool IsBelow(Ref<SceneObject> object, const Ref<SceneObject>& top) {
  while (object && object != top) object = object->parent();
  return object == top;
}

bool MenuManager::IsAnyMenuBelow(const Ref<SceneObject>& root) {
  return root &&
         std::ranges::any_of(m_popup_menu_list, [&](auto& menu) { return menu.root && IsBelow(menu.root, root); });
}

void MenuManager::TurnOffLastPopupMenu(bool bRemoveFlag) {
  ForgetCallbacks();
  if (m_popup_menu_list.empty()) return;
  const auto top = m_popup_menu_list.back().root;
  if (!top) return;
  // Removed before "HideMenu" is sent, so the screen no longer finds this entry while it closes.
  // Without the flag it stays on the stack, though hidden.
  if (bRemoveFlag) m_popup_menu_list.pop_back();
  top->Send("HideMenu");
}

void MenuManager::Forget(const Ref<SceneObject>& root) {
  const auto is_it = [&](auto& menu) { return menu.root == root; };
  // Goes home only if this call took the last screen away; a root that wasn't on the stack changes
  // nothing.
  if (std::erase_if(m_popup_menu_list, is_it) > 0 && m_popup_menu_list.empty() && instance)
    instance->ReturnToMainMenu();
}

void MenuManager::BackToLastPopupMenu() {
  if (m_iLockEscapeCnt > 0) return;
  if (m_popup_menu_list.size() < 2) return ReturnToMainMenu();
  const auto top = m_popup_menu_list.back().root;
  if (top && top->tag == "no_escape") return;
  m_popup_menu_list.pop_back();
  if (top) top->Send("HideMenu");
  dispatchEvent(GameEventDef::MAIN_BOTTOM_MENU_RESET);
  // A copy, because the entry itself may be popped below.
  const auto next = m_popup_menu_list.back();
  // The same root has shown something else since, so making it visible isn't enough. If A opens
  // for hero 1, then B, then A for hero 2, going back twice reaches the first A, whose own event
  // is sent again to bring hero 1 back.
  if (next.root && next.again && next.by) {
    m_popup_menu_list.pop_back();  // it enters itself anew
    dispatchEvent(GameEvent(*next.by));
  } else if (next.root) {
    next.root->SetActive(true);
    next.root->Send("ShowMenu");
  } else {
    ReturnToMainMenu();
  }
  dispatchEvent(GameEventDef::SALESMAN_CLOSE);
  dispatchEvent(GameEventDef::CHAT_ROOM_MAIN_BTN_SHOW);
}

void MenuManager::ReturnToMainMenu() {
  const auto screens = m_popup_menu_list;  // some push another one while they close
  for (auto screen = screens.rbegin(); screen != screens.rend(); ++screen) {
    if (screen->root) screen->root->Send("HideMenu");
  }
  // Also drops what was pushed while the screens closed, which the copy above doesn't contain.
  RemoveAllPopupMenu();
  m_showing_menus.clear();
  ForgetCallbacks();
  GameGlobalMode::SetupGameMode(GameMode::UI_MODE, 1);
  if (const auto sounds = MenuSoundManager::instance) {
    sounds->ClearSpecialBGM(false);
    sounds->RestartBGM();
  }
  for (const auto event : {GameEventDef::MAIN_MENU_SHOW, GameEventDef::MAIN_MENU_BG_SHOW, GameEventDef::MENU_UI_BG_HIDE,
                           GameEventDef::SALESMAN_CLOSE, GameEventDef::CHAT_ROOM_MAIN_BTN_SHOW}) {
    dispatchEvent(event);
  }
  dispatchEvent(GameEventDef::MAIN_BOTTOM_MENU_RESET, {.bFlag = true});  // nothing is open
  // Raises ended_locks too, so an EscapeLock taken earlier can't undo a newer lock when it is
  // released.
  EndLocks();
  AutoDisplayActivityMenu();
}

// ---- Small windows

void MenuManager::AddShowingMenu(const std::string& name, const Callback<>& escape) {
  // Keeps each name once; the newer callback replaces the older and goes to the end.
  RemoveShowingMenu(name);
  m_showing_menus.emplace_back(name, escape);
}
void MenuManager::RemoveShowingMenu(const std::string& name) {
  std::erase_if(m_showing_menus, [&](const auto& menu) { return menu.first == name; });
}

void MenuManager::HideShowingMenu() {
  Listeners<> windows;  // one may open the next
  // Collected first, as the callbacks may change m_showing_menus. The entries themselves stay
  // until RemoveShowingMenu or a general clearing.
  for (const auto& [name, escape] : m_showing_menus) windows.Add(escape);
  windows.Call("HideShowingMenu");
}

// ---- Going back within a screen

void MenuManager::RegisterBackCallback(const Ref<Object>& owner, const Callback<>& callback, bool isMany) {
  m_gameObj_of_callback = owner;
  m_callback = callback;
  // One plain call and two with isMany give 2, so the callback runs three times: at 2, at 1, and
  // at 0, when it is dropped.
  m_MostNum = isMany ? m_MostNum + 1 : 0;
}

bool MenuManager::ExecuteMenuCallback() {
  // True means that the step back is dealt with, so while locked it is swallowed without any
  // effect.
  if (m_iLockEscapeCnt > 0) return true;
  if (!m_callback || !m_gameObj_of_callback) return false;
  if (m_MostNum > 0) {
    // Lowered before the call, so a callback that registers again with isMany gets its count back.
    --m_MostNum;
    m_callback();
  } else {
    m_callback();
    m_callback = {};
    m_gameObj_of_callback = nullptr;
  }
  return true;
}

bool MenuManager::ExecuteLeaveMenuCallback() {
  bool leaves = true;
  m_leave_menu_callback(leaves);
  return leaves;
}
