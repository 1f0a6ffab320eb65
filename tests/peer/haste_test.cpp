// Fingers are faster than screens: what has just come lies where they are still tapping.
#include "game/data/GameDataSystem_teams.h"
#include "game/growth/GameEventDef_growth.h"
#include "game/heroes/RoleInfoSystem_Equip.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/net/AppNetworkSystem_social.h"
#include "game/ui/GameEventDef_ui.h"
#include "tests/peer/Touched.h"

namespace {

// Taps eight times on one spot and checks that only the first tap is paid for and that what it
// brought can still be seen. Each Tapping opens a screen and returns the place of a button; the
// test then keeps the finger there, so later taps land on whatever has appeared underneath. The
// class is declared ahead because Tapping names it in a function pointer, while its own definition
// takes Tapping as the parameter.
class Haste;
struct Tapping {
  const char* name;
  Vec2 (*begin)(Haste&);          // where the finger is
  std::vector<const char*> seen;  // one of these is still there after the last tap
  // Seconds between the later taps; the wait after the first is fixed and shorter.
  double pause = 0.5;
};
// GoogleTest finds this by its name and prints the case's name instead of the bytes of the struct.
void PrintTo(const Tapping& tapping, std::ostream* out) { *out << tapping.name; }

class Haste : public Touched, public testing::WithParamInterface<Tapping> {
 public:
  using Touched::Ask, Touched::Finish, Touched::Give, Touched::Open, Touched::Press, Touched::Run, Touched::Visit;
  static Vec2 PlaceOf(const char* button) { return UIEvents::PlaceOf(Widget(button)).value(); }
};

// Opens the reward window and the show of a new hero before the summons, so that they are there
// when the draw is answered, and returns the place of the button.
Vec2 Draw(Haste& he, const char* button) {
  he.Open("Rewards");
  Copy(SceneLoader::ReadTemplate(
      "Show", R"({"name": "Show", "use": "new_hero", "depth": 60, "components": {"CharAnimManager": {}}})"));
  he.Open("SummonsScene", Event::MARKET_UI_SUMMON_SHOW);
  return he.PlaceOf(button);
}

// Either window will do, as a case passes when one name of its list is shown.
const std::vector kShow{"chestUIMgr", "rewardWindowMgr"};

const Tapping kTappings[] = {
    {"AFreeTicket",
     [](Haste& he) {
       he.Visit([](auto& account) { account.SetAmount("free_gold_draw", 1); });
       return Draw(he, "Button - OnClickSummon_3_1");
     },
     kShow},
    {"AFreeTicketSlowly",
     [](Haste& he) {
       // Begins as the case above, but with 1.2 seconds between taps it is the summon panel that
       // must be visible at the end.
       he.Visit([](auto& account) { account.SetAmount("free_gold_draw", 1); });
       return Draw(he, "Button - OnClickSummon_3_1");
     },
     {"m_SummonPanel"},
     1.2},
    {"TenTickets", [](Haste& he) { return Draw(he, "Button - OnClickSummon_3_10"); }, kShow},
    {"TenFinds", [](Haste& he) { return Draw(he, "Button - OnClickSummon_1_10"); }, kShow},
    {"APolish",
     [](Haste& he) {
       he.Open("WeaponsScene", Event::MAGIC_WEAPON_SHOW);
       return he.PlaceOf("Button - OnClickChain_1");
     },
     {"m_ObjChanging"}},
    {"KeepingIt",
     [](Haste& he) {
       he.Open("WeaponsScene", Event::MAGIC_WEAPON_SHOW);
       // The chain is pressed once beforehand, so the repeated taps fall on the button that keeps
       // the result.
       he.Press("Button - OnClickChain_1");
       return he.PlaceOf("Button - OnClickSave");
     },
     {"m_ObjChain"}},
    {"ASweepWithoutBreath",
     [](Haste& he) {
       // The stage has its three stars but there is no game_ap for a sweep, so the tap must lead
       // to the VipBuy window opened below.
       he.Visit([](auto& account) {
         account.StageLog(1, 1, 1)->stage_star = 3;
         account.SetAmount("game_ap", 0);
       });
       he.Open("VipBuy");
       he.Open("CampaignScene", Event::STAGE_MENU_SHOW, {.id = 1});
       he.Press("Stage-1_01_1");
       he.Run(1);
       return he.PlaceOf("btnQuicllyPlay");
     },
     {"VipBuy"}},
    {"DressingAHero",
     [](Haste& he) {
       constexpr int kStaff = 1115;
       he.Give({kStaff}, 1);
       GameDataSystem::InitInAllTeamState();
       he.Open("VipBuy");
       he.Open("HeroesScene", Event::CHAR_INFO_SHOW, {.strData = GameDataSystem::GetWareHouseChars_List()[0]->sn});
       he.Press("0-Weapon");
       he.Press(SceneObject::FindComponent<RoleInfoSystem_Equip>()->gridWearType[0]->GetChild(0));
       return he.PlaceOf("btnWearEquip");
     },
     {"btnAutoEquipFusion_Multi"}},
    {"AFriend",
     [](Haste& he) {
       // Asks eleven players, 200001 to 200011, and finishes each request before the next one.
       for (int guid = 200001; guid < 200012; ++guid) {
         AppNetworkSystem::AskAddFriend(std::to_string(guid));
         he.Finish();
       }
       he.Ask("CheckSystemMailScheduleHandler");  // with the next letters they say yes
       he.Ask("GetAccountFriendsDataHandler");
       he.Open("FriendsScene", Event::SHOW_COMMUNITY_MENU);
       he.Press("m_FriendsList/Sprite - Row");
       he.Run(0.5);
       // The place of the delete button is read while the window is open, and then the window is
       // closed. The first tap, 60 to the right, opens it again from the list, and the others fall
       // beside that button.
       const auto place = he.PlaceOf("m_windowFriendInfo/Button - OnClick_Delete");
       he.Press("m_windowFriendInfo/Button - Close");
       return place + Vec2(60, 0);  // on a picture
     },
     {"m_windowFriendInfo"}},
};

TEST_P(Haste, PaysForTheFirstTapAloneAndMissesNothing) {
  const auto& tapping = GetParam();
  // Enough for several purchases, so that a second payment would go through and show up below
  // instead of failing for want of money.
  Gain({{"game_money", 10000000}, {"game_gold", 100000}, {"forging_stones", 10000}});
  const Vec2 finger = tapping.begin(*this);
  Run(1);
  std::string paid;
  for (int i = 0; i < 8; ++i) {
    // Touching and lifting get a step each, so the game sees them in separate frames.
    for (const auto phase : {TouchPhase::kBegan, TouchPhase::kEnded}) {
      Input::Send({0, finger, phase});
      Step();
    }
    Finish();
    // Taken once the first tap has been answered; this is what he must still hold after the other
    // seven.
    if (i == 0) paid = Held();
    // The second tap comes after a tenth of a second, while the new window may still be opening.
    Run(i == 0 ? 0.1 : tapping.pause);
  }
  EXPECT_EQ(Held(), paid);
  EXPECT_TRUE(std::ranges::any_of(tapping.seen, &Haste::Shown));
}

// The names become parts of the test names, so each must be unique and made of letters and digits.
INSTANTIATE_TEST_SUITE_P(All, Haste, testing::ValuesIn(kTappings), [](const auto& test) { return test.param.name; });

}  // namespace
