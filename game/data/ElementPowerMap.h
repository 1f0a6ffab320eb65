// Which element is strong against which.
#pragma once

#include <array>

namespace ElementPowerMap {

// [attacker][target]; above 1 the attacker is strong.
inline constexpr std::array<std::array<float, 6>, 6> m_Map{{{1, 1, 1, 1, 1, 1},
                                                            {1, 1, 1.05f, 1, 1, 1},
                                                            {1, 1, 1, 1.05f, 1, 1},
                                                            {1, 1.05f, 1, 1, 1, 1},
                                                            {1, 1, 1, 1, 1, 1.05f},
                                                            {1, 1, 1, 1, 1.05f, 1}}};

// Numbers come out of tables: one that isn't known is as good as none.
inline float Get(int attacker, int target) {
  const auto known = [](int element) { return element >= 0 && element < 6; };
  return known(attacker) && known(target) ? m_Map[attacker][target] : 1;
}
inline bool Beats(int attacker, int target) { return Get(attacker, target) > 1; }

}  // namespace ElementPowerMap
