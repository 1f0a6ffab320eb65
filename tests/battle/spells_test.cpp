/*
 * Checks spells from their settings to the hits they land. Casts builds a small stage whose
 * fighters count the AI_BeHit calls on their event bus. A test defines its spells as JSON, then
 * either casts through SpellCasting or starts at the hit frame with Hit, and lets time pass with
 * After, which hands out the counts and empties them. Bullets extends this with colliders and a
 * particle, so that hits come from things in flight. SpellSystem::instance must exist before any
 * of it, which the constructor of Casts sees to.
 */
#include <gtest/gtest.h>

#include "engine/scenes/Frame.h"
#include "engine/scenes/SceneLoader.h"
#include "engine/world/Collider.h"
#include "engine/world/RigidBody.h"
#include "game/battle/AuraSystem.h"
#include "game/battle/CharData.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/ParticleEffectSystem.h"
#include "game/battle/ParticleUnit.h"
#include "game/battle/ParticleUnitManager.h"
#include "game/battle/PhysicalAttack_Back.h"
#include "game/battle/SpellSystem.h"
#include "game/battle/StageCharSystem.h"
#include "tests/core/Pass.h"

namespace {

TEST(Spells, OfTheGameCanAllBeRead) {
  AuraSystem::Init();
  const auto settings = Settings::Get<SpellSettings>("SpellSettings");
  ASSERT_TRUE(settings);
  EXPECT_FALSE(settings->m_Spell_List.empty());
  for (const auto& spell : settings->m_Spell_List) {
    // Looking a spell up by its name must lead back to this very row, so a second spell of the
    // same name would fail here.
    EXPECT_EQ(SpellParametersMono::Find(spell->m_SpellName), spell);
    const auto& growth = spell->m_SpellGrowthParam;
    // An empty name means that no growth is wanted. A name that leads to nothing is a mistake in
    // the data, and so it is with the auras below.
    EXPECT_TRUE(growth.name.empty() || growth) << spell->m_SpellName << " wants " << growth.name;
    for (const auto& hit : {spell->m_SpellEffect, spell->m_OnAttackHit_EmitterSetA.m_HitedEffect}) {
      if (!hit) continue;
      for (const auto& aura : {hit->m_TriggerEffectBuffer1, hit->m_TriggerEffectBuffer2, hit->m_TriggerEffectBuffer3}) {
        EXPECT_TRUE(aura.name.empty() || aura) << spell->m_SpellName << " wants " << aura.name;
      }
    }
  }
  const auto sounds = SpellSystem::CollectSoundIdsFromSpells(std::vector<std::string>{"Burst_Power", "Burst_Skill"});
  // A sound is listed once, however many hits of the two spells use it.
  EXPECT_EQ(std::ranges::count(sounds, "SE_Hit3"), 1);
  EXPECT_EQ(std::ranges::count(sounds, "SE_Earth2"), 1);
}

TEST(Spells, GrowWithAllLevelsUpToTheirOwn) {
  const auto growth = ReadJson<SpellGrowthParameterMono>(R"({"spellGrothParameterSet": [
      {"level": 1, "type": 1, "value": 10}, {"level": 3, "type": 1, "value": 5},
      {"level": 3, "type": 7, "value": 2}, {"level": 5, "type": 1, "value": 5}]})");
  const auto at_4 = growth.GetSpellAffectParameter(4);
  // Level 4 takes the rows of levels 1 and 3, 10 and 5, and leaves out that of level 5. The row of
  // type 7 goes to another value and doesn't mix with the damage.
  EXPECT_EQ(at_4->m_damageValue, 15);
  EXPECT_EQ(at_4->m_decSpellCD, 2);
  EXPECT_EQ(growth.GetSpellAffectParameter(0)->m_damageValue, 0);
  // Level 3 has rows of two types, and the first one counts. Level 2 has no row of its own and
  // gives None, though lower levels exist.
  EXPECT_EQ(growth.GetSpellAffectTypeByLevel(3), GrowthType::DamageValue);
  EXPECT_EQ(growth.GetSpellAffectTypeByLevel(2), GrowthType::None);
}

// A hero at the origin who looks along z, his friend behind him and foes around; all only stand there.
class Casts : public testing::Test {
 protected:
  Casts() {
    const auto stage = SceneObject::Make("stage");
    // Put to sleep before the system is added, so it serves as a holder of the rosters and doesn't
    // run a stage of its own.
    stage->SetActive(false);
    StageCharSystem::instance = stage->AddComponent<StageCharSystem>();
    Copy(SceneLoader::LoadTemplate("SpellSystem"));
    hero = Fighter("hero", {0, 0, 0});
    friend_ = Fighter("friend", {0, 0, -1});
    near = Fighter("near", {0, 0, 2});
    far = Fighter("far", {0, 0, 4});
    beside = Fighter("beside", {2, 0, 0});
    // One frame, so that the objects just made are started before a test uses them.
    Frame::Run(1 / 60.0f);
  }

  Ref<SceneObject> Fighter(const std::string& name, const Vec3& position) {
    // The name decides the side, and with it the layer, the game type and the roster the fighter
    // is put into.
    const bool player = name == "hero" || name == "friend";
    const auto fighter = SceneObject::Make(name);
    fighter->SetPosition(position);
    fighter->SetLayer(Layer(player ? "Player" : "Enemy"));
    const auto record = MakeRow<CharData>();
    record->m_game_type = player ? GameTypes::Player : GameTypes::Enemy;
    // So much health that no hit in these tests ends a fighter and changes who can be aimed at.
    record->m_hp = record->m_hp_max_final = record->m_hp_max_final_temp = 100000;
    record->SetupLinkTransform(fighter);
    auto& manager = *StageCharSystem::instance;
    manager.m_roster.m_dict_CharDataInstance[fighter] = record;
    (player ? manager.m_roster.m_PlayersOnStage : manager.m_roster.m_EnemiesOnStage).push_back(fighter);
    const auto bus = fighter->AddComponent<CharGameEventMgr>();
    bus->Init();
    // The name is captured by value, since the parameter is gone when a hit arrives. Hits are
    // counted on arrival, not when they are sent.
    bus->RegisterFunction("AI_BeHit", {bus.get(), [this, name](const Argument&) { ++hits[name]; }});
    // This is what a spell with animation state 2 calls, so other animations leave swings alone.
    bus->RegisterFunction("A_Attack2", {bus.get(), [this](const Argument&) { ++swings; }});
    return fighter;
  }

  // Takes the inside of the JSON list and replaces all spells, so those of an earlier Define are
  // gone.
  static void Define(const std::string& spells) {
    Settings::Replace("SpellSettings", R"({"m_Spell_List": [)" + spells + "]}");
  }
  // The hit frame of a spell, as the hero's animation tells it.
  void Hit(const std::string& spell_id, const Ref<SceneObject>& target, int hit_number = 1) {
    const auto spell = SpellSystem::GenSpellParamObj(spell_id);
    spell->Setup({.m_caster = hero, .m_casterType = GameTypes::Player, .m_target = target});
    spell->m_attack_hit_counter = hit_number;
    SpellSystem::instance->OnAttackHitEvent(spell);
  }
  using Hits = std::map<std::string, int>;
  Hits After(float seconds) {
    Pass(seconds);
    // Gives out the counts and leaves an empty map, so the next call tells about its own time
    // only.
    return std::exchange(hits, {});
  }

  Ref<SceneObject> hero, friend_, near, far, beside;
  Hits hits;
  int swings = 0;
};

TEST_F(Casts, AskForTheirAnimationAndSkillsNeedTheirTargetInReach) {
  Define(R"({"m_SpellName": "slash", "m_AnimationStateId": 2, "m_CastingDistance": 1.5, "m_AttackDistanceDelta": 0.5,
             "m_SpellEffect": {"m_ValueEffect": 1}},
            {"m_SpellName": "call", "m_AnimationStateId": 0, "m_SpellEffect": {"m_ValueEffect": 1}})");
  struct Case {
    SpellCategory category;
    int animation;
    Ref<SceneObject> target;
    bool accepted;
    int swings, hits;
  };
  // The reach is 1.5 and 0.5, thus 2: near stands just within it, far at 4 does not. Only the
  // normal skill is refused for that. Animation 0 takes the spell's own state 2, while 1 asks for
  // another, which is accepted without a swing here.
  for (const auto& [category, animation, target, accepted, swung, hit] : {
           Case{SpellCategory::NormalSkill, 0, near, true, 1, 0},
           {SpellCategory::NormalSkill, 0, far, false, 0, 0},
           {SpellCategory::GeneralAttack, 0, far, true, 1, 0},
           {SpellCategory::NoAnimationSkill, -1, far, true, 0, 1},
           {SpellCategory::GeneralAttack, 1, far, true, 0, 0},
       }) {
    swings = 0;
    EXPECT_EQ(SpellSystem::instance->SpellCasting({.m_caster = hero,
                                                   .m_casterType = GameTypes::Player,
                                                   .m_target = target,
                                                   .m_spellId = "slash",
                                                   .m_attackAnimId = animation,
                                                   .m_spellCategory = category}),
              accepted);
    EXPECT_EQ(swings, swung);
    // The subscript gives 0 for somebody who isn't in the map, so no hit needs no case of its own.
    EXPECT_EQ(After(0.1f)["far"], hit);
  }
  EXPECT_EQ(SpellSystem::instance->GetSpellParamForCaster(hero)->m_animatorStateHash,
            SpellSystem::AnimatoinStateId_To_AnimatorStateHash(1));
  EXPECT_TRUE(SpellSystem::instance->SpellCasting(hero, far, "call"));
  EXPECT_EQ(After(0.1f)["far"], 1) << "without an animation it happens at once";
  EXPECT_FALSE(SpellSystem::instance->SpellCasting(hero, near, "unknown"));
  // A cast that fails also clears what the caster had cast before, so nobody takes the old spell
  // for the present one.
  EXPECT_FALSE(SpellSystem::instance->GetSpellParamForCaster(hero));

  hero->SetLocalScale(Vec3(2));  // a giant reaches farther
  // Without a caster the reach is the plain 2. With the hero at twice his size it is 4.
  EXPECT_EQ(SpellSystem::GenSpellParamObj("slash")->GetAttackDistanceFixed(), 2);
  const auto spell = SpellSystem::GenSpellParamObj("slash");
  spell->m_caster = hero;
  EXPECT_EQ(spell->GetAttackDistanceFixed(), 4);
}

TEST_F(Casts, HitWhomTheyAreMeantFor) {
  // Builds a spell from two pieces of JSON, one for the spell and one for its hit, and casts it at
  // near each time. A casting distance of 0 is part of all of them.
  const auto hit_by = [&](const std::string& spell, const std::string& hit) {
    Define(R"({"m_SpellName": "test", "m_CastingDistance": 0, )" + spell +
           R"(, "m_OnAttackHit_EmitterSetA": {"m_HitedEffect": {)" + hit + "}}}");
    Hit("test", near);
    return After(0.1f);
  };
  const std::string one = R"("m_SpellAttackType": 0)", all = R"("m_SpellAttackType": 1)";
  const std::string fan = R"("m_ValueEffect": 1, "m_Angle": 90)", circle = R"("m_ValueEffect": 2)";
  const std::string range = R"(, "m_Range": 2.5)", around_caster = R"(, "m_Center": 1)";
  const std::string for_team = R"(, "m_SpellAttackTargetType": 3)";
  EXPECT_EQ(hit_by(one, fan + range), (Hits{{"near", 1}}));
  EXPECT_EQ(hit_by(all, fan), (Hits{{"near", 1}})) << "without a range";
  // A spell for one's own team goes to the caster, though an enemy was given as its target.
  EXPECT_EQ(hit_by(one + for_team, fan), (Hits{{"hero", 1}}));
  // From the hero, near is 2 away and straight ahead. Beside is as close but at a right angle to
  // his look, outside the fan, and far at 4 is out of range.
  EXPECT_EQ(hit_by(all, fan + range + around_caster), (Hits{{"near", 1}}));
  // The offset moves the centre forward to z = 2, from where far is only 2 away.
  EXPECT_EQ(hit_by(all, fan + range + around_caster + R"(, "m_CenterOffset": 2)"), (Hits{{"near", 1}, {"far", 1}}));
  // Around near the range of 2.5 reaches far at 2, but not beside, who is about 2.83 away across
  // the corner.
  EXPECT_EQ(hit_by(all, circle + range), (Hits{{"near", 1}, {"far", 1}})) << "around the target";
  EXPECT_EQ(hit_by(all, circle + range + around_caster), (Hits{{"near", 1}, {"beside", 1}}));
  // Two would be in the circle, and the count keeps the first of them.
  EXPECT_EQ(hit_by(all, circle + range + around_caster + R"(, "m_Count": 1)"), (Hits{{"near", 1}}));
  EXPECT_EQ(hit_by(all + for_team, circle + range + around_caster), (Hits{{"hero", 1}, {"friend", 1}}));
}

TEST_F(Casts, HitOneAfterTheOtherAndMoreAtOnceWhenManyWait) {
  Define(R"({"m_SpellName": "a", "m_OnAttackHit_EmitterSetA": {"m_HitedEffect": {"m_ValueEffect": 1}}},
            {"m_SpellName": "b", "m_OnAttackHit_EmitterSetA": {"m_HitedEffect": {"m_ValueEffect": 2}}})");
  // Caster and target on one spot, so distance plays no part in when the hits land.
  hero->SetPosition(near->position());
  for (int i = 0; i < 5; ++i) {
    Hit("a", near);
    Hit("b", near);
  }
  // Ten hits wait. The first moment lands two, the next one, and the last check finds the other
  // seven, so waiting hits are spread out and none gets lost.
  EXPECT_EQ(After(0.05f)["near"], 2);
  EXPECT_EQ(After(0.05f)["near"], 1);
  EXPECT_EQ(After(1)["near"], 7);
}

TEST_F(Casts, HitAgainAsOftenAsTheySay) {
  Define(R"({"m_SpellName": "storm", "m_CastingDistance": 0, "m_OnAttackHit_EmitterSetA":
             {"m_HitedEffect": {"m_ValueEffect": 1}, "m_RepeatHit": 25, "m_RepeatHitInterval": -1}})");
  const auto objects = SceneObject::Roots().size();
  Hit("storm", near);
  // Repeats come a tenth of a second apart when the interval is below zero: hits at 0, 0.1 and so
  // on to 1.0 make 11. The odd 1.075 lies between two of them, so rounding can't shift the count.
  EXPECT_EQ(After(1.075f)["near"], 11);
  EXPECT_EQ(After(3)["near"], 10) << "never more than 21 times";
  // Whatever was put into the scene to repeat the hits must be gone when they are over.
  EXPECT_EQ(SceneObject::Roots().size(), objects);
}

TEST_F(Casts, CanDoSomethingElseAtEachHitFrame) {
  Define(R"({"m_SpellName": "combo", "m_CastingDistance": 0, "m_EmitByTimes": true, "m_BulletEmitters": [
      {"m_HitedEffect": {"m_ValueEffect": 1}},
      {"m_HitedEffect": {"m_ValueEffect": 1}, "m_CustomAttackType": true, "m_SpellAttackTargetType": 3},
      {"m_HitedEffect": {"m_ValueEffect": 1}, "m_LongTermSkill": true, "m_AnimationEmitter": {}}]})");
  // With m_EmitByTimes frame n uses emitter n. The second has a target type of its own and hits
  // the caster, the third hands its hit to an animation emitter without particles, and for the
  // fourth frame there is no emitter.
  const Hits expected[] = {{{"near", 1}}, {{"hero", 1}}, {}, {}};
  for (int frame = 1; frame <= 4; ++frame) {
    Hit("combo", near, frame);
    EXPECT_EQ(After(0.1f), expected[frame - 1]) << frame;
  }
}

TEST_F(Casts, HitNobodyInHisPowerBurstButHimself) {
  Define(R"({"m_SpellName": "blow", "m_CastingDistance": 0,
             "m_OnAttackHit_EmitterSetA": {"m_HitedEffect": {"m_ValueEffect": 1}}})");
  FightComponentCenter::m_bPowerSpellWorking = true;
  // While near is in his burst, the hero's blow doesn't reach him, yet far is hit as usual. Below,
  // the hero is the one in his burst, and his blow at himself does land.
  FightComponentCenter::m_PowerSpellWorkingTransform = near;
  Hit("blow", near);
  Hit("blow", far);
  EXPECT_EQ(After(0.2f), (Hits{{"far", 1}}));
  FightComponentCenter::m_PowerSpellWorkingTransform = hero;
  Hit("blow", hero);
  EXPECT_EQ(After(0.2f), (Hits{{"hero", 1}}));
}

TEST_F(Casts, ThrowTheirTargetAway) {
  struct Throw {
    std::string hit;
    bool critical;
    Vec3 place;
    Vec3 direction;
  };
  const std::string force = R"("m_Force": 100, "m_HitToFly_Angle": 45, "m_PhysicalEffect": )";
  // Effect 1 throws on a critical hit alone. Effect 2 pushes straight away from the caster, so
  // (-3, 0, 4) gives (-0.6, 0, 0.8) with hardly any lift. Effect 3 lifts by the 45 degrees, which
  // makes both parts about 0.7.
  for (const auto& [hit, critical, place, direction] : {Throw{force + "1", false, {0, 0, 1}, {0, 0, 0}},
                                                        {force + "1", true, {0, 0, 1}, {0, 0.1f, 1}},
                                                        {force + "2", false, {-3, 0, 4}, {-0.6f, 0.02f, 0.8f}},
                                                        {force + "3", false, {2, 0, 0}, {0.7f, 0.7f, 0}},
                                                        {force + "3", false, {0, 0, 0}, {0, 0.7f, 0.7f}}}) {
    const auto target = SceneObject::Make("target");
    target->SetPosition(place);
    const auto body = target->AddComponent<RigidBody>();
    body->mass = 0.3f;
    target->AddComponent<PhysicalAttack_Back>();
    // A frame for the new components to start before they are pushed.
    Frame::Run(1 / 60.0f);
    Define(R"({"m_SpellName": "throw", "m_SpellEffect": {)" + hit + "}}");
    const auto spell = SpellSystem::GenSpellParamObj("throw");
    spell->Setup({.m_caster = hero, .m_target = target});
    const auto blow = spell->MakeHit(spell->m_src->m_SpellEffect);
    blow->m_bullet_hit_target = target;
    SpellSystem::instance->DoPhysicalEffectWithBullet(blow, true, critical);
    Frame::Run(1 / 60.0f);
    const float speed = glm::length(body->velocity);
    // The direction alone is compared. A body that doesn't move counts as zero, which also avoids
    // dividing by a speed of 0.
    EXPECT_LT(glm::distance(speed > 0 ? body->velocity / speed : Vec3(0), direction), 0.2f) << hit << critical;
  }
}

// Bullets that fly through all who stand in a row behind the hero's own friend.
class Bullets : public Casts {
 protected:
  // The friend stands first in the line of fire, so a bullet that didn't tell the sides apart
  // would hit him. Two colliders on each fighter would count twice if a bullet remembered
  // colliders instead of persons.
  Bullets() {
    SceneObject::Make("effects")->AddComponent<ParticleEffectSystem>();
    // Made asleep, since it is a pattern to be copied and not a spark in the scene.
    auto spark = SceneObject::MakeAsleep("spark");
    spark->AddComponent<ParticleUnit>();
    ParticleEffectSystem::AddParticleTemplate("spark", Template<SceneObject>(std::move(spark)));
    friend_->SetPosition({0, 0, 1});
    for (const auto& fighter : {friend_, near, far}) {
      // They stand on no ground here and would fall out of the line of fire.
      fighter->AddComponent<RigidBody>()->gravity = false;
      for (const char* part : {"body", "arm"}) {
        SceneObject::Make(part, fighter)->AddComponent<SphereCollider>();
      }
    }
  }
  Hits Shoot(const std::string& spell, const std::string& particle, const Ref<SceneObject>& target) {
    Define(R"({"m_SpellName": "arrow", "m_CastingDistance": 9, )" + spell +
           R"(, "m_OnAttackHit_EmitterSetA": {"m_LongTermSkill": true, "m_HitedEffect": {"m_ValueEffect": 1},
               "m_AnimationEmitter": {"m_SpellEmitterDef": 1, "m_EmitterSpeed": 8, "m_particles": [
                 {"m_Particle_id": "spark", )" +
           particle + "}]}}}");
    Hit("arrow", target);
    // At a speed of 8 two seconds are enough for 16 units, well past far at 4.
    return After(2);
  }
};

TEST_F(Bullets, HitTheirTargetOrAllOfTheOtherSideOnTheirWay) {
  const std::string one = R"("m_SpellAttackType": 0)", all = R"("m_SpellAttackType": 1)";
  const std::string capsule = R"("m_Particle_capsule_collider": true)", box = R"("m_Particle_box_collider": true)";
  // Near stands in the way but isn't the target, so a spell for one flies on through him.
  EXPECT_EQ(Shoot(one, capsule, far), (Hits{{"far", 1}}));
  EXPECT_EQ(Shoot(one, box, near), (Hits{{"near", 1}}));
  EXPECT_EQ(Shoot(all, capsule, far), (Hits{{"near", 1}, {"far", 1}}));
  EXPECT_EQ(Shoot(all, R"("m_Particle_movetype": 0)", far), Hits()) << "without a collider";
  // With no target given, even a bullet with a collider that passes through the foes hits nobody.
  EXPECT_EQ(Shoot(all, capsule, nullptr), Hits()) << "for show";
  EXPECT_EQ(Shoot(all + R"(, "m_SpellAttackTargetType": 3)", capsule, friend_), (Hits{{"hero", 1}}))
      << "without a range, his own side is himself";
}

}  // namespace
