// Figures and the clips that they need at a place: lobby or fight. Clips are shared, and come first.
#pragma once

#include "engine/core/SceneObject.h"
#include "game/game.h"

// What the clips of a figure's states are called. Figures that hold their own clips have no row.
struct CharMotionSetting {
  RECORD(CharMotionSetting)
  FIELD(std::string, m_name);
  FIELD(std::string, m_controller);
  FIELD(std::vector<std::string>, m_states);
  FIELD(std::vector<std::string>, m_motions);  // one for each state
};
struct CharMotionSettings {
  RECORD(CharMotionSettings)
  FIELD(std::string, m_name);
  FIELD(std::vector<CharMotionSetting>, m_List);
};

namespace CharacterAssetBundleLoader {

void Initial();  // from now on, widgets find their figures here as well
void Init();
bool PrepareLoadCharAB(const std::string& template_name, bool fight_mode);
int GetLoadListCnt();
// Answers when all that is prepared is there. False while another call still loads.
bool StartLoadingProcess(const Callback<>& done);
bool IsLoading();
// "Char/Char_QVMB0001": something to make copies of.
Template<SceneObject> GetCharAssetById(const std::string& id);
void UnloadAllCharAB(const Callback<>& done, bool unload_objects);
void ReleaseAllCharAB();

const CharMotionSetting* GetMotionSetting(const std::string& template_name);

}  // namespace CharacterAssetBundleLoader
