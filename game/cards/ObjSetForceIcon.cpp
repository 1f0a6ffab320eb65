/*
 * Finds the emblem by a key that ends in the force's id, and hides the sprite when the id is empty
 * or the table gives no name.
 */
#include "game/cards/ObjSetForceIcon.h"

#include "game/assets/SpriteNameTable.h"

REGISTER(ObjSetForceIcon)

void ObjSetForceIcon::SetForceSprite(const std::string& force_id) {
  const std::string sprite = SpriteNameTable::GetSpriteName("MainMenuAtlas_FORCE_ICON" + force_id);
  m_forceIconSprite->object().SetActive(!force_id.empty() && !sprite.empty());
  m_forceIconSprite->SetSprite(sprite);
}
