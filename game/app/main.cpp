// Starts the game, or goes to one of its screens and takes a picture of it.
#include <chrono>
#include <cstring>
#include <thread>

#include "engine/assets/Assets.h"
#include "engine/assets/SceneLoader.h"
#include "engine/core/Frame.h"
#include "engine/device/Device.h"
#include "engine/device/Input.h"
#include "engine/device/Web.h"
#include "engine/device/Window.h"
#include "engine/picture/Picture.h"
#include "engine/ui/UIRoot.h"
#include "game/app/GameGlobalFunctions.h"

namespace {

// What the command line asks for. With an empty until the game is played; a shot is taken only on
// the way to a scene.
struct Options {
  bool offscreen = false;
  std::string until;  // a scene or screen
  std::string shot;   // a PNG file
  int width = 1280;
  int height = 720;
};

// The step of game time for each frame of GoTo, however long the frame really takes.
constexpr float kFrame = 1 / 60.0f;
constexpr int kPatience = 60;  // seconds

std::optional<Options> Read(int count, char** words) {
  Options options;
  for (int i = 1; i < count; ++i) {
    const std::string word = words[i];
    // Takes the following word and moves i past it. After the last word it gives an empty text, so
    // a --size at the end is refused.
    const auto next = [&] { return i + 1 < count ? words[++i] : ""; };
    if (word == "--offscreen")
      options.offscreen = true;
    else if (word == "--until")
      options.until = next();
    else if (word == "--shot")
      options.shot = next();
    else if (word == "--chinese")
      SceneLoader::chinese = true;
    else if (word == "--size" && std::sscanf(next(), "%dx%d", &options.width, &options.height) == 2)
      continue;
    else {
      // A size that is not two numbers lands here as well: 1280x720 passes, 1280 alone does not.
      std::fprintf(stderr,
                   "unknown word: %s\n"
                   "play [--offscreen] [--until SCENE] [--shot FILE.png] [--size WIDTHxHEIGHT] [--chinese]\n",
                   word.c_str());
      return std::nullopt;
    }
  }
  return options;
}

// Nothing loads, no answer is awaited, and what fades in has done so.
bool IsCalm() { return !Scenes::Busy() && !Web::Busy(); }

int GoTo(const Options& options) {
  const auto give_up = std::chrono::steady_clock::now() + std::chrono::seconds(kPatience);
  Scenes::Load(options.until);
  // Counts calm frames in a row. A busy frame sets the count back to 0, and 60 calm ones, a second
  // of game time, end the wait.
  for (int calm = 0; calm < 60;) {
    Frame::Run(kFrame);
    calm = IsCalm() ? calm + 1 : 0;
    // At the first calm frame the loading is over, so another active scene means that the wanted
    // one did not open.
    if (calm == 1 && Scenes::Active() != options.until) {
      std::fprintf(stderr, "%s cannot be opened\n", options.until.c_str());
      return 1;
    }
    // Real time, not game time, limits the wait when something stays busy.
    if (std::chrono::steady_clock::now() > give_up) {
      std::fprintf(stderr, "%s is not ready after a minute\n", options.until.c_str());
      return 1;
    }
  }
  if (!options.shot.empty() && !Picture::Shot(options.shot)) return 1;
  return 0;
}

void Play() {
  using Clock = std::chrono::steady_clock;
  auto last = Clock::now();
  for (bool paused = false; !Device::IsQuitting();) {
    const auto now = Clock::now();
    Frame::Run(std::chrono::duration<float>(now - last).count());
    last = now;
    // The flag is flipped only when the window's state differs from it, so Frame::Pause hears of
    // each change once.
    if (Window::Paused() != paused) Frame::Pause(paused = !paused);
    Device::ShowDueNotices();
    UIRoot::SetPixels(Vec2(Window::Width(), Window::Height()));
    Picture::Draw();
    Window::Swap();
    // Counted from the start of the frame: at 60 frames a second, one that took 10 ms waits about
    // 7 ms more, and a late one does not wait.
    std::this_thread::sleep_until(now + std::chrono::duration<double>(1.0 / EngineTimeScale::s_frame_rate));
  }
  Frame::Pause(true);  // all that has to be kept is saved
}

}  // namespace

int main(int count, char** words) {
  const auto options = Read(count, words);
  // The exit code is 2 for words that are not understood and 1 when the window, the scene or the
  // picture fails.
  if (!options) return 2;
  // An offscreen run that takes no picture has nothing to draw, so it opens no window.
  const bool drawn = !options->offscreen || !options->shot.empty();
  if (drawn && !Window::Open("Fivefold", options->width, options->height, options->offscreen)) return 1;
  UIRoot::SetPixels(Vec2(options->width, options->height));
  Scenes::make = SceneLoader::Make;
  if (!options->until.empty()) return GoTo(*options);
  Scenes::Load("AppSplashUI");
  Play();
}
