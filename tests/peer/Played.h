// A player who has logged in, with all tables and the account in the store.
#pragma once

#include "engine/formats/Text.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/net/AppNetworkSystem.h"
#include "peer/Account.h"
#include "tests/net/Network.h"

class Played : public Network {
 protected:
  explicit Played(const std::string& account = "middle") : Network(account) {}

  void SetUp() override {
    Network::SetUp();
    GameDataSystem::Initial();
    OpenSession();
    for (const auto* tables : {"GetStaticTable_Basic", "GetStaticTable_Character", "GetStaticTable_Stage"}) Ask(tables);
    server.Visit([](auto& account) { account.chance.seed(1); });
    LogIn();
  }

  // The code of the answer, once it has been handled.
  int Ask(std::string_view operation) {
    caller.told.clear();
    AppNetworkSystem::GetHandler(operation)->Post(caller.Call());
    Finish();
    return caller.told.empty() ? -1 : caller.told[0].code;
  }
  template <class T, class F> int Ask(F fill) {
    fill(AppNetworkSystem::GetHandler<T>()->request());
    return Ask(ClassName<T>());
  }
  void LogIn() {
    for (const auto* rows :
         {"HelloWorldHandler", "GetAccountDataHandler", "GetAccountWareHouseHandler", "GetMarketShopRecordsHandler",
          "EVO_GetAccountEvoDataHandler", "MW_GetAccountUnlockHandler", "MW_GetAccountValuesHandler"}) {
      Ask(rows);
    }
  }

  // The server does it, and has told all of it: a new login brings nothing that the store does not know.
  template <class T, class F> void Does(F fill) {
    SCOPED_TRACE(ClassName<T>());
    boxes.clear();
    const auto before = Held();
    EXPECT_GE(Ask<T>(fill), 0);
    EXPECT_TRUE(boxes.empty());
    const auto told = Held();
    EXPECT_NE(told, before);
    LogIn();
    EXPECT_EQ(told, Held());
  }
  // The server does nothing, and says why.
  template <class T, class F> void Refuses(int code, F fill) {
    SCOPED_TRACE(ClassName<T>());
    const auto before = Held();
    EXPECT_EQ(Ask<T>(fill), code);
    EXPECT_EQ(before, Held());
    LogIn();
    EXPECT_EQ(before, Held());
    boxes.clear();
  }

  // ---- What the account needs for it
  void Visit(const std::function<void(peer::Account& account)>& change) {
    server.Visit(change);
    LogIn();
  }
  void Gain(std::initializer_list<std::pair<const char*, int>> wealth) {
    Visit([&](auto& account) {
      for (const auto& [name, amount] : wealth) account.Gain(name, amount);
    });
  }
  void Give(std::initializer_list<int> items, int amount) {
    Visit([&](auto& account) {
      for (const int item : items) account.Give(item, amount);
    });
  }
  // The serial of the account's first stack or piece of equipment with this item.
  std::string Find(int item) {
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

  // What the store says of the account, a line a row. Stacks that came with the log have no owner there.
  static std::string Held() {
    using namespace GameDataSystem;
    const std::string text = Join(
        "\n", WriteJson(m_account_warehouse_resources_dict), WriteJson(m_account_level),
        WriteJson(m_account_master_level), WriteJson(m_dict_account_stage_logs), WriteJson(m_warehouse_chars),
        WriteJson(m_warehouse_equips_weapon), WriteJson(m_warehouse_equips_armor), WriteJson(m_warehouse_equips_acc),
        WriteJson(m_warehouse_equips_artifact), WriteJson(m_warehouse_fusion_items), WriteJson(m_warehouse_store_items),
        WriteJson(m_warehouse_pieces), WriteJson(m_warehouse_artifact_pieces), WriteJson(m_warehouse_char_evo),
        WriteJson(m_warehouse_char_evo_slot), WriteJson(m_account_magic_weapon),
        WriteJson(m_account_magic_weapon_values), WriteJson(m_account_achievement_values));
    std::string rows;
    for (const auto& row : Split(text, "\"guid\":\"")) rows += row.substr(row.find('"') + 1) + "\n";
    return rows;
  }
};

struct Newcomer : Played {
  Newcomer() : Played("new") {}
};
struct Master : Played {
  Master() : Played("full") {}
};
