/*
 * Decides for a tip whether it is worth showing, where its button leads and which number its text
 * carries. Refresh passes the tip's group and type to Check, which picks one of the helpers above
 * it, and the resulting Tip is then written to the widgets. The helpers read the player's progress
 * from GameDataSystem and change nothing there.
 */
#include "game/teams/TipsFunctionUnit.h"

#include "game/app/StringUtility.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/records/TeachingDef.h"

REGISTER(TipsFunctionUnit)

namespace {

using namespace GameDataSystem;

// What a tip says of the player's progress.
struct Tip {
  const char* way;  // the window's operation
  bool shown = true;
  // The button's message, mostly a stage as chapter-stage-rank, such as 3-2-1. Empty means that
  // the button sends its default.
  std::string key;
  // Below 0 the text is used as it is, while 0 is a real number and gets printed.
  int count = -1;  // for its text
};

// The easiest stage that was tried and never won.
Tip NextStage(bool challenge) {
  Tip tip{"OnClick_GoToStage", false};
  // 0 stands for no stage found yet.
  int easiest = 0;
  for (const auto& [key, log] : m_dict_account_stage_logs) {
    const auto chapter = GetChapterData(log->chapter_id);
    const auto stage = GetStageData(log->chapter_id, log->stage_id, log->rank_id);
    if (!chapter || !stage) break;
    if (chapter->team_level > team_level()) {
      tip.shown = false;
      break;
    }
    const auto kind = KindOf(log->chapter_id);
    tip.shown |= kind != ChapterKind::Front;
    const bool fits = kind == (challenge ? ChapterKind::Back : ChapterKind::Front);
    // Passes over stages of the other kind, stages already won and those no easier than the best
    // so far. Of 900, 700 and 700 points the second is kept, since a tie does not replace it.
    if (!fits || log->win_times != 0 || (easiest != 0 && stage->fight_points >= easiest)) continue;
    easiest = stage->fight_points;
    tip.key = Join("-", log->chapter_id, log->stage_id, log->rank_id);
  }
  return tip;
}

// May fall below 0 when more was played than the limit allows, so callers that add it up must cut
// it off.
int PlaysLeft(int chapter) {
  int played, most;
  GetEventStagePlayTimes(chapter, played, most);
  return most - played;
}

Tip EventStages(bool bosses) {
  Tip tip{bosses ? "OnClick_GoToEventStage" : "OnClick_GoToEventStageMenu", false, "", 0};
  std::set<int> counted;
  for (const auto& [key, log] : m_dict_account_stage_logs) {
    const int chapter = log->chapter_id;
    const auto stage = GetStageData(chapter, log->stage_id, log->rank_id);
    if (!stage) break;
    // Chapters 200 to 299 are the bosses, 300 to 399 the others.
    const bool fits = bosses ? chapter >= 200 && chapter < 300 : chapter >= 300 && chapter < 400;
    // The plays belong to the chapter, but the logs are per stage, so a chapter counts once. The
    // insert stands last on purpose: a stage above the player's level must not use up its chapter.
    if (!fits || team_level() < stage->condition_team_level || !counted.insert(chapter).second) continue;
    tip.key = Join("-", chapter, log->stage_id, log->rank_id);
    // Chapters with 2 and -1 plays left add up to 2, not 1.
    tip.count += std::max(PlaysLeft(chapter), 0);
  }
  tip.shown = tip.count >= 1 && IsOpen(bosses ? TeachingDef::DAY_FIGHT : TeachingDef::EXP_STAGE);
  return tip;
}

Tip EventChapter(int chapter, bool open) {
  return {"OnClick_GoToEventStage", open && PlaysLeft(chapter) > 0, std::to_string(chapter) + "-1-1"};
}
int ConditionOf(int chapter) {
  const auto first = GetStageData(chapter, 1, 1);
  // A stage without data sets no condition, so every team level of 0 or more meets it.
  return first ? first->condition_team_level : 0;
}

Tip Tower() {
  const int resets = GetAccountResource("pvpc_reset_points");
  const auto team = GetFightTeam(TEAM_TYPE::PVPC_TEAM);
  // The serial "0" is an empty place. A hero with no entry in the dictionary counts as fit, and
  // one with an entry needs at least 1 hp.
  const bool alive = team && std::ranges::any_of(team->GetTeamAllSn(), [](const auto& sn) {
                       const auto bruised = Lookup(m_pvpc_my_warehouse_char_dict, sn);
                       return sn != "0" && (!bruised || bruised->char_hp >= 1);
                     });
  // A living team is enough to show the tip, so its text may well say 0 resets.
  return {"OnClick_GoToTower", (resets >= 1 || alive) && IsOpen(TeachingDef::TOWER), "", resets};
}
Tip Counted(const char* way, int count, std::optional<TeachingDef> feature = {}) {
  // Without a feature the count alone decides.
  return {way, count >= 1 && (!feature || IsOpen(*feature)), "", count};
}

std::optional<Tip> Check(int group, int type) {
  // Group 1 with type 5 gives 15. Types have to stay below 10, because group 1 with type 11 would
  // land on 21, which is group 2 with type 1.
  switch (group * 10 + type) {
    case 11:
    case 21:
      return NextStage(false);
    case 12:
    case 22: {
      auto tip = NextStage(true);
      // The unlock can hide the tip but never bring back one that NextStage has hidden.
      tip.shown &= CheckChallengeStageUnlock();
      return tip;
    }
    case 13:
      return Counted("OnClick_GoToDailyMission", GetDailyMissionCount());
    case 14:
      return EventStages(false);
    case 15:
      return EventStages(true);
    case 16:
      return Counted("OnClick_GoToArtifact", GetAccountResource("blood_books"), TeachingDef::ARTIFACT_FIGHT);
    case 17:
      return Tower();
    case 18:
      return Counted("OnClick_GoToPVPB", GetAccountResource("pvp_ap"), TeachingDef::PVP);
    case 23:
    case 44:
      return EventChapter(EVENT_STAGE_ID::HERO_EXP_STAGE, IsOpen(TeachingDef::EXP_STAGE));
    case 24:
      // Here the number of missions just decides whether the tip shows. It is not passed on, so
      // the text stays unformatted, unlike in case 13.
      return Tip{"OnClick_GoToDailyMission", GetDailyMissionCount() > 0};
    case 31:
      return Tip{"OnClick_GoToCharacter"};
    case 32:
      return Tip{"OnClick_GoToEquipStrengthen", CheckChallengeStageUnlock()};
    case 33:
      return Tip{"OnClick_GoToEquipStarUp", IsOpen(TeachingDef::EQUIP_STAR)};
    case 34:
      return Tip{"OnClick_GoToArtifactStrengthen", IsOpen(TeachingDef::ARTIFACT_FIGHT)};
    case 35:
      return Tip{"OnClick_GoToCharacter", IsOpen(TeachingDef::SKILL_UP)};
    case 36:
      return Tip{"OnClick_GoToTeamMenu", IsOpen(TeachingDef::MASTER_SYSTEM)};
    case 41:
    case 47:
      return Tip{"OnClick_GoToMapMenu"};
    case 42:
      return EventChapter(EVENT_STAGE_ID::GOLD_STAGE, IsOpen(TeachingDef::EXP_STAGE));
    case 43:
      // Leads to the same chapter as case 46, but asks for the team level of its first stage
      // instead of the opened feature.
      return EventChapter(EVENT_STAGE_ID::EQUIP_STAR_UP_STAGE,
                          team_level() >= ConditionOf(EVENT_STAGE_ID::EQUIP_STAR_UP_STAGE));
    case 45:
      return NextStage(true);
    case 46:
      return EventChapter(EVENT_STAGE_ID::EQUIP_STAR_UP_STAGE, IsOpen(TeachingDef::EQUIP_STAR));
    case 48:
      return Tip{"OnClick_GoToTowerMenu", false};
    case 51:
      return Tip{"OnClick_GoToPVPB", IsOpen(TeachingDef::PVP)};
    case 52:
      return Tip{"OnClick_GoToFriendMenu", IsOpen(TeachingDef::PVP)};
    default:
      return std::nullopt;
  }
}

}  // namespace

void TipsFunctionUnit::Refresh(const Row<t_tips_def_data>& tip) {
  spriteIcon->SetSprite(tip->icon);
  LabelTitle->SetText("[b]" + tip->sprite_name + "[/b]");
  const auto found = Check(tip->group_id, tip->type_id);
  // For an unknown pair the icon and title are already new, while button, texts and visibility
  // stay untouched.
  if (!found) return;
  objGoToBtn->m_functionName = found->way;
  objGoToBtn->messageString = found->key.empty() ? "TipsButton" : found->key;
  // The description is a format string when there is a count, so it needs a place for the number.
  labelDescription->SetText(found->count < 0 ? tip->description
                                             : StringUtility::StringFormat(tip->description, found->count));
  labelDropMsg->SetText(tip->drop_msg);
  // Drops are mentioned for group 1 alone.
  labelDropMsg->object().SetActive(tip->group_id == 1);
  object().SetActive(found->shown);
}
