/*
 * Shows who holds the first places of the force, and lets the player bow to them, list those who
 * follow or look at a team. The people come from m_force_top_ranking, which must be filled before
 * Init for the cards to show. Places count from 1, while cards, stage and gains are indexed from
 * 0. Bows and teams are asked of the server, and their windows open in the callbacks.
 */
#include "game/forces/ForceOfficial.h"

#include "game/app/GameEventManager.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/Number.h"
#include "game/cards/ForceConstant.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/records/items.h"
#include "game/forces/ForceOfficialCharStage.h"
#include "game/forces/ForceTitle.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/net/AppNetworkSystem_evolution.h"
#include "game/net/AppNetworkSystem_force_war.h"
#include "game/pvp/OpponentTeamWindow.h"
#include "game/ui/MenuManager.h"

REGISTER(ForceOfficial)

namespace {

int PriceOfDeepBow() { return ForceConstant("force_worship_rank_2_cost", 0); }

// Returns null for a vacant place, which the callers have to test.
Row<t_force_ranking> HolderOf(int place) {
  for (const auto& member : GameDataSystem::m_force_top_ranking) {
    if (member->force_rank == place) return member;
  }
  return nullptr;
}

}  // namespace

// The grid must know how to fill a cell before ShowTitled refreshes it. The cards stay hidden
// until Init finds holders for them.
void ForceOfficial::Awake() {
  m_gridTopRank->OnSetValue = {this, [](Ref<SceneObject> cell, const GridEntry& entry) {
                                 cell->GetComponentInChildren<ForceInterface>()->Refresh(entry.As<t_force_ranking>());
                               }};
  for (const auto& card : m_ForceRank) card->object().SetActive(false);
}
void ForceOfficial::Start() {
  for (const auto& price : m_HighCost) price->SetText(Number(PriceOfDeepBow()));
}

void ForceOfficial::Init() {
  AppNetworkSystem::GetForceWorshipRecord();
  for (int i = 0; i < std::ssize(m_ForceRank); ++i) {
    const auto holder = HolderOf(i + 1);
    m_ForceRank[i]->object().SetActive(holder != nullptr);
    if (holder) m_ForceRank[i]->Refresh(holder);
    // The stage is told of vacant places as well, with an empty cid, while their cards are just
    // hidden.
    m_stage->SetupPreviewData(holder ? holder->cid : "", i);
  }
  const auto& me = GameDataSystem::m_account_force;
  m_NowRank->SetText(me && me->force_rank > 0 ? ForceTitle(me->force_rank) : LastForceTitle());
}

// ---- Bowing

void ForceOfficial::Worship(int place, bool deep) {
  const auto holder = HolderOf(place);
  if (!holder) return;
  const bool himself = holder->guid == GameDataSystem::m_account_force->guid;
  const bool done = Lookup(GameDataSystem::m_acoount_force_worship_record, holder->guid);
  // Only a bow that would really cost gold is checked against the purse. Somebody short of gold
  // who has already bowed is thus told so, rather than asked to buy gold.
  const bool pays = deep && !himself && !done;
  if (pays && GameDataSystem::game_gold() < PriceOfDeepBow()) return dispatchEvent(Event::SHOW_BUY_GOLD_NOTICE);
  MenuSoundManager::PlaySound("UI_Page");
  if (himself) return ShowMessageBox(LanguageStringTable::GetText("FORCE_WISH_SELF"));
  if (done) return ShowMessageBox(LanguageStringTable::GetText("FORCE_WISH_REPEAT"));
  // Kept for WorshipCallback, whose arguments do not say which place was bowed to or how deeply.
  worshipped_ = place;
  deeply_ = deep;
  AppNetworkSystem::ForceWorship(place, deep, {this, &ForceOfficial::WorshipCallback});
}

void ForceOfficial::WorshipCallback(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 0) return;
  const auto& gains = m_PVUI.at(worshipped_ - 1);
  if (deeply_) {
    gains->Show({ITEM_EFFECT::AP, ITEM_EFFECT::GOW},
                {ForceConstant("force_worship_rank_2_ap", 12), ForceConstant("force_worship_rank_2_drum", 0)});
  } else {
    gains->Show({ITEM_EFFECT::AP}, {ForceConstant("force_worship_ap", 6)});
  }
  // Fetches the record again, as Worship reads it to refuse a second bow to the same member.
  AppNetworkSystem::GetForceWorshipRecord();
}

// ---- Those behind them

void ForceOfficial::ShowTitled(int from, int last) {
  MenuSoundManager::PlaySound("UI_Page");
  MenuManager::AddShowingMenu(object().name, {this, &ForceOfficial::OnClickMask});
  m_OfficialRank->SetActive(true);
  // This is the grid's own list, changed in place; the grid shows the change at Refresh. Both from
  // and last belong to the range.
  auto& people = m_gridTopRank->GetListData();
  people.clear();
  for (const auto& member : GameDataSystem::m_force_top_ranking) {
    if (member->force_rank >= from && member->force_rank <= last) people.push_back(member);
  }
  constexpr int kFirstElder = 4;
  m_In_RankTitleFive->SetActive(from == kFirstElder);
  m_In_RankTitleTen->SetActive(from != kFirstElder);
  m_NoAny->SetActive(people.empty());
  m_gridTopRank->Refresh();
  m_gridTopRank->object().GetComponentInParents<UIScrollView>()->ResetPosition();
}

// Closes the list and the team window alike, since both register this handler under the same
// object name.
void ForceOfficial::OnClickMask() {
  MenuManager::RemoveShowingMenu(object().name);
  m_OfficialRank->SetActive(false);
  m_opponentTeamWindow->object().SetActive(false);
}

// ---- A team

void ForceOfficial::OnClickShowOpponentTeamInfo(int place) {
  MenuSoundManager::PlaySound("UI_Page");
  const auto holder = HolderOf(place);
  if (!holder) return;
  // The leader is set from the ranking before the request, as the callback passes on only the team
  // and its characters.
  m_opponentTeamWindow->SetLeader(holder->username, std::to_string(holder->fight_points), holder->cid);
  AppNetworkSystem::GVG_GetOpponentTeadData(holder->guid, {this, &ForceOfficial::GetPvpbOpponentTeamDataCallback});
}

void ForceOfficial::GetPvpbOpponentTeamDataCallback(const Row<WWWResponse>&, int code, const std::string&) {
  // Only 0 opens the window; a positive code is turned away too, unlike in WorshipCallback.
  if (code != 0) return;
  MenuManager::AddShowingMenu(object().name, {this, &ForceOfficial::OnClickMask});
  m_opponentTeamWindow->Show(*GameDataSystem::m_gvg_observe_team, GameDataSystem::m_gvg_observed_chars);
}
