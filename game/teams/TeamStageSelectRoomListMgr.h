// Tables of others with free seats: all of a kind, or those for one hero.
#pragma once

#include "game/ui/CustomGenericGrid.h"

class TeamStageSelectRoomListMgr : public Component {
  COMPONENT(TeamStageSelectRoomListMgr, Component)
  FIELD(Ref<CustomGenericGrid>, m_genericGrid);
  FIELD(Ref<UIScrollView>, m_scrollView);

  void Refresh_List_All(int mode);
  void Refresh_HeroRoom_List(int mode, const std::string& cid);

 private:
  void Refresh_List(int mode, const std::string* cid);
  void Refresh_ListData(Ref<SceneObject> cell, const GridEntry& entry);
};
