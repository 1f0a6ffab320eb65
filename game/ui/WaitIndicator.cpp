/*
 * Turns pairs of show and hide events into a picture that comes late and goes late. An event just
 * flips m_active_flag and restarts the timer; Update then counts real time and switches the
 * picture once the delay has passed. The object is switched off between waits, and a show event
 * wakes it. The subclasses supply the delays and the events.
 */
#include "game/ui/WaitIndicator.h"

#include "engine/ui/UISprite.h"
#include "game/app/GameEventDef_app.h"
#include "game/app/GameGlobalVariables.h"
#include "game/net/GameEventDef_net.h"

REGISTER(WaitIndicator)
REGISTER(WaitSprite)
REGISTER(NetworkIndicator)
REGISTER(LoadingIndicator)

void WaitIndicator::Listen(EventName show, EventName hide) {
  ::Listen(this, show, &WaitIndicator::ShowLoading, true);
  ::Listen(this, hide, &WaitIndicator::HideLoading, true);
  m_ui_node->SetActive(false);
  object().SetActive(false);
}

void WaitIndicator::ActiveIndicator(bool active) {
  // A repeated show must not restart the delay, or a stream of them would keep the picture away.
  if (m_active_flag == active) return;
  m_active_flag = active;
  m_active_timer = 0;
  if (active) object().SetActive(true);
}

// A bar or a loading picture is sign enough.
bool WaitIndicator::MayShow() const { return GameGlobalVariables::EnableNetworkIndicator && m_enable_ui; }

void WaitIndicator::Update() {
  if (m_active_flag) {
    if (m_showing_flag) return;
    m_active_timer += Time::real_delta;
    if (m_active_timer < m_delay_show_time) return;
    m_showing_flag = true;
    m_ui_node->SetActive(MayShow());
    return;
  }
  // With NetworkIndicator's 0.1 s, a new wait after 0.05 s finds m_showing_flag still set, so the
  // picture stays.
  if (m_showing_flag) {
    m_active_timer += Time::real_delta;
    if (m_active_timer < m_delay_hide_time) return;
    m_showing_flag = false;
    m_ui_node->SetActive(false);
  }
  object().SetActive(false);
}

NetworkIndicator::NetworkIndicator() {
  m_enable_ui = true;
  m_delay_show_time = 1;
  m_delay_hide_time = 0.1f;
}
void NetworkIndicator::Start() { Listen(GameEventDef::SHOW_NETWORK_INDICATOR, GameEventDef::HIDE_NETWORK_INDICATOR); }

LoadingIndicator::LoadingIndicator() { m_delay_show_time = m_delay_hide_time = 0.01f; }
void LoadingIndicator::Start() { Listen(GameEventDef::SHOW_LOADING_INDICATOR, GameEventDef::HIDE_LOADING_INDICATOR); }

void WaitSprite::Update() {
  constexpr int kPictures = 6, kSpeed = 12;
  // At 0.25 s this gives 3 and so wait_4; at 0.5 s it is back at wait_1.
  const int picture = static_cast<int>(static_cast<long>(Time::real_now * kSpeed) % kPictures) + 1;
  if (const auto sprite = object().GetComponent<UISprite>()) sprite->SetSprite("wait_" + std::to_string(picture));
}
