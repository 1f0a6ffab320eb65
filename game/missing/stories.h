// ---- game/tutorial: stories that are told in a fight. Nobody can tell one yet, so who waits for one goes on.
#pragma once

#include "game/game.h"

namespace StoryManager {
inline bool CheckCanPlay(const std::string&) { return false; }
inline bool Play(const std::string&) { return false; }  // whether STORY_END will follow
}  // namespace StoryManager

// ---- game/tutorial
namespace TeachingManager {
inline int m_iNextSubIdForWait_StageEnd = 0;  // the step that waits for the end of the fight
inline void SendPass(int) {}
}  // namespace TeachingManager
