/*
 * Ends an event of the board, by a click or when its time is up, and shows the effect that stays
 * behind. CallHideEvent turns a countdown that has run out into the answer for that kind of event.
 * OnClickEventFinish takes the new effect from the records before a move event rolls on.
 */
#include "game/data/LanguageStringTable.h"
#include "game/data/RichDataSystem.h"
#include "game/events/RichGameEventManager.h"
#include "game/events/RichGameManager.h"

using namespace RichDataSystem;

void RichGameManager::CallHideEvent(GameEvent& event) {
  using Type = RichGameEventManager::EventType;
  switch (Type(event.iValue)) {
    case Type::TYPE_NORMAL:
      return OnClickEventFinish();
    case Type::TYPE_BYROAD:
    case Type::TYPE_TELEPORT:
      // Silence counts as the right button: the right road at a fork, and going across at the
      // ferry.
      return Choose(1);
    case Type::TYPE_END:
      return OnClickOk();
  }
}

void RichGameManager::OnClickEventFinish() {
  m_RichGameEventManager->object().SetActive(false);
  const auto& event = m_RichGameEventManager->event();
  if (!event) return;
  SetBuffNext();
  SetDiceCountLabel();
  // The event itself gives the steps, and the flag marks the roll as its own.
  if (event->event_type == EventTypeData::TYPE_MOVE) RollLuckyDice(event->event_param, true);
}

static std::string GetBuffKey(int type) {
  static const std::map<int, std::string> kKeys{{EventTypeData::TYPE_BUFF_REWARD, "RICH_GAME_UI_24_BUFF_1"},
                                                {EventTypeData::TYPE_BLOCK, "RICH_GAME_UI_25_BUFF_3"},
                                                {EventTypeData::TYPE_BUFF_MOVE, "RICH_GAME_UI_26_BUFF_5"},
                                                {EventTypeData::TYPE_BUFF_BAD_MOVE, "RICH_GAME_UI_27_BUFF_6"}};
  return Lookup(kKeys, type);
}

// Only one effect runs at a time: that of the event that the server names.
void RichGameManager::SetBuffNext() {
  const auto& records = *m_account_rich_records;
  const auto event = GetRichEventDataByOrder(1, records.current_event_order);
  // Emptied first, so that an effect with no rounds left also loses its tip.
  m_NowBuff = {};
  if (event && records.event_round > 0) m_NowBuff = {records.event_round, event->event_param, event->event_type};
  const auto key = GetBuffKey(m_NowBuff.m_Type);
  // Effects that GetBuffKey doesn't list still count in m_NowBuff, but show no tip.
  m_ObjBuffTip->SetActive(!key.empty());
  if (key.empty()) return;
  const auto effect = m_NowBuff.m_Effect == 0 ? "" : std::to_string(m_NowBuff.m_Effect);
  m_BuffTip->SetText(LanguageStringTable::GetText(key, effect, m_NowBuff.m_Times));
}
