// Plays from the start into the lobby in real time, 60 frames a second, and prints what that takes beside its limits:
// start_measures ADDRESS SECONDS. The address is that of the stand-in servers, whose player has been in the lobby
// before; the seconds say when this was started.
#include <chrono>
#include <thread>

#include "bench/ProcessorTime.h"
#include "engine/assets/SceneLoader.h"
#include "engine/core/Frame.h"
#include "engine/device/Input.h"
#include "engine/formats/File.h"
#include "engine/formats/Text.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UITapArea.h"
#include "game/app/GameGlobalFunctions.h"
#include "game/net/ServerSetting.h"

namespace {

double Now() { return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count(); }

void RunUntil(const char* what, const std::function<bool()>& done) {
  const double begin = Now();
  for (double last = begin; !done();) {
    if (last - begin > 60) throw std::runtime_error(std::string("no ") + what + " after a minute");
    const auto next =
        std::chrono::steady_clock::now() + std::chrono::duration<double>(1.0 / EngineTimeScale::s_frame_rate);
    const double now = Now();
    Frame::Run(static_cast<float>(now - std::exchange(last, now)));
    std::this_thread::sleep_until(next);
  }
}

// As soon as it has come to rest and nothing lies over it.
void Press(const char* name) {
  std::optional<Vec2> place;
  RunUntil(name, [&] {
    const auto last = std::exchange(place, UIEvents::PlaceOf(SceneObject::Find(name)));
    return place && place == last;
  });
  Input::Send({0, *place, TouchPhase::kBegan});
  Frame::Run(1 / 60.0f);
  Input::Send({0, *place, TouchPhase::kEnded});  // what follows is measured
}

double MemoryMb() {
  const auto pages = Split(ReadText("/proc/self/statm").value(), " ").at(1);
  return ToInt(pages) * 4096 / 1e6;
}

void Print(const char* what, double value, double limit, const char* unit) {
  std::printf("%-52s%9.2f %-3s limit %g %s\n", what, value, unit, limit, unit);
}

}  // namespace

int main(int, char** words) try {
  auto& setting = ServerSetting::Get();
  setting.host_protocol_base = setting.cdn_protocol_base = "http";
  setting.host = setting.cdn_host = "127.0.0.1";
  setting.port = setting.cdn_port = ToInt(Split(words[1], ":").at(2));
  UIRoot::SetPixels({1280, 720});
  Scenes::make = SceneLoader::Make;
  Scenes::Load("AppSplashUI");
  RunUntil("login scene", [] { return Scenes::Active() == "AppLoginUI"; });
  Print("From a warm start to the login scene", Now() - std::stod(words[2]), 1, "s");
  Print("  of which the main thread works", ProcessorTime() / 1000, 1, "s");

  Press("Button - HideNewsUI 2");
  Press("objLoginNotBinding/Door/Button - OnClick_Login");
  const double begin = Now(), work = ProcessorTime();
  RunUntil("lobby", [] { return SceneObject::Find("m_LabelNickName") && !UIEvents::multi_touch; });
  Print("From the start button to the lobby", Now() - begin, 6, "s");
  Print("  of which the main thread works", (ProcessorTime() - work) / 1000, 1, "s");
  RunUntil("rest", [end = Now() + 2] { return Now() > end; });
  Print("Memory in the lobby", MemoryMb(), 200, "MB");
} catch (const std::exception& error) {
  std::fprintf(stderr, "%s\n", error.what());
  return 1;
}
