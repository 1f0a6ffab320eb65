/*
 * Fills the catalogue when its event first comes, and later only scrolls the lists back. Artifacts
 * are sorted, then copied as cells into the grid of their rank. A click finds the cell's row and
 * shows it on the card, with the mask switched on.
 */
#include "game/artifacts/ArtifactIllustrationManager.h"

#include "game/app/GameEventManager.h"
#include "game/artifacts/ArtifactIllustrationItemInterface.h"
#include "game/artifacts/GameEventDef_artifacts.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"

REGISTER(ArtifactIllustrationManager)

void ArtifactIllustrationManager::Awake() {
  Listen(this, Event::ARTIFACT_ILLUSTRATION_MENU_SHOW, &ArtifactIllustrationManager::ShowMenu);
}

void ArtifactIllustrationManager::ShowMenu() {
  m_IllustrationMask->SetActive(false);
  // Cells in any grid mean that the lists are filled already, so they are not built twice.
  if (std::ranges::all_of(m_IllustrationGrid, [](const auto& grid) { return grid->object().childCount() == 0; })) {
    std::vector<Row<t_item_data>> artifacts;
    for (const auto& artifact : GameDataSystem::GetAllArtifactItemData()) artifacts.push_back(artifact);
    // By sub_type first, then by guid; each grid keeps this order.
    std::ranges::sort(artifacts, {}, [](const auto& item) { return std::pair(item->sub_type, item->guid); });
    for (const auto& artifact : artifacts) {
      const auto& grid = m_IllustrationGrid[artifact->rank == 4 ? 0 : artifact->rank == 5 ? 1 : 2];
      Copy(grid->m_template, &grid->object())
          ->GetComponentInChildren<ArtifactIllustrationItemInterface>()
          ->RefreshData(artifact);
    }
    for (const auto& grid : m_IllustrationGrid) grid->Reposition();
  }
  for (const auto& scroll : m_IllustrationScroll) scroll->ResetPosition();
}

void ArtifactIllustrationManager::OnClick_IllustrationUnit(Ref<SceneObject> cell) {
  m_IllustrationMask->SetActive(true);
  // The pressed object may lie inside the cell, so the search goes up through its parents.
  m_IllustrationUnit->RefreshData(*cell->GetComponentInParents<ArtifactIllustrationItemInterface>()->artifact());
}
