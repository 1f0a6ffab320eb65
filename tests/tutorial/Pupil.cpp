/*
 * Plays through the lessons by touch alone, against a server of its own. LogIn gets past the
 * title, and Learn then loops: it takes a step, asks Wish for a place, taps it and waits a little.
 * Wish goes from the most pressing thing on screen to the least and falls back on WayToNextFight
 * and then on the nearest enemy. A lesson step that does not change for too long ends the loop
 * with a text that names it.
 */
#include "tests/tutorial/Pupil.h"

#include "engine/device/Device.h"
#include "engine/ui/UIRoot.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/hud/StageCameraSystem.h"
#include "game/lessons/TeachingUI.h"
#include "game/lessons/TeachingUnitUI.h"
#include "game/lobby/CharAnimManager.h"
#include "game/net/ServerSetting.h"
#include "game/rewards/ChestUIManager.h"
#include "game/tutorial/StoryUI.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/MenuManager.h"
#include "peer/Account.h"

Pupil::Pupil(Vec2 pixels, const std::string& account) : server(0, account) {
  Device::assume_network = Device::Network::kLocal;
  UIRoot::SetPixels(pixels);
  // The game is pointed at the port the server really has, before any request is made. The fixed
  // seed makes the server's chance repeat from run to run, and told is static, so it is emptied
  // for each pupil.
  ServerSetting::Get().port = server.port();
  server.Visit([](auto& account) { account.chance.seed(1); });
  told.clear();
}

Pupil::~Pupil() {
  // The order matters: menus are let go and downloads end while the server still lives, and the
  // complaints are taken last so that late ones count.
  if (const auto menus = MenuManager::instance) menus->Release();
  Run(0.1);
  Web::Wait(1);  // else the server waits for a download that was broken off
  for (const auto& complaint : server.TakeComplaints()) ADD_FAILURE() << complaint;
}

bool Pupil::LogIn() {
  static const std::set<std::string> title{"AppSplashUI", "AppStartup", "ReadyToLoginStage", "AppLoginUI"};
  const std::vector<std::string> buttons{"Button - HideNewsUI 2",
                                         SceneLoader::chinese ? "1-tw" : "0-uk",
                                         "objFirstLogin/Door/Button - OnClick_Login",
                                         "objLoginNotBinding/Door/Button - OnClick_Login",
                                         "Button - OnClick_RandomName",
                                         "Button - OnClick_ApplyUserName"};
  const auto at_title = [] { return title.contains(Scenes::Active()); };
  if (!Until(at_title)) return false;
  std::optional<Vec2> place;
  std::size_t next = 0;
  // A button is tapped once it is found at the same place on two looks in a row, so one that is
  // still sliding in is left alone. After a tap next moves past it: with 0 absent and 1 tapped,
  // the search goes on from 2 and does not return.
  return Until([&] {
    const auto last = std::exchange(place, std::nullopt);
    for (std::size_t i = next; i < buttons.size() && !place; ++i) {
      place = UIEvents::PlaceOf(SceneObject::Find(buttons[i]));
      if (!place || place != last) continue;
      Tap(*place);
      next = i + 1;
    }
    return !at_title();
  });
}

std::optional<Vec2> Pupil::WayToNextFight() {
  using enum TeachingDef;
  const auto next = static_cast<TeachingDef>(TeachingManager::CheckNowShouldBeTeaching());
  if (next < ENTER_SECOND_STAGE || next > FIFTH_STAGE_PLAY) {
    return UIEvents::PlaceOf(SceneObject::Find("btnGroupStage/Button - OnClick_Confirm"));  // or home
  }
  // Each comparison adds one: past THIRD_STAGE_PLAY but not FOURTH_STAGE_PLAY gives 1 + 1 + 1 + 0
  // = 3, hence "Stage-1_03_1".
  const int stage = 1 + (next > SECOND_STAGE_PLAY) + (next > THIRD_STAGE_PLAY) + (next > FOURTH_STAGE_PLAY);
  const std::string cell = "Stage-1_0" + std::to_string(stage) + "_1";
  // Listed from the screen nearest the fight's end back to the map, so the furthest one reached
  // wins.
  for (const char* onward : {"btnGroupStage/Button - OnClick_ToNext", "Button - ReadyToFight",
                             "m_nodeFightPrepare/Button - OnClick_EnterFight", cell.c_str(), "m_MapTown-1/Town"}) {
    if (const auto place = UIEvents::PlaceOf(SceneObject::Find(onward))) return place;
  }
  return std::nullopt;
}

std::optional<Vec2> Pupil::Wish() {
  const std::string box = "MessageBoxManager/Window/";
  if (const auto place = UIEvents::PlaceOf(SceneObject::Find(box + "m_NodeNormalBox/Button - OnClickConfirm"))) {
    // Noted at each look while the box is open; the set keeps a text once.
    told.insert(SceneObject::Find(box + "m_MessageLabel")->GetComponentInChildren<UILabel>()->text());
    return place;
  }
  if (const auto story = SceneObject::FindComponent<StoryUI>(); story && story->object().active()) {
    return UIEvents::PlaceOf(story->object().FindChild("Button - OnClick"));
  }
  const auto growth = UIEvents::PlaceOf(SceneObject::Find("Button - OnClick_SkipLevelUpInfo"));
  if (growth) return growth;
  const auto overlay = TeachingUI::instance;
  // While a step is on show its answer stands, even if it has no place yet; nothing further down
  // is tried.
  if (const auto step = overlay ? overlay->shown() : nullptr) return step->Place();
  // Prizes and faces are looked at, and then away they go.
  const auto chest = SceneObject::FindComponent<ChestUIManager>();
  const auto face = SceneObject::FindComponent<CharAnimManager>();
  if ((chest && chest->object().active()) || (face && face->object().active())) return Vec2(640, 600);
  for (const char* onward :
       {"objButtonCommit", "Button - OnClickCommit_FirstClearReward", "Node - Tip/Button - OnClick", "animBtnConfirm",
        "fightLoseTip/Button - OnClick_Confirm"}) {
    if (const auto place = UIEvents::PlaceOf(SceneObject::Find(onward))) return place;
  }
  if (const auto place = WayToNextFight()) return place;
  const auto fight = StageCharSystem::instance;
  if (!fight || !fight->IsGamePlaying()) return std::nullopt;
  const auto enemy = fight->m_roster.GetNearestEnemy(9999);
  if (!enemy) return std::nullopt;
  const Vec3 place = StageCameraSystem::instance->m_3D_Camera->ToScreen(enemy->position() + Vec3(0, 0.5f, 0));
  // An enemy beyond the edge still gives a place to tap: x 1500 becomes 980, and y is held between
  // 200 and 500.
  return glm::clamp(Vec2(place), Vec2(300, 200), Vec2(980, 500));  // who is out of sight is walked to
}

std::string Pupil::Learn(const std::function<bool()>& done) {
  std::string step;
  double since = Time::real_now, next = 0, tapped = 0;
  while (!done() && TeachingManager::IsLeading()) {
    StepOnline();
    const auto now = Join(".", TeachingManager::GetCurTeachingId(), TeachingManager::GetCurTeachingSubId());
    if (std::exchange(step, now) != now) since = Time::real_now;
    // The clock restarts when the lesson or its sub-step changes, so 90 seconds are allowed for
    // each step and not for the whole.
    if (Time::real_now > since + 90) return "there is no way on from step " + step;
    if (Time::real_now < next) continue;
    auto place = Wish();
    // Who has looked at a screen for a while closes it and goes home.
    const double patience = TeachingManager::IsTutorialRunning() ? 8 : 3;
    for (const char* way : {"Button - OnClick_HideMasterWindow", "Button - OnClick_CloseWindows", "Button - OnClose",
                            "Button - OnClickReturnMain", "Button - OnClickedBtnPlay"}) {
      // Ways out are tried when nothing else is wanted and the last tap is long enough ago: 8
      // seconds in a tutorial, 3 otherwise.
      if (!place && Time::real_now > tapped + patience) place = UIEvents::PlaceOf(SceneObject::Find(way));
    }
    // After a tap the screen gets 0.7 seconds to respond; with nothing to touch it is looked at
    // again after 0.2.
    next = Time::real_now + (place ? 0.7 : 0.2);
    if (!place) continue;
    Tap(*place);
    tapped = Time::real_now;
  }
  return "";
}
