// Lessons and stories.
#pragma once

#include "game/app/GameEventManager.h"

namespace GameEventDef {

EVENT(FIGHT_PAUSE);
EVENT(FIGHT_RESUME);
// Sent by StoryManager::Play, with the story's id in strData and s_bAuto in bData.
EVENT(STORY_PLAY);
EVENT(STORY_SHOWING);
EVENT(STORY_END);
EVENT(TEACHING_SHOW);
EVENT(TEACHING_HIDE);
EVENT(TEACHING_CLICK_END);
EVENT(CHAT_ROOM_MAIN_BTN_SHOW);

}  // namespace GameEventDef
