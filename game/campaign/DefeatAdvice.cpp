/*
 * Puts together the advice after a defeat from the state of the fight, the team and the warehouse.
 * WhyLost asks three helpers, each of which returns an empty line if its reason does not apply,
 * and leaves out what was told after the last defeat on the same stage. If nothing remains, a
 * general hint takes its place. WhatToTeach is independent of this and looks for a hero with
 * better equipment at hand.
 */
#include "game/campaign/DefeatAdvice.h"

#include "game/app/StringUtility.h"
#include "game/battle/CharData.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/ai/ArpgAI_Center.h"
#include "game/battle/hud/TeamManager.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"

using LanguageStringTable::GetText, StringUtility::StringFormat, GameDataSystem::GetCharacterDef_Name;

namespace {

// Who could have taken over, but had fought a moment ago; the first to be ready again.
std::string WhoWasResting() {
  const auto fight = StageCharSystem::instance;
  std::string who;
  // This starts at the full waiting time and then shrinks to the shortest rest found, so a longer
  // rest is never reported.
  float shortest = TeamManager::s_fChangeCDTime;
  constexpr float kFit = 0.25f;  // of his health
  for (int i = 1; fight && i < fight->m_roster.GetTeamPlayerCountMax(); ++i) {
    const auto hero = fight->m_roster.GetCharData(i);
    if (!hero || hero->m_dead_flag || hero->CurrentHpRatio() < kFit) continue;
    const float rest = TeamManager::GetCDTime(hero->m_id);
    // A hero with no rest left could have come in already, so he is no excuse.
    if (rest <= 0 || rest > shortest) continue;
    who = hero->m_id;
    shortest = rest;
  }
  if (who.empty()) return "";
  // Rounded up, so that 2.1 seconds are told as 3 and the hero is ready by then.
  return StringFormat(GetText("FIGHT_LOST_RESTING"), GetCharacterDef_Name(who), static_cast<int>(std::ceil(shortest)));
}

// The best of those whose element the boss cannot bear, unless one of them was there already.
std::string WhoShouldLead() {
  using namespace GameDataSystem;
  const auto stage = GetStageData(m_current_chapter_id, m_current_stage_id, m_current_rank_id);
  const auto boss = stage ? GetCharacterDef(stage->boss_cid) : nullptr;
  const auto team = GetFightTeam(TEAM_TYPE::STAGE_TEAM);
  if (!boss || boss->element < 1 || !team) return "";
  Row<t_account_warehouse_char> best;
  for (const auto& hero : GetWareHouseChars_List()) {
    // Elements run in a circle of three: a hero of 1 fits a boss of 2, 2 fits 3, and 3 fits 1.
    if (boss->element != GetCharacterDef_Element(hero->cid) % 3 + 1) continue;
    if (hero->sn == team->main_sn_1) return "";
    if (!best || hero->fight_points > best->fight_points) best = hero;
  }
  const auto leader = GetChar(team->main_sn_1);
  constexpr int kToBeRaised = 2;  // levels that he may be behind
  // A leader of level 30 is only to be replaced by a hero of level 28 or more.
  if (!best || !leader || best->level + kToBeRaised < leader->level) return "";
  return StringFormat(GetText("FIGHT_LOST_FRONT"), GetCharacterDef_Name(best->cid));
}

std::string HowToBurst() {
  const auto minds = ArpgAI_Center::Instance;
  return minds && minds->m_auto_search ? GetText("FIGHT_LOST_AUTO") : "";
}

std::string HowToMeetBosses() {
  using namespace GameDataSystem;
  const auto stage = GetStageData(m_current_chapter_id, m_current_stage_id, m_current_rank_id);
  return GetText(stage && !stage->boss_cid.empty() ? "FIGHT_LOST_RING" : "FIGHT_LOST_GROW");
}

std::set<std::string> m_told;  // after the last defeat: where, and which of the reasons
// Another account must not inherit what this one was told.
const bool forgets = GameDataSystem::AtClearAccount([] { m_told.clear(); });

}  // namespace

// Who loses the same fight again hears something else first.
std::string DefeatAdvice::WhyLost() {
  using namespace GameDataSystem;
  std::set<std::string> told;
  std::string all;
  int reason = 0;
  // All three are asked before the loop starts. The number rises for skipped lines too, so each
  // reason keeps its own key.
  for (const auto& line : {WhoWasResting(), WhoShouldLead(), HowToBurst()}) {
    const auto key = Join("-", m_current_chapter_id, m_current_stage_id, m_current_rank_id, ++reason);
    if (line.empty() || m_told.contains(key)) continue;
    told.insert(key);
    all += (all.empty() ? "" : "\n") + line;
  }
  // Only what was told this time is kept. If the same two reasons apply three times in a row, the
  // first defeat tells both, the second gives the general hint, and the third tells both again.
  m_told = std::move(told);
  return all.empty() ? HowToMeetBosses() : all;
}

std::string DefeatAdvice::WhatToTeach() {
  using namespace GameDataSystem;
  const auto team = GetFightTeam(TEAM_TYPE::STAGE_TEAM);
  for (std::size_t i = 0; team && CheckChallengeStageUnlock() && i < team->team_sns.size(); ++i) {
    const auto hero = GetMyChar(team->team_sns[i]);
    const auto fits = [&](int kind) { return CheckBetterEquipExist(kind, hero->sn); };
    // The missing hero has to be checked first, because fits reads his sn as soon as it is called.
    if (!hero || std::ranges::none_of(GetWearEquipTypes(), fits)) continue;
    return StringFormat(GetText("FIGHT_LOST_DRESS"), GetCharacterDef_Name(hero->cid));
  }
  return GetText("FIGHT_LOST_FEED");
}
