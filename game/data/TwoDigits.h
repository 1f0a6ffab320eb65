#pragma once

#include <string>

// "07", for clocks, and for names that are sorted or numbered so.
inline std::string TwoDigits(int number) { return (number < 10 ? "0" : "") + std::to_string(number); }
