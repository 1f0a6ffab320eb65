/*
 * Runs the page where a group of heroes is chosen and sent away for rewards. Clicks and the
 * automatic choice both go through Put, which keeps the slot, its card, the mark in the list and
 * the button in step. Confirm sends the slots, and after a good answer PlayResult lights up the
 * filled ones, shows the rewards and starts the page afresh. While m_bLock is set, clicks are
 * ignored.
 */
#include "game/growth/Recasting_Farewell.h"

#include "game/app/MenuSoundManager.h"
#include "game/cards/MarketCheckEnoughCostValue.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/growth/RecastReturns.h"
#include "game/growth/Recasting_Char.h"
#include "game/net/AppNetworkSystem_growth.h"
#include "game/rewards/RewardUIManager.h"

REGISTER(Recasting_Farewell)

void Recasting_Farewell::ShowMenu() {
  Recasting_BaseUI::ShowMenu();
  uiListGenerator->Refresh(Recasting_Char::FreeHeroes(), {});
  for (std::size_t i = 0; i < m_heroes.size(); ++i) {
    animDestroyChar.at(i)->object().SetActive(false);
    Put(i, nullptr);
  }
}

// ---- Who

void Recasting_Farewell::Put(std::size_t slot, const Hero& hero) {
  // Unmark the former hero while the slot still knows his sn.
  if (m_heroes[slot]) uiListGenerator->OnSelectUI(m_heroes[slot]->sn, false);
  m_heroes[slot] = hero;
  if (hero) uiListGenerator->OnSelectUI(hero->sn, true);
  ShowCard(destroyChar.at(slot), hero, 160);
  SetReady(btnFarewell, !Chosen().empty());
}

std::vector<Recasting_Farewell::Hero> Recasting_Farewell::Chosen() const {
  std::vector<Hero> chosen(m_heroes.begin(), m_heroes.end());
  // The heroes keep their order but lose their slot numbers, so Confirm reads m_heroes instead.
  std::erase(chosen, nullptr);
  return chosen;
}

void Recasting_Farewell::OnClick_Unit(const std::string& sn, Ref<SceneObject>) {
  if (m_bLock) return;
  MenuSoundManager::PlaySound("SELECT2");
  const auto hero = GameDataSystem::GetMyChar(sn);
  const auto held = std::ranges::find(m_heroes, hero);
  // A hero already held gives his own slot, which is then emptied; another gets the first empty
  // slot. With every slot taken, the click changes nothing.
  const auto slot = held == m_heroes.end() ? std::ranges::find(m_heroes, nullptr) : held;
  if (slot != m_heroes.end()) Put(slot - m_heroes.begin(), slot == held ? nullptr : hero);
}

void Recasting_Farewell::OnClick_RemoveDestroyChar(Ref<SceneObject> slot) {
  if (m_bLock) return;
  MenuSoundManager::PlaySound("SELECT2");
  for (std::size_t i = 0; i < m_heroes.size(); ++i) {
    // The button passes the slot's node, which is the parent of the card.
    if (destroyChar[i]->object().parent() == slot) Put(i, nullptr);
  }
}

void Recasting_Farewell::OnClick_AutoSelect() {
  constexpr int kHighest = 4;
  if (m_bLock) return;
  MenuSoundManager::PlaySound("SELECT2");
  const auto free = Recasting_Char::FreeHeroes();
  // Goes through the whole list once for each rank. With two slots left and free heroes of ranks
  // 2, 1 and 1, both of rank 1 are taken. Heroes chosen by hand stay, and ranks above kHighest are
  // not touched.
  for (int rank = 1; rank <= kHighest; ++rank) {
    for (const auto& hero : free) {
      // Searched anew each time, since Put may just have filled the last one found.
      const auto slot = std::ranges::find(m_heroes, nullptr);
      if (slot == m_heroes.end()) return;
      if (hero->rank == rank && std::ranges::find(m_heroes, hero) == m_heroes.end()) Put(slot - m_heroes.begin(), hero);
    }
  }
}

// ---- Off they go

void Recasting_Farewell::OnClick_DestroyChar() {
  if (m_bLock || Chosen().empty()) return;
  recastingMgr->ShowPreview(RecastReturns::OfHeroes(Chosen(), true), "STRENGTHEN_CHAR_DES_TIPS03", 0, true);
}

bool Recasting_Farewell::Confirm() {
  if (m_bLock || Chosen().empty()) return false;
  m_bLock = true;
  std::vector<std::string> sns;
  // The request has an entry for every slot, with "0" for an empty one: heroes in slots 0 and 2
  // give sn, 0, sn, 0, 0.
  for (const auto& hero : m_heroes) sns.push_back(hero ? hero->sn : "0");
  AppNetworkSystem::RecastingChar(sns, MARKET_CURRENCY::GOLD(), 1, {this, &Recasting_Farewell::OnAnswer});
  return true;
}

void Recasting_Farewell::OnAnswer(const Row<WWWResponse>&, int code, const std::string&) {
  m_bLock = false;
  if (code == 1 && object().active()) StartRoutine(PlayResult());
}

Routine Recasting_Farewell::PlayResult() {
  m_bLock = true;
  MenuSoundManager::PlaySound("UI_REBIRTH");
  for (std::size_t i = 0; i < m_heroes.size(); ++i) {
    if (!m_heroes[i]) continue;
    animDestroyChar[i]->Refresh(m_heroes[i]);
    animDestroyChar[i]->object().SetActive(true);
    // Only the card is emptied; m_heroes keeps the hero until ShowMenu clears the slots.
    ShowCard(destroyChar[i], nullptr, 160);
  }
  co_await Seconds(1.5f);
  RewardUIManager::Show(RewardUIManager::DESTROY_SUCCESS, true);
  ShowMenu();
}
