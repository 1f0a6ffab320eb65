// Somebody who has drawn for the guest: his place, his points, and how many he lacks for what his place is worth.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/data/records/activities.h"

class EventLotteryRankInterface : public Component {
  COMPONENT(EventLotteryRankInterface, Component)
  FIELD_NAMED("Sprite - Rank", m_medal, Ref<UISprite>);
  FIELD_NAMED("Obj - RankText", m_place, Ref<SceneObject>);
  FIELD_NAMED("Label - Rank", m_rank, Ref<UILabel>);
  FIELD(Ref<UILabel>, Name_Label);
  FIELD(Ref<UILabel>, Score);
  FIELD(Ref<UILabel>, Need);

  void Refresh(const t_account_event_lottery_record& player);
};
