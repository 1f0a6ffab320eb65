// The one source of chance. Tests seed it.
#pragma once

#include <random>

namespace engine::Random {

inline std::mt19937 source{std::random_device()()};
inline void Seed(unsigned seed) { source.seed(seed); }

// A whole number from `from` up to, but not including, `end`.
inline int Int(int from, int end) { return end <= from ? from : std::uniform_int_distribution(from, end - 1)(source); }
// A number between both, in either order, both included.
inline float Float(float a, float b) { return a + (b - a) * static_cast<float>(source()) / 4294967295.0f; }

}  // namespace engine::Random
