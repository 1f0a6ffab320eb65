// Who is likely to come while the guest is in town: tickets in a row. The one that is touched steps forward, and his
// skills and bonds can be looked up.
#pragma once

#include "engine/ui/UIScrollView.h"
#include "engine/ui/UITweener.h"
#include "game/data/records/activities.h"

class EventLotteryChanceUpCharMgr : public Component {
  COMPONENT(EventLotteryChanceUpCharMgr, Component)
  FIELD(Template<SceneObject>, m_HideNode);
  FIELD(Ref<UIScrollView>, m_ScrollBar);
  FIELD(Ref<SceneObject>, m_ListGrid);
  FIELD(Ref<SceneObject>, m_Karma);
  FIELD(std::vector<Ref<SceneObject>>, m_KarmaList);  // slide out from behind the ticket
  FIELD(int, PlaceSpacing) = 276;
  FIELD(int, PushSpacing) = 50;
  FIELD(int, FromeSpacing) = 400;
  FIELD(float, Scale_Spacing) = 1.12f;
  FIELD(float, Time_space) = 0.08f;  // in seconds
  FIELD(float, Time_duration) = 0.25f;
  FIELD(int, Karma_Space) = 176;
  OPERATION(OnClick_Char, Ref<SceneObject> card);

 private:
  void Awake() override;
  void ResetUnit();
  Routine RefreshList();
  void Refresh_CharUnit(SceneObject& card, const t_event_lottery_show_characters& hero, int place);
  Routine Karma_Animation(Ref<SceneObject> card);
  float PlaceOf(int place) const;

  std::vector<Ref<SceneObject>> m_ObjList;
  Ref<SceneObject> m_touched;
};
