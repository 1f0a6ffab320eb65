/*
 * Shows a fighter's level, element and health; Show fills it all, SetHp the health alone.
 */
#include "game/pvp/DuelPlate.h"

#include "game/app/Number.h"
#include "game/battle/CharData.h"
#include "game/data/LanguageStringTable.h"

REGISTER(DuelPlate)

void DuelPlate::Awake() {  // nobody has come in yet
  m_labelLv->SetText("");
  m_labelHp->SetText("");
  m_sliderHp->SetValue(1);
  m_spriteElement->SetSprite("");
}

void DuelPlate::Show(const CharData& fighter, int level) {
  m_labelLv->SetText(LanguageStringTable::GetText("CHARACTER_24_LEVEL") + std::to_string(level));
  m_spriteElement->SetSprite("icon_type_0" + std::to_string(fighter.m_element));
  SetHp(static_cast<int>(fighter.HP()), static_cast<int>(fighter.HpMaxFinal()));
}

void DuelPlate::SetHp(int hp, int most) {
  m_labelHp->SetText(Number(hp) + "/" + Number(most));
  // Cast before dividing, as whole numbers would lose the fraction: 450 of 900 gives 0.5. With
  // most at 0 the divisor is 1.
  m_sliderHp->SetValue(static_cast<float>(hp) / static_cast<float>(std::max(most, 1)));
}
