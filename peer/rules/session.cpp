// Who plays, under which name, and what time it is.
#include "peer/Rule.h"
#include "peer/Tables.h"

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

}  // namespace

RULE(HelloWorldHandler) {
  if (account.IsNewDay()) BeginDay(account);
  const Player& player = kPlayers.at(account.guid());
  std::string& name = account.Get<Life>().username;
  if (name.empty()) name = player.name;
  answer.Set("t", account.Today());
  answer.Set("server_code", std::string("1"));
  answer.Set("server_guid", std::string("1"));
  answer.Set("account_code", std::string(player.code));
  answer.Set("account_guid", account.guid());
  answer.Set("account_username", name);
}

RULE(ServerTimeSyncHandler) { answer.Set("t", account.Today()); }
RULE(RefreshAccountSession) { answer.Set("t", account.Today()); }

RULE(ApplyUsernameHandler) { account.Get<Life>().username = ask.Text("account_username"); }
RULE(ChangeUsernameHandler) {
  auto& renamed = account.Get<AccountData>().account_info_row->rename_cnt;
  if (renamed++ > 0) account.Pay("game_gold", kConstants.Get(&t_game_cost_data::_name, "change_username_cost")._value);
  account.Get<Life>().username = ask.Text("account_username");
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
  account.Get<Invited>().amount += count;
  answer.code = 0;
  answer.Set("invite_amount", count);
}
DAILY(Invited) { account.Get<Invited>().amount = 0; }

}  // namespace peer
