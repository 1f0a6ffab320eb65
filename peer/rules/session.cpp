// Who plays, under which name, and what time it is.
#include "peer/rules/session.h"

#include "engine/formats/Digest.h"
#include "engine/formats/Text.h"
#include "peer/Rule.h"
#include "peer/Tables.h"
#include "peer/rules/activities.h"
#include "peer/rules/arena.h"
#include "peer/rules/fights.h"
#include "peer/rules/letters.h"

namespace peer {

namespace {

struct Player {
  const char* code;
  const char* name;  // none for a player who has yet to choose one
};
const std::map<std::string, Player> kPlayers{
    {"100001", {"5F2AAA", ""}},
    {"100030", {"5F2AAZ", "Keeper"}},
    {"100099", {"5F2AZZ", "Everything"}},
};

// Friends on the social network, today.
struct Invited {
  RECORD(Invited)
  FIELD(int, amount);
};
constexpr int kMostInvited = 10;

// The first password that comes is the account's. Who knocks, or comes through a publisher, sends none.
void CheckPassword(Account& account, const engine::Json::Value& wish) {
  if (wish["account_email"].Text().empty() || wish["account_passwd_md5"].Text().empty()) return;
  const auto digest = engine::Md5(account.guid() + wish["account_passwd_md5"].Text());
  auto& kept = account.Get<Life>().password_digest;
  Need(kept.empty() || kept == digest || wish["register"].Bool(), "ERR_PASSWORD_WRONG");
  kept = digest;
}

}  // namespace

std::string CodeOf(Account& account) { return kPlayers.at(account.guid()).code; }

void FollowWall(Account& account, long wall) {
  constexpr long kHour = 3600, kDay = 24 * kHour;
  const auto& life = account.Get<Life>();
  const long ahead = account.Now() - wall;
  // Time goes back only where the player has not been.
  if ((ahead < 2 * kDay || life.seen < wall) && (ahead > -2 * kDay || !life.has_logged_in)) {
    if (life.seen < wall - kHour) account.Pass(-ahead);  // else at a later start
    return;
  }
  // Accounts that began in 2024, as all once did, follow the hour alone.
  const long early = (ahead % kDay + kDay) % kDay;
  constexpr long kAutumn = kHour + 60;  // as two clocks never agree to the second
  if (early <= kDay / 2 && life.seen < account.Now() - early - kHour) return account.Pass(-early);
  if (early > kAutumn) account.Pass(kDay - early);
}

void BeginNow(Account& account) {
  auto& life = account.Get<Life>();
  if (life.has_logged_in) return;
  life.day = account.Day();
  auto& data = account.Get<AccountData>();
  const long later = account.Now() - account.Registered();
  Postpone(account, later);
  PostponeEncounters(account, later);
  data.account_info_row->register_time = data.account_info_row->newbie_mission_start_time = account.Today();
  for (const auto& timer : data.account_warehouse_timer) {
    if (Account::Time(timer->timer_value) > account.Now()) timer->timer_value = account.Today();
  }
}

RULE(HelloWorldHandler) {
  const std::string login = ask.Has("login_json") ? ask.Text("login_json") : "";
  const auto wish = login.empty() ? engine::Json::Value() : engine::ReadJson<engine::Json::Value>(login);
  EndLeftDuel(account);
  if (account.IsNewDay()) BeginDay(account);
  auto& life = account.Get<Life>();
  life.seen = account.Now();
  std::string& name = life.username;
  if (name.empty()) name = kPlayers.at(account.guid()).name;
  Need(!wish["register"].Bool() || name.empty(), "ERR_ACCOUNT_EXISTS");
  CheckPassword(account, wish);
  if (wish["register"].Bool()) name = wish["account_username"].Text();
  constexpr auto kChannelWithInvitations = "4001";
  if (wish["channel_id"].Text() == kChannelWithInvitations) {
    CountForActivity(account, ACTIVITY_ID::FB_INVITE_FRIEND, 0);
    CountForActivity(account, ACTIVITY_ID::FB_INVITE_AND_LOGIN, 0);
  }
  // What the device has kept of an earlier life of this account is none of it.
  answer.Set("diff_device_flag", std::exchange(life.has_logged_in, true) ? 0 : 1);
  answer.Set("t", account.Today());
  answer.Set("server_code", std::string("1"));
  answer.Set("server_guid", std::string("1"));
  answer.Set("account_code", CodeOf(account));
  answer.Set("account_guid", account.guid());
  answer.Set("account_username", name);
  account.TakeLog();  // whoever logs in reads the whole account next
}

RULE(ServerTimeSyncHandler) { answer.Set("t", account.Today()); }

// Whoever plays through the night logs in anew for his chores, plays and presents.
RULE(RefreshAccountSession) {
  auto& life = account.Get<Life>();
  Need(account.Day() == life.day, "ERR_NEW_DAY");
  life.seen = account.Now();
  answer.Set("t", account.Today());
}

static void Rename(Account& account, const Ask& ask) {
  const auto name = engine::Trim(ask.Text("account_username"));
  Need(!name.empty() && name != account.Get<Life>().username, "ERR_NOT_ALLOWED");
  account.Get<Life>().username = name;
}
// The first name costs nothing.
RULE(ApplyUsernameHandler) {
  Need(account.Get<Life>().username.empty(), "ERR_NOT_ALLOWED");
  Rename(account, ask);
}
RULE(ChangeUsernameHandler) {
  auto& renamed = account.Get<AccountData>().account_info_row->rename_cnt;
  if (renamed++ > 0) account.Pay("game_gold", kConstants.Get(&t_game_cost_data::_name, "change_username_cost")._value);
  Rename(account, ask);
}

// Tokens of the stand-in channels say whose they are: "pass.5001".
static void CheckToken(const Ask& ask, Answer& answer) {
  const std::string& token = ask.Text("channel_token");
  if (!token.starts_with("pass.")) {
    answer.code = -5;
  } else {
    answer.Set("channel_uid", token.substr(5));
  }
}
RULE(CheckChannelTokenLumoHandler) { CheckToken(ask, answer); }
RULE(CheckChannelTokenBrenloHandler) { CheckToken(ask, answer); }
RULE(CheckChannelTokenFacebookHandler) { CheckToken(ask, answer); }

RULE(FbLoginCheckHandler) {
  answer.code = 0;
  answer.Set("invite_amount", account.Get<Invited>().amount);
  answer.Set("invite_limit", kMostInvited);
}
RULE(FbInviteFriendsHandler) {
  const int count = static_cast<int>(ask.Texts("ta_fb_uids").size());
  int& invited = account.Get<Invited>().amount;
  Need(invited + count <= kMostInvited, "ERR_LIMIT_REACHED");
  invited += count;
  CountForActivity(account, ACTIVITY_ID::FB_INVITE_FRIEND, count);
  answer.code = 0;
  answer.Set("invite_amount", count);
}
// Half of them come to play.
DAILY(Invited) {
  const int invited = std::exchange(account.Get<Invited>().amount, 0);
  if (invited > 0) CountForActivity(account, ACTIVITY_ID::FB_INVITE_AND_LOGIN, (invited + 1) / 2);
}

}  // namespace peer
