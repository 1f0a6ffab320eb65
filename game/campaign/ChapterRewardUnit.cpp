/*
 * Shows the reward of a chapter with its picture, name and amount, and the contents below if it is
 * a package. Refresh asks ShowPackage to fill the cells and passes their number on to close the
 * grid.
 */
#include "game/campaign/ChapterRewardUnit.h"

#include "game/app/Number.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/ui/GridCells.h"

REGISTER(ChapterRewardUnit)

void ChapterRewardUnit::Awake() {
  // Whenever the grid is laid out anew, the list goes back to its start, since the contents may
  // have another length.
  gridRewardDetail->AddRepositionListener({this, [this] { scrollviewRewardList->ResetPosition(); }});
}

void ChapterRewardUnit::Refresh(const Row<t_chapter_reward>& reward) {
  if (!reward) return;
  const int type = reward->reward_resource_type, id = reward->reward_resource_item_id;
  const auto thing = ThingOf(type, id, reward->reward_resource_cid);
  textureIcon->Load(thing.picture);
  labelPackageName->SetText(thing.name);
  labelPackageAmount->SetText(Number(reward->reward_resource_value));
  // Anything but a package has 0 cells, so none of an earlier package count as used.
  GridCells::End(gridRewardDetail, type == MARKET_COST_TYPE::PACKAGE ? ShowPackage(id) : 0);
}

int ChapterRewardUnit::ShowPackage(int id) {
  int shown = 0;
  for (const auto& thing : Lookup(GameDataSystem::m_package_reward_dict, id)) {
    const auto unit = GridCells::At(gridRewardDetail, shown++)->GetComponentInChildren<ItemInfoUnit>();
    unit->Refresh(thing->_type, thing->_item_id, thing->_amount, thing->_cid);
  }
  return shown;
}
