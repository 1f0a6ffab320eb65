/*
 * Fills a chest's cells, plays its animation and hides it afterwards.
 */
#include "game/shops/FriendPointsChestAnim.h"

#include "game/cards/ItemInfoUnit.h"

REGISTER(FriendPointsChestAnim)

void FriendPointsChestAnim::SetItemData(int index, const Row<t_reward_item>& reward) {
  if (index < std::ssize(itemUnit)) itemUnit[index]->Refresh(reward);
}

void FriendPointsChestAnim::Play() {
  object().SetActive(true);
  anim->PlayFromStart();
  // A Hide left from an earlier Play would cut this one short.
  CancelCalls(&FriendPointsChestAnim::Hide);
  CallLater(kSeconds, &FriendPointsChestAnim::Hide);
}
