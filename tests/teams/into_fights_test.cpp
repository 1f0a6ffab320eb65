// Into each kind of fight by touches: with questions that are refused on the way, and without a leader.
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/forces/GameEventDef_forces.h"
#include "game/teams/GameEventDef_teams.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/GameUISystem.h"
#include "game/ui/MenuManager.h"
#include "tests/peer/Touched.h"

namespace {

using namespace GameDataSystem;

// One way into a fight: the scenes it needs, the event that opens the first screen with its data,
// and the names to press in order until the fight is loaded. The team is the one that goes; the
// tests also use it to tell the kinds of fight apart.
struct WayIn {
  const char* name;
  std::vector<const char*> scenes;
  EventName screen;
  GameEventData data;
  std::vector<std::string> presses;
  int team = TEAM_TYPE::STAGE_TEAM;

  // googletest finds this function by its argument and prints the name when a case fails, instead
  // of the bytes of the struct.
  friend void PrintTo(const WayIn& way, std::ostream* out) { *out << way.name; }
};

const WayIn kWays[] = {
    {"campaign",
     {"CampaignScene", "TeamsScene"},
     Event::FIGHT_PREPARE_SHOW,
     {.iDataArray = std::vector{1, 1, 1}},
     {"Button - OnClick_EnterFight", "ChooseFriend/Button - ReadyToFight"}},
    {"event",
     {"EventsScene", "TeamsScene"},
     Event::EVENT_STAGE_PREPARE_SHOW,
     {.id = 301},
     {"Button-1", "Button - OnClick_EnterFight", "ChooseFriendForEvent/Button - ReadyToFight"}},
    {"supper",
     {"EventsScene", "TeamStageScene"},
     Event::EVENT_STAGE_PREPARE_SHOW,
     {.id = 310},
     {"Button - OnClickEnterNormal", "Button - OnClickCreateRoom", "Button - OnClick_ShowTeamInfoWindow",
      "Button - OnClick_EnterFight"}},
    {"cellar",
     {"CampaignScene"},
     Event::MAP_MENU_SHOW,
     {.iData = 3},
     {"m_objDungeonMapTown 1", "Button - ReadyPlayForceStage", "TeamMemberCheck"}},
    {"stranger", {"EncountersScene"}, Event::ADVENTURE_MENU_SHOW, {}, {"blueBtnTransform"}},
    {"arena",
     {"ArenasScene"},
     Event::PVPB_MAIN_MENU_SHOW,
     {.bFlag = true},
     {"m_OpponentPlayer 1/Button - Challenge"},
     TEAM_TYPE::PVPB_TEAM},
    {"pagoda",
     {"TowerScene"},
     Event::TOWER_NEXT_STAGE_SHOW,
     {},
     {"Button - OnClickEnterTreasurePrepare", "m_EnterButton"},
     TEAM_TYPE::PVPC_TEAM},
    {"raid", {"ArtifactsScene"}, Event::ARTIFACT_FIGHT_MATCH_SHOW, {}, {"m_Team 3/Button - OnClick_FightOne"}},
    {"cart",
     {"EscortScene"},
     Event::ESCORT_MAIN_MENU_SHOW,
     {},
     {"Button - OnClickGuardEscort", "Button - OnStartEscort", "escortPaths 1",
      "escort_cart/Button - OnClick_StartGuard", "Button - OnClick_EndAugur"},
     TEAM_TYPE::ESCORT_GUARD_TEAM},
    {"robbery",
     {"EscortScene"},
     Event::ESCORT_MAIN_MENU_SHOW,
     {},
     {"Button - OnClickRobEscort", "Button - OnStartEscort", "escort_target/Button - OnClick_StartGuard",
      "Button - OnClick_EndAugur"},
     TEAM_TYPE::ESCORT_ROB_TEAM},
    {"war", {"ForceWarScene"}, Event::FORCE_WAR_SHOW, {}, {"Button - SendFightStandby"}, TEAM_TYPE::FORCE_WAR_TEAM},
};

// They know the way back, and leave the fight itself to others.
class Menus : public MenuManager {
  COMPONENT(Menus, MenuManager)
  void Awake() override { instance = this; }
  // Stays empty so that nothing the base class does in its Start runs here.
  void Start() override {}
};
REGISTER(Menus)

class IntoFights : public Touched, public testing::WithParamInterface<WayIn> {
 protected:
  void SetUp() override {
    Touched::SetUp();
    Visit([](auto& account) { account.SetClock("2024-01-01 20:05:00"); });  // when all doors are open
    SceneObject::Make("menus")->AddComponent<Menus>();
    Begin();
    Listen(&caller, Event::READY_TO_LOAD_STAGE, [this](GameEvent&) { in = true; });
    // This event only counts when bFlag is false, and |= keeps an earlier yes from being undone.
    Listen(&caller, Event::ARTIFACT_FIGHT_QUICK_SHOW, [this](GameEvent& evt) { in |= !evt.bFlag; });
  }
  // A fight leaves nothing of the lobby.
  void Begin() {
    for (const auto* scene : GetParam().scenes) {
      while (const auto old = SceneObject::Find(scene)) old->Destroy();
      Open(scene);
    }
    Visit([](auto& account) {
      for (const auto* times :
           {"game_ap", "spell_points", "blood_books", "pvp_ap", "team_stage_normal", "force_stage_play_points",
            "escort_guard_points", "escort_rob_points", "pvpc_reset_points"}) {
        // 99 of each, so the many walks of one test don't run out of tries; the login below lets
        // the client learn of it.
        account.SetAmount(times, 99);
      }
    });
    LogIn();
    for (const auto* rows : {"ServerTimeSyncHandler", "GetAccountForceDataHandler", "PVPC_GetStageDef_Handler",
                             "GetAccountAdventureDataHandler", "GetEventStageDataHandler"}) {
      Ask(rows);
    }
    // Only record 4 is kept, if there is one. It has to be taken out before the map is emptied.
    const auto stranger = Lookup(m_account_adventure_records_dict, "4");  // he waits for one day
    own::m_account_adventure_records_dict = {};
    if (stranger) own::m_account_adventure_records_dict.emplace("4", stranger);
    own::m_pvp_af_now_artifact_piece_id = 983;
  }

  // Whether it leads in.
  bool Walk() {
    in = false;
    // What an earlier walk left behind is cleared first, so in and boxes speak of this walk alone.
    boxes.clear();
    GameUISystem::OffOtherMenu();
    dispatchEvent(GetParam().screen, GetParam().data);
    Finish();
    for (const auto& press : GetParam().presses) PressIfShown(press);
    // Up to 16 steps of 0.5, 8 in all, and fewer as soon as an event has set in.
    for (int i = 0; i < 16 && !in; ++i) Run(0.5), Finish();  // the war looks for somebody
    return in;
  }
  void PressIfShown(const std::string& name) {
    std::optional<Vec2> place;
    // A widget rests when two looks in a row find it at the same place, so the first look never
    // suffices. One that is never shown costs all 40 rounds and is then left out without a
    // failure, which lets a walk go on after a refusal.
    const auto rests = [&] {
      const auto last = std::exchange(place, UIEvents::PlaceOf(Widget(name)));
      return place && place == last;
    };
    for (int i = 0; i < 40 && !rests(); ++i) Run(0.2), Finish();  // clips lead from one screen to the next
    if (place) Tap(*place), Finish();
  }
  static std::string Known() {
    UpdateStateByEditTeam();  // heroes say in which teams they are
    return Held();
  }
  bool in = false;
};

TEST_P(IntoFights, TheWayLeadsAlsoAfterARefusal) {
  // Only what this walk asks is wanted: with 30 requests before and 42 after, the first 30 are
  // erased.
  const auto before = server.requests().size();
  ASSERT_TRUE(Walk());
  std::vector<std::string> asked;
  for (const auto& request : server.requests()) asked.push_back(request.operation);
  asked.erase(asked.begin(), asked.begin() + static_cast<std::ptrdiff_t>(before));
  // The set holds each operation once, so a question asked three times is refused in one round
  // only.
  for (const auto& question : std::set(asked.begin(), asked.end())) {
    SCOPED_TRACE(question);
    // Those who were left in a fight get up again.
    if (GetParam().team == TEAM_TYPE::FORCE_WAR_TEAM) Visit([](auto& account) { account.Pass(86400); });
    if (GetParam().team == TEAM_TYPE::PVPC_TEAM) LogIn(), Ask("PVPC_ResetData_Handler");
    Begin();
    // Taken after Begin, which changes the amounts itself, and before the refusal is set.
    const auto held = Known();
    server.Spoil(question, peer::Fault::kRefusal);
    if (Walk()) continue;  // he can do without the answer
    EXPECT_TRUE(MenuManager::IsAnyMenuInPopupList()) << "he is where he was";
    // Whoever has paid for a robbery doesn't pay for it again.
    if (question != "GetEscortRobedTeamHandler") EXPECT_EQ(Known(), held);
    // No Begin here: he must find the way in from wherever the refusal left him.
    EXPECT_TRUE(Walk());
  }
}

TEST_P(IntoFights, NobodyGoesWithoutALeader) {
  if (GetParam().team > TEAM_TYPE::PVPC_TEAM) return;  // those teams are full, or the next one leads
  GetFightTeam(GetParam().team)->RemoveCharSn(0);
  // Measured after the leader is gone, so that his removal doesn't count as a change.
  const auto held = Known();
  EXPECT_FALSE(Walk());
  ASSERT_EQ(boxes.size(), 1u);
  EXPECT_EQ(boxes[0].strData, LanguageStringTable::GetText("TEAM_MUST_HAVE_LEADER"));
  EXPECT_EQ(Known(), held);
}

// The names become parts of test names, so they must differ from each other and hold only letters,
// digits or underscores.
INSTANTIATE_TEST_SUITE_P(By, IntoFights, testing::ValuesIn(kWays), [](const auto& way) { return way.param.name; });

}  // namespace
