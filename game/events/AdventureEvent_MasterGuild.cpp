/*
 * Gives the team experience and shows what each hero has gained. Collect makes sure that the
 * server has the team, then ConfirmReceiveReward copies the heroes and confirms, and
 * FinishBuyCallback copies them again to compare. The first copy must be taken before the
 * confirmation, as the gain is measured from it.
 */
#include "game/events/AdventureEvent_MasterGuild.h"

#include "game/app/MessageBox.h"
#include "game/app/Number.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/net/AppNetworkSystem_campaign.h"
#include "game/teams/TeamLeader.h"
#include "game/ui/GridCells.h"

REGISTER(AdventureEvent_MasterGuild)

void AdventureEvent_MasterGuild::setContent() {
  // Shown whether it is ready or not, unlike in the base class. This also brings back what
  // FinishBuyCallback has hidden.
  eventClipRoot->SetActive(true);
  bg_yellow->SetActive(true);
  MasterGuildContents->SetActive(false);
  ExpLabel->SetText(LanguageStringTable::GetText("ADVENTURE_UI_15_GOT_EXP") + Number(ref_AdventureData->exc_value));
}

void AdventureEvent_MasterGuild::Collect(int double_reward) {
  if (!HasLeader()) return;
  if (m_bSyncedTeam) return ConfirmReceiveReward(double_reward);
  AppNetworkSystem::AccountTeam(TEAM_TYPE::STAGE_TEAM,
                                {this, [this, double_reward](const Row<WWWResponse>&, int code, const std::string&) {
                                   if (code < 0) return;
                                   m_bSyncedTeam = true;
                                   ConfirmReceiveReward(double_reward);
                                 }});
}

// At the team's level, and as close to the next one as he can get.
static bool HasLearntAll(const Row<t_account_warehouse_char>& hero) {
  // An empty place counts as done, so it can't hide that all the others are full.
  if (!hero || GameDataSystem::CheckCharMaxLevel(hero->sn)) return true;
  int exp = 0, total = 0;
  GameDataSystem::GetCharExp(Join("-", hero->cid, hero->rank), hero->level, hero->add_exp, exp, total);
  // With a total of 500 this holds at 499, one point short of the next level.
  return hero->level >= GameDataSystem::team_level() && exp == total - 1;
}

void AdventureEvent_MasterGuild::ConfirmReceiveReward(int double_reward) {
  m_DoubleReward = double_reward;
  m_before_warehouse_char = GameDataSystem::CopyWarehouseCharDataOfTeam(TEAM_TYPE::STAGE_TEAM);
  // One hero who can still learn is enough to go on.
  if (std::ranges::all_of(m_before_warehouse_char, HasLearntAll)) {
    return ShowMessageBox(StringTable::GetStringByKey("CHAR_LEVEL_ACHIEVED_TEAM_LEVEL"));
  }
  // Done wants a member of the base class, and C++ doesn't convert a derived one by itself. The
  // cast holds because Confirm calls it on this same object.
  Confirm(1, double_reward, static_cast<Done>(&AdventureEvent_MasterGuild::FinishBuyCallback));
}

void AdventureEvent_MasterGuild::FinishBuyCallback(const Row<AdventureData>& data) {
  m_learnt = data;
  manager->RemoveFromList(data);  // it stays on the screen, but nobody can learn it twice
  eventClipRoot->SetActive(false);
  bg_yellow->SetActive(false);
  MasterGuildContents->SetActive(true);
  SetFightAwardChar(m_before_warehouse_char, GameDataSystem::CopyWarehouseCharDataOfTeam(TEAM_TYPE::STAGE_TEAM));
  SetButtons("", "");
  ExpLabel_masterContent->SetText("+ " + Number(data->exc_value * (m_DoubleReward == 0 ? 1 : 2)));
}

void AdventureEvent_MasterGuild::SetFightAwardChar(const Heroes& before, const Heroes& after) {
  int used = 0;
  for (std::size_t i = 0; i < std::min(before.size(), after.size()); ++i) {
    // Places are paired by index, but cells are counted by used: with places 0 and 2 filled, cells
    // 0 and 1 are taken.
    if (!before[i] || !after[i]) continue;
    const auto cell = GridCells::At(gridFightMember, used++, fightMember);
    cell->GetComponent<FightAwardMemberUnit>()->ShowGain(before[i], after[i]);
  }
  GridCells::End(gridFightMember, used);
}

// The entry has left the list by now, so Drop erases nothing there and only moves on.
void AdventureEvent_MasterGuild::MasterGuild_OnClickConfirm() { Drop(m_learnt); }
