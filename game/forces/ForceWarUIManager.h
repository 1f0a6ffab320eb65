// The war of the forces: there is none yet.
#pragma once

namespace ForceWarUIManager {
inline int CallCheckForceWarTime() { return 0; }
inline bool CheckForceMission() { return false; }
}  // namespace ForceWarUIManager
