/*
 * Fills the card of one artifact. Picture, name and description come from the item, its kind from
 * the string table, and its two values from the strengthening table.
 */
#include "game/artifacts/ArtifactIllustrationContent.h"

#include "game/app/Number.h"
#include "game/cards/EquipDesLabel.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/StringTable.h"

REGISTER(ArtifactIllustrationContent)

void ArtifactIllustrationContent::RefreshData(const t_item_data& artifact) {
  m_texture->Load(artifact.icon);
  m_lbName->SetText(artifact.c_name);
  m_lbContent->SetText(artifact.description);
  const bool typed = artifact.sub_type == ITEM_TYPE::ATK_ARTIFACT || artifact.sub_type == ITEM_TYPE::DEF_ARTIFACT;
  m_lbType->SetText(
      typed ? StringTable::GetStringByKey("ARTIFACTFIGHT_ITEM_SUB_TYPE" + std::to_string(artifact.sub_type)) : "");
  constexpr int kNew = 0;
  // The key is the guid and 0, such as 1234-0. Without a row, types and values count as 0.
  const auto row = Lookup(GameDataSystem::m_strengthen_artifact_value, Join("-", artifact.guid, kNew));
  const std::array values{std::pair(row ? row->type_1 : 0, row ? row->value_1 : 0),
                          std::pair(row ? row->type_2 : 0, row ? row->value_2 : 0)};
  for (std::size_t i = 0; i < values.size(); ++i) {
    const auto [type, value] = values[i];
    const auto name = EquipDesLabel::m_DesDict.find(type);
    // Unused labels are emptied, not skipped, because the same card shows one artifact after
    // another and would keep the old text.
    m_lbValueName[i]->SetText(name == EquipDesLabel::m_DesDict.end() ? "" : StringTable::GetStringByKey(name->second));
    m_lbValue[i]->SetText(type == 0 ? "" : Number(value));
  }
}
