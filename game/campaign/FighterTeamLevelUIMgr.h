// The window that celebrates a new team level: a ribbon, then what the level brings.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UITexture.h"
#include "game/app/GameEventManager.h"

class ItemInfoUnit;

class FighterTeamLevelUIMgr : public Component {
  COMPONENT(FighterTeamLevelUIMgr, Component)
  FIELD(Ref<SceneObject>, m_window);  // all that is to be seen
  FIELD(Ref<SceneObject>, m_AnimLevelUp);
  FIELD(Ref<SceneObject>, m_AnimLoop);
  FIELD(Ref<SceneObject>, m_objDetail);
  FIELD(Ref<UIWidget>, m_PanelLevelUp);
  FIELD(Ref<UILabel>, m_NowLevel);
  FIELD(Ref<UILabel>, m_NextLevel);
  FIELD(Ref<UILabel>, m_NowAp);
  FIELD(Ref<UILabel>, m_NewAp);
  FIELD(Ref<UILabel>, m_NowLevelLimit);
  FIELD(Ref<UILabel>, m_NewLevelLimit);
  FIELD(Ref<ItemInfoUnit>, m_itemUnit);
  FIELD(Ref<UILabel>, m_LabelRewardText);
  FIELD(Ref<SceneObject>, m_UnlockStage);
  FIELD(Ref<UILabel>, m_LabelUnlockStage);
  FIELD(Ref<UILabel>, m_LabelChapter);
  FIELD(Ref<SceneObject>, m_UnlockFunction);
  FIELD(Ref<UILabel>, m_LabelUnlockFunc);
  FIELD(Ref<UILabel>, m_UnlockDes);

  OPERATION(OnClick_SkipLevelUpInfo);

 private:
  void Awake() override;
  void OnDestroy() override;
  void Start() override { InitAnimLevelUpState(); }
  void Update() override;

  void ShowStartLevelUp(GameEvent& evt);  // FIGHTER_TEAM_LEVEL_UP: iDataArray has the old and the new level
  void OnRegisterCallback(GameEvent& evt);
  void OnDoCallback(GameEvent& evt);
  void OnTutorilHideLevelUp() { InitAnimLevelUpState(); }
  void InitAnimLevelUpState();
  Routine PlayTeamLevelUpAnim();

  void SetLevelUpDetail(int level, int next);
  void SetApDetail(int levels);
  void SetTeamLevelRewardData(int level);
  void SetUnlockChapterTex(int level);
  void CheckUnlockFunc(int level);

  bool m_bSkip = false;
  bool m_isFightInvite = false;   // the fight's result waits for this window
  _GameEventCallback m_callback;  // asks once more for a level, after another window
};
