#include "game/shops/OpenChestAnim.h"

#include "game/inventory/ItemInfoUnit.h"

REGISTER(OpenChestAnim)

void OpenChestAnim::Play(int rank) {
  const std::string prefix = rank == 4 ? "B" : rank == 5 || rank == 6 ? "A" : "C";
  if (spriteBox01) spriteBox01->SetSprite(prefix + "box_close");
  if (spriteBox02) spriteBox02->SetSprite(prefix + "box_open");
  object().SetActive(true);
  anim->PlayFromStart("chest");
  CancelCalls(&OpenChestAnim::Hide);
  CallLater(3.5f, &OpenChestAnim::Hide);
}
