// Waking, starting again, and trading what was learned.
#include "game/cards/MarketCheckEnoughCostValue.h"
#include "game/data/LanguageStringTable.h"
#include "game/growth/EvolutionManager.h"
#include "game/growth/RecastReturns.h"
#include "game/growth/Recasting_Char.h"
#include "game/growth/Recasting_Transfer.h"
#include "game/heroes/GameEventDef_heroes.h"
#include "game/ui/GameEventDef_ui.h"
#include "tests/peer/Played.h"

namespace {

// Puts the growth screens on top of either kind of player, so that both share one set-up. The
// player's own set-up runs first, then texts, hero settings and market data are loaded, and only
// then is the scene placed. The base depends on the template argument, which is why its members
// are called through Player::.
template <class Player> struct GrowthScreens : Player {
  void SetUp() override {
    Player::SetUp();
    LanguageStringTable::Init();
    GameDataSystem::ReLoadCharSettings();
    Player::Ask("GetMarketShopDataHandler");
    SceneObject::PlaceAll(std::move(*SceneLoader::Make("GrowthScene")));
    Player::Run(0.1);
  }
};

using Waking = GrowthScreens<Master>;
TEST_F(Waking, WashesTraitsUntilTheHeroWakes) {
  const std::string sn = "10009900005";  // who wears a mask
  // Enough points and items for many washes, so that the loop ends by waking the hero and not by
  // running dry.
  Visit([&](auto& account) {
    account.Gain("evo_points", 100000);
    account.Give(3306, 50);
  });
  dispatchEvent(Event::EVOLUTION_SHOW, {.strData = sn});
  const auto screen = SceneObject::FindComponent<EvolutionManager>();
  // A slot that was never washed has no row and counts as level 0, and the same goes for a hero
  // who never woke.
  const auto level = [&](int slot) {
    const auto row = Lookup(GameDataSystem::m_warehouse_char_evo_slot, sn, slot);
    return row ? row->slot_level : 0;
  };
  const auto waking = [&] {
    const auto row = Lookup(GameDataSystem::m_warehouse_char_evo, sn);
    return row ? row->evo_level : 0;
  };
  const auto dew = [] { return GameDataSystem::GetAccountResource("evo_points"); };
  const int before = waking();
  // Goes on until the button for the waking appears. The limit of 200 keeps a screen that makes no
  // progress from hanging the test; the check after the loop then fails.
  for (int i = 0; i < 200 && waking() < before + 1 && !screen->m_ObjLevelUp->activeSelf(); ++i) {
    // All three are read before the click, because the answer changes the points, the label and
    // the slot.
    const int had = dew(), cost = ToInt(screen->m_lbSelectCost->text()), slot = level(1);
    // When the screen offers this button, one click may raise several levels, so only a drop in
    // points is checked and not an exact price.
    if (screen->m_LevelSlotUp->activeSelf()) {
      screen->OnClickEvolutionSlotUp_All();
      Finish();
      EXPECT_LT(dew(), had);
      continue;
    }
    screen->OnClickEvolutionSlotUp_1();
    Finish();
    // A single wash raises the first slot by exactly one and costs what the label said.
    EXPECT_EQ(level(1), slot + 1);
    EXPECT_EQ(dew(), had - cost);
  }
  screen->OnClickEvolutionLevelUp();
  Finish();
  EXPECT_EQ(waking(), before + 1);
  EXPECT_TRUE(screen->m_ObjEffectAni->activeSelf());
  // The tables are filled again at login, so this reads what the server kept.
  LogIn();
  EXPECT_EQ(waking(), before + 1);
}

// With two more heroes who are in no team.
struct Recasting : GrowthScreens<Played> {
  void SetUp() override {
    GrowthScreens::SetUp();
    Gain({{"game_gold", 10000}, {"game_money", 100000}});
    Visit([](auto& account) {
      account.GiveHero("Char_QVMB0013");
      account.GiveHero("Char_QVMB0012");
    });
    // Serial numbers exist only once the heroes are given, hence the second visit below. Only the
    // first of the two learns anything; the other stays a beginner to trade with.
    one = GameDataSystem::GetCharByCid("Char_QVMB0013")->sn;
    other = GameDataSystem::GetCharByCid("Char_QVMB0012")->sn;
    Visit([&](auto& account) {
      account.GainHeroExp(account.Hero(one), 20000);
      account.RaiseSkill(account.Hero(one), 1);
    });
  }
  std::string one, other;
};

TEST_F(Recasting, GivesBackWhatThePreviewSays) {
  dispatchEvent(Event::RECASTING_UI_SHOW);
  const auto screen = SceneObject::FindComponent<Recasting_Char>();
  const auto menu = SceneObject::FindComponent<RecastingManager>();
  const auto hero = GameDataSystem::GetChar(one);
  ASSERT_GT(hero->level, 1);
  auto returns = RecastReturns::OfHero(*hero, false);
  // Merging leaves one row per currency, which the maps below rely on, as they are keyed by type.
  returns.MergeData();
  std::map<int, int> before, promised;
  for (const auto& row : returns.m_merged_reward_currency) {
    before[row->type] = GameDataSystem::GetAccountResource(row->type);
    promised[row->type] = row->amount;
  }
  // Four fifths of what he has learned: 200 from the pool, and a lesson for 20 Coppers.
  EXPECT_EQ(promised, (std::map<int, int>{{GameDataSystem::ConvertCostNameToResourceId("game_money"), 16},
                                          {GameDataSystem::ConvertCostNameToResourceId("hero_exp"), 160}}));
  const int gold = GameDataSystem::game_gold();
  screen->OnClick_Unit(hero->sn, nullptr);
  screen->OnClick_Preview();
  ASSERT_TRUE(menu->noticeWindow->object().active());
  const auto sent = server.requests().size();
  // A reference into the player's own purse: emptying it changes what the screen believes, while
  // the server still has the gold.
  auto& purse = GameDataSystem::own::m_account_warehouse_resources_dict[MARKET_CURRENCY::GOLD()];
  purse = 0;
  menu->OnClick_ConfirmRecasting();
  // With too little gold the screen must stop by itself, before anything is sent.
  EXPECT_EQ(server.requests().size(), sent);
  EXPECT_TRUE(menu->noticeWindow->object().active()) << "he may buy some gold and go on";
  purse = gold;
  server.Spoil("RecastingCharHandler", peer::Fault::kRefusal);
  menu->OnClick_ConfirmRecasting();
  Finish();
  // A refused recast costs nothing, and the next confirmation works without opening the preview
  // again.
  EXPECT_EQ(GameDataSystem::game_gold(), gold);
  menu->OnClick_ConfirmRecasting();
  Finish();
  EXPECT_EQ(GameDataSystem::GetChar(hero->sn)->level, 1);
  // The price depends on the rank, which recasting leaves alone, so it can still be read from the
  // row fetched earlier.
  EXPECT_EQ(GameDataSystem::game_gold(), gold - RecastReturns::CostOf(RECYCLE_TYPE::CHAR, hero->rank));
  // The returns were worked out before the recast, so this compares the promise with what really
  // arrived.
  for (const auto& row : returns.m_merged_reward_currency) {
    EXPECT_EQ(GameDataSystem::GetAccountResource(row->type), before[row->type] + row->amount) << row->type;
  }
}

TEST_F(Recasting, TradesWhatHeroesLearned) {
  dispatchEvent(Event::RECASTING_UI_SHOW, {.id = 3});
  const auto menu = SceneObject::FindComponent<RecastingManager>();
  const auto screen = SceneObject::FindComponent<Recasting_Transfer>();
  ASSERT_TRUE(screen->object().active());
  EXPECT_EQ(Recasting_Char::FreeHeroes().size(), 11u) << "all but the five";
  // The order matters: the hero touched first receives the levels, and the second gives them up.
  screen->OnClick_Unit(other, nullptr);
  screen->OnClick_Unit(one, nullptr);
  // Has to be read before the trade, as the labels are filled anew afterwards.
  const auto promised = screen->m_setCharNumberical[0]->m_char2Level->text();
  const int level = GameDataSystem::GetChar(one)->level;
  // If the giver were at level 1, the trade would change nothing and prove nothing.
  EXPECT_GT(level, 1);
  screen->OnClick_OpenTransferWindow();
  screen->OnClick_ConfirmTransfer();
  Finish();
  EXPECT_EQ(std::to_string(GameDataSystem::GetChar(other)->level), promised);
  EXPECT_EQ(GameDataSystem::GetChar(one)->level, 1);
  EXPECT_EQ(screen->m_setCharNumberical[0]->m_charLevel->text(), promised);
}

}  // namespace
