// The chest out of which drawn things come.
#pragma once

#include "engine/world/Animation.h"
#include "game/data/records/account.h"
#include "game/game.h"

class ItemInfoUnit;

class FriendPointsChestAnim : public Component {
  COMPONENT(FriendPointsChestAnim, Component)
  FIELD(std::vector<Ref<ItemInfoUnit>>, itemUnit);
  FIELD(Ref<Animation>, anim);
  // Counted from the latest Play, which replaces a pending Hide.
  static constexpr float kSeconds = 3.5f;

  // An index past the last cell is ignored; it must not be negative.
  void SetItemData(int index, const Row<t_reward_item>& reward);
  void Play();

 private:
  void Hide() { object().SetActive(false); }
};
