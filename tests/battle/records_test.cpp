/*
 * Checks the numbers behind a fighter, from the templates in the game's settings to the values
 * that change in a fight. Most tests fill a CharData by hand or through SetupValues and read its
 * results back. HeroValues first lays rows into the data store, from which SetupValues gathers
 * what a hero's owner adds. The game mode, the power of the two sides and the spell settings are
 * global, so a test that depends on them sets them itself.
 */
#include "engine/assets/Settings.h"
#include "game/app/GameGlobalMode.h"
#include "game/battle/CharData.h"
#include "game/battle/CharDataLink.h"
#include "game/battle/CharDataLinkExtra.h"
#include "game/battle/PowerManager.h"
#include "game/battle/SpellParametersMono.h"
#include "game/battle/SpellSystem.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/records/settings.h"
#include "tests/data/Store.h"

using namespace GameDataSystem;

namespace {

TEST(HeroTemplates, NameSpellsThatThereAre) {
  const auto settings = Settings::Get<CharSettings>("CharSettings");
  ASSERT_TRUE(settings);
  // Besides the number itself this makes sure that the loop below has something to check.
  EXPECT_GT(settings->m_CharList.size(), 40u);
  for (const auto& hero : settings->m_CharList) {
    const bool cart = hero->m_id.starts_with("Char_QVMY");  // they only roll
    EXPECT_EQ(hero->Get_GeneralAttack_SpellCount() > 0, !cart) << hero->m_id;
    std::size_t there = hero->Attack_Spell_Ids.size() + hero->Spell_Spell_Ids.size();
    if (hero->PowerBurstSpell) ++there;
    // Each listed id, and the burst if there is one, must come back from the collection. One that
    // got lost on the way makes the count too small.
    EXPECT_EQ(CharDataTool::CollectAllSpellIds(*hero, true).size(), there) << hero->m_id;
    // The animation ids are a second list beside the spell ids, matched by position, so both need
    // the same length.
    EXPECT_EQ(hero->Attack_Spell_Ids_Anim_Ids.size(), hero->Attack_Spell_Ids.size()) << hero->m_id;
    EXPECT_EQ(hero->Spell_Spell_Ids_Anim_Ids.size(), hero->Spell_Spell_Ids.size()) << hero->m_id;
  }
}

// ---- Values

class HeroValues : public Store {
 protected:
  // Both pieces of equipment are worn by character "7", the sn of the hero in the test below.
  // Percentages are in hundredths of a percent: 5000 is one half, 1000 one tenth.
  HeroValues() {
    SetupCharacterDef(Rows<t_character_data>({{.cid = "H", .hp_fix = 10}}));
    t_item_data armor{1, "", ITEM_TYPE::EQUIP, ITEM_TYPE::ARMOR}, acc{2, "", ITEM_TYPE::EQUIP, ITEM_TYPE::ACC};
    armor.base_type = ITEM_EFFECT::DEF, armor.base_value = 40;
    armor.plus_type_1 = ITEM_EFFECT::DEF_P, armor.plus_value_1 = 5000;
    acc.base_type = ITEM_EFFECT::HP, acc.base_value = 100;
    acc.plus_type_1 = ITEM_EFFECT::HP_P, acc.plus_value_1 = 1000;
    SetupItemData(Rows<t_item_data>({armor, acc}));
    for (const int item : {1, 2}) {
      AddWarehouseEquip_Mine(
          MakeRow(t_account_warehouse_equip{.sn = std::to_string(item), .equip_id = item, .equip_char_sn = "7"}));
    }
    SetupMasterLevelData(Rows<t_master_level_data>({{.lv = 1, .hp = 10}}));
    own::m_account_master_level = MakeRow(t_account_master_level{.guid = "me", .lv = 1});
  }
  // The row itself can be changed through the const handle, as the test of foes does. Each test
  // gets a new fixture, so the change doesn't reach the others.
  const Row<t_character_value> now = MakeRow(t_character_value{.rank = 3, .hp = 1000, .atk = 200, .def = 100});
  const Row<t_character_value> most = MakeRow(t_character_value{.hp = 10000});
};

TEST_F(HeroValues, GrowWithWhatTheOwnerDoesForAHero) {
  const auto hero = MakeRow(
      t_account_warehouse_char{.sn = "7", .guid = "me", .cid = "H", .hp_float = 5, .destiny_hp = 2, .destiny_cri = 4});
  own::m_warehouse_chars["7"] = hero;
  struct {
    GameMode mode;
    // hp is what the hero has in this mode, percent_of the maximum that m_hp_max_final_temp keeps.
    // They part in a duel, where health is doubled to 3154 and the other stays at 1577.
    float hp, percent_of;
  } const cases[] = {
      {GameMode::STAGE_MODE, 1577, 1577}, {GameMode::UI_MODE, 1567, 1567}, {GameMode::PVPB_MODE, 3154, 1577}};
  for (const auto& c : cases) {
    CharData data{};
    data.SetupValues("H", now, most, nullptr, hero, nullptr, nullptr, c.mode);
    EXPECT_EQ(std::tuple(data.HP(), data.HpMaxFinal(), data.m_hp_max_final_temp), std::tuple(c.hp, c.hp, c.percent_of));
    // 100 of his own, half of that from DEF_P and the flat 40 give 190. Raising the armour's 40 as
    // well would give 210.
    EXPECT_EQ(data.m_def_final, 190);  // what the armour itself has is not raised by its percentage
    EXPECT_EQ(data.m_cri_plus, 2);
  }
}

TEST_F(HeroValues, OfFoesComeFromTheStage) {
  const auto foe = SceneObject::Make("foe");
  const auto link = foe->AddComponent<CharDataLink>();
  // A null in the JSON and a field that is left out both leave the level and the rank at 1.
  link->FromJson(R"({"m_char_id": "X", "m_char_hp_lv": 10, "m_char_level": null})");
  EXPECT_EQ(std::tuple(link->m_char_id, link->m_char_rank, link->m_char_level), std::tuple("X", 1, 1));
  const auto extra = foe->AddComponent<CharDataLinkExtra>();
  extra->m_char_atk_point = 7;
  now->hp = 1001;
  CharData data{};
  data.SetupValues("X", now, most, nullptr, nullptr, link, extra, GameMode::STAGE_MODE);
  // m_char_hp_lv adds ten percent to the health: 1001 becomes 1101.1 and is rounded up to 1102.
  // The extra component adds 7 to the attack of 200, and the defence stays as it was.
  EXPECT_EQ(std::tuple(data.HpMaxFinal(), data.m_atk_final, data.m_def_final), std::tuple(1102, 207, 100));

  data.m_hp_max_final = 1000;
  data.m_hp_max_plus_p = 20;
  data.m_hp_max_plus = 100;
  // The percentage counts on the base alone: 1000 plus 200 plus the flat 100. Raising the flat
  // part too would give 1320.
  EXPECT_EQ(data.HpMaxFinal(), 1300);
}

// ---- In a fight

TEST(Health, StaysBetweenNoneAndAll) {
  CharData data{};
  data.m_hp = data.m_hp_max_final = 1000;
  EXPECT_TRUE(data.SetHp(-10));
  EXPECT_EQ(data.HP(), 0);
  // SetHp is true for the step down to 0 and false when he is there already.
  EXPECT_FALSE(data.SetHp(0));
  data.SetHp(5000);
  EXPECT_EQ(data.HP(), 1000);
  // While this flag is set, neither a loss of health nor SetDead has an effect.
  data.m_power_explosion_processing_flag = true;
  data.AddHp(-50);
  EXPECT_FALSE(data.SetDead());
  EXPECT_EQ(data.HP(), 1000);
}

TEST(Numbers, WaitUntilTheyAreShown) {
  CharData data{};
  data.m_hp = data.m_hp_max_final = 1000;
  // Negative damage is healing. At full health it isn't queued, and neither is a plain 0.
  data.EnqueueDamage(nullptr, -100, 0, false);  // nothing to heal
  data.EnqueueDamage(nullptr, 0, 0, false);
  data.EnqueueDamage(nullptr, 100, 1, true);
  // Now there is room for healing, so the next -20 is queued.
  data.m_hp = 900;
  data.EnqueueDamage(nullptr, -20, 0, true);
  int damage, element;
  bool critical;
  EXPECT_TRUE(data.DequeueDamage(damage, element, critical));
  EXPECT_EQ(std::tuple(damage, element, critical), std::tuple(100, 1, true));
  EXPECT_TRUE(data.DequeueDamage(damage, element, critical));
  EXPECT_EQ(damage, -20);
  EXPECT_FALSE(data.DequeueDamage(damage, element, critical));
  // An empty queue returns false and sets the damage to 0. The totals count the blow of 100 and
  // leave out the healing, even though that was marked critical too.
  EXPECT_EQ(std::tuple(damage, data.m_criticaled_times, data.m_behit_damage_total), std::tuple(0, 1, 100));
}

TEST(Power, FillsAndDrains) {
  CharData data{};
  data.Reset();
  data.AddPower(1999.99f);
  EXPECT_FALSE(data.m_power_on_flag);
  data.Reset();
  data.AddPower(2000);
  EXPECT_TRUE(data.m_power_on_flag);
  data.AddPower(50);
  data.MinusPower(1000);
  EXPECT_TRUE(data.m_power_on_flag);  // ready all the same
  // The 50 on top of a full gauge were lost: 2000 less 1000 is 1000, not 1050.
  EXPECT_EQ(data.GetPowerValue(), 1000);
  data.MinusPower(1500);
  EXPECT_FALSE(data.m_power_on_flag);
  GameGlobalMode::m_gameMode = GameMode::PVPB_MODE;
  data.AddPower(50);
  // In this mode a fighter's own gauge takes nothing. The 0 also shows that taking 1500 from 1000
  // didn't go below zero.
  EXPECT_EQ(data.GetPowerValue(), 0);
}

TEST(Power, OfASideCallsItsSupporter) {
  CharData hero{}, foe{}, stranger{};
  hero.m_instance_sn = 1;
  foe.m_instance_sn = 2;
  foe.m_game_type = GameTypes::Enemy;
  // The sides are lists of instance numbers, and AddPower finds the gauge to fill by them.
  PowerManager::m_players = {1};
  PowerManager::m_enemies = {2};
  GameGlobalMode::m_gameMode = GameMode::PVPB_MODE;
  PowerManager::SetPlayerPower(2990);
  PowerManager::AddPower(stranger, 30);
  PowerManager::AddPower(hero, 30);
  // 2990 and 30 would be 3020, but the gauge ends at 3000 and stays full while there is no
  // supporter to call.
  EXPECT_EQ(PowerManager::GetPlayerPower(), 3000);
  PowerManager::AddPlayerSupporter(nullptr);
  PowerManager::AddPower(hero, 30);
  // With a supporter in the list, even a null one, the next gain on a full gauge calls him and
  // starts again just above 0.
  EXPECT_EQ(PowerManager::GetPlayerPower(), 0.01f);
  PowerManager::AddPower(foe, 1500);
  EXPECT_EQ(PowerManager::GetEnemyPowerRatio(), 0.5f);

  GameGlobalMode::m_gameMode = GameMode::STAGE_MODE;
  hero.m_game_type = GameTypes::Player;
  hero.m_power_increase_rate = 20;
  PowerManager::SetPlayerEnable(false);
  PowerManager::AddPower(hero, 10);
  EXPECT_EQ(hero.m_power, 0);
  PowerManager::SetPlayerEnable(true);
  PowerManager::AddPower(hero, 10);
  PowerManager::AddPower(foe, 10);
  // Here the hero's own gauge fills: 10 and 20 percent are 12, with 0.001 on top. The foe gets
  // nothing in this mode.
  EXPECT_FLOAT_EQ(hero.m_power, 12.001f);
  EXPECT_EQ(foe.m_power, 0);
}

// ---- Spells

TEST(SpellLevels, AreSpreadOverTheHits) {
  Settings::Replace("SpellSettings", R"({"m_Spell_List": [
    {"m_SpellName": "cut", "m_AttackCount": 3, "m_SpellGrowthParam": "up", "m_SpellIcon": "cut_icon"},
    {"m_SpellName": "odd", "m_AttackCount": 0, "m_SpellGrowthParam": "up"}],
    "m_Growth_List": [{"m_name": "up", "spellGrothParameterSet":
      [{"level": 1, "type": 1, "value": 60}, {"level": 2, "type": 1, "value": 40}, {"level": 9, "type": 1, "value": 1}]}]})");
  CharData data{};
  data.Spell_Spell_Ids = std::vector<Link<SpellParametersMono>>{{"cut"}, {"gone"}, {"odd"}, {"cut"}};
  data.Passive_Spell_Ids = std::vector<Link<SpellParametersMono>>{{"odd"}, {"odd"}, {"odd"}};
  data.SetupSpellLevels({2, 5, 1, 7, 8});
  // Level 2 adds up the rows of levels 1 and 2 to 100. Spread over three hits that is 33.3,
  // rounded up to 34.
  EXPECT_EQ(data.GetNormalSkillAffectParameter(0)->m_damageValue, 34);
  // An attack count of 0 must not be divided by, so the 60 of level 1 stay whole.
  EXPECT_EQ(data.GetNormalSkillAffectParameter(2)->m_damageValue, 60);
  EXPECT_EQ(std::tuple(data.GetNormalSkillLevel(1), data.GetNormalSkillLevel(3), data.GetNormalSkillLevel(4)),
            std::tuple(5, 7, 1));
  // Passive skill 1 takes the fifth number, 8. Where the list of levels has ended, the level is 1,
  // as for passive skill 2 and normal skill 4.
  EXPECT_EQ(std::tuple(data.GetPassiveSkillLevel(1), data.GetPassiveSkillLevel(2)), std::tuple(8, 1));

  // The name that leads to no spell is left out, and so is the fourth entry. Of the three passive
  // ones the first two count.
  EXPECT_EQ(data.GetNormalSpellIndexes_Enabled(), (std::vector{0, 2}));
  EXPECT_EQ(data.GetPassiveSpellIndexes_Enabled(), (std::vector{0, 1}));
  EXPECT_EQ(data.Get_NormalSkill_SpellIndex("odd"), 2);
  EXPECT_EQ(data.Get_NormalSkill_SpellIndex("gone"), -1);
  // An index without a spell and one below zero give an empty icon, so the sum is the first icon
  // alone.
  EXPECT_EQ(data.Get_NormalSkill_Icon(0) + data.Get_NormalSkill_Icon(1) + data.Get_NormalSkill_Icon(-1), "cut_icon");
  EXPECT_EQ(data.Get_NormalSkill_AnimId(0), 0);
}

}  // namespace
