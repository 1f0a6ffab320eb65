// What people say to each other, and what the town tells all of them.
#include "engine/formats/Text.h"
#include "game/data/records/social.h"
#include "peer/Players.h"
#include "peer/Rule.h"
#include "peer/Tables.h"
#include "peer/rules/forces.h"
#include "peer/rules/lords.h"
#include "peer/rules/tower.h"

namespace peer {

namespace {

enum { kBoard = 1, kStreet = 11, kForces = 20, kTable = 31 };  // a force's room is 20 and its number

struct ChatRoom {
  RECORD(ChatRoom)
  FIELD(int, id);
  FIELD(int, last_sn);
  FIELD(long, last_time);  // when somebody else said something
  FIELD(int, said);        // by others
  FIELD(std::vector<t_chatroom_data>, lines);
};
struct Chat {
  RECORD(Chat)
  FIELD(std::string, country);  // in whose language they speak
  FIELD(std::vector<ChatRoom>, rooms);
};

const Table<t_force_rank_name> kTitles("GetStaticTable_Stage", "force_rank_name_data_rows");

ChatRoom& RoomOf(Account& account, int id) {
  auto& rooms = account.Get<Chat>().rooms;
  const auto found = std::ranges::find(rooms, id, &ChatRoom::id);
  return found != rooms.end() ? *found : rooms.emplace_back(ChatRoom{.id = id});
}

void Add(ChatRoom& room, t_chatroom_data line) {
  constexpr std::size_t kKept = 50;
  line.message_sn = std::to_string(++room.last_sn);
  room.lines.push_back(std::move(line));
  if (room.lines.size() > kKept) room.lines.erase(room.lines.begin());
}

// What is said there, in the player's language.
std::vector<std::string> TalkOf(const Account& account, const char* room) {
  const auto answer = Join(".", "ChatroomGetMessageHandler", room, account.country == "tw" ? "tw" : "uk");
  return engine::ReadJson<std::vector<std::string>>(ReadTable(answer, "messages_json").Text());
}

// Whoever comes finds a talk under way. It goes on every three minutes, at night more slowly; each day brings a notice.
void LetOthersTalk(Account& account, ChatRoom& room) {
  constexpr long kPause = 180, kDay = 86400, kMostTalk = 24, kNewTalk = 12, kMostNotices = 3;
  if (room.id == kTable) return;
  const bool board = room.id == kBoard, street = room.id == kStreet;
  const long passed = (account.Now() - room.last_time) / (board ? kDay : kPause);
  if (passed < 1) return;
  const auto all = TalkOf(account, board ? "notices" : street ? "street" : "house");
  const long most = board ? kMostNotices : room.lines.empty() ? kMostTalk : kNewTalk;
  for (long i = 0; i < std::min(passed, most); ++i) {
    t_chatroom_data line{.guid = "0", .message = all[room.said++ % all.size()], .interval_secs = -1};
    if (!board) {
      const auto player = street ? Person(account, account.Draw(0, kPeople)) : Member(account, room.id - kForces);
      line.guid = player.guid;
      line.force = player.force;
      line.force_rank = PlaceOf(account, player);
      line.vip = player.vip;
    }
    Add(room, line);
  }
  room.last_time = account.Now();
}

// The serials tell what the client has from now on; -1 is no news of them.
void Send(Answer& answer, const std::vector<t_chatroom_data>& lines, int newest, int oldest) {
  std::vector<std::string> texts;
  for (const auto& line : lines) texts.push_back(engine::WriteJson(line));
  answer.Set("messages_json", texts.empty() ? "" : engine::WriteJson(texts));
  answer.Set("latest_msg_sn", newest);
  answer.Set("pastest_msg_sn", oldest);
}

constexpr std::size_t kPage = 20;

void SendNews(Answer& answer, const ChatRoom& room, int last_sn) {
  std::vector<t_chatroom_data> lines;
  for (const auto& line : room.lines) {
    if (engine::ToInt(line.message_sn) > last_sn) lines.push_back(line);
  }
  if (lines.size() > kPage) lines.erase(lines.begin(), lines.end() - kPage);
  const bool first = last_sn == 0 && !lines.empty();
  Send(answer, lines, room.last_sn, first ? engine::ToInt(lines[0].message_sn) : -1);
}

int ForceOf(Account& account) {
  const auto& force = account.Get<Force>().force_data;
  return force ? force->force_id : 0;
}
// Who reads another language now finds all talk in that one.
void Translate(Account& account) {
  auto& chat = account.Get<Chat>();
  if (std::exchange(chat.country, account.country) == account.country) return;
  for (auto& room : chat.rooms) {
    room.lines.clear();
    room.last_time = 0;
  }
}

ChatRoom& Enter(Account& account, const Ask& ask) {
  const int id = ask.Number("chatroom_id", kBoard, kTable);
  const bool own_force = id > kForces && id == kForces + ForceOf(account);
  Need(id == kBoard || id == kStreet || id == kTable || own_force, "ERR_NOT_ALLOWED");
  Translate(account);
  auto& room = RoomOf(account, id);
  LetOthersTalk(account, room);
  return room;
}

// Regulars shout for nothing, and so does who has an office in his force. Others need a gong, or gold.
void PayForShout(Account& account) {
  const int lowest = kTitles.Get(&t_force_rank_name::rank_tag, "killer").force_rank;
  const auto& force = account.Get<Force>().force_data;
  if (force && force->force_rank >= 1 && force->force_rank <= lowest) return;
  if (account.vip() >= kPrivileges.Get(&t_vip_unlock_data::vip_type, VIP_TYPE::CHATROOM_WORLD_MESSAGE_VIP).vip_level)
    return;
  const auto cost = [](const char* name) { return kConstants.Get(&t_game_cost_data::_name, name)._value; };
  const int gongs = cost("chatroom_bugle_speak");
  if (account.Amount("bugle_points") >= gongs) return account.Pay("bugle_points", gongs);
  account.Pay("game_gold", cost("chatroom_gold_speak"));
}

}  // namespace

RULE(ChatroomGetMessageHandler) {
  const auto& room = Enter(account, ask);
  const int last_sn = ask.Number("client_msg_sn");
  ask.Number("client_sys_sn");
  answer.Set("latest_sys_sn", -1);
  if (ask.Number("get_latest", 0, 1)) return SendNews(answer, room, last_sn);
  std::vector<t_chatroom_data> older;
  for (const auto& line : room.lines) {
    if (engine::ToInt(line.message_sn) < last_sn) older.push_back(line);
  }
  if (older.size() > kPage) older.erase(older.begin(), older.end() - kPage);
  answer.code = older.empty();
  Send(answer, older, -1, older.empty() ? -1 : engine::ToInt(older[0].message_sn));
}

RULE(ChatroomAddMessageHandler) {
  auto& room = Enter(account, ask);
  Need(room.id != kBoard && !engine::Trim(ask.Text("message")).empty(), "ERR_NOT_ALLOWED");
  if (room.id == kStreet) PayForShout(account);
  const auto& force = account.Get<Force>().force_data;
  Add(room, {.guid = account.guid(),
             .force = force ? force->force_id : 0,
             .force_rank = force ? force->force_rank : 0,
             .vip = account.vip(),
             .message = ask.Text("message"),
             .interval_secs = -1});
  SendNews(answer, room, ask.Number("client_msg_sn"));
}

// ---- Who they are

static t_account_leader_info AsLeader(const std::string& guid, const std::string& name,
                                      const t_account_warehouse_char& hero) {
  return {guid, name, hero.cid, hero.rank, hero.star, hero.level, hero.strengthen};
}

RULE(GetLeaderInfoHandler) {
  const auto own = AsLeader(account.guid(), account.Get<Life>().username,
                            account.Hero(account.Team(TEAM_TYPE::STAGE_TEAM).main_sn_1));
  std::vector<t_account_leader_info> leaders;
  for (const auto& guid : ask.Texts("guid_sns")) {
    if (guid == account.guid()) leaders.push_back(own);
    if (NumberOf(guid) >= 0) {
      const auto player = Person(account, guid);
      leaders.push_back(AsLeader(guid, player.username, *player.heroes[0]));
    }
  }
  answer.Set("my_data", own);
  answer.Set("all_data", leaders);
}

// ---- What they do: every three minutes somebody is in the news

// Somebody draws a hero: any who has a ticket, but for those whom the story still looks for.
static std::string Guest(int number) {
  constexpr int kAwaited = 6;
  std::vector<std::string> guests;
  for (const auto* corner : kItems.All(&t_item_data::sub_type, int{ITEM_TYPE::CHAR_PIECE})) {
    const auto* const hero = kHeroes.Find(&t_character_data::cid, corner->string_tag);
    if (hero && hero->rank < kAwaited) guests.push_back(hero->c_name);
  }
  return guests[number % guests.size()];
}

static t_marquee NewsOf(Account& account, int number) {
  enum { kDoorstep, kGuest, kPagoda };  // as the marquee's pictures are
  t_marquee news{.sn = std::to_string(number), .announce_title = "MARQUEE_TITLE", .flag = number % 3};
  const int turn = number / 3;
  std::string what = "MARQUEE_HERO_DRAWN," + Person(account, number % kPeople).username + "," + Guest(number);
  if (news.flag == kDoorstep) {
    constexpr int kKnown = 3;  // the first ones; each belongs to the chapter after it
    const int doorstep = 1 + turn % kKnown;
    for (const auto& lord : Lords(account, doorstep)) {
      if (lord.guid != account.guid()) {
        what = Join("", "MARQUEE_DOORKEEPER,", lord.username, ",<chapter.", doorstep + 1, ".name>");
      }
    }
  } else if (news.flag == kPagoda) {
    std::vector<t_pvp_c_tower_keeper> others;
    for (const auto& keeper : KeepersOf(account)) {
      if (!keeper->cid.empty() && keeper->guid != account.guid()) others.push_back(*keeper);
    }
    if (!others.empty()) {
      const auto& keeper = others[turn % others.size()];
      what = Join(",", "MARQUEE_TOWER_FLOOR", keeper.username, keeper.pvpc_stage_id);
    }
  }
  news.announce_content = "#string_format#," + what;
  return news;
}

RULE(RefreshMarqueeHandler) {
  constexpr int kSeconds = 180, kMost = 3;
  const int now = static_cast<int>(account.Now() / kSeconds);
  std::vector<t_marquee> rows;
  for (int i = std::clamp(ask.Number("sn"), now - kMost, now) + 1; i <= now; ++i) rows.push_back(NewsOf(account, i));
  answer.Set("rows", rows);
}

// ---- What the town talks about: something else on each day on which the player comes

RULE(GetNewsResponse) {
  static const Table<t_announce_list> kNews("GetNewsResponse", "rows");  // numbered from 100 on the first day
  static const Table<t_announce_description> kWords("GetNewsResponse", "rows_des");
  static const Table<t_announce_country> kCountries("GetNewsResponse", "rows_country");
  constexpr int kWeek = 7;  // its news are of the welcome gifts; later ones take turns
  const auto day_of = [](const t_announce_list& news) { return engine::ToInt(news.sn) / 100; };
  const int last = day_of(kNews.rows().back());
  // The login, which counts the day, comes after the news.
  const bool is_new_day = account.Get<Life>().day != account.Day();
  int day = account.Get<AccountData>().account_info_row->login_days + is_new_day;
  if (day > last) day = kWeek + 1 + (day - kWeek - 1) % (last - kWeek);
  std::vector<t_announce_list> rows;
  std::ranges::copy_if(kNews.rows(), std::back_inserter(rows), [&](const auto& news) { return day_of(news) == day; });
  answer.code = 0;
  answer.Set("rows", rows);
  answer.Set("rows_des", kWords.rows());
  answer.Set("rows_country", kCountries.rows());
}

}  // namespace peer
