#include "game/artifacts/ArtifactIllustrationManager.h"

#include "game/app/GameEventManager.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/StringTable.h"
#include "game/inventory/EquipDesLabel.h"
#include "game/ui/ListUITools.h"

REGISTER(ArtifactIllustrationItemInterface)
REGISTER(ArtifactIllustrationContent)
REGISTER(ArtifactIllustrationManager)

void ArtifactIllustrationItemInterface::RefreshData(const Row<t_item_data>& artifact) {
  m_artifact = artifact;
  m_texture->Load(artifact->icon);
  m_lbName->SetText(artifact->c_name);
  m_spriteRank->SetSprite("icon_frame_" + ListUITools::GetCharRankColor(artifact->rank));
}

void ArtifactIllustrationContent::RefreshData(const t_item_data& artifact) {
  m_texture->Load(artifact.icon);
  m_lbName->SetText(artifact.c_name);
  m_lbContent->SetText(artifact.description);
  const bool typed = artifact.sub_type == ITEM_TYPE::ATK_ARTIFACT || artifact.sub_type == ITEM_TYPE::DEF_ARTIFACT;
  m_lbType->SetText(
      typed ? StringTable::GetStringByKey("ARTIFACTFIGHT_ITEM_SUB_TYPE" + std::to_string(artifact.sub_type)) : "");
  constexpr int kNew = 0;
  const auto row = Lookup(GameDataSystem::m_strengthen_artifact_value, Join("-", artifact.guid, kNew));
  const std::array values{std::pair(row ? row->type_1 : 0, row ? row->value_1 : 0),
                          std::pair(row ? row->type_2 : 0, row ? row->value_2 : 0)};
  for (std::size_t i = 0; i < values.size(); ++i) {
    const auto [type, value] = values[i];
    const auto name = EquipDesLabel::m_DesDict.find(type);
    m_lbValueName[i]->SetText(name == EquipDesLabel::m_DesDict.end() ? "" : StringTable::GetStringByKey(name->second));
    m_lbValue[i]->SetText(type == 0 ? "" : std::to_string(value));
  }
}

void ArtifactIllustrationManager::Awake() {
  Listen(this, Event::ARTIFACT_ILLUSTRATION_MENU_SHOW, &ArtifactIllustrationManager::ShowMenu);
}

void ArtifactIllustrationManager::ShowMenu() {
  m_IllustrationMask->SetActive(false);
  if (m_IllustrationGrid[0]->object().childCount() == 0) {
    std::vector<Row<t_item_data>> artifacts;
    for (const auto& artifact : GameDataSystem::GetAllArtifactItemData()) artifacts.push_back(artifact);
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
  m_IllustrationUnit->RefreshData(*cell->GetComponentInParents<ArtifactIllustrationItemInterface>()->artifact());
}
