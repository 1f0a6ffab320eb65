/*
 * Sells what a VIP level allows: resources, stage resets and new stock for shops. A listener keeps
 * the asker's callbacks, and the kind is then checked against the market row and the VIP limit.
 * ShowContent offers the next purchase at its price, or tells which level would allow more.
 * OnClick_Buy relies on the kind and cost that ShowContent stored, and Ask picks the request that
 * fits the kind. On success the asker's callback runs before the window closes or shows its
 * result.
 */
#include "game/shops/SalesmanMenuUI_Vip.h"

#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/StringUtility.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/StringTable.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/net/AppNetworkSystem_market.h"
#include "game/shops/GameEventDef_shops.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"
#include "game/upgrades/GameEventDef_upgrades.h"

REGISTER(SalesmanMenuUI_Vip)

namespace {

constexpr int kShop = MARKET_SHOP_ID::BUY_VIP_TYPE;

// Refreshes of shops, and the number that the server knows each shop by. The escort's shop has an operation of its own.
const std::map<int, int> kRefreshes{
    {VIP_TYPE::SECRET_SHOP_RESET, 1}, {VIP_TYPE::RECYCLE_SHOP_RESET, 2},     {VIP_TYPE::PVPB_SHOP_RESET, 3},
    {VIP_TYPE::PVPC_SHOP_RESET, 4},   {VIP_TYPE::SECRET_FORCESHOP_RESET, 5}, {VIP_TYPE::ARENA_SHOP_RESET, 6},
    {VIP_TYPE::ESCORT_SHOP_RESET, 0},
};

// Both ends are left out: 301 to 399 are event chapters, 300 and 400 are not.
bool IsEventChapter(int chapter) { return chapter > 300 && chapter < 400; }
// An event chapter serves as its own kind, so chapter numbers turn up here beside the VIP types.
bool IsStageReset(int kind) {
  return kind == VIP_TYPE::MAIN_STAGE_RESET || kind == VIP_TYPE::EVENT_STAGE_RESET ||
         kind == VIP_TYPE::STAGE_BOSS_RESET || IsEventChapter(kind);
}

}  // namespace

void SalesmanMenuUI_Vip::Awake() {
  Listen(this, Event::VIP_BUY_RESOURCE, &SalesmanMenuUI_Vip::Listener_BuyResource);
  Listen(this, Event::VIP_BUY_RESET_STAGE, &SalesmanMenuUI_Vip::Listener_BuyResetStage);
  Listen(this, Event::VIP_BUY_REFRESH_SHOP, &SalesmanMenuUI_Vip::Listener_BuyRefreshShop);
  Listen(this, Event::VIP_BUY_PACKAGE, &SalesmanMenuUI_Vip::Listener_BuyVipPackage);
  Listen(this, Event::VIP_CHECK_UNLOCK, &SalesmanMenuUI_Vip::Listener_CheckUnlock);
}

void SalesmanMenuUI_Vip::OnEnable() {
  MenuManager::AddShowingMenu(object().name, {this, &SalesmanMenuUI_Vip::HideMenu});
}
void SalesmanMenuUI_Vip::OnDisable() {
  MenuManager::RemoveShowingMenu(object().name);
  // Otherwise the result of the last money purchase would still be there at the next opening.
  m_buyMoneySuccess->SetActive(false);
}
void SalesmanMenuUI_Vip::HideMenu() { object().SetActive(false); }

void SalesmanMenuUI_Vip::OnClick_Confirm() {
  MenuSoundManager::PlaySound("OPEN");
  HideMenu();
}

// ---- What is asked for

void SalesmanMenuUI_Vip::Listener_BuyResource(GameEvent& evt) {
  // Kept before BuyResource runs, since the purchase starts later, from a button, and takes the
  // callback from here.
  m_buy_success = evt.btn_yes_callback;
  m_buy_fail = evt.btn_no_callback;
  BuyResource(evt.id);
}
void SalesmanMenuUI_Vip::Listener_BuyResetStage(GameEvent& evt) {
  // Chapter, stage and rank are all needed; a shorter list is dropped before it can replace the
  // callbacks.
  if (evt.iDataArray.size() < 3) return;
  m_buy_success = evt.btn_yes_callback;
  m_buy_fail = evt.btn_no_callback;
  BuyResetStage(evt.iDataArray[0], evt.iDataArray[1], evt.iDataArray[2]);
}
void SalesmanMenuUI_Vip::Listener_BuyRefreshShop(GameEvent& evt) {
  m_buy_success = evt.btn_yes_callback;
  m_buy_fail = evt.btn_no_callback;
  if (!TryRefreshShop(evt.id)) return LogWarning("Can't Refresh Shop Type : " + std::to_string(evt.id));
  // New stock may be bought at any time, so nothing has to be used up first.
  ReadyToBuy(evt.id, false);
}

// Tells whether the resource must have run out before more is sold; the three kinds named here can
// be bought with some left.
bool SalesmanMenuUI_Vip::CheckDepletion_ByVipType(int kind) {
  return kind != VIP_TYPE::BUY_MONEY && kind != VIP_TYPE::BUY_AP && kind != VIP_TYPE::BUY_BLOOD_BOOK;
}
bool SalesmanMenuUI_Vip::TryRefreshShop(int kind) { return kRefreshes.contains(kind); }
// Chapter 150 gives MAIN_STAGE_RESET, 250 gives STAGE_BOSS_RESET, and 305 gives 305 itself. For
// 300 or 450 the kind is 0 and the answer is false.
bool SalesmanMenuUI_Vip::TryGetVipTypeByResetStage(int chapter, int& kind) {
  kind = chapter < 200             ? int(VIP_TYPE::MAIN_STAGE_RESET)
         : chapter < 300           ? int(VIP_TYPE::STAGE_BOSS_RESET)
         : IsEventChapter(chapter) ? chapter
                                   : 0;
  return kind > 0;
}

void SalesmanMenuUI_Vip::BuyResource(int kind) { ReadyToBuy(kind, CheckDepletion_ByVipType(kind)); }

void SalesmanMenuUI_Vip::ReadyToBuy(int kind, bool must_be_used_up) {
  const auto goods = GameDataSystem::GetMarketShopData(kShop, kind);
  if (!goods) return LogWarning("Shop data not found : " + std::to_string(kind));
  // A single one left is enough to refuse, with just a line in the log.
  if (must_be_used_up && GameDataSystem::GetAccountResource(goods->exchange_type) >= 1) {
    return LogWarning("there is still some left of what VIP kind " + std::to_string(kind) + " buys");
  }
  const int vip = GameDataSystem::vip(), most = GameDataSystem::GetVipUnlockMaxCnt(vip, kind);
  // A limit below 1 means that this VIP level can't buy the kind at all, so the player is shown
  // the level that unlocks it.
  if (most < 1) return SetLocked(kind, GameDataSystem::GetVipNextUnlockLevel(vip, kind), -1);
  ShowContent(kind, goods, GameDataSystem::GetAccountShopCount(kShop, kind), most);
}

void SalesmanMenuUI_Vip::BuyResetStage(int chapter, int stage, int rank) {
  // Kept for Ask, which sends them when the player confirms.
  m_chapter_id = chapter;
  m_stage_id = stage;
  m_rank_id = rank;
  // Stage resets share row 0 of this shop, whatever their kind; the limit and the price still go
  // by the kind.
  const auto goods = GameDataSystem::GetMarketShopData(kShop, 0);
  if (!goods) return LogWarning("Shop data not found : 0");
  int kind;
  if (!TryGetVipTypeByResetStage(chapter, kind)) return;
  const int vip = GameDataSystem::vip(), most = GameDataSystem::GetVipUnlockMaxCnt(vip, kind);
  if (most < 1) return SetLocked(kind, GameDataSystem::GetVipNextUnlockLevel(vip, kind), -1);
  // Resets are counted for each stage and rank, not by the account's count for the shop.
  ShowContent(kind, goods, GameDataSystem::GetStageResetCount(chapter, stage, rank), most);
}

// The next purchase of the day has its own price.
void SalesmanMenuUI_Vip::ShowContent(int kind, const Row<t_market_shop_data>& goods, int count, int most) {
  const int vip = GameDataSystem::vip();
  if (count >= most) {
    // At the highest level there is none to point to, so the window only says that the limit is
    // reached.
    if (vip >= GameDataSystem::GetVipUnlockMaxLevel(kind)) return SetTopLevel(kind, count, most);
    return SetHigherVip(kind, GameDataSystem::GetVipNextUnlockLevel(vip, kind), count, most);
  }
  int cost, param;
  // With 2 already bought, the price asked for is that of the 3rd.
  GameDataSystem::GetVipUnlockCostByCount(kind, count + 1, cost, param);
  // Nothing has been stored yet at this point, so the earlier kind and cost stay in place.
  if (cost < 0) return LogWarning("VIP kind " + std::to_string(kind) + " has no price");
  int amount = 0;
  if (kind == VIP_TYPE::BUY_MONEY) {
    // The param is a percentage of the base sum, rounded down: a product of 49950 gives 499.
    amount = static_cast<int>(std::floor(static_cast<float>(GameDataSystem::GetVipDefMoney() * param) * 0.01f));
  } else if (kind == VIP_TYPE::BUY_AP) {
    amount = GameDataSystem::GetAccountResource(51);
  } else if (kind == VIP_TYPE::BUY_BLOOD_BOOK) {
    amount = GameDataSystem::GetAccountResource(43);
  }
  // OnClick_Buy goes by these two, so they must belong to the offer being shown.
  m_vip_type = kind;
  m_cost = cost;
  SetBuy(kind, count, most);
  SetCost(kind, cost, amount);
  SetIcon(kind, goods->exchange_rank);
}

// ---- The purchase

void SalesmanMenuUI_Vip::OnClick_Buy() {
  // Gold equal to the cost is enough. Too little closes this window before the notice comes up.
  if (GameDataSystem::game_gold() < m_cost) {
    HideMenu();
    return dispatchEvent(Event::SHOW_BUY_GOLD_NOTICE);
  }
  MenuSoundManager::PlaySound("UI_Money");
  // Whoever asked hears of this purchase, whatever is asked for until the answer comes.
  const int kind = m_vip_type;
  // The callback moves into the answer's handler and the member is emptied, so a request made in
  // the meantime can store its own without disturbing this one.
  Ask(kind, {this, [this, kind, bought = std::exchange(m_buy_success, nullptr)](const Row<WWWResponse>& response, int,
                                                                                const std::string&) {
               // No response at all counts as a failure, and so does an err_code of 0 or less.
               if (!response || response->err_code < 1) {
                 // Put back only if no newer request has stored a callback since.
                 if (!m_buy_success) m_buy_success = bought;  // he may try again
                 return;
               }
               bought();
               // The window stays open here to show what the money purchase brought.
               if (kind == VIP_TYPE::BUY_MONEY && !GameDataSystem::m_account_buy_money_records.empty()) {
                 return SetBuyMoneySuccessDisplay();
               }
               HideMenu();
               // For a shop's refresh the new stock is answer enough, so no message is shown.
               if (!TryRefreshShop(kind)) ShowMessageBox(StringTable::GetStringByKey("MARKET_BUY_ITEM_SUCCESS"));
             }});
}

void SalesmanMenuUI_Vip::Ask(int kind, const _OnResponseCallback& callback) {
  if (IsStageReset(kind)) {
    AppNetworkSystem::MarketResetChallengeStage(m_chapter_id, m_stage_id, m_rank_id, callback);
  } else if (kind == VIP_TYPE::ESCORT_SHOP_RESET) {
    // Must be tested before TryRefreshShop, which is also true for the escort because its kind is
    // in kRefreshes.
    AppNetworkSystem::RefreshAccountEscortShop(callback);
  } else if (TryRefreshShop(kind)) {
    AppNetworkSystem::RefreshAccountShopItem(kRefreshes.at(kind), callback);
  } else {
    AppNetworkSystem::MarketBuyStoreItem(kShop, kind, 1, callback);
  }
}
