// Other players as answers bring them: heroes with all that they wear and know, so that they can be looked up and fought
// like the account's own, and the team that they stand in.
#pragma once

#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/records/team.h"
#include "game/net/MyWebRequest.h"

template <class R> void TakeHeroes(const R& r) {
  GameDataSystem::SetupOtherPlayerWarehouse(r.m_chars, r.m_books, r.m_weapons, r.m_armors, r.m_accs, r.m_artifacts,
                                            r.m_evos);
  GameDataSystem::SetupOtherPlayerMasterData(r.m_master_data);
  GameDataSystem::SetupOthersMagicWeaponData(r.m_magic_weapon_data);
}

template <class R> void TakeTeam(const R& r, t_account_team& team) {
  team.main_sn_1 = r.main_sn_1;
  team.main_sn_2 = r.main_sn_2;
  team.main_sn_3 = r.main_sn_3;
  team.sub_sn_1 = r.sub_sn_1;
  team.sub_sn_2 = r.sub_sn_2;
  if constexpr (requires { r.sub_sk_1; }) {
    team.sub_sk_1 = r.sub_sk_1;
    team.sub_sk_2 = r.sub_sk_2;
  }
  team.BuildTeamSns();
}

// An opponent without heroes can't be fought: the player is told, and whoever asked hears of a refusal.
bool HasHeroes(MyWebRequest& answer, const List<Row<t_account_warehouse_char>>& heroes, const std::string& message_key);
