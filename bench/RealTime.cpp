/*
 * Runs the game at its real pace until something holds, and builds the press of a button on that.
 * Now reads the wall clock, so its seconds compare with a start time taken by another process.
 * RunUntil plays frame after frame and throws after a minute.
 */
#include "bench/RealTime.h"

#include <chrono>

#include "engine/device/Input.h"
#include "engine/formats/File.h"
#include "engine/formats/Text.h"
#include "engine/scenes/Frame.h"
#include "engine/ui/UITapArea.h"
#include "game/game.h"
#include "game/start/FramePace.h"

double Now() { return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count(); }

void RunUntil(const char* what, const std::function<bool()>& done) {
  const double end = Now() + 60;
  for (FramePace pace; !done(); pace.Wait()) {
    if (Now() > end) throw std::runtime_error(std::string("no ") + what + " after a minute");
    pace.Run();
  }
}

void Press(const char* name) {
  constexpr double kDeaf = 0.4;  // a button that has just come hears nothing
  std::optional<Vec2> place;
  double came_at = 0;
  RunUntil(name, [&] {
    // A place that is missing or has moved starts the wait anew: a button that slides until second
    // 1.0 is pressed just after 1.4.
    const auto last = std::exchange(place, UIEvents::PlaceOf(SceneObject::Find(name)));
    if (!place || place != last) came_at = Now();
    return Now() - came_at > kDeaf;
  });
  Input::Send({0, *place, TouchPhase::kBegan});
  // The touch gets a frame of its own before it ends.
  Frame::Run(1 / 60.0f);
  Input::Send({0, *place, TouchPhase::kEnded});
}

double MemoryMb() {
  // The second field counts resident pages: 25,000 of them make 102.4 MB.
  const auto pages = Split(ReadText("/proc/self/statm").value(), " ").at(1);
  return ToInt(pages) * 4096 / 1e6;
}

void Print(const char* what, double value, double limit, const char* unit) {
  std::printf("%-52s%9.2f %-3s limit %g %s\n", what, value, unit, limit, unit);
  std::fflush(stdout);
}
