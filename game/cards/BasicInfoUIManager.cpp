/*
 * Small independent behaviours for cards and hints: an experience bar, a fade that hides its
 * object, a tween that restarts, and a chain of clips.
 */
#include "game/cards/BasicInfoUIManager.h"

#include "engine/formats/Text.h"
#include "engine/ui/UITweener.h"
#include "engine/world/Animation.h"

REGISTER(BasicInfoUIManager)
REGISTER(SetLabelText)
REGISTER(FlashWindowUnit)
REGISTER(UITweenerReset)
REGISTER(AutoNextAnime)

void BasicInfoUIManager::SetCharExpBar(int exp, int needed) {
  // Avoids a division by zero and leaves the bar as it was. Otherwise 50 of 200 gives "25%" and a
  // fill of 0.25.
  if (needed == 0) return;
  const float part = static_cast<float>(exp) / static_cast<float>(needed);
  m_CharExpLabel->SetText(std::to_string(RoundToInt(part * 100)) + "%");
  m_CharExpSprite->SetFillAmount(part);
}

void FlashWindowUnit::Awake() {
  if (object().GetComponent<TweenAlpha>()) return;
  const auto fade = object().AddComponent<TweenAlpha>();
  fade->m_to = 0;
  fade->m_delay = 1.6f;
  fade->m_duration = 0.4f;
  // Names the operation that switches the object off once the fade is over.
  fade->m_finished = "OnFinishTweenHintAlpha";
}
void FlashWindowUnit::Refresh(const std::string& text) {
  spriteFrame->SetAlpha(1);
  if (labelText) labelText->SetText(text);
}

void UITweenerReset::OnEnable() {
  if (const auto tween = object().GetComponent<UITweener>()) {
    tween->ResetToBeginning();
    tween->PlayForward();
  }
}

void AutoNextAnime::OnNextAnime() {
  // The count never goes back, so the list plays through once.
  if (m_iNowAnimeCount >= m_NextAnimationName.size()) return;
  if (const auto clips = object().GetComponent<Animation>())
    clips->PlayFromStart(m_NextAnimationName[m_iNowAnimeCount++]);
}
