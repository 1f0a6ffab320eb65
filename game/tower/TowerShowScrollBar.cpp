/*
 * Fades a scroll bar in when its list is dragged or the bar reports a change, and out once three
 * seconds have passed without either.
 */
#include "game/tower/TowerShowScrollBar.h"

#include "engine/core/Time.h"
#include "engine/ui/UIScrollView.h"

REGISTER(TowerShowScrollBar)

static constexpr float kStaySeconds = 3;

void TowerShowScrollBar::Awake() {
  object().GetComponent<UIScrollView>()->m_verticalBar = m_scBar;
  m_scBar->AddChangeListener({this, [this] { m_show_timer = kStaySeconds; }});  // a finger on the bar itself
}

void TowerShowScrollBar::OnEnable() { m_show_timer = m_alpha = 0; }

void TowerShowScrollBar::LateUpdate() {
  if (object().GetComponent<UIScrollView>()->isDragging()) m_show_timer = kStaySeconds;
  m_show_timer -= Time::delta;
  // Full after a sixth of a second, gone again after half a second.
  m_alpha = std::clamp(m_alpha + Time::real_delta * (m_show_timer > 0 ? 6 : -2), 0.0f, 1.0f);
  m_scBar->object().SetActive(m_alpha > 0);
  m_scBar->object().GetComponent<UIWidget>()->SetAlpha(m_alpha);
}
