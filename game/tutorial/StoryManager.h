// Which stories a fight may tell. Each player sees a story once, unless he wants to review them.
#pragma once

#include "game/game.h"

struct StoryData;

namespace StoryManager {

inline bool s_bAuto = false;  // lines go on by themselves
inline void SetAuto(bool automatic) { s_bAuto = automatic; }

Row<StoryData> GetStoryData(const std::string& id);
bool CheckCanPlay(const std::string& id);
// STORY_END follows, or it says no: then whoever waits must go on.
bool Play(const std::string& id);
// Also one that has been seen. It is not remembered.
bool PlayAtLine(const std::string& id, int line);

bool HaveStoryKey(const std::string& id);
void SaveStoryKey(const std::string& id);

}  // namespace StoryManager
