/*
 * Shows a lobby button for each online reward schedule, opens the window behind it and claims the
 * reward. Refresh draws the buttons from the data in GameDataSystem, and it runs again on events
 * and after server answers. A click leads to the reward window, to the first gift's window or
 * straight to the claim. These ways meet in m_selectOnlineRewardUnit, which must be set before
 * OnClick_ConfirmReward runs, because the claim is built from that unit. While the reward window
 * is open, Update polls the selected unit and unlocks the confirm button when its countdown ends.
 */
#include "game/activities/OnlineRewardMgr.h"

#include "game/activities/GameEventDef_activities.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/StringUtility.h"
#include "game/app/TimeStampManager.h"
#include "game/app/UITools.h"
#include "game/cards/CharKarmaInfoUnit.h"
#include "game/cards/CharSkillInfoUnit.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/cards/MyBlackManModelStage.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/StringTable.h"
#include "game/lobby/GameEventDef_lobby.h"
#include "game/net/AppNetworkSystem_journeys.h"
#include "game/net/GameEventDef_net.h"
#include "game/rewards/RewardUIManager.h"
#include "game/rewards/RewardWindowManager.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/MenuManager.h"

REGISTER(OnlineRewardMgr)

using STATE = OnlineRewardUnit::STATE;

void OnlineRewardMgr::Awake() {
  Listen(this, Event::REFRESH_ONLINE_REWARD, &OnlineRewardMgr::Refresh);
  Listen(this, Event::REFRESH_BUY_GOLD, &OnlineRewardMgr::Refresh);
  Listen(this, Event::SHOW_FIRST_STORE_UI, &OnlineRewardMgr::SetFirstStoredValueInfo);
  constexpr int kSeconds = 60;
  // New data is requested only when the FINISH lesson is done and the 60 second check lets it
  // through. Otherwise the buttons show what GameDataSystem already holds.
  if (AppNetworkSystem::Instance && TeachingManager::IsTeached(TeachingDef::FINISH) &&
      TimeStampManager::CheckTimePass("OnlineRewardMgr", kSeconds)) {
    AppNetworkSystem::GetOnlineRewardData({this, &OnlineRewardMgr::Response_Data});
  }
}
void OnlineRewardMgr::Start() {
  // Draws from the data at hand without waiting for the request made in Awake; Response_Data draws
  // again when the answer comes.
  Refresh();
  firstStoredValueWindow->SetActive(false);
}
void OnlineRewardMgr::Response_Data(const Row<WWWResponse>&, int code, const std::string&) {
  // Zero is enough here, while Response_Confirm wants at least 1. After a negative code the
  // buttons stay as they were.
  if (code >= 0) Refresh();
}

// ---- The buttons

void OnlineRewardMgr::Refresh() {
  // Cleared first, because the schedules may no longer contain the first gift.
  // SetFirstStoredValueInfo then finds null and opens nothing.
  m_first_store_unit = nullptr;
  int count = 0;
  for (const auto& [type, schedule] : GameDataSystem::m_online_reward_schedule_dict) {
    // Units are reused by position, not by type, so the same unit can serve another type after the
    // schedules change.
    const auto unit = GetUnit(count++, type);
    unit->Refresh(type, *schedule, GameDataSystem::GetAccountOnlineRewardData(type));
    if (type == OnlineRewardUnit::kFirstGift) m_first_store_unit = unit;
  }
  // With five cached units and three schedules, units 3 and 4 are switched off and kept for later.
  for (int i = count; i < std::ssize(m_cache_unit); ++i) m_cache_unit[i]->object().SetActive(false);
  // The layout comes last, when units have been added, moved to their parents and switched on or
  // off.
  gridOnlineRewardUnit->Reposition();
}

Ref<OnlineRewardUnit> OnlineRewardMgr::GetUnit(int index, int type) {
  // The cache grows by one unit at a time, so indexes must come from 0 upwards without gaps, as
  // Refresh counts them.
  if (index == std::ssize(m_cache_unit)) {
    m_cache_unit.push_back(Copy(cloneOnlineRewardUnit, &gridOnlineRewardUnit->object()));
  }
  SceneObject& unit = m_cache_unit[index]->object();
  const bool first_gift = type == OnlineRewardUnit::kFirstGift;
  // The parent is set on every call, since a reused unit may have been the first gift before, or
  // may become it now. Only the first gift gets a fixed position; the others are placed by the
  // grid.
  unit.AttachTo(first_gift ? panelMainMenuButton : Ref(&gridOnlineRewardUnit->object()));
  if (first_gift) unit.SetLocalPosition({140, 190, 0});
  unit.name = "Type_" + std::to_string(type);
  return m_cache_unit[index];
}

// The first gift opens its own window whatever its state. Another unit that isn't ready opens the
// reward window, and one that is ready is claimed at once, without a window.
void OnlineRewardMgr::OnClick_OnlineRewardUnit(Ref<SceneObject> button) {
  MenuSoundManager::PlaySound("OPEN");
  const auto unit = button->GetComponentInParents<OnlineRewardUnit>();
  if (unit->IsFirstGift()) return SetFirstStoredValueInfo();
  if (unit->state() != STATE::CAN_RECEIVE) return SetOnlineRewardWindow(unit);
  // OnClick_ConfirmReward takes no argument and reads this selection, so it has to be set before
  // the call.
  m_selectOnlineRewardUnit = unit;
  OnClick_ConfirmReward();
}

void OnlineRewardMgr::OnClick_CloseWindow() {
  MenuSoundManager::PlaySound("OPEN");
  CloseWindows();
}
void OnlineRewardMgr::CloseWindows() {
  // Closes one layer at a time: while the hero's details are open, only they go, and the window
  // beneath stays for the next call.
  if (firstStoredValueCharDetail->activeSelf()) return firstStoredValueCharDetail->SetActive(false);
  if (rewardWindowManager->object().activeSelf()) rewardWindowManager->OnClose();
  if (!firstStoredValueWindow->activeSelf()) return;
  MyBlackManModelStage::HidePreview();
  firstStoredValueWindow->SetActive(false);
  // Takes back the entry that ShowFirstStoredValueWindow added under the same name.
  MenuManager::RemoveShowingMenu(firstStoredValueWindow->name);
}

// ---- What a step brings, and when

void OnlineRewardMgr::SetOnlineRewardWindow(const Ref<OnlineRewardUnit>& unit) {
  m_selectOnlineRewardUnit = unit;
  const auto rewards = Lookup(GameDataSystem::m_online_reward_data_dict, unit->reward().reward_id);
  // The unit is already selected here, but without rewards to list the window isn't opened.
  if (!rewards) return;
  // The window takes its rewards as four separate lists, so the rows are sorted by type first.
  List<Row<t_reward_currency>> currencies;
  List<Row<t_reward_item>> items;
  List<Row<t_reward_char>> heroes;
  List<Row<t_reward_package>> packages;
  for (const auto& reward : rewards) {
    const int amount = reward->reward_amount;
    switch (reward->reward_type) {
      case MARKET_COST_TYPE::OTHER:
        items.push_back(MakeRow<t_reward_item>({std::to_string(reward->reward_item_id), amount}));
        break;
      case MARKET_COST_TYPE::PACKAGE:
        packages.push_back(MakeRow<t_reward_package>({reward->reward_item_id, amount}));
        break;
      case MARKET_COST_TYPE::CHARACTER:
        heroes.push_back(MakeRow<t_reward_char>({.char_id = reward->reward_cid, .char_amount = amount}));
        break;
      default:
        // A type that isn't an item, package or character counts as a currency, and the type
        // itself tells which one.
        currencies.push_back(MakeRow<t_reward_currency>({reward->reward_type, amount}));
        break;
    }
  }
  SetClaimable(false);
  // An empty text differs from any countdown, so Update writes the label on its next pass, even if
  // the last unit shown had the same time left.
  m_shown_time.clear();
  rewardWindowManager->object().SetActive(true);
  rewardWindowManager->Refresh(currencies, items, heroes, packages);
}

// The button can't be seen before it is time.
void OnlineRewardMgr::SetClaimable(bool claimable) {
  // Update stops its work while this is true, so opening the window has to set it back to false.
  m_canReceiveOnlineReward = claimable;
  const auto confirm = rewardWindowManager->object().FindChild("Btn - Confirm");
  confirm->GetComponent<UIButton>()->SetClickable(claimable);
  for (const char* part : {"Label - text", "Sprite - Frame_L", "Sprite - Frame_R"}) {
    UITools::GetComponentInChild<UIWidget>(confirm, part)->SetAlpha(claimable ? 1 : 0.004f);
  }
}

void OnlineRewardMgr::Update() {
  // There is nothing to follow while the window is closed, before a unit is selected, or once the
  // button has been unlocked.
  if (!rewardWindowManager->object().activeSelf() || !m_selectOnlineRewardUnit || m_canReceiveOnlineReward) return;
  const bool waits = m_selectOnlineRewardUnit->state() == STATE::COUNTER;
  const auto& time = m_selectOnlineRewardUnit->remainingTime();
  // This runs every frame, but the unit renews its text about once a second, so the label is left
  // alone until the text changes.
  if (waits && time == m_shown_time) return;
  m_shown_time = time;
  // The unit has left COUNTER. The label below is written one last time, and from the next frame
  // on the guard at the top returns.
  if (!waits) SetClaimable(true);
  const auto text = [](const char* key) { return StringTable::GetStringByKey(key); };
  UITools::GetComponentInChild<UILabel>(&rewardWindowManager->object(), "Label - Time")
      ->SetText(waits ? StringUtility::StringFormat(text("UI_ONLINE_REWARD_REMAIN_TIME"), time)
                      : text("UI_ONLINE_REWARD_RECEIVE"));
}

void OnlineRewardMgr::OnClick_ConfirmReward() {
  // Both the confirm button and a click on a ready unit end here. The state is checked again, so a
  // request goes out only for CAN_RECEIVE.
  if (!m_selectOnlineRewardUnit || m_selectOnlineRewardUnit->state() != STATE::CAN_RECEIVE) return;
  const auto& reward = m_selectOnlineRewardUnit->reward();
  AppNetworkSystem::ConfirmOnlineReward(reward.type, reward.order, {this, &OnlineRewardMgr::Response_Confirm});
}
void OnlineRewardMgr::Response_Confirm(const Row<WWWResponse>&, int code, const std::string&) {
  // Below 1 nothing changes: the windows stay open and the unit remains selected, so the player
  // can try again.
  if (code < 1) return;
  CloseWindows();
  RewardUIManager::Show(RewardUIManager::WINDOW, false);
  Refresh();
}

// ---- The first gift: somebody comes along, with what he has in his pockets

void OnlineRewardMgr::SetFirstStoredValueInfo() {
  // Also reached by the SHOW_FIRST_STORE_UI event, which can come when there is no first gift or
  // when it is already over.
  if (!m_first_store_unit || m_first_store_unit->state() == STATE::NONE) return;
  m_selectOnlineRewardUnit = m_first_store_unit;
  std::string hero;
  std::size_t count = 0;
  const auto rewards = Lookup(GameDataSystem::m_online_reward_data_dict, m_first_store_unit->reward().reward_id);
  for (const auto& reward : rewards) {
    // A character goes to its own cell, and if there are several, the last one stays. Everything
    // else fills the small cells in order; with three cells and five such rewards, the last two
    // aren't shown.
    if (reward->reward_type == MARKET_COST_TYPE::CHARACTER) {
      hero = reward->reward_cid;
      firstStoredValueChar->Refresh(reward->reward_type, 0, reward->reward_amount, hero);
    } else if (count < firstStoredValueRewards.size()) {
      firstStoredValueRewards[count++]->Refresh(reward->reward_type, reward->reward_item_id, reward->reward_amount);
    }
  }
  for (std::size_t i = 0; i < firstStoredValueRewards.size(); ++i) {
    // Cells left over from a longer list would still show their old rewards, so they are switched
    // off.
    firstStoredValueRewards[i]->object().SetActive(i < count);
  }
  SetHero(hero);
  UITools::GetComponentInChild<UIButton>(firstStoredValueWindow, "Btn - Confirm")
      ->SetClickable(m_first_store_unit->state() == STATE::CAN_RECEIVE);
  // The details must be closed beforehand, or the first CloseWindows would close them and not the
  // window.
  firstStoredValueCharDetail->SetActive(false);
  CallLater(0.1f, &OnlineRewardMgr::ShowFirstStoredValueWindow);
}

void OnlineRewardMgr::SetHero(const std::string& cid) {
  const auto hero = GameDataSystem::GetCharacterDef(cid);
  const auto name = firstStoredValueWindow->FindChild("Node - Name");
  UITools::GetComponentInChild<UILabel>(name, "Label - Text")->SetText(hero ? hero->c_name : "");
  const auto element = UITools::GetComponentInChild<UISprite>(name, "Sprite - Element");
  element->object().SetActive(hero && hero->element > 0);
  firstStoredValueChar->object().SetActive(hero != nullptr);
  // Without a definition the name is empty and the portrait and element are hidden. The preview
  // and the detail pages are left untouched.
  if (!hero) return;
  // Element 3 gives icon_type_03. For 0 the sprite has already been hidden above.
  element->SetSprite("icon_type_0" + std::to_string(hero->element));
  MyBlackManModelStage::SetupPreviewData(cid, 3);
  MyBlackManModelStage::SetupPreviewMode(true, true, 0, false);
  UITools::GetComponentInChild<CharSkillInfoUnit>(Karmas, "Skill")->Refresh(hero, nullptr);
  UITools::GetComponentInChild<CharKarmaInfoUnit>(Karmas->FindChild("Karma"), "karmaInfoUnit")->Refresh_Info(hero);
  UITools::GetComponentInChild<CharKarmaInfoUnit>(Karmas->FindChild("GodWeapon"), "godWeaponInfoUnit")
      ->Refresh_Info(hero);
}

void OnlineRewardMgr::ShowFirstStoredValueWindow() {
  firstStoredValueWindow->SetActive(true);
  // Registers CloseWindows as the way to close this menu, so it follows the same order of layers
  // as the close button.
  MenuManager::AddShowingMenu(firstStoredValueWindow->name, {this, &OnlineRewardMgr::CloseWindows});
}

void OnlineRewardMgr::OnClick_LookDetail(Ref<SceneObject> tab) {
  MenuSoundManager::PlaySound("OPEN");
  firstStoredValueCharDetail->SetActive(true);
  // Pages are matched by name: the tab Karma shows the page Karma and hides its siblings. Renaming
  // a tab without its page would leave the panel empty.
  for (const auto& page : Karmas->children()) page->SetActive(page->name == tab->name);
}
void OnlineRewardMgr::OnClick_CloseDetail() {
  MenuSoundManager::PlaySound("OPEN");
  firstStoredValueCharDetail->SetActive(false);
}
