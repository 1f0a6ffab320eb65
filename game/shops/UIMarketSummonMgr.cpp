/*
 * Runs the screen where heroes and items are drawn, one or ten at a time, for a price or free.
 * Opening it sets prices, free draws and hints, and Update then follows the countdowns until a
 * draw comes free. A click picks a box and sends the draw to the server; m_BoxId is kept so that
 * the reply can tell what was asked. A good reply refreshes the hints, remembers the reward and
 * opens the reward window, and after a free or lesson draw it asks for the new free timer. Two
 * process flags hold back a second single draw meanwhile.
 */
#include "game/shops/UIMarketSummonMgr.h"

#include "engine/formats/Text.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/cards/MarketCheckEnoughCostValue.h"
#include "game/data/GameConstant.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/data/TwoDigits.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/net/ApTimerObject.h"
#include "game/net/AppNetworkSystem_market.h"
#include "game/net/AppNetworkSystem_polling.h"
#include "game/net/operations/draws.h"
#include "game/rewards/RewardUIManager.h"
#include "game/shops/GameEventDef_shops.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"

REGISTER(UIMarketSummonMgr)

using MarketCheckEnoughCostValue::CheckAccountResourceEnough;

namespace {

// The value itself is sent as the box of a draw. Counting on from 2, the free hero is 4 and the
// lesson's item is 7.
enum Box { kTutorialHero = 2, kHero, kFreeHero, kThing, kFreeThing, kTutorialThing };
// Index into the header's two-element arrays, so the order here and there must stay the same.
enum Side { kThings, kPeople };
constexpr int kHeroLesson = static_cast<int>(TeachingDef::BULLIONS_DRAW);
constexpr int kThingLesson = static_cast<int>(TeachingDef::MONEY_DRAW);
constexpr int kFreeThings = 5;  // a day

int FreeHeroes() { return GameDataSystem::GetAccountResource("free_gold_draw"); }
int FreeThings() { return GameDataSystem::GetAccountResource("free_money_draw"); }
// A free hero in hand makes the wait zero whatever the timer says. The timer for things is read
// even while free draws are left, so CheckFreeMoneyDraw has to look at both.
int SecondsToFreeHero() { return FreeHeroes() != 0 ? 0 : AppNetworkSystem::GetTimerSeconds("free_gold_draw"); }
int SecondsToFreeThing() { return AppNetworkSystem::GetTimerSeconds("free_money_draw"); }

// True up to and including last_step. Update passes 5 to hold the countdown still,
// CheckFreeGoldDraw passes 10 to keep the lesson's draw free.
bool InHeroLesson(int last_step) {
  return TeachingManager::IsTutorialRunning() && TeachingManager::GetCurTeachingId() == kHeroLesson &&
         TeachingManager::GetCurTeachingSubId() <= last_step;
}
bool CanPay(const Row<t_game_cost_data>& price) { return CheckAccountResourceEnough(price->_resource, price->_value); }
// Falls back to the usual text when the table has no row for this kind of draw.
void WriteCost(const Ref<UILabel>& label, const char* kind, const char* usual) {
  const auto price = GameDataSystem::GetGameCostData(kind);
  label->SetText(price ? Number(price->_value) : usual);
}
void HideBottomBar() { dispatchEvent(Event::MAIN_BOTTOM_MENU_RESET, {.bFlag = false}); }

}  // namespace

void UIMarketSummonMgr::Awake() {
  Listen(this, Event::MARKET_UI_SUMMON_SHOW, &UIMarketSummonMgr::MarketUI_SummonShow);
  TeachingManager::RegisterTeachingFuncByID(TeachingFuncID::CLICK_SUMMON_CHAR,
                                            {this, &UIMarketSummonMgr::OnTutorialClickSummon_3_1});
  TeachingManager::RegisterTeachingFuncByID(TeachingFuncID::CLICK_SUMMON_ITEM,
                                            {this, &UIMarketSummonMgr::OnTutorialClickSummon_1_1});
}
void UIMarketSummonMgr::OnDestroy() {
  // Both registered callbacks are bound to this object, so they have to be taken back before it
  // goes.
  TeachingManager::RemoveTeachingFuncByID(static_cast<int>(TeachingFuncID::CLICK_SUMMON_CHAR));
  TeachingManager::RemoveTeachingFuncByID(static_cast<int>(TeachingFuncID::CLICK_SUMMON_ITEM));
}

void UIMarketSummonMgr::MarketUI_SummonShow(GameEvent&) {
  ShowMenu();
  MenuManager::AddToPopupMenuList(&object());
}

void UIMarketSummonMgr::ShowMenu() {
  object().SetActive(true);
  ActiveSummonMainUI(true);
  CheckFreeGoldDraw();
  CheckFreeMoneyDraw();
  CheckPeferentialHint();
  CheckGetGoldHeroHint();
  for (const auto& window : {m_GetCharWindow_I, m_GetCharWindow_II, m_SummomGotCharList}) window->SetActive(false);
  // A chest animation from the last visit may still have one of these calls waiting, and it would
  // reopen a result window just closed above.
  CancelCalls(&UIMarketSummonMgr::OpenGotOneItemWindow);
  CancelCalls(&UIMarketSummonMgr::SetGetTenCharData);
  // Without a side neither of the two again objects stays visible.
  OfferAgain({});
  SetGoldDrawCost();
  m_TextureSummonLeft->Load("lottery_banner_pic01");
  m_TextureSummonRight->Load("lottery_banner_pic02");
}

void UIMarketSummonMgr::ActiveSummonMainUI(bool active) {
  for (const auto& node : m_SummonNode) node->SetActive(active);
  m_SummonPanel->SetActive(active);
}

void UIMarketSummonMgr::SetGoldDrawCost() {
  WriteCost(m_DrawOnceCost, "draw_card_once", "288");
  WriteCost(m_DrawTenCost, "draw_card_ten_times", "2680");
  WriteCost(m_DrawOnceMoney, "draw_item_once", "10000");
  WriteCost(m_DrawTenMoney, "draw_item_ten_times", "100000");
}

// ---- What is free, and when

void UIMarketSummonMgr::Update() {
  // The hold during the lesson keeps Update from showing the draw as free again right after
  // DrawCardTutorialCallback has switched it to paid.
  if (m_GoldIsCountDown && !InHeroLesson(5)) SetGoldFreeTime();
  if (m_MoneyIsCountDown) SetMoneyFreeTime();
}

// At zero CheckFreeGoldDraw takes over: it shows the free button and clears m_GoldIsCountDown,
// which ends this polling.
void UIMarketSummonMgr::SetGoldFreeTime() {
  m_GoldCountDown = SecondsToFreeHero();
  m_FreeTimeLabel[kPeople]->SetText(TimeConvert(m_GoldCountDown));
  if (m_GoldCountDown < 1) CheckFreeGoldDraw();
}
void UIMarketSummonMgr::SetMoneyFreeTime() {
  m_MoneyCountDown = SecondsToFreeThing();
  if (m_MoneyCountDown < 1) return CheckFreeMoneyDraw();
  m_FreeTimeLabel[kThings]->SetText(TimeConvert(m_MoneyCountDown));
}

// Free means that the wait is over, or that the lesson is running and its own draw has not been
// made yet. The countdown runs exactly when the draw is not free.
void UIMarketSummonMgr::CheckFreeGoldDraw() {
  m_GoldCountDown = SecondsToFreeHero();
  const bool free = m_GoldCountDown < 1 || (InHeroLesson(10) && !m_bIsNormalDraw);
  m_GoldIsCountDown = !free;
  m_FreeObj[kPeople]->SetActive(free);
  m_NoFreeObj[kPeople]->SetActive(!free);
  m_FreeTimeLabel[kPeople]->object().parent()->SetActive(!free);
}

// There are three states: free now, waiting for the timer, or no free draws left today. In the
// last one neither the free button nor the countdown shows. With 2 draws left and 40 seconds to
// go, it is the countdown.
void UIMarketSummonMgr::CheckFreeMoneyDraw() {
  m_MoneyCountDown = SecondsToFreeThing();
  const bool any = FreeThings() >= 1, free = any && m_MoneyCountDown <= 0;
  m_MoneyIsCountDown = any && !free;
  m_FreeObj[kThings]->SetActive(free);
  m_NoFreeObj[kThings]->SetActive(!free);
  SetFreeMoneyDrawTimes(free);
  // Ends the lock of a free draw, which DrawItemCallback leaves in place until the new timer is
  // known.
  m_bMoneyDrawProcess = false;
  m_CountDownTimer->SetActive(m_MoneyIsCountDown);
}

void UIMarketSummonMgr::SetFreeMoneyDrawTimes(bool active) {
  m_FreeMoneyTimesLabel->object().parent()->SetActive(active && FreeThings() >= 1);  // with its caption
  m_FreeMoneyTimesLabel->SetText(Join("/", FreeThings(), kFreeThings));
}

// Hours are not folded into days: 3725 seconds give 1, 2 and 5, and 90000 give 25, 0 and 0.
std::string UIMarketSummonMgr::TimeConvert(int seconds) {
  return Join(":", TwoDigits(seconds / 3600), TwoDigits(seconds / 60 % 60), TwoDigits(seconds % 60));
}

// The hint is hidden from the third draw on. Two achievement counters are added up, so after one
// draw in each the text says 1 is left.
void UIMarketSummonMgr::CheckPeferentialHint() {
  constexpr int kOffer = 3;
  const int draws = GameDataSystem::GetAccountAchievementValue(20) + GameDataSystem::GetAccountAchievementValue(21);
  m_Peferential->object().SetActive(draws < kOffer);
  if (draws >= kOffer) return;
  m_Peferential->SetText(StringTable::GetStringByKey("UI_SUMMON_PEFERENTIAL_COUNT_HINT", kOffer - draws));
}

void UIMarketSummonMgr::CheckGetGoldHeroHint() {
  const int draws = GameDataSystem::GetNextGoldCardCount();
  m_WordText->SetText(draws < 1 ? "" : LanguageStringTable::GetText("REWARDSWINDOW_03", draws));
}

// ---- Drawing

void UIMarketSummonMgr::DrawHero(int box, int count, int tutorial, const _OnResponseCallback& callback) {
  // Box and count must be set before the request, since DrawCardCallback reads both to choose the
  // window and the follow-up.
  m_BoxId = box;
  m_iNowDrawCardCount = count;
  AppNetworkSystem::MarketDrawCard(box == kFreeHero, box, count, tutorial, callback);
  MenuSoundManager::PlaySound("SELECT2");
}
void UIMarketSummonMgr::DrawThing(int box, int count, int tutorial) {
  m_BoxId = box;
  // The lesson's item counts as free in the first argument, whereas DrawHero passes true for
  // kFreeHero alone. The draw count is not stored, as DrawItemCallback has no use for it.
  AppNetworkSystem::MarketDrawItem(box == kFreeThing || box == kTutorialThing, box, count, tutorial,
                                   {this, &UIMarketSummonMgr::DrawItemCallback});
  MenuSoundManager::PlaySound("SELECT2");
}

// The process flag is raised after the last early return, so a click that leads to no draw cannot
// leave the button locked. DrawCardCallback lowers it.
void UIMarketSummonMgr::OnClickSummon_3_1() {
  if (m_bGoldDrawProcess) return;
  HideBottomBar();
  const auto price = GameDataSystem::GetGameCostData("draw_card_once");
  if (!price) return;
  const int held = FreeHeroes();
  // Being short of the price matters only if no free hero is held or the last countdown read is
  // still running. With one held and the countdown at 0, the draw goes ahead without funds.
  if (!CanPay(price) && (held == 0 || m_GoldCountDown >= 1)) return dispatchEvent(Event::SHOW_BUY_GOLD_NOTICE);
  m_bGoldDrawProcess = true;
  DrawHero(held >= 1 ? kFreeHero : kHero, 1, 0, {this, &UIMarketSummonMgr::DrawCardCallback});
}

void UIMarketSummonMgr::OnClickSummon_3_10() {
  constexpr int kLocked = -100, kUsualPrice = 2680;
  HideBottomBar();
  if (GameGlobalVariables::m_bLockSystem) return AppNetworkSystem::ShowMsgBox_ByErrorCode(kLocked, "");
  // The price comes from a game constant here, with 2680 when it is not set, and not from the cost
  // row that the label shows.
  if (!MarketCheckEnoughCostValue::CheckGold(GameConstant("draw_card_ten_times", kUsualPrice))) {
    return dispatchEvent(Event::SHOW_BUY_GOLD_NOTICE);
  }
  DrawHero(kHero, 10, 0, {this, &UIMarketSummonMgr::DrawCardCallback});
}

void UIMarketSummonMgr::OnClickSummon_1_1() {
  if (m_bMoneyDrawProcess) return;
  HideBottomBar();
  const auto price = GameDataSystem::GetGameCostData("draw_item_once");
  if (!price) return;
  // The same test as in CheckFreeMoneyDraw, but on the countdown last stored, so click and button
  // agree.
  const bool free = FreeThings() >= 1 && m_MoneyCountDown <= 0;
  if (!free && !CanPay(price)) return dispatchEvent(Event::VIP_BUY_RESOURCE, {.id = VIP_TYPE::BUY_MONEY});
  m_bMoneyDrawProcess = true;
  DrawThing(free ? kFreeThing : kThing, 1, 0);
}

// Free draws are not considered for ten at once: the whole price must be there.
void UIMarketSummonMgr::OnClickSummon_1_10() {
  HideBottomBar();
  const auto price = GameDataSystem::GetGameCostData("draw_item_ten_times");
  if (!price) return;
  if (!CanPay(price)) return dispatchEvent(Event::VIP_BUY_RESOURCE, {.id = VIP_TYPE::BUY_MONEY});
  DrawThing(kThing, 10, 0);
}

// After the lesson's own draw there is the day's free one.
void UIMarketSummonMgr::OnClickSummon_3_1_Tutorial() {
  if (TeachingManager::IsTeached(kHeroLesson)) return OnClickSummon_3_1();
  HideBottomBar();
  // Passing the lesson's id marks the draw as part of it. The special callback settles the
  // lesson's state first and then hands on to the ordinary one.
  DrawHero(kTutorialHero, 1, kHeroLesson, {this, &UIMarketSummonMgr::DrawCardTutorialCallback});
}
void UIMarketSummonMgr::OnClickSummon_1_1_Tutorial() {
  // Neither price nor free count is checked, because this box belongs to the lesson.
  HideBottomBar();
  DrawThing(kTutorialThing, 1, kThingLesson);
}

// ---- What came

void UIMarketSummonMgr::DrawCardCallback(const Row<WWWResponse>&, int code, const std::string&) {
  // Lowered for success and refusal alike, and before the reward window opens, because that window
  // can lead straight back into OnClickSummon_3_1, which would otherwise return at once.
  m_bGoldDrawProcess = false;
  if (code < 0) {
    // A running lesson would wait for a draw that is not coming, so it is passed over.
    if (TeachingManager::IsTutorialRunning()) TeachingManager::PassOver("its draw is refused");
    return;
  }
  dispatchEvent(Event::ON_GAME_DATA_UPDATE);
  CheckPeferentialHint();
  CheckGetGoldHeroHint();
  OfferAgain(kPeople);
  if (m_iNowDrawCardCount == 10) {
    RewardUIManager::Show(RewardUIManager::DRAW_BOX, false, "GOLD_DRAW");
  } else {
    // The follow-up must be registered before the window is shown; it makes another single draw,
    // with all its checks.
    RewardUIManager::RegisterNextActionCallBack({this, &UIMarketSummonMgr::OnClickSummon_3_1});
    RewardUIManager::Show(RewardUIManager::DRAW_BOX_ONE_CARD, false, "GOLD_DRAW");
  }
  // Paid draws leave the free timer as it is, so only the lesson's and the free box ask for it.
  if (m_BoxId != kTutorialHero && m_BoxId != kFreeHero) return;
  AppNetworkSystem::CheckFreeGoldDrawAp({this, &UIMarketSummonMgr::CheckFreeGoldDrawAp_Callback});
}

void UIMarketSummonMgr::DrawCardTutorialCallback(const Row<WWWResponse>& response, int code,
                                                 const std::string& message) {
  if (!dynamic_cast<const MarketDrawCardHandler::Response*>(response.get()) || code < 1) {
    TeachingManager::PassOver("its draw is refused");
  } else if (TeachingManager::GetCurTeachingId() == kHeroLesson) {
    // Must be set before DrawCardCallback runs: the timer reply that follows calls
    // CheckFreeGoldDraw, which would still see the lesson's draw as open and offer it again.
    m_bIsNormalDraw = true;
    m_GoldIsCountDown = true;
    m_FreeObj[kPeople]->SetActive(false);
    m_NoFreeObj[kPeople]->SetActive(true);
  }
  DrawCardCallback(response, code, message);
}

// A refusal or a paid draw lowers the process flag here. After a free or lesson draw it stays up
// until the timer has been refreshed, so that the old free state cannot be used twice.
void UIMarketSummonMgr::DrawItemCallback(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 0) {
    m_bMoneyDrawProcess = false;
    if (m_BoxId == kTutorialThing) TeachingManager::PassOver("its draw is refused");
    return;
  }
  dispatchEvent(Event::ON_GAME_DATA_UPDATE);
  CheckPeferentialHint();
  CheckGetGoldHeroHint();
  OfferAgain(kThings);
  RewardUIManager::Show(RewardUIManager::DRAW_BOX, false);
  if (m_BoxId != kFreeThing && m_BoxId != kTutorialThing) {
    m_bMoneyDrawProcess = false;
    return;
  }
  AppNetworkSystem::RefreshFreeMoneyDrawTimer({this, &UIMarketSummonMgr::RefreshFreeMoneyDrawAp_Callback});
}

void UIMarketSummonMgr::CheckFreeGoldDrawAp_Callback(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 0) return;
  CheckFreeGoldDraw();
  CheckPeferentialHint();
  CheckGetGoldHeroHint();
}
void UIMarketSummonMgr::RefreshFreeMoneyDrawAp_Callback(const Row<WWWResponse>&, int code, const std::string&) {
  if (code >= 0) {
    // The flag stays up during this delay as well, and CheckFreeMoneyDraw lowers it.
    CallLater(1, &UIMarketSummonMgr::CheckFreeMoneyDraw);
  } else {
    // With no new timer, CheckFreeMoneyDraw is not called from here, so the flag has to be lowered
    // on the spot.
    m_bMoneyDrawProcess = false;
  }
}
