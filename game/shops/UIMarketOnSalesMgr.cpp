#include "game/shops/UIMarketOnSalesMgr.h"

#include "game/app/MenuSoundManager.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/net/AppNetworkSystem_market.h"
#include "game/shops/StallCells.h"
#include "game/shops/UIMarketBuyItemConfirmMgr.h"
#include "game/shops/UIMarketSummonMgr.h"
#include "game/ui/MenuManager.h"

REGISTER(UIMarketOnSalesMgr)

using GameDataSystem::GetAccountResource;

void UIMarketOnSalesMgr::MarketUI_OnSaleShow() {
  ShowMenu();
  MenuManager::AddToPopupMenuList(&object());
}
void UIMarketOnSalesMgr::ShowMenu() {
  object().SetActive(true);
  SetupRefreshPoints(GetAccountResource("secret_refresh_points"));
  labelNextResetTime->SetText(GameDataSystem::GetShopNextResetTime());
  GetSecretShopData();
  SetAccountResourceData();
}
void UIMarketOnSalesMgr::HideMenu() {
  nodeSoldHint->SetActive(false);
  object().SetActive(false);
}
void UIMarketOnSalesMgr::SetOnSalesPage(bool shown) {
  m_OnSalesPanel->SetActive(shown);
  m_OnSalesNode->SetActive(shown);
}

void UIMarketOnSalesMgr::SetupRefreshPoints(int points) {
  m_RefreshButtonSprite->SetColour(Colour(1));
  m_RefreshPointsLabel->SetText("x " + std::to_string(points));
}
void UIMarketOnSalesMgr::SetAccountResourceData() {
  m_AccountFriendPointLabel->SetText(std::to_string(GetAccountResource("friend_points")));
  m_AccountHeroPointsLabel->SetText(std::to_string(GetAccountResource("hero_points")));
}

void UIMarketOnSalesMgr::Update() {
  if (!m_isCountDown) return;
  m_RefreshTimeLabel->SetText(UIMarketSummonMgr::TimeConvert(std::max(m_CountDown, 0)));
  if (m_CountDown > 0) return;
  m_CountDownObj->SetActive(false);
  m_FullSecretShopApObj->SetActive(true);
  m_isCountDown = false;
}

// ---- The stock

void UIMarketOnSalesMgr::GetSecretShopData() {
  AppNetworkSystem::GetAccountMultipleShop(MultipleShopType::secret_shop,
                                           {this, &UIMarketOnSalesMgr::GetSecretShopDataCallback});
}
void UIMarketOnSalesMgr::GetSecretShopDataCallback(const Row<WWWResponse>&, int code, const std::string&) {
  if (code >= 0) SetOnSalesItemList();
}

void UIMarketOnSalesMgr::SetOnSalesItemList() {
  m_SecretShopDataDict.clear();
  for (const auto& cell : m_SecretItemList) cell->SetActive(false);
  int index = 0;
  for (const auto& row : GameDataSystem::m_secret_market_shop_data) {
    m_SecretShopDataDict[row->slot] = row;
    StallCells::Show(CheckItemObj(index++), "SecretItem", row, &object(), "OnSecretItemClick");
  }
  m_UIGrid->Reposition();
  if (const auto list = m_OnSalesPanel->GetComponent<UIScrollView>()) list->ResetPosition();
}
Ref<SceneObject> UIMarketOnSalesMgr::CheckItemObj(int index) {
  if (index == std::ssize(m_SecretItemList)) {
    m_SecretItemList.push_back(Copy(m_SecretItemTemplate, &m_UIGrid->object()));
  }
  return m_SecretItemList[index];
}

void UIMarketOnSalesMgr::OnSecretItemClick(Ref<SceneObject> cell) {
  const auto row = Lookup(m_SecretShopDataDict, StallCells::SlotOf(cell));
  if (!row) return;
  if (row->shop_counter > 0) return ShowSoldHintDialog();
  MenuSoundManager::PlaySound("SELECT2");
  m_ConfirmBuyWindow->TurnOnConfirmWindow(row, {this, &UIMarketOnSalesMgr::RefreshSecretShopData});
}

void UIMarketOnSalesMgr::ShowSoldHintDialog() {
  if (nodeSoldHint->activeSelf()) return;
  labelSoldHint->SetText(StallCells::SoldRemark());
  nodeSoldHint->SetActive(true);
}

void UIMarketOnSalesMgr::RefreshSecretShopData(int slot) {
  if (const auto row = Lookup(m_SecretShopDataDict, slot)) ++row->shop_counter;
  SetAccountResourceData();
  SetOnSalesItemList();
}

void UIMarketOnSalesMgr::OnClickRefreshSecretShop() {
  dispatchEvent(Event::VIP_BUY_REFRESH_SHOP, {.id = VIP_TYPE::SECRET_SHOP_RESET,
                                              .btn_yes_callback = {this, &UIMarketOnSalesMgr::GetSecretShopData}});
  MenuSoundManager::PlaySound("OPEN");
}
