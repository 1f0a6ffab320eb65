// At an inn somebody has corners of a hero's ticket.
#pragma once

#include "game/events/AdventureEvent_BlackMarket.h"

class AdventureEvent_MeetInHotel : public AdventureEvent_BlackMarket {
  COMPONENT(AdventureEvent_MeetInHotel, AdventureEvent_BlackMarket)
  OPERATION(OnClick_ItemUnit);  // who is it?

  void setContent() override;
};
