// The four who have reached the final.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/data/records/arenas.h"
#include "game/pvp/CrossListMgr.h"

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

class CrossUpPlayerListSecMgr : public CrossListMgr {
  COMPONENT(CrossUpPlayerListSecMgr, CrossListMgr)
  void Refresh_List_All();  // also tells whether the player is one, in GameGlobalVariables::m_passFightSec
};
