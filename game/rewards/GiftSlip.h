// A few gifts on a slip of paper that comes in at the top, leaves by itself and holds nobody up.
#pragma once

#include "engine/ui/UILayout.h"
#include "engine/ui/UISprite.h"
#include "game/data/records/account.h"
#include "game/game.h"

class ItemInfoUnit;

class GiftSlip : public Component {
  COMPONENT(GiftSlip, Component)
  FIELD(Ref<UISprite>, m_paper);
  FIELD(Ref<UIGrid>, m_gridGifts);

  static constexpr std::size_t kMostGifts = 3;  // for more there is a window
  void Refresh(const List<Row<t_reward_currency>>& currencies, const List<Row<t_reward_item>>& items);
  void Show();

 private:
  void Awake() override { object().SetActive(false); }
  Routine Stay();
};
