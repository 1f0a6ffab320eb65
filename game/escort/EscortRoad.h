// What all screens of the freight road ask.
#pragma once

#include <string>

namespace EscortRoad {

int Constant(const std::string& name, int otherwise);  // that the server may change
std::string UntilNextHour();                           // carts come with it

}  // namespace EscortRoad
