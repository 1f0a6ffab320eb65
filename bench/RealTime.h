// Plays in real time, and prints what that takes beside its limits.
#pragma once

#include <functional>

// In seconds.
double Now();
// Ends the measures when it has not come true after a minute.
void RunUntil(const char* what, const std::function<bool()>& done);
// Touches a button as soon as it has come to rest, hears, and nothing lies over it. What follows comes with the next frame.
void Press(const char* name);
double MemoryMb();
void Print(const char* what, double value, double limit, const char* unit);
