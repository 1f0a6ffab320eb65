/*
 * Fills one reward row: the package id picks a record from the shared table for the item units,
 * and the title goes to the label.
 */
#include "game/events/DemageRewardUnit.h"

#include "game/data/GameDataSystem_shops.h"
#include "game/inventory/PackageCells.h"

REGISTER(DemageRewardUnit)

void DemageRewardUnit::Refresh(int package_id, const std::string& title) {
  ShowPackage(rewardInfoUnit, Lookup(GameDataSystem::m_package_reward_dict, package_id));
  labelTitle->SetText(title);
}
