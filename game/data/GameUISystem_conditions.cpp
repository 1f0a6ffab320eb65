/*
 * Decides whether a screen may be opened and finds the words for a refusal. BuildUIDefData has to
 * fill the table of rules first. CheckGoToCondition then looks up the screen's row and lets WhyNot
 * choose the test by id; an empty reason means that the way is free.
 */
#include "game/data/GameUISystem_conditions.h"

#include "game/app/MessageBox.h"
#include "game/data/GameConstant.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"

namespace GameUISystem {

namespace {

std::map<int, Row<t_ui_def>> m_ui_def_dict;

// Each gives the reason why not, or nothing.

using Reason = std::optional<std::string>;

Reason NewbieMissions() {
  // Either condition keeps the missions open. With an end day of 15, day 14 is enough by itself,
  // and from day 15 on the time check decides.
  const bool runs = GameDataSystem::GetNewbieMissionCurrentDay() < GameConstant("newbie_mission_end_day", 15) ||
                    GameDataSystem::CheckNewbieMissionTimeLegal();
  return runs ? Reason() : LanguageStringTable::GetText("ACTIVITY_FINISHED");
}

Reason ChallengeStages() {
  for (const auto& log : GameDataSystem::m_account_stage_logs) {
    // One logged stage in a Back chapter opens the feature.
    if (log && KindOf(log->chapter_id) == ChapterKind::Back) return {};
  }
  return StringTable::GetStringByKey("STAGE_UNAVAILABLE");
}

Reason TeamLevel(int unlock_teaching_id) {
  // An id below 1 means that the screen has no level to wait for.
  if (unlock_teaching_id < 1) return {};
  const int level = GameDataSystem::GetUnlockLevel(unlock_teaching_id);
  // Reaching the level is enough: for level 10, a team of 10 passes and one of 9 gets the text
  // with the 10 in it.
  if (GameDataSystem::team_level() >= level) return {};
  return LanguageStringTable::GetText("UI_TEAM_LEVEL_UNLOCK", level);
}

Reason WhyNot(const t_ui_def& def) {
  switch (def.id) {
    case UI_DEF::EQUIP_STRENTHEN:
      if (GameDataSystem::CheckChallengeStageUnlock()) return {};
      return LanguageStringTable::GetText("UI_CHALLENGE_STAGE_UNLOCK");
    case UI_DEF::CHALL_STAGE:
      return ChallengeStages();
    case UI_DEF::NEWBIE_MISSION:
      return NewbieMissions();
    // These screens are open as soon as they have a row. An unlock_teaching_id in it is not looked
    // at.
    case UI_DEF::CUMULATIVE_LOGIN:
    case UI_DEF::DAILY_REWARD:
    case UI_DEF::SPEC_ACTIVITY:
    case UI_DEF::FORCE_UI:
    case UI_DEF::LIMIT_DRAW:
    case UI_DEF::ACTIVITY_TREASURE:
    case UI_DEF::ACTIVITY_DAILY_PAY:
    case UI_DEF::ACTIVITY_PIECE_FUSION:
    case UI_DEF::FB_INVITE_FRIEND:
      return {};
    default:
      return TeamLevel(def.unlock_teaching_id);
  }
}

}  // namespace

void BuildUIDefData(const List<Row<t_ui_def>>& rows) {
  // The new rows replace the old table as a whole, so screens that they lack are closed again.
  m_ui_def_dict.clear();
  for (const auto& row : rows) {
    if (row) m_ui_def_dict[row->id] = row;
  }
}

bool CheckGoToCondition(int id, bool show_msg) {
  const auto def = Lookup(m_ui_def_dict, id);
  if (!def) {
    // LIMIT_DRAW is the one screen that opens without a row. Others are refused with a log entry
    // and without a box, even if show_msg is set.
    if (id != UI_DEF::LIMIT_DRAW) LogWarning("no rule says who may open screen " + std::to_string(id));
    return id == UI_DEF::LIMIT_DRAW;
  }
  const auto reason = WhyNot(*def);
  if (reason && show_msg) ShowMessageBox(*reason);
  return !reason;
}

bool KnowsScreens() { return !m_ui_def_dict.empty(); }

}  // namespace GameUISystem
