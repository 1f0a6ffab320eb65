// Letters, friends, enemies and rankings.
#include "engine/formats/Text.h"
#include "game/data/records/arenas.h"
#include "game/data/records/social.h"
#include "peer/Players.h"
#include "peer/rules/errands.h"
#include "peer/rules/fights.h"
#include "peer/rules/forces.h"
#include "peer/rules/letters.h"
#include "peer/rules/missions.h"
#include "peer/rules/teams.h"

namespace peer {

namespace {

struct Letters : LoginAnswer {
  RECORD(Letters, LoginAnswer)
  static constexpr auto kAnswers = "GetAccountMailListHandler";
  FIELD(Rows<t_account_mail_info>, m_list);
};
struct Friends : LoginAnswer {
  RECORD(Friends, LoginAnswer)
  static constexpr auto kAnswers = "GetAccountFriendsDataHandler";
  FIELD(Rows<t_account_friends_info>, m_friends);
};
struct Enemies : LoginAnswer {
  RECORD(Enemies, LoginAnswer)
  static constexpr auto kAnswers = "GetAccountHatredsDataHandler";
  FIELD(Rows<t_account_friends_info>, m_hatreds);
};
// Whom the player has written to or asked to be friends. They answer before his next login.
struct Waiting {
  RECORD(Waiting)
  FIELD(std::vector<std::string>, letters);
  FIELD(std::vector<std::string>, friends);
};

Player Somebody(Account& account, const std::string& guid) {
  const int number = NumberOf(guid);
  Need(number >= 0, "ERR_NOT_FOUND");
  return MakePlayer(number, account.team_level());
}

bool Knows(const Rows<t_account_friends_info>& people, std::string t_account_friends_info::*guid,
           const std::string& wanted) {
  return std::ranges::any_of(people, [&](const auto& person) { return (*person).*guid == wanted; });
}

}  // namespace

bool IsFriend(Account& account, const std::string& guid) {
  return Knows(account.Get<Friends>().m_friends, &t_account_friends_info::friend_guid, guid);
}
int CountFriends(Account& account) { return static_cast<int>(account.Get<Friends>().m_friends.size()); }
bool IsLentByAFriend(Account& account, const std::string& hero_sn) {
  return Knows(account.Get<Friends>().m_friends, &t_account_friends_info::main_sn_1, hero_sn);
}

namespace {

bool HasRoom(Account& account) {
  const auto& friends = account.Get<Friends>().m_friends;
  return static_cast<int>(friends.size()) < account.Amount("friends_cnt_max");
}
void AddFriend(Account& account, const std::string& guid) {
  if (IsFriend(account, guid)) return;
  Need(HasRoom(account), "ERR_LIMIT_REACHED");
  account.Get<Friends>().m_friends.push_back(MakeRow(AsFriend(Somebody(account, guid), account.Today())));
  Did(account, deeds::kTakeFriend);
  account.TakeLog();  // these answers carry none: the next login tells
}

}  // namespace

void Deliver(Account& account, t_account_mail_info letter) {
  letter.sn = account.NewSerial();
  letter.mail_time = account.Today();
  account.Get<Letters>().m_list.push_back(MakeRow(letter));
}

namespace {

void DeliverFrom(Account& account, const Player& sender, t_account_mail_info letter) {
  const auto& hero = *sender.heroes[0];
  letter.sender_guid = sender.guid;
  letter.sender_username = sender.username;
  letter.sender_info =
      engine::WriteJson(t_sender_info{sender.guid, hero.cid, hero.rank, hero.star, hero.level, hero.strengthen});
  Deliver(account, letter);
}

Row<t_account_mail_info> Find(Account& account, const std::string& sn, const char* else_refused) {
  for (const auto& letter : account.Get<Letters>().m_list) {
    if (letter->sn == sn) return letter;
  }
  throw Refusal(else_refused);
}
void Drop(Account& account, const Row<t_account_mail_info>& letter) {
  std::erase(*account.Get<Letters>().m_list, letter);
}

bool HasGift(const t_account_mail_info& letter) { return letter.package_id > 0 || letter.extra_num > 0; }
void Collect(Account& account, const Row<t_account_mail_info>& letter) {
  const bool own = letter->mail_tag == MAIL_TYPE::REWARD_RECOUP || letter->mail_tag == MAIL_TYPE::BACKEND_REWARD;
  if (letter->package_id < 1) {
    account.Reward(letter->extra_type, letter->extra_id, letter->extra_num);
  } else if (own) {
    for (const auto& gift : letter->ConvertPackageInfo()) {
      account.Reward(gift->_type, gift->_item_id, gift->_amount, gift->_cid);
    }
  } else {
    account.Reward(MARKET_COST_TYPE::PACKAGE, letter->package_id, 1);
  }
  account.Log("delete-mail", "", letter->sn);
  Drop(account, letter);
}

}  // namespace

// ---- Letters

RULE(GetAccountMailListHandler) {
  const auto last = engine::ToLong(ask.Text("last_sn"));
  Rows<t_account_mail_info> newer = std::vector<Row<t_account_mail_info>>();
  for (const auto& letter : account.Get<Letters>().m_list) {
    if (engine::ToLong(letter->sn) > last) newer.push_back(letter);
  }
  answer.Set("m_list", newer);
}
RULE(CheckAccountLatestMail) {
  const auto last = engine::ToLong(ask.Text("last_sn"));
  answer.code = std::ranges::any_of(account.Get<Letters>().m_list,
                                    [&](const auto& letter) { return engine::ToLong(letter->sn) > last; });
}

RULE(ConfirmGetRewardFromMailHandler) {
  const auto& sn = ask.Text("mail_sn");
  if (sn != "0") return Collect(account, Find(account, sn, "ERR_MAIL_GONE"));
  const auto letters = *account.Get<Letters>().m_list;
  for (const auto& letter : letters) {
    if (HasGift(*letter)) Collect(account, letter);
  }
}
RULE(DeleteMailHandler) {
  const auto letter = Find(account, ask.Text("sn"), "ERR_NOT_FOUND");
  Need(letter->lock_flag < 1 || letter->mail_tag == MAIL_TYPE::GRAB_ARTIFACT, "ERR_NOT_ALLOWED");
  Drop(account, letter);
}

RULE(SendMailHandler) {
  const auto& guid = ask.Text("to_guid");
  ask.Text("mail_subject");
  ask.Text("mail_content");
  Need(IsFriend(account, guid), "ERR_NOT_FOUND");
  account.Get<Waiting>().letters.push_back(guid);
}

// Every login begins with this question.
RULE(CheckSystemMailScheduleHandler) {
  auto& waiting = account.Get<Waiting>();
  for (const auto& guid : std::exchange(waiting.letters, {})) {
    DeliverFrom(account, Somebody(account, guid),
                {.mail_tag = MAIL_TYPE::FRIEND_MAIL,
                 .mail_subject = "Your letter",
                 .mail_content = "It came, and it was read aloud.[br]The goose has questions. Come by when you can."});
  }
  for (const auto& guid : std::exchange(waiting.friends, {})) {
    if (HasRoom(account)) AddFriend(account, guid);
  }
}

// Somebody new would like to know the player, once a day.
DAILY(Letters) {
  const auto sender = MakePlayer(500 + account.Day() % 100, account.team_level());
  if (IsFriend(account, sender.guid)) return;
  DeliverFrom(account, sender, {.mail_tag = MAIL_TYPE::AKS_FRIEND, .mail_subject = "<MAIL_28_SUBJECT>"});
}

// ---- Friends and enemies

static void SendPerson(Account& account, Answer& answer, const std::string& guid) {
  answer.Set("m_friend", AsFriend(Somebody(account, guid), account.Today()));
}
RULE(GetAccountFriendsDataHandler) {
  const auto& friends = account.Get<Friends>().m_friends;
  for (const auto& person : friends) {
    person->mission_order = ErrandOf(account, person->main_sn_1);
    person->mission_state = person->mission_order > 0;
  }
  if (friends) answer.Set("m_friends", friends);
}
RULE(SearchFriendHandler) { SendPerson(account, answer, ask.Text("friend_guid")); }
RULE(RandomSearchFriendHandler) {
  for (int tries = 0; tries < 50; ++tries) {
    const auto guid = MakePlayer(account.Draw(0, 400), 1).guid;
    if (!IsFriend(account, guid)) return SendPerson(account, answer, guid);
  }
}

RULE(AskAddFriendHandler) {
  const auto guid = Somebody(account, ask.Text("friend_guid")).guid;
  Need(!IsFriend(account, guid), "ERR_ALREADY_DONE");
  auto& friends = account.Get<Waiting>().friends;
  if (std::ranges::find(friends, guid) == friends.end()) friends.push_back(guid);
}
RULE(ConfirmAskAddFriendHandler) {
  const auto letter = Find(account, ask.Text("mail_sn"), "ERR_NOT_FOUND");
  Need(letter->mail_tag == MAIL_TYPE::AKS_FRIEND && letter->sender_guid == ask.Text("friend_guid"), "ERR_NOT_FOUND");
  if (ask.Number("answer_flag", 0, 1) == 1) AddFriend(account, letter->sender_guid);
  Drop(account, letter);
}
RULE(DelFriendHandler) {
  const auto& guid = ask.Text("friend_guid");
  Need(IsFriend(account, guid), "ERR_NOT_FOUND");
  std::erase_if(*account.Get<Friends>().m_friends, [&](const auto& person) { return person->friend_guid == guid; });
}

RULE(AddHatredHandler) {
  auto person = AsFriend(Somebody(account, ask.Text("hatred_guid")), account.Today());
  std::swap(person.hatred_guid, person.friend_guid);
  auto& enemies = account.Get<Enemies>().m_hatreds;
  Need(!Knows(enemies, &t_account_friends_info::hatred_guid, person.hatred_guid), "ERR_ALREADY_DONE");
  enemies.push_back(MakeRow(person));
  // Nobody is both.
  if (const auto& friends = account.Get<Friends>().m_friends) {
    std::erase_if(*friends, [&](const auto& one) { return one->friend_guid == person.hatred_guid; });
  }
}
RULE(DelHatredHandler) {
  const auto& guid = ask.Text("hatred_guid");
  auto& enemies = account.Get<Enemies>().m_hatreds;
  Need(Knows(enemies, &t_account_friends_info::hatred_guid, guid), "ERR_NOT_FOUND");
  std::erase_if(*enemies, [&](const auto& person) { return person->hatred_guid == guid; });
}

// ---- Rankings: the player stands among others who are a little better or worse

RULE(GetRankingDataHandler) {
  enum { kTeamLevel = 1, kFightPoints, kTowerLayer, kForceFeat, kBossDamage };
  const int table = ask.Number("table_id", kTeamLevel, kBossDamage);
  const auto points = [table](int level, int might) {
    switch (table) {
      case kTeamLevel:
        return level;
      case kFightPoints:
        return might;
      case kTowerLayer:
        return std::max(level * 3 / 10, 1);  // of thirty
      case kForceFeat:
        return level * 120;
      default:
        return might * 25;  // what a team does to it in two minutes
    }
  };
  const auto& team = account.Team(TEAM_TYPE::STAGE_TEAM);
  const int own = table == kBossDamage   ? account.Get<BossDamage>().today
                  : table == kForceFeat  ? OwnMerit(account)
                  : table == kTowerLayer ? Counted(account, kBestFloor)
                                         : points(account.team_level(), MightOf(account, TEAM_TYPE::STAGE_TEAM));
  std::vector<t_ranking_groupdata> players;
  for (int i = 0; i < 10; ++i) {
    const auto player = MakePlayer(table * 10 + i, std::clamp(account.team_level() + 6 - i, 1, 99));
    players.push_back({.guid = player.guid,
                       .force_id = 1 + i % 3,
                       .points = points(player.heroes[0]->level, player.team.fight_points),
                       .team_level = player.heroes[0]->level,
                       .username = player.username,
                       .cid = player.heroes[0]->cid});
  }
  t_ranking_mydata mine{.guid = account.guid(), .points = own, .ranking = -1};  // who has nothing has no place
  if (own > 0 && !team.HasNoLeader()) {
    players.push_back({.guid = account.guid(),
                       .points = own,
                       .team_level = account.team_level(),
                       .username = account.Get<Life>().username,
                       .cid = account.Hero(team.main_sn_1).cid});
  }
  std::ranges::stable_sort(players, std::greater(), &t_ranking_groupdata::points);
  Rows<t_ranking_groupdata> rows;
  for (auto& player : players) {
    player.ranking = static_cast<int>(&player - players.data()) + 1;
    if (player.guid == account.guid()) mine.ranking = player.ranking;
    if (player.ranking <= 10) rows.push_back(MakeRow(player));
  }
  answer.Set("top10", rows);
  answer.Set("mydata", mine);
}

}  // namespace peer
