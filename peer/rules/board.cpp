// Kite Island: dice, a road, and what lies on it. The client is told the throw and walks the same way by itself, so the
// roads, the questions on them and the end of a turn must be the same on both sides.
#include "peer/Rule.h"
#include "peer/Tables.h"
#include "peer/rules/letters.h"

namespace peer {

namespace {

using Point = t_rich_map_data;
using Event = t_rich_event_data;
using Goal = t_rich_mission_data;
// Moves a player over a main road and one of two islands, and pays for what he lands on. A throw
// sets the steps, and Walk spends them one by one until they are gone or a question interrupts it;
// the rest waits in BoardGame until the handler for the answer walks on. EndTurn closes the turn
// with the find, the running event and perhaps a new one. Throws, laps and events count towards
// goals, whose points open chests until the daily rule starts them over.
const Table<t_rich_grid_data> kKinds("GetRichDataHandler", "m_rich_grid_data");
const Table<Event> kEvents("GetRichDataHandler", "m_rich_event_data");
const Table<Goal> kGoals("GetRichDataHandler", "m_rich_mission_data");
const Table<t_rich_mission_reward> kChests("GetRichDataHandler", "m_rich_mission_reward");
const Table<Point> kMainMap("GetRichRecordsHandler.1", "rich_main_map");
// Maps 2 and 3, in this order: MapOf takes the map's number less 2 as the index.
const Table<Point> kIslands[]{{"GetRichRecordsHandler.1", "rich_sub_map"}, {"GetRichRecordsHandler.2", "rich_sub_map"}};

enum Kind { kNothing, kStart, kHome, kFind, kGoodFind, kEvent, kSurprise = 7, kFerry = 14, kLanding = 15 };
enum Effect { kMoreFinds = 1, kMove = 2, kLuckyDie = 4, kTailwind = 5, kHeadwind = 6, kFewerFinds = 7 };
enum Counted { kThrows = 1, kLaps, kHappenings };
enum Question { kNone, kWhichRoad, kStepOver, kLapDone, kMoveOn };

// The left road runs from at + 1 to left_end, the right one from left_end + 1 to right_end, and
// both go on at right_end + 1. For {17, 21, 26} that is 18 to 21, 22 to 26, and 27.
struct Fork {
  int at, left_end, right_end;
};
const std::map<int, std::vector<Fork>> kForks{
    {1, {{17, 21, 26}, {40, 45, 48}}}, {2, {{6, 11, 16}}}, {3, {{13, 18, 24}}}};

struct BoardGame {
  RECORD(BoardGame)
  FIELD(Row<t_account_rich_records>, at);
  FIELD(int, steps);     // still to walk
  FIELD(int, question);  // that the player has to answer before
};

BoardGame& GameOf(Account& account) {
  auto& game = account.Get<BoardGame>();
  if (!game.at) {
    // The island is drawn once, 2 or 3, and kept from then on.
    game.at = MakeRow(t_account_rich_records{.main_map_sn = 1, .sub_map_sn = account.Draw(2, 4), .current_map_sn = 1});
  }
  return game;
}

const Table<Point>& MapOf(int map) { return map == 1 ? kMainMap : kIslands[map - 2]; }
int KindOf(const t_account_rich_records& at) {
  return MapOf(at.current_map_sn).Get(&Point::grid_order, at.current_grid_order).grid_type;
}

// Gives the kind of the new point. The one after a branch has nothing to say, whatever is painted there.
int Step(t_account_rich_records& at) {
  const int point = at.current_grid_order;
  int next = point + 1;
  bool out_of_branch = false;
  for (const auto& fork : kForks.at(at.current_map_sn)) {
    // With select_road 0 the left road is taken by simply going on. From 17 the right one leads to
    // 22.
    if (point == fork.at && at.select_road != 0) next = fork.left_end + 1;
    if (point != fork.left_end && point != fork.right_end) continue;
    next = fork.right_end + 1;
    out_of_branch = true;
  }
  at.current_grid_order = next % static_cast<int>(MapOf(at.current_map_sn).rows().size());
  return out_of_branch ? kNothing : KindOf(at);
}

bool IsFork(const t_account_rich_records& at) {
  return std::ranges::any_of(kForks.at(at.current_map_sn),
                             [&](const Fork& fork) { return fork.at == at.current_grid_order; });
}

// ---- What the points bring

void Count(Account& account, BoardGame& game, int group) {
  auto& data = account.Get<AccountData>();
  auto& values = data.account_rich_mission_value;
  auto value = std::ranges::find(values, group, [](const auto& row) { return row->mission_group; });
  if (value == values.end()) {
    values.push_back(MakeRow(t_account_rich_mission_value{group, 0}));
    // push_back may have moved the rows, so the iterator is taken anew.
    value = values.end() - 1;
  }
  ++(*value)->_value;
  account.Log("+rich-mission-v", group, 1);
  // Equality is enough because the count rises by one: a goal is met at one moment, and its points
  // are given once.
  for (const auto* goal : kGoals.All(&Goal::mission_group, group, &Goal::_condition, (*value)->_value)) {
    data.account_rich_mission_records.push_back(MakeRow(t_account_rich_mission_records{group, goal->mission_order}));
    account.Log("+rich-mission-records", group, goal->mission_order);
    game.at->active_point += goal->point;
    account.Log("update-rich-records", goal->point);
  }
}

void Find(Account& account, int kind, const Event* effect) {
  static const std::map<int, std::vector<std::pair<const char*, int>>> kFinds{
      {kFind, {{"game_money", 2000}, {"hero_exp", 6}, {"forging_stones", 4}}},
      {kGoodFind, {{"game_money", 8000}, {"hero_exp", 20}, {"game_gold", 10}}},
      {kSurprise, {{"game_money", 1000}}}};
  const auto finds = kFinds.find(kind);
  if (finds == kFinds.end()) return;
  auto [what, amount] = finds->second[account.Draw(0, static_cast<int>(finds->second.size()))];
  if (effect && effect->event_type == kMoreFinds) amount *= effect->event_param;
  if (effect && effect->event_type == kFewerFinds) amount /= effect->event_param;
  account.Gain(what, amount);
}

// It takes the place of the one that runs.
void Happen(Account& account, BoardGame& game) {
  int all = 0;
  for (const auto& event : kEvents.rows()) all += event.event_weight;
  int lot = account.Draw(0, all);
  const auto& event = *std::ranges::find_if(kEvents.rows(), [&](const auto& row) {
    // With weights 5, 3 and 2 the lot is 0 to 9. A 6 becomes 1 and then -2, so the second event is
    // taken. As the lot is below the sum, one is always found.
    lot -= row.event_weight;
    return lot < 0;
  });
  game.at->current_event_order = event.event_order;
  game.at->event_round = event.event_round;
  // The steps of this event are not walked here; the client has to ask for them through
  // RichLuckyDiceHandler.
  if (event.event_type == kMove) game.question = kMoveOn;
  if (event.event_type == kLuckyDie) account.Gain("rich_lucky_dice", event.event_param);
  Count(account, game, kHappenings);
}

// ---- A turn

const Event* EffectOf(const BoardGame& game) {
  return game.at->event_round > 0 ? kEvents.Find(&Event::event_order, game.at->current_event_order) : nullptr;
}

void EndTurn(Account& account, BoardGame& game, int kind) {
  auto& at = *game.at;
  game.steps = 0;
  // The order matters: the find still feels the running event, then that loses a round, and only
  // then may a new event begin with all its rounds.
  Find(account, kind, EffectOf(game));
  at.event_round = std::max(at.event_round - 1, 0);
  if (at.event_round == 0) at.current_event_order = 0;
  if (kind == kEvent) Happen(account, game);
}

// Until the player has a say, or all steps are gone.
void Walk(Account& account, BoardGame& game) {
  auto& at = *game.at;
  int kind = kNothing;
  while (game.steps > 0) {
    // Taken off before any stop, so that the walk goes on with the right rest after an answer.
    --game.steps;
    kind = Step(at);
    const bool main = at.current_map_sn == at.main_map_sn;
    // The question also comes up when the last step leads here. The answer then calls Walk without
    // steps, which ends the turn with kNothing and so without a find.
    if (IsFork(at)) {
      at.select_road = 0;
      game.question = kWhichRoad;
      return;
    }
    if (main && kind == kFerry) {
      game.question = kStepOver;
      return;
    }
    if (main && kind == kStart) {
      at.finish_lap = 1;
      game.question = kLapDone;
      return;
    }
    if (!main && kind == kHome) {
      at.current_map_sn = at.main_map_sn;
      // Off the island the player stands on the landing of the main road, and the steps left over
      // are lost.
      at.current_grid_order = kMainMap.Get(&Point::grid_type, kLanding).grid_order;
      kind = kNothing;
      break;
    }
  }
  EndTurn(account, game, kind);
}

void TakeFerry(Account& account, BoardGame& game) {
  game.at->current_map_sn = game.at->sub_map_sn;
  game.at->current_grid_order = 0;
  EndTurn(account, game, kNothing);
}

void Answered(BoardGame& game, Question question) {
  Need(std::exchange(game.question, kNone) == question, "ERR_NOT_ALLOWED");
}

void BeginTurn(Account& account, BoardGame& game, int steps) {
  // Who throws again instead of walking an event's steps gives those up.
  Need(game.question == kNone || game.question == kMoveOn, "ERR_NOT_ALLOWED");
  game.question = kNone;
  game.steps = steps;
  Count(account, game, kThrows);
  Walk(account, game);
}

}  // namespace

// Whoever looks at the board anew has left the turn before: its steps are lost. A lap's parcel still waits, and the
// ferry takes who has not answered.
RULE(GetRichRecordsHandler) {
  auto& game = GameOf(account);
  if (game.question == kStepOver) TakeFerry(account, game);
  game.steps = 0;
  // A fork left without an answer keeps select_road at 0, so the next throw goes left.
  if (game.question != kLapDone) game.question = kNone;
  answer.Set("account_rich_records", game.at);
  answer.Set("rich_main_map", kMainMap.rows());
  answer.Set("rich_sub_map", MapOf(game.at->sub_map_sn).rows());
  answer.Set("sub_map_type", game.at->sub_map_sn - 1);
}

RULE(RichRollDiceHandler) {
  auto& game = GameOf(account);
  account.Pay("rich_dice", 1);
  const int thrown = account.Draw(1, 7);
  // Looked up before the turn begins, since its end can use up or replace the event.
  const auto* effect = EffectOf(game);
  const int kind = effect ? effect->event_type : 0;
  // With a parameter of 2, a tailwind makes 8 of a 4 and a headwind makes 2 of it; against the
  // wind there is at least one step.
  const int steps = kind == kTailwind   ? thrown * effect->event_param
                    : kind == kHeadwind ? std::max(thrown - effect->event_param, 1)
                                        : thrown;
  BeginTurn(account, game, steps);
  answer.Set("dice_point", thrown);
  answer.Set("m_account_rich_records", game.at);
}

// The player's own choice, or the steps of an event.
RULE(RichLuckyDiceHandler) {
  auto& game = GameOf(account);
  const int steps = ask.Number("dice_point", 1);
  if (ask.Number("event_flag", 0, 1) == 0) {
    account.Pay("rich_lucky_dice", 1);
    Need(steps <= 6, "ERR_NOT_ALLOWED");
    BeginTurn(account, game, steps);
  } else {
    Answered(game, kMoveOn);
    // The steps come from the event's own row, not from the number the client has sent, and they
    // do not count as a throw.
    game.steps = kEvents.Get(&Event::event_order, game.at->current_event_order).event_param;
    Walk(account, game);
  }
  answer.Set("m_account_rich_records", game.at);
}

RULE(RichSelectRoadHandler) {
  auto& game = GameOf(account);
  Answered(game, kWhichRoad);
  // Both sides walk by themselves; a different kind here shows that they no longer stand on the
  // same point.
  Need(ask.Number("grid_type") == KindOf(*game.at), "ERR_NOT_ALLOWED");
  game.at->select_road = ask.Number("direction", 0, 1);
  Walk(account, game);
  answer.Set("m_account_rich_records", game.at);
}

RULE(RichEnterTransportHandler) {
  auto& game = GameOf(account);
  Answered(game, kStepOver);
  if (ask.Number("enter", 0, 1) == 0) {
    // Staying on the road uses the steps that are left, while the ferry forfeits them.
    Walk(account, game);
  } else {
    TakeFerry(account, game);
  }
  answer.Set("m_account_rich_records", game.at);
}

RULE(RichFinishLapHandler) {
  auto& game = GameOf(account);
  Answered(game, kLapDone);
  game.at->finish_lap = 0;
  // For the start the table's param is the parcel's number.
  account.Reward(MARKET_COST_TYPE::PACKAGE, kKinds.Get(&t_rich_grid_data::grid_type, kStart).param, 1);
  Count(account, game, kLaps);
  Walk(account, game);
  answer.Set("m_account_rich_records", game.at);
}

RULE(ConfirmRichMissionRewardHandler) {
  const auto& chest = kChests.Get(&t_rich_mission_reward::reward_id, ask.Number("reward_id", 1));
  // The points are compared, not spent, so one sum can open several chests.
  Need(GameOf(account).at->active_point >= chest._condition, "ERR_NOT_OPEN");
  auto& open = account.Get<AccountData>().account_rich_mission_reward_logs;
  for (const auto& other : open) Need(other->reward_id != chest.reward_id, "ERR_ALREADY_DONE");
  open.push_back(MakeRow(t_account_rich_mission_reward_logs{chest.reward_id}));
  account.Log("+update-mission-reward-logs", chest.reward_id);
  account.Reward(MARKET_COST_TYPE::PACKAGE, chest.package_id, 1);
}

// Every morning there are five dice again, and the goals and chests begin anew. Those that were left closed are sent.
DAILY(BoardGame) {
  constexpr int kDice = 5;
  account.SetAmount("rich_dice", std::max(account.Amount("rich_dice"), kDice));
  auto& data = account.Get<AccountData>();
  // The old points are read and set to 0 in one go; the chests below are measured against the old
  // sum.
  const int points = std::exchange(GameOf(account).at->active_point, 0);
  for (const auto& chest : kChests.rows()) {
    const bool open = std::ranges::any_of(data.account_rich_mission_reward_logs,
                                          [&](const auto& other) { return other->reward_id == chest.reward_id; });
    // With 60 points and chests at 20, 50 and 100, of which the first is open, only the second is
    // sent.
    if (points >= chest._condition && !open) DeliverParcel(account, chest.package_id);
  }
  // Only now, as the loop above needs the list of opened chests. The place on the board and the
  // running event stay overnight.
  data.account_rich_mission_records = std::vector<Row<t_account_rich_mission_records>>();
  data.account_rich_mission_value = std::vector<Row<t_account_rich_mission_value>>();
  data.account_rich_mission_reward_logs = std::vector<Row<t_account_rich_mission_reward_logs>>();
}

}  // namespace peer
