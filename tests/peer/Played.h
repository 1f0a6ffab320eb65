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

  void SetUp() override;

  // The code of the answer, once it has been handled.
  int Ask(std::string_view operation);
  template <class T, class F> int Ask(F fill) {
    fill(AppNetworkSystem::GetHandler<T>()->request());
    return Ask(ClassName<T>());
  }
  void LogIn();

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
  void Visit(const std::function<void(peer::Account& account)>& change);
  void Gain(std::initializer_list<std::pair<const char*, int>> wealth);
  void Give(std::initializer_list<int> items, int amount);
  // The serial of the account's first stack or piece of equipment with this item.
  std::string Find(int item);

  // What the store says of the account, a line a row. Stacks that came with the log have no owner there.
  static std::string Held();
};

struct Newcomer : Played {
  Newcomer() : Played("new") {}
};
struct Master : Played {
  Master() : Played("full") {}
};
