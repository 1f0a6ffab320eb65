/*
 * Keeps one SDL window with an OpenGL ES context and turns SDL's events into calls of Input and
 * Device. Poll drains the queue into OnEvent, which sorts by type; fingers and the left mouse
 * button both end in SendTouch, with places already turned into pixels of the picture. Size,
 * margin and the paused flag are shared variables that events refresh and the getters only read.
 * Open has to succeed before there is anything to poll or swap, and it calls Close itself when it
 * fails halfway.
 */
#include "engine/device/Window.h"

#include <SDL.h>
#include <epoxy/gl.h>

#include <atomic>
#include <map>
#include <optional>

#include "engine/core/Log.h"
#include "engine/device/Device.h"
#include "engine/device/Input.h"

namespace engine {

namespace {

SDL_Window* window = nullptr;
SDL_GLContext context = nullptr;
int width = 1280, height = 720;    // of the picture
int margin = 0;                    // black rows below it, and as many above
std::atomic<bool> paused = false;  // sounds have a thread of their own
bool kept_awake = false;

// Stands for the mouse among the fingers, so that a click takes the same way as a touch.
constexpr SDL_FingerID kMouse = -1;
std::map<int, SDL_FingerID> fingers;  // those that are down, by the id of their touch

// Screens are made for 4:3 and wider.
void UpdateSize() {
  int whole = 0;
  SDL_GL_GetDrawableSize(window, &width, &whole);
  // A window of 1200 by 1600 pixels gets a height of 900 and margins of 350; one of 1280 by 720
  // stays below its limit of 960 and has none.
  height = std::min(whole, width * 3 / 4);
  margin = (whole - height) / 2;
}

// Places in a window are counted from its upper left corner, here as shares of its size.
Vec2 ToPixels(float x, float y) { return {x * width, height + margin - 1 - y * (height + 2 * margin)}; }

// SDL's finger ids may be any numbers, so each finger gets the smallest free id while it is down:
// with 0 and 2 taken, the next one becomes 1.
void SendTouch(SDL_FingerID finger, TouchPhase phase, Vec2 position) {
  auto touch = std::ranges::find(fingers, finger, [](const auto& entry) { return entry.second; });
  if (touch == fingers.end()) {
    if (phase != TouchPhase::kBegan) return;  // cancelled before
    int id = 0;
    while (fingers.contains(id)) ++id;
    touch = fingers.emplace(id, finger).first;
  }
  Input::Send({touch->first, position, phase});
  // Only after the sending, which still reads the id from this entry. From here on the id is free
  // again.
  if (phase == TouchPhase::kEnded) fingers.erase(touch);
}

void SendFinger(const SDL_TouchFingerEvent& event, TouchPhase phase) {
  SendTouch(event.fingerId, phase, ToPixels(event.x, event.y));
}

void SendMouse(TouchPhase phase, int x, int y) {
  int w = 1, h = 1;
  SDL_GetWindowSize(window, &w, &h);
  // Mouse places come in units of the window, which on dense screens are larger than pixels. Hence
  // the shares: 640 of 1280 is 0.5, and in a picture 2560 wide that is pixel 1280.
  const Vec2 position = ToPixels(static_cast<float>(x) / w, static_cast<float>(y) / h);
  // SendTouch would drop this move, as no button is down. While a finger is down, it does drop it,
  // so that the pointer cannot disturb touch 0.
  if (fingers.empty() && phase == TouchPhase::kMoved) return Input::Send({0, position, phase});  // only the pointer
  SendTouch(kMouse, phase, position);
}

std::optional<Key> ToKey(SDL_Keycode code) {
  switch (code) {
    case SDLK_AC_BACK:
      return Key::kEscape;
    case SDLK_KP_ENTER:
      return Key::kReturn;
    case SDLK_LEFT:
      return Key::kLeft;
    case SDLK_RIGHT:
      return Key::kRight;
    case SDLK_UP:
      return Key::kUp;
    case SDLK_DOWN:
      return Key::kDown;
    case SDLK_HOME:
      return Key::kHome;
    case SDLK_END:
      return Key::kEnd;
    case SDLK_BACKSPACE:
    case SDLK_RETURN:
    case SDLK_ESCAPE:
    case SDLK_SPACE:
    case SDLK_DELETE:
      // The cast needs these values of Key to equal SDL's codes.
      return static_cast<Key>(code);
    default:
      return code >= 'a' && code <= 'z' ? std::optional(static_cast<Key>(code)) : std::nullopt;
  }
}

void SendKey(const SDL_KeyboardEvent& event) {
  const bool shift = event.keysym.mod & KMOD_SHIFT, control = event.keysym.mod & (KMOD_CTRL | KMOD_GUI);
  if (const auto key = ToKey(event.keysym.sym)) Input::Send(*key, event.type == SDL_KEYDOWN, shift, control);
}

// Empties the map before it sends anything. Later moves and releases of these fingers then find no
// entry, and SendTouch ignores them until they begin anew.
void CancelTouches() {
  for (const auto& [id, finger] : std::exchange(fingers, {})) Input::Send({id, {}, TouchPhase::kCanceled});
}

// A screen that nobody looks at may go dark, and be locked.
void SetPaused(bool now) {
  paused = now;
  // Depends on both flags, so KeepAwake comes through here, too, with `paused` unchanged.
  kept_awake && !paused ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
}

void OnWindowEvent(int event) {
  switch (event) {
    case SDL_WINDOWEVENT_SIZE_CHANGED:
      return UpdateSize();
    case SDL_WINDOWEVENT_FOCUS_LOST:
      return CancelTouches();
    case SDL_WINDOWEVENT_MINIMIZED:
    case SDL_WINDOWEVENT_HIDDEN:
      return SetPaused(true);
    case SDL_WINDOWEVENT_SHOWN:
    case SDL_WINDOWEVENT_RESTORED:
    case SDL_WINDOWEVENT_FOCUS_GAINED:
      return SetPaused(false);
  }
}

void OnEvent(const SDL_Event& event) {
  switch (event.type) {
    case SDL_QUIT:
      return Device::Quit();
    case SDL_WINDOWEVENT:
      return OnWindowEvent(event.window.event);
    case SDL_FINGERDOWN:
      return SendFinger(event.tfinger, TouchPhase::kBegan);
    case SDL_FINGERMOTION:
      return SendFinger(event.tfinger, TouchPhase::kMoved);
    case SDL_FINGERUP:
      return SendFinger(event.tfinger, TouchPhase::kEnded);
    case SDL_MOUSEMOTION:
      return SendMouse(TouchPhase::kMoved, event.motion.x, event.motion.y);
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
      // Otherwise the release of another button would end the touch of the left one.
      if (event.button.button != SDL_BUTTON_LEFT) return;
      return SendMouse(event.button.state == SDL_PRESSED ? TouchPhase::kBegan : TouchPhase::kEnded, event.button.x,
                       event.button.y);
    case SDL_MOUSEWHEEL:
      return Input::SendWheel(event.wheel.preciseY);
    case SDL_KEYDOWN:
    case SDL_KEYUP:
      return SendKey(event.key);
    case SDL_TEXTINPUT:
      return Input::SendText(event.text.text);
    case SDL_TEXTEDITING:
      return Input::SendComposing(event.edit.text);
  }
}

std::string GlText(GLenum name) {
  const auto* text = reinterpret_cast<const char*>(glGetString(name));
  return text ? text : "";
}

// Where it fails, SDL knows why.
bool Create(const std::string& title, int wanted_width, int wanted_height) {
  // Asked before SDL picks a driver: an offscreen one that was set on purpose is welcome, one that
  // SDL fell back to is not.
  const bool any_driver = !SDL_GetHint(SDL_HINT_VIDEODRIVER);
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return false;
  // Without a display SDL would go on in a window that nobody sees.
  if (any_driver && SDL_GetCurrentVideoDriver() == std::string("offscreen")) {
    SDL_SetError("there is no display");
    return false;
  }
  // These count only for windows and contexts made afterwards.
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
  SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
  SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
  window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, wanted_width, wanted_height,
                            SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  if (window) context = SDL_GL_CreateContext(window);
  // Null when either step failed; a window without a context is left for Close to destroy.
  return context;
}

}  // namespace

bool Window::Open(const std::string& title, int wanted_width, int wanted_height, bool offscreen) {
  if (offscreen) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");  // a finger is no mouse besides
  if (!Create(title, wanted_width, wanted_height)) {
    // Before Close, whose calls into SDL could replace the error.
    LogError(std::string("no window: ") + SDL_GetError());
    Close();
    return false;
  }
  SDL_StopTextInput();
  SDL_GL_SetSwapInterval(1);
  // The system may have given another size than the wanted one.
  UpdateSize();
  Device::graphics = {GlText(GL_RENDERER), GlText(GL_VENDOR), GlText(GL_VERSION)};
  return true;
}

// Also clears up after half an Open: what is null is skipped, and what is deleted becomes null.
void Window::Close() {
  if (context) SDL_GL_DeleteContext(std::exchange(context, nullptr));
  if (window) SDL_DestroyWindow(std::exchange(window, nullptr));
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

bool Window::IsOpen() { return window; }
void Window::ShowError(const std::string& title, const std::string& text) {
  LogError(title + ": " + text);
  SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, title.c_str(), text.c_str(), window);
}
int Window::Width() { return width; }
int Window::Height() { return height; }
int Window::Margin() { return margin; }
bool Window::Paused() { return paused; }

void Window::Poll() {
  // Looks at the window before each event, in case the one before has closed it.
  for (SDL_Event event; window && SDL_PollEvent(&event);) OnEvent(event);
}

void Window::Swap() {
  if (window) SDL_GL_SwapWindow(window);
}

void Window::KeepAwake(bool awake) {
  kept_awake = awake;
  SetPaused(paused);
}

}  // namespace engine
