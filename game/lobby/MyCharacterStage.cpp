/*
 * Puts the heroes of the stage team on their places in the lobby and lets the player turn and tap
 * them. Update waits until nothing loads and no menu is open, then calls ShowTeam, which fades the
 * present models in or loads new ones; MAIN_MENU_HIDE fades them out again. Touches run from
 * OnPress through OnMove to OnRelease, which only counts taps, and JudgeTaps decides later between
 * one and several. m_bLobbyCharShow says whether the team is wanted, not whether its models are
 * ready.
 */
#include "game/lobby/MyCharacterStage.h"

#include "engine/world/Physics.h"
#include "game/app/AppManager.h"
#include "game/app/GameGlobalFunctions.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/assets/CharacterAssetBundleLoader.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/lobby/GameEventDef_lobby.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"
#include "game/ui/MenuScenes.h"
#include "game/ui/MenuTemplateLoader.h"

REGISTER(MyCharacterStage)

void MyCharacterStage::Start() {
  EngineTimeScale::SetTimeScaleToBase();
  EngineTimeScale::s_frame_rate = 30;
  CharacterAssetBundleLoader::Init();
  // The detector reports only movement here; press and release come as events.
  m_touchDetector.Setup(m_camera, {}, {}, {this, &MyCharacterStage::OnMove});
  Listen(this, Event::MAIN_MENU_HIDE, &MyCharacterStage::HideTeam);
  Listen(this, Event::READY_TO_LOAD_STAGE, &MyCharacterStage::OnReadyToLoadStage);
  Listen(this, Event::LOBBY_SCREEN_PRESS, &MyCharacterStage::OnPress);
  Listen(this, Event::LOBBY_SCREEN_RELEASE, &MyCharacterStage::OnRelease);
}

static bool IsMenuOpen() { return MenuManager::IsAnyMenuInPopupList() || MenuManager::GetShowingMenuCnt() > 0; }

void MyCharacterStage::Update() {
  const bool busy =
      CharacterAssetBundleLoader::IsLoading() || !MenuManager::instance || MenuScenes::IsMenuUIStillLoading();
  // Asked in each frame, so the team returns by itself once the last menu has closed.
  if (!m_bLobbyCharShow && !busy && !IsMenuOpen()) ShowTeam();
  m_touchDetector.ScreenToRayByTouch();
  JudgeTaps();
}

// ---- Who stands there

void MyCharacterStage::ShowTeam() {
  // Set before loading begins, or Update would ask again in the next frames.
  m_bLobbyCharShow = true;
  const auto team = GameDataSystem::GetFightTeam(TEAM_TYPE::STAGE_TEAM);
  Team cids;
  for (int i = 0; i < std::ssize(cids); ++i) {
    m_MyTeam_Sns[i] = team ? team->GetCharSn(i) : "0";
    const auto hero = GameDataSystem::GetMyChar(m_MyTeam_Sns[i]);
    if (hero) cids[i] = hero->cid;
  }
  // The same heroes in the same seats need no loading, so their models just fade in.
  if (std::exchange(m_MyTeam_CharIds, cids) == cids) return FadeIn();
  CharacterAssetBundleLoader::ReleaseAllCharAB();
  // The set loads a hero once even if two seats hold the same cid.
  for (const auto& cid : std::set(cids.begin(), cids.end())) {
    if (!cid.empty()) CharacterAssetBundleLoader::PrepareLoadCharAB(cid, false);
  }
  CharacterAssetBundleLoader::StartLoadingProcess({this, &MyCharacterStage::OnLoaded});
}

void MyCharacterStage::OnLoaded() {
  // The new models are copied from the loaded bundles, so these may be unloaded only after
  // MakeModels.
  ReleaseModels();
  MakeModels();
  CharacterAssetBundleLoader::UnloadAllCharAB({}, false);
  AppManager::IncreaseMemoryCheckPoints();
  // A menu may have opened during loading. The models then wait until ShowTeam finds the same cids
  // and fades them in.
  if (m_bLobbyCharShow) FadeIn();
}

void MyCharacterStage::MakeModels() {
  // Seat and place share the index, so an empty second seat leaves a gap and the third hero
  // doesn't move up.
  for (std::size_t i = 0; i < m_MyTeam_CharIds.size() && i < m_MyPos.size(); ++i) {
    const auto& cid = m_MyTeam_CharIds[i];
    if (cid.empty()) continue;
    const auto figure = CharacterAssetBundleLoader::GetCharAssetById("Char/" + cid);
    if (!figure) continue;
    const auto model = Copy(figure, m_MyPos[i]);
    model->SetLocalPosition(Vec3(0));
    model->SetLocalRotation({1, 0, 0, 0});
    const auto solo = model->AddComponent<SoloComponent>();
    solo->m_cid = cid;
    solo->m_char_sn = m_MyTeam_Sns[i];
    m_models.push_back(solo);
  }
}

void MyCharacterStage::ReleaseModels() {
  for (const auto& model : std::exchange(m_models, {})) {
    if (model) model->object().Destroy();
  }
}

void MyCharacterStage::FadeIn() {
  for (const auto& model : m_models) model->StartFadin();
}

// They come back when all screens are closed.
void MyCharacterStage::HideTeam() {
  // A second hide while the team is already away does nothing.
  if (!std::exchange(m_bLobbyCharShow, false)) return;
  for (const auto& model : m_models) model->StartFadout();
}

void MyCharacterStage::OnReadyToLoadStage() {
  ReleaseModels();
  CharacterAssetBundleLoader::ReleaseAllCharAB();
  SetEnabled(false);
}

// ---- What the player does with them

bool MyCharacterStage::IsCanTouch() const {
  // Tested on press and on movement but not on release, so a held model is let go even if a menu
  // opened meanwhile.
  return m_camera->enabled() && !TeachingManager::IsTutorialRunning() && !GameGlobalVariables::m_bLockControl &&
         MenuTemplateLoader::s_bInstantiateFinished && !IsMenuOpen();
}

void MyCharacterStage::OnPress(GameEvent& event) {
  if (!IsCanTouch()) return;
  m_clicked_timer = 0;
  m_rotation_flag = false;
  m_clicked_screen_pt = Vec2(event.pos);
  const auto hit = Physics::CastRay(m_camera->RayThrough(m_clicked_screen_pt), 10000, LayerMask("Player"));
  m_pressed = hit ? hit->object->GetComponentInParents<SoloComponent>() : nullptr;
  // OnMove turns from this pose by the whole way since the press, so small errors don't add up.
  if (m_pressed) m_clicked_rotation = m_pressed->object().rotation();
}

// A degree for each pixel. So little that a finger trembles is still a tap.
void MyCharacterStage::OnMove(const Ray&, const Vec3& screen) {
  if (!m_pressed || !IsCanTouch()) return;
  const float way = m_clicked_screen_pt.x - screen.x;
  m_pressed->object().SetRotation(glm::angleAxis(glm::radians(way), Vec3(0, 1, 0)) * m_clicked_rotation);
  // Once set, the flag stays until release, even if the finger returns. A way from 400 to 370
  // turns by 30 degrees and is no tap; exactly 10 still is one.
  m_rotation_flag |= std::abs(way) > 10;
}

void MyCharacterStage::OnRelease() {
  if (m_pressed && !m_rotation_flag) {
    // Another model begins again at 1, so taps on two heroes don't add up to a double tap.
    m_clicked_counter = m_pressed == m_tapped ? m_clicked_counter + 1 : 1;
    m_tapped = m_pressed;
  }
  m_pressed = nullptr;
  m_clicked_timer = 0;
  m_rotation_flag = false;
}

void MyCharacterStage::JudgeTaps() {
  m_clicked_timer += Time::delta;
  // Press and release both restart the timer, so a verdict falls only after a quarter of a second
  // without either. Released at 0, pressed at 0.2 and released at 0.3, two taps are judged soon
  // after 0.55.
  if (m_clicked_timer <= 0.25f) return;
  const int taps = std::exchange(m_clicked_counter, 0);
  const auto tapped = std::exchange(m_tapped, nullptr);
  // A finger held this long without turning lets the model go, so its release is no tap.
  if (!m_rotation_flag) m_pressed = nullptr;
  if (!tapped) return;
  if (taps == 1) tapped->A_to_Solo(0);
  if (taps > 1) ShowCharInfo(tapped->m_char_sn);
}

void MyCharacterStage::ShowCharInfo(const std::string& sn) {
  if (!GameDataSystem::GetMyChar(sn)) return;
  MenuManager::TurnOffLastPopupMenu(true);
  dispatchEvent(Event::MAIN_BOTTOM_MENU_RESET, {.bFlag = false});
  // This also reaches HideTeam and fades the models out before the hero's screen is asked for.
  dispatchEvent(Event::MAIN_MENU_HIDE);
  dispatchEvent(Event::CHAR_INFO_SHOW, {.strData = sn});
  MenuSoundManager::PlaySound("CLICK_PAGE");
}
