// A guest stays in town for a week. Who draws meanwhile collects points for a seat near him.
#include "game/data/records/activities.h"
#include "peer/Players.h"
#include "peer/Tables.h"
#include "peer/rules/letters.h"

namespace peer {

namespace {

constexpr auto kAnswer = "GetEventLotteryDataHandler";
const Table<t_event_lottery_reward> kBands(kAnswer, "event_lottery_reward_rows");
const Table<t_event_lottery_show_characters> kGuests(kAnswer, "event_lottery_show_characters_rows");

constexpr int kPoints = 10, kBonus = 100;  // for each draw, and for every ten
constexpr int kDays = 7;

// The player's standing with the guest of one week. The week is 0 until a first draw or a first
// daily run sets it; draws and score start again with each new guest.
struct Guest {
  RECORD(Guest)
  FIELD(int, week);
  FIELD(int, draws);
  FIELD(int, score);
  FIELD(int, free);
};

// When he comes, or the one before him leaves.
std::string MorningOf(long week) { return Account::TimeText(week * kDays * 86400 + 5 * 3600); }

// The others draw on each day of the week.
Rows<t_account_event_lottery_record> Ranking(Account& account, int days) {
  // Lists twelve others and, if he has points, the player himself, the best first. The parameter
  // days tells how much of the week the others have had for drawing, from 1 to 7.
  const auto& own = account.Get<Guest>();
  std::vector<t_account_event_lottery_record> players;
  for (int i = 0; i < 12; ++i) {
    // Each week has its own block of twelve people, and the blocks come round after ten weeks: 200
    // to 211, then 212 to 223, up to 319.
    const auto player = Person(account, 200 + account.Week() % 10 * 12 + i);
    players.push_back(
        {.guid = player.guid, .event_sn = 1, .user_name = player.username, .score = (740 - 60 * i) * days / kDays});
  }
  if (own.score > 0) {
    players.push_back({.guid = account.guid(),
                       .event_sn = 1,
                       .user_name = account.Get<Life>().username,
                       .draw_cnt = own.draws,
                       .free_draw = own.free,
                       .score = own.score});
  }
  // The player was added last, so the stable sort puts him behind others with the same score.
  std::ranges::stable_sort(players, std::greater(), &t_account_event_lottery_record::score);
  Rows<t_account_event_lottery_record> rows;
  for (auto& player : players) {
    // The rank is the place in the sorted list, so equal scores still get different ranks.
    player.rank = static_cast<int>(rows.size()) + 1;
    rows.push_back(MakeRow(player));
  }
  return rows;
}

// One in ten is among those who are likely to come.
std::string DrawGuest(Account& account, int draw) {
  // The number of the draw counts through the whole week, not through one request. Nine single
  // draws and then one more reach this line just as ten at once do.
  if (draw % 10 == 0) return kGuests.rows().at(account.Draw(0, static_cast<int>(kGuests.rows().size()))).char_cid;
  const int rank = account.Luck(35) ? 4 : 3;
  const auto corners = kItems.All(&t_item_data::sub_type, ITEM_TYPE::CHAR_PIECE, &t_item_data::rank, rank);
  // What is drawn here is a piece of a hero; its string_tag serves as the hero's id, as char_cid
  // does above.
  return corners.at(account.Draw(0, static_cast<int>(corners.size())))->string_tag;
}

}  // namespace

RULE(GetEventLotteryDataHandler) {
  auto event = ReadTable(kAnswer, "event_lottery_data_row");
  event.Set("start_date", MorningOf(account.Week()));
  event.Set("end_date", MorningOf(account.Week() + 1));
  answer.Set("event_lottery_data_row", event);
  for (const auto* rows :
       {"event_lottery_reward_rows", "event_lottery_show_characters_rows", "event_lottery_description_rows"}) {
    answer.Set(rows, ReadTable(kAnswer, rows));
  }
}

RULE(GetEventLotteryRankHandler) {
  const auto& own = account.Get<Guest>();
  // Whoever has no points is missing from the ranking. He then gets this record, which tells him
  // little more than whether a free draw is left.
  t_account_event_lottery_record mine{.guid = account.guid(), .event_sn = 1, .free_draw = own.free};
  // Runs from 1 to 7 through the week. The best of the others has 740 * 3 / 7 = 317 points on the
  // third day and the full 740 on the last.
  const auto players = Ranking(account, account.Day() % kDays + 1);
  for (const auto& player : players) {
    if (player->guid == account.guid()) mine = *player;
  }
  answer.Set("my_record", mine);
  answer.Set("records", players);
}

RULE(EventLotteryDrawHandler) {
  enum Box { kPaid = 8, kFree };
  const auto event = ReadTable(kAnswer, "event_lottery_data_row");
  Need(account.team_level() >= event["lv_limit"].Int() && account.vip() >= event["vip_limit"].Int(),
       "ERR_LEVEL_TOO_LOW");
  const int box = ask.Number("draw_box", kPaid, kFree), count = ask.Number("draw_count", 1, 10);
  // The range above still lets 2 to 9 through, and ten from the free box; both are refused here.
  if (count != 1 && (box == kFree || count != 10)) throw WrongRequest("draw_count is neither 1 nor 10");
  auto& own = account.Get<Guest>();
  // Without this, a first draw made while the week is still 0 would look to the daily run like one
  // for an earlier guest, and be settled too soon.
  if (own.week == 0) own.week = account.Week();
  if (box == kFree) {
    Need(own.free > 0, "ERR_ALREADY_DONE");
    --own.free;
  } else {
    const auto name = std::string("event_draw_card_") + (count == 1 ? "once" : "ten");
    const auto& price = kConstants.Get(&t_game_cost_data::_name, name);
    account.Pay(price._resource.c_str(), price._value);
  }
  for (int i = 0; i < count; ++i) {
    account.GiveHero(DrawGuest(account, ++own.draws));
    // Ten draws in a row contain exactly one whose number ends in 0, so ten at once bring 10 * 10
    // + 100 = 200 points wherever the count stood.
    own.score += kPoints + (own.draws % 10 == 0 ? kBonus : 0);
  }
}

// When the guest leaves, the parcels come by mail. The next one writes to who may draw: his first draw is free.
DAILY(Lottery) {
  auto& own = account.Get<Guest>();
  if (own.week == account.Week()) return;
  constexpr int kForRank = 1;
  int rank = 0;
  // The week is over, so the others are taken with their full scores. This has to come before the
  // reset below, since Ranking reads the player's score. With 560 points he is fifth: 740, 680,
  // 620 and an equal 560 stand before him.
  for (const auto& player : Ranking(account, kDays)) {
    if (player->guid == account.guid()) rank = player->rank;
  }
  for (const auto& band : kBands.rows()) {
    const bool seat = band.reward_type == kForRank;
    // A band for seats wants a rank within its bounds and a least score besides. A band for points
    // wants its lower bound only, so a high score earns several of them, each with a letter of its
    // own.
    const bool earned = seat ? rank >= band.low_bound && rank <= band.up_bound && own.score >= band.score_gap
                             : own.score >= band.low_bound;
    if (!earned || own.score == 0) continue;
    Deliver(account, {.mail_tag = seat ? MAIL_TYPE::REWARD_EL_RANK : MAIL_TYPE::REWARD_EL_SCORE,
                      .mail_subject = seat ? "<MAIL_21_SUBJECT>" : "<MAIL_20_SUBJECT>",
                      .package_id = band.package_id});
  }
  own.week = account.Week();
  own.draws = own.score = 0;
  // Becomes 1 or 0. It is set and not added, so a free draw that was not used is not carried over
  // to the next guest.
  own.free = account.team_level() >= ReadTable(kAnswer, "event_lottery_data_row")["lv_limit"].Int();
  if (own.free == 0) return;
  // The letter is kept no longer than the guest stays: it ends on the morning when the next one
  // comes.
  Deliver(account, {.mail_tag = MAIL_TYPE::SYSTEM_POST,
                    .mail_subject = "<MAIL_35_SUBJECT>",
                    .mail_content = "<MAIL_35_TEXT>",
                    .delete_time = MorningOf(own.week + 1)});
}

}  // namespace peer
