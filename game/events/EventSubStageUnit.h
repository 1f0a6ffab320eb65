// One stage of an event: whom it is against, what it pays, what it costs, and the way in. Panels show only parts of it.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/data/records/stages.h"

class EventSubStageUnit : public Component {
  COMPONENT(EventSubStageUnit, Component)
  FIELD(Ref<UITexture>, m_texStageIcon);
  FIELD(Ref<UIGrid>, m_gridReward);
  FIELD(std::vector<Ref<UITexture>>, m_texReward);
  FIELD(Ref<UILabel>, m_labelName);  // the boss
  FIELD(Ref<UILabel>, m_labelNameShadow);
  FIELD(Ref<UILabel>, m_labelStageName);
  FIELD(Ref<UILabel>, m_labelChallengTimes);  // how often it can be played today
  FIELD(Ref<SceneObject>, m_objLevelMask);
  FIELD(Ref<UILabel>, m_labelLevelLock);
  FIELD(Ref<SceneObject>, m_Btn_AP);  // the way in, with its cost or without
  FIELD(Ref<SceneObject>, m_Btn_NoAP);
  FIELD(Ref<UILabel>, m_labelAp);
  FIELD(Ref<UISprite>, m_spriteElement);
  FIELD(Ref<UISprite>, m_spriteFrame);
  FIELD(Ref<SceneObject>, m_EnterBtn);

  void SetStageDetail(const Row<t_stage_data>& stage);
  void SetEnterButton(int stage);
  int stage() const { return m_iStage; }
  static Colour StagePadColor(int difficulty);

 private:
  void SetApAndPlayTimes(int cost, int left);
  void SetLevelLock(int level);
  void SetBoss(const t_stage_data& stage);
  void SetRewardTexture(const std::string& pictures);

  int m_iStage = 0;
  std::optional<Colour> m_usual;  // of how often it can be played
};
