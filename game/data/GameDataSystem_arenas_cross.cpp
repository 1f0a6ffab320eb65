/*
 * Tells where the cross-server arena stands in its schedule, and reads the teams out of the texts
 * of its records. The group data gives the dates of the tournaments; the match data gives points
 * in time within the two days, which are counted in minutes from midnight of the first day. Both
 * have to be loaded before the phase, the round or a time can be told. The phase and the round are
 * found by walking through the points in their stored order, so these must be sorted by time.
 */
#include "engine/formats/Text.h"
#include "game/app/AppTime.h"
#include "game/app/GameGlobalVariables.h"
#include "game/data/ElementPowerMap.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_tables.h"

namespace GameDataSystem {

using namespace std::chrono;

namespace {

// A tournament takes two days: the date of its group and the next one.
struct Tournament {
  local_days date;
  int day = 0;  // 0 or 1
};

local_days DateOf(const t_cross_arena_schedule_group& group) {
  return floor<days>(TimeTool::DateTimeStringToDateTime_Date(group.cross_arena_date));
}

std::optional<Tournament> FindTournament() {
  const auto today = floor<days>(AppTime::CurrentDateTime());
  for (const auto& group : m_cross_arena_schedule_group_data) {
    const auto date = DateOf(*group);
    // The difference is 0 on the first day and 1 on the second; it becomes the day that
    // GetCrossArenaMatch adds to the clock.
    if (today == date || today == date + days(1)) return Tournament{date, static_cast<int>((today - date).count())};
  }
  return {};
}

// Of the tournament that runs, else of the next one.
local_days DateToTell() {
  if (const auto tournament = FindTournament()) return tournament->date;
  // Takes the first future date in stored order, not the nearest one.
  for (const auto& group : m_cross_arena_schedule_group_data) {
    if (DateOf(*group) > floor<days>(AppTime::CurrentDateTime())) return DateOf(*group);
  }
  // When all tournaments are over, the first one is told. The list can't be empty here, since
  // FindSpan has already turned away a missing one and rows are only ever pushed to it.
  return DateOf(*m_cross_arena_schedule_group_data[0]);
}

int MinuteOfDay() {
  const auto now = AppTime::CurrentDateTime();
  return static_cast<int>(floor<minutes>(now - floor<days>(now)).count());
}

// Minute 545 of the second day gives 1 * 1440 + 545 = 1985.
int OffsetOf(const t_cross_arena_schedule_match& point) { return point._day_time * 1440 + point._minute_time; }

// The day drops out: 1985 / 60 is 33, and 33 % 24 is 9, which with 1985 % 60 = 5 gives "09:05".
std::string ClockText(int offset) { return Format("{0:00}:{1:00}", offset / 60 % 24, offset % 60).text; }

std::string DateText(local_days date, int offset) {
  // Whole days of the offset move the date, also across the end of a month: 1985 / 1440 adds one
  // day.
  const year_month_day day(date + days(offset / 1440));
  return Format("{0}.{1}.{2} ", static_cast<int>(day.year()), static_cast<unsigned>(day.month()),
                static_cast<unsigned>(day.day()))
             .text +
         ClockText(offset);
}

// The offsets of both points. None without a tournament, or when the schedule lacks one of them.
std::optional<std::pair<int, int>> FindSpan(const std::string& start_tag, const std::string& end_tag) {
  if (!m_cross_arena_schedule_group_data) return {};
  // The dictionary is filled on first use, so it has to be ready before the lookups.
  BuildCrossArenaDateTimeDic();
  const auto start = Lookup(m_cross_arena_schedule_match_data_dic, start_tag);
  const auto end = Lookup(m_cross_arena_schedule_match_data_dic, end_tag);
  if (!start || !end) return {};
  return std::pair(OffsetOf(*start), OffsetOf(*end));
}

Row<t_cross_arena_team_data> ReadMember(const std::string& text) {
  const auto member = MakeRow<t_cross_arena_team_data>();
  member->SetupDataFromString(text);
  return member;
}

}  // namespace

void BuildCrossArenaGroupData(const List<Row<t_cross_arena_schedule_group>>& data_row) {
  own::m_cross_arena_schedule_group_data = nullptr;
  const int server = ToInt(GameGlobalVariables::server_code);
  for (const auto& row : data_row) {
    if (row->server_code != server) continue;
    try {
      // Called only to see whether the date can be read. A row that throws is logged and dropped,
      // so later calls of DateOf need no handler.
      DateOf(*row);
      own::m_cross_arena_schedule_group_data.push_back(row);
    } catch (const std::exception& error) {
      LogWarning(std::string("A tournament has ") + error.what());
    }
  }
}

void BuildCrossArenaDateTimeDic() {
  // Filled once; while it has entries, match data that is loaded later doesn't reach it.
  if (!m_cross_arena_schedule_match_data_dic.empty()) return;
  for (const auto& point : m_cross_arena_schedule_match_data) {
    AddOnce(own::m_cross_arena_schedule_match_data_dic, point->_tag, point);
  }
}

int GetCrossArenaMatch() {
  const auto tournament = FindTournament();
  if (!tournament) return -1;
  const int now = tournament->day * 1440 + MinuteOfDay();
  int phase = -1;  // of the last point that has passed
  for (const auto& point : m_cross_arena_schedule_match_data) {
    const int offset = OffsetOf(*point);
    // Points at offset 0 are ignored and can't start a phase.
    if (offset == 0) continue;
    if (offset <= now) {
      phase = point->_match_type;
    } else if (phase != -1) {
      // Between two points of the same type that phase is running; between different types it has
      // ended. If sign-up (0) has points at 540 and 720 and the first race (1) starts at 840, then
      // minute 600 gives 0, and minute 780 gives 0 + 10, AFTER_SIGN_TEAM.
      return point->_match_type == phase ? phase : phase + 10;
    }
  }
  // Reached when no later point follows a passed one: the final (3) becomes 4, AFTER_RACE_FINAL.
  // Before the first point phase is still -1, and so is the result.
  return phase > 0 ? phase + 1 : -1;
}

bool GetShowCrossArenaEnter() { return FindTournament().has_value(); }

int GetCrossArenaMatchRound(int match_type) {
  const int now = MinuteOfDay();
  int round = -1;
  for (const auto& point : m_cross_arena_schedule_match_data) {
    if (point->_match_type != match_type) continue;
    // Points with round 0 or -1 belong to the round before them. With round 1 at 600, a 0 at 660
    // and round 2 at 720, minute 630 gives 1 and minute 690 already gives 2.
    if (point->_match_round != 0 && point->_match_round != -1) round = point->_match_round;
    // Only the time of day is compared, not the day of the point, so the answer holds for a match
    // type that is played today.
    if (now < point->_minute_time) return round;
  }
  return -1;
}

std::string GetCrossArenaDateTime(const std::string& start_tag, const std::string& end_tag, int showComplete) {
  const auto span = FindSpan(start_tag, end_tag);
  if (!span) return "0";
  const auto date = DateToTell();
  return DateText(date, span->first) + "-" +
         (showComplete == 1 ? DateText(date, span->second) : ClockText(span->second));
}

std::string GetCrossArenaRoundTime(const std::string& start_tag, const std::string& end_tag) {
  const auto span = FindSpan(start_tag, end_tag);
  return span ? ClockText(span->first) + "-" + ClockText(span->second) : "0";
}

List<Row<t_cross_arena_team_data>> ParseTeamData_PreMatch(const std::string& team_data) {
  const auto pieces = Split(team_data, ";");
  // Fifteen members, each closed by a semicolon, and the piece after the last semicolon.
  if (pieces.size() != 16) return {};
  List<Row<t_cross_arena_team_data>> members;
  for (int i = 0; i < 15; ++i) members.push_back(ReadMember(pieces[i]));
  return members;
}

List<Row<t_cross_arena_team_data>> ParseTeamData_FinalMatch(const std::string& team_data, List<int>& win_data) {
  // Emptied before the check, so a text that is refused leaves no results of an earlier one.
  win_data = nullptr;
  const auto pieces = Split(team_data, ";");
  // The results, then 15 or 30 members, then the piece after the last semicolon: 1 + 15 + 1 = 17
  // or 1 + 30 + 1 = 32.
  if (pieces.size() != 17 && pieces.size() != 32) return {};
  auto wins = Split(pieces[0], ",");
  // Makes sure that win_data has exactly three entries, however many the text has.
  wins.resize(3);
  for (const auto& win : wins) win_data.push_back(ToInt(win));
  std::vector<Row<t_cross_arena_team_data>> members(30);
  for (std::size_t i = 0; i < pieces.size() - 2; ++i) members[i] = ReadMember(pieces[i + 1]);
  return members;
}

Row<t_cross_arena_team_data> ParseTeamData_Champion(const std::string& team_data) {
  return ReadMember(Split(team_data, ";")[0]);
}

int GetElementBonus(const Row<t_cross_arena_team_data>& now_data,
                    const List<Row<t_cross_arena_team_data>>& opponent_team_data) {
  if (!now_data) return 0;
  const auto parameters = GetGameParameters("cross_arena_element_bonus");
  const int bonus = parameters.empty() ? 10 : parameters[0]->_value1;
  // Only opponents of the team with the same team_id count, and empty places are skipped. With a
  // bonus of 10, two beaten opponents give 20.
  return bonus * static_cast<int>(std::ranges::count_if(opponent_team_data, [&](const auto& opponent) {
           return opponent && opponent->team_id == now_data->team_id &&
                  ElementPowerMap::Beats(now_data->element, opponent->element);
         }));
}

}  // namespace GameDataSystem
