/*
 * Fills the score panel after a fight against a chapter's lords. The parts for health and time are
 * written at once, the total counts up, and the panel with the result appears later through a
 * delayed call. Confirming only sends an event, so the way out lies with whoever listens for it.
 */
#include "game/campaign/ChapterLordFightResultUIMgr.h"

#include "game/app/GameEventManager.h"
#include "game/app/Number.h"
#include "game/campaign/GameEventDef_campaign.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/ui/TweenNumberText.h"

REGISTER(ChapterLordFightResultUIMgr)

static void Write(UILabel& label, const std::string& text_id, float number) {
  const auto value = "[C4E08A]" + Number(static_cast<int>(std::floor(number))) + "[-]";
  label.SetText(LanguageStringTable::GetText(text_id, value));
}

void ChapterLordFightResultUIMgr::Refresh(float team_hp, float timer, float score, float score_gap, int win) {
  // A tenth of the health left counts as points, rounded down: 12345 gives 1234.
  Write(*labelHp, "CHAPTER_LORD_SCORE_HP", team_hp * 0.1f);
  // A second left is worth 100 points, but only after a win: 12.5 seconds give 1250, a defeat
  // gives 0.
  Write(*labelTime, "CHAPTER_LORD_SCORE_TIME", win == 1 ? 100 * timer : 0);
  const auto counts = TweenNumberText::Begin(labelScore, 1, 0, static_cast<int>(std::floor(score)));
  counts->pre_str = LanguageStringTable::GetText("CHAPTER_LORD_SCORE_TOTAL");
  counts->next_str = "[-]";
  const int gap = static_cast<int>(std::floor(score_gap));
  labelScoreGap->object().SetActive(gap >= 1);
  if (gap >= 1) {
    labelScoreGap->SetText(StringTable::GetStringByKey("CHAPTER_LORD_SCORE_GAP", Number(gap)));
  }

  hideMask->SetActive(true);
  animEnd->SetActive(true);
  (win == 1 ? animWinText : animLose)->SetActive(true);
  if (win == 1) animWinLight->SetActive(true);
  CallLater(win == 1 ? 1 : 1.8f, &ChapterLordFightResultUIMgr::EnableResultObj);
}

void ChapterLordFightResultUIMgr::OnClickConfirmLordResult() {
  // Only the first click sends the event, so the player cannot leave twice.
  if (std::exchange(m_isFightInvite, true)) return;
  dispatchEvent(Event::FIGHT_RESULT_INVITE, {.strData = "CHAPTER_LORD_MENU"});
}
