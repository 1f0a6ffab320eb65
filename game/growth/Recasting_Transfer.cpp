/*
 * Runs the page where two heroes are chosen and swap their training for gold. Clicks fill or empty
 * the two places of m_heroes, and Refresh draws everything that depends on them: cards,
 * comparison, arrows and cost. A window asks for confirmation before the request goes out;
 * OnAnswer then fetches the heroes again, turns the page to its finished state and starts the
 * crossing lights. The finish button leads back through ShowMenu to an empty pair.
 */
#include "game/growth/Recasting_Transfer.h"

#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/app/StringUtility.h"
#include "game/app/Theme.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/growth/Recasting_Char.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/net/AppNetworkSystem_growth.h"
#include "game/ui/TweenNumberText.h"

REGISTER(Recasting_Transfer)

void Recasting_Transfer::ShowMenu() {
  Recasting_BaseUI::ShowMenu();
  for (const auto* lights : {&animSubChar, &animSubCharInLight}) {
    for (const auto& light : *lights) light->SetActive(false);
  }
  m_nodeTransferWindow->SetActive(false);
  m_rules->SetActive(false);
  // Must be empty before Refresh below, which draws from it.
  m_heroes = {};
  uiListGenerator->Refresh(Recasting_Char::FreeHeroes(), {});
  SetDone(false);
  Refresh();
}

void Recasting_Transfer::HideMenu() {
  m_nodeTransferWindow->SetActive(false);
  m_rules->SetActive(false);
  Recasting_BaseUI::HideMenu();
}

void Recasting_Transfer::SetDone(bool done) {
  // The start button with its cost and the finish button with its mask exclude each other.
  m_btnStartTransfer->SetActive(!done);
  m_costObj->SetActive(!done);
  m_finishBtn->SetActive(done);
  m_nodeFadeMask->SetActive(done);
}

// ---- Who with whom

void Recasting_Transfer::OnClick_Unit(const std::string& sn, Ref<SceneObject>) {
  // Once a trade is done the pair stays fixed until the finish button is pressed.
  if (m_bLock || m_finishBtn->activeSelf()) return;
  MenuSoundManager::PlaySound("SELECT2");
  const auto hero = GameDataSystem::GetMyChar(sn);
  // Both places are looked up before either changes. The iterators stay valid afterwards, so the
  // test for the list mark still tells whether the hero was added.
  const auto selected = std::ranges::find(m_heroes, hero), free = std::ranges::find(m_heroes, nullptr);
  if (selected != m_heroes.end()) {
    *selected = nullptr;
  } else if (free != m_heroes.end()) {
    *free = hero;
  } else {
    return;
  }
  uiListGenerator->OnSelectUI(sn, selected == m_heroes.end());
  Refresh();
}

int Recasting_Transfer::Cost() const {
  // The higher rank sets the price: ranks 2 and 4 pay the row of rank 4. Without a row the trade
  // costs nothing. Both places must be filled.
  const auto price = Lookup(GameDataSystem::m_exchange_train_cost_data, std::max(m_heroes[0]->rank, m_heroes[1]->rank));
  return price ? price->cost : 0;
}

void Recasting_Transfer::Refresh() {
  using Theme::kInk, Theme::kBad;
  for (std::size_t i = 0; i < m_heroes.size(); ++i) {
    const auto& hero = m_heroes[i];
    m_transferChar.at(i)->object().SetActive(static_cast<bool>(hero));
    m_changeLabel.at(i)->SetActive(!hero);
    m_setCharNumberical.at(i)->object().SetActive(static_cast<bool>(hero));
    if (!hero) continue;
    m_transferChar[i]->Refresh(hero);
    // This switches every right-hand row at once, so it has to come before Refresh, which then
    // hides the skill rows that don't apply.
    m_setCharNumberical[i]->RightObjActiveCancel(both());
    // 1 - i is the partner: 0 looks at 1, and 1 at 0.
    m_setCharNumberical[i]->Refresh(hero, m_heroes[1 - i]);
  }
  SetReady(m_btnStartTransfer, both());
  m_arrowLightOn->SetActive(both());
  m_arrowLightOff->SetActive(!both());
  // Cost() reads both heroes, so it is asked only when both are there.
  const int cost = both() ? Cost() : 0;
  for (const auto& label : {m_maxCost, m_windowMaxCost}) {
    label->SetText(Number(cost));
    label->SetColour(GameDataSystem::game_gold() < cost ? kBad : kInk);
  }
}

// ---- The trade

void Recasting_Transfer::OnClick_OpenTransferWindow() {
  if (m_bLock || !both()) return;
  MenuSoundManager::PlaySound("SELECT2");
  for (std::size_t i = 0; i < m_heroes.size(); ++i) m_windowChar.at(i)->Refresh(m_heroes[i]);
  m_nodeTransferWindow->SetActive(true);
}
void Recasting_Transfer::OnClick_CloseTransferWindow() {
  MenuSoundManager::PlaySound("SELECT2");
  m_nodeTransferWindow->SetActive(false);
}

void Recasting_Transfer::OnClick_ConfirmTransfer() {
  if (m_bLock || !both()) return;
  MenuSoundManager::PlaySound("SELECT2");
  // The window stays open behind the notice, and no request is sent.
  if (GameDataSystem::game_gold() < Cost()) return dispatchEvent(Event::SHOW_BUY_GOLD_NOTICE);
  m_bLock = true;
  AppNetworkSystem::ExchangeTrain(m_heroes[0]->sn, m_heroes[1]->sn, {this, &Recasting_Transfer::OnAnswer});
}

// The heroes' rows are others from now on.
void Recasting_Transfer::OnAnswer(const Row<WWWResponse>&, int code, const std::string&) {
  m_bLock = false;
  // Zero and above count as success here.
  if (code < 0 || !object().active()) return;
  m_nodeTransferWindow->SetActive(false);
  // The old rows still serve to give the sn under which the current ones are found.
  for (auto& hero : m_heroes) hero = GameDataSystem::GetMyChar(hero->sn);
  uiListGenerator->Refresh(Recasting_Char::FreeHeroes(), {m_heroes[0]->sn, m_heroes[1]->sn});
  for (std::size_t i = 0; i < m_heroes.size(); ++i) {
    m_transferChar.at(i)->Refresh(m_heroes[i]);
    // Without a partner only the present values are written; the right-hand rows are then hidden,
    // as there is nothing left to compare.
    m_setCharNumberical.at(i)->Refresh(m_heroes[i], nullptr);
    m_setCharNumberical[i]->RightObjActiveCancel(false);
  }
  SetDone(true);
  m_arrowLightOn->SetActive(false);
  m_arrowLightOff->SetActive(false);
  StartRoutine(PlayCrossing());
}

Routine Recasting_Transfer::PlayCrossing() {
  m_bLock = true;
  MenuSoundManager::PlaySound("UI_rebirth");
  for (std::size_t i = 0; i < animSubChar.size(); ++i) {
    // Each light starts on its own hero and ends on the other's target: light 0 goes to target 1.
    animSubChar[i]->SetPosition(m_animTarget.at(i)->position());
    animSubChar[i]->SetActive(true);
  }
  co_await Seconds(1);
  for (std::size_t i = 0; i < animSubChar.size(); ++i) {
    TweenCurve::Begin(*animSubChar[i], 0.25f, m_centerTarget.at(i)->position(), m_animTarget.at(1 - i)->position(),
                      true);
  }
  // A little longer than the 0.25 given to the tween, so the lights arrive before they are
  // switched off.
  co_await Seconds(0.3f);
  MenuSoundManager::PlaySound("UI_power");
  for (const auto& light : animSubChar) light->SetActive(false);
  for (const auto& light : animSubCharInLight) light->SetActive(true);
  co_await Seconds(0.2f);
  // Buttons work again after 1.5 seconds, while the last glow is still on. Finishing during that
  // half second is harmless: ShowMenu puts the lights out, and the loop below does so once more.
  m_bLock = false;
  co_await Seconds(0.5f);
  for (const auto& light : animSubCharInLight) light->SetActive(false);
}

void Recasting_Transfer::OnClick_FinishTransfer() {
  if (m_bLock) return;
  MenuSoundManager::PlaySound("SELECT2");
  ShowMenu();
}

void Recasting_Transfer::OnClick_TransferTip() {
  if (m_bLock) return;
  MenuSoundManager::PlaySound("SELECT2");
  const auto rules = LanguageStringTable::GetText("STRENGTHEN_CHARTRANSFER_RULE");
  // The rule text has a place for the level, which is filled in here.
  m_labelTip->SetText(StringUtility::StringFormat(rules, GameDataSystem::LevelOf(TeachingDef::EXCHANGE_TRAIN)));
  m_rules->SetActive(true);
}
