/*
 * Answers what the pages of the fair have in common: from which level it is open, its rules, its
 * prizes and the way to its shop. Level and lock both hang on the same teaching entry, so the
 * texts cannot name another level than the one that is tested. It keeps no state except for a hook
 * that resets two flags when the account is cleared.
 */
#include "game/pvp/CrossArena.h"

#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/Number.h"
#include "game/data/GameDataSystem.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/records/shops.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/ui/MenuManager.h"

namespace CrossArena {

// The next player has not moved up.
static const bool forgets = GameDataSystem::AtClearAccount(
    [] { GameGlobalVariables::m_passFightPre = GameGlobalVariables::m_passFightSec = false; });

int SignUpLevel() { return GameDataSystem::LevelOf(TeachingDef::ARENA_FIGHT); }
bool IsUnlocked() { return GameDataSystem::IsOpen(TeachingDef::ARENA_FIGHT); }

std::string TextWithLevel(const char* id) { return LanguageStringTable::GetText(id, SignUpLevel()); }
std::string Rules() {
  constexpr int kTimes = 1;
  return LanguageStringTable::GetText("CROSS_ARENA_HINT_CONTENT", SignUpLevel(), kTimes);
}

void ShowPrizes(const std::vector<Ref<UISprite>>& icons, const std::vector<Ref<UILabel>>& amounts) {
  // Four entries of the prize table are shown, so further icons stay as they are.
  constexpr std::size_t kPlaces[]{0, 1, 3, 5};
  const auto& prizes = GameDataSystem::m_cross_arena_reward_data;
  for (std::size_t i = 0; i < std::min(icons.size(), std::size(kPlaces)); ++i) {
    // A short table ends the filling: with four prizes, places 0, 1 and 3 are shown and the fourth
    // icon is left alone.
    if (kPlaces[i] >= prizes.size()) return;
    icons[i]->SetSprite(prizes[kPlaces[i]]->_resource);
    // Needs a label for each icon filled; at() throws if there are fewer.
    amounts.at(i)->SetText(Number(prizes[kPlaces[i]]->_value));
  }
}

void OpenShop() {
  MenuManager::RegisterBackCallback(nullptr, {});  // of the page that has opened it
  dispatchEvent(Event::MARKET_UI_ONSALE_SHOW, {.iData = VIP_TYPE::ARENA_SHOP_RESET});
}

}  // namespace CrossArena
