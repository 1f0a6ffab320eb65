// A duck crosses: everybody stops, and the player decides, or doesn't.
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/app/Theme.h"
#include "game/battle/AuraSystem.h"
#include "game/battle/StageCharSystem.h"
#include "game/data/GameDataSystem_escort.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/escort/UIEscortGuard.h"
#include "game/net/AppNetworkSystem_contests.h"

using namespace GameDataSystem;

namespace {

enum EventType { kSelect = 1, kDirect = 2 };
enum ResultType { kReward = 1, kEffect = 2 };
constexpr float kSeconds = 5;

}  // namespace

// The log already names both the event and its result, so the result is known here before the
// player decides. It stays hidden until the server has accepted the request in OnClick_ToEndEvent.
void UIEscortGuard::ShowEvent() {
  const auto log = Lookup(m_escort_guard_event_logs_dict, m_escort_event_count);
  const auto event = log ? Lookup(m_escort_guard_event_data_dict, log->event_id) : nullptr;
  const auto result = log ? Lookup(m_escort_guard_result_data_dict, log->result_id) : nullptr;
  // An entry that can't be resolved, or is of another type, returns before the counter moves and
  // before anybody is stopped.
  if (!event || !result || (event->event_type != kSelect && event->event_type != kDirect)) return;
  m_NowEvent = event;
  m_NowResult = result;
  ++own::m_escort_event_count;
  // CloseEvent starts them again, so each way out of an event has to end there.
  StageCharSystem::instance->m_roster.StopAllPlayer();
  const bool select = event->event_type == kSelect;
  m_textureEventPic->SetTexture(nullptr);  // not the last event's picture until this one is there
  m_textureEventPic->Load(event->pic);
  (select ? m_labelSelectDes : m_labelDirectDes)->SetText(event->description);
  m_nodeSelectEvent->SetActive(select);
  m_nodeDirectEvent->SetActive(!select);
  m_nodeEndEvent->SetActive(false);
  m_nodeEvent->SetActive(true);
  // Only a choice may set its own time, and only from 1 second up. A timer of 0, like an event
  // without a choice, gets the 5 seconds.
  SetTimer(select && event->timer >= 1 ? static_cast<float>(event->timer) : kSeconds);
  MenuSoundManager::PlaySound("UI_UB_event");
}

// ---- The player's time

void UIEscortGuard::SetTimer(float seconds) {
  // Used twice in an event, for the decision and then for the result, so both counters must begin
  // again at 0.
  m_fNowEventTime = seconds;
  m_fEventTimer = m_fLabelTimer = 0;
  m_bEventTimeStart = true;
  ShowSecondsLeft();
}

void UIEscortGuard::ShowSecondsLeft() {
  // The fraction is cut off: of 5 seconds, 5 is shown at first and 4 as soon as the label is next
  // refreshed, a little over half a second later. All three labels are written, whichever panel is
  // up.
  const auto left = std::to_string(static_cast<int>(m_fNowEventTime - m_fEventTimer));
  for (const auto& label : {m_labelSelectTimer, m_labelDirectTimer, m_labelResultTimer}) label->SetText(left);
}

void UIEscortGuard::RunEventTimer() {
  if (!m_bEventTimeStart) return;
  m_fEventTimer += Time::delta;
  m_fLabelTimer += Time::delta;
  if (m_fLabelTimer > 0.5f) {
    m_fLabelTimer = 0;
    ShowSecondsLeft();
  }
  if (m_fEventTimer <= m_fNowEventTime) return;
  // Stopped first, or the following frames would report the end again while an answer is still
  // awaited.
  StopTimer();
  OnTimeOver();
}

void UIEscortGuard::OnTimeOver() {
  // With the result up, running out of time closes it and applies its effect. A choice not made
  // counts as skipped, and an event without a choice goes on to its result by itself.
  if (m_bEventCloseResult) return CloseEvent(true);
  if (m_NowEvent->event_type == kSelect) return CloseEvent(false);
  OnClick_ToEndEvent();
}

// ---- What comes of it

void UIEscortGuard::OnClick_ToEndEvent() {
  if (std::exchange(m_bAsking, true)) return;  // time was up, and the answer is on its way
  StopTimer();
  MenuSoundManager::PlaySound("OPEN");
  // ShowEvent has already moved the counter on: for event 1 it stands at 2, so 1 is sent.
  AppNetworkSystem::EscortGuardEventHandler(m_escort_guard_path_id, m_escort_event_count - 1,
                                            {this, &UIEscortGuard::Response_Event});
}

// After a refusal he may still choose to walk on. Where there is no choice, everybody does.
void UIEscortGuard::Response_Event(const Row<WWWResponse>&, int code, const std::string&) {
  // Cleared before anything else, so that after a refusal the player can ask again. The timer
  // stays stopped then, and a choice waits for a click.
  m_bAsking = false;
  if (code > 0) return ShowResult();
  if (m_NowEvent->event_type == kDirect) CloseEvent(false);
}

void UIEscortGuard::ShowResult() {
  constexpr int kGoods = 34;
  const auto& result = *m_NowResult;
  const bool goods = result.result_type == kReward && result.reward_type == kGoods;
  if (goods) {
    // The bonus goes into the store, where GoodsPercent reads it, and therefore before ShowGoods.
    own::m_escort_guard_percent_bonus += result.reward_value;
    ShowGoods();
  }
  const std::string amount = result.reward_value == 0 ? "" : Number(result.reward_value);
  // A reward of 5 in goods reads "+5%", and 5 of anything else "+5".
  m_labelEndReward->SetText((result.reward_value > 0 ? "+" : "") + amount + (goods ? "%" : ""));
  m_labelEndReward->SetColour(result.reward_value < 0 ? Theme::kBad : Theme::kGood);
  m_labelEndDes->SetText(result.description);
  m_texEndReward->SetTexture(nullptr);
  m_texEndReward->Load(result.result_type == kReward ? GetMarketCostTypeIcon(result.reward_type) : result.effect_icon);
  m_nodeSelectEvent->SetActive(false);
  m_nodeDirectEvent->SetActive(false);
  m_nodeEndEvent->SetActive(true);
  // From here on the timer belongs to the result, and OnTimeOver closes it instead of asking
  // again.
  m_bEventCloseResult = true;
  SetTimer(kSeconds);
}

void UIEscortGuard::CloseEvent(bool with_effect) {
  StopTimer();
  m_bEventCloseResult = false;
  const auto& fighters = *StageCharSystem::instance;
  // Only effects are applied on closing, to the first player. A goods bonus was already added in
  // ShowResult, so it doesn't depend on how the panel is closed.
  if (with_effect && m_NowResult->result_type == kEffect && !m_NowResult->aura_id.empty()) {
    AuraSystem::AddAura_FromTrigger(fighters.m_roster.GetPlayer(0), m_NowResult->aura_id, 0);
  }
  MenuSoundManager::PlaySound("OPEN");
  m_nodeEvent->SetActive(false);
  StageCharSystem::instance->m_roster.StartAllPlayer();
}
