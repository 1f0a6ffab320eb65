/*
 * Draws one step and works out where the player has to touch. Make builds the hidden object and,
 * through AddTrigger, hangs triggers on the fighter it waits for; Show puts up mask, arrow, box
 * and pause. While the step points at something, LateUpdate looks for the target, moves the arrow
 * and the hole there, and counts the time it is missing. Clicks end in OnClick, which asks the
 * TeachingUI above it and remembers in m_bClicked whether the click counted.
 */
#include "game/lessons/TeachingUnitUI.h"

#include "engine/scenes/SceneLoader.h"
#include "engine/ui/UIButton.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UITapArea.h"
#include "engine/ui/UITexture.h"
#include "game/app/AppPlayerPrefs.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/SoundManager.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/ai/ArpgAI_Targets.h"
#include "game/battle/hud/StageCameraSystem.h"
#include "game/battle/stage/StageConfig.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/LanguageStringTable.h"
#include "game/lessons/TeachingAfterKill.h"
#include "game/lessons/TeachingUI.h"
#include "game/lessons/TeachingWhenSpellStart.h"
#include "game/net/WebRequestDispatcher.h"
#include "game/tutorial/GameEventDef_tutorial.h"
#include "game/tutorial/TeachingManager.h"
#include "game/tutorial/TeachingTarget.h"
#include "game/ui/MenuScenes.h"

REGISTER(TeachingUnitUI)
static const bool makes_steps = (TeachingManager::MakeStep = TeachingUnitUI::Make, true);

// The second value of the result tells the caller whether a fighter was found and given a trigger.
TeachingManager::ShownStep TeachingUnitUI::Make(const Row<TeachingUnit>& unit) {
  const auto object = Copy(SceneLoader::LoadTemplate("teach_step"));
  object->SetActive(false);
  const auto step = object->AddComponent<TeachingUnitUI>();
  step->m_unit = unit;
  step->m_bLock = unit->m_bWaitUnlock;
  return {object, step->AddTrigger()};
}

bool TeachingUnitUI::AddTrigger() {
  if (!m_unit->WaitsForSomebody() || m_unit->m_TargetGid.empty()) return false;
  const auto fighter = StageConfig::SceneGetCharacterObjectByGid(m_unit->m_TargetGid);
  if (!fighter) return false;
  if (m_unit->m_bAfterKill) fighter->AddComponent<TeachingAfterKill>();
  if (m_unit->m_bWhenSpellStart) fighter->AddComponent<TeachingWhenSpellStart>();
  return true;
}

void TeachingUnitUI::Show() {
  object().SetActive(true);
  // The mask is left out only when m_bAfterKill and m_bDoNotBlock are both set; either flag alone
  // keeps it.
  const bool masked = !m_unit->m_bAfterKill || !m_unit->m_bDoNotBlock;
  for (const char* cover : {"Cover-All", "Cover-Up", "Cover-Down", "Cover-Left", "Cover-Right"}) {
    object().FindChild(cover)->SetActive(masked);
  }
  object().FindChild("Cover-All")->GetOrAdd<UITapArea>()->SetEnabled(!m_unit->m_bTrueTouch);
  m_ArrowFrame = Copy(SceneLoader::LoadTemplate("teach_arrow"), &object());
  m_ArrowFrame->SetActive(false);  // until it has a place
  SetHole({});
  if (m_unit->m_bHaveBox) InitBoxFrame();
  // A fight that already stands still is not paused again, and m_paused stays false, so this step
  // will not end a pause that something else began.
  if (m_unit->m_bPauseGame && !GameGlobalVariables::m_bGamePause) {
    m_paused = true;
    dispatchEvent(Event::FIGHT_PAUSE);
  }
  if (m_unit->m_bSkipClick) OnClick();
}

// The exchange clears m_paused before the event goes out. TeachingProcess and Hide may both call
// this, yet one pause gets one FIGHT_RESUME.
void TeachingUnitUI::ResumeFight() {
  if (std::exchange(m_paused, false)) dispatchEvent(Event::FIGHT_RESUME);
}
void TeachingUnitUI::Hide() {
  object().SetActive(false);
  ResumeFight();
}
// m_part_hidden also makes LateUpdate return early; without it the next frame could show the arrow
// and open the hole again.
void TeachingUnitUI::PartHide() {
  m_part_hidden = true;
  m_ArrowFrame->SetActive(false);
  if (m_BoxFrame) m_BoxFrame->SetActive(false);
  SetHole({});
}

// ---- What is said

void TeachingUnitUI::InitBoxFrame() {
  // Indexed by the value of TeachingBoxType, so the order here must follow that enum, and a new
  // type needs an entry.
  static constexpr const char* kFrames[] = {"teach_box", "teach_talk", "teach_flow", "teach_box"};
  const auto type = m_unit->m_BoxType;
  m_BoxFrame = Copy(SceneLoader::LoadTemplate(kFrames[static_cast<int>(type)]), &object());
  const auto content = m_BoxFrame->FindChild("BoxContent")->GetComponent<UILabel>();
  const auto frame = m_BoxFrame->FindChild("Frame");
  content->SetText(TeachingStringTable::GetText(m_unit->m_strBoxContent));
  if (type == TeachingBoxType::FlowBox) {
    constexpr float kMiddle = 640, kEdge = 16;
    // Keeps the box 16 units from the edges. With a root 1280 wide and a text of 300, the box is
    // 390 wide and most is 429, so an m_iPosX of 1200 becomes 640 + 429 = 1069. A box too wide for
    // the screen gets most 0 and stands in the middle.
    const float width = content->width() + 90, most = std::max((UIRoot::width() - width) / 2 - kEdge, 0.0f);
    const float x = kMiddle + std::clamp(m_unit->m_iPosX - kMiddle, -most, most);  // narrow screens show less
    m_BoxFrame->SetLocalPosition(Vec3(x, m_unit->m_iPosY, 0));
    frame->GetComponent<UIWidget>()->SetWidth(width);
    return;
  }
  // WhatConfirms searches in m_BoxFrame, so the box must have been copied by now. A flow box has
  // returned above and gets no click handler.
  UIEventListener::Get(*WhatConfirms())->SetClick({this, &TeachingUnitUI::OnBoxConfirm});
  if (type == TeachingBoxType::TalkBox) return InitTalker();
  const auto button = m_BoxFrame->FindChild("ConfirmButton_small");
  button->SetActive(type == TeachingBoxType::Comfirm);
  button->GetComponentInChildren<UILabel>()->SetText(TeachingStringTable::GetText(m_unit->m_ConfirmString));
}

// Name and picture come from the unit, or from a character id read from the preferences: an id of
// "c12" gives the picture "c12_bk".
void TeachingUnitUI::InitTalker() {
  std::string name = TeachingStringTable::GetText(m_unit->m_strTitleContent), picture = m_unit->m_strCharIcon;
  if (m_unit->m_bCharIconFromSave) {
    const std::string cid = AppPlayerPrefsFile::GetString("Tutorial_Draw_Char", TeachingManager::m_strCid);
    name = GameDataSystem::GetCharacterDef_Name(cid);
    picture = cid + "_bk";
  }
  m_BoxFrame->FindChild("TitleContent")->GetComponent<UILabel>()->SetText(name);
  const auto icon = m_BoxFrame->FindChild("CharIcon")->GetComponent<UITexture>();
  icon->object().SetActive(!m_unit->m_strCharIconPath.empty());
  icon->Load(picture);
}

Ref<SceneObject> TeachingUnitUI::WhatConfirms() const {
  return m_BoxFrame->FindChild(m_unit->m_BoxType == TeachingBoxType::Comfirm ? "ConfirmButton_small" : "Frame");
}

void TeachingUnitUI::OnBoxConfirm(Ref<SceneObject>) {
  constexpr float kGlance = 1;  // a tap that comes sooner was meant for what lay there before
  if (m_seen < kGlance) return;
  if (m_unit->m_bBoxConfirmLegal) return OnClick();
  // Here the box was only to be read: it closes without clicking the step, and LateUpdate may now
  // show the arrow. The sound is the one that TeachingUI::OnShow held back while the box was up.
  m_BoxFrame->SetActive(false);
  if (!m_unit->m_ClickSound.empty()) SoundManager::PlayVoice(m_unit->m_ClickSound, 7);
}

// A refused click leaves m_bClicked false and can be repeated; an accepted one blocks further
// clicks, so the step is not handed on twice.
void TeachingUnitUI::OnClick() {
  const auto overlay = object().GetComponentInParents<TeachingUI>();
  if (m_bLock || m_bClicked || !overlay) return;
  m_bClicked = overlay->OnClick(*this);
}

// ---- Where to touch

static bool IsInSight(const Vec3& place) {
  const Vec2 pixel = UIRoot::ToPixels(Vec2(place)), corner = UIRoot::pixels();
  return pixel.x >= 0 && pixel.y >= 0 && pixel.x <= corner.x && pixel.y <= corner.y;
}

// From below, or from above where there is no room.
void TeachingUnitUI::PointAt(const Vec3& target) {
  // The hand's angle by the side it comes from. The lookup with at() throws for an unknown word,
  // so m_strHandFrom must be empty or one of these four.
  static const std::map<std::string, float> kTurns{{"below", 0}, {"right", 60}, {"above", 120}, {"left", -120}};
  const Vec3 middle = object().ToLocal(target);
  // Pixels count upwards from the bottom: on a screen 720 high, a target below 144 gets the hand
  // from above, unless m_strHandFrom names a side.
  const bool low = UIRoot::ToPixels(Vec2(target)).y < UIRoot::pixels().y / 5;
  const auto& from = m_unit->m_strHandFrom;
  m_ArrowFrame->SetLocalPosition({middle.x, middle.y, 0});
  m_ArrowFrame->SetLocalAngles({0, 0, kTurns.at(from.empty() ? low ? "above" : "below" : from)});
}

// False also when there is no stage or no hero, so the hand and the box are then not hidden for a
// fight.
static bool HeroFights() {
  const auto fight = StageCharSystem::instance;
  const auto hero = fight ? FightComponentCenter::GetComponent(fight->m_roster.GetPlayer(0)) : nullptr;
  return hero && ArpgAI_Targets::CanBeAttacked(hero->m_CurrentEnemy);
}

// m_seen grows by at most 0.1 seconds a frame, so one long frame of 3 seconds cannot use up the
// second that OnBoxConfirm asks for.
void TeachingUnitUI::LateUpdate() {
  // Not while a loading screen still lies on it.
  if (m_BoxFrame && UIEvents::PlaceOf(WhatConfirms())) m_seen += std::min(static_cast<float>(Time::real_delta), 0.1f);
  if (m_unit->m_bSkipClick) OnClick();  // refused while a screen was on its way
  const bool points = !m_unit->m_strWhere.empty() || m_unit->m_bTouchByPosition || m_unit->m_bTouchBySceneObject;
  if (!points || m_part_hidden) return;
  auto target = FindTarget();
  if (m_unit->m_bDoNotBlock) {
    const bool fights = HeroFights();  // the hand would lie on him
    if (m_BoxFrame) m_BoxFrame->SetActive(!fights);
    if (fights) return m_ArrowFrame->SetActive(false);
  }
  // A target outside the screen counts as missing, and WaitForTarget measures its time as well.
  if (target && !IsInSight(*target)) target.reset();
  // An open box that wants a confirmation hides the arrow, but the hole is still placed below.
  const bool reads = m_BoxFrame && m_BoxFrame->active() && m_unit->m_BoxType != TeachingBoxType::FlowBox;
  m_ArrowFrame->SetActive(target && !reads);
  if (!target) return WaitForTarget();
  m_missing = 0;
  // What it waits for may have come before the step did.
  constexpr float kLongestLock = 3;
  // Adds up the time with a target in sight; past 3 seconds the lock opens even if Unlock was not
  // called.
  if (m_bLock && (m_locked += static_cast<float>(Time::real_delta)) > kLongestLock) m_bLock = false;
  const Vec3 middle = object().ToLocal(*target);
  const float width = m_unit->m_fTouchSize_w, height = m_unit->m_fTouchSize_h;
  PointAt(*target);
  // Rect wants the lower left corner: a middle of (100, 50) and a touch size of 80 by 40 give (60,
  // 30).
  SetHole({middle.x - width / 2, middle.y - height / 2, width, height});
}

// A named widget goes before a place or a fighter in the scene. Scene points pass through the
// stage camera to the screen and from there into the world of the widgets, so that LateUpdate can
// treat both kinds alike. Without that camera a scene target counts as missing.
std::optional<Vec3> TeachingUnitUI::FindTarget() {
  if (!m_unit->m_strWhere.empty()) {
    // Cells come and change their order.
    if (!m_target || !m_target->active() || Time::frame % 10 == 0) m_target = TeachingTarget::Find(m_unit->m_strWhere);
    return m_target ? std::optional(TeachingTarget::Show(*m_target)) : std::nullopt;
  }
  const auto stage = StageCameraSystem::instance;
  if (!stage || !stage->m_3D_Camera) return std::nullopt;
  Vec3 point = m_unit->m_vecPos;
  if (!m_unit->m_bTouchByPosition) {
    if (!m_target) m_target = StageConfig::SceneGetCharacterObjectByGid(m_unit->m_strGid);
    if (!m_target) return std::nullopt;
    point = m_target->position() + Vec3(0, 0.5f, 0) - m_target->forward() * 0.05f;
  }
  return Vec3(UIRoot::ToWorld(Vec2(stage->m_3D_Camera->ToScreen(point))), 0);
}

// Nobody is held for ever by a widget that never comes.
void TeachingUnitUI::WaitForTarget() {
  // Closes the hole, or it would stay open where the target was last seen.
  SetHole({});
  constexpr float kPatience = 6;
  // Reasons why the target may rightly be absent; while one of them holds, m_missing stands still.
  const bool comes = m_bClicked || m_unit->m_bDoNotBlock || MenuScenes::IsMenuUIStillLoading() ||
                     WebRequestDispatcher::Instance->Busy();
  // The cap means that at least 60 frames must pass without a target before the step is given up,
  // however slow they are. LateUpdate sets the sum back to 0 when the target returns.
  if (!comes) m_missing += std::min(static_cast<float>(Time::real_delta), 0.1f);
  if (m_missing <= kPatience) return;
  TeachingManager::PassOver("there is no \"" + m_unit->m_strWhere + m_unit->m_strGid + "\"");
}

// Lays four covers around the hole; y grows upwards. On a 1280 x 720 screen with its upper left
// corner at (0, 0), a hole {100, -300, 200, 100} gives Cover-Up 1280 x 200, Cover-Down 1280 x 420,
// Cover-Left 100 x 100 and Cover-Right 980 x 100.
void TeachingUnitUI::SetHole(const Rect& hole) {
  m_hole = hole;
  const Vec3 corner = object().ToLocal(Vec3(UIRoot::ToWorld({0, UIRoot::pixels().y}), 0));
  const float left = corner.x, right = left + UIRoot::width(), top = corner.y, bottom = top - UIRoot::height();
  const auto cover = [&](const char* name, float x1, float y1, float x2, float y2) {
    const auto mask = object().FindChild(name);
    mask->SetLocalPosition({x1, y1, 0});
    // A hole that reaches over the screen's edge would give a negative size here, so it ends at 0.
    mask->GetComponent<UIWidget>()->SetSize(std::max(x2 - x1, 0.0f), std::max(y1 - y2, 0.0f));
  };
  cover("Cover-All", left, top, right, bottom);
  // Without a hole Cover-Up alone fills the screen, and the other three keep their last places.
  if (hole.width <= 0) return cover("Cover-Up", left, top, right, bottom);
  cover("Cover-Up", left, top, right, hole.y + hole.height);
  cover("Cover-Down", left, hole.y, right, bottom);
  cover("Cover-Left", left, hole.y + hole.height, hole.x, hole.y);
  cover("Cover-Right", hole.x + hole.width, hole.y + hole.height, right, hole.y);
}

std::optional<Vec2> TeachingUnitUI::Place() const {
  if (m_bLock || m_bClicked || m_part_hidden || !object().active()) return std::nullopt;
  // A box to be confirmed comes before the hole, as in LateUpdate, since the player has to close
  // it first.
  if (m_BoxFrame && m_BoxFrame->active() && m_unit->m_BoxType != TeachingBoxType::FlowBox) {
    return UIEvents::PlaceOf(WhatConfirms());
  }
  if (m_hole.width <= 0) return std::nullopt;
  const Vec3 middle = object().ToWorld({m_hole.x + m_hole.width / 2, m_hole.y + m_hole.height / 2, 0});
  return UIRoot::ToPixels(Vec2(middle));
}
