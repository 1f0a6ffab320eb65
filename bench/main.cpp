// Plays from the start into the lobby and into fights, and prints what that takes beside its limits:
// start_measures ADDRESS first|new|SECONDS. The address is that of the stand-in servers. "first" is a player whom this
// device does not know, "new" one who has never played, and the seconds say when this was started for somebody who has
// been in the lobby before.
#include "bench/ProcessorTime.h"
#include "bench/RealTime.h"
#include "bench/Screens.h"
#include "bench/Stages.h"
#include "engine/device/Device.h"
#include "engine/formats/Text.h"
#include "engine/scenes/Frame.h"
#include "engine/scenes/SceneLoader.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UITapArea.h"
#include "game/app/GameGlobalVariables.h"
#include "game/net/ServerSetting.h"

int main(int, char** words) try {
  auto& setting = ServerSetting::Get();
  setting.host_protocol_base = setting.cdn_protocol_base = "http";
  setting.host = setting.cdn_host = "127.0.0.1";
  setting.port = setting.cdn_port = ToInt(Split(words[1], ":").at(2));
  Device::assume_network = Device::Network::kLocal;
  UIRoot::SetPixels({1280, 720});
  Scenes::make = SceneLoader::Make;
  GameGlobalVariables::s_lessons = false;
  Scenes::Load("AppSplashUI");
  RunUntil("login scene", [] { return Scenes::Active() == "AppLoginUI"; });
  const std::string who = words[2];
  const bool known = who != "first" && who != "new";
  if (known) {
    Print("From a warm start to the login scene", Now() - std::stod(who), 1, "s");
    Print("  of which the main thread works", ProcessorTime() / 1000, 1, "s");
  }

  Press("Button - HideNewsUI 2");
  if (!known) Press("0-uk");
  Press(known ? "objLoginNotBinding/Door/Button - OnClick_Login" : "objFirstLogin/Door/Button - OnClick_Login");
  if (who == "new") {
    Press("Button - OnClick_RandomName");
    Press("Button - OnClick_ApplyUserName");
  }
  const double begin = Now(), work = ProcessorTime();
  RunUntil("lobby", [] { return SceneObject::Find("m_LabelNickName") && !UIEvents::multi_touch; });
  Print(known ? "From the start button to the lobby" : "  with nothing fetched yet", Now() - begin, known ? 1 : 2, "s");
  Print("  of which the main thread works", (ProcessorTime() - work) / 1000, 1, "s");
  if (who == "new") MeasureFirstFights();
  if (!known) {
    Frame::Pause(true);  // all that has to be kept is saved
    return 0;
  }
  RunUntil("rest", [end = Now() + 2] { return Now() > end; });
  Print("Memory in the lobby", MemoryMb(), 200, "MB");
  MeasureScreens();
  MeasureStages();
} catch (const std::exception& error) {
  std::fprintf(stderr, "%s\n", error.what());
  return 1;
}
