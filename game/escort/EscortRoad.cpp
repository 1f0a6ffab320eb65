#include "game/escort/EscortRoad.h"

#include "game/app/AppTime.h"
#include "game/app/StringUtility.h"
#include "game/data/GameConstant.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"

int EscortRoad::Constant(const std::string& name, int otherwise) {
  return GameConstant("escort_" + name, otherwise);
}

std::string EscortRoad::UntilNextHour() {
  const auto now = AppTime::CurrentDateTime();
  const std::chrono::hh_mm_ss time(now - std::chrono::floor<std::chrono::days>(now));
  return StringUtility::StringFormat(LanguageStringTable::GetText("ESCORT_END_TIMER"),
                                     60 - static_cast<int>(time.minutes().count()),
                                     60 - static_cast<int>(time.seconds().count()));
}
