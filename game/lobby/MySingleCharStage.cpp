/*
 * Keeps one hero's model in step with the lobby's events, which show or hide it, swap the hero, or
 * set his angle and clip. A press notes the angle at which he stands, and the drags after it turn
 * him from there. While the rich game is shown, drags are ignored.
 */
#include "game/lobby/MySingleCharStage.h"

#include "engine/ui/UITapArea.h"
#include "engine/ui/UITweener.h"
#include "game/app/AppManager.h"
#include "game/heroes/GameEventDef_heroes.h"
#include "game/lobby/GameEventDef_lobby.h"
#include "game/ui/GameEventDef_ui.h"

REGISTER(MySingleCharStage)

void MySingleCharStage::Awake() {
  Show(false);
  Listen(this, Event::SHOW_PLAYER_PREVIEW, [this](GameEvent&) { Show(true); });
  Listen(this, Event::HIDE_PLAYER_PREVIEW, [this](GameEvent&) { Show(false); });
  Listen(this, Event::READY_TO_LOAD_STAGE, [this](GameEvent&) { Show(false); });
  Listen(this, Event::CHANGE_PLAYER_PREVIEW, &MySingleCharStage::OnChange);
  Listen(this, Event::SHOW_RICH_GAME, [this](GameEvent&) { m_ShowType = ShowCharType::TYPE_RICHGAME; });
  Listen(this, Event::HIDE_RICH_GAME, [this](GameEvent&) { m_ShowType = ShowCharType::TYPE_NORMAL; });
  Listen(this, Event::RICH_CHAR_ROTATION, &MySingleCharStage::OnRotation);
  Listen(this, Event::RICH_RUNNING, &MySingleCharStage::OnRunning);
}

void MySingleCharStage::Show(bool show) {
  m_bEnableTouch = show;
  m_MyPos->SetEnabled(show);
}

// An empty id leaves the present hero as he is. The exchange stores the new id while the old one
// is compared, so a hero named twice in a row does not fade in again.
void MySingleCharStage::OnChange(GameEvent& event) {
  constexpr float kFade = 0.45f;
  if (event.strData.empty() || std::exchange(m_PreviewCharId, event.strData) == event.strData) return;
  m_MyPos->SetModel(m_PreviewCharId);
  m_MyPos->SetAngle(0);
  // He has to be invisible before the tween to 1 begins, or there would be nothing to fade.
  m_MyPos->SetAlpha(0);
  TweenAlpha::Begin(m_MyPos->object(), kFade, 1);
  AppManager::IncreaseMemoryCheckPoints();
}

// A quarter for each.
void MySingleCharStage::OnRotation(GameEvent& event) {
  if (event.iValue >= 0 && event.iValue <= 3) m_MyPos->SetAngle(90.0f * static_cast<float>(event.iValue));
}
void MySingleCharStage::OnRunning(GameEvent& event) { m_MyPos->SetClip(event.bFlag ? "run" : "idle"); }

void MySingleCharStage::OnPress(bool pressed) {
  // A release comes here too, with false, and so ends the turning.
  m_clicked = pressed && m_bEnableTouch && m_bEnableCharRotation && !m_PreviewCharId.empty();
  m_clicked_rotation = m_MyPos->m_angle;
}
void MySingleCharStage::OnDrag(Vec2) {
  if (!m_clicked || !m_bEnableTouch || m_ShowType == ShowCharType::TYPE_RICHGAME) return;
  // Pressed at 30 degrees, with a way of 50 in x, he stands at -20.
  m_MyPos->SetAngle(m_clicked_rotation - UIEvents::Way().x);  // a degree for each unit
}
