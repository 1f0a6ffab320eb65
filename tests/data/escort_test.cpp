/*
 * Checks how an escort's road is filled with events, bandits and robbers. The first test draws
 * whole roads with BeginEscortGuard from the event logs and path data; the second sets the areas
 * by hand and lets UpdateTriggerAreaTypes add robbers. Areas turns a road into letters, so an
 * expectation reads as a picture of it.
 */
#include "engine/core/Random.h"
#include "game/data/GameDataSystem_escort.h"
#include "game/net/operations/escort_guard.h"
#include "tests/data/Store.h"

using namespace GameDataSystem;

namespace {

// "-" free, "e" an event, "r" robbers, "b" bandits.
std::string Areas() {
  std::string all;
  for (const int area : m_escort_trigger_area_types) all += "-erb"[area];
  return all;
}
// Where things land is left to chance, so only how many of each there are can be compared.
std::string Sorted(std::string areas) {
  std::ranges::sort(areas);
  return areas;
}

TEST_F(Store, GuardedRoadsHoldNoMoreThanTheyHaveRoomFor) {
  own::m_escort_guard_path_id = 1;
  BuildEscortPathNpcRobData(std::vector{MakeRow(t_escort_path_npc_rob_data{1, 5, 1, 10000})});
  std::vector<Row<t_account_escort_guard_event_logs>> events;
  for (int i = 1; i <= 2; ++i) events.push_back(MakeRow(t_account_escort_guard_event_logs{"", 1, i, 1, 1}));
  BuildEscortGuardEventLogsData(events);
  struct Case {
    int areas;
    const char* types;
  };
  // Events go first, then bandits up to five: 6 areas hold two events and four bandits, 1 area a
  // single event.
  for (const auto& [areas, types] : {Case{9, "--bbbbbee"}, {6, "bbbbee"}, {1, "e"}, {0, ""}}) {
    BeginEscortGuard(areas);
    EXPECT_EQ(Sorted(Areas()), types);
  }
}

TEST_F(Store, RobbersWaitOnTheWayStillToCome) {
  struct Case {
    const char* what;
    std::vector<int> areas;
    int passed;
    std::vector<std::pair<int, int>> portals;  // robbers so far, and how many have won
    const char* then;
  };
  const Case cases[] = {
      {"free areas first", {1, 0, 0, 3, 1, 0, 1, 0}, 3, {{2, 1}}, "e--berer"},
      {"the same ones again", {0, 0, 0}, 0, {{1, 0}, {1, 0}}, "r--"},
      {"one more", {0, 0, 0}, 0, {{1, 0}, {2, 0}}, "rr-"},
      {"events have to go", {1, 1, 3}, 0, {{2, 0}}, "rrb"},
      {"two have won: no others", {0, 0, 0}, 0, {{2, 2}, {3, 2}}, "rr-"},
  };
  for (const auto& row : cases) {
    SCOPED_TRACE(row.what);
    BeginEscortGuard(0);
    own::m_escort_trigger_area_types = row.areas;
    own::m_escort_trigger_area_count = row.passed + 1;
    // Both numbers are totals, not additions: {1, 0} twice leaves one robber. Robbers replace
    // events when no free area is left, but not bandits.
    for (const auto& [robbers, winners] : row.portals) UpdateTriggerAreaTypes(robbers, winners);
    EXPECT_EQ(Areas(), row.then);
  }
}

}  // namespace
