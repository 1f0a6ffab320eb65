/*
 * Draws a fighter's share of health, and redraws it when his health differs from the value last
 * kept.
 */
#include "game/battle/hud/Target_HP.h"

#include "engine/ui/UISprite.h"
#include "game/battle/CharData.h"
#include "game/battle/FightComponent.h"

REGISTER(Target_HP)

void Target_HP::SetupHpBar(float hp, float max_hp) {
  if (hp > 0) m_hp = hp;
  if (m_hp_sprite) m_hp_sprite->SetFillAmount(hp > 0 && max_hp > 0 ? hp / max_hp : 0);
}

void Target_HP::CheckHp(const Ref<FightComponent>& fighter) {
  if (!fighter || !fighter->GetCharData()) return;
  const CharData& record = *fighter->GetCharData();
  // m_hp starts at -1, so the first check of a living fighter draws his bar.
  if (record.HP() != m_hp) SetupHpBar(record.HP(), record.HpMaxFinal());
}

void Target_HP::Awake() {
  for (const auto& child : object().children()) {
    if (!m_hp_sprite) m_hp_sprite = child->GetComponentInChildren<UISprite>();
  }
}
