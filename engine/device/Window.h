// The game's one window, or none: everything else also works without.
#pragma once

#include <string>

namespace engine::Window {

// With a context of OpenGL ES 3.0, which stays the current one. An offscreen one needs no display. False, and a line
// in the log, where it cannot be.
bool Open(const std::string& title, int width = 1280, int height = 720, bool offscreen = false);
void Close();
bool IsOpen();
// In the log and, where there is a display, in a box of the system: for when the game itself can show nothing.
void ShowError(const std::string& title, const std::string& text);

// The drawn area in pixels; without a window, the size of a usual one. A window higher than 4:3 has black margins, as
// screens would be cut off at their sides.
int Width();
int Height();
int Margin();  // below and above, each

// Passes on to Input what has happened, and a wish to close the window to Device::Quit. Before Input::Step.
void Poll();
void Swap();

// Whether the player has put it away. One that only lies beside another window goes on.
bool Paused();
// Keeps the screen from going dark, while the window is there.
void KeepAwake(bool awake);

}  // namespace engine::Window
