// The doorstep of a chapter: its boss, and the three players who have fought him best.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "engine/world/Animation.h"
#include "game/data/GameDataSystem_stages.h"

class ChapterLordsDataUnit : public Component {
  COMPONENT(ChapterLordsDataUnit, Component)
  FIELD(Ref<UITexture>, texLeaderIcon);
  FIELD(Ref<UISprite>, spriteFrame);
  FIELD(Ref<UILabel>, labelScore);
  FIELD(Ref<UILabel>, labelName);
  FIELD(Ref<UILabel>, labelTex);  // what the place pays

  void Refresh(const Row<t_chapter_lords_records>& lord);  // nobody may sit there
};

class ChapterLordsStageUIMgr : public Component {
  COMPONENT(ChapterLordsStageUIMgr, Component)
  FIELD(Ref<UILabel>, labelDescription);
  FIELD(Ref<UILabel>, labelApCost);
  FIELD(Ref<SceneObject>, m_AP_value);
  FIELD(Ref<UITexture>, textureBossIcon);
  FIELD(Ref<UILabel>, labelBossName);
  FIELD(std::array<Ref<ChapterLordsDataUnit>, 3>, lordsUnit);
  FIELD(Ref<SceneObject>, objButtonPlay);
  FIELD(Ref<SceneObject>, objButtonHint);
  FIELD(Ref<UILabel>, labelUnlockHint);
  FIELD(Ref<UILabel>, labelRule);
  FIELD(Ref<Animation>, animRankUp);  // the one who sat there goes, the new one comes
  FIELD(Ref<UITexture>, oldTexture);
  FIELD(Ref<UITexture>, newTexture);
  FIELD(Ref<UISprite>, oldFrame);
  FIELD(Ref<UISprite>, newFrame);

  // After a fight the former lords sit there until PlayRankUp.
  void Refresh(int chapter_id, int stage_id, bool fight_callback);
  void SetPlayButtonState(bool unlocked, const std::string& hint);
  void PlayRankUp(int chapter_id, int stage_id);

 private:
  using Lords = List<Row<t_chapter_lords_records>>;
  void Awake() override;
  void SetRankUpDetail(const Lords& before, const Lords& now);
  Routine ChangePlaces(Lords lords);
  void SetChapterLordData(const Lords& lords);
  void SetChapterLordDetail(int chapter_id, int stage_id);

  float m_top = 0;  // where the first place's change is shown
};
