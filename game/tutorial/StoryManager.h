// Which stories a fight may tell. Each player sees a story once, unless he wants to review them.
#pragma once

#include "game/game.h"

struct StoryData;

namespace StoryManager {

inline bool s_bAuto = false;  // lines go on by themselves

Row<StoryData> GetStoryData(const std::string& id);
bool CheckCanPlay(const std::string& id);
// STORY_END follows, or it says no: then whoever waits must go on.
bool Play(const std::string& id);

bool HaveStoryKey(const std::string& id);
void SaveStoryKey(const std::string& id);

}  // namespace StoryManager
