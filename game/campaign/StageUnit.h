// A stage in the list of its chapter.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/game.h"

// Menu operations such as OnClickEnterStage receive the cell itself, so its public ids tell them
// which stage was meant. They change only through Refresh, together with the look.
class StageUnit : public Component {
  COMPONENT(StageUnit, Component)
  FIELD(Ref<SceneObject>, m_unlock_stage_obj);  // covers a stage that isn't open yet
  FIELD(Ref<SceneObject>, m_allStarAward);
  FIELD(Ref<UITexture>, m_char_texture);
  FIELD(Ref<UILabel>, m_label_title);
  FIELD(Ref<UILabel>, m_stage_label);
  FIELD(Ref<UILabel>, m_labelAp);
  // Plays left today, not plays used.
  FIELD(Ref<UILabel>, m_labelTimes);
  FIELD(Ref<UISprite>, m_stage_frame);
  FIELD(Ref<UISprite>, m_stage_clear);
  FIELD(Ref<UIWidget>, m_label_boss);
  FIELD(std::vector<Ref<UISprite>>, m_stage_star);
  FIELD(Ref<UISprite>, m_flower_mask);
  FIELD(Ref<UISprite>, m_spriteElement);
  // Refresh and SettingStageCover find these by name, so a layout must spell them exactly like
  // this.
  CHILDREN("Laebl - StageClear", "Button - OnClickResetChallengeStage");

  int m_iChapId = 0;
  int m_iStageId = 0;
  int m_iRankId = 0;

  void Refresh(int chapter, int stage, int rank);

 private:
  void SetBossStage(bool boss);
  void SettingStageCover(bool locked, bool is_new);
  void SetStar(int stars);
};
