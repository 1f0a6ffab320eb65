// How much of their health heroes have left in the tower. Only the bruised ones have rows.
#pragma once

#include "game/app/GameGlobalMode.h"
#include "game/battle/CharData.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_heroes.h"

// From 0, dead, to 1. A row with -1 means a guard who has not fought yet.
inline float TowerHealth(const t_account_warehouse_char& hero, const auto& rows, int untouched) {
  const auto row = Lookup(rows, hero.sn);
  if (!row || row->char_hp == untouched) return 1;
  if (row->char_hp < 1) return 0;
  const auto fighter =
      GameDataSystem::BuildCharData(hero.cid, hero.rank, hero.level, hero.sn, GameMode::EXPEDITION_MODE);
  return fighter ? std::min(static_cast<float>(row->char_hp) / fighter->HpMaxFinal(), 1.0f) : 1;
}
inline float GuardHealth(const t_account_warehouse_char& guard) {
  constexpr int kUntouched = -1;
  return TowerHealth(guard, GameDataSystem::m_pvpc_opponent_warehouse_char_dict, kUntouched);
}
inline float ClimberHealth(const t_account_warehouse_char& hero) {
  constexpr int kNone = std::numeric_limits<int>::min();
  return TowerHealth(hero, GameDataSystem::m_pvpc_my_warehouse_char_dict, kNone);
}
