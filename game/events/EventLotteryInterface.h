// What a place or a number of points is worth when the guest leaves.
#pragma once

#include "game/cards/ItemInfoUnit.h"
#include "game/data/records/activities.h"

class EventLotteryInterface : public Component {
  COMPONENT(EventLotteryInterface, Component)
  FIELD(Ref<UILabel>, Title);
  FIELD_NAMED("Node1 - Icon", m_first, Ref<ItemInfoUnit>);
  FIELD_NAMED("Node2 - Icon", m_second, Ref<ItemInfoUnit>);

  void Refresh(const t_event_lottery_reward& band);
};
