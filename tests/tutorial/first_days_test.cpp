// A newcomer plays the first two chapters by touches alone: he learns the lessons, raises his heroes as far as his
// purse goes, and after a defeat fights earlier stages again. It takes some minutes and tells how each fight went:
//   all_tests --gtest_also_run_disabled_tests --gtest_filter=*WinsTwoChapters
#include "game/battle/CharData.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/ai/ArpgAI_Center.h"
#include "game/cards/CharSkillInfoUnit.h"
#include "game/data/FightPoint.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/heroes/CharHeroExpUI.h"
#include "game/heroes/CharListMenuUIManager.h"
#include "game/lessons/TeachingUI.h"
#include "game/tutorial/StoryUI.h"
#include "game/tutorial/TeachingManager.h"
#include "tests/tutorial/Pupil.h"

using namespace GameDataSystem;

namespace {

class FirstDays : public Pupil {
 protected:
  struct Course {
    bool won = false;
    double seconds = 0;
    float health = 0;  // that the team has left, of 1
  };

  // Touches it if it can be touched within a moment.
  static bool Try(const std::function<Ref<SceneObject>()>& find, double patience = 1) {
    std::optional<Vec2> place;
    for (const double end = Time::real_now + patience; Time::real_now < end; StepOnline()) {
      const auto last = std::exchange(place, UIEvents::PlaceOf(find()));
      if (!place || place != last) continue;
      Tap(*place);
      Wait(0.5);
      return true;
    }
    return false;
  }
  static bool Try(const std::string& path, double patience = 1) {
    return Try([&] { return Widget(path); }, patience);
  }
  static void Wait(double seconds) {
    for (const double end = Time::real_now + seconds; Time::real_now < end;) StepOnline();
  }
  // What a lesson, a story or a prize asks for.
  static bool Follow() {
    const auto place = Wish();
    if (!place) return false;
    Tap(*place);
    Wait(0.6);
    return true;
  }

  // Hears out who wants to teach or to give him something, and closes what is open. Some lessons wait in a fight.
  static bool GoHome() {
    const auto home = [] {
      return !TeachingUI::instance->shown() && UIEvents::PlaceOf(SceneObject::Find("Button - OnClickedBtnPlay"));
    };
    return Until([&] {
      EXPECT_EQ(Learn([] { return !TeachingUI::instance->shown(); }), "");
      Wait(1);
      if (home()) return true;
      if (Follow()) return false;
      for (const char* way : {"Button - OnClick_CloseWindows", "Button - OnClick_CloseStageFightPrepare",
                              "Button - OnClickReturnMain", "Button - HideMenu"}) {
        if (Try(way, 0.1)) break;
      }
      return false;
    });
  }

  static Ref<SceneObject> CardOf(const std::string& sn) {
    const auto list = SceneObject::FindComponent<CharListMenuUIManager>();
    if (!list) return nullptr;
    for (const auto& cell : list->gridTeamCharacter->cells()) {
      if (cell->name.ends_with(sn)) return cell;
    }
    return nullptr;
  }
  static std::vector<std::string> Team() {
    const auto& team = *GetFightTeam(TEAM_TYPE::STAGE_TEAM);
    std::vector<std::string> sns{team.main_sn_1, team.main_sn_2, team.main_sn_3, team.sub_sn_1, team.sub_sn_2};
    std::erase(sns, "0");
    return sns;
  }
  static void Raise() {
    for (const auto& sn : Team()) {
      ASSERT_TRUE(Until([&] {  // a lesson may come between
        return GoHome() && Try("Heroes/Sprite", 5) && Try([&] { return CardOf(sn); }, 5);
      })) << sn;
      Wait(1);
      RaiseOne(GetChar(sn));
    }
    ASSERT_TRUE(GoHome());
  }
  static void RaiseOne(const Row<t_account_warehouse_char>& hero) {
    while (CharHeroExpUI::HasRoom(*hero) &&
           CharHeroExpUI::CostOf(*hero, hero->level + 1) <= GetAccountResource("hero_exp")) {
      Try("CharHeroExpUP");
      if (!Try("btnPlusOne")) break;
      Wait(2);
    }
    Try("charHeroExpUI/Button - OnClick_Close", 0.3);
    Try("detailTabs 4");
    if (Try("Btn - Strength")) {
      Try("Button - OnClick_ConfirmStrengthen");
      Try("Button - OnClick_CloseAnim", 5);
    }
    Try("detailTabs 1");
    for (const char* give : {"btnAutoEquipFusion_Multi", "btnAutoEquipFusion_Single"}) Try(give, 0.3);
    if (Try("btnStarUp", 0.3)) Try("animBtnConfirm", 10);
    for (int kind = 0; CheckChallengeStageUnlock() && kind < 3; ++kind) {
      constexpr std::array kPlaces{"0-Weapon", "1-Armor", "2-Acc"};
      if (!CheckBetterEquipExist(GetWearEquipTypes()[kind], hero->sn) || !Try(kPlaces[kind])) continue;
      Try("btnWearEquip");
    }
    if (hero->level < CharSkillInfoUnit::LevelGap()) return;
    Try("detailTabs 2");
    for (int skill = 0; skill < 3; ++skill) {
      const auto level = [&] { return hero->spell_lvs[skill]; };
      const auto button = "skills " + std::to_string(skill + 1) + "/root/Btn - SpellUp";
      for (int before = 0; before != level() && level() < hero->level - 1;) {
        before = level();
        const int price = m_spell_up_money_data.at(hero->rank)->data_dict.at(before)->money;
        if (GetAccountResource("spell_points") > 0 && game_money() >= price) Try(button, 0.3);
      }
    }
  }

  // A lesson on the way may lead him itself.
  static bool Enter(int chapter, int stage) {
    const bool is_back = chapter > 100;
    const std::string number = std::to_string(chapter);
    std::vector<std::string> ways{
        "Button - ReadyToFight", "Button - OnClick_EnterFight", "Stage-" + number + "_0" + std::to_string(stage) + "_1",
        (is_back ? "m_ChallengeMapTown-" : "m_MapTown-") + number + "/Town", "Button - OnClickedBtnPlay"};
    if (is_back) ways.push_back("m_MapUI 1/Button - Back");
    return GoHome() && Until([&] {
             if (StageCharSystem::instance && StageCharSystem::instance->IsGamePlaying()) return true;
             if (TeachingUI::instance->shown()) {
               Follow();
             } else {
               std::ranges::any_of(ways, [](auto& way) { return Try(way, 0.1); });
             }
             return false;
           });
  }

  static int Wins(int chapter, int stage) {
    const auto log = GetAccountStageLog(chapter, stage, 1);
    return log ? log->win_times : 0;
  }
  static float HealthOf(const std::vector<Row<CharData>>& team) {
    float health = 0, most = 0;
    for (const auto& hero : team) {
      health += std::max(hero->HP(), 0.0f);
      most += hero->HpMaxFinal();
    }
    return health / most;
  }
  // Lets them fight by themselves, calls for help when he can, and changes who is badly hurt.
  static void Steer() {
    if (!ArpgAI_Center::Instance->m_auto_search) Try("m_AutoButton", 0.1);
    for (const char* help : {"m_SkillBtns 1", "m_SkillBtns 2", "m_SkillBtns 3", "m_PowerUI", "m_SubSkillBtns 1",
                             "m_SubSkillBtns 2", "m_CallFriendButton"}) {
      if (const auto place = UIEvents::PlaceOf(SceneObject::Find(help))) Tap(*place);
    }
    const auto fight = StageCharSystem::instance;  // meanwhile it may be over
    const auto leader = fight ? fight->m_roster.GetCharDataByTransform(fight->m_roster.GetPlayer(0)) : nullptr;
    if (leader && leader->CurrentHpRatio() < 0.3f) Try("m_MemberBtn 2", 0.1);
  }
  static Course Fight(int chapter, int stage) {
    const int wins = Wins(chapter, stage);
    const double begin = Time::now;
    Course course;
    std::vector<Row<CharData>> team;
    Ref<StageCharSystem> block;  // some stages have two, each with a scene of its own
    while (Scenes::Active() != "Lobby") {
      Wait(0.25);
      const auto fight = StageCharSystem::instance;
      if (!fight) continue;
      if (fight != block && fight->IsGamePlaying()) {
        block = fight;
        team.clear();
        for (const auto& hero : fight->m_roster.m_curr_players)
          team.push_back(fight->m_roster.GetCharDataByTransform(hero));
      }
      const auto story = SceneObject::FindComponent<StoryUI>();
      const bool listens = (story && story->object().active()) || TeachingUI::instance->shown();
      if (!listens && fight->IsGamePlaying() && fight->m_roster.GetFirstEnemy()) {
        course.seconds = Time::now - begin;
        course.health = HealthOf(team);
        Steer();
      } else if (!Follow()) {
        Try("Button - OnClick_Confirm", 0.1);
      }
    }
    GoHome();
    course.won = Wins(chapter, stage) > wins;
    return course;
  }
};

TEST_F(FirstDays, DISABLED_WinsTwoChapters) {
  Scenes::Load("AppSplashUI");
  ASSERT_TRUE(LogIn());
  ASSERT_EQ(Learn([] { return TeachingManager::IsTeached(TeachingDef::FINISH); }), "");
  std::printf("stage | result | seconds | health left | might | advised | team level | Coppers | Lessons | Breath\n");
  int fights = 0, needed = 0;  // might, after a defeat
  for (int next = 0; next < 12;) {
    if (Wins(1 + next / 6, 1 + next % 6) > 0) {
      ++next;
      continue;
    }
    ASSERT_LT(++fights, 60) << "he is stuck";
    Raise();
    const int might = FightPoint::GetStageTeamFightPoints();
    const int number = might < needed ? next - 1 : next;
    int chapter = 1 + number / 6, stage = 1 + number % 6;
    constexpr int kBack = 101;  // the first win there brings places for gear
    const bool is_open = GetAccountStageLog(kBack, 1, 1) && team_level() >= GetUnlockLevel(1002);
    if (is_open && Wins(kBack, 1) == 0 && might * 5 / 4 >= GetStageData(kBack, 1, 1)->fight_points) {
      chapter = kBack;
      stage = 1;
    }
    ASSERT_TRUE(Enter(chapter, stage)) << chapter << "-" << stage;
    const auto course = Fight(chapter, stage);
    std::printf("%d-%d | %s | %.0f | %.0f %% | %d | %d | %d | %d | %d | %d\n", chapter, stage,
                course.won ? "won" : "lost", course.seconds, course.health * 100, might,
                GetStageData(chapter, stage, 1)->fight_points, team_level(), game_money(),
                GetAccountResource("hero_exp"), GetAccountResource("game_ap"));
    std::fflush(stdout);
    if (course.won) continue;
    EXPECT_EQ(stage, 6) << "only bosses are hard";
    needed = might * 21 / 20;
  }
}

}  // namespace
