// The four who have reached the final.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/pvp/CrossListMgr.h"

class CrossUpPlayerListSecMgr : public CrossListMgr {
  COMPONENT(CrossUpPlayerListSecMgr, CrossListMgr)
  void Refresh_List_All();  // also tells whether the player is one, in GameGlobalVariables::m_passFightSec
};
