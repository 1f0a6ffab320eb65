// The lobby's screens: which ones lie on top of each other, and how the player gets back.
// MenuScenes brings those in that have scenes of their own, FightEntrance leads from here into a fight.
#pragma once

#include "engine/core/Scenes.h"
#include "game/app/GameEventManager.h"

// A scene of its own for a few screens. It comes when one of them is to be shown for the first time.
struct MenuStageData {
  RECORD(MenuStageData)
  FIELD(std::string, m_menu_engine_name);  // the scene
  FIELD(bool, m_enabled) = true;
  FIELD(std::vector<std::string>, m_GameEventForShow);  // "CHAR_LIST_SHOW": each event belongs to one scene
};

class MenuManager : public Component {
  COMPONENT(MenuManager, Component)
  FIELD(bool, m_EnableLoadLevelForMenu) = true;
  FIELD(bool, m_EnableLoadBackground3D) = true;
  FIELD(std::vector<MenuStageData>, m_menu_stage_data);
  FIELD(Ref<SceneObject>, menu_root_node);  // above the screens of all those scenes

  static inline Ref<MenuManager> instance;
  void Release() { object().root()->Destroy(); }

  // ---- Screens on top of the main menu. A screen's root answers to "ShowMenu" and "HideMenu".
  static void AddToPopupMenuList(const Ref<SceneObject>& root, bool check_same = false);
  static void TurnOffLastPopupMenu(bool bRemoveFlag);  // hides it; what comes next is the caller's business
  static void RemoveAllPopupMenu() { m_popup_menu_list.clear(); }
  static bool CheckAnchorInMenuList(const Ref<SceneObject>& root);
  static bool IsAnyMenuBelow(const Ref<SceneObject>& root);
  static bool IsAnyMenuInPopupList() { return !m_popup_menu_list.empty(); }
  // A screen that its own button has closed. The last one leads back to the main menu.
  static void Forget(const Ref<SceneObject>& root);
  void BackToLastPopupMenu();
  void ReturnToMainMenu();

  // ---- Small windows over them: the back key closes these first, by what each one has left here.
  static void AddShowingMenu(const std::string& name, const Callback<>& escape);
  static void RemoveShowingMenu(const std::string& name);
  static int GetShowingMenuCnt() { return static_cast<int>(m_showing_menus.size()); }
  static void HideShowingMenu();

  // ---- What a screen does itself when the player goes back
  // Instead of closing it: once, or one time more with each call that says so.
  static void RegisterBackCallback(const Ref<Object>& owner, const Callback<>& callback, bool isMany = false);
  static void RegisterClear() { m_MostNum = 0; }
  static bool ExecuteMenuCallback();
  // Asked before it is left, and before a window comes over it. Who sets the flag to false keeps the player there.
  static void RegisterLeaveCallback(const Callback<bool&>& callback) { m_leave_menu_callback = callback; }
  static bool ExecuteLeaveMenuCallback();

  // While anybody holds it, nothing goes back. Components had better keep an EscapeLock.
  static void LockEscape() { ++m_iLockEscapeCnt; }
  static void UnLockEscape() { m_iLockEscapeCnt = std::max(m_iLockEscapeCnt - 1, 0); }
  // Whoever holds one has been left in the middle of something.
  static void EndLocks() { m_iLockEscapeCnt = 0, ++ended_locks; }
  static inline int ended_locks = 0;  // how often

  // ---- Coming into the lobby
  bool instantiateFinished() const { return m_bInstantiateFinished; }  // all screens are there
  void DownloadResources();  // all that the game has, while the tutorial waits

  // What opens when the player comes back from a fight: MenuManager_return.h names the screens.
  enum class MENU : int;
  static inline bool m_CheckForAdventureEvent = false;  // the last fight may have left encounters
  static void SetInitMenu(MENU menu) { m_init_menu = menu; }
  static void LeaveFightFor(MENU menu);  // by a button of its result
  void InitMenu();
  void StayInLobby();  // the fight that the player was led into does not come about
  static void Check_Adventure_Event();

  // Once after a login, when the player is at home: the special activities, then the reward of the day.
  void AutoDisplayActivityMenu();
  bool AutoDisplayActivityMenuMode() const { return m_auto_menu_step != kNoStep; }
  void TurnOffAutoDisplayActivityMenu() { m_auto_menu_step = kNoStep; }

 private:
  static constexpr int kNoStep = -1;

  void Awake() override;
  void Start() override;
  void OnDestroy() override;
  void OnSceneLoaded(const std::string& scene) override;

  static void ForgetCallbacks();
  static void ForgetScreens();
  void BeginLobby();
  Routine StartLobby();
  Routine LoadMainMenu();
  Routine LoadHeldScene(std::string scene);
  void StartLobbyNetwork();
  void EndDownload(int err_code);

  static bool IsPlayerHome();  // and nothing is on its way
  void ShowActivitiesAtHome();
  void ShowSignInAtHome();
  void OpenByItself(int id);
  void Listener_SpecActivityTurnOff(GameEvent& evt);
  void Listener_CumulateLoginTurnOff(GameEvent& evt);

  struct Opened {
    Ref<SceneObject> root;
    std::shared_ptr<const GameEvent> by;  // none: it did not come by an event of its own
    bool again = false;                   // it has been opened once more since, perhaps for something else
  };
  static inline std::vector<Opened> m_popup_menu_list;  // the last one is on top
  static inline int m_iLockEscapeCnt = 0;
  static inline Callback<> m_callback;
  static inline Ref<Object> m_gameObj_of_callback;
  static inline int m_MostNum = 0;  // how many more times the callback stays
  static inline Callback<bool&> m_leave_menu_callback;
  static inline std::vector<std::pair<std::string, Callback<>>> m_showing_menus;
  static inline MENU m_init_menu{};

  bool m_bInstantiateFinished = false;
  bool m_bAppResourceDownloading = false;
  bool m_goto_fight_stage = false;
  bool m_goto_other_menu = false;
  int m_auto_menu_step = kNoStep;  // the go-to id of the window that is open by itself
};

// Keeps the player from going back until it is released or goes, so a component that is destroyed never locks the game.
class EscapeLock {
 public:
  EscapeLock() = default;
  EscapeLock(const EscapeLock&) = delete;
  ~EscapeLock() { Release(); }
  void Take() {
    const int now = MenuManager::ended_locks;
    if (std::exchange(since_, now) != now) MenuManager::LockEscape();
  }
  void Release() {
    if (std::exchange(since_, -1) == MenuManager::ended_locks) MenuManager::UnLockEscape();
  }

 private:
  int since_ = -1;  // how often all had ended when it was taken
};
