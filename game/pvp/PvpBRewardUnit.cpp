/*
 * Shows a band of places with up to three rewards. The band names a package by id, the package
 * gives the list, and each entry goes through ThingOf to get its name and picture.
 */
#include "game/pvp/PvpBRewardUnit.h"

#include "engine/formats/Text.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/app/Number.h"
#include "game/cards/Thing.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/records/arenas.h"

REGISTER(PvpBRewardUnit)

void PvpBRewardUnit::SetPvpbReward(const Row<t_pvpb_rewards>& band) {
  m_rank_label->SetText(band->reward_description);
  const auto rewards = Lookup(GameDataSystem::m_package_reward_dict, ToInt(band->reward_package_id));
  for (std::size_t i = 0; i < m_reward.size(); ++i) {
    // An entry is empty only when type and item id are both 0; type 0 with item 7 still shows. The
    // size is tested first, so a package of two hides the third slot without reading past its end.
    const bool earns = i < rewards.size() && (rewards[i]->_type != 0 || rewards[i]->_item_id != 0);
    m_reward[i]->SetActive(earns);
    if (earns) SetReward(m_reward[i], *rewards[i]);
  }
}

void PvpBRewardUnit::SetReward(const Ref<SceneObject>& slot, const t_package_reward_data& reward) {
  const auto thing = ThingOf(reward._type, reward._item_id, reward._cid);
  slot->FindChild("Label - ItemName")->GetComponent<UILabel>()->SetText(thing.name);
  slot->FindChild("Label - ItemCount")->GetComponent<UILabel>()->SetText(Number(reward._amount));
  slot->FindChild("Sprite - Piece")->GetComponent<UISprite>()->SetAlpha(thing.corner.empty() ? 0 : 1);
  slot->FindChild("Texture - CharIcon")->GetComponent<UITexture>()->Load(thing.picture);
}
