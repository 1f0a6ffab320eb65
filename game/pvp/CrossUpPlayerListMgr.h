// Who has got through the evening of points.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/pvp/CrossListMgr.h"

class CrossUpPlayerListMgr : public CrossListMgr {
  COMPONENT(CrossUpPlayerListMgr, CrossListMgr)
  // Also tells whether the player is among them, in GameGlobalVariables::m_passFightPre.
  void Refresh_List_All_Pre();
};
