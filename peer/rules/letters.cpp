// Letters, friends, enemies and rankings.
#include "peer/rules/letters.h"

#include "engine/formats/Text.h"
#include "game/data/records/arenas.h"
#include "game/data/records/social.h"
#include "peer/Players.h"
#include "peer/Tables.h"
#include "peer/rules/errands.h"
#include "peer/rules/fights.h"
#include "peer/rules/forces.h"
#include "peer/rules/missions.h"
#include "peer/rules/teams.h"
#include "peer/rules/tower.h"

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
  // The rows have the same type as those of friends, but here the person is named by hatred_guid.
  // That is why Renew and Knows are told which field to use.
  FIELD(Rows<t_account_friends_info>, m_hatreds);
};
// Whom the player has written to or asked to be friends. They answer after some minutes, or before his next login.
struct Waiting {
  RECORD(Waiting)
  FIELD(std::vector<std::string>, letters);
  FIELD(std::vector<std::string>, friends);
  // One clock for both lists, restarted by each call of Await.
  FIELD(long, since);
};

struct Post {
  RECORD(Post)
  FIELD(int, last_chapter);  // after which somebody has written
};

// The member pointer picks the list, letters or friends. Even for somebody who waits already the
// clock starts anew: after a letter at second 0 and a request at second 200, the regular check
// answers both from second 440 on.
void Await(Account& account, std::vector<std::string> Waiting::*answers, const std::string& guid) {
  auto& waiting = account.Get<Waiting>();
  auto& people = waiting.*answers;
  if (std::ranges::find(people, guid) == people.end()) people.push_back(guid);  // one answer each
  waiting.since = account.Now();
}

// As they are now.
void Renew(Account& account, const Rows<t_account_friends_info>& people, std::string t_account_friends_info::*guid) {
  for (auto& person : people) {
    auto now = AsFriend(account, Person(account, (*person).*guid));
    // AsFriend puts the guid into friend_guid, and the swap moves it to the field this list goes
    // by. For friends both are the same field and nothing changes.
    std::swap(now.friend_guid, now.*guid);
    // The row is replaced in its place, so the order and length of the list stay as they were.
    person = MakeRow(now);
  }
}

bool Knows(const Rows<t_account_friends_info>& people, std::string t_account_friends_info::*guid,
           const std::string& wanted) {
  return std::ranges::any_of(people, [&](const auto& person) { return (*person).*guid == wanted; });
}

const Table<t_package_reward_data> kParcels("GetMarketShopDataHandler", "package_reward_data_rows");
// From whom the player hears when he is through with a chapter, the first one first.
const Table<t_account_mail_info> kAfterChapters("GetAccountMailListHandler.after_chapters", "m_list");

void SendAfterChapter(Account& account, int chapter) {
  auto& sent = account.Get<Post>().last_chapter;
  // The maximum keeps the mark from falling when an earlier chapter is finished after a later one.
  sent = std::max(sent, chapter);
  // Rows count from 0, chapters from 1. Callers must pass only chapters that have a row. Deliver
  // works on its own copy, so the table keeps its text.
  Deliver(account, kAfterChapters.rows().at(chapter - 1));
}

}  // namespace

bool IsFriend(Account& account, const std::string& guid) {
  return Knows(account.Get<Friends>().m_friends, &t_account_friends_info::friend_guid, guid);
}
int CountFriends(Account& account) { return static_cast<int>(account.Get<Friends>().m_friends.size()); }
// A friend lends the hero in main_sn_1, and the stored rows are compared, which are as fresh as
// the last renewal.
bool IsLentByAFriend(Account& account, const std::string& hero_sn) {
  return Knows(account.Get<Friends>().m_friends, &t_account_friends_info::main_sn_1, hero_sn);
}

Rows<t_account_friends_info> FriendsOf(Account& account) {
  const auto& friends = account.Get<Friends>().m_friends;
  // This renews the rows kept in the account, not just those handed out, so later calls of
  // IsLentByAFriend see the new heroes too.
  Renew(account, friends, &t_account_friends_info::friend_guid);
  return friends;
}

namespace {

bool HasRoom(Account& account) {
  const auto& friends = account.Get<Friends>().m_friends;
  return static_cast<int>(friends.size()) < account.Amount("friends_cnt_max");
}
void AddFriend(Account& account, const std::string& guid) {
  const auto person = AsFriend(account, Person(account, guid));
  // Asked before the room, so that adding a friend again does nothing, even when the list is full.
  if (IsFriend(account, person.friend_guid)) return;
  Need(HasRoom(account), "ERR_LIMIT_REACHED");
  account.Get<Friends>().m_friends.push_back(MakeRow(person));
}

}  // namespace

// Sets the serial and the time itself, whatever the caller filled in. The client asks for serials
// above the last one it knows, so a letter must have a new and higher one to be noticed.
void Deliver(Account& account, t_account_mail_info letter) {
  letter.sn = account.NewSerial();
  letter.mail_time = account.Today();
  account.Get<Letters>().m_list.push_back(MakeRow(letter));
}

void DeliverParcel(Account& account, int package_id) {
  Deliver(account,
          {.mail_tag = MAIL_TYPE::REWARD_SYSTEM, .mail_subject = "<MAIL_24_SUBJECT>", .package_id = package_id});
}

void Postpone(Account& account, long seconds) {
  for (const auto& letter : account.Get<Letters>().m_list) {
    // Times are kept as text, so each is turned into seconds, moved and written back. Negative
    // seconds move the letters into the past.
    letter->mail_time = Account::TimeText(Account::Time(letter->mail_time) + seconds);
  }
}

namespace {

// The sender needs at least one hero, because the first one goes into sender_info as JSON text.
void DeliverFrom(Account& account, const Player& sender, t_account_mail_info letter) {
  const auto& hero = *sender.heroes[0];
  letter.sender_guid = sender.guid;
  letter.sender_username = sender.username;
  // A friend's letter shows his name first, as in "Mira · <MAIL_29_SUBJECT>". HasLetter therefore
  // compares only the end of the subject.
  if (letter.mail_tag == MAIL_TYPE::FRIEND_MAIL) letter.mail_subject = sender.username + " · " + letter.mail_subject;
  letter.sender_info =
      engine::WriteJson(t_sender_info{sender.guid, hero.cid, hero.rank, hero.star, hero.level, hero.strengthen});
  Deliver(account, letter);
}

Row<t_account_mail_info> Find(Account& account, const std::string& sn) {  // none for one that is gone
  for (const auto& letter : account.Get<Letters>().m_list) {
    if (letter->sn == sn) return letter;
  }
  return nullptr;
}
bool HasLetter(Account& account, const std::string& subject) {
  return std::ranges::any_of(account.Get<Letters>().m_list,
                             [&](const auto& letter) { return letter->mail_subject.ends_with(subject); });
}
void Drop(Account& account, const Row<t_account_mail_info>& letter) {
  std::erase(*account.Get<Letters>().m_list, letter);
}

bool HasGift(const t_account_mail_info& letter) { return letter.package_id > 0 || letter.extra_num > 0; }
// Only loose goods are measured against the player's limit. A letter with a package is not held
// back here.
bool WouldBeLost(Account& account, const t_account_mail_info& letter) {
  return letter.package_id < 1 && account.IsFull(letter.extra_type);
}
void Collect(Account& account, const Row<t_account_mail_info>& letter) {
  // Letters of these two kinds carry the content of their package with them, so it is read from
  // the letter and not looked up by package_id.
  const bool own = letter->mail_tag == MAIL_TYPE::REWARD_RECOUP || letter->mail_tag == MAIL_TYPE::BACKEND_REWARD;
  if (letter->package_id < 1) {
    account.Reward(letter->extra_type, letter->extra_id, letter->extra_num);
  } else if (own) {
    for (const auto& gift : letter->ConvertPackageInfo()) {
      account.Reward(gift->_type, gift->_item_id, gift->_amount, gift->_cid);
    }
  } else if (letter->mail_tag == MAIL_TYPE::REWARD_FORCE_MISSION) {
    for (const auto* thanks : kParcels.All(&t_package_reward_data::_id, letter->package_id)) {
      // extra_rank decides the percentage. Of an amount of 15 at 50 percent 7 remain, since the
      // division drops the rest.
      const int amount = thanks->_amount * PercentOf(letter->extra_rank) / 100;
      account.Reward(thanks->_type, thanks->_item_id, amount, thanks->_cid);
    }
  } else {
    account.Reward(MARKET_COST_TYPE::PACKAGE, letter->package_id, 1);
  }
  account.Log("delete-mail", "", letter->sn);
  // Dropping the letter is what keeps its gift from being collected a second time.
  Drop(account, letter);
}

}  // namespace

// ---- Letters

RULE(GetAccountMailListHandler) {
  const auto last = engine::ToLong(ask.Text("last_sn"));
  // A plain Rows may hold no list at all, which the friends rule tests for. Starting from an empty
  // vector lets the answer carry an empty list when nothing is new.
  Rows<t_account_mail_info> newer = std::vector<Row<t_account_mail_info>>();
  for (const auto& letter : account.Get<Letters>().m_list) {
    // Compared as numbers, because as text "10" would come before "9".
    if (engine::ToLong(letter->sn) > last) newer.push_back(letter);
  }
  answer.Set("m_list", newer);
}

RULE(ConfirmGetRewardFromMailHandler) {
  const auto& sn = ask.Text("mail_sn");
  // A serial of "0" asks for the gifts of all letters at once, handled further down.
  if (sn != "0") {
    const auto letter = Find(account, sn);
    Need(bool(letter), "ERR_MAIL_GONE");
    Need(!WouldBeLost(account, *letter), "ERR_PURSE_FULL");
    return Collect(account, letter);
  }
  // A copy, because Collect drops letters from the real list while this loop runs, which would
  // break an iteration over it.
  const auto letters = *account.Get<Letters>().m_list;
  int collected = 0, left = 0;
  for (const auto& letter : letters) {
    if (!HasGift(*letter)) continue;
    // Asked afresh for each letter, since the gifts collected before may have filled the purse
    // meanwhile.
    if (WouldBeLost(account, *letter)) {
      ++left;
    } else {
      Collect(account, letter);
      ++collected;
    }
  }
  // Refused only if nothing at all could be taken: 0 collected and 2 left is an error, 3 collected
  // and 2 left is not, and neither is having no gifts.
  Need(collected > 0 || left == 0, "ERR_PURSE_FULL");
}
// Of what is gone already the game has only not heard.
RULE(DeleteMailHandler) {
  const auto letter = Find(account, ask.Text("sn"));
  if (!letter) return;
  Need(letter->lock_flag < 1 || letter->mail_tag == MAIL_TYPE::GRAB_ARTIFACT, "ERR_NOT_ALLOWED");
  Drop(account, letter);
}

RULE(SendMailHandler) {
  const auto& guid = ask.Text("to_guid");
  // Subject and text are asked for but not kept. What comes back depends only on the friend and
  // the day.
  ask.Text("mail_subject");
  ask.Text("mail_content");
  Need(IsFriend(account, guid), "ERR_NOT_FOUND");
  Await(account, &Waiting::letters, guid);
}

static void AnswerLetters(Account& account) {
  constexpr std::array kSubjects{"<MAIL_29_SUBJECT>", "<MAIL_30_SUBJECT>", "<MAIL_31_SUBJECT>", "<MAIL_32_SUBJECT>"};
  constexpr std::array kTexts{"<MAIL_29_TEXT>", "<MAIL_30_TEXT>", "<MAIL_31_TEXT>", "<MAIL_32_TEXT>"};
  auto& waiting = account.Get<Waiting>();
  // The exchange empties the list before the first answer is written, so nobody is answered twice.
  for (const auto& guid : std::exchange(waiting.letters, {})) {
    const auto writer = Person(account, guid);
    // Both arrays must stay equally long, as one index serves them. Person 6 on day 3 gives 9 % 4
    // = 1, the second pair, and the next day the same person takes the third.
    const std::size_t mood = (NumberOf(guid) + account.Day()) % kTexts.size();
    DeliverFrom(account, writer,
                {.mail_tag = MAIL_TYPE::FRIEND_MAIL, .mail_subject = kSubjects[mood], .mail_content = kTexts[mood]});
  }
  for (const auto& guid : std::exchange(waiting.friends, {})) {
    // Without room the request lapses silently. Asking here keeps AddFriend from refusing halfway,
    // when the remaining names are already off the list.
    if (!HasRoom(account)) continue;
    // Comes before the check for the letter, so the friendship holds even if no further letter is
    // sent.
    AddFriend(account, guid);
    constexpr auto kYes = "<MAIL_33_SUBJECT>";
    if (HasLetter(account, kYes)) continue;  // one on the table is enough
    DeliverFrom(account, Person(account, guid),
                {.mail_tag = MAIL_TYPE::FRIEND_MAIL, .mail_subject = kYes, .mail_content = "<MAIL_33_TEXT>"});
  }
}
// Every login begins with this question.
RULE(CheckSystemMailScheduleHandler) { AnswerLetters(account); }

// The client asks this again and again.
RULE(CheckAccountLatestMail) {
  constexpr long kThinking = 240;
  // Answers are due four minutes after the last call of Await. The login rule calls AnswerLetters
  // without this wait.
  if (account.Now() >= account.Get<Waiting>().since + kThinking) AnswerLetters(account);
  const auto last = engine::ToLong(ask.Text("last_sn"));
  // The code is 1 if a letter newer than last_sn lies there, otherwise 0.
  answer.code = std::ranges::any_of(account.Get<Letters>().m_list,
                                    [&](const auto& letter) { return engine::ToLong(letter->sn) > last; });
}

// In the first week a letter a day speaks of tomorrow's welcome gift. Now and then, who was there to help would like to
// be a friend.
DAILY(Letters) {
  constexpr int kFirst = 2;  // the first day's letter lies there from the beginning
  constexpr std::array kSubjects{"<MAIL_10_SUBJECT>", "<MAIL_12_SUBJECT>", "<MAIL_40_SUBJECT>", "<MAIL_41_SUBJECT>",
                                 "<MAIL_42_SUBJECT>"};
  constexpr std::array kTexts{"<MAIL_10_TEXT>", "<MAIL_12_TEXT>", "<MAIL_40_TEXT>", "<MAIL_41_TEXT>", "<MAIL_42_TEXT>"};
  const int day = account.Get<AccountData>().account_info_row->login_days;
  // Login day 2 gives index 0 and day 6 index 4. Day 1 gives -1 and day 7 gives 5, both outside
  // the arrays, so no letter is sent.
  const int letter = day - kFirst;
  if (letter >= 0 && letter < std::ssize(kTexts) && !HasLetter(account, kSubjects[letter])) {
    Deliver(account,
            {.mail_tag = MAIL_TYPE::SYSTEM_POST, .mail_subject = kSubjects[letter], .mail_content = kTexts[letter]});
  }
  // The letters after the last chapters are younger than some players' wins.
  for (const int chapter : {9, 10}) {
    const auto boss = account.StageLog(chapter, 6, 1);
    // Chapter 9 must come before 10: sending for 10 first would lift last_chapter to 10, and the
    // letter for 9 would never follow.
    if (boss && boss->win_times > 0 && account.Get<Post>().last_chapter < chapter) SendAfterChapter(account, chapter);
  }
  // Goes on at login days 2, 5, 8 and so on. Whatever should happen daily has to stand above this
  // line.
  if (day % 3 != 2) return;
  // The day of the account picks the person, three numbers further each day: day 5 gives 12 and
  // day 6 gives 15, wrapped at kPeople.
  const auto sender = Person(account, (account.Day() - 1) * 3 % kPeople);
  if (IsFriend(account, sender.guid) || !HasRoom(account)) return;
  constexpr long kWeek = 7 * 86400;
  // This is only an offer. The friendship begins when ConfirmAskAddFriendHandler gets a yes, and
  // the letter carries an end one week from now.
  DeliverFrom(account, sender,
              {.mail_tag = MAIL_TYPE::AKS_FRIEND,
               .mail_subject = "<MAIL_28_SUBJECT>",
               .delete_time = Account::TimeText(account.Now() + kWeek)});
}

void WriteAfterChapter(Account& account, const t_stage_data& stage) {
  const int chapter = stage.chapter_id;
  // A stage is the last one if its chapter has no stage with the next number: after stage 6 none
  // with number 7.
  const bool last = !kStages.Find(&t_stage_data::chapter_id, chapter, &t_stage_data::stage_id, stage.stage_id + 1);
  // Only rank_id 1 counts, and chapters beyond the table's rows are passed over because
  // SendAfterChapter needs a row.
  if (last && stage.rank_id == 1 && chapter <= std::ssize(kAfterChapters.rows())) SendAfterChapter(account, chapter);
}

void ThankForHelp(Account& account) {
  constexpr auto kSubject = "<MAIL_34_SUBJECT>";
  if (HasLetter(account, kSubject)) return;  // one on the table is enough
  Deliver(account, {.mail_tag = MAIL_TYPE::SYSTEM_POST, .mail_subject = kSubject, .mail_content = "<MAIL_34_TEXT>"});
}

// ---- Friends and enemies

static void SendPerson(Account& account, Answer& answer, const std::string& guid) {
  // The player may look at himself too. His entry is then built from his stage team instead of
  // through Person.
  const bool own = guid == account.guid();
  answer.Set("m_friend", AsFriend(account, own ? Self(account, TEAM_TYPE::STAGE_TEAM) : Person(account, guid)));
}
RULE(GetAccountFriendsDataHandler) {
  const auto friends = FriendsOf(account);
  for (const auto& person : friends) {
    person->mission_order = ErrandOf(account, person->main_sn_1);
    // Becomes 1 if the friend's hero has an errand and 0 if not.
    person->mission_state = person->mission_order > 0;
  }
  if (friends) answer.Set("m_friends", friends);
}
RULE(SearchFriendHandler) { SendPerson(account, answer, ask.Text("friend_guid")); }
RULE(RandomSearchFriendHandler) {
  // Gives up after 50 draws, so somebody who is friends with nearly everyone may get an answer
  // without m_friend.
  for (int tries = 0; tries < 50; ++tries) {
    const auto guid = Person(account, account.Draw(0, kPeople)).guid;
    if (!IsFriend(account, guid)) return SendPerson(account, answer, guid);
  }
}

RULE(AskAddFriendHandler) {
  const auto guid = Person(account, ask.Text("friend_guid")).guid;
  if (IsFriend(account, guid)) return;  // since some minutes ago, and the game has not heard of it
  Await(account, &Waiting::friends, guid);
}
RULE(ConfirmAskAddFriendHandler) {
  const auto letter = Find(account, ask.Text("mail_sn"));
  if (!letter) return;
  Need(letter->mail_tag == MAIL_TYPE::AKS_FRIEND && letter->sender_guid == ask.Text("friend_guid"), "ERR_NOT_FOUND");
  // With a full list AddFriend refuses before the letter is dropped, so the offer stays and can be
  // accepted later. A no just drops it.
  if (ask.Number("answer_flag", 0, 1) == 1) AddFriend(account, letter->sender_guid);
  Drop(account, letter);
}
RULE(DelFriendHandler) {
  const auto& guid = ask.Text("friend_guid");
  Need(IsFriend(account, guid), "ERR_NOT_FOUND");
  // IsFriend has found an entry, so there surely is a list to erase from.
  std::erase_if(*account.Get<Friends>().m_friends, [&](const auto& person) { return person->friend_guid == guid; });
}

RULE(AddHatredHandler) {
  auto person = AsFriend(account, Person(account, ask.Text("hatred_guid")));
  // AsFriend names the person in friend_guid, but this list goes by hatred_guid.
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

RULE(GetAccountHatredsDataHandler) {
  const auto& enemies = account.Get<Enemies>().m_hatreds;
  Renew(account, enemies, &t_account_friends_info::hatred_guid);
  if (enemies) answer.Set("m_hatreds", enemies);
}

// ---- Rankings: the player stands among the whole town

RULE(GetRankingDataHandler) {
  // Numbered like table_id, from 1 to 5. A new table needs a value here, a case in points and a
  // branch in own.
  enum { kTeamLevel = 1, kFightPoints, kTowerLayer, kForceFeat, kBossDamage };
  const int table = ask.Number("table_id", kTeamLevel, kBossDamage);
  const auto points = [&](const Player& player) {
    const int might = player.team.fight_points;
    switch (table) {
      case kTeamLevel:
        return player.level;
      case kFightPoints:
        return might;
      case kTowerLayer:
        return FloorOf(player);
      case kForceFeat:
        return MeritOf(account, player);
      default:  // what a team does to it in two minutes: 20 to 40 times its might, as few have a good day
        // Luck runs from 0 to 30 and changes daily. Person 4 on day 5 gets 33 % 31 = 2, so a might
        // of 1000 makes 1000 * 904 / 45 = 20088. Luck 30 gives 1800 / 45 = 40 times the might, and
        // the square keeps high values rare.
        const int luck = (NumberOf(player.guid) * 7 + account.Day()) % 31;
        return might * (900 + luck * luck) / 45;
    }
  };
  std::vector<t_ranking_groupdata> players;
  for (int number = 0; number < kPeople; ++number) {
    const auto player = Person(account, number);
    players.push_back({.guid = player.guid,
                       .force_id = player.force,
                       .points = points(player),
                       .team_level = player.level,
                       .username = player.username,
                       .cid = player.heroes[0]->cid});
  }
  const auto& team = account.Team(TEAM_TYPE::STAGE_TEAM);
  // The same five tables as in points, but read from the account, as the player is not one of the
  // generated people.
  const int own = table == kTeamLevel     ? account.team_level()
                  : table == kFightPoints ? MightOf(account, TEAM_TYPE::STAGE_TEAM)
                  : table == kTowerLayer  ? Counted(account, kBestFloor)
                  : table == kForceFeat   ? OwnMerit(account)
                                          : account.Get<BossDamage>().today;
  // The ranking stays -1 unless the player is found in the sorted list below.
  t_ranking_mydata mine{.guid = account.guid(), .points = own, .ranking = -1};
  // Without a leader there is no hero to show, so the player is not listed. His points are still
  // sent in mydata.
  if (!team.HasNoLeader()) {
    const auto& force = account.Get<Force>().force_data;
    players.push_back({.guid = account.guid(),
                       .force_id = force ? force->force_id : 0,
                       .points = own,
                       .team_level = account.team_level(),
                       .username = account.Get<Life>().username,
                       .cid = account.Hero(team.main_sn_1).cid});
  }
  std::erase_if(players, [](const auto& player) { return player.points < 1; });  // who has nothing has no place
  // Stable, so equal points keep their order. The player was added last and stands behind people
  // with the same points.
  std::ranges::stable_sort(players, std::greater(), &t_ranking_groupdata::points);
  Rows<t_ranking_groupdata> rows;
  for (auto& player : players) {
    // The place comes from the position in the vector, so the loop must go by reference. Equal
    // points still get different places.
    player.ranking = static_cast<int>(&player - players.data()) + 1;
    if (player.guid == account.guid()) mine.ranking = player.ranking;
    // The player's place is noted before this cut, so he learns that he is, say, 57th although
    // only ten rows are sent.
    if (player.ranking <= 10) rows.push_back(MakeRow(player));
  }
  answer.Set("top10", rows);
  answer.Set("mydata", mine);
}

}  // namespace peer
