// Texts as labels with markup show them.
#pragma once

#include <string>

namespace stringExtensionMethods {

inline std::string CoverWithGreenBBCode(const std::string& text) { return "[BAFF00]" + text + "[-]"; }
inline std::string CoverWithYellowBBCode(const std::string& text) { return "[FFFF00]" + text + "[-]"; }

}  // namespace stringExtensionMethods
