/*
 * Tests how fighters decide what to do. Messages sent to a fighter raise flags and store targets
 * in his ArpgAI_CharacterFlags; conditions read them, and actions change them or strike. A road
 * map ties conditions and actions into states, which ArpgAI_Process steps through frame by frame.
 * Most tests skip the map and use the fixture's Tell, Ask and Do to try one message, condition or
 * action at a time. The stage, its roster and the spell settings are shared state that the fixture
 * sets up before the fighters are made.
 */
#include <gtest/gtest.h>

#include "engine/assets/Settings.h"
#include "engine/scenes/Frame.h"
#include "engine/world/Collider.h"
#include "game/battle/CharData.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/FightComponent.h"
#include "game/battle/SpellSystem.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/ai/ArpgAI_Center.h"
#include "game/battle/ai/ArpgAI_CharacterFlags.h"
#include "game/battle/ai/ArpgAI_CharacterFlagsCenter.h"
#include "game/battle/ai/ArpgAI_Parameters.h"
#include "game/battle/ai/ArpgAI_Process.h"
#include "game/battle/ai/ArpgAI_RoadMap.h"
#include "game/battle/hud/InputManager.h"

namespace {

using Flag = ArpgAI_Enum;

TEST(RoadMaps, OfTheGameLeadNowhereUnknown) {
  const auto settings = Settings::Get<ArpgAI_RoadMap_Settings>("ArpgAI_RoadMap_Settings");
  ASSERT_TRUE(settings);
  for (const auto& road_map : settings->m_List) {
    for (const auto& state : road_map->m_states) {
      for (const auto& action : state.m_actions) {
        // A next state is looked up within its own map, a next road map among all of them. Both
        // may be empty.
        EXPECT_TRUE(action.m_next_state.empty() || road_map->GetState(action.m_next_state)) << action.m_next_state;
        EXPECT_TRUE(action.m_next_roadmap.empty() || ArpgAI_RoadMap::Find(action.m_next_roadmap));
      }
    }
  }
}

TEST(Parameters, OfEnemiesAreATextWithinAText) {
  ArpgAI_Parameters parameters;
  const std::string text =
      R"({"StageEnemyData":"{\"AI_RoadMap\":\"\",\"ActiveAttackVision\":true,\"AutoRush\":false,)"
      R"(\"IdleProcessIntervalTime\":3.0,\"LastAttackIntervalTime\":0.5,\"GroupId\":0,\"SpellProbability\":0.0,)"
      R"(\"PointGuardMode\":true,\"ChaseMode\":false,\"RandomWalk\":false}"})";
  // The whole text is compared, so the order of the keys, the lack of spaces and forms such as 3.0
  // all count.
  EXPECT_EQ(parameters.ToJson(), text);
  parameters.FromJson(
      R"({"StageEnemyData": "{\"GroupId\": 4, \"LastAttackIntervalTime\": 2, \"PointGuardMode\": false}"})");
  EXPECT_EQ(parameters.m_GroupId, 4);
  EXPECT_EQ(parameters.m_LastAttackIntervalTime, 2);
  // What the text does not mention keeps its value.
  EXPECT_EQ(parameters.m_IdleProcessIntervalTime, 3);
  EXPECT_TRUE(parameters.m_PointGuardMode) << "who chases nobody guards his place";
  // Text that cannot be read, or lacks the inner text, changes nothing: the group stays 4.
  for (const char* broken : {"", "{}", "nonsense", R"({"StageEnemyData": "nonsense"})"}) parameters.FromJson(broken);
  EXPECT_EQ(parameters.m_GroupId, 4);
}

// A hero at the origin and an enemy three metres in front of him. Both can only stand there and think.
class Minds : public testing::Test {
 protected:
  Minds() {
    const auto stage = SceneObject::Make("stage");
    // Kept inactive so that the stage does not start by itself; the fixture sets its instance and
    // the playing flag by hand.
    stage->SetActive(false);
    StageCharSystem::instance = stage->AddComponent<StageCharSystem>();
    StageCharSystem::instance->m_bGamePlaying = true;
    SceneObject::Make("minds")->AddComponent<ArpgAI_Center>();
    SceneObject::Make("spells")->AddComponent<SpellSystem>();
    // The enemy stands 3 m away, between the reach of the first attack, 2 m, and that of the
    // second, 4 m.
    Settings::Replace("SpellSettings", R"({"m_Spell_List": [
        {"m_SpellName": "one", "m_CastingDistance": 2}, {"m_SpellName": "two", "m_CastingDistance": 4},
        {"m_SpellName": "heal", "m_SpellAttackTargetType": 3}]})");
    hero = Make("hero", GameTypes::Player, {0, 0, 0});
    enemy = Make("enemy", GameTypes::Enemy, {0, 0, 3});
    StageCharSystem::instance->m_roster.m_PlayersOnStage = {&hero->object()};
    StageCharSystem::instance->m_roster.m_EnemiesOnStage = {&enemy->object()};
  }
  // Builds a fighter without a figure. His record is filed in the stage's roster under his scene
  // object, and the body is given that same record. The stage instance must therefore exist before
  // the first call.
  static Ref<ArpgAI_CharacterFlags> Make(const char* name, int type, const Vec3& place) {
    const auto fighter = SceneObject::Make(name);
    fighter->SetPosition(place);
    fighter->AddComponent<CharGameEventMgr>()->Init();
    const auto record = MakeRow<CharData>();
    record->m_game_type = type;
    record->m_hp = record->m_hp_max_final = 100;
    // The attack spells and their animation numbers are parallel lists and need the same length.
    record->Attack_Spell_Ids = std::vector<Link<SpellParametersMono>>{{"one"}, {"two"}};
    record->Attack_Spell_Ids_Anim_Ids = std::vector{1, 2};
    record->SetupLinkTransform(fighter);
    StageCharSystem::instance->m_roster.m_dict_CharDataInstance[fighter] = record;
    const auto body = fighter->AddComponent<FightComponent>();
    body->SetupCharData(record);
    body->SetVirtualEnemy();  // there is no figure to be seen
    const auto mind = fighter->AddComponent<ArpgAI_CharacterFlags>();
    mind->Initial();
    mind->m_char_type = type;
    return mind;
  }
  // Builds a single condition from JSON and checks it against the mind. The settings are pasted in
  // right after the kind, so they must begin with a comma. The condition is made anew each time,
  // so whatever is remembered between two questions lies in the mind, not in the condition.
  static bool Ask(const Ref<ArpgAI_CharacterFlags>& mind, const std::string& kind, const std::string& settings = "") {
    return ReadJson<ArpgAI_RoadMap_Logic_Element>(R"({"m_logic_com": {"kind": "ArpgAI_)" + kind + "\"" + settings +
                                                  "}}")
        .m_logic_com.CheckLogic(*mind);
  }
  // Works as Ask does, but for an action, and tells whether it could be carried out.
  static bool Do(const Ref<ArpgAI_CharacterFlags>& mind, const std::string& kind, const std::string& settings = "") {
    return ReadJson<ArpgAI_RoadMap_Action_Element>(R"({"m_action_com": {"kind": "ArpgAI_Action_)" + kind + "\"" +
                                                   settings + "}}")
        .Try(*mind);
  }
  static void Tell(const Ref<ArpgAI_CharacterFlags>& mind, const std::string& message, const Argument& argument = {}) {
    GlobalCharGameEventMgr::DispatchMessage(&mind->object(), message, argument);
  }

  Ref<ArpgAI_CharacterFlags> hero, enemy;
};

TEST_F(Minds, GoThroughTheirCombo) {
  EXPECT_FALSE(Do(hero, "GeneralAttack")) << "on nobody";
  EXPECT_TRUE(Do(hero, "SetupNearestTarget"));
  EXPECT_EQ(hero->m_current_enemy.get(), &enemy->object());
  EXPECT_FALSE(Ask(hero, "CheckCurrentTargeInAttackRange", R"(, "TargetInside": true)"));
  // Without TargetInside the question is turned round: it is true while the target is out of
  // reach.
  EXPECT_TRUE(Ask(hero, "CheckCurrentTargeInAttackRange"));
  const auto girth = enemy->object().AddComponent<CapsuleCollider>();
  girth->radius = 1.5f;
  // The radius is taken off the distance: 3 - 1.5 = 1.5 m lies within the first attack's 2 m. With
  // a radius of 0.4 it is 2.6 m, out of reach again.
  EXPECT_FALSE(Ask(hero, "CheckCurrentTargeInAttackRange")) << "who is wide is reached from farther away";
  girth->radius = 0.4f;
  Tell(hero, "A_AttackEnd");
  EXPECT_TRUE(Do(hero, "GeneralAttack"));
  // The message before raised this flag, and the new attack lowers it.
  EXPECT_FALSE(hero->CheckFlag(Flag::ATTACK_ANIMATION_END));
  // An attack moves the index on to the next one in the combo, and the range is then judged by
  // that one: 2.6 m is within its 4 m.
  EXPECT_EQ(hero->m_attack_index, 1);
  EXPECT_TRUE(Ask(hero, "CheckCurrentTargeInAttackRange", R"(, "TargetInside": true)")) << "the second reaches farther";
  Tell(hero, "A_ReadyNextAttack");
  EXPECT_TRUE(hero->CheckFlag(Flag::ATTACK_READY_TO_COMBO));
  EXPECT_TRUE(Do(hero, "GeneralAttack"));
  // After the last of the two attacks the index returns to 0, and there the message to go on no
  // longer raises the flag.
  EXPECT_EQ(hero->m_attack_index, 0);
  Tell(hero, "A_ReadyNextAttack");
  EXPECT_FALSE(hero->CheckFlag(Flag::ATTACK_READY_TO_COMBO)) << "the combo is over";
}

TEST_F(Minds, KnowWhoHitsThemAndTellTheirGroupOnce) {
  const auto helper = Make("helper", GameTypes::Enemy, {5, 0, 3});
  for (const auto& mind : {enemy, helper}) {
    mind->m_iGroupId = 2;
    // The group number alone is not enough: word of a hit is passed on through this list.
    ArpgAI_CharacterFlagsCenter::AddToGroupList(2, mind);
  }
  Tell(enemy, "AI_BeHit", Ref<SceneObject>(&enemy->object()));
  EXPECT_FALSE(Ask(enemy, "AttackedByEnemy")) << "by himself";
  Tell(enemy, "AI_BeHit", Ref<SceneObject>(&hero->object()));
  for (const auto& [mind, kind] : {std::pair{enemy, "AttackedByEnemy"}, {helper, "GroupAttackedByEnemy"}}) {
    EXPECT_TRUE(Ask(mind, kind));
    // Asking uses up the news, so the same hit is not answered twice. The attacker is still
    // remembered, and SetupCurrentTarget can pick him afterwards.
    EXPECT_FALSE(Ask(mind, kind));
    EXPECT_TRUE(Do(mind, "SetupCurrentTarget"));
    EXPECT_EQ(mind->m_current_enemy.get(), &hero->object());
  }
  Tell(enemy, "FreezeState");
  // Freezing makes a fighter drop his target.
  EXPECT_FALSE(enemy->m_current_enemy);
}

TEST_F(Minds, ObeyTheLatestOrderAndForgetItWithTheStage) {
  const Ref<SceneObject> target = &enemy->object();
  const auto wants = [&] { return std::pair(Ask(hero, "UserClickedEnemy"), Ask(hero, "UserClickedGround")); };
  Tell(hero, "AI_MoveToAutoAttack", target);
  // Given before anyone has asked about the attack order, this one must wipe it out.
  Tell(hero, "AI_MoveToPoint", Vec3(1, 0, 0));
  EXPECT_EQ(wants(), std::pair(false, true)) << "to flee";
  Tell(hero, "AI_MoveToAttack", AI_MoveToSpell_Param{0, target});
  EXPECT_EQ(wants(), std::pair(true, false));
  InputManager::m_JoystickHold = true;
  Tell(hero, "AI_MoveToPoint", Vec3(1, 0, 0));
  // The order to attack was not repeated: unlike the news of a hit, it survives being asked about.
  // With the joystick held, a move no longer cancels it.
  EXPECT_EQ(wants(), std::pair(true, true)) << "one thumb steers, the other strikes";
  InputManager::m_JoystickHold = false;
  StageCharSystem::instance->m_roster.SetPlayerOutOfStage(&hero->object());
  EXPECT_EQ(wants(), std::pair(false, false));
  Tell(hero, "AI_MoveToPoint", Vec3(1, 0, 0));
  // The order above came while he was off the stage, and entering must clear it.
  StageCharSystem::instance->m_roster.SetPlayerIntoStage(&hero->object(), false);
  EXPECT_EQ(wants(), std::pair(false, false)) << "it was said in the block before";
}

TEST_F(Minds, ChooseTheFirstSkillThatIsReady) {
  // The gap in the middle has to be skipped when a skill is chosen.
  hero->m_char_data->Spell_Spell_Ids = std::vector<Link<SpellParametersMono>>{{"two"}, {""}, {"heal"}};
  hero->m_char_data->Spell_Spell_Ids_Anim_Ids = std::vector{4, 5, 6};
  EXPECT_FALSE(Ask(hero, "RandomSpell")) << "he never wants to";
  EXPECT_TRUE(Do(hero, "SetupSpellProbability"));
  EXPECT_TRUE(Ask(hero, "RandomSpell"));
  EXPECT_EQ(hero->m_skill_index, 0);
  EXPECT_FALSE(Do(hero, "SkillAttack")) << "it needs an enemy";
  hero->m_current_enemy = &enemy->object();
  // It is the question that picks m_skill_index, so it is asked again before the skill is used.
  EXPECT_TRUE(Ask(hero, "RandomSpell"));
  EXPECT_TRUE(Do(hero, "SkillAttack"));
  hero->m_current_enemy = nullptr;
  EXPECT_TRUE(Ask(hero, "RandomSpell"));
  // Skill 0 has just been cast and is cooling down, and 1 is empty, which leaves 2.
  EXPECT_EQ(hero->m_skill_index, 2) << "the first one rests";
  EXPECT_TRUE(Do(hero, "SkillAttack")) << "his own side needs no enemy";
}

TEST_F(Minds, FollowTheirMapAndBeginAnewAfterARest) {
  // The first state clears the attack index and moves on after 0.5 s. Its and-gate also holds a
  // condition about a dead target, but that one is disabled and must not count. The second state
  // has only an initial action, which sets the flag that the test watches.
  Settings::Replace("ArpgAI_RoadMap_Settings", R"({"m_List": [{"name": "walk", "m_states": [
      {"m_state_name": "first", "m_actions": [
        {"m_action_com": {"kind": "ArpgAI_Action_ClearAttackIndex"}},
        {"m_action_com": {"kind": "ArpgAI_Action_ChangeState"}, "m_next_state": "second", "m_and_gate": true, "m_logics": [
          {"m_logic_com": {"kind": "ArpgAI_CheckStateTimer", "m_time": 0.5}},
          {"m_logic_com": {"kind": "ArpgAI_CheckCurrentTargetDead"}, "m_enabled": false}]}]},
      {"m_state_name": "second", "m_initial_actions": [{"m_action_com": {"kind": "ArpgAI_Action_UserClickCombo"}}]}]}]})");
  const auto process = hero->object().AddComponent<ArpgAI_Process>();
  EXPECT_TRUE(process->ChangeRoadMap("walk"));
  const auto pass = [&](float seconds) {
    // The small margin keeps a rounding remainder from adding one more frame.
    for (; seconds > 0.001f; seconds -= 0.05f) Frame::Run(0.05f);
    return std::exchange(hero->m_attack_combo_clicked, false);  // whether he has entered the second state
  };
  hero->m_attack_index = 1;
  EXPECT_FALSE(pass(0.4f));
  EXPECT_EQ(hero->m_attack_index, 0);
  // 0.4 s and 0.3 s together pass the 0.5 s of the timer.
  EXPECT_TRUE(pass(0.3f));
  // Initial actions run on entering a state, not in every frame, so the flag stays down.
  EXPECT_FALSE(pass(1));
  process->StartPause();
  pass(0.1f);
  process->StopPause();
  // Had the pause sent him back to the first state, he would have entered the second again within
  // this second.
  EXPECT_FALSE(pass(1)) << "he goes on where he was";
  process->StopCharacter();
  process->StartCharacter();
  // Stopping, unlike pausing, begins the map anew with a fresh timer: 0.4 s is too short once
  // more.
  EXPECT_FALSE(pass(0.4f));
  EXPECT_TRUE(pass(0.3f));
  EXPECT_FALSE(process->ChangeRoadMap("nowhere"));
  // The map he already follows is refused as well, so he is not thrown back to its start.
  EXPECT_FALSE(process->ChangeRoadMap("walk"));
}

}  // namespace
