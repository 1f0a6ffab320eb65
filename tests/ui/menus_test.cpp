#include "tests/ui/Menus.h"

#include "game/app/AppManager.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/ui/AutoAttachToMainMenu.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/GameUISystem.h"
#include "game/ui/MenuManager_return.h"
#include "game/ui/MenuScenes.h"

namespace GameEventDef {

EVENT(TEST1);
EVENT(TEST2);
EVENT(TEST3);
EVENT(TEST4);
EVENT(TEST5);

}  // namespace GameEventDef

// Hears its event and opens, as screens do.
class Guest : public Component {
  COMPONENT(Guest, Component)
  static inline EventName event;
  static inline bool fails = false;

 private:
  void Awake() override {
    heard_ = event;
    Listen(this, heard_, &Guest::Show);
  }
  void OnDestroy() override { GameEventManager::removeEventListener(heard_, {this, &Guest::Show}); }
  void Show(GameEvent&) {
    told += "open " + object().name + " ";
    if (fails) throw std::runtime_error("on purpose");
  }
  EventName heard_{};
};

REGISTER(Guest)

namespace {

class ScenesOfMenus : public Menus {
 protected:
  ScenesOfMenus() {
    GameGlobalVariables::m_reserveMenuResCnt = 2;
    // "Menu1" to "Menu4" show on TEST1 to TEST4; "Menu4" does not exist and "Menu5" brings nothing.
    Scenes::make = [](const std::string& name) -> Scenes::Objects {
      std::vector<std::unique_ptr<SceneObject>> objects;
      if (name == "Menu4") return std::nullopt;
      if (!name.starts_with("Menu") || name == "Menu5") return objects;
      Guest::event = GameEventManager::ConvertEventDef("TEST" + name.substr(4));
      auto root = SceneObject::MakeAsleep("Root" + name.substr(4));
      root->AddComponent<Guest>();
      auto attach = SceneObject::MakeAsleep("Attach");
      attach->AddComponent<AutoAttachToMainMenu>()->m_anchor = root.get();
      objects.push_back(std::move(root));
      objects.push_back(std::move(attach));
      return objects;
    };
    menus = Lobby([](MenuManager& made) {
      for (const std::string number : {"1", "2", "3", "4", "5"}) {
        made.m_menu_stage_data.push_back({"Menu" + number, true, {"TEST" + number, "NO_SUCH_EVENT"}});
      }
      made.menu_root_node = SceneObject::Make("Screens");
    });
  }
  std::string Show(std::initializer_list<const char*> events) {
    for (const auto* event : events) GameEventManager::dispatchEventByString(event);
    Run(1);
    return Told();
  }
  Ref<MenuManager> menus;
};

TEST_F(ScenesOfMenus, ComeWhenTheyAreToBeShownAndGoWhenOthersAre) {
  EXPECT_EQ(Show({"TEST1"}), "open Root1 ");
  EXPECT_EQ(MenuScenes::instance->GetMenuAnchor("Menu1")->parent()->name, "Screens");
  EXPECT_EQ(Show({"TEST2"}), "open Root2 ");
  EXPECT_EQ(Show({"TEST1"}), "open Root1 ");
  EXPECT_EQ(Show({"TEST3"}), "open Root3 ");
  EXPECT_FALSE(MenuScenes::instance->GetMenuAnchor("Menu2"));  // the longest unseen
  EXPECT_TRUE(MenuScenes::instance->GetMenuAnchor("Menu1"));
  EXPECT_EQ(Show({"TEST1"}), "open Root1 ");
}

TEST_F(ScenesOfMenus, WaitForEachOther) { EXPECT_EQ(Show({"TEST1", "TEST2"}), "open Root1 open Root2 "); }

TEST_F(ScenesOfMenus, ComeBackWithWhatTheyShowedThen) {
  Show({"TEST1"});
  static Ref<SceneObject> page;
  page = SceneObject::Make("page");
  page->AddComponent<Screen>();
  const GameEventManager::FGameEventCallbackFunc show = +[](GameEvent& evt) {
    told += "page " + std::to_string(evt.iData) + " ";
    MenuManager::AddToPopupMenuList(page);
  };
  GameEventManager::addEventListener(GameEventDef::TEST1, show, false);
  dispatchEvent(GameEventDef::TEST1, {.iData = 56});
  Open("hero");
  dispatchEvent(GameEventDef::TEST1, {.iData = 14});
  Told();
  menus->BackToLastPopupMenu();
  EXPECT_EQ(Told(), "hide page show hero ");
  menus->BackToLastPopupMenu();
  EXPECT_EQ(Told(), "hide hero open Root1 page 56 ");
  menus->BackToLastPopupMenu();
  EXPECT_EQ(Told(), "hide page ");
}

TEST_F(ScenesOfMenus, AreNotKeptOutByABrokenOne) {
  EXPECT_EQ(Show({"TEST4", "TEST1"}), "open Root1 ");
  EXPECT_EQ(Show({"TEST5", "TEST2"}), "open Root2 ");
  EXPECT_FALSE(MenuScenes::IsMenuUIStillLoading());
}

TEST_F(ScenesOfMenus, TakeTheCoverAwayWhenTheyFailToOpen) {
  Run(1);  // the lobby has begun
  Guest::fails = true;
  Hear(GameEventDef::MAIN_MENU_TOP_UI_CO_HIDE, "uncovered");
  EXPECT_EQ(Show({"TEST1", "TEST2"}), "open Root1 uncovered open Root2 uncovered ");
}

TEST_F(Menus, BeginAlsoWhenTheScreenToOpenFails) {
  const GameEventManager::FGameEventCallbackFunc fail = +[](GameEvent&) { throw std::runtime_error("on purpose"); };
  GameEventManager::addEventListener(GameEventDef::CHAR_LIST_SHOW, fail, false);
  MenuManager::SetInitMenu(MenuManager::MENU::CHAR);
  Lobby();
  Hear(GameEventDef::MAIN_MENU_TOP_MASK_HIDE, "begun");
  Run(1);
  EXPECT_EQ(Told(), "begun ");
}

TEST_F(Menus, BeginAlsoWhenTheFightToBeginWithIsRefused) {
  MenuManager::SetInitMenu(MenuManager::MENU::PLAY_SECOND_STAGE_TEACHING_FIGHT);
  const auto menus = Lobby();
  Hear(GameEventDef::MAIN_MENU_TOP_MASK_HIDE, "begun");
  Run(1);
  EXPECT_EQ(Told(), "");
  menus->StayInLobby();
  Run(1);
  EXPECT_EQ(Told(), "begun ");
}

TEST_F(Menus, LeaveTheSignInBoardForAScreenThatWasJustOpened) {
  GameUISystem::BuildUIDefData(Rows<t_ui_def>({{.id = UI_DEF::SPEC_ACTIVITY}, {.id = UI_DEF::CUMULATIVE_LOGIN}}));
  GameDataSystem::own::m_account_cumulative_login_dict["1"] = MakeRow<t_account_cumulative_login>();
  const auto menus = Lobby();
  Hear(GameEventDef::CUMULATED_LOGIN_SHOW, "board");
  TeachingManager::SetEnable(false);
  for (const bool another : {true, false}) {
    GameDataSystem::own::m_bEverReadAnnouncement = false;
    menus->AutoDisplayActivityMenu();
    Run(0.1);
    if (another) Open("a");
    dispatchEvent(GameEventDef::SPEC_ACTIVITY_TURN_OFF);
    Run(0.1);
    EXPECT_EQ(Told().find("board") == std::string::npos, another);
    menus->ReturnToMainMenu();
  }
  TeachingManager::SetEnable(true);
}

TEST_F(Menus, KeepTheFestivalUntilThePlayerIsHomeToStay) {
  GameUISystem::BuildUIDefData(Rows<t_ui_def>({{.id = UI_DEF::SPEC_ACTIVITY}, {.id = UI_DEF::CHAR_LIST}}));
  const auto menus = Lobby();
  GameEventManager::addEventListener(GameEventDef::CHAR_LIST_SHOW,
                                     GameEventManager::FGameEventCallbackFunc(+[](GameEvent&) { Open("heroes"); }),
                                     false);
  Hear(GameEventDef::SHOW_SPEC_ACTIVITY, "festival");
  TeachingManager::SetEnable(false);
  GameDataSystem::own::m_bEverReadAnnouncement = false;
  GameUISystem::GoToUI(UI_DEF::CHAR_LIST);
  Run(0.1);
  EXPECT_EQ(Told(), "");
  menus->ReturnToMainMenu();
  Run(0.1);
  EXPECT_EQ(Told(), "hide heroes festival ");
  TeachingManager::SetEnable(true);
}

TEST_F(Menus, OpenWhatThePlayerLeftForAFight) {
  using Menu = MenuManager::MENU;
  struct Case {
    Menu menu;
    const char* opened;
  };
  const Case cases[] = {{Menu::NONE, ""},
                        {Menu::STAGE_CHOOSE, "MAIN_MENU_HIDE STAGE_MENU_SHOW "},
                        {Menu::CHAR, "MAIN_MENU_HIDE CHAR_LIST_SHOW "},
                        {Menu::PLAY_FIRST_STAGE_TEACHING_FIGHT, "MAIN_MENU_HIDE TEACHING_FIRST_STAGE_FIGHT "},
                        {static_cast<Menu>(99), ""}};
  const auto menus = Lobby();
  Hear(GameEventDef::MAIN_MENU_HIDE, "MAIN_MENU_HIDE");
  Hear(GameEventDef::STAGE_MENU_SHOW, "STAGE_MENU_SHOW");
  Hear(GameEventDef::CHAR_LIST_SHOW, "CHAR_LIST_SHOW");
  Hear(GameEventDef::TEACHING_FIRST_STAGE_FIGHT, "TEACHING_FIRST_STAGE_FIGHT");
  for (const auto& one : cases) {
    MenuManager::SetInitMenu(one.menu);
    menus->InitMenu();
    EXPECT_EQ(Told(), one.opened);
    menus->InitMenu();
    EXPECT_EQ(Told(), "");  // only once
  }
}

}  // namespace
