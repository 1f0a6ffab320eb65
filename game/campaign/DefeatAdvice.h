// What a defeat teaches: why it was one, and what would help the next time.
#pragma once

#include "game/game.h"

namespace DefeatAdvice {

std::string WhyLost();      // a line each; to be asked at once, since those who rest go on resting
std::string WhatToTeach();  // how the team's heroes can grow

}  // namespace DefeatAdvice
