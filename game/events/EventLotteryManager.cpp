/*
 * Runs the page of a lottery with a guest: countdown, reward bands, ranking and the draws.
 * ShowMenu is the way in; it asks for the event again if the stored one has run out, then sets up
 * the page and requests the ranking. A successful draw requests the ranking once more, and that
 * reply renews the texts. The records live in GameDataSystem and are read afresh at each step,
 * while the small pages share one mask and m_Queue.
 */
#include "game/events/EventLotteryManager.h"

#include "engine/core/Time.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/Number.h"
#include "game/app/TimeStampManager.h"
#include "game/cards/MarketCheckEnoughCostValue.h"
#include "game/cards/TimeSince.h"
#include "game/data/GameConstant.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/events/EventLotteryInterface.h"
#include "game/events/EventLotteryRankInterface.h"
#include "game/events/GameEventDef_events.h"
#include "game/heroes/GetRoleInfoMenuManager_KarmaDetail.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/net/AppNetworkSystem_market.h"
#include "game/net/AppNetworkSystem_modes.h"
#include "game/rewards/RewardUIManager.h"
#include "game/shops/GameEventDef_shops.h"
#include "game/social/GameEventDef_social.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"

REGISTER(EventLotteryManager)

using LanguageStringTable::GetText;

static int PriceOf(int count) {
  // Counts other than 1 use the constant for ten; the second argument grows with the count, 288
  // for one and 2880 for ten.
  return GameConstant(count == 1 ? "event_draw_card_once" : "event_draw_card_ten", 288 * count);
}

// ---- Coming and going

void EventLotteryManager::Awake() {
  Listen(this, Event::LIMIT_DRAW_SHOW, &EventLotteryManager::ShowMenu);
  m_gridReward->OnSetValue = {
      this, [](Ref<SceneObject> cell, const GridEntry& entry) {
        // The cast needs the list to hold the records that Refresh_RewardData puts there.
        cell->GetComponent<EventLotteryInterface>()->Refresh(*entry.As<t_event_lottery_reward>());
      }};
  m_gridRank->OnSetValue = {
      this, [](Ref<SceneObject> cell, const GridEntry& entry) {
        cell->GetComponent<EventLotteryRankInterface>()->Refresh(*entry.As<t_account_event_lottery_record>());
      }};
  // Starts hidden; the event listened to above leads to ShowMenu, which makes the object active.
  object().SetActive(false);
}

static bool IsInTown() {
  const auto& event = GameDataSystem::m_event_lottery_data;
  // Without an end date that can be found the guest counts as present; without an event he counts
  // as away.
  const auto end = event ? TimeTool::FindDateTime(event->end_date) : std::nullopt;
  return event && (!end || AppTime::CurrentDateTime() < *end);
}

// When he has left, somebody else may have come.
void EventLotteryManager::ShowMenu() {
  constexpr int kSeconds = 10;
  // The reply comes back into ShowMenu, and an event that has run out again must pass the same
  // time check before another request. With no event stored nothing is requested, and the message
  // follows directly.
  if (GameDataSystem::m_event_lottery_data && !IsInTown() &&
      TimeStampManager::CheckTimePass("EventLotteryManager", kSeconds)) {
    return AppNetworkSystem::GetEventLotteryData(
        {this, [this](const Row<WWWResponse>&, int, const std::string&) { ShowMenu(); }});
  }
  if (!IsInTown()) {
    ShowMessageBox(GetText("EVENT_LOTTERY_WAITING"));
    return MenuManager::instance->BackToLastPopupMenu();
  }
  // ShowMenu can also run while the page is up, as when Draw finds the guest gone, and the page
  // should not be listed a second time.
  if (!object().activeSelf()) MenuManager::AddToPopupMenuList(&object(), true);
  object().SetActive(true);
  m_GoTo->SetActive(false);
  // The next call toggles on this panel's state. Turning it on first makes the toggle land on the
  // draw page, whichever page was open last, and that also loads the guest.
  ChanceUpPanel->SetActive(true);
  OnSelect_Chance_Up();
  // Uses the record already at hand, so the page is not blank until the ranking arrives.
  SetAllText();
  GetEventLotteryRank();
}

// ---- The guest

void EventLotteryManager::Refresh_RewardData() {
  // Needs a stored event; ShowMenu gets here only after IsInTown has confirmed one.
  const auto& event = *GameDataSystem::m_event_lottery_data;
  auto& bands = m_gridReward->GetListData();
  bands.clear();
  // For reward id 7 the keys are 7-1, 7-2 and so on, tried up to the size of the table; numbers
  // that find nothing are skipped.
  for (int i = 1; i <= static_cast<int>(GameDataSystem::m_event_lottery_reward_dict.size()); ++i) {
    const auto band = Lookup(GameDataSystem::m_event_lottery_reward_dict, Join("-", event.reward_id, i));
    if (band) bands.push_back(band);
  }
  m_gridReward->Refresh();
  Refresh_Char(event.cid);
  m_Model->SetModel(event.cid);
  m_labelName->SetText(GameDataSystem::GetCharNameColorByCidAndRank(event.cid, 0));
  m_Event_Desciption->SetText(event.description);
  // Has to be set before UpdateCounter, which measures the time left from it.
  m_end_date = TimeTool::DateTimeStringToDateTime(event.end_date);
  UpdateCounter();
}

void EventLotteryManager::Refresh_Char(const std::string& cid) {
  const auto hero = GameDataSystem::GetCharacterDef(cid);
  // An unknown id leaves the hero shown before in place. Ids come from the event and from touched
  // cards.
  if (!hero) return;
  m_skillInfoUnit->Refresh(hero, nullptr);
  m_karmaInfoUnit->Refresh_Info(hero);
  m_godWeaponInfoUnit->Refresh_Info(hero);
  // Comes last, so that the place is taken after the karma unit has its new contents.
  m_godWeaponInfoUnit->PlaceBelow(m_karmaInfoUnit);
}

void EventLotteryManager::Update() {
  m_lastRefreshCounter += Time::real_delta;
  // Rebuilds the text about once a second instead of every frame; UpdateCounter sets the sum back
  // to 0.
  if (m_lastRefreshCounter >= 1) UpdateCounter();
}

void EventLotteryManager::UpdateCounter() {
  using namespace std::chrono;
  m_lastRefreshCounter = 0;
  // Held at 0, so an end that has passed does not show negative time.
  const int left = std::max(static_cast<int>(floor<seconds>(m_end_date - AppTime::CurrentDateTime()).count()), 0);
  // 93784 seconds give 1 day, 2 hours and 3 minutes, with 4 seconds left over.
  const int days = left / 86400, hours = left / 3600 % 24, minutes = left / 60 % 60;
  const auto text = days < 1 ? TimeLeft(GetText("EVENT_LOTTERY_DATE_2"), hours, std::to_string(minutes), left % 60)
                             : GetText("EVENT_LOTTERY_DATE_1", days, hours, minutes, left % 60);
  m_labelCounter->SetText(text);
}

// ---- Points and places

void EventLotteryManager::GetEventLotteryRank() {
  AppNetworkSystem::GetEventLotteryRankData(
      {this, [this](const Row<WWWResponse>&, int, const std::string&) { Refresh_RankData(); }});
}

void EventLotteryManager::Refresh_RankData() {
  const auto& players = GameDataSystem::m_event_lottery_rank_records;
  m_gridRank->GetListData().assign(players.begin(), players.end());
  m_gridRank->Refresh();
  SetAllText();
}

void EventLotteryManager::SetAllText() {
  m_labelBuyOne->SetText(Number(PriceOf(1)));
  m_labelBuyTen->SetText(Number(PriceOf(10)));
  // May be empty; then the price is shown instead of the free draw, the score reads 0 and the rank
  // reads as outside the list.
  const auto& mine = GameDataSystem::m_my_event_lottery_rank_record;
  const bool free = mine && mine->free_draw > 0;
  m_FreeObj->SetActive(free);
  m_OneCostObj->SetActive(!free);
  m_labelSelf->SetText(GetText("EVENT_LOTTERY_SELF", mine ? mine->score : 0));
  m_labelRank->SetText(mine && mine->rank > 0 ? GetText("EVENT_LOTTERY_RANK", mine->rank)
                                              : StringTable::GetStringByKey("UI_OUT_OFF_RANKING_TEXT"));
  // Draws left to the next multiple of ten: 7 after 23 draws, and 10, not 0, after 20.
  const int draws = 10 - (mine ? mine->draw_cnt % 10 : 0);
  m_labelTip->SetText(GetText("EVENT_LOTTERY_TIP", "[4F8A3A]" + Number(draws) + "[-]", 100));
}

// ---- The draw

void EventLotteryManager::OnClick_DrawOne() { Draw(1); }
void EventLotteryManager::OnClick_DrawTen() { Draw(10); }

// Each check that fails ends the draw with an answer of its own, and only a call that passes them
// all sends the request.
void EventLotteryManager::Draw(int count) {
  enum Box { kPaid = 8, kFree };
  constexpr int kLocked = -100;
  if (GameGlobalVariables::m_bLockSystem) return AppNetworkSystem::ShowMsgBox_ByErrorCode(kLocked, "");
  if (!IsInTown()) return ShowMenu();
  const auto& mine = GameDataSystem::m_my_event_lottery_rank_record;
  // Only loads the record; the draw is not taken up again afterwards, so the player has to press
  // once more.
  if (!mine) return GetEventLotteryRank();  // a draw may be free
  // Ten at once are paid for, even when a free draw is left.
  const bool free = count == 1 && mine->free_draw > 0;
  if (!free && !MarketCheckEnoughCostValue::CheckGold(PriceOf(count))) {
    return dispatchEvent(Event::SHOW_BUY_GOLD_NOTICE);
  }
  const auto& event = *GameDataSystem::m_event_lottery_data;
  // Reaching a limit exactly is enough. Missing either one opens the panel, whose text names both.
  if (GameDataSystem::team_level() < event.lv_limit || GameDataSystem::vip() < event.vip_limit) {
    m_labelGoToTitle->SetText(GetText("EVENT_LOTTERY_GOTO", event.vip_limit, event.lv_limit));
    return m_GoTo->SetActive(true);
  }
  MenuSoundManager::PlaySound("SELECT2");
  AppNetworkSystem::EventLotteryDrawCard(free ? kFree : kPaid, count,
                                         {this, [this](const Row<WWWResponse>&, int code, const std::string&) {
                                            if (code < 0) return;
                                            dispatchEvent(Event::ON_GAME_DATA_UPDATE);
                                            RewardUIManager::Show(RewardUIManager::DRAW_BOX, false, "GOLD_DRAW");
                                            // Score, draw count and free draws feed the texts and
                                            // the next price check, so they are loaded again after
                                            // each successful draw.
                                            GetEventLotteryRank();
                                          }});
}

void EventLotteryManager::SelectLevelUp() {
  HideGoToPanel();
  MenuManager::instance->ReturnToMainMenu();
  dispatchEvent(Event::LOCKHINT_SHOW);
}

// ---- Pages

void EventLotteryManager::OnSelect_Chance_Up() {
  // True when the chance-up page is the one being opened, which is why the button then names the
  // other page.
  const bool guests = !ChanceUpPanel->activeSelf();
  ChanceUpPanel->SetActive(guests);
  LimitDrawPanel->SetActive(!guests);
  m_ChanceUpButton->SetText(GetText(guests ? "EVENT_LOTTERY_LIMIT_DRAW" : "EVENT_LOTTERY_CHANCE_UP"));
  m_ChanceUpFrame->SetSprite(guests ? "btn_gold" : "btn_paper");
  dispatchEvent(guests ? Event::CHANCE_UP_CHARS_REFRESH : Event::CHANCE_UP_CHARS_HIDE);
  // A touched card may have put another hero into the info units, so returning to the draw page
  // fills in the guest again.
  if (!guests) Refresh_RewardData();
}

void EventLotteryManager::OnSelect_Button(Ref<SceneObject> button) {
  // Relies on the scene's names: the first 9 characters are dropped by count, and the rest has to
  // match a child panel.
  OpenPage(object().FindChild("Panel - " + button->name.substr(std::string_view("Button - ").size())));
}

void EventLotteryManager::OpenPage(const Ref<SceneObject>& page) {
  m_Queue = page;
  m_MidMask->SetActive(true);
  page->SetActive(true);
  // Listed under this object's name, the same one OnSelect_Mask uses to take the entry out.
  MenuManager::AddShowingMenu(object().name, {this, &EventLotteryManager::OnSelect_Mask});
}

void EventLotteryManager::OnSelect_Mask() {
  // OnDisable comes here too, perhaps before a small page was ever opened, hence the test.
  if (m_Queue) m_Queue->SetActive(false);
  m_MidMask->SetActive(false);
  object().GetComponent<GetRoleInfoMenuManager_KarmaDetail>()->OnClick_CloseKarmaDetail();
  MenuManager::RemoveShowingMenu(object().name);
}
