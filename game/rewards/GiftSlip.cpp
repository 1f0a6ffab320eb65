/*
 * Fills a slip of paper with gifts, one grid cell each, and sizes it to fit. Refresh prepares the
 * slip, then Show slides it in and a routine takes it away again.
 */
#include "game/rewards/GiftSlip.h"

#include "engine/ui/UITweener.h"
#include "game/app/MenuSoundManager.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/ui/GridCells.h"

REGISTER(GiftSlip)

void GiftSlip::Refresh(const List<Row<t_reward_currency>>& currencies, const List<Row<t_reward_item>>& items) {
  int count = 0;
  const auto add = [&](const auto& gift) {
    const auto cell = GridCells::At(m_gridGifts, count++)->GetComponentInChildren<ItemInfoUnit>();
    cell->Refresh(gift);
    if (cell->m_labelCount->text().empty()) cell->m_labelCount->SetText("x1");
  };
  for (const auto& currency : currencies) add(currency);
  for (const auto& item : items) add(item);
  constexpr float kMargins = 60;
  // Three cells 100 wide make a grid of 300 and a paper of 360.
  const float width = m_gridGifts->m_cellWidth * static_cast<float>(count);
  m_gridGifts->object().GetComponent<UIWidget>()->SetSize(width, m_gridGifts->m_cellHeight);
  m_paper->SetSize(width + kMargins, m_paper->height());
  GridCells::End(m_gridGifts, count);
}

void GiftSlip::Show() {
  MenuSoundManager::PlaySound("CARD_GET3");
  object().SetActive(true);
  // An earlier Stay still waiting would hide the slip in the middle of the new showing.
  StopRoutines();
  StartRoutine(Stay());
}

Routine GiftSlip::Stay() {
  constexpr float kMoves = 0.25f, kStays = 2.4f;
  const Vec3 away(0, 170, 0);
  m_paper->object().SetLocalPosition(away);
  TweenPosition::Begin(m_paper->object(), kMoves, Vec3(0));
  // Begin doesn't wait for the move, so the time for it is added here: the slip rests 2.4 seconds
  // and is gone after 2.9.
  co_await Seconds(kMoves + kStays);
  TweenPosition::Begin(m_paper->object(), kMoves, away);
  co_await Seconds(kMoves);
  object().SetActive(false);
}
