/*
 * Announces a new wave and then moves the wave counter on. The event stores the wave and the total
 * and shows the text; OnWaveAmountAnimation shows the old count in motion, and OnWaveRoundEnd
 * replaces it with the new one. Both work from the stored numbers, so the event has to come first.
 */
#include "game/battle/hud/StageWaveUIManager.h"

#include "engine/ui/UITweener.h"
#include "game/app/GameGlobalMode.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/data/LanguageStringTable.h"

REGISTER(StageWaveUIManager)

namespace {

constexpr Vec3 kBelowTheHero(0, -340, 0);

template <class Tween> void Restart(const Ref<SceneObject>& object) {
  if (const auto tween = object->GetComponent<Tween>()) {
    // A tween that has already run stands at its end, so it is rewound before each replay.
    tween->ResetToBeginning();
    tween->PlayForward();
  }
}

}  // namespace

void StageWaveUIManager::Awake() {
  Listen(this, Event::STAGE_WAVE_SHOW_ROUND, &StageWaveUIManager::ShowWaveRoundAnimation);
}

void StageWaveUIManager::Start() {
  for (const auto& object : {m_waveRound, m_waveAmount, m_waveAmount02}) object->SetActive(false);
  m_WaveTimes->object().SetActive(false);
}

void StageWaveUIManager::ShowWaveRoundAnimation(GameEvent& event) {
  // The array holds the wave, then the total; a shorter one is dropped and the old numbers stay.
  if (event.iDataArray.size() < 2) return;
  m_currWaveCount = event.iDataArray[0];
  m_amountWaveCount = event.iDataArray[1];
  const bool events = GameGlobalMode::IsEventMode(), survive = GameGlobalMode::IsSurviveMode();
  m_WaveTimes->SetText(events && event.bFlag ? LanguageStringTable::GetText("FIGHTUI_12_WAVE_FINAL_TIMES")
                                             : LanguageStringTable::GetText("FIGHTUI_11_WAVE_TIMES", m_currWaveCount));
  m_WaveTimes->object().SetActive(true);
  if (events || survive) {
    m_waveRound->SetActive(true);
  } else {
    m_WaveTimes->object().SetLocalPosition(kBelowTheHero);  // those who come may speak over him
  }
}

// Nobody survives all waves, so there is no last one.
std::string StageWaveUIManager::Count(int wave) const {
  const auto count = std::to_string(wave);
  // Wave 3 of 5 reads "3/5"; in survive mode it is "3" and two spaces.
  return GameGlobalMode::IsSurviveMode() ? count + "  " : count + "/" + std::to_string(m_amountWaveCount);
}

void StageWaveUIManager::OnWaveAmountAnimation() {
  // Still the wave before: when wave 3 of 5 arrives this label shows 2/5, and for the first wave
  // it shows 0.
  m_labelWaveCount02->SetText(Count(m_currWaveCount - 1));
  m_waveAmount02->SetActive(true);
  Restart<TweenScale>(m_waveAmount02);
  Restart<TweenPosition>(m_waveAmount02);
}

void StageWaveUIManager::OnWaveRoundEnd() {
  const bool last = !GameGlobalMode::IsSurviveMode() && m_currWaveCount == m_amountWaveCount;
  // The second label is hidden below, but it keeps this colour for when the next wave shows it
  // again.
  for (const auto& label : {m_labelWaveCount, m_labelWaveCount02}) {
    label->SetColour(last ? Colour(1, 0, 0, 1) : Colour(1, 1, 1, 1));
    label->SetText(Count(m_currWaveCount));
  }
  m_waveAmount->SetActive(true);
  m_waveAmount02->SetActive(false);
  Restart<TweenScale>(&m_labelWaveCount->object());
}
