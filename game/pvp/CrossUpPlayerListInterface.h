// Somebody who has got through the evening of points.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/data/records/arenas.h"

class CrossUpPlayerListInterface : public Component {
  COMPONENT(CrossUpPlayerListInterface, Component)
  FIELD(Ref<UILabel>, m_labelPlayerOrder);
  FIELD(Ref<UILabel>, m_labelServerName);
  FIELD(Ref<UILabel>, m_labelPlayerName);
  FIELD(Ref<UILabel>, m_labelPoints);
  FIELD(Ref<UILabel>, m_labelWinLost);
  FIELD(Ref<SceneObject>, m_userNameLight);  // the player's own line

  void Refresh(const Row<t_cross_arena_records_pre_match>& info);
  Row<t_cross_arena_records_pre_match> m_info;
};
