// The player's own fights at the fair, the last one first.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/data/records/arenas.h"
#include "game/pvp/CrossListMgr.h"

class CrossMyRecordListMgr : public CrossListMgr {
  COMPONENT(CrossMyRecordListMgr, CrossListMgr)
  FIELD(Ref<SceneObject>, m_noRecard);
  void Refresh_List_All();
};
