/*
 * Shows a reward with a chest whose look follows the rank, and hides it after a fixed time.
 */
#include "game/shops/OpenChestAnim.h"

#include "game/cards/ItemInfoUnit.h"
#include "game/shops/FriendPointsChestAnim.h"

REGISTER(OpenChestAnim)

void OpenChestAnim::Play(const Row<t_reward_item>& reward, int rank) {
  itemUnit->Refresh(reward);
  // Rank 4 gives "B", 5 and 6 give "A", and other ranks give "C".
  const std::string prefix = rank == 4 ? "B" : rank == 5 || rank == 6 ? "A" : "C";
  spriteBox01->SetSprite(prefix + "box_close");
  spriteBox02->SetSprite(prefix + "box_open");
  object().SetActive(true);
  anim->PlayFromStart("chest");
  // A hide left over from an earlier play would cut this one short.
  CancelCalls(&OpenChestAnim::Hide);
  CallLater(FriendPointsChestAnim::kSeconds, &OpenChestAnim::Hide);
}
