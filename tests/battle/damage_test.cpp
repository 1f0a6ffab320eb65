/*
 * Checks the sums behind damage, rebound and healing, and then who can be hurt on a stage. The
 * first fixture hands two bare records and one hit straight to the fight system, with cases that
 * each change a detail and name the health left over. The second one fills the roster of a stage
 * by hand, because effects between scene objects and area searches look their fighters up there.
 */
#include <gtest/gtest.h>

#include "engine/core/Random.h"
#include "game/app/GameGlobalMode.h"
#include "game/battle/AttackRangeCalculator.h"
#include "game/battle/CharData.h"
#include "game/battle/FightSystem.h"
#include "game/battle/SpellParametersObj.h"
#include "game/battle/StageCharSystem.h"

namespace {

using Hit = SpellAttackHitParameterMono;

// A hero of rank 3 and level 20 with an attack of 1000, and a foe with 2000 health whose defence halves it.
class Damage : public testing::Test {
 protected:
  struct Fight {
    Row<CharData> hero = MakeRow<CharData>(), foe = MakeRow<CharData>();
    Hit hit{};
    SpellAffectParameter level;

    Fight() {
      hero->m_game_type = GameTypes::Player;
      hero->m_hp = hero->m_hp_max_final = 1000;
      hero->m_atk = 1000;
      hero->m_rank = 3;
      hero->m_lv = 20;
      foe->m_game_type = GameTypes::Enemy;
      foe->m_hp = foe->m_hp_max_final = foe->m_hp_max_final_temp = 2000;
      foe->m_def_final = 10000;
      foe->m_anti_cri = 1;  // no chance of a critical hit
      hit.m_DamageValue = 150;
      // Switches the random spread off, so that the cases can expect exact numbers.
      hit.m_IgnoreDex = true;
    }
  };
  // Each case starts from a fresh Fight, so change describes the whole difference from the plain
  // hit.
  struct Case {
    const char* what;
    std::function<void(Fight&)> change;
    float hp;  // of the foe, afterwards
  };
};

// The plain hit is 150 percent of 1000, halved by defence to 750, which leaves 1250. Against a
// wall 20 percent of 1500 still gets through, 300. With attack bonuses the attack is (1000 + 100)
// * 1.1 + 90 = 1300, so 975 is lost. The stronger element gives 750 * 1.05 = 787.5, while the
// weaker or an unknown one changes nothing.
TEST_F(Damage, ComesOutAsItShould) {
  // The damage bonuses give 750 * 1.2 * 0.5 + 25 = 475. A critical hit does 750 * (1.5 + 0.2) =
  // 1275. Without attack the hit still does 60, which is rank 3 times level 20, or 1 if that
  // minimum is ignored. A floor of 80 percent stops the loss at 1600, and a fixed floor of 500
  // even lifts a foe who had only 400.
  const Case cases[] = {
      {"plain", [](Fight&) {}, 1250},
      {"true", [](Fight& f) { f.hit.m_DamageType = SpellDamageType::TrueDamage; }, 500},
      {"value", [](Fight& f) { f.hit.m_DamageType = SpellDamageType::ValueDamage; }, 1850},
      {"percent", [](Fight& f) { f.hit.m_DamageType = SpellDamageType::PercentDamage, f.hit.m_DamageValue = 25; },
       1500},
      {"a wall", [](Fight& f) { f.foe->m_def_final = 1e6; }, 1700},
      {"broken armour", [](Fight& f) { f.hero->m_break_armor = 0.6f; }, 350},
      {"no armour at all", [](Fight& f) { f.hero->m_break_armor_f_aura = 10000; }, 500},
      {"element", [](Fight& f) { f.hero->m_element = 1, f.foe->m_element = 2; }, 1212.5f},
      {"the hit's element", [](Fight& f) { f.hit.m_Element = 1, f.foe->m_element = 2; }, 1212.5f},
      {"weaker element", [](Fight& f) { f.hero->m_element = 2, f.foe->m_element = 1; }, 1250},
      {"unknown element", [](Fight& f) { f.hero->m_element = 77; }, 1250},
      {"level", [](Fight& f) { f.level.m_damagePower = 5000, f.level.m_damageValue = 10; }, 990},
      {"dispersion", [](Fight& f) { f.hit.m_DamageDispersionValue = 10; }, 1925},
      {"attack", [](Fight& f) { f.hero->m_atk_f = 100, f.hero->m_atk_p_aura = 10, f.hero->m_atk_final_plus = 90; },
       1025},
      {"bonus", [](Fight& f) { f.hero->m_dmg_p = 20, f.foe->m_be_dmg_p = 50, f.foe->m_be_dmg_f_aura = 25; }, 1525},
      {"critical", [](Fight& f) { f.hit.m_MustCritical = true, f.hero->m_cdr_final = 150, f.hero->m_cdr_aura = 0.2f; },
       725},
      {"critical without power", [](Fight& f) { f.hit.m_MustCritical = true, f.hero->m_cdr_aura = 0.2f; }, 1100},
      {"immune",
       [](Fight& f) { f.hit.m_MustCritical = f.foe->m_ImmunityCritical_AuraFlag = true, f.hero->m_cdr_final = 150; },
       1250},
      {"at least", [](Fight& f) { f.hero->m_atk = 0; }, 1940},
      {"at least one", [](Fight& f) { f.hero->m_atk = 0, f.foe->m_Ignore_Min_Damage_AuraFlag = true; }, 1999},
      {"nothing", [](Fight& f) { f.hit.m_DamageValue = 0; }, 2000},
      {"invincible", [](Fight& f) { f.foe->m_CharInvincible_AuraFlag = true; }, 2000},
      {"floor", [](Fight& f) { f.foe->m_LockHp_AuraFlag = true, f.foe->m_LockHp_Percent = 80; }, 1600},
      {"under the floor",
       [](Fight& f) { f.foe->m_LockHp_AuraFlag = true, f.foe->m_LockHp_Value = 500, f.foe->m_hp = 400; }, 500},
      {"death", [](Fight& f) { f.foe->m_hp = 750; }, 0},
  };
  for (const auto& c : cases) {
    Fight fight;
    c.change(fight);
    // The level is turned into a row only now, after the case had its chance to change it.
    const auto result = FightSystem::MakeDamageFromSpell(fight.hero, fight.foe, fight.hit, MakeRow(fight.level));
    EXPECT_FLOAT_EQ(fight.foe->HP(), c.hp) << c.what;
    EXPECT_EQ(result.m_bDead, c.hp == 0) << c.what;
    // The names of the cases take part in the test: those that begin with \"critical\" must report
    // a critical hit, and \"nothing\" alone must report no change of health. Renaming a case can
    // therefore break it.
    EXPECT_EQ(result.m_bCritical, std::string_view(c.what).starts_with("critical")) << c.what;
    EXPECT_EQ(result.m_bNoHpChange, std::string_view(c.what) == "nothing");
  }
}

TEST_F(Damage, IsSpreadALittle) {
  // A fixed seed makes the 300 draws the same on each run.
  Random::Seed(1);
  float least = 2000, most = 0;
  for (int i = 0; i < 300; ++i) {
    Fight fight;
    fight.hit.m_IgnoreDex = false;
    FightSystem::MakeDamageFromSpell(fight.hero, fight.foe, fight.hit, nullptr);
    least = std::min(least, 2000 - fight.foe->HP());
    most = std::max(most, 2000 - fight.foe->HP());
  }
  // The spread is 5 percent either way: 750 * 0.95 = 712.5 and 750 * 1.05 = 787.5. The narrow
  // tolerance also demands that the draws come close to both ends.
  EXPECT_NEAR(least, 712.5, 2);
  EXPECT_NEAR(most, 787.5, 2);
}

TEST_F(Damage, ComesBackToTheAttacker) {
  Fight fight;
  fight.foe->m_dmg_reb_aura = {10, 20};
  fight.foe->m_CharInvincible_AuraFlag = true;
  auto result = FightSystem::MakeDamageFromSpell(fight.hero, fight.foe, fight.hit, nullptr);
  // 10 + 20 = 30 percent of 750 comes back, 225, although the invincible foe loses nothing
  // himself.
  EXPECT_EQ(fight.hero->HP(), 775);
  EXPECT_TRUE(result.m_bDamage && result.m_bDamage_Rebound && !result.m_bDead_Rebound);
  // Exactly the health that the rebound takes, so the attacker falls to zero and counts as dead.
  fight.hero->m_hp = 225;
  result = FightSystem::MakeDamageFromSpell(fight.hero, fight.foe, fight.hit, nullptr);
  EXPECT_TRUE(result.m_bDead_Rebound);
}

TEST_F(Damage, IsHealedOrHealthIsSet) {
  const auto heal = [](SpellDamageType type) {
    // The type is captured by value because the parameter is gone once heal has returned its
    // function.
    return [type](Fight& f) { f.hit.m_DamageType = type, f.hit.m_DamageValue = 30, f.foe->m_hp = 1000; };
  };
  // From 1000 health, 30 percent of the attack adds 300, and a plain value adds 30. The better
  // heal is 300 * 1.5 + 0.5 = 450.5 and arrives as 451. Even without attack 1 point is healed, but
  // the dead stay at 0.
  const Case cases[] = {
      {"by attack", heal(SpellDamageType::Heal), 1300},
      {"by value", heal(SpellDamageType::ValueHeal), 1030},
      {"by percent", heal(SpellDamageType::PercentHeal), 2000},
      {"better", [&](Fight& f) { heal(SpellDamageType::Heal)(f), f.hero->m_heal_p = 50, f.foe->m_be_heal_f = 0.5f; },
       1451},
      {"at least one", [&](Fight& f) { heal(SpellDamageType::Heal)(f), f.hero->m_atk = 0; }, 1001},
      {"not the dead", [&](Fight& f) { heal(SpellDamageType::Heal)(f), f.foe->m_hp = 0; }, 0},
  };
  for (const auto& c : cases) {
    Fight fight;
    // Keeps critical heals out of the sums, as m_anti_cri does for damage.
    fight.hero->m_cri_init = -1;
    c.change(fight);
    FightSystem::MakeHealFromSpell(fight.hero, fight.foe, fight.hit, nullptr);
    EXPECT_FLOAT_EQ(fight.foe->HP(), c.hp) << c.what;
  }
  Fight fight;
  fight.hit.m_DamageType = SpellDamageType::PercentDefineHp;
  fight.hit.m_DamageValue = 50;
  fight.foe->m_hp = 1500;
  FightSystem::DefineHpFromSpell(fight.hero, fight.foe, fight.hit);
  int damage, element;
  bool critical;
  fight.foe->DequeueDamage(damage, element, critical);
  // Health is set to 50 percent of 2000. The drop from 1500 to 1000 is also queued as a damage of
  // 500, so it can be shown like a blow.
  EXPECT_EQ(std::pair(fight.foe->HP(), damage), std::pair(1000.f, 500));
}

// ---- On the stage

class Fights : public testing::Test {
 protected:
  Fights() {
    const auto stage = SceneObject::Make("stage");
    stage->SetActive(false);
    StageCharSystem::instance = stage->AddComponent<StageCharSystem>();
  }
  static Ref<SceneObject> Foe(const std::string& name, const Vec3& position) {
    const auto foe = SceneObject::Make(name);
    foe->SetPosition(position);
    // The area searches return fighters in the order of this list, so the order of the calls to
    // Foe shows in the names.
    StageCharSystem::instance->m_roster.m_EnemiesOnStage.push_back(foe);
    return foe;
  }
  static std::string Names(const std::vector<Ref<SceneObject>>& fighters) {
    std::string names;
    for (const auto& fighter : fighters) names += fighter->name;
    return names;
  }
};

TEST_F(Fights, HurtNobodyOnceTheyAreDecided) {
  const auto hero = SceneObject::Make("hero"), foe = SceneObject::Make("foe");
  const auto from = MakeRow<CharData>(), to = MakeRow<CharData>();
  to->m_hp = to->m_hp_max_final = 100;
  const auto spell = MakeRow<SpellParametersMono>();
  const auto cast = Row<SpellParametersObj>(std::make_shared<SpellParametersObj>(spell));
  const auto hit = cast->MakeHit(MakeRow(Hit{.m_DamageType = SpellDamageType::ValueDamage, .m_DamageValue = 10}));
  EXPECT_FALSE(FightSystem::ProcessSpellValueEffect(hero, foe, *hit).m_bDamage);  // nobody is known
  // Until both fighters are in this dictionary, a hit between them has no effect.
  StageCharSystem::instance->m_roster.m_dict_CharDataInstance = {{hero, from}, {foe, to}};
  FightSystem::SetInvincible(true);
  EXPECT_FALSE(FightSystem::ProcessSpellValueEffect(hero, foe, *hit).m_bDamage);
  // The switch is not tied to a fighter or an object, so it has to be turned off again before the
  // hit that should count.
  FightSystem::SetInvincible(false);
  EXPECT_TRUE(FightSystem::ProcessSpellValueEffect(hero, foe, *hit).m_bDamage);
  EXPECT_EQ(to->HP(), 90);
}

TEST_F(Fights, KnowWhomAnAreaReaches) {
  Foe("a", {0, 0, 2});
  Foe("b", {0, 0, -1});
  Foe("c", {1, 0, 1});
  // Just outside a radius of 2, whereas \"a\" stands exactly on the edge and still counts.
  Foe("d", {0, 0, 2.01f});
  Foe("e", {0, 0, 0});
  for (int i = 0; i < 20; ++i) Foe("x", {30, 0, 0});
  using namespace AttackRangeCalculator;
  EXPECT_EQ(Names(AttackCircle(TargetType::Enemy, {}, 2, 0)), "abce");
  // A limit of 3 takes the first three in list order, not the nearest: \"e\" stands in the very
  // centre and is left out.
  EXPECT_EQ(Names(AttackCircle(TargetType::Enemy, {}, 2, 3)), "abc");
  // Twenty stand here and 15 are asked for, but no more than ten are returned.
  EXPECT_EQ(Names(AttackCircle(TargetType::Enemy, {30, 0, 0}, 1, 15)), "xxxxxxxxxx");
  EXPECT_EQ(Names(AttackCircle(TargetType::Player, {}, 2, 0)), "");
  // A radius of 0 reaches nobody, not even \"e\" at the centre itself.
  EXPECT_EQ(Names(AttackCircle(TargetType::Enemy, {}, 0, 0)), "");
  // The angle is that of the whole fan. \"c\" stands 45 degrees aside, outside the 40 on each side
  // of a fan of 80 and inside the 50 of a fan of 100. \"e\" at the tip has no direction but is hit
  // all the same.
  EXPECT_EQ(Names(AttackFan(TargetType::Enemy, {}, {0, 0, 1}, 2, 80, 0)), "ae");
  EXPECT_EQ(Names(AttackFan(TargetType::Enemy, {}, {0, 0, 1}, 2, 100, 0)), "ace");
  EXPECT_EQ(Names(AttackFan(TargetType::Enemy, {}, {0, 0, 1}, 2, 360, 0)), "abce");
}

}  // namespace
