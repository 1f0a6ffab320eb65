#include "game/pvp/PvpBRewardUnit.h"

#include "engine/formats/Text.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/app/Number.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/StringTable.h"
#include "game/data/records/arenas.h"

REGISTER(PvpBRewardUnit)

void PvpBRewardUnit::SetPvpbReward(const Row<t_pvpb_rewards>& band) {
  m_rank_label->SetText(band->reward_description);
  const auto rewards = Lookup(GameDataSystem::m_package_reward_dict, ToInt(band->reward_package_id));
  for (std::size_t i = 0; i < m_reward.size(); ++i) {
    const bool earns = i < rewards.size() && (rewards[i]->_type != 0 || rewards[i]->_item_id != 0);
    m_reward[i]->SetActive(earns);
    if (earns) SetReward(m_reward[i], *rewards[i]);
  }
}

void PvpBRewardUnit::SetReward(const Ref<SceneObject>& slot, const t_package_reward_data& reward) {
  std::string name, icon;
  bool piece = false;
  if (reward._type == 0) {
    const auto item = GameDataSystem::GetItemDef(reward._item_id);
    if (!item) return;
    piece = item->item_type == ITEM_TYPE::PIECE;
    name = item->c_name + (piece ? StringTable::GetStringByKey("PIECE_STR") : "");
    icon = item->icon;
  } else if (const auto currency = Lookup(GameDataSystem::m_market_cost_type, reward._type)) {
    name = currency->cost_description;
    icon = currency->cost_icon;
  }
  slot->FindChild("Label - ItemName")->GetComponent<UILabel>()->SetText(name);
  slot->FindChild("Label - ItemCount")->GetComponent<UILabel>()->SetText(Number(reward._amount));
  slot->FindChild("Sprite - Piece")->GetComponent<UISprite>()->SetAlpha(piece ? 1 : 0);
  slot->FindChild("Texture - CharIcon")->GetComponent<UITexture>()->Load(icon);
}
