/*
 * Shows the three carts for a guard trip, swaps the current one through the server, and leads on
 * to the fortune. Opening the menu fills the panel and requests the refresh table and then the
 * counts, which together give the chance of a better cart. A swap stores the new cart as soon as
 * the answer arrives; the running light that Update drives afterwards only displays that result.
 * `m_steps_left` is both the countdown and the sign that the light is running, and the mask stays
 * up until Bounce ends.
 */
#include "game/escort/EscortGuardCartManager.h"

#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_escort.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/LanguageStringTable.h"
#include "game/escort/EscortRoad.h"
#include "game/escort/GameEventDef_escort.h"
#include "game/net/AppNetworkSystem_contests.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"

REGISTER(EscortGuardCartManager)

using GameDataSystem::GetAccountResource;
using GameDataSystem::m_escort_guard_path_id;
using LanguageStringTable::GetText;

// ---- Coming and going

void EscortGuardCartManager::Awake() {
  Listen(this, Event::ESCORT_GUARD_CART_SHOW, &EscortGuardCartManager::GuardCartMenuShow);
  object().SetActive(false);
}

void EscortGuardCartManager::GuardCartMenuShow(GameEvent& evt) {
  m_iNowCartId = evt.iData;
  MenuSoundManager::PlaySound("UI_UB_change_1");
  ShowMenu();
  MenuManager::AddToPopupMenuList(&object());
}

void EscortGuardCartManager::ShowMenu() {
  ShowCarts();
  RefreshGuardPoints();
  ShowCartLight(m_iNowCartId);
  ShowCartDark(m_iNowCartId);
  ShowChangeCartInfo();
  object().SetActive(true);
  AskForChances();
}

void EscortGuardCartManager::HideMenu() {
  dispatchEvent(Event::MAIN_BOTTOM_MENU_RESET);
  object().SetActive(false);
}

void EscortGuardCartManager::OnDisable() {
  // Hiding the menu in mid-run drops the remaining steps and the mask, so neither is left over at
  // the next opening.
  m_steps_left = 0;
  m_objAllMask->SetActive(false);
}

// ---- What is to be seen

void EscortGuardCartManager::ShowCarts() {
  for (int i = 0; i < std::ssize(m_EscortGuardCartUnitArray); ++i) {
    // The key joins cart number and team level, so the second cart at level 30 is "2-30". A cart
    // without a row keeps its earlier details.
    const auto cart = Lookup(GameDataSystem::m_escort_cart_data_dict, Join("-", i + 1, GameDataSystem::team_level()));
    if (cart) m_EscortGuardCartUnitArray[i]->SetDetails(*cart);
  }
}

void EscortGuardCartManager::RefreshGuardPoints() {
  m_labelGuardCount->SetText(GetText("ESCORT_TIMES", GetAccountResource("escort_guard_points")));
}

void EscortGuardCartManager::ShowChangeCartInfo() {
  const int free = GetAccountResource("escort_guard_cart_points");
  m_nodeFree->SetActive(free != 0);
  m_nodeCost->SetActive(free == 0);
  m_labelFreeInfo->SetText(free != 0 ? GetText("ESCORT_FREE_CHANGE", free) : "");
  m_labelCostMoney->SetText(Number(EscortRoad::Constant("refresh_guard_cart_cost", 20)));
}

void EscortGuardCartManager::Update() {
  m_labelTimer->SetText(EscortRoad::UntilNextHour());
  if (m_steps_left > 0) RunLight();
}

// ---- The chance of a better one

// The table stays the same; the count begins anew with each run.
void EscortGuardCartManager::AskForChances() {
  // Cleared first, so that no chance from an earlier opening shows while the requests are under
  // way.
  m_labelRefreshTip->SetText("");
  if (!GameDataSystem::m_escort_cart_refresh_data_dict.empty()) return AskForCounts();
  AppNetworkSystem::GetEscortGaurdRefreshData({this, [this](const Row<WWWResponse>&, int code, const std::string&) {
                                                 if (code >= 0) AskForCounts();
                                               }});
}
void EscortGuardCartManager::AskForCounts() {
  AppNetworkSystem::GetEscortGaurdRefreshCounts({this, [this](const Row<WWWResponse>&, int code, const std::string&) {
                                                   if (code >= 0) RefreshRefreshButtonTip();
                                                 }});
}

void EscortGuardCartManager::RefreshRefreshButtonTip() { m_labelRefreshTip->SetText(NextChance()); }

std::string EscortGuardCartManager::NextChance() const {
  constexpr int kBest = 3;
  const auto record = Lookup(GameDataSystem::m_escort_guard_refresh_counts, m_escort_guard_path_id);
  if (m_iNowCartId >= kBest || !record) return "";
  // Rows are looked up by the number of the coming refresh: after 4 refreshes it is 5, and a
  // negative count is treated as 0.
  const auto carts = Lookup(GameDataSystem::m_escort_cart_refresh_data_dict, std::max(record->refresh_count, 0) + 1);
  if (m_iNowCartId >= std::ssize(carts)) return "";
  // Cart ids start at 1 and the list at 0, so the current id indexes the next better cart. With a
  // `weight_down` of 7001, 10001 - 7001 gives 3000, shown as 30; the division drops any fraction.
  const int better = 10001 - carts[m_iNowCartId]->weight_down;  // the next one, and what comes after it
  return GetText("ESCORT_BUTTON_REWARD_TIP", better / 100,
                 GetText(m_iNowCartId == 1 ? "ESCORT_CART_HIGH" : "ESCORT_CART_MOST"));
}

// ---- Another cart: a light runs over all three, ever slower, and stays on the new one

void EscortGuardCartManager::OnClick_ChangeCart() {
  AppNetworkSystem::RefreshEscortGuardCart(m_escort_guard_path_id, 1,
                                           {this, &EscortGuardCartManager::Response_ChangeCart});
}

// The code is the cart.
void EscortGuardCartManager::Response_ChangeCart(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 1) return;
  GameDataSystem::own::m_escort_guard_cart_id = code;
  ShowChangeCartInfo();
  const int old = std::exchange(m_iNowCartId, code);
  // With the menu closed in the meantime, the new cart is kept but no light runs.
  if (!object().active()) return;
  m_objAllMask->SetActive(true);
  ShowCartDark(0);
  // At least five rounds, plus the way forward to the new cart. From cart 2 to cart 1 it is 15 - 1
  // + 3 = 17 steps, which takes `m_lit` from 2 to 19, and 19 maps to cart 1.
  m_steps_left = 15 + code - old + (code < old ? 3 : 0);
  m_lit = old;
  m_step_seconds = 0.05f;
  m_step_timer = 0;
}

void EscortGuardCartManager::RunLight() {
  m_step_timer += Time::delta;
  if (m_step_timer < m_step_seconds) return;
  m_step_timer = 0;
  // `m_lit` counts on without wrapping, and each multiple of 3 is the third cart, so the light
  // slows by 0.05 seconds once a round.
  if (++m_lit % 3 == 0) m_step_seconds += 0.05f;
  const int cart = (m_lit - 1) % 3 + 1;
  ShowCartLight(cart);
  MenuSoundManager::PlaySound("UI_UB_change_1");
  if (--m_steps_left > 0) return;
  ShowCartDark(cart);
  MenuSoundManager::PlaySound("UI_UB_change_2");
  RefreshRefreshButtonTip();
  StartRoutine(Bounce(cart));
}

// Lifts the chosen card and lowers it again, half a second each way, and only then takes the mask
// away.
Routine EscortGuardCartManager::Bounce(int cart) {
  constexpr float kSeconds = 0.5f;
  m_cards->Lift(cart - 1, 30, kSeconds);
  co_await Seconds(kSeconds);
  m_cards->Lift(cart - 1, 0, kSeconds);
  co_await Seconds(kSeconds);
  m_objAllMask->SetActive(false);
}

void EscortGuardCartManager::ShowCartLight(int cart) {
  for (int i = 0; i < std::ssize(m_objCartLightArray); ++i) m_objCartLightArray[i]->SetActive(cart == i + 1);
}
void EscortGuardCartManager::ShowCartDark(int cart) {
  // Darkens the carts other than the given one; 0 darkens none, which clears the row for the
  // running light.
  for (int i = 0; i < std::ssize(m_objCartDarkArray); ++i) m_objCartDarkArray[i]->SetActive(cart != 0 && cart != i + 1);
}

// ---- Onwards, with a fortune

void EscortGuardCartManager::OnClick_StartGuard() {
  // Without guard points a purchase is offered instead. Its callback only updates the count shown,
  // so the player has to press start again.
  if (GetAccountResource("escort_guard_points") < 1) {
    return dispatchEvent(
        Event::VIP_BUY_RESOURCE,
        {.id = VIP_TYPE::ESCORT_GUARD_POINTS, .btn_yes_callback = {this, &EscortGuardCartManager::RefreshGuardPoints}});
  }
  AppNetworkSystem::RefreshEscortGuardAugur(m_escort_guard_path_id, 0, {this, &EscortGuardCartManager::Response_Augur});
}

// The code is the fortune.
void EscortGuardCartManager::Response_Augur(const Row<WWWResponse>&, int code, const std::string&) {
  // An `iData` other than 1 makes the fortune screen take the guard's side rather than the
  // robber's.
  if (code > 0) dispatchEvent(Event::ESCORT_AUGUR_SHOW, {.id = code, .iData = 0});
}
