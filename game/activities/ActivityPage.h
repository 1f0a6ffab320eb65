// A page that an activity lays over the festival's own, beside the list.
#pragma once

#include "game/app/GameEventManager.h"

class SpecialActivityMgr;

class ActivityPage : public Component {
  COMPONENT(ActivityPage, Component)
  FIELD(Ref<SpecialActivityMgr>, m_festival);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);  // the player goes back: to the festival, if he came from there

 protected:
  void Start() override { object().SetActive(false); }
  // Its own events. Whoever hides it with a flag goes on with the festival.
  void Listen_Page(EventName show, EventName hide);
  virtual std::string Schedule() const { return {}; }
  virtual void OnOpen() {}

 private:
  void Close(GameEvent& evt);
};
