// One of the four who have reached the final.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/data/records/arenas.h"

class CrossUpPlayerListSecInterface : public Component {
  COMPONENT(CrossUpPlayerListSecInterface, Component)
  FIELD(Ref<UILabel>, m_labelPlayerOrder);
  FIELD(Ref<UILabel>, m_labelServerName);
  FIELD(Ref<UILabel>, m_labelPlayerName);
  FIELD(Ref<UILabel>, m_labelWinLost);  // in the semi-final
  FIELD(Ref<SceneObject>, m_userNameLight);

  void Refresh(const Row<t_cross_arena_records_final_match>& info);
  Row<t_cross_arena_records_final_match> m_info;
};
