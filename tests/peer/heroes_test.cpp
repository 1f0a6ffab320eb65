// What the server does with heroes and equipment, and what the client then knows of it.
#include "game/net/operations/heroes.h"

#include "game/data/records/items.h"
#include "game/net/operations/equipment.h"
#include "game/net/operations/evolution.h"
#include "game/net/operations/magic_weapons.h"
#include "game/net/operations/market.h"
#include "game/net/operations/refining.h"
#include "tests/peer/Played.h"

namespace {

// The tests raise, dress, trade and recast heroes by request and then compare the client's own
// records with what should have changed. These three serve as contrasts: one hero already at the
// level of the team, one just below it, and one who is free of teams. Many refusals sit next to an
// accepted request that differs in one field or in one change to the account, which shows the rule
// behind them. Where an effect needs numbers, they are read before the request and compared
// afterwards.
constexpr auto kLeader = "10003000001";  // of level 30, as the team
constexpr auto kHero = "10003000004";    // Ladle Ma, of level 29, in the team
constexpr auto kOther = "10003000006";   // in no team

TEST_F(Played, RaisesHeroes) {
  Give({5001, 5093, 3201, 3202, 3203, 3204, 3205, 3206}, 60);
  Gain({{"game_money", 1000000}});
  Does<HeroExpLevelUpCharHandler>([](auto& r) { r.now_char_sn = kHero, r.now_hero_exp = 30; });
  // The leader already stands at the team's level of 30, so even one point is refused, while the
  // hero of level 29 can still learn. An unknown hero gives -116 instead.
  Refuses<HeroExpLevelUpCharHandler>(-113, [](auto& r) { r.now_char_sn = kLeader, r.now_hero_exp = 1; });
  Refuses<HeroExpLevelUpCharHandler>(-116, [](auto& r) { r.now_char_sn = "7", r.now_hero_exp = 1; });
  Does<StrengthenCharHandler>([](auto& r) { r.main_char_sn = kHero; });
  Does<StrengthenSpellHandler>([](auto& r) { r.char_sn = kHero, r.spell_pos = 2; });
  Does<StarUpCharHandler>([](auto& r) { r.main_char_sn = kHero, r.item_slot = 2; });
  Refuses<StarUpCharHandler>(-114, [](auto& r) { r.main_char_sn = kHero, r.item_slot = 2; });
  // Slot 0 raises the star itself and needs the other slots filled; here only slot 2 is, so it is
  // refused.
  Refuses<StarUpCharHandler>(-111, [](auto& r) { r.main_char_sn = kHero, r.item_slot = 0; });
  // Slot -1 fills all that are still empty, after which slot 0 succeeds and the hero has four
  // stars.
  Does<StarUpCharHandler>([](auto& r) { r.main_char_sn = kHero, r.item_slot = -1; });
  Does<StarUpCharHandler>([](auto& r) { r.main_char_sn = kHero, r.item_slot = 0; });
  EXPECT_EQ(GameDataSystem::GetChar(kHero)->star, 4);
}

TEST_F(Played, BringsHeroesIn) {
  Give({5013, 5093}, 80);
  const auto corners = Find(5013);
  Does<ChangePieceToCharHandler>([&](auto& r) { r.piece_sn = corners; });
  EXPECT_TRUE(GameDataSystem::GetCharByCid("Char_QVMB0013"));
  // The same stack is used again, so enough pieces must be left of the 80 after the hero has been
  // made.
  Does<CharPieceToHeroPointsHandler>([&](auto& r) {
    r.piece_sns = std::vector{corners};
    r.numbers = std::vector{3};
  });
  // Three corners are missing, so the second ten brings no more than that.
  Visit([](auto& account) { account.Take(5001, account.Count(5001)); });
  Does<ChangeMagicPiecesHandler>([](auto& r) { r.char_sn = kHero, r.magic_piece_id = 5093, r.total_tag = 0; });
  Does<ChangeMagicPiecesHandler>([](auto& r) { r.char_sn = kHero, r.magic_piece_id = 5093, r.total_tag = 1; });
  // Counts the pieces used by both requests together.
  EXPECT_EQ(GameDataSystem::GetChar(kHero)->magic_piece_usage, 11);
  // Only the hero differs from the first request of this kind, which was accepted.
  Refuses<ChangeMagicPiecesHandler>(-118,
                                    [](auto& r) { r.char_sn = kLeader, r.magic_piece_id = 5093, r.total_tag = 0; });
}

TEST_F(Played, DressesHeroesAndImprovesWhatTheyWear) {
  Give({1111, 1112, 911, 921, 879, 3401}, 5);
  Gain({{"game_money", 1000000}, {"forging_stones", 100}});
  // The serial numbers can be looked up only after the items have been given.
  const auto weapon = Find(1111), artifact = Find(911), food = Find(921), dust = Find(879);
  // Fills in a complete request to put the weapon on; the cases below call it first and then
  // overwrite a single field.
  const auto wear = [&](auto& r) {
    r.char_sn = kHero, r.equip_sn = weapon, r.equip_sub_type = ITEM_TYPE::WEAPON, r.equip_pos = 1, r.take_off = 0;
  };
  Does<StrengthenEquipHandler>(
      [&](auto& r) { r.main_equip_sn = weapon, r.sub_type = 21, r.target_level = 3, r.keyToStrengthen = 0; });
  // With keyToStrengthen set, the weapon does not stop at the target of 4 but goes on to 30, the
  // level of the team.
  Does<StrengthenEquipHandler>(
      [&](auto& r) { r.main_equip_sn = weapon, r.sub_type = 21, r.target_level = 4, r.keyToStrengthen = 1; });
  EXPECT_EQ(GameDataSystem::GetEquip(weapon, 21)->equip_level, 30);
  for (int i = 0; i < 3; ++i) {
    Does<ForgingEquipHandler>([&](auto& r) { r.main_equip_sn = weapon, r.sub_type = 21, r.forging_type = 3; });
  }
  Does<EnchantingEquipHandler>(
      [&](auto& r) { r.main_equip_sn = weapon, r.sub_type = 21, r.main_enchanting_id = "3401"; });
  Does<StarUpEquipHandler>([&](auto& r) {
    r.main_equip_sn = weapon, r.sub_type = 21;
    // The three lists are read side by side: three of the dust of type 31, and one weapon of type
    // 21.
    r.item_sns = std::vector<std::string>{dust, Find(1112)};
    r.item_types = std::vector{31, 21};
    r.item_numbers = std::vector{3, 1};
  });
  Does<StrengthenArtifactHandler>(
      [&](auto& r) { r.main_equip_sn = artifact, r.sub_sns = std::vector<std::string>{food}; });
  // The weapon belongs in position 1; the same request for position 2 is refused.
  Refuses<AccountWareHouseEquipHandler>(-118, [&](auto& r) { wear(r), r.equip_pos = 2; });
  Does<AccountWareHouseEquipHandler>(wear);
  EXPECT_EQ(GameDataSystem::GetSingleEquipSn(kHero, ITEM_TYPE::WEAPON), weapon);
  // A weapon cannot be recast while it is worn. The same request passes once it has been taken
  // off.
  Refuses<RecastingEquipHandler>(-118, [&](auto& r) { r.main_equip_sn = weapon, r.sub_type = 21, r.cost_type = 3; });
  Does<AccountWareHouseEquipHandler>([&](auto& r) { wear(r), r.take_off = 1; });
  Does<RecastingEquipHandler>([&](auto& r) { r.main_equip_sn = weapon, r.sub_type = 21, r.cost_type = 3; });
}

TEST_F(Played, IsAsStrongAsWhatHisHeroesWearAndKnow) {
  const auto might = [] { return GameDataSystem::GetChar(kHero)->fight_points; };
  const int before = might();
  Visit([](auto& account) {
    // Measures each hero afresh on the server, and the might must come out as it was. The word
    // "template" is needed because the type of the account is not known inside a generic lambda.
    for (const auto& hero : account.template Get<peer::Warehouse>().account_warehouse_char_rows) account.Measure(*hero);
  });
  EXPECT_EQ(might(), before) << "ready accounts are measured as all others";

  const auto weapon = GameDataSystem::GetSingleEquipSn(kHero, ITEM_TYPE::WEAPON);
  // The hero is the usual one unless another is named, so the same function can also hand the
  // weapon to somebody else.
  const auto wear = [&](int take_off, const char* hero = kHero) {
    return [=](auto& r) {
      r.char_sn = hero, r.equip_sn = weapon, r.equip_sub_type = ITEM_TYPE::WEAPON, r.equip_pos = 1,
      r.take_off = take_off;
    };
  };
  Does<AccountWareHouseEquipHandler>(wear(1));
  EXPECT_LT(might(), before);
  const int without = might();
  Does<AccountWareHouseEquipHandler>(wear(0));
  EXPECT_EQ(might(), before);
  // Nobody takes the weapon off first: giving it to another hero must remove it from this one and
  // lower his might accordingly.
  Does<AccountWareHouseEquipHandler>(wear(0, kOther));  // out of his hands
  EXPECT_EQ(might(), without);
  // He takes it back, so that the gains measured below are compared with his might while armed.
  Does<AccountWareHouseEquipHandler>(wear(0));
  Visit([&](auto& account) { account.Forge(account.Equip(weapon, ITEM_TYPE::WEAPON), ITEM_TYPE::WEAPON, 6); });
  const int polished = might();
  EXPECT_GT(polished, before);
  Visit([](auto& account) { account.RaiseSkill(account.Hero(kHero), 4); });
  EXPECT_GT(might(), polished);
}

TEST_F(Played, RecastsAndTrains) {
  Visit([](auto& account) {
    // Leaves the leader alone in teams 2 to 9, so that the heroes traded and recast below are not
    // held back by a place there.
    for (int id = 2; id <= 9; ++id) account.Team(id).main_sn_1 = account.Team(id).main_sn_2 = kLeader;
    for (int id = 2; id <= 9; ++id)
      account.Team(id).main_sn_3 = account.Team(id).sub_sn_1 = account.Team(id).sub_sn_2 = "0";
  });
  Gain({{"master_points", 100000}, {"game_money", 1000000}});
  // Recasts one hero, with "0" for an empty place. With destroy at 0 he stays and starts again,
  // with 1 he is gone.
  const auto recast = [](int destroy) {
    return [destroy](auto& r) {
      r.main_char_sns = std::vector<std::string>{kOther, "0"}, r.cost_type = 3, r.destroy = destroy;
    };
  };
  const auto skill = [](const char* sn) { return GameDataSystem::GetChar(sn)->spell_lv_1; };
  constexpr auto kRival = "10003000008";  // of his rank
  // Gives the rival more skill and far more experience than the team's level allows, so that the
  // exchange has a visible effect and the limit of 30 is put to the test.
  Visit([](auto& account) {
    for (int i = 0; i < 5; ++i) account.RaiseSkill(account.Hero(kRival), 1);
    account.GainHeroExp(account.Hero(kRival), 10000000);
  });
  const int own = skill(kOther), his = skill(kRival);
  Does<ExchangeTrainHandler>([](auto& r) { r.char_sn1 = kOther, r.char_sn2 = kRival; });
  EXPECT_EQ(skill(kOther), his);
  EXPECT_EQ(skill(kRival), own);
  EXPECT_EQ(GameDataSystem::GetChar(kOther)->level, 30) << "no higher than the team";
  const auto learned = [](const char* sn) { return GameDataSystem::GetChar(sn)->add_exp; };
  constexpr auto kRare = "10003000007";  // of the next rank
  Visit([](auto& account) { account.GainHeroExp(account.Hero(kRare), 5000); });
  const int taught = learned(kOther), rare = learned(kRare);
  Does<ExchangeTrainHandler>([](auto& r) { r.char_sn1 = kOther, r.char_sn2 = kRare; });
  // The two have changed places: had one 100 and the other 5000, they now have 5000 and 100.
  EXPECT_EQ(std::pair(learned(kRare), learned(kOther)), std::pair(taught, rare)) << "and nothing is lost on the way";
  // A place in this team does not keep him from being recast, unlike the training room below.
  Visit([](auto& account) { account.Team(TEAM_TYPE::PVPC_TEAM).main_sn_2 = kOther; });  // where he has fallen
  Does<RecastingCharHandler>(recast(0));
  EXPECT_EQ(GameDataSystem::GetChar(kOther)->level, 1);
  Refuses<RecastingCharHandler>(-118, recast(0));  // there is nothing to give back
  // Puts him into a training room by hand, which alone must prevent his being destroyed; the rows
  // are cleared again before the request that succeeds.
  Visit([](auto& account) {
    account.template Get<peer::Warehouse>().account_training_room_rows.push_back(
        MakeRow(t_account_training_room{.room_id = 5, .char_sn = kOther}));
  });
  Refuses<RecastingCharHandler>(-118, recast(1));
  Visit([](auto& account) { account.template Get<peer::Warehouse>().account_training_room_rows = {}; });
  Does<RecastingCharHandler>(recast(1));
  EXPECT_FALSE(GameDataSystem::GetChar(kOther));
  // The leader still stands in a team, so he can be neither destroyed here nor sold below.
  Refuses<RecastingCharHandler>(-118,
                                [](auto& r) { r.main_char_sns = std::vector<std::string>{kLeader}, r.destroy = 1; });

  const auto give_up = [](const char* sn) { return [sn](auto& r) { r.sns = std::vector<std::string>{sn}; }; };
  Does<MarketExchangeHeroHandler>(give_up(kRival));
  Does<MarketExchangeHeroToMoneyHandler>(give_up("10003000009"));
  Refuses<MarketExchangeHeroToMoneyHandler>(-118, give_up(kLeader));

  Visit([](auto& account) { account.GainMasterExp(100000); });
  Does<ConfirmAccountMasterLevelUpHandler>([](auto&) {});
  const auto train = [](auto& r) { r.room_id = 1, r.char_sn = kHero; };
  Does<TrainingRoomInHandler>(train);
  // He has only just gone in and offers no gold, so he must stay. After nine hours the same
  // request lets him out.
  Refuses<TrainingRoomOutHandler>(-117, [&](auto& r) { train(r), r.use_gold = 0; });
  Visit([](auto& account) { account.Pass(9 * 3600); });
  Does<TrainingRoomOutHandler>([&](auto& r) { train(r), r.use_gold = 0; });
}

TEST_F(Master, EvolvesHeroesAndRefinesWeapons) {
  Visit([](auto& account) {
    account.Gain("evo_points", 100000);
    account.Gain("forging_stones", 1000);
  });
  const std::string hero = "10009900005";  // Slate Bai, who wears a mask
  Does<EVO_SlotUpHandler>([&](auto& r) { r.char_sn = hero, r.slot_order = 3; });
  Does<EVO_SlotAllUpHandler>([&](auto& r) { r.char_sn = hero; });
  // The level needs all slots raised far enough. One full round is too little, and the two rounds
  // below make up the rest.
  Refuses<EVO_LevelUpHandler>(-111, [&](auto& r) { r.char_sn = hero; });
  for (int i = 0; i < 2; ++i) Does<EVO_SlotAllUpHandler>([&](auto& r) { r.char_sn = hero; });
  Does<EVO_LevelUpHandler>([&](auto& r) { r.char_sn = hero; });
  // Refused as long as the account has another hero with the cid he would take on, Char_QVMB0009.
  Refuses<EVO_EvolutionHandler>(-114, [&](auto& r) { r.char_sn = hero; });
  Visit([](auto& account) {
    for (const auto& other : account.template Get<peer::Warehouse>().account_warehouse_char_rows) {
      // Returns at once, so the rows are not walked any further after one has been dropped; the
      // serial number is copied so that it does not depend on that row.
      if (other->cid == "Char_QVMB0009") return account.DropHero(std::string(other->sn));
    }
  });
  Does<EVO_EvolutionHandler>([&](auto& r) { r.char_sn = hero; });
  EXPECT_EQ(GameDataSystem::GetChar(hero)->cid, "Char_QVMB0009");

  // Kept as text, so that after ten tries and a cancel every value can be compared at once.
  const auto before = WriteJson(GameDataSystem::m_account_magic_weapon_values);
  Does<MW_SuccinctHandler>([](auto& r) { r.mw_id = 1, r.cost_type = 2, r.times = 10; });
  Does<MW_SuccinctCancelHandler>([](auto& r) { r.mw_id = 1; });
  EXPECT_EQ(WriteJson(GameDataSystem::m_account_magic_weapon_values), before);
}

}  // namespace
