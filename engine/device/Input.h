// Touches, keys and what is typed. The window, tests and replays all feed it.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Maths.h"

namespace engine {

enum class TouchPhase { kBegan, kMoved, kStationary, kEnded, kCanceled };

// A finger, or the mouse while its button is down. Positions are in pixels from the lower left corner.
struct Touch {
  int id = 0;  // the lowest free number, so that the first finger and the mouse are 0
  Vec2 position{};
  TouchPhase phase = TouchPhase::kBegan;
};

enum class Key {
  // clang-format off
  kBackspace = 8, kReturn = 13, kEscape = 27, kSpace = 32,
  kA = 'a', kB, kC, kD, kE, kF, kG, kH, kI, kJ, kK, kL, kM, kN, kO, kP, kQ, kR, kS, kT, kU, kV, kW, kX, kY, kZ,
  kDelete = 127, kLeft, kRight, kUp, kDown, kHome, kEnd,
  // clang-format on
};

// The text of an input field while somebody writes in it. What lies between anchor and caret (in bytes) is selected.
struct TextEdit {
  std::string text;
  std::size_t anchor = 0;
  std::size_t caret = 0;
};

namespace Input {

// This frame's touches, those that began first in front. Each has one phase per frame: a quick tap begins in one frame
// and ends in the next.
const std::vector<Touch>& Touches();
Vec2 Pointer();  // where touch 0 or the mouse was last
float Wheel();   // notches turned in this frame, up is positive

bool Held(Key key);
bool Pressed(Key key);  // went down in this frame; Escape is also the phone's back key

// While a field is written in: shows the phone's keyboard, and the list of Chinese characters beside that area.
void StartTyping(const Rect& area);
void StopTyping();
// Puts this frame's typing into the field, up to `limit` UTF-16 units (0: any length). True when Return was pressed.
bool Type(TextEdit& field, int limit = 0);
std::string Composing();  // characters that are not chosen yet, to be shown at the caret

// What happens, in its order; it shows from the next Step on. The phase is never kStationary.
void Send(const Touch& touch);
void Send(Key key, bool down, bool shift = false, bool control = false);
void SendText(const std::string& text);
void SendComposing(const std::string& text);
void SendWheel(float notches);

// Begins the next frame.
void Step();

}  // namespace Input
}  // namespace engine
