// Lists what a present holds until the player is done with it.
#pragma once

#include "engine/ui/UIScrollView.h"
#include "game/activities/GiftContent.h"

class ConfirmControl : public Component {
  COMPONENT(ConfirmControl, Component)
  FIELD(Ref<UIScrollView>, m_scrollView);
  FIELD(Ref<UIGrid>, m_grid);
  FIELD(Ref<SceneObject>, m_congradulation);

  OPERATION(OnClickCallBack);
  void AddDataIntoConfirmGrid(const std::vector<RewardItem>& items);  // instead of what was there
  void ShowConfirmPanel(const Callback<>& finished = {});             // by default the one of the last time

 private:
  Callback<> m_callBack;
};
