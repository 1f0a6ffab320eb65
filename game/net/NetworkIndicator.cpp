/*
 * Turns show and hide events into a delayed indicator. The events only set a flag and restart a
 * timer; Update compares that timer with the two delays and switches the visible node.
 */
#include "game/net/NetworkIndicator.h"

#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"

REGISTER(NetworkIndicator)

void NetworkIndicator::Start() {
  GameEventManager::addEventListener(GameEventDef::SHOW_NETWORK_INDICATOR, {this, &NetworkIndicator::ShowLoading},
                                     true);
  GameEventManager::addEventListener(GameEventDef::HIDE_NETWORK_INDICATOR, {this, &NetworkIndicator::HideLoading},
                                     true);
  m_ui_node->SetActive(false);
  object().SetActive(false);
}

void NetworkIndicator::ShowLoading(GameEvent&) { ActiveIndicator(true); }
void NetworkIndicator::HideLoading(GameEvent&) { ActiveIndicator(false); }

void NetworkIndicator::ActiveIndicator(bool active) {
  // A repeated event must not restart the timer, or a row of requests could put off the indicator
  // for good.
  if (m_active_flag == active) return;
  m_active_flag = active;
  m_active_timer = 0;
  if (active) object().SetActive(true);
}

void NetworkIndicator::Update() {
  if (m_active_flag) {
    // Shown already, perhaps since the previous request: a new one within the hide delay keeps the
    // node as it is.
    if (m_showing_flag) return;
    m_active_timer += Time::real_delta;
    if (m_active_timer < m_delay_show_time) return;
    m_showing_flag = true;
    m_ui_node->SetActive(GameGlobalVariables::EnableNetworkIndicator && m_enable_ui);
    return;
  }
  if (m_showing_flag) {
    m_active_timer += Time::real_delta;
    if (m_active_timer < m_delay_hide_time) return;
    m_showing_flag = false;
    m_ui_node->SetActive(false);
  }
  // Nothing is left to time, so the object rests until ActiveIndicator wakes it.
  object().SetActive(false);
}
