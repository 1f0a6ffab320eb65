// The player's enemies.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UIScrollView.h"
#include "game/cards/ListUITools.h"
#include "game/data/records/social.h"
#include "game/net/WWWResponse.h"
#include "game/ui/CustomGenericGrid.h"

class FriendsListInterface;

// Initial comes first, then ShowHatredsList as often as the store changes; the clicks redraw by
// themselves.
class HatredsMgr : public Component {
  COMPONENT(HatredsMgr, Component)
  FIELD(Ref<UILabel>, m_Label_sorting);
  FIELD(Ref<SceneObject>, m_windowHatredInfo);
  FIELD(Ref<FriendsListInterface>, m_hatredInfoChar);
  FIELD(Ref<CustomGenericGrid>, genericGrid);
  FIELD(Ref<UIScrollView>, scrollView);

  void Initial();
  void ShowHatredsList();  // from the store
  OPERATION(CloseWindows);
  OPERATION(OnClick_Sorting);
  OPERATION(OnClick_HatredInfoSetting, Ref<SceneObject> button);
  OPERATION(OnClick_Delete);

 private:
  void Refresh_Hatreds(Ref<SceneObject> cell, const GridEntry& entry);
  void Response_DelHatred(const Row<WWWResponse>&, int, const std::string&);

  // Kept between calls, so a redraw after a deletion has the order the player chose.
  SORTING_TYPE m_Hatreds_sorting_type = SORTING_TYPE::LV;
  // Null until the first window opens. CloseWindows does not clear it, so it outlives its window.
  Row<t_account_friends_info> m_last_ctrl_Hatred;  // whose window was opened last
};
