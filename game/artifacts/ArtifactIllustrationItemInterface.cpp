/*
 * Shows an artifact's picture, name and frame of its rank in a cell, and keeps the row for the
 * click that opens its card.
 */
#include "game/artifacts/ArtifactIllustrationItemInterface.h"

#include "game/cards/ListUITools.h"
#include "game/data/GameDataSystem_warehouse.h"

REGISTER(ArtifactIllustrationItemInterface)

void ArtifactIllustrationItemInterface::RefreshData(const Row<t_item_data>& artifact) {
  m_artifact = artifact;
  m_texture->Load(artifact->icon);
  m_lbName->SetText(artifact->c_name);
  m_spriteRank->SetSprite("icon_frame_" + ListUITools::GetCharRankColor(artifact->rank));
}
