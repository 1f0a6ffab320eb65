// Starts the game, or goes to one of its screens and takes a picture of it.
#include <malloc.h>

#include <chrono>
#include <thread>

#include "engine/assets/Bundle.h"
#include "engine/device/Device.h"
#include "engine/device/Input.h"
#include "engine/device/Web.h"
#include "engine/device/Window.h"
#include "engine/formats/File.h"
#include "engine/formats/Safekeeping.h"
#include "engine/formats/Text.h"
#include "engine/picture/Picture.h"
#include "engine/scenes/Frame.h"
#include "engine/scenes/SceneLoader.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UIScrollView.h"
#include "engine/ui/UITapArea.h"
#include "game/app/GameGlobalVariables.h"
#include "game/net/ServerSetting.h"
#include "game/net/WebRequestDispatcher.h"
#include "game/start/FramePace.h"

namespace {

using Clock = std::chrono::steady_clock;

constexpr auto kUsage = R"(play [--offscreen] [--until SCREEN] [--shot FILE.png] [--touch FILE] [--server URL]
     [--after SECONDS] [--size WIDTHxHEIGHT] [--chinese] [--account new|middle|full] [--anew] [--clock TIME]
     [--lessons]
)";

struct Options {
  bool offscreen = false;
  std::string until;     // a scene or screen
  std::string shot;      // a PNG file
  std::string touch;     // a file with the widgets to press on the way there
  float after = 0;       // so much later, in seconds of game time
  bool lessons = false;  // they begin on the way, too
  int width = 1280;
  int height = 720;
};

// The portal; until it has told another one, the content comes from there, too.
bool SetServer(const std::string& address) {
  char protocol[6], host[256];
  int port = address.starts_with("https") ? 443 : 80;
  if (!IsWebAddress(address) || std::sscanf(address.c_str(), "%5[a-z]://%255[^:/]:%d", protocol, host, &port) < 2) {
    return false;
  }
  ServerSetting& setting = ServerSetting::Get();
  setting.host_protocol_base = setting.cdn_protocol_base = protocol;
  setting.host = setting.cdn_host = host;
  setting.port = setting.cdn_port = port;
  if (setting.host == "127.0.0.1") Device::assume_network = Device::Network::kLocal;
  return true;
}

std::optional<Options> Read(int count, char** words) {
  Options options;
  std::string size, server, after;
  const std::map<std::string, std::string*> texts{{"--until", &options.until}, {"--shot", &options.shot},
                                                  {"--touch", &options.touch}, {"--after", &after},
                                                  {"--size", &size},           {"--server", &server}};
  const auto refuse = [](const std::string& what) {
    std::fprintf(stderr, "cannot do %s\n%s", what.c_str(), kUsage);
    return std::nullopt;
  };
  for (int i = 1; i < count; ++i) {
    const std::string word = words[i];
    if (word == "--offscreen") {
      options.offscreen = true;
    } else if (word == "--lessons") {
      options.lessons = true;
    } else if (word == "--chinese") {
      SceneLoader::chinese = true;
    } else if (const auto text = texts.find(word); text != texts.end() && i + 1 < count) {
      *text->second = words[++i];
    } else {
      return refuse(word);
    }
  }
  if (!server.empty() && !SetServer(server)) return refuse("--server " + server);
  if (!size.empty() && std::sscanf(size.c_str(), "%dx%d", &options.width, &options.height) != 2) {
    return refuse("--size " + size);
  }
  if (!after.empty() && std::sscanf(after.c_str(), "%f", &options.after) != 1) return refuse("--after " + after);
  return options;
}

// ---- Going somewhere without a player

// Runs frames as fast as they go, at most for a minute in all.
void RunUntil(const std::string& otherwise, const std::function<bool()>& done) {
  static const auto end = Clock::now() + std::chrono::minutes(1);
  while (!done()) {
    if (Device::IsQuitting()) throw std::runtime_error("ended before it was there");
    if (Clock::now() > end) throw std::runtime_error(otherwise + " after a minute");
    Web::Wait(0.1);
    Frame::Run(1 / 60.0f);
  }
}

// Nothing loads, no answer is awaited, and all has had two seconds to come to rest.
void Settle() {
  int frames = 0;
  RunUntil("something still loads", [&] {
    const auto& requests = WebRequestDispatcher::Instance;
    const bool calm =
        !Scenes::Busy() && !Bundle::Busy() && !Web::Busy() && UIEvents::GateIsOpen() && !(requests && requests->Busy());
    frames = calm ? frames + 1 : 0;
    return frames > 120;
  });
}

void Press(const std::string& name) {
  const auto widget = SceneObject::Find(name);
  const auto list = widget ? widget->GetComponentInParents<UIScrollView>() : nullptr;
  if (list && !UIEvents::PlaceOf(widget)) list->CentreOn(widget);
  std::optional<Vec2> place;
  int frames = 0;
  RunUntil("\"" + name + "\" cannot be pressed", [&] {
    const auto last = std::exchange(place, UIEvents::PlaceOf(SceneObject::Find(name)));
    frames = place && place == last ? frames + 1 : 0;
    return frames > 30;  // it has come to rest, and hears
  });
  for (const auto phase : {TouchPhase::kBegan, TouchPhase::kEnded}) {
    Input::Send({0, *place, phase});
    Frame::Run(1 / 60.0f);
  }
}

// A line of a touch file is the name of a widget, or its way: "Heroes/Sprite". "#" begins a remark.
void GoTo(const Options& options) {
  if (options.touch.empty()) {
    Scenes::Load(options.until);
    Settle();
    if (Scenes::Active() == options.until || SceneObject::Find(options.until)) return;
    throw std::runtime_error(Scenes::Active().empty() ? "there is no such scene"
                                                      : "it leads on to " + Scenes::Active());
  }
  const auto touches = ReadText(options.touch);
  if (!touches) throw std::runtime_error("cannot read " + options.touch);
  Scenes::Load("AppSplashUI");
  Settle();
  for (const auto& line : Split(*touches, "\n")) {
    if (Trim(line).empty() || line.starts_with('#')) continue;
    Press(SceneLoader::chinese && Trim(line) == "0-uk" ? "1-tw" : Trim(line));  // the ways choose English
    Settle();
  }
  if (options.until.empty()) return;
  RunUntil("the touches lead to " + Scenes::Active() + ",",
           [&] { return Scenes::Active() == options.until || SceneObject::Find(options.until); });
  Settle();
}

// ---- Playing

void Play() {
  bool drawn = false;
  Frame::draw = [&] {
    UIRoot::SetPixels(Vec2(Window::Width(), Window::Height()));
    drawn = !Window::Paused() && Picture::Draw();  // it may still wait for an answer
  };
  FramePace pace;
  for (bool paused = false; !Device::IsQuitting();) {
    pace.Run();
    if (Window::Paused() != paused) Frame::Pause(paused = !paused);
    // Nobody is beaten while his game is put away. What it has asked for would be too late afterwards.
    while (Window::Paused() && !Web::Busy() && !Device::IsQuitting()) {
      std::this_thread::sleep_for(std::chrono::milliseconds(100));
      Window::Poll();
      Device::ShowDueNotices(pace.SinceLast());
    }
    Device::ShowDueNotices();
    if (drawn) Window::Swap();
    pace.Wait(drawn || Window::Paused());
  }
  Frame::Pause(true);  // all that has to be kept is saved
}

}  // namespace

int main(int count, char** words) try {
  // Else the memory of pictures stays when they go.
  mallopt(M_MMAP_THRESHOLD, 1 << 20);
  mallopt(M_TRIM_THRESHOLD, 8 << 20);
  KeepFromOthers(DataFolder());  // letters and addresses
  const auto options = Read(count, words);
  if (!options) return 2;
  const bool drawn = !options->offscreen || !options->shot.empty();
  if (drawn && !Window::Open("Fivefold", options->width, options->height, options->offscreen)) return 1;
  UIRoot::SetPixels(drawn ? Vec2(Window::Width(), Window::Height()) : Vec2(options->width, options->height));
  Scenes::make = SceneLoader::Make;
  if (options->until.empty() && options->touch.empty()) {
    SceneLoader::chinese |= Device::ReadsChinese();  // until the player has chosen
    Scenes::Load("AppSplashUI");
    Play();
    return 0;
  }
  GameGlobalVariables::s_lessons = options->lessons;
  try {
    GoTo(*options);
    for (float left = options->after; left > 0; left -= 1 / 60.0f) Frame::Run(1 / 60.0f);
    if (!options->shot.empty() && !Picture::Shot(options->shot)) return 1;
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s: %s\n", options->until.c_str(), error.what());
    return 1;
  }
  Frame::Pause(true);
  return 0;
} catch (const std::exception& error) {
  // What is read before the first frame lies in the game's own folder.
  Window::ShowError("Fivefold cannot start", std::string("Its files are damaged. Install it again.\n") + error.what());
  return 1;
}
