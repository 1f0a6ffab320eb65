/*
 * Decides whether a story may be told and sets it going. Play checks, notes the story as seen in
 * the account's preferences and sends STORY_PLAY; showing it is left to whoever listens.
 */
#include "game/tutorial/StoryManager.h"

#include "game/app/AppPlayerPrefs.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/assets/AppGameSettings.h"
#include "game/tutorial/GameEventDef_tutorial.h"
#include "game/tutorial/StoryData.h"

namespace StoryManager {

Row<StoryData> GetStoryData(const std::string& id) {
  const auto settings = AppGameSettings::GetSettings<StorySettings>("StorySettings");
  if (!settings) return nullptr;
  for (const auto& story : settings->m_storyDataList) {
    if (story->storyId == id) return story;
  }
  LogWarning("there is no story \"" + id + '"');
  return nullptr;
}

bool CheckCanPlay(const std::string& id) {
  if (id.empty() || GameGlobalVariables::m_bGameOver || !GameGlobalVariables::m_bStoryEnable) return false;
  // The lookup comes last, so a story that wouldn't be told anyway logs no warning.
  return (!HaveStoryKey(id) || GameGlobalVariables::m_bStoryReview) && GetStoryData(id);
}

bool Play(const std::string& id) {
  if (!CheckCanPlay(id)) return false;
  // Noted before it starts, so a story broken off halfway counts as seen. One told again already
  // has its key.
  if (!HaveStoryKey(id)) SaveStoryKey(id);
  dispatchEvent(Event::STORY_PLAY, {.strData = id, .bData = s_bAuto});
  return true;
}

bool HaveStoryKey(const std::string& id) { return !AccountPrefsFile::GetString(id).empty(); }
void SaveStoryKey(const std::string& id) {
  AccountPrefsFile::SetString(id, "1");
  AccountPrefsFile::SaveFile();
}

}  // namespace StoryManager
