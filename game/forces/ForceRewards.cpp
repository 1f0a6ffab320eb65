/*
 * Fills a row of reward places from a package, scaled by a percentage, and hides those that have
 * nothing to show.
 */
#include "game/forces/ForceRewards.h"

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/app/Number.h"
#include "game/data/GameDataSystem_shops.h"

void ForceRewards::Show(const std::vector<Ref<SceneObject>>& places, int package_id, int percent,
                        const std::string& colour) {
  const auto rewards = Lookup(GameDataSystem::m_package_reward_dict, package_id);
  for (std::size_t i = 0; i < places.size(); ++i) {
    // A reward of type 0 hides its own place and the later ones don't move up.
    const bool pays = i < rewards.size() && rewards[i]->_type != 0;
    places[i]->SetActive(pays);
    if (!pays) continue;
    places[i]->GetComponentInChildren<UISprite>()->SetSprite(GameDataSystem::GetMarketCostTypeName(rewards[i]->_type));
    // Multiplied in 64 bits before dividing, so a large amount doesn't overflow on the way. The
    // rest is cut off: 25 at 50 percent shows 12.
    places[i]->GetComponentInChildren<UILabel>()->SetText(
        colour + Number(static_cast<int>(static_cast<std::int64_t>(rewards[i]->_amount) * percent / 100)));
  }
}
