/*
 * Slides the lobby camera sideways under a finger, lets it glide on after a quick swipe and lights
 * up the thing that was touched. Update polls the touch detector, which reports to OnPress, OnMove
 * and OnRelease, and then advances the glide. OnPress records where finger and camera stood; the
 * other two work from those values and do nothing unless a press was accepted. SetupClickObjs
 * gives the touchable things their button, which adds the light and ties the label to its place.
 */
#include "game/lobby/LobbySceneCamera.h"

#include "engine/core/Time.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UITapArea.h"
#include "game/app/GameGlobalVariables.h"
#include "game/lobby/MainMenu.h"
#include "game/tutorial/TeachingManager.h"

REGISTER(LobbySceneUIManager)
REGISTER(LobbySceneCamera)
REGISTER(LobbySceneButton)
REGISTER(LobbySceneButtonLabel)
REGISTER(LobbySceneButtonLight)

namespace {

// A finger that moves 50 pixels shifts the camera by 10 units.
constexpr float kWayPerPixel = 0.2f;
constexpr float kSwipeSeconds = 0.22f;
constexpr float kSwipePixels = 100;
constexpr float kReach = 10000;

// A finger on a button or on a screen that lies over the room means those.
bool IsOnRoom(const Vec3& screen) {
  const auto touched = UIEvents::Under(Vec2(screen));
  return !touched || touched->GetComponent<MainMenuBGManager>();
}
bool MayTouch() { return !TeachingManager::IsTutorialRunning() && !GameGlobalVariables::m_bLockControl; }
unsigned Touchable() { return LayerMask("Default") | LayerMask("UI"); }

}  // namespace

void LobbySceneCamera::Awake() { m_camera_orig_pos = object().localPosition(); }

// On narrow screens the room is seen from further away, so nobody stands behind the buttons.
void LobbySceneCamera::FitScreen() {
  // The exchange stores the current count and compares the old one, so the work below is done once
  // per change of size.
  if (std::exchange(m_fitted, UIRoot::resizes()) == UIRoot::resizes()) return;
  const Vec2 screen = UIRoot::pixels();
  // 1920 by 1080 gives 1 and 1024 by 768 gives 1.33. The tangent of the half angle grows by that
  // factor, so a usual view of 60 degrees becomes about 75.
  const float narrow = std::max(screen.y * 16 / (screen.x * 9), 1.0f);
  const auto camera = object().GetComponent<Camera>();
  // Kept from the first time, or a second resize would widen a view that is already widened.
  if (m_usual_view == 0) m_usual_view = camera->fieldOfView;
  camera->fieldOfView = glm::degrees(2 * std::atan(narrow * std::tan(glm::radians(m_usual_view / 2))));
}

void LobbySceneCamera::Start() {
  FitScreen();
  const auto camera = object().GetComponent<Camera>();
  m_touchDetector.Setup(camera, {this, &LobbySceneCamera::OnPress}, {this, &LobbySceneCamera::OnRelease},
                        {this, &LobbySceneCamera::OnMove});
  SetupClickObjs();
}

void LobbySceneCamera::SetupClickObjs() {
  for (const auto& thing : m_click_objs) {
    if (!thing.m_target) continue;
    const auto button = thing.m_target->AddComponent<LobbySceneButton>();
    // The widget is found by name: it must be called the same as its thing.
    if (m_LobbySceneUIMgr) button->Setup(m_LobbySceneUIMgr->object().FindChild(thing.m_target->name));
  }
}

void LobbySceneCamera::Update() {
  FitScreen();
  m_touchDetector.ScreenToRayByTouch();
  if (m_rolling_dir == 0) return;
  // The speed fades by its own size per second and ends at 1. With the factor 0.5 below, a swipe
  // of 200 pixels starts at about 100 units a second.
  m_rolling_dir *= 1 - Time::delta;
  if (std::abs(m_rolling_dir) <= 1) m_rolling_dir = 0;
  MoveTo(object().localPosition().x + m_rolling_dir * Time::delta * 0.5f);
}

void LobbySceneCamera::OnPress(const Ray& ray, const Vec3& screen) {
  if (!MayTouch() || !IsOnRoom(screen)) return;
  if (Physics::CastRay(ray, kReach, LayerMask("Player"))) return;  // a finger on a hero turns him
  m_click_down = true;
  m_click_down_time = Time::now;
  m_screen_pt_click_down = screen;
  // OnMove measures the whole way from here, so steps do not add up errors.
  m_camera_orig_pos = object().localPosition();
  m_rolling_dir = 0;
  const auto hit = Physics::CastRay(ray, kReach, Touchable());
  m_lastHitObj = hit ? hit->object : nullptr;
  if (m_lastHitObj) m_lastHitObj->Send("LightOn");
}

void LobbySceneCamera::OnMove(const Ray&, const Vec3& screen) {
  if (MayTouch() && m_click_down) MoveTo(m_camera_orig_pos.x + kWayPerPixel * (screen.x - m_screen_pt_click_down.x));
}

// Touching a thing in the room leads nowhere yet: it only shines.
void LobbySceneCamera::OnRelease(const Ray&, const Vec3& screen) {
  // A release whose press was refused, for instance on a button, ends here.
  if (!std::exchange(m_click_down, false)) return;
  const float way = screen.x - m_screen_pt_click_down.x;
  // A slower or shorter drag leaves the speed at the 0 that OnPress set, so the view stays where
  // it was let go.
  if (Time::now - m_click_down_time < kSwipeSeconds && std::abs(way) > kSwipePixels) m_rolling_dir = way;
  if (m_lastHitObj) m_lastHitObj->Send("LightOff");
  m_lastHitObj = nullptr;
}

void LobbySceneCamera::MoveTo(float x) {
  Vec3 place = object().localPosition();
  // The left bound is the greater one: 150 becomes 109 and -150 becomes -109.
  place.x = std::max(std::min(x, m_LeftBoundX), m_RightBoundX);
  object().SetLocalPosition(place);
}

void LobbySceneButton::Setup(const Ref<SceneObject>& btn_ui) {
  m_button_ui = btn_ui;
  for (const auto& child : object().children()) {
    // Without a widget or a child of this name there is no label; the light is added in either
    // case.
    if (btn_ui && child->name == "dummy_label") btn_ui->GetOrAdd<LobbySceneButtonLabel>()->m_src_3d = child;
  }
  object().AddComponent<LobbySceneButtonLight>();
}

void LobbySceneButtonLabel::Awake() {
  m_cam_3d = Camera::Main();
  m_cam_2d = object().GetComponentInParents<Camera>();
}
void LobbySceneButtonLabel::LateUpdate() {
  if (!m_cam_2d || !m_src_3d || !m_cam_3d) return;
  // From the room to the screen through one camera, then into the widgets' world through the
  // other. The widget keeps its own depth.
  const Vec3 place = m_cam_2d->ToWorld(m_cam_3d->ToScreen(m_src_3d->position()));
  object().SetPosition({place.x, place.y, object().position().z});
}

void LobbySceneButtonLight::Awake() {
  m_local_light = object().GetComponentInChildren<ParticleSystem>();
  // Must be read before Switch, which writes it back to the object when the light goes off.
  m_original_layer = object().layer;
  Switch(false);
}
void LobbySceneButtonLight::Switch(bool on) {
  if (!m_local_light) return;
  m_local_light->SetEnabled(on);
  object().layer = on ? Layer("UI") : m_original_layer;
}
