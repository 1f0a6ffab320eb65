// What the house gives to those who come, and come back.
#include "engine/formats/Text.h"
#include "game/data/records/activities.h"
#include "game/data/records/shops.h"
#include "peer/Rule.h"
#include "peer/Table.h"
#include "peer/rules/activities.h"
#include "peer/rules/letters.h"
#include "peer/rules/missions.h"

namespace peer {

namespace {

// Gives out login gifts, rewards for waiting, version and code rewards, activity rewards, bowl
// prizes and baked pieces. Handlers with a board first bring its stored rows up to date through
// SignIn, ComeToday or WaitFor, then let Need turn away what is not due, give the reward and
// answer the rows. The sign-in board and the login activities rest on login_days, which a daily
// rule raises, while the month's board and the waits go by the clock. Activity progress is either
// added up in rows by Count or looked up live by Reached, and ordinary claims are judged by
// Reached.
const Table<t_activity_condition> kConditions("GetActivityScheduleTableHandler", "activity_condition_rows");
const Table<t_activity_reward_data> kActivityRewards("GetActivityScheduleTableHandler", "activity_reward_data_rows");
const Table<t_treasure_bowl_data> kBowl("GetTreasureBowlDataHandler", "data_rows");
const Table<t_activity_pieces_fusion_schedule> kBakings("GetActivityPiecesFusionDataHandler", "fusion_schedule_rows");
const Table<t_activity_pieces_fusion_data> kRecipes("GetActivityPiecesFusionDataHandler", "fusion_data_rows");

int LoginDays(Account& account) { return account.Get<AccountData>().account_info_row->login_days; }

}  // namespace

// Raises the counter on each run without looking at last_login_time, so it must not run twice for
// one day: a second run would open another gift on the sign-in board.
DAILY(LoginDays) {
  auto& info = *account.Get<AccountData>().account_info_row;
  ++info.login_days;
  info.last_login_time = account.Today();
}

// ---- The sign-in board

namespace {

// A day of the calendar lasts until five in the morning.
std::string DateOf(long time) { return Account::TimeText(time - 5 * 3600).substr(0, 10); }

// m_data holds one row for each signed day, without gaps. Index i in both lists belongs to day i +
// 1, and the handlers rely on that.
struct DailyGifts : LoginAnswer {
  RECORD(DailyGifts, LoginAnswer)
  static constexpr auto kAnswers = "GetAccountDailyGiftHandler";
  FIELD(Rows<t_daily_gift_def>, m_list);
  FIELD(Rows<t_account_daily_gift>, m_data);
};

// A gift for each day on which the player has come, also when he left before the board was shown.
DailyGifts& SignIn(Account& account) {
  auto& gifts = account.Get<DailyGifts>();
  // Capped at the length of the board, so that no row is made without a gift behind it: with 7
  // gifts and 30 login days, days is 7.
  const int days = std::min(LoginDays(account), static_cast<int>(gifts.m_list.size()));
  // Starts at the first day without a row, so a repeated call adds nothing. With 2 rows and 5
  // login days it adds days 3, 4 and 5, unclaimed.
  for (int day = static_cast<int>(gifts.m_data.size()) + 1; day <= days; ++day) {
    gifts.m_data.push_back(MakeRow(t_account_daily_gift{account.guid(), day, account.Today(), 0}));
  }
  return gifts;
}

// Does not look at reward_confirm_flag itself. The callers set it first, and that is what keeps a
// gift from being opened twice.
void Open(Account& account, const t_daily_gift_def& gift) {
  account.Reward(gift.reward_resource_type, gift.reward_resource_item_id, gift.reward_resource_amount,
                 gift.reward_resource_cid);
}

}  // namespace

RULE(GetAccountDailyGiftHandler) {
  const auto& gifts = SignIn(account);
  answer.Set("m_list", gifts.m_list);
  answer.Set("m_data", gifts.m_data);
}

// Day 0 stands for all that is left of the board. What is still to come costs Gold Leaf.
RULE(ConfirmAccountDailyGiftHandler) {
  const int day = ask.Number("gift_id", -1);
  // Signing in comes before the checks, so today's gift can be claimed even if the board was never
  // asked for.
  auto& gifts = SignIn(account);
  answer.heroes = "reward_char_rows";
  if (day > 0) {
    // Also keeps the index day - 1 inside both lists.
    Need(day <= static_cast<int>(gifts.m_data.size()), "ERR_SIGN_BOOK_CHANGED");
    // Marks the gift and tests the old mark in one step; a second request reads 1 and is refused.
    Need(std::exchange(gifts.m_data[day - 1]->reward_confirm_flag, 1) == 0, "ERR_ALREADY_DONE");
    Open(account, *gifts.m_list[day - 1]);
  } else {
    // With 7 gifts and 3 signed days, indexes 0 to 2 open whatever is unclaimed for nothing. From
    // index 3 on, i equals the number of rows each time, so the day is paid for, gets its row and
    // is opened below.
    for (std::size_t i = 0; i < gifts.m_list.size(); ++i) {
      if (i == gifts.m_data.size()) {
        account.Pay("game_gold", gifts.m_list[i]->sign_cost);
        gifts.m_data.push_back(
            MakeRow(t_account_daily_gift{account.guid(), static_cast<int>(i) + 1, account.Today(), 0}));
      }
      if (std::exchange(gifts.m_data[i]->reward_confirm_flag, 1) == 0) Open(account, *gifts.m_list[i]);
    }
  }
  answer.Set("account_daily_gift", gifts.m_data);
}

// ---- The month's board

namespace {

// The login rows are those of one month: index n is day n + 1 and belongs to reward_rows[n].
// paid_rows lists the prices for making up days, in the order in which they are used.
struct MonthBoard : LoginAnswer {
  RECORD(MonthBoard, LoginAnswer)
  static constexpr auto kAnswers = "GetCumulativeLoginDataHandler";
  FIELD(Row<t_cumulative_login_schedule>, schedule);
  FIELD(Rows<t_cumulative_login_reward>, reward_rows);
  FIELD(Rows<t_cumulative_login_paid>, paid_rows);
  FIELD(Rows<t_account_cumulative_login>, account_cumulative_login);
};

Row<t_account_cumulative_login> AddDay(Account& account, MonthBoard& board) {
  const auto row = MakeRow<t_account_cumulative_login>();
  row->guid = account.guid();
  row->reward_id = board.schedule->reward_id;
  // Goes by DateOf, so at three in the morning of 1 May the row still gets month 4.
  row->month = engine::ToInt(DateOf(account.Now()).substr(5, 2));
  // Counts the rows and not the date: who first comes on the 12th gets day 1.
  row->day = static_cast<int>(board.account_cumulative_login.size()) + 1;
  row->login_date = account.Today();
  board.account_cumulative_login.push_back(row);
  return row;
}
// Twice as many for regulars on some days.
int AmountOf(Account& account, const t_cumulative_login_reward& reward) {
  // The privilege is asked for the reward's own day, so 50 becomes 100 only on the days it covers.
  return reward.reward_amount * (account.Privilege(VIP_TYPE::CUMULATE_REWARD_PLUS_DAY, reward.day) ? 2 : 1);
}

// What the player came for and did not sign.
void SendLeftGifts(Account& account, const MonthBoard& board) {
  std::vector<t_package_reward_data> gifts;
  for (const auto& day : board.account_cumulative_login) {
    // Claimed days (1) and made-up ones (2) have been paid out already; only waiting rows go into
    // the letter.
    if (day->confirm_flag != 0) continue;
    const auto& reward = *board.reward_rows[day->day - 1];
    // _i runs from 1 without gaps, whatever was skipped: if days 2 and 5 are left, they become
    // gifts 1 and 2.
    gifts.push_back({._i = static_cast<int>(gifts.size()) + 1,
                     ._type = reward.reward_type,
                     ._item_id = reward.reward_item_id,
                     ._amount = AmountOf(account, reward),
                     ._cid = reward.reward_cid});
  }
  if (gifts.empty()) return;
  Deliver(account, {.mail_tag = MAIL_TYPE::BACKEND_REWARD,
                    .mail_subject = "<MAIL_24_SUBJECT>",
                    .mail_content = "<MAIL_24_TEXT>",
                    .mail_gifts = WriteJson(gifts),
                    .package_id = 1});
}

// One more day for each on which the player comes; another month begins anew.
MonthBoard& ComeToday(Account& account) {
  auto& board = account.Get<MonthBoard>();
  auto& days = board.account_cumulative_login;
  const auto today = DateOf(account.Now());
  const auto date_of = [](const auto& day) { return DateOf(Account::Time(day->login_date)); };
  // The first seven characters are year and month, so the same month of another year counts as a
  // new one. The first row can speak for the rest, since they are emptied together.
  if (!days.empty() && !date_of(days[0]).starts_with(today.substr(0, 7))) {
    // The letter is built from the rows, so it has to go out before they are emptied.
    SendLeftGifts(account, board);
    days = {};
  }
  // A made-up day (2) carries the date on which it was bought. It must not pass for a visit on
  // that date.
  const bool came =
      std::ranges::any_of(days, [&](const auto& day) { return date_of(day) == today && day->confirm_flag != 2; });
  // Stops when each reward has its day, which keeps the index day - 1 inside reward_rows.
  if (!came && days.size() < board.reward_rows.size()) AddDay(account, board);
  return board;
}

}  // namespace

RULE(GetCumulativeLoginDataHandler) {
  const auto& board = ComeToday(account);
  answer.Set("schedule", board.schedule);
  answer.Set("reward_rows", board.reward_rows);
  answer.Set("paid_rows", board.paid_rows);
  answer.Set("account_cumulative_login", board.account_cumulative_login);
}

// The code is the day. A missed one is made up for as the next in line.
RULE(ConfirmCumulativeLoginRewardHandler) {
  // The values of confirm_flag. SendLeftGifts and ComeToday compare with the bare numbers, so
  // these must change together.
  enum { kWaiting, kClaimed, kMadeUp };
  auto& board = ComeToday(account);
  const int day = ask.Number("day", 1, static_cast<int>(board.reward_rows.size()));
  Row<t_account_cumulative_login> row;
  if (ask.Number("expired", 0, 1)) {
    // The count so far is also the index of the next price: after one made-up day the second costs
    // paid_rows[1]. When the prices run out, so do the chances.
    const auto made_up = std::ranges::count_if(board.account_cumulative_login,
                                               [](const auto& other) { return other->confirm_flag == kMadeUp; });
    // The date is the ceiling: on the 10th, with 7 rows, day 8 can be made up, then 9 and 10, but
    // not 11.
    const int today = engine::ToInt(DateOf(account.Now()).substr(8, 2));
    Need(made_up < static_cast<long>(board.paid_rows.size()) && day <= today, "ERR_LIMIT_REACHED");
    Need(day == static_cast<int>(board.account_cumulative_login.size()) + 1, "ERR_ALREADY_DONE");
    account.Pay("game_gold", board.paid_rows[made_up]->cost);
    row = AddDay(account, board);
    // Set at once, so the other branch, which asks for kWaiting, cannot pay the same day again.
    row->confirm_flag = kMadeUp;
  } else {
    Need(day <= static_cast<int>(board.account_cumulative_login.size()), "ERR_NOT_OPEN");
    row = board.account_cumulative_login[day - 1];
    Need(std::exchange(row->confirm_flag, kClaimed) == kWaiting, "ERR_ALREADY_DONE");
  }
  row->confirm_date = account.Today();
  const auto& reward = *board.reward_rows[day - 1];
  row->confirm_vip_flag = 1;  // whoever becomes a regular later finds nothing more there
  account.Reward(reward.reward_type, reward.reward_item_id, AmountOf(account, reward), reward.reward_cid);
  answer.code = day;
  answer.heroes = "reward_char_rows";
  answer.Set("account_cumulative_login", std::vector{row});
}

// ---- For who stays online

namespace {

// Holds two separate chains of gifts, told apart by type. Each received step leaves a row, and the
// received_date of the latest one is the start of the next wait.
struct OnlineRewards : LoginAnswer {
  RECORD(OnlineRewards, LoginAnswer)
  static constexpr auto kAnswers = "GetOnlineRewardDataHandler";
  FIELD(Rows<t_online_reward_def>, online_reward_def);
  FIELD(Rows<t_online_reward_data>, online_reward_data);
  FIELD(Rows<t_account_online_reward_records>, records_rows);
};

// The first wait begins when the lessons are over.
OnlineRewards& WaitFor(Account& account) {
  auto& rewards = account.Get<OnlineRewards>();
  // Both chains start together and only once. Their rows of order 0 are no gifts but mark the
  // start; without them each claim is refused.
  if (account.HasLearned(Account::kLastFirstLesson) && rewards.records_rows.empty()) {
    for (const int type : {0, 1}) {
      rewards.records_rows.push_back(
          MakeRow(t_account_online_reward_records{account.guid(), type, 0, account.Today()}));
    }
  }
  return rewards;
}

}  // namespace

RULE(GetOnlineRewardDataHandler) {
  const auto& rewards = WaitFor(account);
  answer.Set("online_reward_def", rewards.online_reward_def);
  answer.Set("online_reward_data", rewards.online_reward_data);
  answer.Set("records_rows", rewards.records_rows);
}

RULE(ConfirmOnlineRewardHandler) {
  const int type = ask.Number("type"), order = ask.Number("order", 1);
  auto& rewards = WaitFor(account);
  Row<t_account_online_reward_records> last;
  // Finds the latest step of this chain. After steps 0, 1 and 2 only order 3 passes the check
  // below; repeats, leaps and a type without rows do not.
  for (const auto& record : rewards.records_rows) {
    if (record->type == type && (!last || record->order > last->order)) last = record;
  }
  Need(last && order == last->order + 1, "ERR_ALREADY_DONE");
  const auto& steps = *rewards.online_reward_def;
  const auto step = std::ranges::find_if(steps, [=](auto& row) { return row->type == type && row->order == order; });
  Need(step != steps.end(), "ERR_LIMIT_REACHED");
  // online_time is in minutes: with 10 of them and the last step received at 12:00, the claim
  // opens at 12:10. Only the clock counts, not whether the player was there meanwhile.
  Need(account.Now() >= Account::Time(last->received_date) + (*step)->online_time * 60, "ERR_NOT_OPEN");
  constexpr int kFirstGift = 0;  // for those who have earned Gold Leaf
  Need(type != kFirstGift || Counted(account, deeds::kEarnGold.counter) > 0, "ERR_NOT_OPEN");
  // Several rows may share a reward_id, and all of them belong to the step.
  for (const auto& reward : rewards.online_reward_data) {
    if (reward->reward_id != (*step)->reward_id) continue;
    account.Reward(reward->reward_type, reward->reward_item_id, reward->reward_amount, reward->reward_cid);
  }
  rewards.records_rows.push_back(
      MakeRow(t_account_online_reward_records{account.guid(), type, order, account.Today()}));
  answer.heroes = "reward_char_rows";
  answer.Set("records_rows", std::vector{rewards.records_rows->back()});
}

// ---- For new versions, and for codes

namespace {

// The two flags are the stages of one offer: the preorder record is needed for receiving, and the
// receive record closes it.
struct UpdateRewards : LoginAnswer {
  RECORD(UpdateRewards, LoginAnswer)
  static constexpr auto kAnswers = "CheckUpdateRewardHandler";
  FIELD(Rows<t_update_reward>, update_reward_data);
  FIELD(Row<t_update_reward_schedule>, update_reward_schedule);
  FIELD(bool, update_reward_preorder_record);
  FIELD(bool, update_reward_receive_record);
};
struct UsedCodes {
  RECORD(UsedCodes)
  FIELD(std::vector<std::string>, codes);
};
constexpr int kGiftOfCodes = 1001;

}  // namespace

// Without its dates the lobby has no button for it: nobody can sign up any more, or he has only just come.
RULE(CheckUpdateRewardHandler) {
  constexpr int kNewcomers = 10;       // below that team level
  constexpr long kMonth = 31 * 86400;  // since he came
  const auto& rewards = account.Get<UpdateRewards>();
  // A copy, so the end date worked out for this account does not overwrite the one in the record.
  auto schedule = *rewards.update_reward_schedule;
  const long end = account.Registered() + kMonth;
  schedule.end_date = Account::TimeText(end);
  const bool open = account.Now() < end && account.team_level() >= kNewcomers;
  // Who has signed up gets the schedule even after his month is over.
  if (open || rewards.update_reward_preorder_record) answer.Set("update_reward_schedule", schedule);
  answer.Set("update_reward_data", rewards.update_reward_data);
  answer.Set("update_reward_preorder_record", rewards.update_reward_preorder_record);
  answer.Set("update_reward_receive_record", rewards.update_reward_receive_record);
}
RULE(UpdateRewardPreorderHandler) {
  auto& rewards = account.Get<UpdateRewards>();
  // Signing up asks for an older version than the schedule's, receiving for one at least as new.
  // With 5 in the schedule, a client at 4 signs up and receives once it reports 5.
  Need(ask.Number("version") < rewards.update_reward_schedule->version, "ERR_NOT_OPEN");
  rewards.update_reward_preorder_record = true;
  answer.Set("update_reward_preorder_record", true);
}
RULE(UpdateRewardReceiveHandler) {
  enum { kTeamLevels = 1, kRegulars = 2 };
  auto& rewards = account.Get<UpdateRewards>();
  Need(rewards.update_reward_preorder_record, "ERR_NOT_ALLOWED");
  Need(ask.Number("version") >= rewards.update_reward_schedule->version, "ERR_NOT_OPEN");
  Need(!std::exchange(rewards.update_reward_receive_record, true), "ERR_ALREADY_DONE");
  // Each band that fits is paid, so one for the team level and one for regulars can come together.
  // Both ends belong to a band: 20 to 29 takes in 29.
  for (const auto& band : rewards.update_reward_data) {
    // Another range_type yields -1, which skips a band that begins at 0 or higher.
    const int level = band->range_type == kTeamLevels ? account.team_level()
                      : band->range_type == kRegulars ? account.vip()
                                                      : -1;
    if (level < band->range_btm || level > band->range_top) continue;
    account.Reward(band->_type, band->_item_id, band->_amount);
  }
  answer.Set("update_reward_receive_record", true);
}

// The comparison is exact, so letter case counts. A redeemed code is remembered in the account's
// record and gets its own refusal the next time.
RULE(ConfirmActiveCodeHandler) {
  const auto& code = ask.Text("active_code");
  auto& used = account.Get<UsedCodes>().codes;
  Need(code == "FIVEFOLD", "ERR_CODE_WRONG");
  Need(std::ranges::find(used, code) == used.end(), "ERR_CODE_USED");
  used.push_back(code);
  account.Reward(MARKET_COST_TYPE::PACKAGE, kGiftOfCodes, 1);
  answer.code = kGiftOfCodes;
}

// ---- Activities

namespace {

// A row stands for one step of a schedule and is found by schedule_sn and c_order together. It
// keeps what was reached, bought and claimed.
struct Activities : LoginAnswer {
  RECORD(Activities, LoginAnswer)
  static constexpr auto kAnswers = "CheckAccountActivityScheduleHandler";
  FIELD(std::string, schedule_check_time);
  FIELD(std::string, record_check_time);
  FIELD(std::string, create_check_time);
  FIELD(Rows<t_account_activity_records>, account_activity_records_rows);
};

// What the account has reached. Others keep the value that they have.
int Reached(Account& account, const t_account_activity_records& record) {
  // These types are read live, so their stored c_value may lag until the next records check. The
  // rest depend on what Count has added up.
  switch (record.type_id) {
    case ACTIVITY_ID::LOGIN_MISSION_PERMANENT:
    case ACTIVITY_ID::ADD_LOGIN:
      return LoginDays(account);
    case ACTIVITY_ID::LIMITED_TEAM_LEVEL:
      return account.team_level();
    case ACTIVITY_ID::LIMITED_FIGHT_POINTS:
      return Counted(account, kMight);
    case ACTIVITY_ID::ADD_SPEND_GOLD:
      return Counted(account, deeds::kSpendGold.counter);
    default:
      return record.c_value;
  }
}
const t_activity_condition& ConditionOf(const t_account_activity_records& record) {
  return kConditions.Get(&t_activity_condition::schedule_sn, record.schedule_sn, &t_activity_condition::order,
                         record.c_order);
}

// Who has no record of the step takes part from now on.
void Count(Account& account, const t_activity_condition& step, int more) {
  auto& records = account.Get<Activities>().account_activity_records_rows;
  auto record = std::ranges::find_if(
      records, [&](const auto& row) { return row->schedule_sn == step.schedule_sn && row->c_order == step.order; });
  // The new row is then added to like an old one. With more = 0 the call merely enters the account
  // for the step.
  if (record == records.end()) {
    records.push_back(MakeRow(t_account_activity_records{.guid = account.guid(),
                                                         .schedule_sn = step.schedule_sn,
                                                         .type_id = step.type_id,
                                                         .c_order = step.order,
                                                         .create_time = account.Today()}));
    // push_back may move the rows and leave the old iterator dangling, so it is taken anew.
    record = records.end() - 1;
  }
  (*record)->c_value += more;
  (*record)->update_time = account.Today();
}

}  // namespace

// Who comes back finds the next step on its day. Nobody is asked to buy Gold Leaf any more: none is for sale.
DAILY(ComingBack) {
  std::erase_if(*account.Get<Activities>().account_activity_records_rows,
                [](const auto& record) { return record->type_id == ACTIVITY_ID::BUY_GOLD_PER_DAY_CONTINUE; });
  const int days = LoginDays(account);
  // Matches only a step whose condition equals the login count: the step for 3 gets its row when
  // the count is 3, and later ones stay unseen until then.
  for (const auto* step : kConditions.All(&t_activity_condition::type_id, int{ACTIVITY_ID::LOGIN_MISSION_PERMANENT},
                                          &t_activity_condition::condition, days)) {
    Count(account, *step, days);
  }
  // Adding 0 just makes sure that the rows exist; Reached supplies the team level itself.
  CountForActivity(account, ACTIVITY_ID::LIMITED_TEAM_LEVEL, 0);
}

// Moves the steps of a type by the same amount: with goals of 5 and 10, a report of 1 counts
// towards both.
void CountForActivity(Account& account, int type, int more) {
  for (const auto* step : kConditions.All(&t_activity_condition::type_id, type)) Count(account, *step, more);
}

// Stores what Reached says and answers only rows touched since the time the client names. A value
// that has not changed leaves update_time alone.
RULE(CheckAccountActivityRecordsHandler) {
  auto& activities = account.Get<Activities>();
  std::vector<Row<t_account_activity_records>> changed;
  for (const auto& record : activities.account_activity_records_rows) {
    const int value = Reached(account, *record);
    if (std::exchange(record->c_value, value) != value) record->update_time = account.Today();
    // At or after, not only after: a row touched within the very second of the last check would
    // otherwise be missed.
    if (Account::Time(record->update_time) >= Account::Time(ask.Text("record_check_time"))) changed.push_back(record);
  }
  answer.Set("schedule_check_time", account.Today());
  answer.Set("record_check_time", account.Today());
  answer.Set("account_activity_records_rows", changed);
}

// Serves two requests: with is_buy a fund is bought and nothing is handed out, without it the
// reward of one step is claimed. A fund needs the purchase first and then a claim for each step.
RULE(ConfirmActivityRewardHandler) {
  const auto& schedule = ask.Text("schedule_sn");
  const int order = ask.Number("c_order");
  const bool buys = ask.Number("is_buy", 0, 1);
  const auto& records = account.Get<Activities>().account_activity_records_rows;
  const auto found = std::ranges::find_if(
      records, [&](const auto& record) { return record->schedule_sn == schedule && record->c_order == order; });
  Need(found != records.end(), "ERR_ACTIVITY_CLOSED");
  auto& record = **found;
  const auto& condition = ConditionOf(record);
  const bool fund = record.type_id == ACTIVITY_ID::FUND || record.type_id == ACTIVITY_ID::LEVEL_UP_FUND;
  if (buys) {
    Need(fund && account.vip() >= condition.vip, "ERR_NOT_ALLOWED");
    Need(record.buy == 0, "ERR_ALREADY_DONE");
    // A fund has its price in tag. The bargain package below has it in condition, the column that
    // holds the goal for ordinary activities.
    account.Pay("game_gold", condition.tag);
    // One purchase opens the whole fund: the account's rows of this schedule are all marked, and
    // their steps are claimed later without paying again.
    for (const auto& step : records) {
      if (step->schedule_sn != schedule) continue;
      step->buy = 1;
      step->buy_time = account.Today();
      account.Log("buy_activity_reward", "", schedule, step->type_id, step->c_order, step->buy, step->buy_time);
    }
    return;
  }
  Need(record.flag == 0, "ERR_ACTIVITY_CLOSED");
  if (record.type_id == ACTIVITY_ID::BARGAIN_PACKAGE) {
    Need(account.vip() >= condition.vip, "ERR_LEVEL_TOO_LOW");
    account.Pay("game_gold", condition.condition);
  } else if (fund) {
    Need(record.buy == 1 && account.team_level() >= condition.team_level, "ERR_NOT_OPEN");
  } else {
    // Asks for the live value, so a claim works even if no records check has run since the goal
    // was reached.
    Need(Reached(account, record) >= condition.condition, "ERR_NOT_OPEN");
  }
  record.flag = 1;
  record.confirm_time = account.Today();
  account.Log("confirm_activity_reward", "", schedule, "", order, record.flag);
  for (const auto* reward :
       kActivityRewards.All(&t_activity_reward_data::schedule_sn, schedule, &t_activity_reward_data::c_order, order)) {
    account.Reward(reward->_type, reward->_item_id, reward->_amount);
  }
}

// ---- The treasure bowl, and what is baked for a feast

namespace {

// times is also the order of the last draw. gained adds up the prizes without taking off what the
// draws cost.
struct Bowl {
  RECORD(Bowl)
  FIELD(int, times);
  FIELD(int, gained);
};

}  // namespace

RULE(GetAccountTreasureBowlRecordsHandler) {
  int most = 0;
  for (const auto& row : kBowl.rows()) most = std::max(most, row.order);
  answer.Set("draw_times", account.Get<Bowl>().times);
  answer.Set("max_draw_times", most);
  answer.Set("add_gold", account.Get<Bowl>().gained);
}
RULE(DrawTreasureBowlHandler) {
  auto& bowl = account.Get<Bowl>();
  // Each draw has its own set of prizes: after two draws this looks up order 3. Past the last
  // order the set is empty, which must be refused before prizes[0] is read.
  const auto prizes = kBowl.All(&t_treasure_bowl_data::order, ++bowl.times);
  Need(!prizes.empty(), "ERR_LIMIT_REACHED");
  account.Pay("game_gold", prizes[0]->cost_gold);
  // weight_up is a running total, so the rows must rise and the last be the greatest. With 50, 80
  // and 100, numbers 1 to 50 win the first prize, 51 to 80 the second and 81 to 100 the third. The
  // + 1 takes the upper end as exclusive; a number beyond the last weight would match no prize.
  const int drawn = account.Draw(1, prizes.back()->weight_up + 1);
  const auto prize = std::ranges::find_if(prizes, [&](const auto* row) { return drawn <= row->weight_up; });
  account.Gain("game_gold", (*prize)->get_gold);
  bowl.gained += (*prize)->get_gold;
}

// The result is found by schedule and type together, the ingredients by type alone. All parts of
// the recipe are taken for one finished piece.
RULE(ActivityPiecesFusionHandler) {
  const int type = ask.Number("fusion_type");
  const auto& baking = kBakings.Get(&t_activity_pieces_fusion_schedule::schedule_sn, ask.Text("schedule_sn"),
                                    &t_activity_pieces_fusion_schedule::fusion_type, type);
  for (const auto* part : kRecipes.All(&t_activity_pieces_fusion_data::fusion_type, type)) {
    account.Take(part->item_id, part->item_amount);
  }
  account.Give(baking.fusion_item_id, 1);
}

}  // namespace peer
