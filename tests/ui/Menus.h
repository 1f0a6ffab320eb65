// A lobby with screens that write down what they are told.
#pragma once

#include "engine/device/Input.h"
#include "engine/scenes/SceneLoader.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/TimeStampManager.h"
#include "game/data/GameDataSystem.h"
#include "game/data/GameDataSystem_social.h"
#include "game/lobby/MainMenuUIManager.h"
#include "game/start/EscCapture.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/MenuManager.h"
#include "game/ui/MenuTemplateLoader.h"
#include "game/ui/MessageBoxManager.h"
#include "tests/app/App.h"

// Inline, so that the files that include it share one string. Entries end with a blank and stand
// in the order of the calls, so one comparison checks both what happened and in which order.
inline std::string told;  // "show a hide b "

class Screen : public Component {
  COMPONENT(Screen, Component)
  OPERATION(ShowMenu) { told += "show " + object().name + " "; }
  OPERATION(HideMenu) { told += "hide " + object().name + " "; }
};

class Menus : public App {
 protected:
  // These statics outlive a test, so they are set back before Lobby builds anything. Otherwise
  // what an earlier test left open or registered could still answer the back key.
  Menus() {
    told.clear();
    GameDataSystem::ClearAll();
    GameDataSystem::own::m_bEverReadAnnouncement = true;
    TimeStampManager::CheckTimePass("LoadLobby", 0);  // no server is asked
    TeachingManager::ForceEnd();
    MenuManager::RegisterClear();
  }
  ~Menus() override {
    SceneObject::ClearScene();
    // The manager is released by itself once the scene is cleared, and only if there is one, as a
    // test need not call Lobby. The callback pool is reset last, after Run has given the rest time
    // to wind up.
    if (const auto menus = MenuManager::instance) menus->Release();
    Run(0.1);
    GameEventManager::ResetCallbackPool();
  }

  // The set callback runs while the manager's object is still asleep, so the fields it changes are
  // in place before the object enters the scene. Lobby returns once the menu is instantiated, with
  // an empty record.
  Ref<MenuManager> Lobby(const std::function<void(MenuManager&)>& set = [](MenuManager&) {}) {
    auto object = SceneObject::MakeAsleep("MenuManager");
    auto& menus = *object->AddComponent<MenuManager>();
    menus.m_EnableLoadBackground3D = false;
    set(menus);
    const auto lobby = SceneObject::Place(std::move(object));
    SceneObject::Make("UI")->AddComponent<MenuTemplateLoader>();
    const auto keys = SceneObject::Make("Keys");
    keys->AddComponent<EscCapture>();
    Copy(SceneLoader::ReadTemplate("menu", R"({"name": "Menu", "kind": "object", "size": [1280, 720],
           "components": {"MainMenuUIManager": {}}, "children": [
             {"name": "m_ObjPanelTop", "kind": "object", "size": [1280, 90], "components": {"UIPanel": {}}},
             {"name": "m_ReturnButton", "kind": "object", "size": [90, 90], "components": {"UIPanel": {}}}]})"),
         keys);
    EXPECT_TRUE(RunUntil([&] { return menus.instantiateFinished(); }));
    told.clear();
    return lobby->GetComponent<MenuManager>();
  }

  // The screen opened last is on top, and going back hides it first. The caller gets the object so
  // that it can tag, destroy or register it.
  static Ref<SceneObject> Open(const std::string& name) {
    const auto screen = SceneObject::Make(name);
    screen->AddComponent<Screen>();
    MenuManager::AddToPopupMenuList(screen);
    return screen;
  }
  // What shows message boxes in all scenes.
  static Ref<MessageBoxManager> MakeBox() {
    // Stays asleep until its parts are linked. The part lambda refers to this variable, so it must
    // not be called after the move into Place below.
    auto object = SceneObject::MakeAsleep("Box");
    const auto part = [&](const char* name) { return &object->AddChild(SceneObject::MakeAsleep(name)); };
    const auto made = object->AddComponent<MessageBoxManager>();
    made->m_MessageLabel = part("Text")->AddComponent<UILabel>();
    made->m_NodeNormalBox = part("normal");
    made->m_NodeYesNoBox = part("yesno");
    made->m_NodeNormalBoxCancel = part("other");
    const auto box = SceneObject::Place(std::move(object))->GetComponent<MessageBoxManager>();
    Run(0.1);
    return box;
  }
  static void PressBackKey() {
    // Down and up each get some time of their own, so two calls in a row count as two presses.
    Input::Send(Key::kEscape, true);
    Run(0.05);
    Input::Send(Key::kEscape, false);
    Run(0.05);
  }
  // Reading also empties the record, so a check sees only what was written since the one before.
  static std::string Told() { return std::exchange(told, ""); }

  // Writes down that it was heard: "MAIN_MENU_SHOW ".
  void Hear(EventName event, const std::string& name) {
    // The callback is a plain function pointer and its lambda cannot capture the name. Names are
    // therefore kept in a static map and found by the event that arrives; a second call for the
    // same event replaces its name.
    static std::map<EventName, std::string> names;
    names[event] = name;
    GameEventManager::addEventListener(
        event, GameEventManager::FGameEventCallbackFunc(+[](GameEvent& evt) { told += names[evt.m_name] + " "; }),
        false);
  }
};
