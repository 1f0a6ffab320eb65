// Shows one hero in great, before a backdrop, and lets him act. Each screen with a place for him has one; any screen asks
// for him at any time by the calls below, and the stage that is to be seen catches up once a frame.
#pragma once

#include "engine/ui/UIModel.h"
#include "engine/world/Animation.h"
#include "game/game.h"

class MyBlackManModelStage : public Component {
  COMPONENT(MyBlackManModelStage, Component)
  FIELD(Ref<Animation>, m_CharCenter);  // how one looks at him while he acts: the first clip for heroes, the second for
                                        // the great ones
  FIELD(Ref<UIModel>, m_CharPos);
  FIELD(Ref<SceneObject>, m_StagePos);
  FIELD(std::vector<Ref<SceneObject>>, m_StageNodes);  // the backdrops
  FIELD(Ref<SceneObject>, m_EffectNode);               // around him all the time
  FIELD(std::vector<Ref<SceneObject>>, m_ShineEffectNodes);

  // Who, by his definition, and before which backdrop: 0 for none, below 0 for any.
  static void SetupPreviewData(const std::string& cid, int stage_id);
  static void SetupPreviewMode(bool preview_flag, bool shine_effect, int shine_effect_index, bool camera_movements);
  static void SetupPreviewSolo(bool flag);  // he acts once
  static void HidePreview();

 private:
  void Awake() override;
  void Start() override;
  void Update() override;
  void OnDisable() override;

  void TakeHero();
  void TakeMode();
  void ShowBackdrop(int id);
  void ShowShine();
  void ShowSurroundings(bool show);
  void PlaySolo();

  std::string m_Current_CharId;
  int m_CurrentStageId = 0;
  bool m_CurrentPreviewMode = false;
  bool m_CurrentShowShineEffect = false;
  bool m_SoloMode = false;  // the look at him moves
};
