/*
 * Switches the view between the camera that follows the fight and the one that flies with a hero's
 * burst. Attach_Play_PowerCamera and Stop_PowerCamera belong together: the first hides the fight
 * screen and swaps the cameras, the second brings both back. m_MainCamera is changed along with
 * them, so readers find the current view there. The burst's camera is copied from its template
 * once, then only switched on and off.
 */
#include "game/battle/hud/StageCameraSystem.h"

#include "game/app/GameEventManager.h"
#include "game/app/UITools.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/hud/GameEventDef_hud.h"

REGISTER(StageCameraSystem)

namespace {

// The screens hang on cameras of these names.
constexpr auto CAMERA_2DUI_NAME = "Camera - FightUI";
constexpr auto CAMERA_2DUI_DAMEGE_NAME = "Camera - FightDamage";

// What it shows goes on: skills rest, and clocks count.
void ShowFightScreen(bool show) {
  if (const auto camera = AppCameraManager::FindCamera(CAMERA_2DUI_NAME)) camera->SetEnabled(show);
}

Ref<SceneObject> FindCameraPoint() {
  const auto hero = StageCharSystem::instance->m_roster.GetPlayer(0);
  return hero ? UITools::FindTransformRecusive(hero, "eff-camera") : nullptr;
}

}  // namespace

void StageCameraSystem::Awake() {
  instance = this;
  m_MainCamera = m_3D_Camera;
  Listen(this, Event::POWER_SPELL_END, &StageCameraSystem::ani_camera_show_enemy);
}

void StageCameraSystem::CameraShock(int shock_type, float shock_value, const Ref<SceneObject>& shock_caster) {
  dispatchEvent(Event::CAMERA_SHOCK, {.iData = shock_type, .fData = shock_value, .trans = shock_caster});
}

void StageCameraSystem::Attach_Play_PowerCamera() {
  const auto point = FindCameraPoint();
  if (!point || !m_AnimateCamera_template) return;
  if (!m_AnimateCamera) {
    m_AnimateCamera = Copy(m_AnimateCamera_template);
    // Calls to ShowEnemies before this copy existed could only store the flag, so it is applied to
    // the new camera's layers now.
    ShowEnemies(m_shows_enemies);
  }
  ani_camera_come_back();
  ShowFightScreen(false);
  m_AnimateCamera->object().SetActive(true);
  m_3D_Camera->SetEnabled(false);
  m_MainCamera = m_AnimateCamera;
}

void StageCameraSystem::Stop_PowerCamera() {
  // Comes before the null check, so the fight screen returns even if no burst camera was ever
  // made.
  ShowFightScreen(true);
  if (!m_AnimateCamera) return;
  // Taken off the hero before it is switched off, so it doesn't hang on him between bursts.
  ani_camera_stay();
  m_AnimateCamera->object().SetActive(false);
  m_3D_Camera->SetEnabled(true);
  m_MainCamera = m_3D_Camera;
}

void StageCameraSystem::ani_camera_stay() {
  if (m_AnimateCamera) m_AnimateCamera->object().SetParent(nullptr);
}

// Cameras of models look backwards.
void StageCameraSystem::ani_camera_come_back() {
  const auto point = FindCameraPoint();
  if (!point || !m_AnimateCamera) return;
  m_AnimateCamera->object().AttachTo(point);
  m_AnimateCamera->object().SetLocalAngles({0, 180, 0});
}

void StageCameraSystem::ShowEnemies(bool show) {
  m_shows_enemies = show;
  if (!m_AnimateCamera) return;
  const unsigned enemies = LayerMask("Enemy");
  // Only the Enemy bit changes: with layers 0110 and a mask of 0100, hiding leaves 0010 and
  // showing gives 0110 again.
  m_AnimateCamera->layers = show ? m_AnimateCamera->layers | enemies : m_AnimateCamera->layers & ~enemies;
  if (const auto camera = AppCameraManager::FindCamera(CAMERA_2DUI_DAMEGE_NAME)) camera->object().SetActive(show);
}
