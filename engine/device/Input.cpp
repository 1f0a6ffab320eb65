#include "engine/device/Input.h"

#include <SDL.h>

#include <algorithm>
#include <set>

#include "engine/device/Window.h"
#include "engine/formats/Text.h"

namespace engine {

namespace {

struct KeyChange {
  Key id;
  bool down;
};

// A key or some text, as it changes an input field.
struct Stroke {
  Key key{};
  bool shift = false;
  bool control = false;
  std::string text;
};

std::vector<Touch> touches, coming_touches;
std::vector<KeyChange> coming_keys;
std::set<Key> held, pressed;
std::vector<Stroke> strokes, coming_strokes;
std::string composing;
Vec2 pointer{};
float wheel = 0, coming_wheel = 0;

// Hands out what has come. What must wait for the next frame also holds back all that follows with the same id.
template <class Event> void TakeOver(std::vector<Event>& coming, bool (*take)(const Event&)) {
  std::vector<Event> later;
  for (const Event& event : coming) {
    if (std::ranges::count(later, event.id, &Event::id) || !take(event)) later.push_back(event);
  }
  coming = std::move(later);
}

bool TakeTouch(const Touch& event) {
  const auto touch = std::ranges::find(touches, event.id, &Touch::id);
  const bool moved = event.phase == TouchPhase::kMoved;
  if (touch == touches.end()) {
    if (event.phase == TouchPhase::kBegan) touches.push_back(event);
  } else if (touch->phase == TouchPhase::kStationary || (touch->phase == TouchPhase::kMoved && moved)) {
    touch->phase = event.phase;
    if (event.phase != TouchPhase::kCanceled) touch->position = event.position;
  } else {
    return false;
  }
  if (event.id == 0 && event.phase != TouchPhase::kCanceled) pointer = event.position;
  return true;
}

bool TakeKey(const KeyChange& event) {
  if (event.down) {
    if (held.insert(event.id).second) pressed.insert(event.id);
    return true;
  }
  if (pressed.contains(event.id)) return false;
  held.erase(event.id);
  return true;
}

bool StartsCharacter(char byte) { return (byte & 0xC0) != 0x80; }

// The start of the next character in a direction, or the text's end there.
std::size_t Neighbour(const std::string& text, std::size_t place, int direction) {
  const std::size_t end = direction < 0 ? 0 : text.size();
  if (place == end) return end;
  do place += direction;
  while (place != end && !StartsCharacter(text[place]));
  return place;
}

void Replace(TextEdit& field, std::size_t from, std::size_t to, std::string text, int limit) {
  field.text.erase(from, to - from);
  if (limit > 0) text = Cut(text, std::max(limit - Length(field.text), 0));
  field.text.insert(from, text);
  field.anchor = field.caret = from + text.size();
}

std::string copied;  // where there is no window, and so no clipboard

void Copy(const std::string& text) {
  copied = text;
  SDL_SetClipboardText(text.c_str());
}

std::string Paste() {
  if (!Window::IsOpen()) return copied;
  char* clipboard = SDL_GetClipboardText();
  std::string text = clipboard;
  SDL_free(clipboard);
  // Fields have one line.
  std::ranges::replace_if(
      text, [](unsigned char c) { return c < ' '; }, ' ');
  return text;
}

}  // namespace

const std::vector<Touch>& Input::Touches() { return touches; }
Vec2 Input::Pointer() { return pointer; }
float Input::Wheel() { return wheel; }
bool Input::Held(Key key) { return held.contains(key); }
bool Input::Pressed(Key key) { return pressed.contains(key); }
std::string Input::Composing() { return composing; }

void Input::StartTyping(const Rect& area) {
  const int top = Window::Margin() + Window::Height() - static_cast<int>(area.y + area.height);
  const SDL_Rect rect{static_cast<int>(area.x), top, static_cast<int>(area.width), static_cast<int>(area.height)};
  SDL_SetTextInputRect(&rect);
  SDL_StartTextInput();
}

void Input::StopTyping() {
  SDL_StopTextInput();
  composing.clear();
}

bool Input::Type(TextEdit& field, int limit) {
  auto& [text, anchor, caret] = field;
  for (const auto& [key, shift, control, typed] : strokes) {
    anchor = std::min(anchor, text.size());
    caret = std::min(caret, text.size());
    const std::size_t from = std::min(anchor, caret), to = std::max(anchor, caret);
    const bool selected = from != to;
    const auto go = [&](std::size_t place) {
      caret = place;
      if (!shift) anchor = place;
    };
    if (!typed.empty()) Replace(field, from, to, typed, limit);
    if (control) {
      if (selected && (key == Key::kC || key == Key::kX)) Copy(text.substr(from, to - from));
      if (key == Key::kX) Replace(field, from, to, "", limit);
      if (key == Key::kV) Replace(field, from, to, Paste(), limit);
      if (key == Key::kA) anchor = 0, caret = text.size();
      continue;
    }
    if (key == Key::kReturn) return true;
    if (key == Key::kBackspace) Replace(field, selected ? from : Neighbour(text, from, -1), to, "", limit);
    if (key == Key::kDelete) Replace(field, from, selected ? to : Neighbour(text, to, 1), "", limit);
    if (key == Key::kLeft) go(selected && !shift ? from : Neighbour(text, caret, -1));
    if (key == Key::kRight) go(selected && !shift ? to : Neighbour(text, caret, 1));
    if (key == Key::kHome) go(0);
    if (key == Key::kEnd) go(text.size());
  }
  return false;
}

// On a slow machine older taps would come late, and hit what lies there by then.
void Input::Send(const Touch& touch) {
  constexpr int kWaitingTaps = 2;
  coming_touches.push_back(touch);
  const auto begins = [&](const Touch& other) { return other.id == touch.id && other.phase == TouchPhase::kBegan; };
  if (std::ranges::count_if(coming_touches, begins) <= kWaitingTaps) return;
  const auto oldest = std::ranges::find_if(coming_touches, begins);
  const auto next = std::find_if(oldest + 1, coming_touches.end(), begins);
  coming_touches.erase(std::remove_if(oldest, next, [&](auto& other) { return other.id == touch.id; }), next);
}
void Input::Send(Key key, bool down, bool shift, bool control) {
  coming_keys.push_back({key, down});
  if (down) coming_strokes.push_back({key, shift, control, ""});
}
void Input::SendText(const std::string& text) { coming_strokes.push_back({.text = text}); }
void Input::SendComposing(const std::string& text) { composing = text; }
void Input::SendWheel(float notches) { coming_wheel += notches; }

void Input::Step() {
  std::erase_if(touches,
                [](const Touch& t) { return t.phase == TouchPhase::kEnded || t.phase == TouchPhase::kCanceled; });
  for (Touch& touch : touches) touch.phase = TouchPhase::kStationary;
  TakeOver(coming_touches, TakeTouch);
  pressed.clear();
  TakeOver(coming_keys, TakeKey);
  strokes = std::exchange(coming_strokes, {});
  wheel = std::exchange(coming_wheel, 0.0f);
}

}  // namespace engine
