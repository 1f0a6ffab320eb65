/*
 * Presses the phone's back key in the lobby and compares what happened as one line of words.
 * Screens, windows, callbacks and events each add a word to told; Told() hands the line over and
 * empties it, so each check sees only what came since the last one. The table covers one state per
 * row with two presses, and the tests after it cover windows that open others and locks that end
 * with their holder.
 */
#include "tests/menus/Menus.h"

REGISTER(Screen)

namespace {

void Note(const std::string& what) { told += what + " "; }
void Ask() { Note("asked"); }
// A window has to take itself off the list. Otherwise the second press would reach it again and
// not the screen below.
void Close() {
  Note("closed");
  MenuManager::RemoveShowingMenu("window");
}

// What one press of the phone's back key does, and the next one.
TEST_F(Menus, BackKeyClosesOneThingAtATime) {
  struct Case {
    const char* name;
    std::function<void()> open;
    const char* first;
    const char* second;
  };
  // The third column is the first press and the fourth the second. An empty string means that the
  // key does nothing at all.
  const Case cases[] = {
      {"nothing open", [] {}, "QUIT_BOX ", "QUIT_BOX "},
      {"one screen", [] { Open("a"); }, "hide a MAIN ", "QUIT_BOX "},
      {"two screens", [] { Open("a"), Open("b"); }, "hide b show a ", "hide a MAIN "},
      {"one that stays", [] { Open("a"), Open("b")->tag = "no_escape"; }, "", ""},
      {"one under it is gone", [] { Open("a")->Destroy(), Open("b"); }, "hide b MAIN ", "QUIT_BOX "},
      {"a window over a screen", [] { Open("a"), MenuManager::AddShowingMenu("window", Close); }, "closed ",
       "hide a MAIN "},
      {"a screen that goes back by itself", [] { MenuManager::RegisterBackCallback(Open("a"), Ask); }, "asked ",
       "hide a MAIN "},
      {"twice by itself",
       [] {
         // With true as the last argument the callback stays after a press; without it, one press
         // uses it up. Registering it twice must still give a single "asked " for each press.
         const auto a = Open("a");
         for (int i = 0; i < 2; ++i) MenuManager::RegisterBackCallback(a, Ask, true);
       },
       "asked ", "asked "},
      {"whose screen is gone",
       [] {
         // The callback must go with its screen, or the press would ask for a screen that no
         // longer exists instead of hiding "a".
         const auto b = Open("b");
         MenuManager::RegisterBackCallback(b, Ask);
         b->Destroy();
         Open("a");
       },
       "hide a MAIN ", "QUIT_BOX "},
      {"a screen that may not be left yet",
       [] {
         Open("a");
         // The callback is a plain function pointer and can't capture, so the count is static and
         // set back here. The first press makes it 1 and is refused, the second makes it 2 and may
         // leave.
         static int times;
         times = 0;
         MenuManager::RegisterLeaveCallback(+[](bool& leaves) { leaves = ++times > 1; });
       },
       "BOX ", "hide a MAIN "},
      {"locked", [] { Open("a"), MenuManager::LockEscape(); }, "", ""},
      {"a tutorial", [] { Open("a"), TeachingManager::running = true; }, "QUIT_BOX ", "QUIT_BOX "},
      {"busy", [] { EscCapture::m_IsBusy = true; }, "", ""},
  };
  const auto menus = Lobby();
  // Listening starts after the lobby has opened, so that its own events are not noted.
  Hear(GameEventDef::MAIN_MENU_SHOW, "MAIN");
  Hear(GameEventDef::MESSAGE_BOX_SHOW, "BOX");
  Hear(GameEventDef::MESSAGE_BOX_SHOW_YESNO, "QUIT_BOX");
  for (const auto& one : cases) {
    SCOPED_TRACE(one.name);
    one.open();
    PressBackKey();
    EXPECT_EQ(Told(), one.first);
    PressBackKey();
    EXPECT_EQ(Told(), one.second);
    // These are global and would spill into the next row.
    EscCapture::m_IsBusy = TeachingManager::running = false;
    MenuManager::RegisterClear();
    menus->ReturnToMainMenu();  // also gives back the lock
    // Throws away what the return to the main menu has noted.
    Told();
  }
}

TEST_F(Menus, WindowsMayOpenTheNextOneWhileTheyClose) {
  Lobby();
  MenuManager::AddShowingMenu(
      "window", +[] {
        // The old window is removed first and then one of the same name is added. The new one has
        // to outlast the end of the callback that opened it.
        Close();
        MenuManager::AddShowingMenu("window", Ask);
      });
  PressBackKey();
  EXPECT_EQ(Told(), "closed ");
  PressBackKey();
  EXPECT_EQ(Told(), "asked ");
}

TEST_F(Menus, LocksGoWithTheirHolders) {
  Lobby();
  Open("a");
  Open("b");
  {
    // Taken twice by the same holder. When it goes out of scope nothing of the lock may remain,
    // and the next press works again.
    EscapeLock lock;
    lock.Take();
    lock.Take();
    PressBackKey();
    EXPECT_EQ(Told(), "");
  }
  PressBackKey();
  EXPECT_EQ(Told(), "hide b show a ");
}

}  // namespace
