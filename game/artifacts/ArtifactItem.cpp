/*
 * Fills a cell of the artifact list and lights GreenBall when the caller finds all corners held.
 */
#include "game/artifacts/ArtifactItem.h"

#include "game/cards/ListUITools.h"

REGISTER(ArtifactItem)

void ArtifactItem::Set(const Row<t_item_data>& artifact, bool whole) {
  m_artifact = artifact;
  m_labelName->SetText(artifact->c_name);
  m_texIcon->Load(artifact->icon);
  m_spriteRank->SetSprite("icon_frame_" + ListUITools::GetCharRankColor(artifact->rank));
  GreenBall->SetActive(whole);
}
