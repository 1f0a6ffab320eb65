// Plays from the start into the lobby and into fights, and prints what that takes beside its limits:
// start_measures ADDRESS SECONDS. The address is that of the stand-in servers, whose player has been in the lobby
// before; the seconds say when this was started.
#include "bench/ProcessorTime.h"
#include "bench/RealTime.h"
#include "bench/Stages.h"
#include "engine/device/Input.h"
#include "engine/formats/Text.h"
#include "engine/scenes/Frame.h"
#include "engine/scenes/SceneLoader.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UITapArea.h"
#include "game/app/GameGlobalVariables.h"
#include "game/net/ServerSetting.h"

namespace {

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

}  // namespace

int main(int, char** words) try {
  auto& setting = ServerSetting::Get();
  setting.host_protocol_base = setting.cdn_protocol_base = "http";
  setting.host = setting.cdn_host = "127.0.0.1";
  setting.port = setting.cdn_port = ToInt(Split(words[1], ":").at(2));
  UIRoot::SetPixels({1280, 720});
  Scenes::make = SceneLoader::Make;
  GameGlobalVariables::s_lessons = false;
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
  MeasureStages();
} catch (const std::exception& error) {
  std::fprintf(stderr, "%s\n", error.what());
  return 1;
}
