/*
 * Shows one tip at a time until it is clicked away. TIPS_BAR_SHOW carries the lesson's number in
 * iData; OnTipsBarShow picks picture, text and voice for it, and OnClick closes the bar. Both the
 * click and a missing tip answer with TIPS_BAR_END.
 */
#include "game/lessons/TipsBar.h"

#include "game/app/MenuSoundManager.h"
#include "game/app/SoundManager.h"
#include "game/data/LanguageStringTable.h"
#include "game/lessons/GameEventDef_lessons.h"
#include "game/ui/MenuManager.h"

REGISTER(TipsBar)

void TipsBar::Awake() {
  for (const auto& tip : m_Tips->children()) tip->SetActive(false);
  Listen(this, Event::TIPS_BAR_SHOW, &TipsBar::OnTipsBarShow);
  object().SetActive(false);
}

void TipsBar::OnTipsBarShow(GameEvent& evt) {
  const auto tip = m_Tips->FindChild("Tip-" + std::to_string(evt.iData));
  if (!tip) {  // the lobby waits for the end of the bar
    LogWarning("there is no tip for lesson " + std::to_string(evt.iData));
    return dispatchEvent(Event::TIPS_BAR_END, {.iData = evt.iData});
  }
  // Another tip may still be up; its picture must go, or both would show.
  if (m_CurTip) m_CurTip->SetActive(false);
  m_CurTip = tip;
  m_CurIndex = evt.iData;
  object().SetActive(true);
  tip->SetActive(true);
  MenuManager::AddShowingMenu(object().name, {this, &TipsBar::OnClick});
  const std::string text = LanguageStringTable::GetText("TEACHING_TEXT_" + std::to_string(m_CurIndex));
  for (const auto& label : m_TipTextArray) label->SetText(text);
  m_NewTipTextAni->PlayFromStart();
  MenuSoundManager::PlaySound("TREASURE");
  // Voices go by the picture's place among its siblings, not by lesson: the third child takes
  // m_TipSounds[2]. A short list or an empty entry means no voice.
  const auto sound = static_cast<std::size_t>(tip->siblingIndex());
  if (sound < m_TipSounds.size() && !m_TipSounds[sound].empty()) SoundManager::PlayVoice(m_TipSounds[sound], 7);
}

void TipsBar::OnClick() {
  if (m_CurTip) m_CurTip->SetActive(false);
  object().SetActive(false);
  MenuManager::RemoveShowingMenu(object().name);
  dispatchEvent(Event::TIPS_BAR_END, {.iData = m_CurIndex});
}
