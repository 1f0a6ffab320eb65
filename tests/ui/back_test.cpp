/*
 * Checks what going back does in the lobby, by the phone's key and by the button on the main menu,
 * and what can hold it up. Tests build a lobby with Menus, open screens, windows, hints or boxes
 * over it, press, and compare the shared record with the expected text. A table of cases covers
 * the ways back one by one, and each case is opened twice from a clean lobby. The last tests cover
 * callbacks that open a new window while closing and the lifetime of escape locks.
 */
#include "game/app/GameEventDef_app.h"
#include "game/cards/GameEventDef_cards.h"
#include "game/ui/GameEventDef_ui.h"
#include "tests/ui/Menus.h"

REGISTER(Screen)

namespace {

void Note(const std::string& what) { told += what + " "; }
void Ask() { Note("asked"); }
// Removes the window itself: being called does not take it off the list of showing menus.
void Close() {
  Note("closed");
  MenuManager::RemoveShowingMenu("window");
}

void ShowHint(int id) { dispatchEvent(GameEventDef::SHOW_HINT_WINDOW, {.id = id}); }
void HideHint() { dispatchEvent(GameEventDef::HIDE_HINT_WINDOW); }
void ShowBox() {
  GameEvent evt(GameEventDef::MESSAGE_BOX_SHOW_YESNO);
  // Going back from a yes/no box counts as its "no" button, so this callback is what the box cases
  // expect to see in the record.
  evt.btn_no_callback = +[] { Note("no"); };
  dispatchEvent(evt);
}

// Every way back: what one press of the phone's back key does, and the next one; and what the lobby's back button does
// in the first one's place.
TEST_F(Menus, GoBackOneThingAtATime) {
  struct Case {
    const char* name;
    std::function<void()> open;
    const char* first;
    const char* second;
    const char* button;
  };
  // Declared before the cases because two of them capture it by reference. It stays null until one
  // of those has run, which close_all allows for.
  Ref<MessageBoxManager> box;
  const auto menus = Lobby();
  const Case cases[] = {
      {"nothing open", [] {}, "QUIT_BOX ", "QUIT_BOX ", "MAIN "},
      {"one screen", [] { Open("a"); }, "hide a MAIN ", "QUIT_BOX ", "hide a MAIN "},
      {"two screens", [] { Open("a"), Open("b"); }, "hide b show a ", "hide a MAIN ", "hide b show a "},
      {"one that stays", [] { Open("a"), Open("b")->tag = "no_escape"; }, "", "", ""},
      {"one under it is gone", [] { Open("a")->Destroy(), Open("b"); }, "hide b MAIN ", "QUIT_BOX ", "hide b MAIN "},
      {"a window over a screen", [] { Open("a"), MenuManager::AddShowingMenu("window", Close); }, "closed ",
       "hide a MAIN ", "hide a MAIN "},
      {"a hint over a screen", [] { Open("a"), ShowHint(999); }, "HINT_GONE ", "hide a MAIN ", "hide a MAIN "},
      {"a hint that has gone", [] { Open("a"), ShowHint(999), HideHint(); }, "hide a MAIN ", "QUIT_BOX ",
       "hide a MAIN "},
      {"a hint after another", [] { Open("a"), ShowHint(999), ShowHint(0); }, "HINT_GONE ", "hide a MAIN ",
       "hide a MAIN "},
      {"a box over a screen", [&] { Open("a"), box = MakeBox(), ShowBox(); }, "no ", "hide a MAIN ", "hide a MAIN "},
      {"a box over the main menu as it comes back", [&] { box = MakeBox(), ShowBox(), menus->ReturnToMainMenu(); },
       "no ", "QUIT_BOX ", "MAIN "},
      {"a screen that goes back by itself", [] { MenuManager::RegisterBackCallback(Open("a"), Ask); }, "asked ",
       "hide a MAIN ", "asked "},
      {"twice by itself",
       [] {
         const auto a = Open("a");
         // With true the callback stays for further presses: both write "asked", while in the case
         // above, without it, the second press hides the screen. Registering it twice must still
         // give one "asked" for each press.
         for (int i = 0; i < 2; ++i) MenuManager::RegisterBackCallback(a, Ask, true);
       },
       "asked ", "asked ", "asked "},
      {"whose screen is gone",
       [] {
         const auto b = Open("b");
         MenuManager::RegisterBackCallback(b, Ask);
         // The callback was registered for b, so it must go with b. If it stayed, the press would
         // write "asked" instead of hiding a.
         b->Destroy();
         Open("a");
       },
       "hide a MAIN ", "QUIT_BOX ", "hide a MAIN "},
      {"a screen that may not be left yet",
       [] {
         Open("a");
         // The callback below cannot capture, so the count is static, and it is set to 0 here
         // because each case is opened twice. The first try makes it 1, which is not above 1, so a
         // box comes up; the second makes it 2 and the screen is left.
         static int times;
         times = 0;
         MenuManager::RegisterLeaveCallback(+[](bool& leaves) { leaves = ++times > 1; });
       },
       "BOX ", "hide a MAIN ", "BOX "},
      {"locked", [] { Open("a"), MenuManager::LockEscape(); }, "", "", ""},
      {"a tutorial", [] { Open("a"), TeachingManager::ForceBegin(); }, "QUIT_BOX ", "QUIT_BOX ", "hide a MAIN "},
      {"an answer on its way", [] { Open("a"), UIEvents::CloseGate(); }, "", "", "hide a MAIN "},
      {"busy", [] { EscCapture::m_IsBusy = true; }, "", "", "MAIN "},
  };
  Hear(GameEventDef::MAIN_MENU_SHOW, "MAIN");
  Hear(GameEventDef::HIDE_HINT_WINDOW, "HINT_GONE");
  Hear(GameEventDef::MESSAGE_BOX_SHOW, "BOX");
  Hear(GameEventDef::MESSAGE_BOX_SHOW_YESNO, "QUIT_BOX");
  // Undoes whatever a case may have opened or blocked, whichever case it was, so the next opening
  // starts from the bare main menu. Hiding the hint and returning to the menu write to the record
  // themselves, so it is emptied last.
  const auto close_all = [&] {
    EscCapture::m_IsBusy = false;
    UIEvents::OpenGate();
    TeachingManager::ForceEnd();
    MenuManager::RegisterClear();
    MenuManager::RemoveShowingMenu("window");
    HideHint();
    if (box) box->object().Destroy();
    menus->ReturnToMainMenu();  // also gives back the lock
    Told();
  };
  for (const auto& one : cases) {
    SCOPED_TRACE(one.name);
    one.open();
    // Opening writes too: ShowBox, for example, sends the event that is heard as "QUIT_BOX". Only
    // what the press causes may be compared.
    Told();
    PressBackKey();
    EXPECT_EQ(Told(), one.first);
    PressBackKey();
    EXPECT_EQ(Told(), one.second);
    close_all();
    // Opened afresh, because the two presses have used up what the case had set up. The button is
    // thus tried on the same state as the first press.
    one.open();
    Told();
    // Calls the button's handler directly, so the closed touch gate and the busy flag, which stop
    // the key, do not stop it.
    SceneObject::FindComponent<MainMenuUIManager>()->OnClickReturn();
    EXPECT_EQ(Told(), one.button);
    close_all();
  }
}

TEST_F(Menus, WindowsMayOpenTheNextOneWhileTheyClose) {
  Lobby();
  MenuManager::AddShowingMenu(
      "window", +[] {
        // Close removes by name, so it has to come before the new window of the same name is
        // added. The first press must not also run the new callback; that is left for the second.
        Close();
        MenuManager::AddShowingMenu("window", Ask);
      });
  PressBackKey();
  EXPECT_EQ(Told(), "closed ");
  PressBackKey();
  EXPECT_EQ(Told(), "asked ");
}

// Returning to the main menu ends a lock that is still held. Its holder does not hear of this, so
// a late Release must not undo a lock that somebody else took in the meantime.
TEST_F(Menus, LocksEndWhenTheMainMenuComesBack) {
  const auto menus = Lobby();
  EscapeLock old, next;
  old.Take();
  menus->ReturnToMainMenu();
  Open("a");
  Open("b");
  Told();
  next.Take();
  old.Release();  // has nothing to give back
  // The lock of next still holds here. If old had given back a lock it no longer owned, b would be
  // hidden.
  PressBackKey();
  EXPECT_EQ(Told(), "");
  next.Release();
  PressBackKey();
  EXPECT_EQ(Told(), "hide b show a ");

  old.Take();
  menus->ReturnToMainMenu();
  Open("a");
  Told();
  // The holder took this lock before the menu came back and never released it. Taking it again
  // must lock anew, not be passed over as already held.
  old.Take();
  PressBackKey();
  EXPECT_EQ(Told(), "");
}

TEST_F(Menus, LocksGoWithTheirHolders) {
  Lobby();
  Open("a");
  Open("b");
  {
    EscapeLock lock;
    lock.Take();
    // Taking twice counts once: the single release at the end of the block is enough to free the
    // key again.
    lock.Take();
    PressBackKey();
    EXPECT_EQ(Told(), "");
  }
  PressBackKey();
  EXPECT_EQ(Told(), "hide b show a ");
}

}  // namespace
