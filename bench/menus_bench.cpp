// What the lobby's screens cost an account with 300 heroes and 2,000 things, without the picture.
#include <benchmark/benchmark.h>

#include "bench/ProcessorTime.h"
#include "bench/Session.h"
#include "engine/device/Web.h"
#include "engine/ui/UIScrollView.h"
#include "game/lobby/MainMenuBottomBarMgr.h"
#include "game/login/DevFacebookTools.h"
#include "game/ui/MenuManager.h"
#include "game/ui/MenuScenes.h"

namespace {

// Holds the lobby for as long as a benchmark runs and takes it down at the end, also when a menu
// throws.
struct Lobby {
  Lobby() {
    EnterLobby();
    SceneObject::Make("Friends")->AddComponent<DevFacebookTools>();  // else there is nobody to invite
  }
  ~Lobby() { LeaveLobby(); }
};

// The longest frame from the press until it is at rest. The time in which its scene comes does not count.
double Open(const std::string& event) {
  const double begin = ProcessorTime();
  MainMenuBottomBarMgr::OffOtherMenu();
  dispatchEvent(GameEventManager::ConvertEventDef(event), {.id = 1, .iData = 1});
  // Starts with the work of the press and its first frame. While the scene loads, each frame
  // replaces the value and is not compared with it: 80, 40 and 12 ms leave 12, the frame in which
  // loading ended.
  double longest = ProcessorTime() - begin + TimeFrame();
  while (MenuScenes::IsMenuUIStillLoading()) longest = TimeFrame();
  for (int i = 0; i < 60; ++i) {
    // Lets answers from the server arrive, so that the frames that fill the menu with them are
    // among the 60.
    Web::Wait(0.1);
    longest = std::max(longest, TimeFrame());
  }
  // A menu that failed to open would otherwise pass as a very quick one.
  if (!MenuManager::IsAnyMenuInPopupList()) throw std::runtime_error(event + " opens nothing");
  return longest;
}

// One frame while nothing happens.
double StayIn(const std::string& event) {
  constexpr int kFrames = 100;
  // The time to open is dropped here; only the 100 frames after it count.
  Open(event);
  double sum = 0;
  for (int i = 0; i < kFrames; ++i) sum += TimeFrame();
  return sum / kFrames;
}

void SlowestMenu(benchmark::State& state, double (*measure)(const std::string& event), double limit) {
  const Lobby lobby;
  double slowest = 0;
  for (auto _ : state) {
    // Walks a copy, so that the loop does not depend on the manager's list while menus open.
    for (const auto& menu : std::vector(MenuManager::instance->m_menu_stage_data)) {
      const std::string& event = menu.m_GameEventForShow[0];
      const double time = measure(event);
      if (time <= slowest) continue;
      slowest = time;
      state.SetLabel(event);
    }
    // The benchmark wants seconds: 120 ms become 0.12. The label names the menu they belong to.
    state.SetIterationTime(slowest / 1000);
  }
  state.counters["limit_ms"] = limit;
}
// One round already goes through all menus, and the slowest of them is the result.
BENCHMARK_CAPTURE(SlowestMenu, opens, Open, 100)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(1);
BENCHMARK_CAPTURE(SlowestMenu, rests, StayIn, 0.2)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(1);

// Under a finger, from its start to its end.
void ScrollingList_LongestFrame(benchmark::State& state, const std::string& event) {
  const Lobby lobby;
  Open(event);
  const auto list = SceneObject::Find("Panel - List")->GetComponent<UIScrollView>();
  for (auto _ : state) {
    double longest = 0;
    list->ResetPosition();
    list->Press(true);
    // Steps of 60 until the height is used up: a list 1,000 high takes 17.
    for (float left = list->bounds().height; left > 0; left -= 60) {
      const double begin = ProcessorTime();
      list->MoveRelative({0, 60});
      // The move and the frame after it count together, as a finger's move has to be answered
      // within one frame.
      longest = std::max(longest, ProcessorTime() - begin + TimeFrame());
    }
    list->Press(false);
    state.SetIterationTime(longest / 1000);
  }
  state.counters["limit_ms"] = 2;
}
BENCHMARK_CAPTURE(ScrollingList_LongestFrame, bag, "WAREHOUSE_MENU_SHOW")
    ->UseManualTime()
    ->Unit(benchmark::kMillisecond)
    ->Iterations(5);
BENCHMARK_CAPTURE(ScrollingList_LongestFrame, heroes, "CHAR_LIST_SHOW")
    ->UseManualTime()
    ->Unit(benchmark::kMillisecond)
    ->Iterations(5);

}  // namespace
