/*
 * Adds betting to a bout's cell: how many have bet on each side, the price, the payout and the
 * player's own choice. A click leads to Bet, which asks the server and, on success, sends an event
 * for the final to be refreshed; the cell doesn't change its own state.
 */
#include "game/pvp/CrossFinalRaceListInterFace.h"

#include "game/app/GameEventManager.h"
#include "game/app/Number.h"
#include "game/data/GameConstant.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/records/shops.h"
#include "game/net/AppNetworkSystem_contests.h"
#include "game/pvp/GameEventDef_pvp.h"
#include "game/ui/GameEventDef_ui.h"

REGISTER(CrossFinalRaceListInterFace)

static int Cost() { return GameConstant("cross_arena_bet_cost"); }

void CrossFinalRaceListInterFace::Refresh(const Row<CrossBout>& bout) {
  // The base stores the bout in m_bout, from which the two bet buttons take their side.
  CrossSecondRaceListInterface::Refresh(bout);
  const auto& left = *bout->left;
  const auto& right = *bout->right;
  const auto people = LanguageStringTable::GetText("CROSS_ARENA_PEOPLE");
  m_left_peopleNum->SetText(Number(left.bet_count) + people);
  m_right_peopleNum->SetText(Number(right.bet_count) + people);
  for (const auto& label : {m_left_money, m_right_money}) label->SetText(Number(Cost()));
  // The side with fewer bets pays more: at 30 to 20 the left shows 120% and the right 200%. The
  // comparison is strict, so at 20 to 20 the left shows 200%.
  const bool left_leads = left.bet_count > right.bet_count;
  m_left_betPercent->SetText(left_leads ? "120%" : "200%");
  m_right_betPercent->SetText(left_leads ? "200%" : "120%");
  // One bet closes both sides, and so does a fought bout.
  const bool open = !bout->fought() && !left.alreadyBet && !right.alreadyBet;
  m_left_button_betting->SetActive(open);
  m_right_button_betting->SetActive(open);
  m_left_alreadyBet->SetActive(left.alreadyBet);
  // Crosswise on purpose: a bet on the left marks the left as chosen and the right as the other
  // one.
  m_right_another_bet->SetActive(left.alreadyBet);
  m_right_alreadyBet->SetActive(right.alreadyBet);
  m_left_another_bet->SetActive(right.alreadyBet);
}

void CrossFinalRaceListInterFace::Bet(const CrossBout::Side& side) {
  // Exactly enough money will do; with less the player is led to buy some and no bet is sent.
  if (GameDataSystem::game_money() < Cost()) return dispatchEvent(Event::VIP_BUY_RESOURCE, {.id = VIP_TYPE::BUY_MONEY});
  AppNetworkSystem::CA_Bet(side.round_id, side.match_id, side.pos_id,
                           {this, [](const auto&, int code, const auto&) {
                              // Codes below 1 leave the list as it is.
                              if (code < 1) return;
                              dispatchEvent(Event::REFRESH_CROSS_ARENA_FINAL_RACE);
                            }});
}
