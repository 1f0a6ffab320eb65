/*
 * Looks up the road's constants under their common prefix and counts down to the full hour.
 */
#include "game/escort/EscortRoad.h"

#include "game/app/AppTime.h"
#include "game/data/GameConstant.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"

int EscortRoad::Constant(const std::string& name, int otherwise) { return GameConstant("escort_" + name, otherwise); }

std::string EscortRoad::UntilNextHour() {
  const auto now = std::chrono::floor<std::chrono::seconds>(AppTime::CurrentDateTime());
  const auto past = static_cast<int>((now - std::chrono::floor<std::chrono::hours>(now)).count());
  // At 14:25:10, 1510 seconds are past and 2090 left: 34 and 50. On the full hour it's 60 and 0.
  const int left = 3600 - past;
  return LanguageStringTable::GetText("ESCORT_END_TIMER", left / 60, left % 60);
}
