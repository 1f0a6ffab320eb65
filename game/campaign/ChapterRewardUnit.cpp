#include "game/campaign/ChapterRewardUnit.h"

#include "game/app/Number.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/ui/GridCells.h"

REGISTER(ChapterRewardUnit)

namespace {
constexpr int kItem = 0, kPackage = 200, kHero = 500;
constexpr int kHeroPiece = 5, kWholeHero = 42;  // an item type, and one of its kinds
}  // namespace

void ChapterRewardUnit::Awake() {
  gridRewardDetail->AddRepositionListener({this, [this] { scrollviewRewardList->ResetPosition(); }});
}

void ChapterRewardUnit::SetLook(const std::string& icon, const std::string& name) {
  textureIcon->Load(icon);
  labelPackageName->SetText(name);
}

void ChapterRewardUnit::Refresh(const Row<t_chapter_reward>& reward) {
  if (!reward) return;
  int shown = 0;
  if (reward->reward_resource_type == kPackage) {
    if (const auto package = Lookup(GameDataSystem::m_package_def_dict, reward->reward_resource_item_id)) {
      SetLook(package->package_icon, package->package_subject);
    }
    shown = ShowPackage(reward->reward_resource_item_id);
  } else if (reward->reward_resource_type == kItem) {
    if (const auto item = GameDataSystem::GetItemDef(reward->reward_resource_item_id)) {
      const bool hero = item->item_type == kHeroPiece && item->sub_type == kWholeHero;
      SetLook(hero ? GameDataSystem::GetCharHeadTexName(item->string_tag) : item->icon, item->c_name);
    }
  }
  labelPackageAmount->SetText(Number(reward->reward_resource_value));
  GridCells::End(gridRewardDetail, shown);
}

int ChapterRewardUnit::ShowPackage(int id) {
  int shown = 0;
  for (const auto& thing : Lookup(GameDataSystem::m_package_reward_dict, id)) {
    const auto unit = GridCells::At(gridRewardDetail, shown++)->GetComponentInChildren<ItemInfoUnit>();
    const auto item = GameDataSystem::GetItemDef(thing->_item_id);
    if (thing->_type == kHero) {
      unit->Refresh(item ? GameDataSystem::GetCharacterDef(item->string_tag) : nullptr, thing->_amount);
    } else {
      unit->Refresh(thing->_type, thing->_item_id, thing->_amount, thing->_cid);
    }
  }
  return shown;
}
