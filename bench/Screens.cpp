/*
 * Opens the lobby's screens one by one in a window and prints how soon each is seen, what drawing
 * costs and how much memory stays in use. PlayUntil paces the frames with the picture, and the
 * waits and the taps run through it. Without a window nothing is measured. The lobby must be on
 * the stage before, and the pixel size is set back at the end.
 */
#include "bench/Screens.h"

#include <epoxy/gl.h>

#include "bench/ProcessorTime.h"
#include "bench/RealTime.h"
#include "engine/device/Window.h"
#include "engine/picture/Picture.h"
#include "engine/scenes/Frame.h"
#include "engine/ui/UIRoot.h"
#include "game/start/FramePace.h"
#include "game/ui/MenuManager.h"
#include "game/ui/MenuScenes.h"

namespace {

// With the picture, as the game itself plays.
void PlayUntil(const std::string& what, const std::function<bool(bool shown)>& done) {
  bool shown = false;
  // The hook writes to a local variable, so it is replaced below before that variable ends.
  Frame::draw = [&] { shown = Picture::Draw(); };
  const double end = Now() + 60;
  for (FramePace pace;; pace.Wait(shown)) {
    if (Now() > end) throw std::runtime_error("no " + what + " after a minute");
    pace.Run();
    if (shown) Window::Swap();
    if (done(shown)) break;
  }
  Frame::draw = [] {};
}
void Rest(double seconds) {
  PlayUntil("rest", [end = Now() + seconds](bool) { return Now() > end; });
}

double FromTapToPicture(const char* button) {
  Press(button);
  const double begin = Now();
  // All three must hold in one frame: a menu that is listed but still loading, or ready but not
  // yet drawn, does not stop the clock.
  PlayUntil(button, [](bool shown) {
    return shown && MenuManager::IsAnyMenuInPopupList() && !MenuScenes::IsMenuUIStillLoading();
  });
  const double seconds = Now() - begin;
  // Comes after the time is taken, so the second of rest is not in it.
  Rest(1);
  return seconds;
}

// Of all threads, as there may be no card.
double DrawingTime() {
  constexpr int kFrames = 50;
  const double begin = ProcessorTime(CLOCK_PROCESS_CPUTIME_ID);
  for (int i = 0; i < kFrames; ++i) {
    Picture::Draw();
    // Waits until OpenGL has done its work; otherwise the loop would only measure handing it over.
    glFinish();
  }
  return (ProcessorTime(CLOCK_PROCESS_CPUTIME_ID) - begin) / kFrames;
}

}  // namespace

void MeasureScreens() {
  if (!Window::Open("", 640, 360, true)) return;
  UIRoot::SetPixels({640, 360});
  Rest(3);
  Print("Drawing the lobby", DrawingTime(), 100, "ms");
  const auto buttons = {"Heroes/Sprite",
                        "Button - OnClickWarehouse",
                        "Shop/Sprite",
                        "Tickets/Sprite",
                        "Button - OnClickedBtnPlay",
                        "Team/Sprite",
                        "Button - OnClickFriend",
                        "Button - OnClickMail",
                        "Button - OnClickMissions",
                        "Button - OnClickSpecialActivity"};
  for (const char* button : buttons) {
    Print(("From a tap to the picture: " + std::string(button)).c_str(), FromTapToPicture(button), 0.2, "s");
    // Compares the characters: two plain pointers would be compared by address.
    if (button == std::string("Button - OnClickWarehouse")) Print("Drawing it over the lobby", DrawingTime(), 50, "ms");
    MenuManager::instance->ReturnToMainMenu();
    Rest(1);
  }
  Print("Memory after a round through them", MemoryMb(), 400, "MB");
  // The same round again: memory that grows here was not just filled by first use.
  for (const char* button : buttons) {
    FromTapToPicture(button);
    MenuManager::instance->ReturnToMainMenu();
    Rest(1);
  }
  Print("  after a second one", MemoryMb(), 400, "MB");
  Window::Close();
  UIRoot::SetPixels({1280, 720});
}
