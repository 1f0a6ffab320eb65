// How fights go that nobody steers, over many chances. Tests that are disabled are measures: ./bench/run teams
#include <sstream>

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/CharacterMoveSystem.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/GameEventDef_duels.h"
#include "game/battle/SpellSystem.h"
#include "game/battle/ai/ArpgAI_Process.h"
#include "game/battle/stage/AppNetworkSystem_fights.h"
#include "game/battle/stage/TriggerArea.h"
#include "game/data/FightPoint.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/net/AppNetworkSystem_arenas.h"
#include "game/net/AppNetworkSystem_campaign.h"
#include "game/tutorial/StoryUI.h"
#include "peer/rules/arena.h"
#include "tests/app/Child.h"
#include "tests/battle/Finger.h"
#include "tests/battle/Stages.h"

namespace {

// Travels to a child process as JSON, so whatever distinguishes one fight from another has to be a
// field here.
struct Fight {
  RECORD(Fight)
  FIELD(int, chapter);
  FIELD(int, stage);
  FIELD(int, rank) = 1;
  // Seeds the random numbers; PlayAll counts it up from 1.
  FIELD(int, chance);
  FIELD(int, level);   // of the team, if it is raised
  FIELD(int, player);  // of kPlayers
};

// Comes back from the child as JSON. Print also uses one to add up many.
struct Course {
  RECORD(Course)
  FIELD(int, won);
  FIELD(float, seconds);
  FIELD(float, health);  // that the team has left, of 1
  FIELD(float, idle);    // the longest that a hero stood there who was not held, while a foe lived, in seconds
  FIELD(int, errors);
};

// Each test that measures has two halves. In a child process it reads a Fight, plays it and says
// the Course; in the parent it starts the children and judges what they say. The parent's half
// follows without an else, so it relies on Child::Say not coming back.
class Balance : public Stages {
 protected:
  using Stages::Stages;

  // Plays one fight to its end and sums it up. The server has to agree to the start before Enter,
  // and the seed is set after those requests, just before the stage is loaded.
  Course Play(const Fight& fight) {
    TakeFriend(fight);
    // Static, like the result below, because the listeners are plain function pointers and cannot
    // capture a local. Both are therefore set back at each call.
    static int errors;
    errors = 0;
    AddLogListener({+[](LogKind kind, const std::string&) { errors += kind >= LogKind::kError; }});
    Random::Seed(fight.chance);
    // Has to come before Enter, as its constructor sets the switches for automatic fighting.
    Finger finger(kPlayers[fight.player]);
    Enter(GameMode::STAGE_MODE, fight.chapter, fight.stage, fight.rank);
    static int result;  // 1 is won
    result = 0;
    GameEventManager::addEventListener(
        Event::GAME_WIN, +[](GameEvent&) { result = 1; }, true);
    GameEventManager::addEventListener(
        Event::GAME_OVER, +[](GameEvent&) { result = -1; }, true);
    Course course{};
    std::map<const SceneObject*, float> idle;
    // Shares the records of the whole team from the start, so health can still be read when heroes
    // have left the stage or the stage itself is gone.
    std::vector<Row<CharData>> team;
    for (const auto& hero : Manager().m_roster.m_curr_players)
      team.push_back(Manager().m_roster.GetCharDataByTransform(hero));
    constexpr float kLook = 0.05f;
    // After 300 seconds the result is still 0, which counts as not won. The time is added in the
    // loop's head, so looks that are skipped by continue count too.
    for (; result == 0 && course.seconds < 300; course.seconds += kLook) {
      Run(kLook);
      SkipStory();
      // Between two blocks there may be no stage at all, or one that is not playing yet.
      if (!StageCharSystem::instance || !Manager().IsGamePlaying()) continue;
      finger.Touch(kLook);
      for (const auto& hero : Manager().m_roster.m_PlayersOnStage) {  // foes wait until somebody comes near
        const auto body = hero->GetComponent<FightComponent>();
        float& time = idle[hero.get()];
        const bool free = hero->GetComponent<CharacterMoveSystem>()->CheckCanMove();
        // Somebody who is stunned or otherwise held is not to blame for standing still.
        const bool stands = Manager().m_roster.GetFirstEnemy() && !body->IsDead() && body->IsFightIdle() && free;
        // A single look at which he is busy sets him back to 0, so 40 idle looks in a row make 2
        // seconds, but 20 and 20 with a blow between them make 1.
        time = stands ? time + kLook : 0;
        course.idle = std::max(course.idle, time);
      }
    }
    float most = 0;
    for (const auto& hero : team) {
      // The fallen add nothing here but count fully in the maximum: of three heroes of 1000, with
      // 500, 1000 and none left, the share is 1500 / 3000 = 0.5.
      course.health += std::max(hero->HP(), 0.0f);
      most += hero->HpMaxFinal();
    }
    course.health /= most;
    course.won = result == 1;
    course.errors = errors;
    return course;
  }

  static void SkipStory() {
    // An inactive story is left alone; it is not on the screen.
    if (const auto story = SceneObject::FindComponent<StoryUI>(); story && story->object().active()) story->OnSkip();
  }

  static void RunWithoutStories(float seconds) {
    // Cut into small steps, since a story may begin at any moment and would hold up the fight
    // until it is skipped.
    for (float past = 0; past < seconds; past += 0.05f) {
      SkipStory();
      Run(0.05f);
    }
  }

  // Each in a process of its own, where the test begins with Play.
  static std::vector<Course> PlayAll(Fight fight, int chances) {
    // So many run at a time. The whole group is awaited before the next one starts: 10 chances go
    // as 4, 4 and 2. The courses come back in the order of their chances, whichever child is done
    // first.
    constexpr int kTogether = 4;
    std::vector<Child> fights;
    std::vector<Course> courses;
    for (fight.chance = 1; fight.chance <= chances; ++fight.chance) {
      fights.emplace_back(WriteJson(fight));
      if (fight.chance % kTogether != 0 && fight.chance != chances) continue;
      for (const auto& one : fights) courses.push_back(ReadJson<Course>(one.Wait()));
      fights.clear();
    }
    return courses;
  }

  static void Print(const Fight& fight, int chances) {
    Course sum{};
    const auto courses = PlayAll(fight, chances);
    for (const Course& course : courses) {
      sum.won += course.won;
      sum.seconds += course.seconds;
      sum.health += course.health;
      // The worst case is kept here, not the mean, since one hero who stands about is enough to
      // tell of trouble.
      sum.idle = std::max(sum.idle, course.idle);
      sum.errors += course.errors;
    }
    const float count = static_cast<float>(courses.size());
    // The might is read from the team in this process, not from the children, so a caller who
    // raises teams has to raise this one as well. Errors are a sum over all fights; time and
    // health are means.
    std::printf("%2d-%d | %-7s | %2d | %5d | %2d of %.0f | %3.0f | %2.0f %% | %.1f | %d\n", fight.chapter, fight.stage,
                kPlayers[fight.player].name, fight.level, FightPoint::GetStageTeamFightPoints(), sum.won, count,
                sum.seconds / count, 100 * sum.health / count, sum.idle, sum.errors);
    std::fflush(stdout);
  }

 private:
  // The first of the list, as nearly everybody does.
  void TakeFriend(const Fight& fight) {
    // Both stay "0" for a player who takes nobody along.
    std::string guid = "0", hero = "0";
    if (kPlayers[fight.player].has_friend) {
      AppNetworkSystem::PlayStageFriend(1, caller.Call());
      // The list is filled by the answer, so it cannot be read before this.
      Finish();
      const auto& first = GameDataSystem::own::m_last_selected_friend = GameDataSystem::m_stage_friends->at(0);
      guid = first->friend_guid;
      hero = first->main_sn_1;
    }
    AppNetworkSystem::PlayStageStart(fight.chapter, fight.stage, fight.rank, 1, guid, hero, caller.Call());
    Finish();
  }
};

struct FirstDay : Balance {
  FirstDay() : Balance("new") {}
};

TEST_F(FirstDay, WinsItsFirstFightByItself) {
  // The player is left out below and is therefore 0, kAutomatic: nobody touches the screen.
  if (Child::IsOne()) Child::Say(WriteJson(Play(ReadJson<Fight>(Child::Word()))));
  int won = 0;
  for (const Course& fight : PlayAll({.chapter = 1, .stage = 1}, 10)) {
    won += fight.won;
    EXPECT_LE(fight.idle, 2);
    EXPECT_EQ(fight.errors, 0);
  }
  // One defeat in ten is allowed, but idleness and errors are judged in each fight, lost ones too.
  EXPECT_GE(won, 9);
}

// With whom the lessons bring, and whom he has drawn, at the level that the fights before have brought them to. They
// have next to nothing to wear.
struct Newcomer {
  // The level is given to the account and to each of its heroes alike.
  int chapter, level;
  std::vector<const char*> friends;
};
class FirstBosses : public FirstDay, public testing::WithParamInterface<Newcomer> {};

TEST_P(FirstBosses, AreBeatenByNewcomersWithHelp) {
  const auto& [chapter, level, friends] = GetParam();
  // Only the child changes its account; the parent merely counts victories.
  if (Child::IsOne()) {
    t_account_team team;
    Visit([&, chapter = chapter, level = level, friends = friends](auto& account) {
      account.template Get<peer::AccountData>().account_level->team_level = level;
      for (const char* cid : friends) account.GiveHero(cid);
      auto sns = team.team_sns;
      // Heroes take their places in the order of the warehouse. Nothing checks for the end, so the
      // account may not own more heroes than the team has places.
      auto place = sns.begin();
      for (const auto& hero : account.template Get<peer::Warehouse>().account_warehouse_char_rows) {
        hero->level = level;
        account.Measure(*hero);
        *place++ = hero->sn;
      }
      team.ResetTeamSns(sns);
      account.OpenStage(chapter, 6, 1);
    });
    // The fight is led by the team that the client holds, so the new line-up has to be copied
    // there before Play.
    GameDataSystem::GetFightTeam(TEAM_TYPE::STAGE_TEAM)->Copy(team);
    Child::Say(WriteJson(Play(ReadJson<Fight>(Child::Word()))));
  }
  int won = 0;
  // Four fights against the boss, with a player who steps out of every other ring, and late; half
  // of them have to be won.
  for (const Course& fight : PlayAll({.chapter = chapter, .stage = 6, .player = kLate}, 4)) won += fight.won;
  EXPECT_GE(won, 2);
}
INSTANTIATE_TEST_SUITE_P(
    , FirstBosses,
    testing::Values(Newcomer{1, 4, {"Char_QVMB0003", "Char_QVMC0104", "Char_QVMB0001"}},
                    Newcomer{2, 8, {"Char_QVMC0101", "Char_QVMB0003", "Char_QVMC0104", "Char_QVMB0005"}}),
    [](const auto& newcomer) { return "OfChapter" + std::to_string(newcomer.param.chapter); });

struct TopPlayer : Balance {
  TopPlayer() : Balance("full") {}
};

TEST_F(TopPlayer, DISABLED_MeetsHisMatchInTheLastBoss) {
  if (Child::IsOne()) Child::Say(WriteJson(Play(ReadJson<Fight>(Child::Word()))));
  for (const int chapter : {8, 9, 10}) {
    // The level is only printed here: Play does not look at it, and the team fights as the account
    // has it.
    Print({.chapter = chapter, .stage = 6, .rank = 3, .level = 99, .player = kCareful}, 20);
  }
}

class KeptTeam : public Balance, public testing::WithParamInterface<int> {
 protected:
  // A team of this level, as somebody has it who plays each day. A step is one of strength and a star for all.
  void Raise(int level, int steps) {
    // Sets values outright and adds nothing to what was there before, so it can be called again
    // and again with other levels, as RaiseAsAdvised does.
    Visit([=](auto& account) {
      auto& data = account.template Get<peer::AccountData>();
      data.account_level->team_level = level;
      data.account_level->vip = 0;
      data.account_master_level->lv = 1;
      auto& house = account.template Get<peer::Warehouse>();
      for (const auto& hero : house.account_warehouse_char_rows) {
        hero->level = level;
        hero->star = hero->strengthen = steps;
        // Six tenths of the level, rounded down, but at least 1: level 33 gives 19, and level 1
        // would give 0.
        const int skill = std::max(1, level * 6 / 10);
        hero->spell_lvs = std::vector<int>{skill, skill, skill, skill, skill, 1, 1};
        // The same levels are held a second time in fields of their own, and both have to agree.
        hero->spell_lv_1 = hero->spell_lv_2 = hero->spell_lv_3 = hero->passive_lv_1 = hero->passive_lv_2 = skill;
        account.Measure(*hero);
      }
      const auto dress = [&](int sub_type, const auto& shelf) {
        for (const auto& gear : shelf) {
          // Replaces the last digit of the id, whatever it was: at level 50 it becomes 1 + 50 / 12
          // = 5, so an id ending in 2 goes up by 3. From level 60 on it stays at 6.
          gear->equip_id += std::min(6, 1 + level / 12) - gear->equip_id % 10;
          gear->star = steps;
          account.SetEquipLevel(*gear, sub_type, level * 9 / 10);
        }
      };
      dress(ITEM_TYPE::WEAPON, house.account_warehouse_equip_weapon_rows);
      dress(ITEM_TYPE::ARMOR, house.account_warehouse_equip_armor_rows);
      dress(ITEM_TYPE::ACC, house.account_warehouse_equip_acc_rows);
    });
    GameDataSystem::own::m_account_magic_weapon_values = {};
  }

  // Level 12 gives 0, level 50 gives 3, and from 91 on it is 7.
  static int Steps(int level) { return std::min(7, level / 13); }

  // Raises it to the lowest level at which it has the might that a stage advises.
  int RaiseAsAdvised(int chapter, int stage) {
    const auto row = GameDataSystem::GetStageData(chapter, stage, 1);
    // Climbs one level at a time, with the steps fixed by the stage, and stops at the first level
    // that is enough. The team is left raised to it, on which the callers rely. The stage needs a
    // row in the tables.
    int level = 0;
    do Raise(++level, Steps(row->rank_lv));
    while (FightPoint::GetStageTeamFightPoints() < row->fight_points);
    return level;
  }
};

TEST_P(KeptTeam, DISABLED_ChaptersTakeTheirTime) {
  if (Child::IsOne()) {
    const auto fight = ReadJson<Fight>(Child::Word());
    Visit([&](auto& account) { account.OpenStage(fight.chapter, fight.stage, 1); });
    // The same steps as in RaiseAsAdvised, so that the child fights with the very team whose might
    // the parent prints.
    Raise(fight.level, Steps(GameDataSystem::GetStageData(fight.chapter, fight.stage, 1)->rank_lv));
    Child::Say(WriteJson(Play(fight)));
  }
  std::printf("stage | player | level | might | won | seconds | health left | idle | errors\n");
  for (int stage = 1; stage <= 6; ++stage) {
    Fight fight{.chapter = GetParam(), .stage = stage, .level = RaiseAsAdvised(GetParam(), stage)};
    // The boss stage gets more chances. With four players that makes 5 * 16 + 48 = 128 fights for
    // a chapter.
    for (fight.player = kAutomatic; fight.player <= kGood; ++fight.player) Print(fight, stage == 6 ? 12 : 4);
  }
}

// Who is sent away in the middle of his blows, 0.4 s after the ring appears, is not struck; who stays loses a part.
TEST_P(KeptTeam, CanLeaveTheRingsOfBosses) {
  RaiseAsAdvised(GetParam(), 6);
  AppNetworkSystem::PrepareStage(GetParam(), 6, 1);
  Finish();
  Enter(GameMode::STAGE_MODE, GetParam(), 6);
  // Some bosses wait only in the second block; for chapter 3 its layout is "3_6_2_A".
  if (!Manager().m_roster.GetBoss()) GoToNextBlock(Join("", GetParam(), "_6_2_A"));
  // The ASSERT in GoToNextBlock leaves only that function, so the test has to end itself here.
  if (HasFatalFailure()) return;
  while (const auto area = SceneObject::FindComponent<TriggerArea>()) area->object().Destroy();  // nobody else comes
  const auto take_minds = [] {
    for (const auto* side : {&Manager().m_roster.m_PlayersOnStage, &Manager().m_roster.m_EnemiesOnStage}) {
      for (const auto& fighter : *side) fighter->GetComponent<ArpgAI_Process>()->StopCharacter();
    }
  };
  take_minds();
  RunWithoutStories(5);  // the camera shows the boss
  // Once more, for whoever has begun to act in those five seconds.
  take_minds();

  const auto hero = Manager().m_roster.GetPlayer(0), boss = Manager().m_roster.GetBoss();
  const auto record = Manager().m_roster.GetCharDataByTransform(hero);
  record->m_dmg_p = -100;  // a boss who is hurt calls others
  auto& skills = FightComponentCenter::GetComponent(boss)->m_skills;
  // He alone gets his mind back, since he has to carry out the orders; the boss only does what the
  // test casts for him.
  hero->GetComponent<ArpgAI_Process>()->SetEnabled(true);
  const auto order = [&](const char* what, const Argument& where) {
    GlobalCharGameEventMgr::DispatchMessage(hero, what, where);
  };
  // Gives the part of his health that one skill costs the hero. Place, health and cooldowns are
  // set anew each time, so the calls do not depend on one another.
  const auto loss = [&](int skill, bool leaves) {
    hero->SetPosition(boss->position() - Vec3(0, 0, 1.2f));
    record->SetHp(record->HpMaxFinal());
    skills.Fight_ClearSpellCd();
    // He is already striking when the skill begins, so leaving means breaking off a blow.
    order("AI_MoveToAutoAttack", boss);
    RunWithoutStories(0.1f);
    EXPECT_TRUE(skills.SpellCasting_NormalSkill(skill, hero));
    RunWithoutStories(0.4f);
    // Taken from where he stands by now, so that he goes straight away from the boss, to 3.5 from
    // its middle.
    const Vec3 away = glm::normalize(hero->position() - boss->position());
    if (leaves) order("AI_MoveToPoint", boss->position() + 3.5f * away);
    // Long enough for the skill to run its course before the loss is read.
    RunWithoutStories(6);
    return 1 - record->CurrentHpRatio();
  };
  for (int skill = 0; skill < 3; ++skill) EXPECT_EQ(loss(skill, true), 0) << "skill " << skill;
  for (int skill = 0; skill < 3; ++skill) {
    const float lost = loss(skill, false);
    const auto whom = SpellSystem::GetSpellAttackTargetType(
        Manager().m_roster.GetCharDataByTransform(boss)->Get_NormalSkill_SpellId(skill));
    // Holds in both directions: a skill aimed at the other team must cost more than 6 percent, and
    // one that is not may cost no more than that.
    EXPECT_EQ(lost > 0.06f, whom == SpellAttackTargetType::OpponentTeam) << "skill " << skill;
    EXPECT_LT(lost, 0.4f) << "skill " << skill;
  }
}
// The end is left out: chapters 1 to 10.
INSTANTIATE_TEST_SUITE_P(, KeptTeam, testing::Range(1, 11));

// Fights against the whole range of rivals, one after the other, beside what the screens and the server think of them.
class Rivals : public KeptTeam {
 protected:
  // 1 is won, 0 is a draw, 7 is none: his heroes would have to be downloaded.
  int Duel(int number) {
    std::string rival;
    // The server has to expect this duel before the client asks for the rival's heroes. The guid
    // is kept on the way for the requests that follow.
    server.Visit([&](auto& account) { peer::ExpectRevenge(account, rival = peer::Rival(account, number).guid); });
    GameDataSystem::own::m_pvpb_opponent_team = MakeRow(t_account_team(rival, 0));
    AppNetworkSystem::PVPB_GetOpponentCharData(rival, "0", caller.Call());
    Finish();
    GameDataSystem::SetupCurrentFightTeam(TEAM_TYPE::STAGE_TEAM);
    // The number picks the rival and seeds the chances, so the same number gives the same duel
    // again.
    Random::Seed(number);
    static int result;
    // Stays 7 if no result comes within the wait below.
    result = 7;
    GameEventManager::addEventListener(
        Event::PVPB_RESULT, +[](GameEvent& evt) { result = evt.id; }, true);
    Enter(GameMode::PVPB_MODE, 901, 1);
    RunUntil([] { return result != 7; }, 200);
    return result;
  }
};

TEST_P(Rivals, DISABLED_MeetsItsRivals) {
  const int level = GetParam();
  // Before the two halves part, so that child and parent have the same team.
  Raise(level, Steps(level));
  if (Child::IsOne()) Child::Say(std::to_string(Duel(ToInt(Child::Word()))));
  const int mine = FightPoint::GetStageTeamFightPoints();
  // The number is the first rival of its kind: 0 to 11 are strong, 13 to 24 alike, 27 to 38 weak.
  for (const auto& [kind, first] : {std::pair("strong", 0), {"alike", 13}, {"weak", 27}}) {
    constexpr int kFights = 12;
    int theirs = 0, won = 0, fought = 0;
    for (int i = 0; i < kFights; i += 4) {
      std::vector<Child> fights;
      for (int j = 0; j < 4; ++j) fights.emplace_back(std::to_string(first + i + j));
      for (const auto& fight : fights) {
        const auto result = fight.Wait();
        won += result == "1";
        // Draws and defeats count as fought; rivals who could not be met do not.
        fought += result != "7";
      }
    }
    server.Visit([&, first = first](auto& account) {
      for (int i = 0; i < kFights; ++i) theirs += peer::Rival(account, first + i).team.fight_points / kFights;
    });
    // Equal might gives 50. With 10000 against 9000 it is 50 + 60 * 1000 / 10000 = 56; a rival
    // twice as strong would give -10, which is raised to 10.
    const int raid = std::clamp(50 + 60 * (mine - theirs) / mine, 10, 95);
    std::printf("%2d | %-6s | %5d against %5d | won %2d of %d | a raid succeeds in %d of 100\n", level, kind, mine,
                theirs, won, fought, raid);
    std::fflush(stdout);
  }
}
INSTANTIATE_TEST_SUITE_P(, Rivals, testing::Values(5, 15, 33, 50, 99));

}  // namespace
