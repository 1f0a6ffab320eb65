// Each kind of fight begins, ends and leads back by touches, also when the server is silent or the player gives up.
#include "engine/core/Log.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UITapArea.h"
#include "game/app/GameGlobalVariables.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/ai/ArpgAI_Process.h"
#include "game/battle/hud/FightOptionUIManager.h"
#include "game/battle/stage/AppNetworkSystem_fights.h"
#include "game/battle/stage/StageJsonManager.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_escort.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/net/AppNetworkSystem_arenas.h"
#include "game/net/operations/escort.h"
#include "game/net/operations/escort_guard.h"
#include "game/net/operations/escort_rob.h"
#include "game/net/operations/team_stages.h"
#include "peer/rules/arena.h"
#include "tests/battle/Stages.h"

namespace {

using namespace AppNetworkSystem;
using namespace GameDataSystem;

// One kind of fight as a row of data, so that the same steps can run over a whole table. begin has
// to see to it that exactly one answer lands in caller.told, because Start counts them.
struct Mode {
  const char* name;
  GameMode mode;
  int chapter, stage;
  std::function<void(_OnResponseCallback)> begin;
  // Handlers whose answers a test may spoil at the start and at the end. The rows of LongOne leave
  // both null, so they suit only a test that spoils nothing.
  const char *start, *end;  // what the server is told
};

// In three shares: fights take their time.
class Modes : public Stages, public testing::WithParamInterface<int> {
 protected:
  void SetUp() override {
    Stages::SetUp();
    UIRoot::SetPixels({1280, 720});
    GameGlobalVariables::s_lessons = false;  // nor do the boards with each day's presents open by themselves
    Visit([this](auto& account) { rival = peer::Rival(account, 0).guid; });
    // The client needs these rows before the table is built: boss, floor and room are read here in
    // SetUp, not when a fight begins. A new kind of fight whose numbers come from the server needs
    // its handler in this list.
    for (const auto* rows : {"ServerTimeSyncHandler", "GetMarketShopDataHandler", "GetAccountForceDataHandler",
                             "PVPB_GetMyData_Handler", "GetAccountAdventureDataHandler", "PVPC_GetStageDef_Handler",
                             "PVPC_GetData_Handler", "GetEventStageDailyBossDataHandler"}) {
      Ask(rows);
    }
    Ask<TS_CreateRoomHandler>([](auto& r) { r.type = 1, r.cid = "Char_QVMB0004"; });
    own::m_team_stage_now_room_data = m_team_stage_room_data.at(1);
    for (const auto& item : GetItemDefList()) {
      if (item->sub_type == ITEM_TYPE::ARTIFACT_PIECE) own::m_pvp_af_now_artifact_piece_id = item->guid;
    }
    m_pvp_af_fight_mode = 1;

    using enum GameMode;
    const int boss = m_daily_boss_data->boss_stage_id;
    // The count of records serves as the id of the floor: 3 records give the row with id 3. boss,
    // floor and room are copied into the lambdas below, which run after these locals are gone.
    const auto floor = GetPVPC_StageDataById(static_cast<int>(m_pvpc_stage_records.size()));
    const auto room = m_team_stage_now_room_data->room_id;
    all = {
        {"campaign", STAGE_MODE, 1, 1, [](auto told) { PlayStageStart(1, 1, 1, 1, "0", "0", told); },
         "PlayStageStartHandler", "PlayStageEndHandler"},
        {"event", EVENT_MODE, 301, 1, [](auto told) { PlayEventStageStart(301, 1, 1, "0", "0", told); },
         "PlayEventStageStartHandler", "PlayEventStageEndHandler"},
        {"boss of the day", DAILY_BOSS_MODE, 200, boss,
         [=](auto told) { PlayEventDailyBossStart(200, boss, 1, "0", "0", told); }, "PlayDailyBossStartHandler",
         "PlayDailyBossEndHandler"},
        {"stranger", ADV_MODE, 510, 1,
         [](auto told) {
           PrepareStage(510, 1, 1);
           PlayAdvStageStart("4", 1, told);
         },
         "PlayAdvStageStartHandler", "PlayAdvStageEndHandler"},
        {"lord", LORD_MODE, 500, 1,
         [](auto told) {
           StageJsonManager::PreLoadStageBlocksJson(500, 1, 1, {});
           PlayChapterLordStart(500, 1, "0", "0", told);
         },
         "PlayChapterLordStartHandler", "PlayChapterLordEndHandler"},
        {"cellar", FORCE_DUNGEON, 700, 1, [](auto told) { PlayForceStageStart(700, 1, 1, told); },
         "PlayForceStageStartHandler", "PlayForceStageEndHandler"},
        {"supper", TEAM_STAGE_MODE, 310, 1,
         [=](auto told) {
           // The request for this fight carries the room alone, without chapter or stage, so the
           // stage is chosen and its blocks are loaded beforehand.
           CacheCurrentSelectedStage(310, 1, 1);
           StageJsonManager::PreLoadStageBlocksJson(310, 1, 1, {});
           PlayTeamStageStart(room, told);
         },
         "PlayTeamStageStartHandler", "PlayTeamStageEndHandler"},
        {"arena", PVPB_MODE, 901, 1,
         [this](auto told) {
           server.Visit([this](auto& account) { peer::ExpectRevenge(account, rival); });
           own::m_pvpb_opponent_team = MakeRow(t_account_team(rival, 0));
           PVPB_GetOpponentCharData(rival, "0", told);
         },
         "PVPB_GetOpponentCharData_Handler", "PVPB_SaveMatchResult_Handler"},
        {"tower", EXPEDITION_MODE, floor->chapter_id, floor->stage_id,
         [=](auto told) {
           PVPC_GetOpponentCharData(floor->pvpc_stage_id);
           PVPC_StartMatch(floor->pvpc_stage_id, told);
         },
         "PVPC_StartMatch_Handler", "PVPC_SaveFightResult_Handler"},
        {"raid", ARTIFACT_MODE, 901, 1,
         [=, this](auto told) {
           const int piece = m_pvp_af_now_artifact_piece_id;
           PVP_AF_GetOpponentCharData(std::vector{rival}, piece);
           // The answer about the teams must be in before the next line reads its entry, since
           // at() throws on a missing key. told goes to the second request alone, so Start still
           // counts one answer.
           Finish();
           own::m_pvp_af_now_opponent_team = m_pvp_af_opponent_teams.at(piece).at(rival);
           PVP_AF_StartMatch(rival, 1, told);
         },
         "PVP_AF_StartMatch_Handler", "PVP_AF_SaveMatchResult_Handler"},
    };
    // Keeps the rows whose position leaves the remainder GetParam() when divided by 3. Of the ten
    // rows share 0 gets positions 0, 3, 6 and 9 (campaign, stranger, supper, raid), share 1 gets
    // 1, 4 and 7, share 2 gets 2, 5 and 8. number is captured by reference, so the count goes on
    // even if the algorithm copies the predicate.
    int number = 0;
    std::erase_if(all, [&](const Mode&) { return number++ % 3 != GetParam(); });
  }

  // What is won there takes a whole evening: tests of their own fight it out.
  Mode LongOne() {
    const auto send_team = [](auto& r) {
      r.mode = 1;
      r.account_team_data = WriteJson(*GetFightTeam(TEAM_TYPE::STAGE_TEAM));
    };
    // These rows ignore the callback they are handed and let Tell put down the final code as the
    // one answer. GetParam() is the index into them, so their number has to match the number of
    // shares.
    const std::array<Mode, 3> ones{{
        {"cart", GameMode::CART_MODE, 401, 1,
         [=, this](auto) {
           SetupEscortFightTeam(TEAM_TYPE::ESCORT_GUARD_TEAM);
           Ask<AccountEscortGuardTeamHandler>(send_team);
           own::m_escort_guard_path_id = 1;
           own::m_escort_guard_cart_id = Ask<SelectEscortGuardPathHandler>([](auto& r) { r.path_id = 1; });
           BeginEscortGuard(9);
           Tell(PrepareStage(401, 1, 1));
         }},
        {"robbery", GameMode::DUAL_MODE, 402, 1,
         [=, this](auto) {
           SetupEscortFightTeam(TEAM_TYPE::ESCORT_ROB_TEAM);
           Ask<AccountEscortRobTeamHandler>(send_team);
           Ask<RefreshEscortRobCartHandler>([](auto& r) { r.cost_gold = 0; });
           Ask<GetEscortRobedTeamHandler>([](auto& r) { r.robed_guid = m_escort_robed_string_data[0]; });
           Tell(PrepareStage(402, 1, 1));
         }},
        {"war", GameMode::FORCE_WAR, 903, 1,
         [this](auto) {
           // The clock is moved on the server's side first; the sync then brings the client to the
           // same time before a match is asked for.
           Visit([](auto& account) { account.SetClock("2024-01-02 20:15:00"); });  // his force has no bonus
           Ask("ServerTimeSyncHandler");
           Tell(Ask("GVG_FightMatchHandler"));
         }},
    }};
    return ones.at(GetParam());
  }

  void Tell(int code) { caller.told = {{nullptr, code, ""}}; }

  // What the server says to it.
  int Start(const Mode& fight) {
    // Answers to the fight before would be counted again, so they go first. A negative code is a
    // refusal, zero or more is consent; -1 also stands for no answer at all, which makes Begin
    // stop there.
    caller.told.clear();
    fight.begin(caller.Call());
    Finish();
    EXPECT_EQ(caller.told.size(), 1u);
    return caller.told.empty() ? -1 : caller.told[0].code;
  }
  void Begin(const Mode& fight) {
    // ASSERT_GE leaves just this helper, not the test. That is why callers look at
    // HasFatalFailure() straight afterwards; otherwise they would go on with a fight that was not
    // entered.
    ASSERT_GE(Start(fight), 0);
    Into(fight);
  }
  static void Into(const Mode& fight) {
    // Raid and arena both use chapter 901, stage 1, so the place doesn't tell them apart. The mode
    // is set and locked ahead of Enter, and the check below shows whether it has lasted.
    if (fight.mode == GameMode::ARTIFACT_MODE) {  // on the arena's ground
      GameGlobalMode::SetupGameMode(fight.mode, 1);
      GameGlobalMode::Lock();
    }
    Enter(fight.mode, fight.chapter, fight.stage);
    EXPECT_EQ(GameGlobalMode::GetGameMode(), fight.mode);
  }
  // Nobody of the others is left.
  void Win() {
    // One blow need not end the fight, so it is repeated each half second until the fight is
    // decided. instance is asked first because the manager may be gone after Run.
    while (StageCharSystem::instance && Manager().IsGamePlaying()) {
      Manager().SetAllEnemyDead();
      Run(0.5);
    }
  }
  void Lose() {
    while (StageCharSystem::instance && Manager().IsGamePlaying()) {
      for (const auto& hero : StageCharSystem::Fighters(Manager().m_roster.m_PlayersOnStage))
        Manager().SetTargetDead(hero);
      Run(0.5);
    }
  }
  // Touches what leads on, until the fight is left.
  static void Leave() {
    // At most 60 rounds of half a second, with one touch at most in each. Finish lets waiting
    // answers come in before a button is looked for. If the rounds run out, the expectation below
    // reports it.
    for (int i = 0; i < 60 && StageCharSystem::instance; ++i) {
      Run(0.5);
      Finish();
      if (!StageCharSystem::instance) break;  // the lobby has such buttons, too
      if (const auto button = WayOn()) Tap(*UIEvents::PlaceOf(button));
    }
    EXPECT_FALSE(StageCharSystem::instance);
    EXPECT_TRUE(Until([] { return MenuManager::instance && MenuManager::instance->instantiateFinished(); }));
  }
  static Ref<SceneObject> WayOn() {
    for (const auto& root : SceneObject::Roots()) {
      for (const auto& area : root->GetComponentsInChildren<UITapArea>()) {
        const std::string& name = area->object().name;
        for (const auto* leads_on : {"Commit", "Confirm", "Return"}) {
          if (name.find(leads_on) != std::string::npos && UIEvents::PlaceOf(&area->object())) return &area->object();
        }
      }
    }
    return nullptr;
  }
  // But for what refills with time: the game's clock runs faster here than the server's.
  static std::string Known() {
    // Makes a text to be compared before and after a login. The refilling amounts are 0 while it
    // is made and are put back afterwards: 40 game_ap appear as 0 in it and are 40 again at the
    // end. The way back relies on amounts having the order of refilling.
    UpdateStateByEditTeam();
    const auto refilling = {"game_ap", "spell_points", "blood_books"};
    std::vector<int> amounts;
    for (const auto* name : refilling) {
      amounts.push_back(GetAccountResource(name));
      SetAccountResource(name, 0);
    }
    const auto held = Held();
    for (auto amount = amounts.begin(); const auto* name : refilling) SetAccountResource(name, *amount++);
    return held;
  }
  // How strong everybody is, what he is minded to do, and whether his bar stays when a bout is over.
  static std::string Sides() {
    std::string text = Join(" ", "bars", GameGlobalMode::m_bTurnOffDamageCamera ? "go" : "stay");
    for (const auto* side : {&Manager().m_roster.m_curr_players, &Manager().m_roster.m_EnemiesOnStage}) {
      for (const auto& fighter : *side) {
        const auto record = Manager().m_roster.GetCharDataByTransform(fighter);
        text += "\n" + Join(" ", record->m_id, record->HP(), record->m_atk_final,
                            fighter->GetComponent<ArpgAI_Process>()->m_roadmap_name);
      }
    }
    return text;
  }
  void WatchLog() {
    AddLogListener({&caller, [](LogKind kind, const std::string& text) {
                      if (kind >= LogKind::kError) ADD_FAILURE() << text;
                    }});
  }
  std::vector<Mode> all;
  std::string rival;
  bool at_home = true;
};

TEST_P(Modes, BeginEndAndLeadBack) {
  WatchLog();
  for (const Mode& fight : all) {
    SCOPED_TRACE(fight.name);
    Begin(fight);
    if (HasFatalFailure()) return;
    Win();
    Leave();
    EXPECT_TRUE(boxes.empty()) << "the server has believed it";
    // What the client has worked out by itself is noted before the login brings the account anew.
    // Equal texts mean that both sides have reckoned the same winnings and costs.
    const auto told = Known();
    LogIn();
    EXPECT_EQ(told, Known());
    boxes.clear();
  }
}

TEST_P(Modes, CanBeLost) {
  WatchLog();
  for (const Mode& fight : all) {
    SCOPED_TRACE(fight.name);
    Begin(fight);
    if (HasFatalFailure()) return;
    Lose();
    Leave();
    EXPECT_TRUE(boxes.empty());
    const auto told = Known();
    LogIn();
    EXPECT_EQ(told, Known());
  }
}

TEST_P(Modes, LeadBackWhenNobodyHearsOfTheEnd) {
  for (const Mode& fight : all) {
    SCOPED_TRACE(fight.name);
    Begin(fight);
    if (HasFatalFailure()) return;
    // Spoiled after Begin and before Win, as the end is reported once the fight is decided. The
    // player gets a single box and still comes home; the login prepares the account for the next
    // row.
    server.Spoil(fight.end, peer::Fault::kBrokenOff);
    Win();
    Leave();
    EXPECT_EQ(boxes.size(), 1u);
    boxes.clear();
    LogIn();
  }
}

TEST_P(Modes, CanBeRefusedAndGivenUp) {
  WatchLog();
  Listen(
      &caller, Event::MAIN_MENU_HIDE, [this](GameEvent&) { at_home = false; }, true);
  for (const Mode& fight : all) {
    SCOPED_TRACE(fight.name);
    const auto before = Known();
    // This spoils one answer: the Begin further down asks the same handler and has to succeed. A
    // refused start must leave what the player holds as it was.
    server.Spoil(fight.start, peer::Fault::kRefusal);
    EXPECT_LT(Start(fight), 0);
    EXPECT_EQ(boxes.size(), 1u);
    EXPECT_EQ(before, Known());
    boxes.clear();

    Begin(fight);
    if (HasFatalFailure()) return;
    Run(1);
    // Set as late as this so that a menu hidden on the way into the fight doesn't count. It has to
    // be hidden after giving up, when he is led back.
    at_home = true;
    dispatchEvent(Event::GAME_GIVE_UP);
    Leave();
    EXPECT_TRUE(Until([&] { return !at_home; })) << "he is where he came from";
    const auto told = Known();
    LogIn();
    EXPECT_EQ(told, Known());
    EXPECT_TRUE(boxes.empty());
  }
}

// What the player did before is no part of a fight.
TEST_P(Modes, BeginAsIfTheyWereTheFirst) {
  all.push_back(LongOne());
  for (const Mode& fight : all) {
    SCOPED_TRACE(fight.name);
    // 7777 marks rewards left over from earlier; a fight with IsPveMode() must have cleared the
    // mark from both boxes by the time it has begun.
    own::m_fight_stage_reward_money_box = own::m_fight_stage_reward_item_box =
        std::vector{7777};                         // of a stage that was lost
    SetupCurrentFightTeam(TEAM_TYPE::STAGE_TEAM);  // all teams have its heroes
    Begin(fight);
    if (HasFatalFailure()) return;
    const auto first = Sides();
    if (GameGlobalMode::IsPveMode()) {
      EXPECT_EQ(std::ranges::count(m_fight_stage_reward_money_box, 7777), 0);
      EXPECT_EQ(std::ranges::count(m_fight_stage_reward_item_box, 7777), 0);
    }
    dispatchEvent(Event::GAME_PAUSE);
    SceneObject::FindComponent<FightOptionUIManager>()->OnClick_ReturnGame();
    EXPECT_EQ(Sides(), first) << "after a pause";
    dispatchEvent(Event::GAME_GIVE_UP);
    Leave();

    // The second entry starts from state that was upset on purpose: an empty team, the lock off
    // and the flag for the bars at a given value. Into asks the server nothing, so entering alone
    // has to bring back the same strengths and roadmaps.
    own::m_curr_fight_team = MakeRow<t_account_team>();  // some screen has looked at another team
    GameGlobalMode::m_bTurnOffDamageCamera = GameGlobalMode::m_lock_flag = false;
    if (fight.mode == GameMode::DUAL_MODE) GameGlobalMode::m_bTurnOffDamageCamera = true;
    Into(fight);
    EXPECT_EQ(Sides(), first);
    dispatchEvent(Event::GAME_GIVE_UP);
    Leave();
  }
}

// The upper bound is excluded, so the shares are 0, 1 and 2. The same 3 stands in the remainder in
// SetUp and in the size of the array in LongOne; change them together.
INSTANTIATE_TEST_SUITE_P(Share, Modes, testing::Range(0, 3));

using Climb = Stages;

TEST_F(Climb, GoesOnWithTheWoundsOfTheLastFloor) {
  for (const auto* rows : {"PVPC_GetStageDef_Handler", "PVPC_GetData_Handler"}) Ask(rows);
  const auto floor = GetPVPC_StageDataById(static_cast<int>(m_pvpc_stage_records.size()));
  PVPC_GetOpponentCharData(floor->pvpc_stage_id);
  Finish();
  const auto team = GetFightTeam(TEAM_TYPE::PVPC_TEAM);
  GetChar(team->main_sn_1)->strengthen = 7;  // from then on all with him have more health
  const std::string& sn = team->main_sn_2;
  own::m_pvpc_my_warehouse_char_dict[sn] = MakeRow(t_pvp_c_warehouse_char{.char_sn = sn, .char_hp = 1000});
  Enter(GameMode::EXPEDITION_MODE, floor->chapter_id, floor->stage_id);
  const auto hero = Manager().m_roster.GetCharData(1);
  // The bonus of the team lifts HpMaxFinal() above the stored maximum, yet the 1000 points carried
  // over must come through unscaled.
  EXPECT_GT(hero->HpMaxFinal(), hero->m_hp_max_final);
  EXPECT_EQ(hero->HP(), 1000);
}

TEST_F(Climb, IsNoSafePlaceToTryAFloorAgainAndAgain) {
  for (const auto* rows : {"PVPC_GetStageDef_Handler", "PVPC_GetData_Handler"}) Ask(rows);
  const auto floor = GetPVPC_StageDataById(static_cast<int>(m_pvpc_stage_records.size()));
  PVPC_GetOpponentCharData(floor->pvpc_stage_id);
  PVPC_StartMatch(floor->pvpc_stage_id);
  Finish();
  Enter(GameMode::EXPEDITION_MODE, floor->chapter_id, floor->stage_id);
  Manager().m_roster.GetCharData(0)->SetHp(500);
  dispatchEvent(Event::GAME_GIVE_UP);
  Finish();
  // The client's copy is thrown away and asked for again, so 500 can come only from the server:
  // giving up has to report the wound, too.
  own::m_pvpc_my_warehouse_char_dict.clear();
  Ask("PVPC_GetMyWarehouseCharData_Handler");
  EXPECT_EQ(m_pvpc_my_warehouse_char_dict.at(GetFightTeam(TEAM_TYPE::PVPC_TEAM)->main_sn_1)->char_hp, 500);
}

}  // namespace
