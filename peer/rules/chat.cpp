// What people say to each other, and what the town tells all of them.
#include "engine/formats/Text.h"
#include "game/data/records/social.h"
#include "peer/Players.h"
#include "peer/Rule.h"
#include "peer/Tables.h"
#include "peer/rules/forces.h"

namespace peer {

namespace {

enum { kNotices = 1, kStreet = 11, kForces = 20, kTable = 31 };  // a force's room is 20 and its number

struct ChatRoom {
  RECORD(ChatRoom)
  FIELD(int, id);
  FIELD(int, last_sn);
  FIELD(long, last_time);  // when somebody else said something
  FIELD(std::vector<t_chatroom_data>, lines);
};
struct Chat {
  RECORD(Chat)
  FIELD(std::vector<ChatRoom>, rooms);
};

struct Said {
  const char* english;
  const char* chinese;
  const char* For(const Account& account) const { return account.country == "tw" ? chinese : english; }
};

// Overheard. They begin anew when all have been said.
const std::vector<Said> kTalk{
    {"Somebody left a mountain in front of my door.", "誰把山放在我家門口？"},
    {"It was there before the door.", "山先到的。"},
    {"I can bring it back on Thursday.", "我星期四來搬。"},
    {"Does anybody have a left boot, size large? I have the other one.", "誰有左腳的靴子，大號的？右腳在我這裡。"},
    {"The ferry came early. Nobody was ready, so it left again.", "渡船早到了。大家都沒準備好，它又走了。"},
    {"Who takes salt in tea? I am only asking.", "有人喝茶加鹽嗎？我只是問問。"},
    {"My rooster walks round the corner and comes back yesterday.", "我家公雞轉過街角，昨天就回來了。"},
    {"Looking for a fourth at dominoes. A fifth would also do.", "麻將三缺一。來兩個也行。"},
    {"The bridge is closed. The river has gone to lunch.", "橋今天不開，河去吃午飯了。"},
    {"Has the pawnshop opened? My ladle is in there.", "當鋪開了沒？我的勺子還在裡面。"},
    {"It opens when he finds the key. The key is in there, too.", "等他找到鑰匙就開。鑰匙也在裡面。"},
    {"I rang the bell and it snowed. I am sorry.", "我敲了鐘，就下雪了。對不起。"},
    {"Three bowls left. Come before the fourth person.", "還剩三碗。請趕在第四個人前面來。"},
    {"Whose goat is on my roof?", "誰家的羊在我屋頂上？"},
    {"Whose roof is under my goat?", "誰家的屋頂在我的羊底下？"},
    {"Level ground for sale, hardly used.", "平地一塊，便宜賣，幾乎沒用過。"},
    {"I folded the letter so well that it arrived as a boat.", "信折得太好，寄到的時候是一艘船。"},
    {"The road to Salt Mirror is shorter on foot than on the map.", "去鹽鏡，用走的比在地圖上近。"},
    {"Please return the crease. People are falling into the market.", "折口請放回原位，一直有人掉進市集。"},
    {"Supper is at six, or at the table, whichever comes first.", "六點開飯，或者上桌就開飯，看哪個先到。"},
    {"I have counted the stairs. There was one more than yesterday.", "我數過樓梯了，比昨天多一階。"},
    {"If you find an umbrella that answers to Gerald, be kind.", "看到一把叫阿福會回頭的傘，請對它好一點。"},
    {"The clock is right. It is the hour that is late.", "鐘沒錯，是時間遲到了。"},
    {"Good night. Leave a lamp on for the ones who are still out.", "晚安。給還沒回來的人留盞燈。"},
};
const std::vector<Said> kNews{
    {"Ladle Ma drew a ticket of rank 5. He is looking for its owner.", "馬勺抽到五品當票，正在找失主。"},
    {"The town council asks everybody to fold carefully near the river.", "鎮公所提醒：河邊請小心折。"},
    {"Lost: one village. Found: one village. They are not the same.", "遺失村子一個。拾獲村子一個。不是同一個。"},
};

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

// Whoever comes finds a talk under way. It goes on every half a minute.
void LetOthersTalk(Account& account, ChatRoom& room) {
  constexpr long kPause = 30;
  if (room.id == kTable) return;
  const bool news = room.id == kNotices;
  const int lines = room.lines.empty() ? static_cast<int>(news ? kNews.size() : kTalk.size())
                                       : !news && account.Now() >= room.last_time + kPause;
  for (int i = 0; i < lines; ++i) {
    t_chatroom_data line{.guid = "0", .interval_secs = -1};
    if (news) {
      line.message = kNews[i].For(account);
    } else {
      const auto player = MakePlayer(account.Draw(0, 400), account.team_level());
      line.guid = player.guid;
      line.force = room.id == kStreet ? player.force : room.id - kForces;
      line.force_rank = account.Draw(1, 14);
      line.vip = std::max(0, account.Draw(-4, 6));
      line.message = kTalk[room.last_sn % kTalk.size()].For(account);
    }
    Add(room, line);
  }
  if (lines > 0) room.last_time = account.Now();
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
ChatRoom& Enter(Account& account, const Ask& ask) {
  const int id = ask.Number("chatroom_id", kNotices, kTable);
  const bool own_force = id > kForces && id == kForces + ForceOf(account);
  Need(id == kNotices || id == kStreet || id == kTable || own_force, "ERR_NOT_ALLOWED");
  auto& room = RoomOf(account, id);
  LetOthersTalk(account, room);
  return room;
}

// Regulars shout for nothing, and so does who has an office in his force. Others need a gong, or gold.
void PayForShout(Account& account) {
  constexpr int kLowestOffice = 10;
  const auto& force = account.Get<Force>().force_data;
  if (force && force->force_rank >= 1 && force->force_rank <= kLowestOffice) return;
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
  Need(room.id != kNotices && !engine::Trim(ask.Text("message")).empty(), "ERR_NOT_ALLOWED");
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
    if (const int number = NumberOf(guid); number >= 0) {
      const auto player = MakePlayer(number, account.team_level());
      leaders.push_back(AsLeader(guid, player.username, *player.heroes[0]));
    }
  }
  answer.Set("my_data", own);
  answer.Set("all_data", leaders);
}

// ---- What they do: every three minutes somebody is in the news

static t_marquee NewsOf(Account& account, int number) {
  enum { kDoorstep, kGuest, kPagoda };  // as the marquee's pictures are
  const auto name = MakePlayer(number % 400, account.team_level()).username;
  t_marquee news{.sn = std::to_string(number), .announce_title = "MARQUEE_TITLE", .flag = number % 3};
  std::string what;
  switch (news.flag) {
    case kDoorstep:
      what = Join("", "MARQUEE_DOORKEEPER,", name, ",<chapter.", 1 + number / 3 % 3, ".name>");
      break;
    case kGuest:
      what = "MARQUEE_HERO_DRAWN," + name + "," + kHeroes.rows()[number % kHeroes.rows().size()].c_name;
      break;
    default:
      what = Join(",", "MARQUEE_TOWER_FLOOR", name, 5 + number / 3 % 20);
      break;
  }
  news.announce_content = "#string_format#," + what;
  return news;
}

RULE(RefreshMarqueeHandler) {
  constexpr int kSeconds = 180, kMost = 3;
  const int now = static_cast<int>(account.Now() / kSeconds);
  std::vector<t_marquee> rows;
  for (int i = std::max(ask.Number("sn"), now - kMost) + 1; i <= now; ++i) rows.push_back(NewsOf(account, i));
  answer.Set("rows", rows);
}

}  // namespace peer
