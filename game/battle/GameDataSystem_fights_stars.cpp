/*
 * Decides whether a stage's conditions are met, and words them for the player.
 * GetCheckStageConditionMethod maps a condition's type to one of the check functions, and
 * CheckStageConditionComplete runs it. The checks take their limits from condition_int and
 * condition_str and compare them with the counters, timer, heroes and result that the fight keeps
 * elsewhere. They change nothing, so the answer holds only for the moment of the call. A new type
 * needs its case in the mapping and, if its text has places to fill, in FormatStageConditionDesc.
 */
#include "engine/formats/Text.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/StringUtility.h"
#include "game/battle/CharData.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StartedFights.h"
#include "game/data/StringTable.h"
#include "game/data/records/settings.h"

namespace GameDataSystem {

namespace {

// The player's own heroes in the fight: neither the friend who helps out nor who is gone.
std::vector<Row<CharData>> OwnHeroes() {
  std::vector<Row<CharData>> heroes;
  for (const auto& hero : m_fight_player_char_data) {
    const auto fighter = FightComponentCenter::GetComponent(hero->LinkedTransform());
    // Heroes without a FightComponent are left out, so the list can be empty; the two HP checks
    // treat that differently.
    if (fighter && !fighter->m_bIsFriend) heroes.push_back(hero);
  }
  return heroes;
}

}  // namespace

_CheckConditionMethod GetCheckStageConditionMethod(const StageConditionElement& condition) {
  switch (condition.type) {
    case StageConditionEnum::未定義:
      return nullptr;
    case StageConditionEnum::通關時間:
      return CheckStageCondition_PlayTime;
    case StageConditionEnum::敵全滅:
      return CheckStageCondition_EnemyAllDead;
    case StageConditionEnum::擊殺特定角色數量:
      return CheckStageCondition_KillSpecChar;
    case StageConditionEnum::通關角色血量:
      return CheckStageCondition_MainCharHp;
    case StageConditionEnum::通關隊伍總血量:
      return CheckStageCondition_TeamTotalHp;
    case StageConditionEnum::隊伍角色存活數量:
      return CheckStageCondition_AliveCount;
    case StageConditionEnum::特殊性別數量:
      return CheckStageCondition_Sex;
    case StageConditionEnum::闖關成功:
      return CheckStageCondition_GameWin;
  }
  // Reached only by a number outside of the enum, as there is no default case.
  return nullptr;
}

bool CheckStageConditionComplete(const StageConditionElement& condition) {
  const auto check = GetCheckStageConditionMethod(condition);
  // A type without a check counts as not met.
  return check && check(condition);
}

std::string FormatStageConditionDesc(const StageConditionElement& condition) {
  const auto format =
      StringTable::GetStringByKey("STAGE_CONDITION_" + std::to_string(static_cast<int>(condition.type)));
  const int amount = condition.condition_int;
  switch (condition.type) {
    case StageConditionEnum::通關時間:
      // 90 seconds are passed as 1, 30 and 90: minutes, the seconds beyond them, and the whole.
      // The format can use either form.
      return StringUtility::StringFormat(format, amount / 60, amount % 60, amount);
    case StageConditionEnum::擊殺特定角色數量:
      return condition.description;
    case StageConditionEnum::隊伍角色存活數量:
      // A limit of 0 has a sentence of its own; other amounts are filled in like the HP
      // percentages below.
      if (amount == 0) return StringTable::GetStringByKey("STAGE_CONDITION_6_NOBODY");
      [[fallthrough]];
    case StageConditionEnum::通關角色血量:
    case StageConditionEnum::通關隊伍總血量:
      return StringUtility::StringFormat(format, amount);
    case StageConditionEnum::特殊性別數量: {
      const std::string sex = condition.condition_str == "1"   ? LanguageStringTable::GetText("MALE")
                              : condition.condition_str == "2" ? LanguageStringTable::GetText("FEMALE")
                                                               : "NOT DEFINE";
      return StringUtility::StringFormat(format, amount, sex);
    }
    default:
      return format;
  }
}

// ---- The conditions

bool CheckStageCondition_PlayTime(const StageConditionElement& condition) {
  const auto& stage = StartedStage::m_stage_data;
  // A stage without a time limit, or no started stage at all, counts as met whatever condition_int
  // says.
  if (!stage || stage->time_limit == 0) return true;
  // The time is rounded first, so 90.4 s still meets a limit of 90.
  return RoundToInt(GetStageFightingTimer()) <= condition.condition_int;
}

bool CheckStageCondition_EnemyAllDead(const StageConditionElement&) {
  return m_fight_stage_total_killed_enemies >= m_fight_stage_total_enemies_cnt;
}

bool CheckStageCondition_KillSpecChar(const StageConditionElement& condition) {
  // condition_str says which enemy is counted, condition_int how many of them have to be dead.
  return GetFightStageDeadEnemyCnt(condition.condition_str) >= condition.condition_int;
}

bool CheckStageCondition_MainCharHp(const StageConditionElement& condition) {
  const float least = condition.condition_int * 0.01f;
  // Each own hero has to hold the percentage: with 50, one at 300 of 1000 HP fails the condition
  // for all. With no heroes it is met.
  return std::ranges::none_of(OwnHeroes(), [&](const auto& hero) { return hero->CurrentHpRatio() < least; });
}

bool CheckStageCondition_TeamTotalHp(const StageConditionElement& condition) {
  float hp = 0, most = 0;
  for (const auto& hero : OwnHeroes()) {
    hp += hero->HP();
    most += hero->HpMaxFinal();
  }
  // Here the sums count: with 50, heroes at 300 and 900 of 1000 HP each give 1200 / 2000 = 0.6,
  // which is enough. Without heroes most is 0, and the condition fails before the division.
  return most > 0 && condition.condition_int * 0.01f <= hp / most;
}

bool CheckStageCondition_AliveCount(const StageConditionElement& condition) {
  // Counts the dead, not the living: condition_int is how many of the player's side may fall, and
  // 0 allows none.
  return m_fight_stage_total_killed_player <= condition.condition_int;
}

bool CheckStageCondition_Sex(const StageConditionElement& condition) {
  const auto sex = ParseInt(condition.condition_str);
  const auto team = GetFightTeam(TEAM_TYPE::STAGE_TEAM);
  int count = 0;
  // Goes by the stage team as it was set up, not by who still stands. If condition_str is no
  // number or there is no team, the loop doesn't run and the count stays 0. Empty places and
  // heroes without a definition are passed over.
  for (int i = 0; sex && team && i < TEAM_MEMBER_LEN; ++i) {
    const auto hero = GetChar(team->GetCharSn(i));
    const auto definition = hero ? GetCharacterDef(hero->cid) : nullptr;
    if (definition && definition->sex == *sex) ++count;
  }
  return count >= condition.condition_int;
}

bool CheckStageCondition_GameWin(const StageConditionElement&) {
  return GameGlobalVariables::m_bGameResult && !GameGlobalVariables::m_bGameOver;
}

}  // namespace GameDataSystem
