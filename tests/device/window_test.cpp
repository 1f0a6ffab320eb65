/*
 * Opens a window, draws into it and feeds it made-up SDL events. Each event goes through the SDL
 * queue, Window::Poll and Input::Step before its effect can be seen. It is one long sequence, in
 * which window and touches carry over from one part to the next.
 */
#include "engine/device/Window.h"

#include <SDL.h>
#include <epoxy/gl.h>
#include <gtest/gtest.h>

#include "engine/device/Device.h"
#include "engine/device/Input.h"

using namespace engine;

namespace {

TEST(Window, DrawsAndTakesInputWithoutADisplay) {
  ASSERT_TRUE(Window::Open("test", 640, 360, true));
  EXPECT_EQ(Window::Width(), 640);
  EXPECT_TRUE(Device::graphics.version.starts_with("OpenGL ES 3")) << Device::graphics.version;
  glClearColor(0, 1, 0, 1);
  glClear(GL_COLOR_BUFFER_BIT);
  unsigned char pixel[4] = {};
  // The last pixel of 640 by 360, read before Swap, after which the back buffer's content is
  // undefined.
  glReadPixels(639, 359, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, pixel);
  EXPECT_EQ(pixel[1], 255);
  Window::Swap();

  const auto push = [](SDL_Event event) { SDL_PushEvent(&event); };
  push({.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_LEFT, .state = SDL_PRESSED, .x = 10, .y = 0}});
  push({.tfinger = {.type = SDL_FINGERDOWN, .fingerId = 77, .x = 0.5, .y = 0.5}});
  push({.key = {.type = SDL_KEYDOWN, .keysym = {.sym = SDLK_AC_BACK}}});
  Window::Poll();
  Input::Step();
  ASSERT_EQ(Input::Touches().size(), 2u);
  // SDL counts y from the top and Input from the bottom: 360 - 1 - 0 = 359.
  EXPECT_EQ(Input::Touches()[0].position, Vec2(10, 359));
  EXPECT_EQ(Input::Touches()[1].id, 1);
  EXPECT_TRUE(Input::Pressed(Key::kEscape));

  push({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_FOCUS_LOST}});
  Window::Poll();
  Input::Step();
  EXPECT_FALSE(Window::Paused()) << "it can still be watched";
  EXPECT_EQ(Input::Touches()[0].phase, TouchPhase::kCanceled);
  Window::KeepAwake(true);
  push({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_MINIMIZED}});
  push({.type = SDL_QUIT});
  Window::Poll();
  EXPECT_TRUE(Window::Paused());
  // KeepAwake was asked for, but does not hold while the window is paused.
  EXPECT_TRUE(SDL_IsScreenSaverEnabled());
  EXPECT_TRUE(Device::IsQuitting());

  // Half of a screen: the middle of the window is the middle of the picture.
  SDL_SetWindowSize(SDL_GL_GetCurrentWindow(), 960, 1050);
  push({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_SIZE_CHANGED}});
  push({.tfinger = {.type = SDL_FINGERDOWN, .fingerId = 78, .x = 0.5, .y = 0.5}});
  Window::Poll();
  Input::Step();
  // The picture takes 720 of the 1050 rows, which leaves 165 above and below. The finger is 525
  // from the top, so 360 within the picture, and 720 - 1 - 360 = 359.
  EXPECT_EQ(Window::Height(), 720);
  EXPECT_EQ(Input::Touches().back().position, Vec2(480, 359));
  // The window stays open: what Mesa keeps to its end would look like a leak.
}

}  // namespace
