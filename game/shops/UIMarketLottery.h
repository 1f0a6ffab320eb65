// Four ways to pay for a chest out of three.
#pragma once

#include "game/game.h"

// Switches between the lottery's panel, its choice of chests and its prize box. The four ways to
// pay all open the same choice. HideMenu closes the panel alone, so ShowLottery has to close the
// two boxes itself.
class UIMarketLottery : public Component {
  COMPONENT(UIMarketLottery, Component)
  FIELD(Ref<SceneObject>, m_LotteryPanel);
  FIELD(Ref<SceneObject>, m_ChooseChest);
  FIELD(Ref<SceneObject>, m_GetItemMsgBox);

  OPERATION(ShowLottery);
  OPERATION(HideMenu) { m_LotteryPanel->SetActive(false); }
  OPERATION(OnClickFriendPointBuy) { m_ChooseChest->SetActive(true); }
  OPERATION(OnClickStagePointBuy) { m_ChooseChest->SetActive(true); }
  OPERATION(OnClickFragEquipBuy) { m_ChooseChest->SetActive(true); }
  OPERATION(OnClickFragSpellBuy) { m_ChooseChest->SetActive(true); }
  OPERATION(OnClickChest);
  OPERATION(GetItemConfirm) { m_GetItemMsgBox->SetActive(false); }
  OPERATION(OnClickBuyAgain) {}
};
