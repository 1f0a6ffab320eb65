// The tabs of the friends' screen: friends, enemies, and three kinds of attacks on the player.
#pragma once

#include "game/game.h"
#include "game/ui/SwitchTabUI.h"

class FriendsMgr;
class HatredsMgr;
class RevengeMsgMgr;

class CommunityTabManager : public Component {
  COMPONENT(CommunityTabManager, Component)
  enum class SOCIAL_TYPE { FRIEND, ENEMY, PVPB, ESCORT, ROB_TREASURE };
  FIELD(std::vector<Ref<SwitchTabUI>>, m_tabs);         // by SOCIAL_TYPE
  FIELD(std::vector<Ref<SceneObject>>, m_tabs_detail);  // friends, enemies, none, attacks
  FIELD(Ref<FriendsMgr>, friendsMgr);
  FIELD(Ref<HatredsMgr>, hatredsMgr);
  FIELD(Ref<RevengeMsgMgr>, revengeMgr);

  void Open(SOCIAL_TYPE tab);
  OPERATION(OnSelect_Tab, Ref<SceneObject> tab);
};
