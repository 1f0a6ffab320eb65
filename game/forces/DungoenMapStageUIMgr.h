// The boss behind a door of the cellar, and how often the player may still go down.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/game.h"

class DungoenMapStageUIMgr : public Component {
  COMPONENT(DungoenMapStageUIMgr, Component)
  FIELD(Ref<UILabel>, m_ChpaterName);
  FIELD(Ref<UILabel>, m_BossName);
  FIELD(Ref<UILabel>, m_PlayCount);
  FIELD(Ref<UISprite>, m_BossElement);
  FIELD(Ref<UITexture>, ModelTexture);
  FIELD(Ref<UITexture>, BackGroundTexture);
  int now_Stage = 0, now_Chapter = 0;

  void RefreshDetail(int chapter, int stage);
  bool SetPlayCount();  // whether he may
};
