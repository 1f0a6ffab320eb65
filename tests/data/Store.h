// The store as it is after the start, with a few currencies and items to work with.
#pragma once

#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_shops.h"
#include "tests/app/App.h"

class Store : public App {
 protected:
  Store() {
    GameDataSystem::Initial();
    AddCurrency(1, "game_ap", 999);
    AddCurrency(2, "game_money", 99999999);
    AddCurrency(54, "equip_cnt_max", 500);
    AddCurrency(61, "team_exp", 0);
    AddItem(1001, ITEM_TYPE::EQUIP, ITEM_TYPE::WEAPON);
    AddItem(1060, ITEM_TYPE::ARTIFACT, ITEM_TYPE::ATK_ARTIFACT);
    AddItem(2001, ITEM_TYPE::FUSION, ITEM_TYPE::RANK_UP_FUSION);
  }

  static void AddCurrency(int id, const std::string& name, int max) {
    GameDataSystem::own::m_market_cost_type[id] = MakeRow(t_market_cost_type{id, name, max});
    GameDataSystem::own::m_market_cost_names[name] = id;
  }
  static void AddItem(int id, int item_type, int sub_type) {
    GameDataSystem::own::m_item_data[id] = MakeRow(t_item_data{id, "", item_type, sub_type});
  }
  // An answer with one entry of its account log.
  static void Replay(const std::string& entry) { GameDataSystem::DbLogProcess(std::vector{entry}); }
};
