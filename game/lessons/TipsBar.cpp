#include "game/lessons/TipsBar.h"

#include "game/app/MenuSoundManager.h"
#include "game/app/SoundManager.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/TeachingManager_learnt.h"
#include "game/lessons/GameEventDef_lessons.h"
#include "game/ui/GameEventDef_ui.h"

REGISTER(TipsBar)

void TipsBar::Awake() {
  for (const auto& tip : m_Tips->children()) tip->SetActive(false);
  Listen(this, Event::TIPS_BAR_SHOW, &TipsBar::OnTipsBarShow);
  Listen(this, Event::MAIN_MENU_HIDE, &TipsBar::OnMainMenuHide);
  object().SetActive(false);
}

void TipsBar::OnTipsBarShow(GameEvent& evt) {
  const auto tip = m_Tips->FindChild("Tip-" + std::to_string(evt.iData));
  if (!tip) {  // the lobby waits for the end of the bar
    LogWarning("there is no tip for lesson " + std::to_string(evt.iData));
    return dispatchEvent(Event::TIPS_BAR_END, {.iData = evt.iData});
  }
  if (object().active() && m_CurIndex == evt.iData) return;
  if (m_CurTip) m_CurTip->SetActive(false);
  m_CurTip = tip;
  m_CurIndex = evt.iData;
  if (TeachingManager::WaitsForPlayer(m_CurIndex)) TeachingManager::Offer(m_CurIndex);  // nobody is told twice
  object().SetActive(true);
  tip->SetActive(true);
  const std::string text = LanguageStringTable::GetText("TEACHING_TEXT_" + std::to_string(m_CurIndex));
  for (const auto& label : m_TipTextArray) label->SetText(text);
  m_NewTipTextAni->PlayFromStart();
  MenuSoundManager::PlaySound("TREASURE");
  constexpr float kReading = 5;
  CancelCalls(&TipsBar::OnClick);
  CallLater(kReading, &TipsBar::OnClick);
  const auto sound = static_cast<std::size_t>(tip->siblingIndex());
  if (sound < m_TipSounds.size() && !m_TipSounds[sound].empty()) SoundManager::PlayVoice(m_TipSounds[sound], 7);
}

void TipsBar::Close() {
  CancelCalls(&TipsBar::OnClick);
  if (m_CurTip) m_CurTip->SetActive(false);
  object().SetActive(false);
}

void TipsBar::OnClick() {
  Close();
  dispatchEvent(Event::TIPS_BAR_END, {.iData = m_CurIndex});
}

// He has read it and goes on. A dot leads to what is new.
void TipsBar::OnMainMenuHide(GameEvent&) { Close(); }
