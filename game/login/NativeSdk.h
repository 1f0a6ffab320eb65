// The publishers' login kits, which are no part of the game. It calls their functions by name, and they answer later,
// by name too: an operation of a scene object, with one text.
#pragma once

#include "game/app/GameEventManager.h"

namespace NativeSdk {

using Arguments = std::vector<std::string>;
using Kits = std::function<std::string(const std::string& kit, const std::string& function, const Arguments&)>;

// What the function returns, if anything. A kit that this device lacks does nothing.
std::string Call(const std::string& kit, const std::string& function, const Arguments& arguments = {});
// From a kit. It arrives in the next frame.
void Answer(const std::string& object, const std::string& operation, const std::string& text = "");

// What the tools of most channels do with an answer: an event with its text.
void Tell(EventName event, const std::string& text);

// Stands behind Call. These ones have no windows: they sign in whoever uses this device.
extern Kits kits;

}  // namespace NativeSdk
