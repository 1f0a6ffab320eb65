// The tabs of the missions' screens lead to each other.
#pragma once

#include "game/data/records/TeachingDef.h"
#include "game/game.h"

class TabButtonControl : public Component {
  COMPONENT(TabButtonControl, Component)
  static constexpr auto kErrands = TeachingDef::XIATRAVEL_SYSTEM;
  FIELD(Ref<SceneObject>, m_errandsLock);

  OPERATION(Widget_OnClick_Tab_DailyMission);
  OPERATION(Widget_OnClick_Tab_Quest_Achievement);
  OPERATION(Widget_OnClick_Tab_XiaTravel);

 private:
  void OnEnable() override;
};
