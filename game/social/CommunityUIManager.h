// A smaller screen of friends, with a page for a guild. Its scene is FriendTabs; the game opens FriendsMgr.
#pragma once

#include "engine/ui/UILayout.h"
#include "game/cards/ListUITools.h"
#include "game/social/FriendFinder.h"
#include "game/social/TabUnit.h"

class FriendInfoUnit;

class CommunityUIManager : public FriendFinder {
  COMPONENT(CommunityUIManager, FriendFinder)
  FIELD(Template<FriendInfoUnit>, m_templateFriendInfoUnit);
  FIELD(std::vector<TabUnit>, m_tabUnit);  // friends, guild
  FIELD(std::vector<Ref<SceneObject>>, m_contents);
  FIELD(Ref<UISprite>, m_sprite_sorting);
  FIELD(Ref<UIGrid>, m_gridFriendList);

  OPERATION(OnClick_Tab, Ref<SceneObject> tab);
  OPERATION(OnClick_Sorting);
  OPERATION(OnClick_Attention) {}

 private:
  void Refresh_List() override;
  void OnOpen() override { SelectTab(0); }
  void SelectTab(int tab);
  void OnVisit(Ref<FriendInfoUnit> cell);
  void OnMail(Ref<FriendInfoUnit>);
  void OnSetting(Ref<FriendInfoUnit> cell);

  std::vector<Ref<FriendInfoUnit>> m_friendInfoUnitList;
  SORTING_TYPE m_friend_sorting_type = SORTING_TYPE::LV;
};
