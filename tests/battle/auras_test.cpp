/*
 * Gives auras to two idle fighters, lets time pass in steps of an eighth of a second, and checks
 * health, effect values and which auras are still worn. The fixture fills the roster by hand on a
 * stage object that is switched off, so no fight runs beside the auras. Each test first writes its
 * own definitions into the shared dictionary, then hands them out by id. Where an aura's flags
 * have to reach the fighter's record, the test calls Rebuild after giving or removing it.
 */
#include <gtest/gtest.h>

#include "engine/scenes/Frame.h"
#include "game/app/GameEventManager.h"
#include "game/battle/AuraComponent.h"
#include "game/battle/AuraSystem.h"
#include "game/battle/CharData.h"
#include "game/battle/FightSystem.h"
#include "game/battle/SpellParametersObj.h"
#include "game/battle/StageCharSystem.h"
#include "tests/core/Pass.h"

namespace {

// Two fighters of 1000 health who only stand there.
class Auras : public testing::Test {
 protected:
  Auras() {
    const auto stage = SceneObject::Make("stage");
    // Switched off before the component is added: the auras need an instance with a roster, not a
    // stage that runs.
    stage->SetActive(false);
    StageCharSystem::instance = stage->AddComponent<StageCharSystem>();
    AuraSystem::Init();
    hero = Fighter("hero", GameTypes::Player);
    foe = Fighter("foe", GameTypes::Enemy);
  }
  static Ref<SceneObject> Fighter(const std::string& name, int type) {
    const auto fighter = SceneObject::Make(name);
    const auto record = MakeRow<CharData>();
    record->m_game_type = type;
    // Health and its maxima agree, so a fighter begins at a ratio of 1, and one percent of his
    // health is 10 points.
    record->m_hp = record->m_hp_max_final = record->m_hp_max_final_temp = 1000;
    record->m_atk_final = 200;
    record->SetupLinkTransform(fighter);
    StageCharSystem::instance->m_roster.m_dict_CharDataInstance[fighter] = record;
    return fighter;
  }
  static CharData& Record(const Ref<SceneObject>& fighter) {
    return *StageCharSystem::instance->m_roster.m_dict_CharDataInstance.at(fighter);
  }
  static AuraDataMono& Define(const std::string& id) {
    // The dictionary shares ownership of the row, so the returned reference stays good while the
    // entry does. An id that is already there gets the new definition in place of the old.
    const auto aura = MakeRow<AuraDataMono>();
    aura->m_AuraName = id;
    AuraSystem::m_AuraDataDict[id] = aura;
    return *aura;
  }
  static void Rebuild(const Ref<SceneObject>& fighter) {
    const auto& record = StageCharSystem::instance->m_roster.m_dict_CharDataInstance.at(fighter);
    record->SumUpAuras(record);
  }
  static bool Has(const Ref<SceneObject>& fighter, const std::string& id) {
    return Record(fighter).GetAuraCom(id) != nullptr;
  }

  Ref<SceneObject> hero, foe;
};

TEST_F(Auras, OfTheGameCanAllBeRead) {
  EXPECT_FALSE(AuraSystem::m_AuraDataDict.empty());
  for (const auto& [id, aura] : AuraSystem::m_AuraDataDict) {
    // An id may be empty, which means that nothing is triggered; one that is filled in must lead
    // to a definition.
    for (const auto& other :
         {aura->m_AttackTriggerAuraId, aura->m_BeattackedTriggerAuraId, aura->m_AutoTriggerAuraId}) {
      EXPECT_TRUE(other.name.empty() || other) << id << " wants " << other.name;
    }
  }
  for (const auto& id :
       {AuraSystem::DEFENCE_AURA, AuraSystem::MUST_CRI_AURA, AuraSystem::BACK_HEAL_AURA, AuraSystem::FRONT_HEAL_AURA,
        AuraSystem::ROLLING_INVIN_AURA, AuraSystem::CHANGE_PLAYER_INVIN_AURA}) {
    EXPECT_TRUE(AuraSystem::GetAuraDataMono(id)) << id;
  }
}

// Burn takes 200 * 10 % + 1000 * 2 % = 40 at a time, and mend gives 5 + 1 * 3 = 8 at level 3. Both
// act once a second, burn three times and mend without end, as its count is 0.
TEST_F(Auras, HealAndHurtAtTheirTimes) {
  Record(hero).m_hp = 500;
  auto& burn = Define("burn");  // 10 percent of the caster's attack, and 2 percent of the health
  burn.m_interval_effect = true;
  burn.m_effect_times = 3;
  burn.m_TriggerHpByAtk_P = -10;
  burn.m_TriggerHpPercentage = -2;
  auto& mend = Define("mend");
  mend.m_interval_effect = true;
  mend.m_effect_times = 0;
  mend.m_TriggerHpValue = 5;
  mend.m_HpValueLvGap = 1;
  auto& odd = Define("odd");  // wants both: does neither
  odd.m_interval_effect = true;
  odd.m_effect_times = 0;
  odd.m_TriggerHpValue = 100;
  odd.m_TriggerHpByAtk_P = -10;
  EXPECT_EQ(AuraSystem::SetupAuraInChar(hero, foe, "burn", 0), AuraSystem::kAdded);
  AuraSystem::SetupAuraInChar(foe, hero, "mend", 3);
  AuraSystem::SetupAuraInChar(foe, hero, "odd", 0);
  // Just short of the first second, so nothing has acted yet. Steps of 0.125 add up exactly in
  // binary, which keeps these borders sharp.
  Pass(0.875f, 0.125);
  EXPECT_EQ(Record(foe).HP(), 1000);
  Pass(0.25f, 0.125);
  EXPECT_EQ(Record(foe).HP(), 960);
  EXPECT_EQ(Record(hero).HP(), 508);
  // Now at 3.625 s: burn has acted at 1, 2 and 3 s, 1000 - 3 * 40 = 880, but is worn until the
  // fourth second is over.
  Pass(2.5f, 0.125);
  EXPECT_EQ(Record(foe).HP(), 880);
  EXPECT_TRUE(Has(foe, "burn"));
  Pass(0.5f, 0.125);
  EXPECT_FALSE(Has(foe, "burn"));
  // From here on healing stops as well: the hero keeps the 500 + 4 * 8 = 532 that he had after
  // four seconds.
  AuraSystem::SetInvincible(true);
  Pass(2, 0.125);
  EXPECT_EQ(Record(foe).HP(), 880);
  EXPECT_EQ(Record(hero).HP(), 532);
}

TEST_F(Auras, StackAndStartAnewOnlyWhereTheyMay) {
  auto& anger = Define("anger");
  anger.m_exit_time = 2;
  anger.m_CanRefresh = true;
  anger.m_CanStackCount = 3;
  anger.m_AuraEffect = {{AURA_TYPE::ATK, 10, 5, 1, 0}};
  auto& calm = Define("calm");
  calm.m_exit_time = 2;
  for (int i = 0; i < 4; ++i) {
    AuraSystem::SetupAuraInChar(hero, hero, "anger", 2);
    AuraSystem::SetupAuraInChar(hero, hero, "calm", 2);
    // The fourth round comes at 1.5 s with no pause after it, so both auras are looked at in the
    // moment of the last attempt.
    if (i < 3) Pass(0.5f, 0.125);
  }
  const auto aura = Record(hero).GetAuraCom("anger");
  const auto record = StageCharSystem::instance->m_roster.GetCharDataByTransform(hero);
  // One layer at level 2 is worth 10 + 1 * 2 = 12 points and 5 percent. The fourth attempt adds no
  // layer beyond the three allowed: 36 and 15.
  EXPECT_EQ(aura->GetAuraEffectValue(record, 0), 36);
  EXPECT_EQ(aura->GetAuraEffectPercentage(record, 0), 15);
  // At 2.25 s calm has run out, counted from its first start at 0 s, while anger counts its two
  // seconds from 1.5 s.
  Pass(0.75f, 0.125);
  EXPECT_TRUE(Has(hero, "anger"));
  EXPECT_FALSE(Has(hero, "calm"));
  // The worn aura reads its definition afresh, so a change made here takes effect without setting
  // it up again.
  anger.m_AuraTriggerType = AURA_TRIGGER::MaxHp;  // only below half of the health
  anger.m_AuraTriggerPercentage = 50;
  EXPECT_EQ(aura->GetAuraEffectValue(record, 0), 0);
  record->m_hp = 499;
  EXPECT_EQ(aura->GetAuraEffectValue(record, 0), 36);
  Pass(1.5f, 0.125);
  EXPECT_FALSE(Has(hero, "anger"));
  // The reference itself goes empty once the aura is removed.
  EXPECT_FALSE(aura);
}

TEST_F(Auras, ShieldsTakeDamageUntilTheyAreUsedUp) {
  auto& shield = Define("shield");
  shield.m_AuraEffect = {{AURA_TYPE::Damage_Absoption, 99.5f}};
  AuraSystem::SetupAuraInChar(hero, hero, "shield", 0);
  const auto aura = Record(hero).GetAuraCom("shield");
  // The result is what remains of the blow. The first 60 leave the shield 39.5; of the next, 20.5
  // get through and are given as 20; after that nothing is held back.
  EXPECT_EQ(aura->CheckAbsoptionValue(60), 0);
  EXPECT_EQ(aura->CheckAbsoptionValue(60), 20);
  EXPECT_EQ(aura->CheckAbsoptionValue(60), 60);
}

TEST_F(Auras, AreRefusedByTheImmuneAndEndChains) {
  Define("curse").m_IsNegative = true;
  Define("ward").m_ImmunityNegativeAura = true;
  auto& echo = Define("echo");
  echo.m_interval_effect = true;
  echo.m_AutoTriggerAuraId.name = "blessing";
  Define("blessing");
  AuraSystem::SetupAuraInChar(hero, hero, "ward", 0);
  // The immunity has to be summed up into the record before the curse is tried.
  Rebuild(hero);
  EXPECT_EQ(AuraSystem::SetupAuraInChar(foe, hero, "curse", 0), AuraSystem::kImmune);
  EXPECT_EQ(AuraSystem::SetupAuraInChar(foe, hero, "unknown", 0), AuraSystem::kNotAdded);
  // The last argument is the depth of the chain, and 5 is refused. An echo at depth 4 is still put
  // on, but what it triggers would be the fifth; one at depth 3 can still pass on its blessing.
  AuraSystem::AddAura_FromTrigger(hero, "echo", 0, 5);
  EXPECT_FALSE(Has(hero, "echo"));
  AuraSystem::AddAura_FromTrigger(hero, "echo", 0, 4);
  Pass(1.25f, 0.125);
  EXPECT_TRUE(Has(hero, "echo"));
  EXPECT_FALSE(Has(hero, "blessing"));
  AuraSystem::AddAura_FromTrigger(foe, "echo", 0, 3);
  Pass(1.25f, 0.125);
  EXPECT_TRUE(Has(foe, "blessing"));
}

class AurasOfHits : public Auras {
 protected:
  AurasOfHits() {
    Define("curse").m_IsNegative = true;
    Define("blessing");
    // One hit carries two auras: the first is for the one who is struck, the second, by
    // m_CasterTrigger2, for the one who strikes.
    effect->m_TriggerFlag = true;
    effect->m_TriggerEffectBuffer1.name = "curse";
    effect->m_TriggerEffectBuffer2.name = "blessing";
    effect->m_CasterTrigger2 = true;
    hit->m_src = effect;
    hit->m_parent = std::make_shared<SpellParametersObj>(MakeRow<SpellParametersMono>());
    result.m_bDamage = true;
  }
  Row<SpellAttackHitParameterMono> effect = MakeRow<SpellAttackHitParameterMono>();
  Row<SpellAttackHitParameterObj> hit = std::make_shared<SpellAttackHitParameterObj>();
  AttackResult result;
};

TEST_F(AurasOfHits, GoToWhomTheyAreMeantForAndStopAtTheInvincible) {
  Define("invincible").m_CharInvincible = true;
  AuraSystem::SetupAuraInChar(foe, foe, "invincible", 0);
  Rebuild(foe);
  AuraSystem::ProcessAuraEffect(hero, foe, hit, result);
  // An invincible target stops the whole effect, even the blessing that the attacker would have
  // got himself.
  EXPECT_FALSE(Has(foe, "curse") || Has(hero, "blessing"));
  AuraSystem::RemoveAura(foe, "invincible");
  Rebuild(foe);
  AuraSystem::ProcessAuraEffect(hero, foe, hit, result);
  EXPECT_TRUE(Has(foe, "curse") && Has(hero, "blessing"));
  // With the trigger off, the same hit only takes away, so the curse is not put on again at once.
  effect->m_TriggerFlag = false;
  effect->m_DisableEffectBuffer1.name = "curse";
  AuraSystem::ProcessAuraEffect(hero, foe, hit, result);
  EXPECT_FALSE(Has(foe, "curse"));
}

TEST_F(AurasOfHits, ComeByChanceFromWhatBothSidesWear) {
  auto& edge = Define("edge");
  edge.m_AttackTriggerAuraId.name = "curse";
  edge.m_OnTarget = true;
  auto& thorn = Define("thorn");
  thorn.m_BeattackedTriggerAuraId.name = "blessing";
  // The level of the spell that hits counts here, not that of the aura: -1 + 0 * 1 never succeeds,
  // -1 + 101 * 1 = 100 does every time.
  thorn.m_TriggerProbability_B = -1;  // never, but for 101 levels
  thorn.m_Trigger_Lv_Gap_B = 1;
  AuraSystem::SetupAuraInChar(hero, hero, "edge", 0);
  AuraSystem::SetupAuraInChar(foe, foe, "thorn", 0);
  Rebuild(hero);
  Rebuild(foe);
  hit->m_parent->m_Level = 0;
  AuraSystem::ProcessAddTriggerAura(hero, foe, hit, result);
  EXPECT_TRUE(Has(foe, "curse"));
  EXPECT_FALSE(Has(foe, "blessing"));
  hit->m_parent->m_Level = 101;
  AuraSystem::ProcessAddTriggerAura(hero, foe, hit, result);
  EXPECT_TRUE(Has(foe, "blessing"));
}

}  // namespace
