/*
 * Fills a box with the name, amount and picture of a reward, looked up by its item id.
 */
#include "game/teams/TeamStageItemInfoUnit.h"

#include "game/app/Number.h"
#include "game/cards/Thing.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/records/account.h"

REGISTER(TeamStageItemInfoUnit)

void TeamStageItemInfoUnit::Refresh(const t_reward_item& reward) {
  const auto item = GameDataSystem::GetItemDef(reward.item_id);
  // Without a definition the box keeps the name and picture it had before.
  if (!item) return;
  const auto thing = ThingOf(*item);
  labelName->SetText(thing.name + " x " + Number(reward.item_amount));
  DrawThing(&object(), textureIcon, spritePiece, thing);
}
