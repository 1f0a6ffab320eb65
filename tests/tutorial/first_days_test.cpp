// A newcomer plays the first two chapters by touches alone: he learns the lessons, takes what he is given, draws
// guests, raises and dresses his heroes as far as his purse goes, and after a defeat sharpens what they wear and fights
// earlier stages again. It takes some minutes and tells how each fight went: ./bench/run teams WinsTwoChapters
#include "game/battle/CharData.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/ai/ArpgAI_Center.h"
#include "game/cards/CharSkillInfoUnit.h"
#include "game/data/FightPoint.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/heroes/CharHeroExpUI.h"
#include "game/heroes/CharListMenuUIManager.h"
#include "game/heroes/RoleInfoSystem_Equip.h"
#include "game/lessons/TeachingUI.h"
#include "game/net/ApTimerObject.h"
#include "game/teams/TeamMemberListMgr.h"
#include "game/tutorial/StoryUI.h"
#include "game/tutorial/TeachingManager.h"
#include "peer/Account.h"
#include "tests/tutorial/Pupil.h"

using namespace GameDataSystem;

namespace {

// Plays from the lobby: the test at the end picks a stage, and the helpers before it prepare for
// that stage, enter it and fight it. They decide by reading the game's own data, but act through
// touches. Most steps start with GoHome, because a lesson or an open window could cover the button
// they need, and they look for their widgets anew while they wait.
class FirstDays : public Pupil {
 protected:
  // Fight overwrites seconds and health at each look while enemies stand, so what remains is the
  // last reading before the end.
  struct Course {
    bool won = false;
    double seconds = 0;
    float health = 0;  // that the team has left, of 1
  };

  // The server's clock goes as fast as the game's, however slow the machine is.
  void KeepServersTime() {
    // Passes on just what has been gained since the last call. If the game's clock stood at 10
    // when the fixture was made, passed begins at 10; after 100 real seconds and with the clock at
    // 400, ahead is 300 and the account passes 290, which is 390 played less 100 waited.
    const std::chrono::duration<double> waited = std::chrono::steady_clock::now() - began;
    const long ahead = std::lround(Time::real_now - waited.count());
    server.Visit([&](auto& account) { account.Pass(ahead - std::exchange(passed, ahead)); });
  }

  // Touches it if it can be touched within a moment.
  static bool Try(const std::function<Ref<SceneObject>()>& find, double patience = 1) {
    // A touch needs the same place in two looks running, since a widget that is still sliding
    // would be missed. With no steady place before patience runs out, nothing is touched and the
    // answer is false, which many callers take as "not there now".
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
    // The button alone is not enough: a lesson that is shown could still take the touch.
    const auto home = [] {
      return !TeachingUI::instance->shown() && UIEvents::PlaceOf(SceneObject::Find("Button - OnClickedBtnPlay"));
    };
    return Until([&] {
      // One round hears out the lesson, then waits a second in case another comes up, and only
      // then judges where he is. It touches one thing at most before it looks again, because any
      // touch may open something new.
      EXPECT_EQ(Learn([] { return !TeachingUI::instance->shown(); }), "");
      Wait(1);
      if (home()) return true;
      if (Follow()) return false;
      for (const char* way : {"Button - OnClick_CloseWindows", "Button - OnClick_CloseStageFightPrepare",
                              "Button - OnClickReturnMain", "Button - HideMenu", "Button - OnClose"}) {
        if (Try(way, 0.1)) break;
      }
      return false;
    });
  }

  // ---- What the house gives

  // Each lies at the end of a way from the lobby; none is the end.
  static void Take(const std::function<std::vector<std::string>()>& next) {
    // After each gift next reads the data again and names the following one, so it must return an
    // empty way once nothing is due. The limit of 20 ends the loop if a touch leaves the data as
    // it was. The first button that can't be touched ends the whole round of gifts.
    for (int gifts = 0; gifts < 20; ++gifts) {
      const auto way = next();
      const auto touch = [](const auto& button) { return Try(button, 3); };
      if (way.empty() || !GoHome() || !std::ranges::all_of(way, touch)) return;
    }
  }
  static void TakeRewards() {
    Take([]() -> std::vector<std::string> {
      // Only the first mission that is met and not yet paid out is returned; Take asks again for
      // the next. Group 3 on day 2, with order 1 and condition 4, gives "buttonDay 2", "Mission-3"
      // and "Condition-1-4/btnGoTo".
      for (const auto& mission : GetAllNewbieMissionListByDay()) {
        if (!mission->m_condition_flag || mission->m_already_got_rewards) continue;
        const auto group = std::to_string(mission->mission_group);
        return {"Button - OnClickNewbieMission", Join("", "buttonDay ", mission->day_id), "Mission-" + group,
                Join("-", "Condition", mission->mission_order, mission->mission_condition) + "/btnGoTo"};
      }
      return {};
    });
    Take([]() -> std::vector<std::string> {
      for (const auto& [key, mission] : m_daily_mission_data_dict) {
        // A mission without a record is passed over, and so is one that is closed today, outside
        // its window, short of its condition or above the team's level.
        const auto record = Lookup(m_daily_mission_record_dict, key);
        const bool open = record && record->flag != 1 && OpensToday(*mission) && GetDailyMissionWindow(*mission) == 0;
        if (!open || record->cur_value < record->condition || team_level() < mission->team_lv_limit) continue;
        return {"Button - OnClickMissions",
                Join("-", "Mission", mission->mission_type, mission->order) + "/m_ButtonObj"};
      }
      return {};
    });
    Take([]() -> std::vector<std::string> {
      const auto is_reached = [](const auto& step) { return step->m_condition_flag && !step->m_already_got_rewards; };
      if (std::ranges::none_of(GetAccountAchievementValues(), is_reached)) return {};
      return {"Button - OnClickMissions", "Tab - Achievement", "m_NodeAchieveGrid/Button- receive"};
    });
  }

  // Whoever is free, and those up to the guest of five folds whom the screen promises.
  static void Draw() {
    Take([]() -> std::vector<std::string> {
      // Gold is spent as soon as it pays for one guest. Money is held back until it covers all
      // draws up to the promised one: at a price of 100 with 4 to go he needs 400, and with 399 he
      // draws nothing unless a free draw is ready.
      const int guest = GetGameCostData("draw_card_once")->_value, find = GetGameCostData("draw_item_once")->_value;
      if (GetAccountResource("free_gold_draw") > 0 || game_gold() >= guest) {
        return {"Tickets/Sprite", "Button - OnClickSummon_3_1"};
      }
      const bool is_free =
          GetAccountResource("free_money_draw") > 0 && AppNetworkSystem::GetTimerSeconds("free_money_draw") == 0;
      if (!is_free && game_money() < find * GetNextGoldCardCount()) return {};
      return {"Tickets/Sprite", "Button - OnClickSummon_1_1"};
    });
  }

  // ---- His heroes

  static std::vector<std::string> Team() {
    // Sorted by level from the lowest, which Raise and RaiseOne rely on: the first is the one
    // furthest behind, and back() is the highest. Empty seats hold "0" and must go before the
    // sort, which looks up a hero for each entry.
    const auto& team = *GetFightTeam(TEAM_TYPE::STAGE_TEAM);
    std::vector<std::string> sns{team.main_sn_1, team.main_sn_2, team.main_sn_3, team.sub_sn_1, team.sub_sn_2};
    std::erase(sns, "0");
    std::ranges::sort(sns, {}, [](const auto& sn) { return GetChar(sn)->level; });
    return sns;
  }
  // The best of those who are left take the free places.
  static void FillTeam() {
    const auto team = Team();
    std::vector<Row<t_account_warehouse_char>> heroes;
    for (const auto& hero : GetWareHouseChars_List()) {
      if (std::ranges::find(team, hero->sn) == team.end()) heroes.push_back(hero);
    }
    // By rank first; fight points decide between equals.
    std::ranges::sort(heroes, std::greater(),
                      [](const auto& hero) { return std::pair(hero->rank, hero->fight_points); });
    if (team.size() == 5 || heroes.empty() || !GoHome() || !Try("Team/Sprite", 5)) return;
    Wait(1);
    // With 3 in the team and 4 others free, min(4, 2) seats the best two. The list is looked up
    // again for each of them, so that no cells from before the last touch are used.
    for (std::size_t i = 0; i < std::min(heroes.size(), 5 - team.size()); ++i) {
      const auto list = SceneObject::FindComponent<TeamMemberListMgr>();
      for (const auto& cell : list->customGrid->object().children()) {
        if (cell->name.ends_with(heroes[i]->sn)) Try([&] { return cell->FindChild("charInfoUnit"); }, 3);
      }
    }
    Try("Button - OnClickReturnMain");
  }

  // Null while the list is not there or has no cell for this hero; Open asks again until its
  // patience ends.
  static Ref<SceneObject> CardOf(const std::string& sn) {
    const auto list = SceneObject::FindComponent<CharListMenuUIManager>();
    if (!list) return nullptr;
    for (const auto& cell : list->gridTeamCharacter->cells()) {
      if (cell->name.ends_with(sn)) return cell;
    }
    return nullptr;
  }
  static void Open(const std::string& sn) {
    ASSERT_TRUE(Until([&] {  // a lesson may come between
      return GoHome() && Try("Heroes/Sprite", 5) && Try([&] { return CardOf(sn); }, 5);
    })) << sn;
    Wait(1);
  }
  // Team() is read once, so the order stays as it was even when levels change on the way. Whoever
  // can neither gain a level nor find better gear is skipped, and then his strength, stars and
  // skills are not looked at either.
  static void Raise() {
    for (const auto& sn : Team()) {  // who is behind comes first
      const auto hero = GetChar(sn);
      if (!CanLearn(*hero) && !Lacks(*hero)) continue;
      Open(sn);
      RaiseOne(hero);
    }
    ASSERT_TRUE(GoHome());
  }
  static bool CanLearn(const t_account_warehouse_char& hero) {
    return CharHeroExpUI::HasRoom(hero) &&
           CharHeroExpUI::CostOf(hero, hero.level + 1) <= GetAccountResource("hero_exp");
  }
  static bool Lacks(const t_account_warehouse_char& hero) {
    return CheckChallengeStageUnlock() && std::ranges::any_of(std::array{0, 1, 2}, [&](int kind) {
             return CheckBetterEquipExist(GetWearEquipTypes()[kind], hero.sn);
           });
  }
  static void RaiseOne(const Row<t_account_warehouse_char>& hero) {
    // The mark is set before he learns, so nobody gets more than one level above it. With a best
    // of 12, a hero of level 10 may reach 13, if the experience lasts; the best himself gains one
    // level at most.
    const int best = GetChar(Team().back())->level;
    while (hero->level <= best && CanLearn(*hero)) {
      Try("CharHeroExpUP");
      if (!Try("btnPlusOne")) break;
      // The loop reads hero->level again right after this, so the new level needs time to arrive.
      Wait(2);
    }
    // Short patience, as the panel is open only if the loop above has run.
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
      if (CheckBetterEquipExist(GetWearEquipTypes()[kind], hero->sn) && Try(kPlaces[kind])) Dress();
    }
    if (hero->level < CharSkillInfoUnit::LevelGap()) return;
    Try("detailTabs 2");
    for (int skill = 0; skill < 3; ++skill) {
      const auto level = [&] { return hero->spell_lvs[skill]; };
      const auto button = "skills " + std::to_string(skill + 1) + "/root/Btn - SpellUp";
      // Goes on while the last touch has raised the skill, up to one below the hero's level. For a
      // hero of level 10, a skill at 8 becomes 9 and stops; if a touch changes nothing, before
      // equals level() and the loop ends. A skill at 0 is not entered at all.
      for (int before = 0; before != level() && level() < hero->level - 1;) {
        before = level();
        const int price = m_spell_up_money_data.at(hero->rank)->data_dict.at(before)->money;
        if (GetAccountResource("spell_points") > 0 && game_money() >= price) Try(button, 0.3);
      }
    }
  }
  // In the best that lies there.
  static void Dress() {
    Ref<SceneObject> best;
    // Starts below zero so that gear worth 0 points still counts. Between equals the first cell
    // wins, and gear that another hero wears is left with him.
    int most = -1;
    const auto window = SceneObject::FindComponent<RoleInfoSystem_Equip>();
    for (const auto& cell : window->nodeWearEquipWindow->GetComponentsInChildren<WearEquipInterface>()) {
      const auto gear = cell->data() && cell->object().active() ? cell->data()->m_equip_data : nullptr;
      if (!gear || gear->equip_char_sn != "0" || gear->fight_points <= most) continue;
      most = gear->fight_points;
      best = &cell->object();
    }
    if (Try([&] { return best; })) Try("btnWearEquip");
  }
  // In the order of GetWearEquipTypes(): RaiseOne and Sharpen use one index for both.
  static constexpr std::array kPlaces{"0-Weapon", "1-Armor", "2-Acc"};

  // What they wear, as far as it goes. He holds the hammer down.
  static void Sharpen() {
    constexpr int kWorkbench = 102;
    if (team_level() < GetUnlockLevel(kWorkbench)) return;
    for (const auto& sn : Team()) {
      for (int kind = 0; kind < 3; ++kind) {
        const int type = GetWearEquipTypes()[kind];
        const auto gear = GetEquip(GetSingleEquipSn(sn, type), type);
        // The purse is looked at for each piece, since the one before has cost something. At team
        // level 15, gear of level 13 is still worked on and gear of level 14 is left.
        if (!gear || gear->equip_level >= team_level() - 1 || game_money() < 1000) continue;
        Open(sn);
        if (!Try(kPlaces[kind]) || !Try("btnGoToFunction 1")) continue;
        const auto hammer = [] { return UIEvents::PlaceOf(SceneObject::Find("nodeBtnStrengthen")); };
        if (!Until([&] { return hammer().has_value(); })) return;
        Wait(1);
        // Asked for again after the pause, because the button may have moved since it first
        // appeared.
        const auto place = *hammer();
        // Sent by hand, so that 2.5 seconds lie between the beginning and the end of the touch.
        // Both need the same finger and place.
        Input::Send({0, place, TouchPhase::kBegan});
        Wait(2.5);
        Input::Send({0, place, TouchPhase::kEnded});
        Wait(2);
      }
    }
  }

  // A lesson on the way may lead him itself.
  static bool Enter(int chapter, int stage) {
    const bool is_back = chapter > 100;
    const std::string number = std::to_string(chapter);
    // From the last step back to the first: each round touches the first one within reach, so he
    // gets on from whatever screen he is on. Chapter 101, stage 1 gives "Stage-101_01_1" and
    // "m_ChallengeMapTown-101/Town".
    std::vector<std::string> ways{
        "Button - ReadyToFight", "Button - OnClick_EnterFight", "Stage-" + number + "_0" + std::to_string(stage) + "_1",
        (is_back ? "m_ChallengeMapTown-" : "m_MapTown-") + number + "/Town", "Button - OnClickedBtnPlay"};
    // While the map turns over, a finger may fall on its front.
    if (is_back) ways.insert(ways.end(), {"m_MapUI 1/Button - Back", "Button - OnClickReturn"});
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
  // Whoever has fallen counts as 0 and still adds to the full amount: 50 of 100, -20 of 100 and
  // 100 of 200 make 150 of 400, or 0.375. The team must not be empty.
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
    // Tapped at once wherever a place is found, without the wait for a steady place that Try would
    // add; the fight goes on meanwhile.
    for (const char* help : {"m_SkillBtns 1", "m_SkillBtns 2", "m_SkillBtns 3", "m_PowerUI", "m_SubSkillBtns 1",
                             "m_SubSkillBtns 2", "m_CallFriendButton"}) {
      if (const auto place = UIEvents::PlaceOf(SceneObject::Find(help))) Tap(*place);
    }
    const auto fight = StageCharSystem::instance;  // meanwhile it may be over
    const auto leader = fight ? fight->m_roster.GetCharDataByTransform(fight->m_roster.GetPlayer(0)) : nullptr;
    if (leader && leader->CurrentHpRatio() < 0.3f) Try("m_MemberBtn 2", 0.1);
  }
  static Course Fight(int chapter, int stage) {
    // A win is told by the count having grown, so a stage that was won before can be fought again
    // and still be judged.
    const int wins = Wins(chapter, stage);
    const double begin = Time::now;
    Course course;
    std::vector<Row<CharData>> team;
    Ref<StageCharSystem> block;  // some stages have two, each with a scene of its own
    while (Scenes::Active() != "Lobby") {
      Wait(0.25);
      const auto fight = StageCharSystem::instance;
      if (!fight) continue;
      // The team is noted when a block begins to play, not at each look, so a hero whom the roster
      // drops later still weighs in the health that is left.
      if (fight != block && fight->IsGamePlaying()) {
        block = fight;
        team.clear();
        for (const auto& hero : fight->m_roster.m_curr_players)
          team.push_back(fight->m_roster.GetCharDataByTransform(hero));
      }
      const auto story = SceneObject::FindComponent<StoryUI>();
      const bool listens = (story && story->object().active()) || TeachingUI::instance->shown();
      // Measured and steered only while an enemy stands and nobody speaks. Otherwise touches go to
      // the lesson, story or prize, or else to the button that confirms.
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

  const std::chrono::steady_clock::time_point began = std::chrono::steady_clock::now();
  // The clock need not stand at 0 when the fixture is made; what it shows then must not be passed
  // on to the server.
  long passed = std::lround(Time::real_now);
};

// The prefix keeps it out of ordinary runs, so it has to be asked for.
TEST_F(FirstDays, DISABLED_WinsTwoChapters) {
  Scenes::Load("AppSplashUI");
  ASSERT_TRUE(LogIn());
  ASSERT_EQ(Learn([] { return TeachingManager::IsTeached(TeachingDef::FINISH); }), "");
  std::printf("stage | result | seconds | health left | might | advised | team level | Coppers | Lessons | Breath\n");
  int fights = 0, needed = 0;  // might, after a defeat
  // Counts both chapters through: 7 is chapter 2, stage 2. It rises only here, when the log shows
  // a win, so stages already won in the lessons are passed over without a fight.
  for (int next = 0; next < 12;) {
    if (Wins(1 + next / 6, 1 + next % 6) > 0) {
      ++next;
      continue;
    }
    ASSERT_LT(++fights, 60) << "he is stuck";
    KeepServersTime();
    // The order matters: rewards pay for the draws, drawn guests fill the seats, and only who is
    // seated gets raised.
    TakeRewards();
    Draw();
    FillTeam();
    Raise();
    if (needed > 0) Sharpen();
    const int might = FightPoint::GetStageTeamFightPoints();
    // Too weak after a defeat, he repeats the stage before: with next at 5 he fights 1-5 again
    // instead of 1-6.
    const int number = might < needed ? next - 1 : next;
    int chapter = 1 + number / 6, stage = 1 + number % 6;
    constexpr int kBack = 101;  // the first win there brings places for gear
    const bool is_open = GetAccountStageLog(kBack, 1, 1) && team_level() >= GetUnlockLevel(1002);
    // He dares it with four fifths of the advised might: for 1000 he needs 800, since 799 * 5 / 4
    // is 998 in whole numbers.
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
    // Shows the line at once, as the whole run takes minutes.
    std::fflush(stdout);
    if (course.won) continue;
    EXPECT_EQ(stage, 6) << "only bosses are hard";
    // Asks for a twentieth more than what has just failed: 1000 makes 1050. Multiplying comes
    // first, because 21 / 20 alone would be 1. A win does not reset it, so after his first defeat
    // he keeps sharpening.
    needed = might * 21 / 20;
  }
}

}  // namespace
