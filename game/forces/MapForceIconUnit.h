// A door of the force's cellar: whose turn it is behind it, and how much of him is left.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UIProgressBar.h"
#include "engine/ui/UISprite.h"
#include "game/game.h"

struct t_stage_data;

class MapForceIconUnit : public Component {
  COMPONENT(MapForceIconUnit, Component)
  FIELD(Ref<UIWidget>, m_Town);
  FIELD(Ref<UILabel>, m_ChapterName);
  FIELD(Ref<UILabel>, m_LatestHitterName);
  FIELD(Ref<UISprite>, m_Breaken);
  FIELD(Ref<UISprite>, m_BossElement);
  FIELD(Ref<UISprite>, m_Locking);
  FIELD(Ref<SceneObject>, m_BOSS_HP);
  FIELD(Ref<UIProgressBar>, m_HP_Flow);
  FIELD(Ref<UILabel>, m_HP_Percent);

  // A door that the force has passed cannot be entered any more.
  void RefreshDetail(const Row<t_stage_data>& stage, bool unlocked);
};
