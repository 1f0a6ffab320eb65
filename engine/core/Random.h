// Chance. Tests seed it.
#pragma once

#include <cmath>
#include <random>

#include "engine/core/Maths.h"

namespace engine::Random {

inline std::mt19937 source{std::random_device()()};
inline void Seed(unsigned seed) { source.seed(seed); }

// For what is only seen or heard: `Random::Int(0, 3, Random::looks)`. So looks never change how a fight ends.
inline std::mt19937 looks{std::random_device()()};

// A whole number from `from` up to, but not including, `end`.
inline int Int(int from, int end, std::mt19937& of = source) {
  return end <= from ? from : std::uniform_int_distribution(from, end - 1)(of);
}
// A number between both, in either order, both included.
inline float Float(float a, float b, std::mt19937& of = source) {
  return a + (b - a) * static_cast<float>(of()) / 4294967295.0f;
}
// A point of the disc of radius 1 around zero, each as likely as any other.
inline Vec2 InDisc() {
  const float turn = Float(0, 6.2831853f), distance = std::sqrt(Float(0, 1));
  return {distance * std::cos(turn), distance * std::sin(turn)};
}

}  // namespace engine::Random
