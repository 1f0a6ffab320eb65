/*
 * Fills one window with whatever the board game has to ask or tell, and counts down while it is
 * open. Three game events lead to three methods that set their own texts and then call Show, which
 * picks the body, starts the clock and opens the window. Update runs the clock and, at its end,
 * sends RICH_EVENT_TIMEUP with the type of the event, unless StopCountdown came first.
 */
#include "game/events/RichGameEventManager.h"

#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/cards/Thing.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/RichDataSystem.h"
#include "game/events/GameEventDef_events.h"
#include "game/net/AppNetworkSystem.h"

REGISTER(RichGameEventManager)

using LanguageStringTable::GetText;

void RichGameEventManager::Awake() {
  Listen(this, Event::RICH_SELECT_EVENT, &RichGameEventManager::ShowRichSelectEvent);
  Listen(this, Event::RICH_DIRECT_EVENT, &RichGameEventManager::ShowRichDirectEvent);
  Listen(this, Event::RICH_REWARD_EVENT, &RichGameEventManager::ShowRichRewardEvent);
}

void RichGameEventManager::ShowRichSelectEvent(GameEvent& event) {
  // One body serves both questions: bFlag tells the ferry from the fork, and only texts, picture
  // and type differ.
  const bool teleport = event.bFlag;
  m_lbSelectContent->SetText(GetText(teleport ? "RICH_GAME_UI_19_TELEPORT" : "RICH_GAME_UI_11_ROAD_CONTENT"));
  m_lbLeftBtn->SetText(GetText(teleport ? "RICH_GAME_UI_14_NO" : "RICH_GAME_UI_06_SELECT_LEFT"));
  m_lbRightBtn->SetText(GetText(teleport ? "RICH_GAME_UI_13_GO" : "RICH_GAME_UI_07_SELECT_RIGHT"));
  if (teleport) {
    Show(EventType::TYPE_TELEPORT, GetText("RICH_GAME_UI_20_TELEPORT_TITLE"), "escort_event_pic04");
  } else {
    Show(EventType::TYPE_BYROAD, GetText("RICH_GAME_UI_10_ROAD_SELECT"), "escort_event_pic05");
  }
}

void RichGameEventManager::ShowRichDirectEvent(GameEvent& event) {
  using namespace RichDataSystem::EventTypeData;
  m_QueueRichEvent = RichDataSystem::GetRichEventDataByOrder(1, event.id);
  // The window stays as it was, and event() gives null from here on.
  if (!m_QueueRichEvent) return AppNetworkSystem::ShowMsgBox(GetText("RICH_GAME_UI_16_ERROR"));
  const int type = m_QueueRichEvent->event_type;
  // A block or slower moves sound bad. TYPE_NO and TYPE_BUFF_BAD_REWARD stay silent, and whatever
  // is left sounds good.
  if (type == TYPE_BLOCK || type == TYPE_BUFF_BAD_MOVE) {
    MenuSoundManager::PlaySound("RICH_bad");
  } else if (type != TYPE_NO && type != TYPE_BUFF_BAD_REWARD) {
    MenuSoundManager::PlaySound("RICH_good");
  }
  m_lbDirectContent->SetText(m_QueueRichEvent->description);
  Show(EventType::TYPE_NORMAL, m_QueueRichEvent->event_title, m_QueueRichEvent->texture_name);
}

void RichGameEventManager::ShowRichRewardEvent(GameEvent& event) {
  m_lbRewardContent->SetText(GetText("RICH_GAME_UI_18_REWARD"));
  RefreshRewardIcon(event.iData);
  Show(EventType::TYPE_END, GetText("RICH_GAME_UI_17_FINISHLAP"), "spring_island_pic07");
}

// There is room for one thing: the last one.
void RichGameEventManager::RefreshRewardIcon(int package_id) {
  const auto things = Lookup(GameDataSystem::m_package_reward_dict, package_id);
  // A package without things leaves icon and count untouched.
  if (things.empty()) return;
  const auto& thing = *things[things.size() - 1];
  m_RewardIcon->Load(ThingOf(thing._type, thing._item_id, thing._cid).picture);
  m_lbRewardCount->SetText("X" + Number(thing._amount));
}

void RichGameEventManager::Show(EventType type, const std::string& title, const std::string& picture) {
  constexpr float kTime = 5;
  m_EventType = type;
  m_lbTitle->SetText(title);
  m_textureEvent->Load(picture);
  m_NodeDirect->SetActive(type == EventType::TYPE_NORMAL);
  m_NodeReward->SetActive(type == EventType::TYPE_END);
  m_NodeSelect->SetActive(type == EventType::TYPE_BYROAD || type == EventType::TYPE_TELEPORT);
  // Reads the bodies' states, so it has to follow the three calls above.
  m_lbTime = m_NodeDirect->activeSelf() ? m_lbDirectTime : m_NodeReward->activeSelf() ? m_lbRewardTime : m_lbSelectTime;
  m_Time = kTime;
  // No count of seconds is ever -1, so the Update below writes the label at once, even if the last
  // countdown stopped at the same number.
  m_TimeToSec = -1;
  m_isStartCountdown = true;
  object().SetActive(true);
  Update();
}

void RichGameEventManager::Update() {
  if (!m_isStartCountdown) return;
  // Cut off, not rounded: with frames of 0.25 seconds the label says 5 for the first frame, 4 from
  // 4.75 on, and 0 during the last second.
  const int seconds = static_cast<int>(m_Time);
  if (std::exchange(m_TimeToSec, seconds) != seconds) m_lbTime->SetText(std::to_string(seconds));
  m_Time = std::max(m_Time - Time::delta, 0.0f);
  if (m_Time > 0) return;
  // Has to come before the dispatch: a listener may open the next event, and its countdown must
  // not be stopped from here.
  m_isStartCountdown = false;
  dispatchEvent(Event::RICH_EVENT_TIMEUP, {.iValue = static_cast<int>(m_EventType)});
}
