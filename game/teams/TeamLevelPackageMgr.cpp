/*
 * Runs the sale of parcels tied to team levels, from the lobby's button through the list to the
 * purchase. RefreshPackage compares the data with the purchase records and lays out the cards, a
 * card opens the buying window, and a successful answer refreshes the list.
 * AfterRefreshCheckAllBuy keeps m_AllBuy, which removes the lobby's button once all is bought. The
 * searches and the pairing of cards count on rows that are sorted by level.
 */
#include "game/teams/TeamLevelPackageMgr.h"

#include "game/app/MenuSoundManager.h"
#include "game/cards/MarketCheckEnoughCostValue.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/LanguageStringTable.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/net/AppNetworkSystem_progress.h"
#include "game/rewards/RewardUIManager.h"
#include "game/teams/GameEventDef_teams.h"
#include "game/teams/TeamLevelPackageInfoUnit.h"
#include "game/teams/TeamLevelPackageInterface.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/GameUISystem.h"
#include "game/ui/MenuManager.h"

REGISTER(TeamLevelPackageMgr)

using GameDataSystem::m_team_level_package_data;

// A purchase is recorded under level and _i together, since one level can have two parcels.
static bool IsBought(const t_team_level_package_data& row) {
  return Lookup(GameDataSystem::m_team_lv_package_records_dict, row.team_level, row._i) != nullptr;
}

void TeamLevelPackageMgr::Awake() {
  Listen(this, Event::MAIN_MENU_SHOW, &TeamLevelPackageMgr::ShowButton);
  Listen(this, Event::LEVEL_PACKAGE_SHOW, &TeamLevelPackageMgr::ShowButton);
  Listen(this, Event::MAIN_MENU_HIDE, [this](GameEvent&) { m_PackageButton->SetActive(false); });
}
void TeamLevelPackageMgr::Start() {
  m_buyPackageWindow->SetActive(false);
  m_tipPanel->SetActive(false);
  m_screen->SetActive(false);
  ShowButton();
}

// ---- The lobby's button tells of the next level that has one.
void TeamLevelPackageMgr::ShowButton() {
  m_PackageButton->SetActive(!m_AllBuy);
  if (m_AllBuy || m_team_level_package_data.empty()) return;
  // The first row above the team's level. With parcels at 10, 20 and 30 and a team at 20, that is
  // 30; with a team at 30 there is none, and the label names the last row's level.
  const auto next = std::ranges::find_if(
      m_team_level_package_data, [](const auto& row) { return row->team_level > GameDataSystem::team_level(); });
  const bool any = next != m_team_level_package_data.end();
  const auto& row = any ? *next : m_team_level_package_data[m_team_level_package_data.size() - 1];
  if (any) TeamLevelPackageInterface::ShowIcon(row->icon, m_buttonSprite, m_buttonTexture);
  m_buttonLabel->SetText(LanguageStringTable::GetText("TEAM_LEVEL_PK_01_BUTTON", row->team_level));
  // This may hide the button again, as m_AllBuy was tested above with the value from the last
  // check.
  AfterRefreshCheckAllBuy();
}

void TeamLevelPackageMgr::OnClickShowWindow() {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  GameUISystem::HideMainMenu();
  ShowMenu();
  // Only the first opening scrolls to the top; later ones keep the player's place.
  RefreshPackage(std::exchange(m_bFristLoad, false));
}
void TeamLevelPackageMgr::ShowMenu() {
  // Tested before the screen is switched on, so that a menu already open is not added a second
  // time.
  if (!m_screen->active()) MenuManager::AddToPopupMenuList(&object());
  m_screen->SetActive(true);
}
void TeamLevelPackageMgr::HideMenu() {
  OnClickCloseBuyWindow();
  OnClickCloseTip();
  m_screen->SetActive(false);
}
void TeamLevelPackageMgr::OnClickCloseWindow() {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  MenuManager::instance->BackToLastPopupMenu();
}

// ---- The list

void TeamLevelPackageMgr::RefreshPackage(bool reset) {
  for (const auto& card : m_package_list) card->object().SetActive(false);
  int count = 0;
  Ref<TeamLevelPackageInterface> card;
  for (const auto& row : m_team_level_package_data) {
    row->buy_flag_client = IsBought(*row);
    // A second parcel joins the card made just before it. Rows (10, 1), (10, 2), (20, 1) give two
    // cards, the first with info_2 set. This needs the two rows of a level to be neighbours;
    // otherwise the second gets a card of its own.
    if (row->_i == 2 && card && card->info->team_level == row->team_level) {
      card->info_2 = row;
      // A pair stays open for buying until both of its parcels are bought.
      card->RefreshCanBuy(!card->info->buy_flag_client || !row->buy_flag_client);
      continue;
    }
    card = GetPackage(count++);
    card->RefreshPackageUI(row);
    card->RefreshCanBuy(!row->buy_flag_client);
    card->object().name = std::to_string(row->team_level);
  }
  AfterRefreshCheckAllBuy();
  gridReward->Reposition();
  if (reset) scrollView->ResetPosition();
}

Ref<TeamLevelPackageInterface> TeamLevelPackageMgr::GetPackage(int index) {
  // The index rises by one from 0 on each refresh, so it is never beyond the end of the pool and
  // one copy is enough.
  if (index == std::ssize(m_package_list)) m_package_list.push_back(Copy(clonePackage, &gridReward->object()));
  m_package_list[index]->object().SetActive(true);
  return m_package_list[index];
}

void TeamLevelPackageMgr::AfterRefreshCheckAllBuy() {
  const auto next = std::ranges::find_if(m_team_level_package_data, [](const auto& row) { return !IsBought(*row); });
  // Without the first test, data that is still empty would count as all bought and hide the
  // button.
  m_AllBuy = !m_team_level_package_data.empty() && next == m_team_level_package_data.end();
  if (m_AllBuy) m_PackageButton->SetActive(false);
  // Only the first unbought row is looked at, as later ones need no lower level. With 10 bought,
  // 20 next and the team at 15, the light stays off.
  m_canBuyLight->SetActive(next != m_team_level_package_data.end() &&
                           GameDataSystem::team_level() >= (*next)->team_level);
}

// ---- Buying

void TeamLevelPackageMgr::OnClickShowBuyWindow(Ref<TeamLevelPackageInterface> card) {
  // The two layouts have their own units, so only those about to be seen are filled.
  const bool two = card->info_2 != nullptr;
  if (two) {
    window_2_packageInfo_01->Refresh(card->info);
    window_2_packageInfo_02->Refresh(card->info_2);
  } else {
    m_detailBuyWindow_1->Refresh(card->info);
  }
  m_detailBuyWindow_1->object().SetActive(!two);
  m_detailBuyWindow_2->SetActive(two);
  m_buyPackageWindow->SetActive(true);
}

void TeamLevelPackageMgr::OnClickBuy(Ref<TeamLevelPackageInfoUnit> panel) {
  const auto& row = panel->packageInfo();
  const bool enough = MarketCheckEnoughCostValue::MarketCheckEnoughCost(row->_cost_type, row->_cost_value);
  if (!enough && row->_cost_type == MARKET_COST_TYPE::GOLD) {
    // The buying window closes first, so that it does not stay open along with the notice that
    // follows.
    OnClickCloseBuyWindow();
    return dispatchEvent(Event::SHOW_BUY_GOLD_NOTICE);
  }
  if (!enough && row->_cost_type == MARKET_COST_TYPE::MONEY) {
    OnClickCloseBuyWindow();
    return dispatchEvent(Event::VIP_BUY_RESOURCE, {.id = VIP_TYPE::BUY_MONEY});
  }
  // The callback is given no unit, so the one that was clicked is remembered before the request
  // goes out.
  m_lastBuyInfoUnit = panel;
  AppNetworkSystem::BuyTeamLevelPackage(row->team_level, row->_i, {this, &TeamLevelPackageMgr::BuyPackageCallBack});
}

void TeamLevelPackageMgr::BuyPackageCallBack(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 0) return;
  // The level is not looked at for a bought parcel, so 0 will do.
  m_lastBuyInfoUnit->SetBuyButtonShow(0, true);
  // The flags are read anew from the purchase records, so these must hold the new purchase by now.
  // False keeps the list where the player left it.
  RefreshPackage(false);
  RewardUIManager::Show(RewardUIManager::WINDOW, true);
}
