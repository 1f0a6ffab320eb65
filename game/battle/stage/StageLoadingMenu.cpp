/*
 * Shows how far the loading is and fades the cover over the fight. Awake takes the place of the
 * menu before and starts to listen; Start then sets StageLoadingSystem going, so its first
 * messages already find a listener. A counter event opens a phase with its number of steps, and a
 * progress message adds a step to the phase opened last. Update turns the phases into the bar and
 * runs both fades.
 */
#include "game/battle/stage/StageLoadingMenu.h"

#include "engine/core/Random.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UIProgressBar.h"
#include "game/app/GameEventDef_app.h"
#include "game/battle/stage/GameEventDef_stage.h"
#include "game/battle/stage/StageLoadingSystem.h"
#include "game/data/GameDataSystem_stages.h"

REGISTER(StageLoadingMenu)

namespace {
constexpr float FADE_IN_DURATION = 0.511f;  // of the fight, in seconds
constexpr float FADE_OUT_DURATION = 0.75f;
}  // namespace

void StageLoadingMenu::Awake() {
  // Has to come before instance is set, or the menu would destroy itself.
  Release();  // that of the block before
  CloseLobby();
  instance = this;
  object().root()->KeepAcrossLoads();
  Listen(this, Event::SCREEN_START_FADE_IN, &StageLoadingMenu::OnStartFadeIn);
  Listen(this, Event::SCREEN_START_FADE_OUT, &StageLoadingMenu::OnStartFadeOut);
  Listen(this, Event::LOADING_COUNTER_DATA_A, &StageLoadingMenu::OnLoadingCounterInfoA);
  Listen(this, Event::LOADING_COUNTER_DATA_B, &StageLoadingMenu::OnLoadingCounterInfoB);
  Listen(this, Event::LOADING_COUNTER_DATA_C, &StageLoadingMenu::OnLoadingCounterInfoC);
  Listen(this, Event::LOADING_PROGRESS_MSG, &StageLoadingMenu::OnLoadingProgressMsg);
  SetLoadingHint();
}

void StageLoadingMenu::Release() {
  if (const auto menu = std::exchange(instance, nullptr)) menu->object().root()->Destroy();
}

void StageLoadingMenu::SetLoadingHint() {
  const auto& hints = GameDataSystem::m_stage_loading_hints;
  const auto hint = hints.empty() ? nullptr : hints[Random::Int(0, static_cast<int>(hints.size()), Random::looks)];
  m_loadingHint->SetText(hint ? hint->hint_content : "");
}

void StageLoadingMenu::Start() {
  SetProgress(0);
  if (const auto loader = StageLoadingSystem::instance) loader->StartLoading_StageData();
}

// ---- How far it is

void StageLoadingMenu::BeginPhase(int phase, int steps) {
  m_loading_step = phase;
  m_phases[phase].steps = steps;
  m_phases[phase].done = 0;
}

// Adds up each phase's share by the part of it that is done: 3 of 5 steps in the first phase give
// 0.5 * 0.6 = 0.3. A phase without steps counts as done, which also avoids a division by zero. The
// cap holds when more steps are told than were announced.
float StageLoadingMenu::Progress() const {
  float progress = 0;
  for (const auto& phase : m_phases) {
    const float part = phase.steps < 1 ? 1 : static_cast<float>(phase.done) / static_cast<float>(phase.steps);
    progress += phase.share * part;
  }
  return std::min(progress, 1.0f);
}

void StageLoadingMenu::SetProgress(float progress) {
  m_uiProgressBar->SetValue(progress);
  m_uiProgressMsg->SetText(std::to_string(static_cast<int>(progress * 100)) + '%');
}

void StageLoadingMenu::Update() {
  m_progress_timer += Time::delta;
  if (m_progress_timer >= 0.1f) {
    m_progress_timer = 0;
    SetProgress(Progress());
  }
  // Both timers begin at the largest float, so no fade runs until its event sets one to 0. Here
  // the cover goes from opaque to clear, and the closing event is sent once, as the timer has then
  // passed the limit.
  if (m_timeFadeIn < FADE_IN_DURATION) {
    m_timeFadeIn += Time::delta;
    m_uiPanel->SetAlpha(1 - std::min(m_timeFadeIn / FADE_IN_DURATION, 1.0f));
    if (m_timeFadeIn >= FADE_IN_DURATION) {
      m_uiPanel->object().SetActive(false);
      dispatchEvent(Event::SCREEN_FADE_IN_DONE);
    }
  }
  if (m_timeFadeOut < FADE_OUT_DURATION) {
    m_timeFadeOut += Time::delta;
    m_uiPanel->SetAlpha(std::min(m_timeFadeOut / FADE_OUT_DURATION, 1.0f));
    if (m_timeFadeOut >= FADE_OUT_DURATION) dispatchEvent(Event::SCREEN_FADE_OUT_DONE);
  }
}

// The way to the next block: only the picture comes back.
void StageLoadingMenu::OnStartFadeOut(GameEvent&) {
  m_uiPanel->object().SetActive(true);
  m_uiProgressNode->SetActive(false);
  m_timeFadeOut = 0;
}
