// One of the player's own fights at the fair.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/data/records/arenas.h"

class CrossMyRecordListInterface : public Component {
  COMPONENT(CrossMyRecordListInterface, Component)
  FIELD(Ref<UILabel>, m_labelServerName);
  FIELD(Ref<UILabel>, m_labelPlayerName);
  FIELD(Ref<UILabel>, m_labelAllFightPoints);  // of the opponent
  FIELD(Ref<SceneObject>, m_spriteWin);
  FIELD(Ref<SceneObject>, m_spriteLose);

  void Refresh(const Row<t_cross_arena_records_all_match>& info);
  Row<t_cross_arena_records_all_match> m_info;
};
