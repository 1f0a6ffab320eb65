// The doorsteps of chapters. The three who have fought best there are its lords, and are paid for it each day.
#include "peer/rules/lords.h"

#include "peer/Players.h"
#include "peer/Tables.h"
#include "peer/rules/fights.h"
#include "peer/rules/letters.h"

namespace peer {

namespace {

constexpr int kDoorsteps = 500;  // its first stage belongs to chapter 2

// Holds the player's own best score at each doorstep, keyed by the stage number as text. The
// scores of the others are not stored but worked out anew in Lords.
struct LordScores {
  RECORD(LordScores)
  using ByStage = std::map<std::string, int>;
  FIELD(ByStage, scores);
};
// Looking up a stage that is not there yet adds it with 0, so 0 stands for "has not scored here".
// The reference may be kept while other stages are added, since a std::map does not move its
// entries.
int& BestScore(Account& account, int stage) { return account.Get<LordScores>().scores[std::to_string(stage)]; }

}  // namespace

// The others try again each day, and get a little better.
std::vector<t_chapter_lords_records> Lords(Account& account, int stage) {
  constexpr int kFirst = 300, kPractice = 50, kMostPractice = 3000;
  // Grows by 50 with each day and stops at 3000, which is reached at 60 days.
  const int practice = std::min(kPractice * DaysOfTown(account), kMostPractice);
  std::vector<t_chapter_lords_records> lords;
  for (const int score : {27000, 21000, 14000}) {
    // Three numbers in a row belong to each stage, so that no two doorsteps share a person: stage
    // 1 takes 303 to 305, stage 2 takes 306 to 308.
    const auto player = Person(account, kFirst + stage * 3 + static_cast<int>(lords.size()));
    lords.push_back({kDoorsteps, stage, player.guid, 0, player.username, score + practice, player.heroes[0]->cid});
  }
  if (const int own = BestScore(account, stage)) {
    const auto leader = account.Hero(account.Team(TEAM_TYPE::STAGE_TEAM).main_sn_1).cid;
    lords.push_back({kDoorsteps, stage, account.guid(), 0, account.Get<Life>().username, own, leader});
  }
  // The player was added last and the sort is stable, so with equal scores he stays behind the
  // other one. The three others are there in any case, so the cut to three drops at most one row.
  std::ranges::stable_sort(lords, std::greater(), &t_chapter_lords_records::score);
  lords.resize(3);
  for (int place = 0; auto& lord : lords) lord.ranking = ++place;
  return lords;
}

namespace {

int PlaceOf(Account& account, int stage) {
  for (const auto& lord : Lords(account, stage)) {
    if (lord.guid == account.guid()) return lord.ranking;
  }
  return 0;
}

// What those who passed through on a day have left there.
int Takings(int chapter, int day) { return 10000 * chapter + day % 7 * 1000; }

}  // namespace

RULE(GetChapterLordsDataHandler) {
  Rows<t_chapter_lords_records> all = std::vector<Row<t_chapter_lords_records>>();
  for (const auto* stage : kStages.All(&t_stage_data::chapter_id, kDoorsteps)) {
    for (const auto& lord : Lords(account, stage->stage_id)) all.push_back(MakeRow(lord));
  }
  answer.Set("data", all);
}
RULE(GetChapterLordTexHandler) { answer.Set("amount", Takings(ask.Number("chapter_id"), account.Day())); }

RULE(PlayChapterLordStartHandler) {
  const int stage = ask.Number("stage_id");
  Need(account.StageLog(ask.Number("chapter_id", kDoorsteps, kDoorsteps), stage, 1), "ERR_NOT_OPEN");
  SendSupporter(account, ask, answer);
  // The name made of the stage number has to be the same in the end handler, which closes the
  // fight by it.
  answer.Set("stage_key", BeginFight(account, "lord " + std::to_string(stage)));
}
// Health that is left counts, and for who wins the time that is left.
RULE(PlayChapterLordEndHandler) {
  const int stage = ask.Number("stage_id");
  EndFight(account, "lord " + std::to_string(stage), ask.Text("stage_key"));
  int score = static_cast<int>(ask.Real("team_hp") / 10);
  if (ask.Number("win", 0, 1)) {
    ThankSupporter(account);
    const auto* const row = kStages.All(&t_stage_data::chapter_id, kDoorsteps, &t_stage_data::stage_id, stage).at(0);
    // With a time_limit of 180 and a game_timer of 150, a victory adds 3000. A timer beyond the
    // limit adds nothing rather than taking points away.
    score += 100 * std::max(row->time_limit - ask.Number("game_timer"), 0);
  }
  int& best = BestScore(account, stage);
  const bool better = score > best;
  best = std::max(best, score);
  // Lords reads the stored best score, so that has to be updated before the place is asked for.
  const int place = PlaceOf(account, stage);
  answer.Set("score", score);
  // Counts what this fight lacked to pass the third lord by one point, as a tie does not unseat
  // him. If he has 14050 and the fight brought 12000, the gap is 2051.
  answer.Set("score_gap", place ? 0 : Lords(account, stage).back().score + 1 - score);
  answer.Set("rankup_order", better ? place : 0);
}

// One letter for all doors.
DAILY(Lords) {
  const auto constant = [](const std::string& name) { return kConstants.Get(&t_game_cost_data::_name, name)._value; };
  int takings = 0;
  for (const auto* stage : kStages.All(&t_stage_data::chapter_id, kDoorsteps)) {
    const int place = PlaceOf(account, stage->stage_id);
    if (!place) continue;
    const auto lord = std::string("chapter_") + std::array{"first", "second", "third"}[place - 1] + "_lord_";
    // Stage n is the door to chapter n + 1, and the takings are those of the day before. For stage
    // 1 with 9 as that day they are 20000 + 2 * 1000 = 22000, and an addition of 20 percent gives
    // 4400.
    const int share = Takings(stage->stage_id + 1, account.Day() - 1) * constant(lord + "addition") / 100;
    // The upper limit holds for one door, not for the sum in the letter.
    takings += std::min(constant(lord + "basic_tex") + share, constant("chapter_lord_tex_max"));
  }
  if (takings == 0) return;
  Deliver(account, {.mail_tag = MAIL_TYPE::REWARD_LORD,
                    .mail_subject = "<MAIL_23_SUBJECT>",
                    .extra_type = Resource("game_money").id,
                    .extra_num = takings});
}

}  // namespace peer
