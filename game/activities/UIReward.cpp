/*
 * Finds the sprites of one cell by name when it is constructed, then shows its state by the pad's
 * picture and the alpha of three overlays.
 */
#include "game/activities/UIReward.h"

#include "game/app/UITools.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/ui/Stamp.h"

UIReward::UIReward(const Ref<SceneObject>& cell)
    : m_obj(cell), m_itemInfoUnit(cell->GetComponentInChildren<ItemInfoUnit>()) {
  const auto sprite = [this](const char* name) { return UITools::GetComponentInChild<UISprite>(m_obj, name); };
  m_spritePad = sprite("Sprite - Pad");
  m_spriteDay = sprite("Sprite - Text");
  m_spriteShine = sprite("Sprite - Shine");
  m_spritePadOff = sprite("Sprite - PadOff");
  m_spriteSign = sprite("Sprite - Sign");
}

void UIReward::SetPlain(const std::string& pad) const {
  m_spritePad->SetSprite(pad);
  // Clears what an earlier state left on the cell, so callers that want an overlay set its alpha
  // after this call.
  for (const auto& sprite : {m_spriteShine, m_spritePadOff, m_spriteSign}) sprite->SetAlpha(0);
}

void UIReward::SetTaken() const {
  m_spritePad->SetSprite("daypresent_pad_off");
  OnSelect(false);
  m_spritePadOff->SetAlpha(0.8f);
  m_spriteSign->SetAlpha(1);
}

void UIReward::Stamp() const { LandStamp(m_spriteSign->object()); }
