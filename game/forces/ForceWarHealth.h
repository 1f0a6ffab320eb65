// What the war has left of heroes. Who has not fought in it has no row, or -1 in it.
#pragma once

#include "engine/ui/UIProgressBar.h"
#include "game/app/GameGlobalMode.h"
#include "game/battle/CharData.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_heroes.h"

inline int MostWarHealth(const t_account_warehouse_char& hero) {
  const auto fighter = GameDataSystem::BuildCharData(hero.cid, hero.rank, hero.level, hero.sn, GameMode::FORCE_WAR);
  return fighter ? static_cast<int>(fighter->HpMaxFinal()) : 0;
}

// The share that one of the account's heroes has left; 0 for who lies down.
inline float WarHealth(const t_account_warehouse_char& hero) {
  const auto state = Lookup(GameDataSystem::m_force_warehouse_char_dict, hero.sn);
  if (!state || state->char_hp == -1) return 1;
  if (state->char_hp < 1) return 0;
  return std::min(static_cast<float>(state->char_hp) / static_cast<float>(std::max(MostWarHealth(hero), 1)), 1.0f);
}

inline void ShowWarHealth(const Ref<UIProgressBar>& bar, float health) {
  constexpr float kLow = 0.3f;
  bar->SetValue(health);
  bar->m_foreground->SetSprite(health < kLow ? "bar_red" : "bar_green");
}
