// Stories that are told in a fight. Nobody can tell one yet, so who waits for one goes on.
#pragma once

#include <string>

namespace StoryManager {
inline bool CheckCanPlay(const std::string&) { return false; }
inline bool Play(const std::string&) { return false; }  // whether STORY_END will follow
}  // namespace StoryManager
