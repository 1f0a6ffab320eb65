/*
 * Draws the materials for a hero's next star and decides whether the red dot shows. Refresh gets
 * two parallel lists, item ids and needed numbers, works out a state for each slot that has an
 * item, and passes it to ShowSlot for drawing. While the feature is locked, the slots stay without
 * icons and count for nothing.
 */
#include "game/cards/StarUpFusionUnit.h"

#include "engine/scenes/SceneCompletion.h"
#include "game/app/UITools.h"
#include "game/cards/Cards.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/ObjSetTexture.h"

REGISTER(StarUpFusionUnit)
SPARE_WIDGETS(StarUpFusionUnit);

static constexpr int kMaxStar = 7;  // from here on a full strip is no news

// A missing or short list reads as 0, so the slots may outnumber the entries.
static int At(const List<int>& list, std::size_t i) { return list && i < list->size() ? (*list)[i] : 0; }

void StarUpFusionUnit::Refresh(const Row<t_account_warehouse_char>& hero) {
  equipStarFusion_Sum = 0;
  List<int> ids, numbers;
  GameDataSystem::TryGetStarUpFusionItems(hero->cid, hero->star, ids, numbers);
  const bool unlocked = GameDataSystem::IsOpen(TeachingDef::RISE_RANK);
  bool known = false, can_do = false;
  for (std::size_t i = 0; i < fusions.size(); ++i) {
    const auto item = GameDataSystem::GetItemDef(At(ids, i));
    Cards::Switch(fusions[i], item != nullptr);
    if (!item) continue;
    known = true;
    const bool filled = At(hero->star_ups, i) >= 1;
    // Adds 1 for a filled slot, and nothing while the feature is locked.
    equipStarFusion_Sum += unlocked && filled;
    const auto state = !unlocked ? FUSION_STATE::NONE
                       : filled  ? FUSION_STATE::EQUIPPED
                                 : GameDataSystem::CheckStarUpFusion(item->guid, At(numbers, i), hero->level);
    can_do |= state == FUSION_STATE::CAN_EQUIP || state == FUSION_STATE::CAN_MERGE;
    ShowSlot(fusions[i], unlocked ? item->icon : "", state);
  }
  const auto most = GameDataSystem::GetGameCostData("char_star_up_max");
  // The sign for the highest star needs both: no slot had a known item, and the hero's star has
  // reached the limit in the table.
  Cards::Switch(m_MaxFusion, !known && most && hero->star >= most->_value);
  // Lit when a material can be put in or merged, or when all six are in: with a sum of 6 a hero of
  // star 6 gets the dot, one of star 7 doesn't.
  if (animRedBall) animRedBall->object().SetActive(can_do || (equipStarFusion_Sum > 5 && hero->star < kMaxStar));
}

void StarUpFusionUnit::ShowSlot(const Ref<SceneObject>& slot, const std::string& icon, FUSION_STATE state) {
  const bool open = state == FUSION_STATE::CAN_EQUIP || state == FUSION_STATE::CAN_MERGE;
  const bool locked = state == FUSION_STATE::LOCK_LEVEL;
  const auto add = UITools::GetComponentInChild<UISprite>(slot, "Sprite - Add");
  if (add && (open || locked)) add->SetSprite(open ? "plus" : "plus03");
  Cards::Show(add, open || locked);

  const auto texture = UITools::GetComponentInChild<UITexture>(slot, "Texture - Icon");
  if (!texture) return;
  // The old picture goes first, because the return below would otherwise leave it under the plus
  // sign.
  texture->SetTexture(nullptr);
  texture->object().GetOrAdd<RefUITexture_GraySwitch>()->SetGray(state != FUSION_STATE::EQUIPPED);
  // A slot shows either the sign or a picture. What remains here is coloured when equipped and
  // grey otherwise.
  if (open || locked || icon.empty()) return;
  Cards::Show(texture, true);
  texture->Load(icon + "_S");
}
