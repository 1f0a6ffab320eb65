// The reward of a stage's first clear: an amount, or pieces of a hero and how far one has come with him.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UIProgressBar.h"
#include "engine/ui/UITexture.h"
#include "game/game.h"

struct t_item_data;
struct t_stage_first_clear_reward;

class FirstClearRewardUnit : public Component {
  COMPONENT(FirstClearRewardUnit, Component)
  enum class FirstClearRewardType { None, RewardResource, RewardPieces };
  FIELD(FirstClearRewardType, reward_type);
  FIELD(Ref<UILabel>, labelRewardAmount);
  FIELD(Ref<UITexture>, textureRewardTitle);
  FIELD(Ref<UITexture>, textureRewardIcon);
  FIELD(Ref<UILabel>, labelRewardTips);
  FIELD(Ref<UILabel>, labelRewardTitle);
  FIELD(Ref<UILabel>, labelBarNumber);
  FIELD(Ref<UIProgressBar>, sliderBarValue);

  void Refresh(const Row<t_stage_first_clear_reward>& reward);

 private:
  void Refresh_Pieces(const t_stage_first_clear_reward& reward);
  void SetRewardTips(const t_item_data& corner);
  void SetProgressBar();
};
