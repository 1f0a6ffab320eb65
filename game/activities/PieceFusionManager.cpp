/*
 * Lists the fusion offers and sends the player's choice to the server. Opening the page requests
 * the data, and the answer rebuilds the grid's list from the schedules and their recipes. The grid
 * hands each entry to SetPieceFusionData, which lets the cell's PieceFusionInterface draw it. A
 * click reads the offer back from that same cell.
 */
#include "game/activities/PieceFusionManager.h"

#include "game/activities/GameEventDef_activities.h"
#include "game/activities/PieceFusionInterface.h"
#include "game/app/MenuSoundManager.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/LanguageStringTable.h"
#include "game/net/AppNetworkSystem_progress.h"
#include "game/rewards/RewardUIManager.h"
#include "game/ui/GameEventDef_ui.h"

REGISTER(PieceFusionManager)

void PieceFusionManager::Awake() {
  Listen_Page(Event::SHOW_ACTIVITY_PIECE_FUSION, Event::HIDE_ACTIVITY_PIECE_FUSION);
  // Set before any data arrives, because the grid needs it to fill its cells.
  m_GridPieceFusion->OnSetValue = {this, &PieceFusionManager::SetPieceFusionData};
}

void PieceFusionManager::OnOpen() {
  AppNetworkSystem::GetActivityPiecesFusionData({this, &PieceFusionManager::Response_Data});
}

void PieceFusionManager::Response_Data(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 0) return;
  auto& list = m_GridPieceFusion->GetListData();
  // This is the grid's own list, taken by reference. Without clearing, every opening would add the
  // offers once more.
  list.clear();
  for (const auto& [sn, schedules] : GameDataSystem::m_activity_pieces_fusion_schedule) {
    for (const auto& schedule : schedules) {
      const auto recipe = Lookup(GameDataSystem::m_activity_pieces_fusion_data, schedule->fusion_type);
      // Offers without parts are left out. IsComplete would be true for an empty recipe, and the
      // button would show.
      if (!recipe.empty()) list.push_back(MakeRow(PieceFusionData{schedule, recipe}));
    }
  }
  m_GridPieceFusion->Refresh();
  m_ScrollViewPieceFusion->ResetPosition();
}

void PieceFusionManager::SetPieceFusionData(Ref<SceneObject> cell, const GridEntry& entry) {
  cell->GetComponent<PieceFusionInterface>()->Refresh(entry.As<PieceFusionData>());
}

void PieceFusionManager::OnClickPieceFusion(Ref<SceneObject> button) {
  MenuSoundManager::PlaySound("OPEN");
  const auto data = button->GetComponentInParents<PieceFusionInterface>()->data();
  if (!data->IsOpen() || !data->IsComplete()) {  // it may have ended since it was shown
    return AppNetworkSystem::ShowMsgBox(LanguageStringTable::GetText("PIECE_FUSION_DATE_2"));
  }
  AppNetworkSystem::ActivityPiecesFusion(data->schedule->schedule_sn, data->schedule->fusion_type,
                                         {this, &PieceFusionManager::Response_Fusion});
}

void PieceFusionManager::Response_Fusion(const Row<WWWResponse>&, int code, const std::string&) {
  // After a negative code no reward is shown and the amounts stay as drawn.
  if (code < 0) return;
  RewardUIManager::Show(RewardUIManager::WINDOW, true);
  m_GridPieceFusion->Refresh();  // others may need the same parts
}
