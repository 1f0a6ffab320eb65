/*
 * Runs a bar and its percent label towards a final value, a step each frame. The three-argument
 * Set stores the values and arms Update, which first runs the whole rounds and then the last
 * stretch, and tells the finish receiver on arrival. Show draws both and turns a full bar back to
 * empty unless isMax is set.
 */
#include "game/cards/UIBarValue.h"

#include "game/app/MenuSoundManager.h"
#include "game/data/LanguageStringTable.h"

REGISTER(UIBarValue)

static float NumberOr0(float value) { return std::isnan(value) ? 0 : value; }
static float Towards(float value, float end, float step) { return value + std::clamp(end - value, -step, step); }

void UIBarValue::SetLoopTimesListener(const Ref<SceneObject>& target, const std::string& operation) {
  loop_ = {target, operation};
}
void UIBarValue::SetFinishListemer(const Ref<SceneObject>& target, const std::string& operation) {
  finish_ = {target, operation};
}

// Leaves m_bUpdate alone: a run under way finds both values equal on the next Update and tells its
// finish.
void UIBarValue::Set(float value) {
  value = NumberOr0(value);
  m_iCurrVal = m_finalVal = value >= 1 && !isMax ? 0 : value;
  m_iLoopTimes = 0;
  Show();
}

void UIBarValue::Set(float start, float final, int loops) {
  m_iCurrVal = NumberOr0(start);
  m_finalVal = NumberOr0(final);
  if (m_iCurrVal >= 1 && !isMax && m_finalVal < m_iCurrVal) m_iCurrVal = 0;
  m_iLoopTimes = std::max(loops, 0);
  Show();
  m_bUpdate = true;
}

void UIBarValue::Update() {
  if (!m_bUpdate) return;
  if (m_iLoopTimes > 0) return RunRound();
  if (m_iCurrVal == m_finalVal) {
    m_bUpdate = false;
    return finish_.Tell();
  }
  m_iCurrVal = Towards(m_iCurrVal, m_finalVal, Time::delta * m_speed);
  Show();
}

void UIBarValue::RunRound() {
  // With three rounds left at speed 0.5 it runs 2.25 bars a second, in the last round 0.75.
  m_iCurrVal = Towards(m_iCurrVal, 1, Time::delta * m_speed * 1.5f * static_cast<float>(m_iLoopTimes));
  if (++m_iPlaySoundFrame >= 30) {
    m_iPlaySoundFrame = 0;
    MenuSoundManager::PlaySound("UI_COUNTER");
  }
  if (m_iCurrVal >= 1) {
    m_iCurrVal = 0;
    // A final value of 1 is reached with the last round; otherwise the bar would fill once more
    // from 0.
    if (--m_iLoopTimes == 0 && m_finalVal == 1) m_iCurrVal = m_finalVal = isMax ? 1 : 0;
    loop_.Tell();
  }
  Show();
}

void UIBarValue::Show() {
  const bool full = m_iLoopTimes == 0 && m_iCurrVal >= 1;
  if (full && !isMax) m_iCurrVal = m_finalVal = 0;
  if (m_sliderBar) m_sliderBar->SetValue(m_iCurrVal);
  if (!m_labelPerVal) return;
  const int percent = static_cast<int>(std::floor(m_iCurrVal * 100));
  m_labelPerVal->SetText(full && isMax ? LanguageStringTable::GetText("STRENGTHEN_MAX")
                                       : std::to_string(percent) + " %");
}
