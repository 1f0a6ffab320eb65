/*
 * Moves a row of cards between their resting places and a point out of sight. The places are
 * recorded once in Awake, and each glide is aimed relative to them, never to where a card happens
 * to be, so interrupted glides add up to no drift.
 */
#include "game/escort/SlidingCards.h"

#include "engine/ui/UITweener.h"

REGISTER(SlidingCards)

static constexpr float kOutOfSight = 1500;

void SlidingCards::Awake() {
  for (const auto& card : m_cards) m_places.push_back(card->localPosition());
}

void SlidingCards::Hide() {
  for (const auto& card : m_cards) card->SetActive(false);
}

void SlidingCards::ComeIn() {
  // A routine still running from an earlier showing would go on revealing cards after Hide.
  StopRoutines();
  Hide();
  StartRoutine(ComeInOneByOne());
}
Routine SlidingCards::ComeInOneByOne() {
  for (std::size_t i = 0; i < m_cards.size(); ++i) {
    m_cards[i]->SetLocalPosition(m_places[i] + Vec3(kOutOfSight, 0, 0));
    m_cards[i]->SetActive(true);
    Glide(i, Vec3(0), INduration);
    co_await Seconds(ShowAnimTimer);
  }
}

void SlidingCards::GoOut() {
  for (std::size_t i = 0; i < m_cards.size(); ++i) Glide(i, {-kOutOfSight, 0, 0}, Outduration);
}
// The height is measured from the resting place, so 0 brings the card back down.
void SlidingCards::Lift(int card, float height, float seconds) { Glide(card, {0, height, 0}, seconds); }

void SlidingCards::Glide(std::size_t card, Vec3 from_its_place, float seconds) {
  const auto glide = TweenPosition::Begin(*m_cards.at(card), seconds, m_places[card] + from_its_place);
  glide->m_curve = UITweener::Curve::EaseOut;
}
