/*
 * Asks the player to confirm before a hero is revived. TurnOnConfirmWindow keeps the hero's sn and
 * a callback for later; confirming closes the window and sends the request, and the callback runs
 * when the server has agreed.
 */
#include "game/tower/TreasureStageReviveCharWindowMgr.h"

#include "game/app/Number.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/StringTable.h"
#include "game/net/AppNetworkSystem.h"
#include "game/net/AppNetworkSystem_arenas.h"
#include "game/ui/MenuManager.h"

REGISTER(TreasureStageReviveCharWindowMgr)

namespace {

// The menu has to be removed under the same name it was added with.
constexpr const char* kWindow = "TreasureStageReviveCharWindowMgr";
int Bowls() { return GameDataSystem::GetAccountResource("revive_points"); }

}  // namespace

void TreasureStageReviveCharWindowMgr::TurnOnConfirmWindow(const Row<t_account_warehouse_char>& hero,
                                                           Callback<> revived) {
  m_revive_char_sn = hero->sn;
  m_refresh_callback = std::move(revived);
  m_CharObj->Refresh(hero);
  m_CharName->SetText(GameDataSystem::GetCharacterDef_Name(hero->cid));
  m_RevivePointsLabel->SetText("x " + Number(Bowls()));
  // Just one of the two texts shows: with 1 point or more the question, with 0 the refusal.
  m_ConfirmText->SetActive(Bowls() > 0);
  m_NotEnoughText->SetActive(Bowls() < 1);
  m_BuyRevivePointsCntLabel->SetText(Number(GameDataSystem::GetRemainReviveTimes()));
  MenuManager::AddShowingMenu(kWindow, {this, &TreasureStageReviveCharWindowMgr::OnClickCloseWindow});
  object().SetActive(true);
}

void TreasureStageReviveCharWindowMgr::OnClickCloseWindow() {
  MenuManager::RemoveShowingMenu(kWindow);
  object().SetActive(false);
}

void TreasureStageReviveCharWindowMgr::OnClickComfirmRevive() {
  // Having no points merely swaps the texts above, so the confirm button has to check for itself.
  if (Bowls() < 1) {
    return AppNetworkSystem::ShowMsgBox(StringTable::GetStringByKey("PVP_C_REVIVE_POINTS_DATA_ERROR"));
  }
  // Closed before the request goes out, so a second click can't send another.
  OnClickCloseWindow();
  AppNetworkSystem::PVPC_ReviveChar(m_revive_char_sn,
                                    {this, &TreasureStageReviveCharWindowMgr::PVPC_ReviveChar_Callback});
}
void TreasureStageReviveCharWindowMgr::PVPC_ReviveChar_Callback(const Row<WWWResponse>&, int code, const std::string&) {
  // After an error the callback doesn't run, and the caller's view stays as it was.
  if (code >= 0) m_refresh_callback();
}
