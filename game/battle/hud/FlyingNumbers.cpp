/*
 * Moves a number along one curve and scales it along another until its time is up, then calls
 * Start_Collect. Subclasses choose path and look in Start_Initial. FlyingNumberPool keeps landed
 * numbers for reuse, and copies the template when none is waiting.
 */
#include "game/battle/hud/FlyingNumbers.h"

#include "game/app/GameGlobalFunctions.h"
#include "game/app/Number.h"
#include "game/app/Theme.h"

REGISTER(FlyingNumbers)

void FlyingNumbers::SetupNumber(int number, int element, bool critical) {
  m_number = number;
  m_element = element;
  m_critical = critical;
}

// Readies a used number: with its timer still at the end, Update would return at once. StartAt has
// to come after this, which sets the start back to the head.
void FlyingNumbers::Reset() {
  m_ui_label->SetEnabled(false);
  m_ui_critical->object().SetActive(false);
  m_ui_spell_break->object().SetActive(false);
  object().SetLocalPosition(Vec3(0));
  m_pos_from = Vec3(0);
  m_timer = 0;
}

void FlyingNumbers::ShowSpellBreak() {
  // SetupLook sets this sprite again by m_critical, so a spell break must be shown after it.
  m_ui_critical->object().SetActive(true);
  m_ui_spell_break->object().SetActive(true);
}

// Numbers of four digits are drawn narrower.
void FlyingNumbers::SetupPath(Vec2 control, Vec2 to, float first_scale) {
  // With a first scale of 1, the number 1200 starts 0.85 wide and 1 high, and passes towards 2.55
  // by 3.
  const float width = m_number > 999 ? 0.85f : 1;
  m_pos_bez = m_pos_from + Vec3(control, 0);
  m_pos_to = m_pos_from + Vec3(to, 0);
  m_scale_from = {first_scale * width, first_scale, 0};
  m_scale_bez = {3 * width, 3, 0};
  m_scale_to = {0.1f, 0.1f, 0};
}

void FlyingNumbers::SetupLook(const Colour& neutral, const Colour& strong, const Colour& weak) {
  // Damage is coloured by element and healing by the theme; the sign is dropped, so -250 reads
  // 250. A 0 keeps the colour it had.
  if (m_number > 0) {
    m_ui_label->SetColour(m_element > 0 ? strong : m_element < 0 ? weak : neutral);
    m_ui_label->SetFontSize(m_element > 0 ? 30 : 29);
  } else if (m_number < 0) {
    m_ui_label->SetColour(Theme::kGoodLight);
  }
  m_ui_critical->object().SetActive(m_critical);
  m_ui_label->SetText(Number(std::abs(m_number)));
}

void FlyingNumbers::Update() {
  if (m_timer >= m_timer_max) return;
  // Cut off at the maximum, so the comparison below is exact and Start_Collect runs once per
  // flight.
  m_timer = std::min(m_timer + Time::delta, m_timer_max);
  object().SetLocalPosition(GameTools::BezierCurve(m_pos_from, m_pos_to, m_pos_bez, m_timer, m_timer_max));
  object().SetLocalScale(GameTools::BezierCurve(m_scale_from, m_scale_to, m_scale_bez, m_timer, m_timer_max));
  if (m_timer == m_timer_max) Start_Collect();
}

void FlyingNumberPool::Release() {
  for (; !m_Queue_DamageUI.empty(); m_Queue_DamageUI.pop()) {
    if (const auto number = m_Queue_DamageUI.front()) number->object().Destroy();
  }
  m_open = false;
}

void FlyingNumberPool::Collect(const Ref<FlyingNumbers>& number) {
  // A number that lands after Release is not queued, as nobody would empty the queue again.
  if (!m_open) return;
  number->object().SetActive(false);
  // Taken off its parent, so that it does not go down with it.
  number->object().SetParent(nullptr);
  m_Queue_DamageUI.push(number);
}

Ref<FlyingNumbers> FlyingNumberPool::GenerateDamageUI(const Ref<SceneObject>& parent,
                                                      const Template<FlyingNumbers>& number) {
  Ref<FlyingNumbers> next;
  // Skips entries whose object is gone.
  while (!next && !m_Queue_DamageUI.empty()) {
    next = m_Queue_DamageUI.front();
    m_Queue_DamageUI.pop();
  }
  if (!next) next = Copy(number, parent);
  // A reused number may come with its old state; the caller still has to call Reset.
  next->object().AttachTo(parent);
  next->object().SetActive(true);
  return next;
}
