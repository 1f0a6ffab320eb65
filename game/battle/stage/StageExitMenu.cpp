/*
 * Shows a hint and a progress bar while the lobby loads, then fades out and destroys itself.
 * LateUpdate drives the bar until StartFadeOut sets m_bStartFadeOut; from then on Update drives
 * the fade.
 */
#include "game/battle/stage/StageExitMenu.h"

#include "engine/core/Random.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UIProgressBar.h"
#include "engine/ui/UITapArea.h"
#include "game/battle/stage/GameEventDef_stage.h"
#include "game/data/GameDataSystem_stages.h"

REGISTER(StageExitMenu)

void StageExitMenu::Awake() {
  Listen(this, Event::MENU_TEMPLATE_INIT, &StageExitMenu::OnMenuTemplateInit, true);
  Listen(this, Event::MENU_TEMPLATE_LOADING, &StageExitMenu::OnMenuTemplateLoading, true);
  Listen(this, Event::MENU_UI_CREATE_FINISHED, &StageExitMenu::StartFadeOut, true);
  // The last hint is for who goes to a fight.
  const auto& hints = GameDataSystem::m_stage_loading_hints;
  const auto hint = hints.empty() ? nullptr : hints[Random::Int(0, static_cast<int>(hints.size()) - 1, Random::looks)];
  m_loadingHint->SetText(hint ? hint->hint_content : "");
  SetProgress(0);
}

void StageExitMenu::SetProgress(float progress) {
  m_uiProgressBar->SetValue(progress);
  // The cast cuts off, so 0.456 shows as 45%.
  m_uiProgressMsg->SetText(std::to_string(static_cast<int>(progress * 100)) + '%');
}

// The lobby's screens are its last tenth.
void StageExitMenu::LateUpdate() {
  if (m_bStartFadeOut) return;
  m_progress_value = std::min(m_progress_value + 1, 10);
  // Ten frames bring 9% each. In frame 5 with 10 of 20 templates loaded that makes 0.45 + 0.05, so
  // 50%. Multiplying by 0.1f first keeps the division from being one of integers.
  SetProgress(m_progress_value * 0.09f + 0.1f * m_menu_loading_counter / m_menu_length);
}

void StageExitMenu::OnMenuTemplateLoading(GameEvent& event) {
  m_menu_loading_counter = event.iData;
  if (m_menu_loading_counter == m_menu_length) StartFadeOut();
}

void StageExitMenu::StartFadeOut() {
  // May be called twice, by the last template and by MENU_UI_CREATE_FINISHED; the fade's timer
  // isn't reset, so the second call changes nothing.
  m_bStartFadeOut = true;
  SetProgress(1);
}

void StageExitMenu::Update() {
  constexpr float FADE_OUT_DURATION = 1.25f;
  if (!m_bStartFadeOut) return;
  m_timeFadeOut += Time::delta;
  // After 0.5 seconds the alpha is 0.6; the max keeps it from going below 0 on the last frame.
  m_uiPanel->SetAlpha(std::max(1 - m_timeFadeOut / FADE_OUT_DURATION, 0.0f));
  if (m_timeFadeOut >= 0.4f) m_uiPanel->object().GetComponent<UITapArea>()->SetEnabled(false);  // the lobby can be seen
  if (m_timeFadeOut >= FADE_OUT_DURATION) object().root()->Destroy();
}
