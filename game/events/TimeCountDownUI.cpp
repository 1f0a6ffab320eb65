/*
 * Keeps two kinds of time on labels up to date, each in its own component. TimeCountDownUI counts
 * down to an encounter's disappear_time and then tells its manager; TimeCounter renews the fight's
 * time about once a second.
 */
#include "game/events/TimeCountDownUI.h"

#include "game/app/AppTime.h"
#include "game/app/Number.h"
#include "game/data/GameDataSystem.h"
#include "game/data/LanguageStringTable.h"
#include "game/events/AdventureEvent_Base.h"

REGISTER(TimeCountDownUI)
REGISTER(TimeCounter)

void TimeCountDownUI::Update() {
  const auto event = AdventureBase ? AdventureBase->ref_AdventureData : nullptr;
  if (!event || !countDownLabel) return;
  const auto left = std::chrono::floor<std::chrono::seconds>(TimeTool::DateTimeStringToDateTime(event->disappear_time) -
                                                             AppTime::CurrentDateTime());
  if (left.count() > 0) {
    // With 90061 seconds left, days is 1, and the label gets "1." before the other 3661 seconds
    // written as a time.
    const auto days = std::chrono::floor<std::chrono::days>(left);
    countDownLabel->SetText(LanguageStringTable::GetText("ADVENTURE_UI_01_LEFTTIME") +
                            (days.count() > 0 ? Number(days.count()) + "." : "") +
                            TimeTool::TotalSecondsToTimeString(static_cast<int>((left - days).count())));
    return;
  }
  countDownLabel->SetText(LanguageStringTable::GetText("ADVENTURE_UI_02_EVENT_TIME_END"));
  // The exchange remembers the event, so later frames with the same one do not call the manager
  // again.
  if (std::exchange(m_over, event) != event) AdventureBase->manager->show_Event_MenuMode_callback(event);
}

void TimeCounter::Update() {
  m_FrameTimer += Time::delta;
  if (m_FrameTimer <= 1) return;
  m_FrameTimer = 0;
  const auto label = object().GetComponent<UILabel>();
  if (label) label->SetText(Number(static_cast<int>(GameDataSystem::GetStageFightingTimer())));
}
