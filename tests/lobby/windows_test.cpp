// All screens of the lobby under a finger that presses each button once: whatever covers the screen takes the touches, and
// the back key closes what a press has opened over a screen, but not the screen.
#include <deque>
#include <future>

#include "engine/ui/UIButton.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/app/AppManager.h"
#include "game/app/GameEventManager.h"
#include "game/battle/stage/StageLoadingMenu.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/social/GameEventDef_social.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/GameUISystem.h"
#include "peer/rules/letters.h"
#include "tests/lobby/Road.h"
#include "tests/net/Background.h"

namespace {

using Objects = std::vector<Ref<SceneObject>>;

int DepthOf(const Ref<SceneObject>& object) {
  const auto widget = object->GetComponent<UIWidget>();
  const auto root = object->GetComponent<UIRoot>();
  return widget ? widget->m_depth : root ? root->m_depth : 0;
}
// All active objects below, each after those that it is drawn over.
void AddDrawn(Objects objects, Objects& drawn) {
  std::ranges::stable_sort(objects, {}, DepthOf);
  for (const auto& object : objects) {
    if (!object->active()) continue;
    drawn.push_back(object);
    Objects children;
    for (int i = 0; i < object->childCount(); ++i) children.push_back(object->child(i));
    AddDrawn(std::move(children), drawn);
  }
}

// What lies over everything else and can be seen.
bool Covers(const Ref<SceneObject>& object) {
  const auto widget = object->GetComponent<UIWidget>();
  if (!widget || !widget->IsOn() || widget->finalAlpha() < 0.2f) return false;
  if (!dynamic_cast<UISprite*>(widget.get()) && !dynamic_cast<UITexture*>(widget.get())) return false;
  const Rect rect = widget->rect();
  const Vec2 low = UIRoot::ToPixels(Vec2(object->ToWorld({rect.x, rect.y, 0})));
  const Vec2 high = UIRoot::ToPixels(Vec2(object->ToWorld({rect.x + rect.width, rect.y + rect.height, 0})));
  return low.x <= 2 && low.y <= 2 && high.x >= UIRoot::pixels().x - 2 && high.y >= UIRoot::pixels().y - 2;
}

bool IsAbove(const Ref<SceneObject>& parent, Ref<SceneObject> object) {
  while (object && object != parent) object = object->parent();
  return static_cast<bool>(object);
}
std::string NameOf(const Ref<SceneObject>& object) {
  return object->parent() ? object->parent()->name + "/" + object->name : object->name;
}

using Names = std::set<std::string>;
struct View {
  Names screens;           // that the way back leads through
  Names covers;            // what fills the screen
  Ref<SceneObject> cover;  // the topmost one
  Names beneath;           // what answers to touches though it is covered
  int windows = MenuManager::GetShowingMenuCnt();
  bool bar = false;  // the way home can be touched
  auto key() const { return std::tuple(screens, covers, windows); }
};

struct Way {
  EventName screen;
  std::vector<std::string> presses;
};

struct Windows : Road {
  // Fights end where they would load.
  Windows() : Road("full") {
    Scenes::make = [](const std::string& name) {
      if (name != "ReadyToLoadStage") return SceneLoader::Make(name);
      StageLoadingMenu::CloseLobby();
      return Scenes::Objects(std::in_place);
    };
  }

  static View Look() {
    View view;
    Objects drawn;
    AddDrawn(SceneObject::Roots(), drawn);
    for (const auto& object : drawn) {
      if (MenuManager::CheckAnchorInMenuList(object)) view.screens.insert(object->name);
      if (!Covers(object)) continue;
      view.covers.insert(NameOf(object));
      view.cover = object;
    }
    view.bar = UIEvents::PlaceOf(SceneObject::Find("Button - OnClickReturnMain")).has_value();
    if (!view.cover) return view;
    const auto cover = std::ranges::find(drawn, view.cover);
    for (int x = 1; x < 16; ++x) {
      for (int y = 1; y < 9; ++y) {
        const auto touched = UIEvents::Under(Vec2(x, y) / Vec2(16, 9) * UIRoot::pixels());
        const bool covered = touched && std::find(drawn.begin(), cover, touched) != cover;
        if (covered && !IsAbove(touched->parent(), view.cover)) view.beneath.insert(NameOf(touched));
      }
    }
    return view;
  }

  // What can be pressed, by its operation and its screen: one cell of a list is enough.
  static std::map<std::string, Ref<SceneObject>> Buttons() {
    Objects drawn;
    AddDrawn(SceneObject::Roots(), drawn);
    std::map<std::string, Ref<SceneObject>> buttons;
    for (const auto& object : drawn) {
      std::string name;
      if (const auto button = object->GetComponent<UIButton>()) name += button->m_click;
      if (const auto button = object->GetComponent<UIButtonMessage>()) name += button->m_functionName;
      if (const auto button = object->GetComponent<UIButtonActivate>()) {
        name += button->m_target ? button->m_target->name : "";
      }
      if (object->GetComponent<UIEventListener>()) name += object->name;
      if (name.empty() || !UIEvents::PlaceOf(object)) continue;
      if (!object->GetComponentInParents<UIGrid>()) name = object->name + ": " + name;
      for (auto above = object; above; above = above->parent()) {
        if (MenuManager::CheckAnchorInMenuList(above)) name += " in " + above->name;
      }
      buttons.emplace(name, object);
    }
    return buttons;
  }
  static bool Touch(const std::string& button) {
    const auto place = UIEvents::PlaceOf(Lookup(Buttons(), button));
    if (place) Tap(*place), Rest();
    // The map takes its time to turn over, and nobody goes back meanwhile.
    EXPECT_TRUE(Until([] {
      const auto turning = SceneObject::Find("m_spriteSwitchMask");
      return !turning || !turning->active();
    }));
    return place.has_value();
  }
  static void Back() {
    for (const bool down : {true, false}) Input::Send(Key::kEscape, down), Run(1 / 60.0);
    Rest();
  }

  // Nobody leaves the bowls, or a polished weapon, before he has chosen one.
  static inline const Names kAsking{"m_BtnStart: OnClick_Start in treasure_bowl",
                                    "Button - OnClickChain_1: OnClickChain_1 in MagicWeapons",
                                    "Button - OnClickChain_10: OnClickChain_10 in MagicWeapons"};

  static bool IsInLobby() { return MenuManager::instance && Scenes::Active() == "Lobby"; }
  // False when what leads there is no longer offered.
  static bool Open(const Way& way) {
    if (!IsInLobby()) {  // a fight has begun
      AppManager::BackToLoginStage();
      EXPECT_TRUE(PressAll({"Button - HideNewsUI 2", "objLoginNotBinding/Door/Button - OnClick_Login"}) &&
                  InTheLobby());
      Rest();
    }
    while (MenuManager::GetShowingMenuCnt() > 0) MenuManager::HideShowingMenu();
    GameUISystem::OffOtherMenu();
    dispatchEvent(way.screen, {.iData = 1, .iDataArray = std::vector{1, 1, 1}});
    Rest();
    return std::ranges::all_of(way.presses, Touch);
  }
};

TEST_F(Windows, TakeTheTouchesAndCloseBeforeTheirScreens) {
  ASSERT_TRUE(PressAll(kFirstTime));
  ASSERT_TRUE(InTheLobby());
  std::deque<Way> ways;
  for (const auto& menu : MenuManager::instance->m_menu_stage_data) {
    for (const auto& event : menu.m_GameEventForShow) {
      if (!event.starts_with("TEACHING")) ways.push_back({GameEventManager::ConvertEventDef(event), {}});
    }
  }
  std::map<Names, View> plain;  // screens without a window
  Names offered, pressed = kAsking;
  const auto offers_more = [&] {
    const auto known = offered.size();
    for (const auto& [button, object] : Buttons()) offered.insert(button);
    return offered.size() > known;
  };
  for (; !ways.empty(); ways.pop_front()) {
    const Way way = ways.front();
    if (!Open(way)) continue;
    const View before = Look();
    offers_more();
    const View& screen = plain.try_emplace(before.screens, before).first->second;
    for (const auto& [button, object] : Buttons()) {
      if (!pressed.insert(button).second) continue;
      if ((!IsInLobby() || Look().key() != before.key()) && !Open(way)) break;
      if (!Touch(button) || !IsInLobby()) continue;
      SCOPED_TRACE(testing::PrintToString(before.key()) + ", " + button);
      const View after = Look();
      EXPECT_EQ(after.beneath, Names());
      if (offers_more()) {
        ways.push_back(way);
        ways.back().presses.push_back(button);
      }
      if (after.screens != screen.screens)
        EXPECT_EQ(after.windows, 0) << "the first step back would close them, unseen";
      if (after.screens != screen.screens || !std::ranges::includes(after.covers, screen.covers)) continue;
      if (after.key() == screen.key()) continue;
      // Shows are watched to their end.
      if (after.cover && after.cover->parent()->name == "chestUIMgr") continue;
      Back();
      const View back = Look();
      EXPECT_EQ(back.screens, screen.screens);
      EXPECT_TRUE(back.cover != after.cover || back.windows < after.windows);
      if (!back.screens.empty() && back.covers == screen.covers) EXPECT_EQ(back.bar, screen.bar);
    }
  }
}

// Whoever leaves a screen, also in the middle of what a press has begun there, comes home and finds it as it was.
struct Hasty : Windows, testing::WithParamInterface<int> {
  static constexpr int kShares = 4;

  // The way home, the gear, the "+" beside the gold and buttons that lead elsewhere cut a show short. The others wait.
  static constexpr std::array kExits{"Button - OnClickReturnMain",
                                     "m_ObjPanelTop/Button - OnClickOption",
                                     "m_ObjPanelTop/Button - OnClickVip",
                                     "go to",
                                     "m_ObjPanelTop/Button - OnClickBuyMoney",
                                     "m_ObjPanelTop/Button - OnClickBuyAp",
                                     "Button - OnClickReturn",
                                     "back"};
  static constexpr std::size_t kImpatient = 4;
  static void LeaveBy(const std::string& exit) {
    const auto home = UIEvents::PlaceOf(Widget(kExits[0]));
    if (exit == "back") return Back();
    if (exit == "go to" && home) GameUISystem::GoToUI(UI_DEF::CHAR_LIST);
    if (const auto place = UIEvents::PlaceOf(Widget(exit))) Tap(*place);
    Rest();
  }
  // Shows are watched to their end and touched where they ask for it, and the board wants to know whether he means it.
  static bool ComesHome() {
    const auto is_home = [] { return !MenuManager::IsAnyMenuInPopupList() && MenuManager::GetShowingMenuCnt() == 0; };
    for (int i = 0; i < 30 && !is_home(); ++i) {
      if (Shown("chestUIMgr")) Tap(UIRoot::pixels() * Vec2(0.5f, 0.2f));
      const auto leaves = UIEvents::PlaceOf(Widget("board_game/Button - OnClickHideRichGame"));
      leaves ? Tap(*leaves) : Back();
      Rest();
    }
    return is_home();
  }
};

TEST_P(Hasty, FindEachScreenAsItWas) {
  server->Visit([](auto& account) {  // an artifact can be put together
    for (int corner = 982; corner <= 985; ++corner) account.Give(corner, 1);
  });
  ASSERT_TRUE(PressAll(kFirstTime));
  ASSERT_TRUE(InTheLobby());
  std::vector<EventName> screens;
  for (const auto& menu : MenuManager::instance->m_menu_stage_data) {
    for (const auto& event : menu.m_GameEventForShow) {
      const bool after_fights = event.starts_with("TEACHING") || event == "CHAPTER_LORD_MENU_SHOW";
      if (!after_fights) screens.push_back(GameEventManager::ConvertEventDef(event));
    }
  }
  Names pressed = kAsking;
  pressed.insert({"Button - OnClick_Clear: OnClick_Clear in TeamMenu",  // nobody leaves a team without a leader
                  "OnClick_CharLeaveTeam in TeamMenu"});
  std::size_t presses = 0;
  for (std::size_t i = GetParam(); i < screens.size(); i += kShares) {
    const Way way{screens[i], {}};
    Open(way);
    Open(way);  // the first time something may be told
    const View first = Look();
    const auto leave = [&](const char* exit) {
      SCOPED_TRACE(testing::PrintToString(first.screens) + " left by " + exit);
      LeaveBy(exit);
      EXPECT_TRUE(!IsInLobby() || ComesHome());
      Open(way);
      EXPECT_EQ(Look().key(), first.key());
    };
    for (const char* exit : kExits) leave(exit);
    for (const auto& [button, object] : Buttons()) {
      const auto place = UIEvents::PlaceOf(Lookup(Buttons(), button));
      if (!place || !pressed.insert(button).second) continue;
      SCOPED_TRACE(button);
      Tap(*place);
      Rest();
      leave(kExits[presses++ % kImpatient]);
    }
  }
}
INSTANTIATE_TEST_SUITE_P(Share, Hasty, testing::Range(0, Hasty::kShares));

// Whoever presses everything until the answer comes gets what somebody gets who waits, and can go back after it.
struct Impatient : Windows {
  // As long as the gate is closed. It opens late in a frame, so no press slips through.
  static void PressEverything(const std::string& first) {
    const auto press = [](std::optional<Vec2> place) {
      if (place && !UIEvents::GateIsOpen()) TapNow(*place);
    };
    for (const auto& name : {first, std::string("Button - OnClickReturn"), std::string("Button - OnClickReturnMain")}) {
      press(UIEvents::PlaceOf(SceneObject::Find(name)));
    }
    if (!UIEvents::GateIsOpen()) Input::Send(Key::kEscape, true), Run(1 / 60.0);
    Input::Send(Key::kEscape, false);
    for (int x = 1; x < 8; ++x) press(Vec2(x, 1 + x % 4) / Vec2(8, 5) * UIRoot::pixels());
  }

  // What was asked for, and what is seen after it.
  auto Do(const Way& way, bool waits) {
    Open({way.screen, {}});
    const auto& last = way.presses.back();
    for (const auto& name : way.presses) EXPECT_TRUE(name == last || Press(name));
    Rest();
    const auto before = server->requests().size();
    {
      // Nobody is answered while somebody visits the account.
      std::promise<void> comes, goes;
      const auto visit = std::async(
          std::launch::async, [&] { server->Visit([&](auto&) { comes.set_value(), goes.get_future().wait(); }); });
      comes.get_future().wait();
      Tap(last);
      EXPECT_FALSE(UIEvents::GateIsOpen());
      if (!waits) PressEverything(last);
      goes.set_value();
    }
    while (!waits && !UIEvents::GateIsOpen()) PressEverything(last);
    Rest();
    std::vector<std::string> asked;
    for (const auto& request : server->requests()) asked.push_back(request.operation);
    asked.erase(asked.begin(), asked.begin() + static_cast<std::ptrdiff_t>(before));
    std::erase_if(asked, [](const auto& operation) { return kBackground.contains(operation); });
    return std::pair(asked, Look().key());
  }
};

TEST_F(Impatient, GetWhatThoseGetWhoWait) {
  ASSERT_TRUE(PressAll(kFirstTime));
  ASSERT_TRUE(InTheLobby());
  Run(2);  // the lobby asks for some things soon after it has opened
  const Way ways[] = {{Event::PVPB_RANKLIST_SHOW, {"m_rankTabs 1"}},
                      {Event::MARKET_UI_BUYITEM_SHOW, {"Item-3-03", "Button - OnClickConfirmBuy"}},
                      {Event::SHOW_COMMUNITY_MENU, {"Button - OnClick_RandomFriend"}},
                      {Event::PVP_MENU_SHOW, {"m_objs 1", "Button - Challenge"}}};
  for (const auto& way : ways) {
    SCOPED_TRACE(way.presses.back());
    const auto patient = Do(way, true);
    EXPECT_EQ(Do(way, false), patient);
  }
}

// A letter's gift is followed by a question for the purse.
TEST_F(Impatient, FindNoGapBetweenTheRequestsOfATap) {
  server->Visit([](auto& account) {
    peer::Deliver(account, {.mail_tag = MAIL_TYPE::REWARD_SYSTEM, .extra_type = 2, .extra_num = 300});
  });
  ASSERT_TRUE(PressAll(kFirstTime));
  ASSERT_TRUE(InTheLobby());
  Run(2);
  GameUISystem::OffOtherMenu();
  dispatchEvent(Event::SHOW_MAIL_MENU);
  Rest();
  Tap("Button - OnClick_ReceiveGift");
  const auto last = [&] { return server->requests().back().operation; };
  EXPECT_TRUE(Until([&] { return last() == "GetAccountResourceHandler" || UIEvents::GateIsOpen(); }));
  EXPECT_EQ(last(), "GetAccountResourceHandler");
}

}  // namespace
