// What becomes of files that are damaged, and who may read the others.
#pragma once

#include <string>

namespace engine {

// Gives a file that can't be used a name of its own, beside all that were set aside before: a new one can't replace it.
bool SetAside(const std::string& path);

// Nobody else on this machine may read what this program writes from now on, nor look into the folder. One that all
// users share, such as /tmp, stays open.
void KeepFromOthers(const std::string& folder);

}  // namespace engine
