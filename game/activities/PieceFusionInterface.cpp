/*
 * Shows one fusion offer: its parts with the amounts held, the resulting item, the end date and
 * the confirm button. PieceFusionData answers whether the offer is open and complete, both for the
 * button here and for the check on a click.
 */
#include "game/activities/PieceFusionInterface.h"

#include "game/app/AppTime.h"
#include "game/app/Number.h"
#include "game/app/UITools.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"

REGISTER(PieceFusionInterface)

bool PieceFusionData::IsOpen() const {
  // An offer without a readable end date doesn't close. The end moment itself is already too late.
  const auto end = TimeTool::FindDateTime(schedule->end_date);
  return !end || AppTime::CurrentDateTime() < *end;
}
bool PieceFusionData::IsComplete() const {
  return std::ranges::all_of(
      recipe, [](const auto& part) { return GameDataSystem::GetItemAmount(part->item_id) >= part->item_amount; });
}

void PieceFusionInterface::Refresh(const Row<PieceFusionData>& data) {
  m_data = data;
  // Goes over the cells and not the recipe, so that spare cells are switched off.
  for (std::size_t i = 0; i < m_ItemDataArray.size(); ++i) ShowPart(i);
  const auto reward = GameDataSystem::GetItemDef(data->schedule->fusion_item_id);
  m_reward->Refresh(reward, 1);
  m_lbName->SetText(reward ? reward->c_name : "");
  const auto& end = data->schedule->end_date;
  const bool ends = GameDataSystem::FindActivityEnd(data->schedule->start_date, end).has_value();
  m_lbDate->SetText(ends ? LanguageStringTable::GetText("PIECE_FUSION_DATE_1", end) : "");
  m_BtnConfirm->SetActive(data->IsOpen() && data->IsComplete());
}

void PieceFusionInterface::ShowPart(std::size_t index) {
  SceneObject& cell = m_ItemDataArray[index]->object();
  cell.SetActive(index < m_data->recipe.size());
  // Past this point the index is known to lie within the recipe.
  if (!cell.activeSelf()) return;
  const auto& part = *m_data->recipe[index];
  m_ItemDataArray[index]->Refresh(GameDataSystem::GetItemDef(part.item_id), 1);
  const int held = GameDataSystem::GetItemAmount(part.item_id);
  const auto amount = Number(held);
  // A shortage colours only the held amount: 2 of 5 becomes [B8402F]2[-]/5.
  UITools::GetComponentInChild<UILabel>(&cell, "Label - NeedAmount")
      ->SetText((held < part.item_amount ? "[B8402F]" + amount + "[-]" : amount) + "/" + Number(part.item_amount));
}
