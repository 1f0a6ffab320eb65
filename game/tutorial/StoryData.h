// The dialogues of the stages, as the settings tell them.
#pragma once

#include "engine/formats/Json.h"
#include "game/game.h"

enum class StoryType { DIALOG, NARRATION };
enum class StoryLayout { LEFT, RIGHT, CENTER };
enum class StoryEffect { DEFAULT, SHAKE, JUMP, PUSH_RIGHT, PUSH_LEFT, FALL, RUN_RIGHT, RUN_LEFT };
enum class StoryEndAction { DISAPPEAR, KEEP, EMPTY };  // of the speaker when his line ends; KEEP dims him
enum class StoryFace { ORIGINAL, MIRROR };

struct StoryLine {
  RECORD(StoryLine)
  FIELD(int, lineIndex);
  FIELD(StoryType, storyType);
  FIELD(std::string, cid);      // who speaks
  FIELD(std::string, content);  // the id of the text
  FIELD(StoryLayout, layout);
  FIELD(StoryEffect, effect);
  FIELD(StoryEndAction, endAction);
  FIELD(StoryFace, face);
  FIELD(std::string, soundId);
};

struct StoryData {
  RECORD(StoryData)
  FIELD(std::string, storyId);
  FIELD(std::vector<StoryLine>, storyLines);
};

struct StorySettings {
  RECORD(StorySettings)
  FIELD(std::string, m_defaultCountryId);
  FIELD(Json::Value, m_languageTextAssets);  // StoryStringTable reads them
  FIELD(int, m_iStoryId);
  FIELD(List<Row<StoryData>>, m_storyDataList);
};
