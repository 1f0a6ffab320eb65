// Whatever ends where it began must have cost something, and what is paid for must come.
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/net/operations/equipment.h"
#include "game/net/operations/evolution.h"
#include "game/net/operations/fights.h"
#include "game/net/operations/friends.h"
#include "game/net/operations/heroes.h"
#include "game/net/operations/market.h"
#include "game/net/operations/refining.h"
#include "game/net/operations/shops.h"
#include "game/net/operations/stages.h"
#include "game/net/operations/vip.h"
#include "tests/peer/Played.h"

namespace {

// Named ahead because the two types need each other: Round holds functions that take a Rounds, and
// Rounds is a test with a Round as its parameter.
class Rounds;
// One way to go round in a circle. After prepare, play runs as often as times says; then costs
// must have become less, and nothing in never_brings may have become more. The name ends up in the
// name of the test, so it must be unique and made of letters, digits and underscores.
struct Round {
  const char* name;
  void (*prepare)(Rounds&);
  void (*play)(Rounds&);
  const char* costs;
  std::vector<const char*> never_brings;
  const char* account = "middle";
  int times = 3;
};
// GoogleTest finds this by its name and prints a failing row with it, instead of the bytes of the
// struct.
void PrintTo(const Round& round, std::ostream* out) { *out << round.name; }

// The functions in kRounds are no members, so what they call must be public, and whatever they
// have to remember between calls lives here, as they capture nothing.
class Rounds : public Played, public testing::WithParamInterface<Round> {
 public:
  using Played::Ask, Played::Find, Played::Visit;
  // A negative code is a refusal. It fails the test but does not stop it.
  template <class T, class F> void Do(F fill) { EXPECT_GE(Ask<T>(fill), 0) << ClassName<T>(); }
  void RaiseSkill(int times) {
    for (int i = 0; i < times; ++i) Do<StrengthenSpellHandler>([&](auto& r) { r.char_sn = sn, r.spell_pos = 1; });
  }
  void Recast() {
    Do<RecastingCharHandler>(
        [&](auto& r) { r.main_char_sns = std::vector<std::string>{sn}, r.cost_type = 3, r.destroy = 0; });
  }
  // A hero who has learned nothing, and fights nowhere.
  void Choose(const std::string& cid) {
    // The hero is given only if he is missing. His number is looked up afterwards, since he may
    // have come just now.
    Visit([&](auto& account) {
      if (!GameDataSystem::GetCharByCid(cid)) account.GiveHero(cid);
    });
    sn = GameDataSystem::GetCharByCid(cid)->sn;
    // The teams are emptied twice: here as the client knows them, and below in the account itself,
    // for teams 1 to 9.
    for (const auto& team : GameDataSystem::GetAllTeams()) team->ClearCharSn();
    GameDataSystem::SaveTeam();
    Visit([&](auto& account) {
      for (int id = 1; id <= 9; ++id) {
        auto& team = account.Team(id);
        team.main_sn_1 = team.main_sn_2 = team.main_sn_3 = team.sub_sn_1 = team.sub_sn_2 = "0";
      }
      if (account.Hero(sn).level > 1) account.ResetHero(account.Hero(sn));
    });
  }

  std::string sn;

 protected:
  // GetParam is static, so it may be called here although the base that offers it is built only
  // after Played.
  Rounds() : Played(GetParam().account) {}
  // Reads the account on the server, not the client's copy. What the round costs is in the same
  // map as what it must not bring.
  std::map<std::string, int> Purse() {
    std::map<std::string, int> purse;
    server.Visit([&](auto& account) {
      for (const char* name : GetParam().never_brings) purse[name] = account.Amount(name);
      purse[GetParam().costs] = account.Amount(GetParam().costs);
    });
    return purse;
  }
};

const Round kRounds[] = {
    {"RaiseAndRecast",
     [](Rounds& he) { he.Choose("Char_QVMB0013"); },
     [](Rounds& he) {
       // Experience, one step of a skill and the recasting make one round. It is played three
       // times, so a gain too small to notice elsewhere would add up.
       he.Do<HeroExpLevelUpCharHandler>([&](auto& r) { r.now_char_sn = he.sn, r.now_hero_exp = 30; });
       he.RaiseSkill(1);
       he.Recast();
     },
     "game_gold",
     {"game_money", "hero_points", "hero_exp", "dragon_points"}},
    {"PolishAndUnfold",
     [](Rounds& he) {
       he.Visit([](auto& account) {
         account.Gain("forging_stones", 1000);
         account.Give(1113, 1);
       });
     },
     [](Rounds& he) {
       const auto staff = he.Find(1113);
       // Ask and not Do: a forging may be refused without failing the test. The recasting after it
       // must succeed.
       for (int i = 0; i < 20; ++i) {
         he.Ask<ForgingEquipHandler>([&](auto& r) { r.main_equip_sn = staff, r.sub_type = 21, r.forging_type = 3; });
       }
       he.Do<RecastingEquipHandler>([&](auto& r) { r.main_equip_sn = staff, r.sub_type = 21, r.cost_type = 3; });
     },
     "game_gold",
     {"forging_stones"}},
    {"OwnUpAndRecast",
     [](Rounds& he) {
       he.Choose("Char_QVMC0104");
       he.Visit([&](auto& account) {
         // This hero leaves and the chosen one gets his experience before the purse is counted, so
         // neither belongs to the round.
         account.DropHero(GameDataSystem::GetCharByCid("Char_QVMB0009")->sn);
         account.GainHeroExp(account.Hero(he.sn), 1000000);
       });
     },
     [](Rounds& he) {
       // Each of the thirty steps must succeed, or Do reports it.
       he.RaiseSkill(30);
       he.Do<EVO_EvolutionHandler>([&](auto& r) { r.char_sn = he.sn; });
       he.Recast();
     },
     "game_money",
     {},
     "full",
     1},
    {"BreathForTea",
     [](Rounds& he) {
       // This fills m_stage_friends, from which the next line and the round take the first entry.
       he.Ask<PlayStageFriendHandler>([](auto& r) { r.team_id = 1; });
       he.Ask<AskAddFriendHandler>([](auto& r) { r.friend_guid = GameDataSystem::m_stage_friends[0]->friend_guid; });
       he.Ask("CheckSystemMailScheduleHandler");  // he says yes
       // Whatever friend_points there are later have come from the fights of the round itself.
       he.Visit([](auto& account) { account.SetAmount("friend_points", 0); });
     },
     [](Rounds& he) {
       const auto supporter = GameDataSystem::m_stage_friends[0];
       const auto at = [](auto& r) { r.chapter_id = r.stage_id = r.rank_id = r.team_id = 1; };
       // Five fights beside the same friend. Each end uses the key of the start just before it.
       for (int fight = 0; fight < 5; ++fight) {
         he.Do<PlayStageStartHandler>([&](auto& r) {
           at(r), r.friend_guid = supporter->friend_guid, r.friend_main_char_sn = supporter->main_sn_1;
         });
         he.Do<PlayStageEndHandler>(
             [&](auto& r) { at(r), r.win = 1, r.stage_key = PlayStageStartHandler::m_stage_key; });
       }
       constexpr int kBun = 321, kBunForTea = 10;
       const int buys = he.Ask<MarketBuyStoreItemHandler>(
           [](auto& r) { r.shop_id = MARKET_SHOP_ID::BUY_ITEM, r.shop_item_id = kBunForTea, r.buy_amount = 1; });
       // The purchase may be refused, and then there is nothing to use up. Either way game_ap must
       // be lower than before.
       if (buys >= 0) he.Do<ChangeApHandler>([](auto& r) { r.ap_item_id = kBun; });
     },
     "game_ap",
     {},
     "middle",
     1},
};

TEST_P(Rounds, CostSomething) {
  for (const char* name : {"game_money", "game_gold"}) {
    Visit([&](auto& account) { account.SetAmount(name, 50'000'000); });  // more would still show
  }
  GetParam().prepare(*this);
  // Counted after prepare, so that its gifts are not taken for gains of the round.
  const auto before = Purse();
  for (int times = 0; times < GetParam().times; ++times) GetParam().play(*this);
  const auto after = Purse();
  // Strictly less for the cost; for the others it is enough that they have not grown.
  EXPECT_LT(after.at(GetParam().costs), before.at(GetParam().costs));
  for (const auto& [name, amount] : before) EXPECT_LE(after.at(name), amount) << name;
}
// Without a prefix the tests are called like Rounds.CostSomething/RaiseAndRecast.
INSTANTIATE_TEST_SUITE_P(, Rounds, testing::ValuesIn(kRounds), [](const auto& row) { return row.param.name; });

// Whoever holds all that he can pays for nothing.
TEST_F(Played, IsSoldNothingThatDoesNotCome) {
  Ask("GetMarketShopDataHandler");
  int refused = 0;
  for (const auto& goods : GameDataSystem::m_market_shop_data) {
    const auto currency = Lookup(GameDataSystem::m_market_cost_type, goods->exchange_type);
    // Without a row for the currency, or with a highest value of 0, there is no limit to fill, so
    // these goods are left out.
    if (!currency || currency->cost_max_value == 0) continue;
    const auto held = [&] {
      std::pair<int, int> amounts;
      server.Visit([&](auto& account) {
        amounts = {account.Amount(goods->shop_item_cost_type), account.Amount(goods->exchange_type)};
      });
      return amounts;
    };
    // Enough to pay with, and the currency that he would get is at its limit already.
    Visit([&](auto& account) {
      account.SetAmount(goods->shop_item_cost_type, 1'000'000);
      account.SetAmount(goods->exchange_type, currency->cost_max_value);
    });
    const auto before = held();
    const int code = Ask<MarketBuyStoreItemHandler>(
        [&](auto& r) { r.shop_id = goods->shop_id, r.shop_item_id = goods->shop_item_id, r.buy_amount = 1; });
    // Holds whatever the answer was: a sale that adds nothing must not take anything either.
    EXPECT_EQ(held(), before) << goods->shop_id << " " << goods->shop_item_id;
    refused += code < 0;
  }
  // Guards the loop itself, which would also pass if it had skipped nearly all goods.
  EXPECT_GT(refused, 20);
  boxes.clear();
}

}  // namespace
