#include "game/events/DemageRewardUnit.h"

#include "game/data/GameDataSystem_shops.h"

REGISTER(DemageRewardUnit)

void DemageRewardUnit::Refresh(int package_id, const std::string& title) {
  const auto rewards = Lookup(GameDataSystem::m_package_reward_dict, package_id);
  for (std::size_t i = 0; i < rewardInfoUnit.size(); ++i) {
    rewardInfoUnit[i]->object().SetActive(i < rewards.size());
    if (i >= rewards.size()) continue;
    const auto& reward = *rewards[i];
    rewardInfoUnit[i]->Refresh(reward._type, reward._item_id, reward._amount, reward._cid);
  }
  labelTitle->SetText(title);
}
