/*
 * Opens the lottery with both inner boxes closed, and swaps the choice for the prize box.
 */
#include "game/shops/UIMarketLottery.h"

REGISTER(UIMarketLottery)

void UIMarketLottery::ShowLottery() {
  m_LotteryPanel->SetActive(true);
  m_ChooseChest->SetActive(false);
  m_GetItemMsgBox->SetActive(false);
}
void UIMarketLottery::OnClickChest() {
  m_ChooseChest->SetActive(false);
  m_GetItemMsgBox->SetActive(true);
}
