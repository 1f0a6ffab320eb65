/*
 * Runs the weapon screen: the list, the conditions and values of the selected weapon, polishing
 * and unlocking. What it draws is read from the GameDataSystem tables under m_SelectMagicWeapon,
 * and the answers of the server lead to a new drawing from there. A selection travels as
 * MAGIC_WEAPON_SELECT even when the screen makes it itself, so that the cells and the screen
 * follow the same event. A successful polish puts the screen into the changing state, which lasts
 * until the result is kept or cancelled; meanwhile AsksWhatToKeep turns away taps on the list and
 * OnClickGoTo.
 */
#include "game/growth/MagicWeaponManager.h"

#include "engine/core/Time.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/Number.h"
#include "game/app/Theme.h"
#include "game/app/UITools.h"
#include "game/cards/MarketCheckEnoughCostValue.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/growth/GameEventDef_growth.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/net/AppNetworkSystem_warehouse.h"
#include "game/ui/FadingHint.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"

REGISTER(MagicWeaponManager)

using Change = MagicWeaponNumBar::Change;
using LanguageStringTable::GetText;
using namespace GameDataSystem;

static void ShowAnew(const Ref<SceneObject>& effect) {
  // Off first, so that an effect still on from the last time is enabled afresh.
  effect->SetActive(false);
  effect->SetActive(true);
}

void MagicWeaponManager::Awake() {
  // One mark for each bar, made before anything is drawn, because RefreshNumBar reads the marks by
  // the index of the bar.
  m_NeedRefreshEffect.resize(m_NumBar.size());
  Listen(this, Event::MAGIC_WEAPON_SHOW, &MagicWeaponManager::ShowMenu);
  Listen(this, Event::MAGIC_WEAPON_SELECT, &MagicWeaponManager::SetMagicWeaponSelect);
  m_gridMagicWeapon->OnSetValue = {
      this, [](const Ref<SceneObject>& cell, const GridEntry& entry) {
        cell->GetComponent<MagicWeaponInterface>()->Refresh(*entry.As<MagicWeaponInterface::MagicWeaponData>());
      }};
}

const List<Row<t_magic_weapon_unlock_data>>& MagicWeaponManager::lines() const {
  // The result is a reference, so the empty answer has to outlive the call; callers can ask for
  // size() without checking whether the weapon has lines.
  static const List<Row<t_magic_weapon_unlock_data>> none;
  const auto found = m_magic_weapon_unlock_data.find(m_SelectMagicWeapon);
  return found == m_magic_weapon_unlock_data.end() ? none : found->second;
}
const List<Row<t_magic_weapon_cost_data>>& MagicWeaponManager::costs() const {
  static const List<Row<t_magic_weapon_cost_data>> none;
  const auto weapon = m_magic_weapon_cost_data.find(m_SelectMagicWeapon);
  if (weapon == m_magic_weapon_cost_data.end()) return none;
  // Prices are kept by weapon and then by mode, so the same weapon gives another list after
  // SetMode.
  const auto mode = weapon->second.find(static_cast<int>(m_practiceType));
  return mode == weapon->second.end() ? none : mode->second;
}

_OnResponseCallback MagicWeaponManager::Then(Answer next) {
  return {this, [this, next](const Row<WWWResponse>&, int code, const std::string&) {
            // A negative code ends the chain: the next step isn't called and the screen stays as
            // it is.
            if (code >= 0) (this->*next)();
          }};
}

// ---- Opening. The server is asked for news now and then only.

void MagicWeaponManager::ShowMenu() {
  constexpr double kNewEnough = 20;
  if (!object().activeSelf()) MenuManager::AddToPopupMenuList(&object());
  object().SetActive(true);
  m_spHint->object().SetActive(false);
  m_BigConditionEffect->SetActive(false);
  SetStatus(false);
  RefreshHold();
  RefreshLockData();
  // Opened when real_now is 100, the screen asks the server and sets the mark to 120; opened again
  // at 110, it shows only what the store holds. The mark is set before the answer comes, so a
  // failed request has to wait as well.
  if (m_NetworkCD > Time::real_now) return;
  m_NetworkCD = Time::real_now + kNewEnough;
  AppNetworkSystem::MW_CheckUnlock(Then(&MagicWeaponManager::LoadValues));
}
void MagicWeaponManager::LoadValues() { AppNetworkSystem::MW_GetAccountValues(Then(&MagicWeaponManager::LoadUnlocks)); }
void MagicWeaponManager::LoadUnlocks() {
  AppNetworkSystem::MW_GetAccountUnlock(Then(&MagicWeaponManager::RefreshLockData));
}

void MagicWeaponManager::RefreshLockData() {
  using Data = MagicWeaponInterface::MagicWeaponData;
  auto& list = m_gridMagicWeapon->GetListData();
  list.clear();
  const int count = static_cast<int>(m_magic_weapon_icon_data.size());
  const int opened = static_cast<int>(m_account_magic_weapon_unlock.size());
  // Counts on ids that run from 1 without gaps. With five icons and three opened weapons, ids 1 to
  // 3 get real cells and 4 and 5 get kNobodysYet; the empty hook is added only when both counts
  // are equal.
  for (int id = 1; id <= count; ++id) {
    const auto weapon = Lookup(m_account_magic_weapon, id);
    if (id > opened) {
      list.push_back(MakeRow(Data{MagicWeaponInterface::kNobodysYet}));
    } else if (weapon && m_account_magic_weapon_unlock.contains(id)) {
      list.push_back(MakeRow(Data{id, weapon->_unlock != 0}));
    }
  }
  if (count == opened) list.push_back(MakeRow(Data{MagicWeaponInterface::kEmptyHook}));
  m_gridMagicWeapon->Refresh();
  m_scrollMagicWeapon->ResetPosition();
  // The event below would reach SetMagicWeaponSelect, whose SetStatus(false) would close the
  // choice before it is made.
  if (m_ObjChanging->activeSelf()) return;  // the player has still to choose
  dispatchEvent(Event::MAGIC_WEAPON_SELECT, {.id = m_SelectMagicWeapon});
}

void MagicWeaponManager::SetMagicWeaponSelect(GameEvent& event) {
  // An id of 0 keeps the weapon that was selected, yet the changing state is still left.
  if (event.id != 0) m_SelectMagicWeapon = event.id;
  if (event.id != 0) RefreshMagicWeaponData();
  SetStatus(false);
}

// ---- One weapon

void MagicWeaponManager::RefreshMagicWeaponData() {
  const auto weapon = Lookup(m_account_magic_weapon, m_SelectMagicWeapon);
  if (!weapon) return;
  const bool unlocked = weapon->_unlock != 0;
  if (const auto look = Lookup(m_magic_weapon_icon_data, m_SelectMagicWeapon)) {
    m_picMagicWeapon->Load(look->_bg);
    m_lbName->SetText(look->_name);
    m_lbOrigin->SetText(look->_des);
  }
  m_picMagicWeapon->SetColour(unlocked ? Colour(1) : Colour(0.4f, 0.4f, 0.4f, 1));
  unlocked ? m_AniMagicWeapon->Play() : m_AniMagicWeapon->Stop();
  m_ObjLock->SetActive(!unlocked);
  m_ObjUnlock->SetActive(unlocked);
  ShowConditions(unlocked);
  // The marks tell of the last polish, so they are cleared before the bars are drawn for this
  // weapon.
  std::ranges::fill(m_NeedRefreshEffect, Change::None);
  RefreshNumBar();
  RefreshCostUI();
}

void MagicWeaponManager::ShowConditions(bool unlocked) {
  const auto progress = m_account_magic_weapon_unlock.find(m_SelectMagicWeapon);
  if (progress == m_account_magic_weapon_unlock.end()) return;
  std::vector<bool> met;
  for (std::size_t i = 0; i < m_Condition.size(); ++i) {
    // Progress and table line are paired by their position, and an entry shows only when both
    // exist. The known entries are the first ones without a gap, so met[i] belongs to entry i and
    // to lamp i.
    const bool known = i < progress->second.size() && i < lines().size();
    m_Condition[i]->object().SetActive(known);
    if (!known) continue;
    m_Condition[i]->RefreshData(*progress->second[i], *lines()[i]);
    met.push_back(progress->second[i]->_unlock != 0);
  }
  m_ObjButtonOff->SetActive(!CheckAllCondition());
  for (int i = 0; i < std::ssize(m_ObjParticle); ++i) {
    // Weapon ids start at 1 and the list at 0, so weapon 3 has its particles at index 2.
    m_ObjParticle[i]->SetActive(unlocked && i + 1 == m_SelectMagicWeapon);
  }
  for (int i = 0; i < std::ssize(m_LeftCondition); ++i) {
    const bool shown = !unlocked && i + 1 == m_SelectMagicWeapon;
    m_LeftCondition[i]->object().SetActive(shown);
    if (shown) m_LeftCondition[i]->RefreshData(met);
  }
}

void MagicWeaponManager::RefreshNumBar() {
  for (std::size_t i = 0; i < m_NumBar.size(); ++i) {
    const bool known = i < lines().size();
    m_NumBar[i]->object().SetActive(known);
    // The mark handed over here is None, Gain or Loss, as the last polish or its cancelling left
    // it.
    if (known) m_NumBar[i]->RefreshData(*lines()[i], m_NeedRefreshEffect[i]);
    m_UpValue.at(i)->object().SetActive(false);
  }
}

void MagicWeaponManager::RefreshHold() { m_LableHold->SetText("x" + Number(GetAccountResource("forging_stones"))); }
void MagicWeaponManager::SetStatus(bool changing) {
  m_ObjChain->SetActive(!changing);
  m_ObjChanging->SetActive(changing);
  // Nobody leaves before he has chosen, neither by the back key nor by the bar above.
  changing ? MenuManager::AddShowingMenu(object().name, {this, [this] { AsksWhatToKeep(); }})
           : MenuManager::RemoveShowingMenu(object().name);
}

bool MagicWeaponManager::AsksWhatToKeep() {
  const bool asks = m_ObjChanging->activeSelf();
  if (asks) ShowHint(GetText("MAGIC_WEAPON_CHOOSE_FIRST"), {320, -108, 0});
  return asks;
}

// ---- Polishing

void MagicWeaponManager::SetMode(Practice_Type mode) {
  m_practiceType = mode;
  // The lights follow the enum, which starts at 1: TYPE_NORMAL is 2 and lights index 1.
  for (int i = 0; i < std::ssize(m_ObjBtnLight); ++i) m_ObjBtnLight[i]->SetActive(i + 1 == static_cast<int>(mode));
  RefreshCostUI();
}

void MagicWeaponManager::RefreshCostUI() {
  const auto& prices = costs();
  // The first price goes to the gem label; the money label and its icon belong to a second price
  // and are hidden without one. A price of 30 reads 30 in the first column and 300 in the second.
  const bool two = prices.size() > 1;
  for (std::size_t i = 0; i < m_LabelCost_Gem.size(); ++i) {
    const int times = i == 0 ? 1 : 10;
    m_LabelCost_Money.at(i)->object().SetActive(two);
    m_spCostType.at(i)->object().SetActive(two);
    if (!prices.empty()) m_LabelCost_Gem[i]->SetText(Number(prices[0]->_value * times));
    if (!two) continue;
    m_LabelCost_Money[i]->SetText(Number(prices[1]->_value * times));
    m_spCostType[i]->SetSprite(GetMarketCostTypeName(prices[1]->_resource_id));
  }
}

bool MagicWeaponManager::CheckAllCost(int times) const {
  for (const auto& price : costs()) {
    // Stops at the first price that the account can't pay and offers a way to get that resource,
    // so one notice at most appears for a tap.
    if (GetAccountResource(price->_resource_id) >= price->_value * times) continue;
    if (price->_resource_id == MARKET_CURRENCY::MONEY()) {
      dispatchEvent(Event::VIP_BUY_RESOURCE, {.id = static_cast<int>(VIP_TYPE::BUY_MONEY)});
    } else if (price->_resource_id == MARKET_CURRENCY::GOLD()) {
      dispatchEvent(Event::SHOW_BUY_GOLD_NOTICE);
    } else {
      ShowMessageBox(GetText("MAGIC_WEAPON_NEED_BUY_16"));
    }
    return false;
  }
  return true;
}

void MagicWeaponManager::Polish(int times) {
  // isChaining holds back a second tap until the first is answered. The cost is looked at before
  // the bars, so a player who can't pay hears of that first, even when the weapon is full.
  if (isChaining || !CheckAllCost(times)) return;
  // A hidden bar counts as full; otherwise a weapon with fewer lines than there are bars could
  // never be full.
  const auto full = [&](const auto& bar) { return !bar->object().activeSelf() || bar->isFull; };
  if (std::ranges::all_of(m_NumBar, full)) return ShowHint(GetText("MAGIC_WEAPON_FULL_17"), {368, -108, 0});
  isChaining = true;
  MenuSoundManager::PlaySound("UI_OPEN");
  AppNetworkSystem::MW_Succinct(m_SelectMagicWeapon, static_cast<int>(m_practiceType), times,
                                {this, [this](const Row<WWWResponse>&, int code, const std::string&) {
                                   // Cleared before the code is checked, so that a refused polish
                                   // can be tried again.
                                   isChaining = false;
                                   if (code >= 0) CheckChangeValue();
                                 }});
}

void MagicWeaponManager::CheckChangeValue() {
  ShowAnew(m_ObjEffectLight);
  SetStatus(true);
  RefreshHold();
  for (std::size_t i = 0; i < m_UpValue.size(); ++i) {
    // Changes are found by the value_order of the line and not by the position of the label. A
    // line without a row counts as 0, which hides its label and leaves its mark at None.
    const auto row = i < lines().size() ? Lookup(m_queue_magic_weapon_change_values, lines()[i]->value_order) : nullptr;
    const int change = row ? row->change_value : 0;
    m_NeedRefreshEffect.at(i) = change > 0 ? Change::Gain : change < 0 ? Change::Loss : Change::None;
    m_UpValue[i]->object().SetActive(change != 0);
    m_UpValue[i]->SetText((change > 0 ? "+" : "") + Number(change));
    m_UpValue[i]->SetColour(change > 0 ? Theme::kGood : Theme::kBad);
  }
}

// The store has the new values already.
void MagicWeaponManager::OnClickSave() {
  ShowAnew(m_ObjEffectBigLight);
  SetStatus(false);
  // The bars are drawn only now, with the marks that CheckChangeValue set; RefreshNumBar also
  // hides the labels of the changes.
  RefreshNumBar();
  MenuSoundManager::PlaySound("UI_OPEN");
}

void MagicWeaponManager::OnClickCancel() {
  // The choice stays open until the server agrees, so a refused cancel leaves the player with both
  // buttons.
  AppNetworkSystem::MW_SuccinctCancel(m_SelectMagicWeapon, Then(&MagicWeaponManager::OnCancelled));
  MenuSoundManager::PlaySound("UI_OPEN");
}
void MagicWeaponManager::OnCancelled() {
  SetStatus(false);
  // The change is undone, so its marks must go before the bars are drawn again.
  std::ranges::fill(m_NeedRefreshEffect, Change::None);
  RefreshNumBar();
}

// ---- Taking it down

bool MagicWeaponManager::CheckAllCondition() const {
  const auto progress = m_account_magic_weapon_unlock.find(m_SelectMagicWeapon);
  // An empty list has to be refused on its own, because all_of is true when there is nothing to
  // check.
  return progress != m_account_magic_weapon_unlock.end() && !progress->second.empty() &&
         std::ranges::all_of(progress->second, [](const auto& row) { return row->_unlock != 0; });
}

void MagicWeaponManager::OnClickUnlock() {
  if (!CheckAllCondition()) return;
  AppNetworkSystem::MW_Unlock(m_SelectMagicWeapon, Then(&MagicWeaponManager::OnUnlocked));
  MenuSoundManager::PlaySound("UI_OPEN");
}
void MagicWeaponManager::OnUnlocked() {
  // Weapon 1 has its lamps at index 0; a weapon with an id beyond the list has none to light.
  if (m_SelectMagicWeapon <= std::ssize(m_LeftCondition)) {
    m_LeftCondition[m_SelectMagicWeapon - 1]->SetUnlockEffect(true);
  }
  RefreshMagicWeaponData();
  ShowAnew(m_BigConditionEffect);
  // Joins the chain of ShowMenu after its LoadValues step and ignores the waiting time, ending in
  // RefreshLockData, which builds the list anew.
  AppNetworkSystem::MW_CheckUnlock(Then(&MagicWeaponManager::LoadUnlocks));
}

void MagicWeaponManager::OnClickGoTo() {
  constexpr int kBoardGame = 160;
  // Asked before HideMenu, so that the screen doesn't close over an open choice.
  if (AsksWhatToKeep()) return;
  HideMenu();
  dispatchEvent(Event::EVENT_STAGE_SHOW, {.iData = kBoardGame});
  MenuSoundManager::PlaySound("UI_OPEN");
}

void MagicWeaponManager::ShowHint(const std::string& text, const Vec3& place) { ShowFadingHint(m_spHint, text, place); }
