// What all screens of the freight road ask.
#pragma once

#include <string>

namespace EscortRoad {

int Constant(const std::string& name, int otherwise);  // that the server may change
long Hour();                                           // carts come with it
std::string UntilNextHour();

}  // namespace EscortRoad
