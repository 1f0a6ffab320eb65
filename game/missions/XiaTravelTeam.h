// Who is to go on an errand, and how well they fit.
#pragma once

#include <array>

#include "game/data/records/journeys.h"
#include "game/data/records/warehouse.h"

struct XiaTravelTeam {
  struct Place {
    int wanted = 0;                      // a speciality, or an element
    Row<t_account_warehouse_char> hero;  // none while it is empty. Friends lend theirs.
  };

  XiaTravelTeam() = default;
  explicit XiaTravelTeam(const Row<t_xiatravel_mission_data>& mission);

  Row<t_xiatravel_mission_data> mission;
  std::vector<Place> places;  // five at most

  bool IsEmpty() const { return GetTeamCount() == 0; }
  int GetTeamCount() const;
  int ElementPoints() const;           // places filled by their element
  int SpecialityRatio() const;         // what the others add, in percent
  int SuccessRate() const;             // in percent
  std::string GetSn(int place) const;  // "0" for an empty one

  // Elements have numbers among the specialities; 0 for all others.
  static int GetSpecilityToElement(int speciality) {
    return speciality >= 14 && speciality <= 16 ? speciality - 13 : 0;
  }
  static bool CheckFits(const t_account_warehouse_char& hero, int speciality);
};
