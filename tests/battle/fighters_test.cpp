/*
 * Puts two fighters on a bare stage and checks the rules they carry themselves: when a blow makes
 * them flinch, what auras do to their records, how long a skill rests and how often they dodge.
 * Make gives each a message bus, a fight component and a record with round numbers. The tests call
 * methods directly and judge by return values, by the record or by counting messages on the bus.
 * Time moves on just where Pass is called.
 */
#include <gtest/gtest.h>

#include "engine/assets/Settings.h"
#include "engine/core/Random.h"
#include "engine/scenes/Frame.h"
#include "engine/world/Animator.h"
#include "game/app/GameGlobalMode.h"
#include "game/battle/AuraComponent.h"
#include "game/battle/CharData.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/CharacterMoveSystem.h"
#include "game/battle/FightComponent.h"
#include "game/battle/SpellParametersMono.h"
#include "game/battle/StageCharSystem.h"
#include "tests/core/Pass.h"

namespace {

// A hero and somebody to fight with, without a mind of their own.
class Fighters : public testing::Test {
 protected:
  Fighters() {
    // Has to come before Make, which writes into the roster of StageCharSystem::instance.
    SceneObject::Make("manager")->AddComponent<StageCharSystem>();
    hero = Make("hero", GameTypes::Player);
    enemy = Make("enemy", GameTypes::Enemy);
    // What a fighter is and which team he belongs to are separate flags; the dodging test changes
    // the team alone.
    hero->m_bIsPlayer = hero->m_bPlayerTeam = true;
    enemy->m_bIsEnemy = enemy->m_bEnemyTeam = true;
    Frame::Run(1 / 60.0f);
  }

  Ref<FightComponent> Make(const char* name, int type) {
    const auto fighter = SceneObject::Place(MakeModel("Char_QVMC0101"));
    fighter->name = name;
    const auto bus = fighter->AddComponent<CharGameEventMgr>();
    bus->Init();
    const auto body = fighter->AddComponent<FightComponent>();
    const auto record = MakeRow<CharData>();
    record->m_game_type = type;
    record->m_hp = record->m_hp_max_final = 1000;
    body->SetupCharData(record);
    // Entered by hand, because no stage is loaded here that would fill the roster.
    StageCharSystem::instance->m_roster.m_dict_CharDataInstance[fighter] = record;
    return body;
  }
  // What the bus of a fighter has heard since.
  static void Hear(const Ref<FightComponent>& body, const std::string& name, int& count) {
    // The callback keeps a reference to count, so the variable must live for as long as messages
    // may arrive.
    body->object().GetComponent<CharGameEventMgr>()->RegisterFunction(
        name, {body.get(), [&count](const Argument&) { ++count; }});
  }

  Ref<FightComponent> hero, enemy;
};

TEST_F(Fighters, FlinchFromHeavyBlowsButHeroesOnlyFromThoseOfABoss) {
  const Row<SpellParametersObj> none;
  struct Case {
    bool hits_hero, boss, skill, damage, critical, flying, flinches;
  };
  // In a stage a hero flinches when he is sent flying or when a boss hits him with a damaging
  // skill. An enemy needs damage together with a skill or a critical hit; neither plain damage nor
  // a critical hit without damage is enough.
  const Case in_a_stage[] = {
      {.hits_hero = true, .skill = true, .damage = true, .flinches = false},
      {.hits_hero = true, .boss = true, .skill = true, .damage = true, .flinches = true},
      {.hits_hero = true, .boss = true, .damage = true, .flinches = false},
      {.hits_hero = true, .flying = true, .flinches = true},
      {.hits_hero = false, .damage = true, .flinches = false},
      {.hits_hero = false, .skill = true, .damage = true, .flinches = true},
      {.hits_hero = false, .critical = true, .flinches = false},
      {.hits_hero = false, .damage = true, .critical = true, .flinches = true},
  };
  int flinched = 0;
  Hear(hero, "A_to_BeHit", flinched);
  Hear(enemy, "A_to_BeHit", flinched);
  const auto hit = [&](const Case& blow) {
    const auto &target = blow.hits_hero ? hero : enemy, &attacker = blow.hits_hero ? enemy : hero;
    // Written for each blow, so the flag of the case before does not linger.
    attacker->GetCharData()->m_boss_flag = blow.boss;
    target->Set_A_to_BeHit(&attacker->object(), blow.skill, blow.damage, blow.critical, blow.flying);
    // Reads the counter and sets it back to 0 in one step. Both fighters share it, as a blow has
    // one target.
    return std::exchange(flinched, 0) > 0;
  };
  for (const auto& blow : in_a_stage) EXPECT_EQ(hit(blow), blow.flinches) << &blow - in_a_stage;

  // The first case of the table, with no boss in it, now gives the opposite answer: in this mode a
  // skill makes heroes flinch whoever uses it.
  GameGlobalMode::m_gameMode = GameMode::PVPB_MODE;
  EXPECT_TRUE(hit({.hits_hero = true, .skill = true, .damage = true}));

  hero->SetPowerSkillProcessFlag(true);
  // Flying made the hero flinch in the table, but the flag for his burst outweighs it.
  EXPECT_FALSE(hit({.hits_hero = true, .flying = true})) << "during his burst";
}

TEST_F(Fighters, ChangeWithTheirAuras) {
  // Taken by value, since the name and the time are filled in here. The exit time of 99 lies far
  // beyond the test, so auras end when they are removed and not by themselves.
  const auto add = [&](const char* name, AuraDataMono data) {
    data.m_AuraName = name;
    data.m_exit_time = 99;
    const auto aura = hero->object().AddComponent<AuraComponent>();
    aura->Setup(nullptr, &hero->object(), MakeRow(data), 0, 0, 0, 0);
    aura->EnableAura();
  };
  const Row<CharData> record = hero->GetCharData();
  int locked = 0;
  Hear(hero, "A_to_LockSpell", locked);

  AuraDataMono guard{};
  // For ATK the first number is added as it is and the second is a percentage. Together with the
  // curse below that makes 5 + 2 = 7 and 20 + 10 = 30.
  guard.m_AuraEffect = {{AURA_TYPE::Damage_Absoption, 30}, {AURA_TYPE::ATK, 5, 20}, {AURA_TYPE::MaxHp, 100}};
  guard.m_aura_icon = "buff_guard";
  add("guard", guard);
  AuraDataMono curse{};
  curse.m_AuraEffect = {{AURA_TYPE::Damage_Absoption, 50}, {AURA_TYPE::ATK, 2, 10}};
  curse.m_LockSpell = true;
  curse.m_bLockHp = true;
  curse.m_fLockHpValue = 1;
  add("curse", curse);
  Pass(0.05f);
  EXPECT_EQ(record->m_atk_f_aura, 7);
  EXPECT_EQ(record->m_atk_p_aura, 30);
  // Absorption is not summed like attack: a single aura is noted by name, here the one with 50 and
  // not the one with 30.
  EXPECT_EQ(record->m_dmg_abs_id_aura, "curse");
  EXPECT_EQ(record->HpMaxFinal(), 1100);
  // Health rises along with its maximum, from 1000 to 1100.
  EXPECT_EQ(record->HP(), 1100);
  EXPECT_EQ(record->GetBuffIconsId(), std::vector<std::string>{"buff_guard"});
  EXPECT_TRUE(record->m_LockSpell_AuraFlag && record->m_LockHp_AuraFlag);
  EXPECT_EQ(locked, 1);

  // Below the 100 that the guard's end takes away: 60 - 100 would be -40, and the record has to
  // stop at 1.
  record->SetHp(60);
  record->RemoveAuraCom("guard");
  record->RemoveAuraCom("curse");
  Pass(0.05f);
  EXPECT_EQ(record->m_atk_p_aura, 0);
  EXPECT_EQ(record->HP(), 1) << "nobody dies of an aura's end";
  EXPECT_FALSE(record->m_LockSpell_AuraFlag || record->m_LockHp_AuraFlag);
  // Lifting the lock sends no second message.
  EXPECT_EQ(locked, 1);
}

TEST_F(Fighters, WaitUntilTheirSkillsAreReadyAgain) {
  const auto skill = SpellParametersMono::Find("Burst_Power");
  ASSERT_TRUE(skill);
  // The hero has this one skill, so index 0 is valid and index 1 is not.
  hero->GetCharData()->Spell_Spell_Ids = std::vector<Link<SpellParametersMono>>{{skill->m_SpellName}};
  const float whole = std::max(skill->m_SpellCdTime, 1.0f);
  // A reduction far larger than any cooldown shows the lower limit, which is 1.
  const auto less = MakeRow(SpellAffectParameter{.m_decSpellCD = 9999});
  EXPECT_EQ(
      hero->m_skills.BuildFightSpellParam(skill->m_SpellName, 200, 0, 4, less, SpellCategory::NormalSkill)->m_spellCD,
      1);

  hero->m_skills.SetupSpellCD_NormalSkill(0, 9999);
  // A rest of 9999 is cut down to the skill's own full cooldown.
  EXPECT_EQ(hero->m_skills.IsSpellInCD(skill->m_SpellName), whole);
  hero->m_skills.SetupSpellCD_NormalSkill(0, 0.5f);
  hero->m_skills.SetupSpellCD_NormalSkill(1, 3);
  // The second call for index 0 replaced the first, and the call for index 1 left no entry.
  ASSERT_EQ(hero->m_skills.GetSpellCdParams().size(), 1u);
  EXPECT_FALSE(hero->m_skills.SpellCasting_NormalSkill(0, &enemy->object()));
  Pass(0.6f);
  EXPECT_EQ(hero->m_skills.IsSpellInCD(skill->m_SpellName), 0);
}

TEST_F(Fighters, DodgeOnceASecond) {
  // A successful dodge uses up the chance for about a second, so calling this changes the hero and
  // the order of the checks matters.
  const auto attacked = [&] { return hero->CheckOpValue(&enemy->object(), false); };
  hero->StartCharacter();
  hero->GetCharData()->m_op_flag_normal = 99;
  EXPECT_FALSE(attacked()) << "just begun";
  // Starting the character begins a wait as well, which has to pass before his first dodge.
  Pass(1);
  EXPECT_TRUE(attacked());
  EXPECT_FALSE(attacked());
  Pass(1.1f);
  // The same attacker now counts as one of the hero's own team, and there is nothing to dodge.
  enemy->m_bPlayerTeam = true;
  EXPECT_FALSE(attacked()) << "by a friend";
  enemy->m_bPlayerTeam = false;
  hero->GetCharData()->m_op_flag_normal = 0;
  EXPECT_FALSE(attacked());
}

}  // namespace
