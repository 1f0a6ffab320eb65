#include "tests/peer/Played.h"

#include "engine/formats/Text.h"
#include "game/data/GameDataSystem_training.h"

void Played::SetUp() {
  Network::SetUp();
  GameDataSystem::Initial();
  OpenSession();
  for (const auto* tables : {"GetStaticTable_Basic", "GetStaticTable_Character", "GetStaticTable_Stage"}) Ask(tables);
  server.Visit([](auto& account) { account.chance.seed(1); });
  LogIn();
}

int Played::Ask(std::string_view operation) {
  caller.told.clear();
  AppNetworkSystem::GetHandler(operation)->Post(caller.Call());
  Finish();
  return caller.told.empty() ? -1 : caller.told[0].code;
}

void Played::LogIn() {
  for (const auto* rows :
       {"HelloWorldHandler", "GetAccountDataHandler", "GetAccountWareHouseHandler", "GetMarketShopRecordsHandler",
        "EVO_GetAccountEvoDataHandler", "MW_GetAccountUnlockHandler", "MW_GetAccountValuesHandler"}) {
    EXPECT_GE(Ask(rows), 0) << rows;
  }
}

void Played::Visit(const std::function<void(peer::Account& account)>& change) {
  server.Visit(change);
  LogIn();
}

void Played::Gain(std::initializer_list<std::pair<const char*, int>> wealth) {
  Visit([&](auto& account) {
    for (const auto& [name, amount] : wealth) account.Gain(name, amount);
  });
}

void Played::Give(std::initializer_list<int> items, int amount) {
  Visit([&](auto& account) {
    for (const int item : items) account.Give(item, amount);
  });
}

std::string Played::Find(int item) {
  std::string sn;
  server.Visit([&](auto& account) {
    auto& house = account.template Get<peer::Warehouse>();
    for (const auto& piece : house.account_warehouse_pieces_rows) {
      if (piece->piece_id == item) sn = piece->sn;
    }
    for (const auto& dust : house.account_warehouse_fusion_item_rows) {
      if (dust->fusion_item_id == item) sn = dust->sn;
    }
    for (const auto* shelf :
         {&house.account_warehouse_equip_weapon_rows, &house.account_warehouse_equip_artifact_rows}) {
      for (const auto& equip : *shelf) {
        if (equip->equip_id == item && equip->equip_char_sn == "0") sn = equip->sn;
      }
    }
  });
  EXPECT_NE(sn, "") << item;
  return sn;
}

std::string Played::Held() {
  using namespace GameDataSystem;
  const std::string text = Join(
      "\n", WriteJson(m_account_warehouse_resources_dict), WriteJson(m_account_level),
      WriteJson(m_account_master_level), WriteJson(m_dict_account_stage_logs), WriteJson(m_warehouse_chars),
      WriteJson(m_warehouse_equips_weapon), WriteJson(m_warehouse_equips_armor), WriteJson(m_warehouse_equips_acc),
      WriteJson(m_warehouse_equips_artifact), WriteJson(m_warehouse_fusion_items), WriteJson(m_warehouse_store_items),
      WriteJson(m_warehouse_pieces), WriteJson(m_warehouse_artifact_pieces), WriteJson(m_warehouse_char_evo),
      WriteJson(m_warehouse_char_evo_slot), WriteJson(m_account_magic_weapon), WriteJson(m_account_magic_weapon_values),
      WriteJson(m_account_achievement_values), WriteJson(m_account_training_rooms));
  std::string rows;
  for (const auto& row : Split(text, "\"guid\":\"")) rows += row.substr(row.find('"') + 1) + "\n";
  return rows;
}
