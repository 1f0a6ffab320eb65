// The box for all stars of a chapter, opened before it is earned.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UIScrollView.h"
#include "engine/ui/UITexture.h"
#include "game/data/records/stages.h"

class ChapterRewardUnit : public Component {
  COMPONENT(ChapterRewardUnit, Component)
  FIELD(Ref<UITexture>, textureIcon);
  FIELD(Ref<UILabel>, labelPackageName);
  FIELD(Ref<UILabel>, labelPackageAmount);
  FIELD(Ref<UIScrollView>, scrollviewRewardList);
  FIELD(Ref<UIGrid>, gridRewardDetail);

  void Refresh(const Row<t_chapter_reward>& reward);

 private:
  void Awake() override;
  int ShowPackage(int id);  // the number of things in it
};
