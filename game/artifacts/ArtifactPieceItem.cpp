/*
 * Draws one place on the board: a missing corner is pale, shows its number and crowbar and can be
 * pressed, while one in hand shows its amount.
 */
#include "game/artifacts/ArtifactPieceItem.h"

#include "engine/ui/UIButton.h"
#include "game/app/Number.h"

REGISTER(ArtifactPieceItem)

void ArtifactPieceItem::Set(const Row<t_item_data>& piece, int number, int amount) {
  // 0 marks an unused place, whose button is made unclickable below.
  m_piece = piece ? piece->guid : 0;
  m_node_On->SetActive(piece != nullptr);
  m_node_Off->SetActive(piece == nullptr);
  m_labelNum->object().SetActive(piece && amount < 1);
  object().GetComponent<UIButton>()->SetClickable(piece && amount < 1);
  if (!piece) return;
  m_texIcon->Load(piece->icon);
  m_texIcon->SetColour(amount > 0 ? Colour(1) : Colour(0.55f, 0.53f, 0.46f, 0.42f));
  m_spriteCorner->SetAlpha(amount > 0 ? 1 : 0.45f);
  m_spriteCrowbar->SetAlpha(amount > 0 ? 0 : 1);
  m_labelAmount->object().SetActive(amount > 0);
  m_labelAmount->SetText("x" + Number(amount));
  m_labelNum->SetText("[b]" + Number(number) + "[/b]");
}
