// Stages that players fight together. Two others are always there, and always ready.
#include "peer/Players.h"
#include "peer/Tables.h"
#include "peer/rules/fights.h"
#include "peer/rules/letters.h"

namespace peer {

namespace {

const Table<t_team_stage_reward_cost> kBoxPrices("GetStaticTable_Basic", "team_stage_reward_cost_rows");
const Table<t_team_stage_char_data> kTargets("GetStaticTable_Basic", "team_stage_char_data_rows");

// Places 0 to 3 are the owners of the open rooms and 4 to 7 their second guests. A room that the
// player opens takes its guests from places 4 and 5.
constexpr int kOpenRooms = 4;
// A mate's number counts from here: number 5 is person 205. Rooms store the number without this
// offset.
constexpr int kGuests = 200;  // people who like to sit down with others

// What the boxes hold after a fight: the first is the player's, the others cost Gold Leaf.
struct Box {
  // Fill builds boxes by position, so the order of these fields matters.
  RECORD(Box)
  FIELD(std::string, guid);
  // The place of the box in its row, from 1, which is also the key to its price.
  FIELD(int, reward_time);
  FIELD(int, type);
  FIELD(std::string, cid);
  FIELD(int, reward_type);
  FIELD(int, item_id);
  FIELD(int, amount);
  // 1 once the content has been given.
  FIELD(int, get_flag);
};
// The values are the reward_type of the price table.
enum BoxKind { kFight = 1, kExtra = 2 };

// The handlers that create and join rooms fill the first seven fields by position, so new ones
// belong at the end.
struct Room {
  RECORD(Room)
  FIELD(std::string, room_id);
  FIELD(std::string, owner);
  FIELD(int, type);
  FIELD(std::string, cid);
  // The player's own wins; those of the two others are added by WinsOfAll.
  FIELD(int, wins);
  FIELD(int, got_extra);
  FIELD(std::vector<int>, mates);  // the two others, by their numbers
  FIELD(std::vector<Box>, fight_boxes);
  FIELD(std::vector<Box>, extra_boxes);
};
struct Rooms {
  RECORD(Rooms)
  FIELD(std::vector<Room>, rooms);  // one for each kind of stage
};

// The reference points into the vector of rooms and is lost as soon as a room is added or removed.
Room& Find(Account& account, const std::string& id) {
  for (auto& room : account.Get<Rooms>().rooms) {
    if (room.room_id == id) return room;
  }
  throw Refusal("ERR_NOT_FOUND", "room " + id);
}
Player Mate(Account& account, int number) { return Person(account, kGuests + number); }
// Who sits where today.
int MateAt(Account& account, int type, int place) {
  constexpr int kPlaces = 8;
  // A day uses 16 numbers in a row, the first eight for type 1 and the rest for type 2. On day 3,
  // place 1 of type 2 gives 48 + 8 + 1 = 57, before the wrap. Nothing but the day, type and place
  // goes in, so the answer holds until the day changes.
  return (account.Day() * 2 * kPlaces + (type - 1) * kPlaces + place) % (kPeople - kGuests);
}
std::vector<std::string> Members(Account& account, const Room& room) {
  std::vector<std::string> members{account.guid()};
  for (const int mate : room.mates) members.push_back(Mate(account, mate).guid);
  return members;
}
// A row's rank says which table has it: 5 the mild one, 6 the hot one.
const std::string& HeroOf(Account& account, int type, int place) {
  std::vector<const std::string*> heroes;
  for (const auto& row : kTargets.rows()) {
    if (row.rank == type + 4) heroes.push_back(&row.cid);
  }
  // The table needs at least one row of the rank, or this would divide by zero. The string belongs
  // to the table's row, so it outlives the local list. With three heroes, day 5 and place 2 pick
  // index 1.
  return *heroes[(account.Day() + place) % heroes.size()];
}

int WinsNeeded(const Room& room) {
  return kParameters
      .Get(&t_game_parameters::main_id, "team_stage_room_complete_times", &t_game_parameters::sub_id, room.type)
      ._value1;
}
// The two others have won as soon as the player has.
int WinsOfAll(const Room& room) { return room.wins == 0 ? 0 : std::min(room.wins + 2, WinsNeeded(room)); }

void Describe(Account& account, const Room& room, Answer& answer) {
  const auto members = Members(account, room);
  answer.Set("all_challenge_times", WinsOfAll(room));
  // If 3 wins are needed, the player's first one counts as 1 + 2 and completes the room; before it
  // the count is 0.
  answer.Set("complete_flag", WinsOfAll(room) >= WinsNeeded(room) ? 1 : 0);
  answer.Set("numbers", static_cast<int>(members.size()));
  answer.Set("members", members);
}
Room& Enter(Account& account, Room room) {
  auto& rooms = account.Get<Rooms>().rooms;
  // The handler for more fight rewards looks a room up by its type alone and relies on there being
  // one at most.
  Need(std::ranges::none_of(rooms, [&](const auto& other) { return other.type == room.type; }), "ERR_ALREADY_DONE");
  return rooms.emplace_back(std::move(room));
}

int Dessert(const Room& room) { return 3 * room.type; }
// What was won at a table is sent after who leaves it behind.
void SendDessert(Account& account, const Room& room) {
  // Whoever has fetched the extra reward himself gets no letter, so it is given once, by hand or
  // by mail.
  if (WinsOfAll(room) < WinsNeeded(room) || room.got_extra) return;
  Deliver(account, {.mail_tag = MAIL_TYPE::REWARD_SYSTEM,
                    .mail_subject = "<MAIL_24_SUBJECT>",
                    .extra_id = CornerOf(room.cid).guid,
                    .extra_num = Dessert(room)});
}
void Leave(Account& account, const Ask& ask, Answer& answer) {
  const auto id = ask.Text("room_id");
  const auto& room = Find(account, id);
  // The letter and the type come before the removal, after which the reference to the room is no
  // longer valid.
  SendDessert(account, room);
  answer.Set("type", room.type);
  std::erase_if(account.Get<Rooms>().rooms, [&](const auto& other) { return other.room_id == id; });
}

// Corners of the ticket of whoever is fought for.
// The dearest of three holds twice as much.
std::vector<Box> Fill(const Room& room, int count, int amount) {
  const auto& corner = CornerOf(room.cid);
  std::vector<Box> boxes;
  for (int time = 1; time <= count; ++time) {
    const bool free = time == 1;
    // The first box is marked as taken from the start, so the caller has to hand out its content.
    // Three boxes with an amount of 6 hold 6, 6 and 12.
    boxes.push_back({"", time, room.type, room.cid, 0, corner.guid, time == 3 ? 2 * amount : amount, free});
  }
  return boxes;
}
void BuyBox(Account& account, const Room& room, std::vector<Box>& boxes, BoxKind kind, int time) {
  const auto box = std::ranges::find(boxes, time, &Box::reward_time);
  // A box that does not exist is refused like one already taken, which also covers a room where
  // nothing has been won yet.
  Need(box != boxes.end() && box->get_flag == 0, "ERR_ALREADY_DONE");
  const auto& price =
      kBoxPrices.Get(&t_team_stage_reward_cost::stage_type, room.type, &t_team_stage_reward_cost::reward_type,
                     int{kind}, &t_team_stage_reward_cost::reward_time, time);
  account.Pay("game_gold", price.reward_cost);
  account.Give(box->item_id, box->amount);
  box->get_flag = 1;
}

}  // namespace

// ---- Rooms

RULE(TS_GetRoomListHandler) {
  const int type = ask.Number("type", 1, 2);
  std::vector<std::string> ids, heroes, owners;
  std::vector<int> numbers;
  for (int i = 0; i < kOpenRooms; ++i) {
    // Type 2 and place 3 make "203", which the join handler takes apart again.
    ids.push_back(std::to_string(type * 100 + i));
    heroes.push_back(HeroOf(account, type, i));
    owners.push_back(Mate(account, MateAt(account, type, i)).username);
    numbers.push_back(2);
  }
  answer.Set("room_id_list", ids);
  answer.Set("type", type);
  answer.Set("cid_list", heroes);
  answer.Set("owner_name_list", owners);
  answer.Set("numbers_list", numbers);
}

RULE(TS_GetNowJionRoomHandler) {
  // The three lists run in parallel: one index is one room.
  std::vector<int> types, got;
  std::vector<std::string> ids;
  for (const auto& room : account.Get<Rooms>().rooms) {
    types.push_back(room.type);
    ids.push_back(room.room_id);
    got.push_back(room.got_extra);
  }
  answer.Set("types", types);
  answer.Set("room_ids", ids);
  answer.Set("get_ex_rewards", got);
}

RULE(TS_CreateRoomHandler) {
  const auto& target = kTargets.Get(&t_team_stage_char_data::cid, ask.Text("cid"));
  const int type = ask.Number("type", 1, 2);
  // Type 1 admits targets up to rank 5 and type 2 up to rank 6, so the hot stage may also be
  // opened for a mild target.
  Need(target.rank <= type + 4, "ERR_NOT_ALLOWED");
  const std::vector guests{MateAt(account, type, kOpenRooms), MateAt(account, type, kOpenRooms + 1)};
  const auto& room = Enter(account, {account.NewSerial(), account.guid(), type, target.cid, 0, 0, guests});
  answer.Set("room_id", room.room_id);
  Describe(account, room, answer);
  answer.Set("get_ex_reward", 0);
}
RULE(TS_JoinRoomHandler) {
  const auto& id = ask.Text("room_id");
  if (id.size() != 3) throw WrongRequest("there is no open room " + id);
  // The first digit is the type and the last one the place.
  const int type = id[0] - '0', place = id[2] - '0';
  Need((type == 1 || type == 2) && place >= 0 && place < kOpenRooms, "ERR_NOT_OPEN");
  const std::vector mates{MateAt(account, type, place), MateAt(account, type, kOpenRooms + place)};
  // Owner and hero are worked out anew by the same formulas as in the list, so they agree with it
  // on the same day. The owner is a guest here, which keeps the player from sending anybody away.
  const auto& room =
      Enter(account, {id, Mate(account, mates[0]).guid, type, HeroOf(account, type, place), 0, 0, mates});
  answer.Set("guid", room.owner);
  answer.Set("type", room.type);
  answer.Set("cid", room.cid);
  Describe(account, room, answer);
  answer.Set("get_ex_reward", 0);
}
RULE(TS_GetRoomDataHandler) {
  const auto& room = Find(account, ask.Text("room_id"));
  answer.Set("guid", room.owner);
  answer.Set("type", room.type);
  answer.Set("cid", room.cid);
  Describe(account, room, answer);
}
// Somebody else sits down at once.
RULE(TS_KickRoomMemberHandler) {
  auto& room = Find(account, ask.Text("room_id"));
  // After the first win the mates' wins are counted too, so the company is fixed from then on.
  Need(room.owner == account.guid() && room.wins == 0, "ERR_NOT_ALLOWED");
  const auto& member = ask.Text("member_guid");
  // Rooms keep numbers, not guids, so each mate is worked out to be compared. The one found is
  // replaced by the person 24 numbers further on, with a wrap at the end: 60 becomes 84.
  const auto mate = std::ranges::find_if(room.mates, [&](int number) { return Mate(account, number).guid == member; });
  Need(mate != room.mates.end(), "ERR_NOT_FOUND");
  *mate = (*mate + 24) % (kPeople - kGuests);
  answer.Set("type", room.type);
  answer.Set("cid", room.cid);
  Describe(account, room, answer);
}
RULE(TS_ExitRoomHandler) { Leave(account, ask, answer); }
RULE(TS_CloseRoomHandler) { Leave(account, ask, answer); }

namespace {

struct Member {
  RECORD(Member)
  FIELD(std::string, guid);
  FIELD(std::string, username);
  FIELD(std::string, char_sn);
  FIELD(int, pos);
  FIELD(int, complete_flag);
  FIELD(Rows<t_account_warehouse_char>, m_chars);
  FIELD(t_account_master_level, m_master_data);
};

}  // namespace

RULE(TS_GetRoomMemberDataHandler) {
  const auto& room = Find(account, ask.Text("room_id"));
  std::vector<Member> members;
  const int complete = room.wins > 0;
  // The first of the stage team stands in unless the player owns the hero the room is for, whom
  // the loop below then puts in his place.
  Member own{account.guid(), account.Get<Life>().username, account.Team(TEAM_TYPE::STAGE_TEAM).main_sn_1, 0, complete};
  for (const auto& hero : account.Get<Warehouse>().account_warehouse_char_rows) {
    if (hero->cid == room.cid) own.char_sn = hero->sn;
  }
  members.push_back(own);
  // The size is read before the new member is added, so the mates get positions 1 and 2 after the
  // player's 0.
  for (const int number : room.mates) {
    const auto mate = Mate(account, number);
    members.push_back({mate.guid,
                       mate.username,
                       mate.heroes[0]->sn,
                       static_cast<int>(members.size()),
                       complete,
                       mate.heroes,
                       {.guid = mate.guid}});
  }
  answer.Set("min_team_level", account.team_level());
  answer.Set("member_char_datas", members);
}

// ---- Fights and their boxes

RULE(PlayTeamStageStartHandler) {
  const auto& room = Find(account, ask.Text("room_id"));
  account.Pay(room.type == 1 ? "team_stage_normal" : "team_stage_hard", 1);
  // The fight is known by this text, and the end handler must build the same one.
  answer.Set("stage_key", BeginFight(account, "room " + room.room_id));
}
RULE(PlayTeamStageEndHandler) {
  auto& room = Find(account, ask.Text("room_id"));
  // The fight is closed before the result is read, so a lost one is over too.
  EndFight(account, "room " + room.room_id, ask.Text("stage_key"));
  if (!ask.Number("win", 0, 1)) return;
  ++room.wins;
  // New boxes replace those of the last fight, and an extra one not bought by then is gone.
  room.fight_boxes = Fill(room, 2, room.type);
  account.Give(room.fight_boxes[0].item_id, room.type);
  answer.Set("reward_datas", room.fight_boxes);
}
RULE(TS_GetMoreRewardHandler) {
  const int type = ask.Number("type", 1, 2);
  for (auto& room : account.Get<Rooms>().rooms) {
    if (room.type == type) return BuyBox(account, room, room.fight_boxes, kFight, ask.Number("reward_time", 2, 3));
  }
  throw Refusal("ERR_NOT_FOUND");
}

RULE(TS_GetExRewardHandler) {
  auto& room = Find(account, ask.Text("room_id"));
  Need(WinsOfAll(room) >= WinsNeeded(room), "ERR_NOT_OPEN");
  // The flag is read and set in one step, so asking again is refused.
  Need(std::exchange(room.got_extra, 1) == 0, "ERR_ALREADY_DONE");
  room.extra_boxes = Fill(room, 3, Dessert(room));
  account.Give(room.extra_boxes[0].item_id, Dessert(room));
  answer.Set("reward_datas", room.extra_boxes);
}
RULE(TS_GetMoreExRewardHandler) {
  auto& room = Find(account, ask.Text("room_id"));
  BuyBox(account, room, room.extra_boxes, kExtra, ask.Number("reward_time", 2, 3));
}

// Rooms are for a day.
DAILY(TeamStages) {
  // The list is emptied first and the letters are sent from the old one.
  for (const auto& room : std::exchange(account.Get<Rooms>().rooms, {})) SendDessert(account, room);
  // The attempts are set, not added, so those left over do not pile up.
  account.SetAmount("team_stage_normal", 2);
  account.SetAmount("team_stage_hard", 1);
}

}  // namespace peer
