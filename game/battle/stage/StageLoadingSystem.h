// Brings a fight onto the screen: the stage's layout, its scene, the figures, the fight's machinery, and everybody at
// his place. It lives as long as one block of the stage.
#pragma once

#include "game/app/GameEventManager.h"
#include "game/game.h"

class StartPoint;

class StageLoadingSystem : public Component {
  COMPONENT(StageLoadingSystem, Component)
  static inline Ref<StageLoadingSystem> instance;  // none where a fight's scene is opened on its own
  static inline std::string m_stage_name;          // the layout that is to be loaded
  static inline std::string m_scene_id;            // of this layout, as the next two
  static inline std::string m_scene_sound_id;
  static inline std::string m_scene_end_story_id;
  static inline bool m_is_teaching_stage = false;

  void StartLoading_StageData();  // the loading screen is there
  // "Char/Char_QVMB0001": the figure of a hero or enemy, without levels. None, and a line in the log, if it isn't
  // there.
  static Template<SceneObject> GetCharAsset(const std::string& char_asset_id);
  void ReadyToLoadNextStage() { DestroySelf(); }
  static void Release();  // the player leaves the fight

 private:
  void Awake() override;
  void DestroySelf();

  Routine Load();
  void LoadLayout();
  Routine LoadScene();
  Routine LoadCharacters();
  Routine LoadStageStuff();
  static void CreateSceneObjectsForGame();
  static void CreateArenaTeams(const std::vector<Ref<StartPoint>>& starts);

  void OnStageCharSystemStartDone(GameEvent&) { m_manager_is_there = true; }
  void OnStageReady(GameEvent&);
  void OnGameStart(GameEvent&);

  bool m_bundles_are_there = false;
  bool m_manager_is_there = false;
};
