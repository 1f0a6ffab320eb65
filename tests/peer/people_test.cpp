// Those who live in the town: each is one person, wherever he is met, and does as people do.
#include "game/data/records/arenas.h"
#include "peer/GameServer.h"
#include "peer/Players.h"
#include "peer/rules/arena.h"
#include "peer/rules/forces.h"
#include "peer/rules/letters.h"
#include "peer/rules/revenge.h"
#include "peer/rules/teams.h"
#include "tests/app/App.h"

namespace {

using Json::Value;

// The tests play against a town of their own that starts from the "middle" state. They send
// requests as the game would, and between requests they change the account directly to set the
// clock, the stock or the levels. The account is a reference into the town, so such changes count
// for the next request.
class People : public App {
 protected:
  peer::GameServer town{"middle"};
  peer::Account& account = town.account;

  // Sends JSON text and reads the answer back. A negative err_code fails the test without stopping
  // it, and a missing one reads as -1000 and fails too. Tests that expect a refusal therefore call
  // town.Answer themselves.
  Value Ask(const char* operation, const std::string& request = "{}") {
    const auto answer = ReadJson<Value>(town.Answer(operation, ReadJson<Value>(request)));
    EXPECT_GE(answer["err_code"].Int(-1000), 0) << operation;
    return answer;
  }
  // Moving the clock is not enough: the day is counted by the login, so both steps belong together
  // and in this order.
  void NextMorning() {
    account.Pass(86400);
    Ask("HelloWorldHandler");
  }
  int Place() { return Ask("PVPB_GetMyData_Handler")["data"]["pvp_ranking"].Int(); }
  // The account beats the first of those whom the arena offers.
  void ClimbInTheArena() {
    const auto rival = Ask("PVPB_GetMyOpponent_Handler", R"({"refresh":1})")["match_opponents_data"][0]["guid"].Text();
    Fight(rival, "0");
  }
  // Plays one fight that the account wins. The shared part of the request is left without its
  // closing brace so that each of the two requests can end it in its own way. The key handed out
  // with the rival's data has to come back with the result. A revenge of "0" means an ordinary
  // fight; otherwise it is the sn of the letter being answered.
  void Fight(const std::string& rival, const std::string& revenge) {
    const std::string whom = R"({"opponent_guid":")" + rival + R"(","revenge":")" + revenge + "\"";
    const auto key = Ask("PVPB_GetOpponentCharData_Handler", whom + "}")["stage_key"];
    Ask("PVPB_SaveMatchResult_Handler", whom + R"(,"match_result":1,"stage_key":")" + key.Text() + "\"}");
  }
  // Gives the senders of the letters with this mail_tag, one entry for each letter, so the size
  // also tells how many attacks there were. The tests use 0 for the arena and 2 for stolen
  // corners.
  std::vector<std::string> Attackers(int kind) {
    std::vector<std::string> attackers;
    const auto letters = Ask("GetAccountRevengeMailListHandler", R"({"last_sns":["0","0","0"]})")["m_list"];
    for (const auto& letter : letters.list()) {
      if (letter["mail_tag"].Int() == kind) attackers.push_back(letter["sender_guid"].Text());
    }
    return attackers;
  }
};

TEST_F(People, AreTheSameOnEveryScreenAndGrowOvernight) {
  const std::string first = "200100";  // the arena's first place, and a seat in his house
  account.Get<peer::AccountData>().account_level->team_level = 30;
  int last = 0;
  // On each of three days the level is read once by search and must then be the same in the arena,
  // the house and the street. It must also be higher than the day before; as last begins at 0, the
  // first day only asks for a level above zero.
  for (int day = 0; day < 3; ++day) {
    const auto person = Ask("SearchFriendHandler", R"({"friend_guid":")" + first + "\"}")["m_friend"];
    const int level = std::stoi(person["level"].Text());
    EXPECT_GT(level, last);
    last = level;
    const auto expect = [&](const char* where, const Value& row, const char* level_member) {
      SCOPED_TRACE(where);
      EXPECT_EQ(row["username"].Text(), person["username"].Text());
      EXPECT_EQ(row["cid"].Text(), person["cid"].Text());
      // Some answers give the level as text and others as a number, so both are read.
      EXPECT_EQ(row[level_member].IsText() ? std::stoi(row[level_member].Text()) : row[level_member].Int(), level);
    };
    const auto among = [&](const Value& rows) {
      const auto row = std::ranges::find_if(rows.list(), [&](const auto& one) { return one["guid"].Text() == first; });
      // Whoever is not in the list becomes an empty value, so the comparisons have something to
      // read instead of the end of the list.
      return row == rows.list().end() ? Value() : *row;
    };
    expect("arena", among(Ask("PVPB_GetGroupData_Handler")["top10"]), "team_lv");
    Ask("GetAccountForceDataHandler");
    // The player is put into house 2 by hand, for the ranking is looked at from there.
    account.Get<peer::Force>().force_data = MakeRow(t_account_force{.guid = account.guid(), .force_id = 2});
    expect("house", among(Ask("GetForceRankingHandler")["data_rows"]), "team_level");
    expect("street", Ask("GetLeaderInfoHandler", R"({"guid_sns":["200100"]})")["all_data"][0], "level");
    account.Get<peer::AccountData>().account_level->team_level += 2;
    NextMorning();
  }
}

TEST_F(People, AreNobodyElse) {
  const auto name_of = [&](const std::string& guid) {
    return Ask("SearchFriendHandler", R"({"friend_guid":")" + guid + "\"}")["m_friend"]["username"].Text();
  };
  const auto name = name_of("200042");
  // The player takes the name that 200042 bears. He keeps it, and the other must from then on be
  // found under a different one.
  account.Get<peer::Life>().username = name;
  EXPECT_EQ(name_of(account.guid()), name);
  EXPECT_NE(name_of("200042"), name);
}

TEST_F(People, ComeAlongOnceTheyAreFriends) {
  Ask("AskAddFriendHandler", R"({"friend_guid":"200042"})");
  // He does not accept at once: ten minutes go by, and the mail check is the request after which
  // he counts as a friend.
  account.Pass(600);
  Ask("CheckAccountLatestMail", R"({"last_sn":"0"})");        // meanwhile he has made up his mind
  // Asking again for somebody who is a friend already must not be an error, which Ask checks.
  Ask("AskAddFriendHandler", R"({"friend_guid":"200042"})");  // so does each fight with him until the game knows
  NextMorning();
  const auto offered = Ask("PlayStageFriendHandler")["m_friends"];
  // Three are offered, the friend before the others, and his last login must lie within the past
  // 24 hours.
  ASSERT_EQ(offered.size(), 3u);
  EXPECT_EQ(offered[0]["friend_guid"].Text(), "200042");
  EXPECT_GT(peer::Account::Time(offered[0]["last_login_time"].Text()), account.Now() - 86400) << "he was there today";
}

TEST_F(People, WriteOnceAChapterIsOver) {
  const auto letters = [&] { return Ask("GetAccountMailListHandler", R"({"last_sn":"0"})")["m_list"].size(); };
  const auto win = [&](int stage) {
    // The town may have won this stage before. With the count at zero, the win that follows is a
    // first one.
    account.StageLog(1, stage, 1)->win_times = 0;
    const auto at = R"("chapter_id":1,"rank_id":1,"team_id":1,"stage_id":)" + std::to_string(stage);
    const auto key =
        Ask("PlayStageStartHandler", "{" + at + R"(,"friend_guid":"0","friend_main_char_sn":"0"})")["stage_key"];
    Ask("PlayStageEndHandler",
        "{" + at + R"(,"win":1,"stage_star":3,"tutorial_id":0,"stage_key":")" + key.Text() + "\"}");
  };
  const auto before = letters();
  // Stage 5 brings no letter and stage 6 brings exactly one, so it is the end of the chapter that
  // counts and not any win.
  win(5);
  EXPECT_EQ(letters(), before);
  win(6);
  EXPECT_EQ(letters(), before + 1);
}

TEST_F(People, WriteOnceToWhoWonBeforeTheyCouldWrite) {
  // The win is written straight into the account, so no fight is reported that could have sent the
  // letter. The morning has to make up for it.
  account.OpenStage(9, 6, 1).win_times = 1;
  const auto letters = [&] {
    NextMorning();
    const auto all = Ask("GetAccountMailListHandler", R"({"last_sn":"0"})")["m_list"];
    return std::ranges::count_if(all.list(),
                                 [](const auto& one) { return one["mail_subject"].Text() == "<MAIL_43_SUBJECT>"; });
  };
  // Each call lets a night pass. The second must still count one letter, or it would be sent again
  // every day.
  EXPECT_EQ(letters(), 1);
  EXPECT_EQ(letters(), 1);
}

TEST_F(People, KeepTheirPresentsUntilThereIsRoom) {
  const t_account_mail_info lunch{.mail_subject = "Lunch", .extra_type = MARKET_COST_TYPE::AP, .extra_num = 60};
  peer::Deliver(account, lunch);
  const auto sn = Ask("GetAccountMailListHandler", R"({"last_sn":"0"})")["m_list"].list().back()["sn"].Text();
  // Sets the breath first, so each call starts from a known amount, and returns the bare code
  // because refusals are expected here. An sn asks for one letter, "0" for whatever can be taken.
  const auto collect = [&](int breath, const std::string& which) {
    account.SetAmount("game_ap", breath);
    const Value request(Value::Members{{"mail_sn", which}});
    return ReadJson<Value>(town.Answer("ConfirmGetRewardFromMailHandler", request))["err_code"].Int();
  };
  EXPECT_EQ(collect(999, sn), -122);
  // Lunch does not fit at 999, but the other presents do, so the call succeeds and leaves lunch
  // lying. The same call again finds nothing it could take and is refused.
  EXPECT_GE(collect(999, "0"), 0);
  EXPECT_EQ(collect(999, "0"), -122) << "there is nothing else left";
  EXPECT_GE(collect(900, sn), 0);
  EXPECT_EQ(account.Amount("game_ap"), 960);
  for (int i = 0; i < 2; ++i) peer::Deliver(account, lunch);
  // At 950 the first of two lunches is taken and the second has to wait. The next call starts from
  // 800, finds the second and ends above 800. Had both gone at 950, nothing would be left and the
  // amount would stay at 800.
  EXPECT_GE(collect(950, "0"), 0);
  EXPECT_GE(collect(800, "0"), 0);
  EXPECT_GT(account.Amount("game_ap"), 800) << "there was room for the first one alone";
}

TEST_F(People, WriteWhatComesTomorrow) {
  const struct {
    const char *letter, *gift;
    int amount;
  } kPromises[]{{"<MAIL_01_SUBJECT>", "food_noodles", 1},
                {"<MAIL_10_SUBJECT>", "Ebox_close", 1},  // the keys, and the boxes that they open
                {"<MAIL_12_SUBJECT>", "cur_gold_leaf", 30},
                {"<MAIL_40_SUBJECT>", "cur_lessons", 125},
                {"<MAIL_41_SUBJECT>", "ticket_corner_5", 10}};
  // Hides the town of the fixture: the promises are for the first days of a new account.
  peer::GameServer town{"new"};
  const auto ask = [&](const char* operation) {
    return ReadJson<Value>(town.Answer(operation, Value::Members{{"last_sn", "0"}}));
  };
  // The list is read once, before the first login, and has to hold for all the days that follow.
  const auto gifts = ask("GetAccountDailyGiftHandler")["m_list"];
  for (std::size_t day = 0; day < std::size(kPromises); ++day) {
    const auto& promise = kPromises[day];
    SCOPED_TRACE(promise.letter);
    ask("HelloWorldHandler");
    const auto letters = ask("GetAccountMailListHandler")["m_list"];
    EXPECT_TRUE(std::ranges::any_of(letters.list(),
                                    [&](const auto& one) { return one["mail_subject"].Text() == promise.letter; }));
    // The letter that arrives today speaks of tomorrow's gift, hence day + 1: on the first day,
    // index 0, the letter is <MAIL_01_SUBJECT> and the gift is row 1, one food_noodles.
    EXPECT_EQ(gifts[day + 1]["reward_icon"].Text(), promise.gift);
    EXPECT_EQ(gifts[day + 1]["reward_resource_amount"].Int(), promise.amount);
    town.account.Pass(86400);
  }
}

TEST_F(People, TalkOfSomethingElseEachDay) {
  peer::GameServer town{"new"};
  const auto news = [&] { return ReadJson<Value>(town.Answer("GetNewsResponse", {}))["rows"][0]["sn"].Text(); };
  std::string yesterday;
  for (int day = 0; day < 30; ++day) {
    // Read before the login and again after it: the news must not change in between, yet must
    // differ from the day before. Since yesterday starts empty, the first day only asks for some
    // news.
    const auto today = news();
    EXPECT_NE(today, "");
    EXPECT_NE(today, yesterday);
    ReadJson<Value>(town.Answer("HelloWorldHandler", {}));
    EXPECT_EQ(news(), today) << "they come before the login, which counts the day";
    yesterday = today;
    town.account.Pass(86400);
  }
}

TEST_F(People, MakeNoNewsOfTomorrow) {
  EXPECT_EQ(Ask("RefreshMarqueeHandler", R"({"sn":0})")["rows"].size(), 3u);
  // Nothing can come after the largest 32-bit number, so the answer has to be empty and must not
  // start again from the beginning.
  EXPECT_EQ(Ask("RefreshMarqueeHandler", R"({"sn":2147483647})")["rows"].size(), 0u);
}

TEST_F(People, TakeAPlaceAndLoseItAgain) {
  for (int i = 0; i < 5; ++i) {
    // Refilled before each fight, so that five climbs are possible whatever the account had left.
    account.SetAmount("pvp_ap", 5);
    ClimbInTheArena();
  }
  const int before = Place();
  for (int day = 0; day < 3; ++day) NextMorning();
  const auto attackers = Attackers(0);
  // Three nights bring one attack, not one each. A greater number is a lower place, so the player
  // must have lost ground.
  ASSERT_EQ(attackers.size(), 1u);
  EXPECT_GT(Place(), before);
  const auto letters = Ask("GetAccountRevengeMailListHandler", R"({"last_sns":["0","0","0"]})")["m_list"];
  const auto& letter = letters[letters.size() - 1];
  // 200139 is named without a letter to avenge. This goes round Ask because the refusal, -118, is
  // what is wanted.
  const Value somebody = Value::Members{{"opponent_guid", "200139"}, {"revenge", "0"}};
  EXPECT_EQ(ReadJson<Value>(town.Answer("PVPB_GetOpponentCharData_Handler", somebody))["err_code"].Int(), -118)
      << "nobody may choose whom he likes";
  Ask("MailRevengedHandler", R"({"mail_type":0,"mail_sn":")" + letter["sn"].Text() + "\"}");
  // The sn of the last letter gives the right to this fight, and winning it must bring back
  // exactly the place held before the attack.
  Fight(attackers[0], letter["sn"].Text());
  EXPECT_EQ(Place(), before);
}

TEST_F(People, SeeHowStrongThePlayerIsToday) {
  // Only the first ten are in the table read below. Without this climb the player's own row would
  // not be found there.
  while (Place() > 10) {
    account.SetAmount("pvp_ap", 5);
    ClimbInTheArena();
  }
  // The stars are raised behind the server's back, after the climb. The table must therefore
  // reckon the might anew and not show what it was at the last fight.
  for (const auto& hero : account.Get<peer::Warehouse>().account_warehouse_char_rows) account.RaiseStar(*hero);
  const auto best = Ask("PVPB_GetGroupData_Handler")["top10"];
  const auto own = std::ranges::find(best.list(), account.guid(), [](const auto& row) { return row["guid"].Text(); });
  EXPECT_EQ((*own)["fight_points"].Text(), std::to_string(peer::MightOf(account, TEAM_TYPE::PVPB_TEAM)));
}

TEST_F(People, SpeakAsThePlayerReads) {
  // The last "uk" is there to see that the language can also change back.
  for (const auto* country : {"uk", "tw", "uk"}) {
    Ask("GetMultilanguageTable", R"({"country_id":")" + std::string(country) + "\"}");
    const auto talk =
        Ask("ChatroomGetMessageHandler", R"({"chatroom_id":11,"client_msg_sn":0,"client_sys_sn":0,"get_latest":1})");
    // The messages are packed twice: the member holds JSON text for a list of strings, and each
    // string is JSON again.
    for (const auto& line : ReadJson<std::vector<std::string>>(talk["messages_json"].Text())) {
      // In UTF-8 each byte of a character outside ASCII has its top bit set. The first byte thus
      // tells a Chinese line from an English one without knowing any of the words.
      EXPECT_EQ((ReadJson<Value>(line)["message"].Text()[0] & 0x80) != 0, country == std::string("tw")) << line;
    }
  }
}

TEST_F(People, ComeForCornersWhereNoDoorIsLocked) {
  int corner = 0;
  // All corners are taken away, and the last kind seen is kept as the one to be stolen later. The
  // check below makes sure that there was one.
  for (const auto& item : account.Get<peer::Warehouse>().account_warehouse_artifact_pieces_rows) {
    item->numbers = 0;
    corner = item->piece_id;
  }
  ASSERT_GT(corner, 0);
  const auto sleep = [&] {
    for (int day = 0; day < 3; ++day) NextMorning();
  };
  sleep();
  EXPECT_TRUE(Attackers(2).empty()) << "there was nothing to take";
  account.Give(corner, 2);
  // The door is locked anew before each of the three nights, and both corners must still be there
  // afterwards.
  for (int day = 0; day < 3; ++day) {
    peer::LockDoor(account, true);
    NextMorning();
  }
  EXPECT_EQ(account.Count(corner), 2);
  // The same number of nights with the door open costs one corner of the two, and one letter tells
  // of it.
  sleep();
  EXPECT_EQ(account.Count(corner), 1);
  EXPECT_EQ(Attackers(2).size(), 1u);
}

TEST_F(People, KeepTheirSeatsBesideTheGuestWhenHeLeaves) {
  account.SetClock("2024-01-03 09:00:00");  // his last day
  // Enough gold for the thirty draws that earn the fourth rank.
  account.Gain("game_gold", 20000);
  for (int i = 0; i < 3; ++i) Ask("EventLotteryDrawHandler", R"({"draw_box":8,"draw_count":10})");
  EXPECT_EQ(Ask("GetEventLotteryRankHandler")["my_record"]["rank"].Int(), 4);
  NextMorning();
  constexpr int kUpToTheTenth = 1131;
  const auto letters = Ask("GetAccountMailListHandler", R"({"last_sn":"0"})")["m_list"].list();
  // One night after the last day the prize for that rank has to be in the mail, once and not for
  // each draw.
  EXPECT_EQ(std::ranges::count(letters, kUpToTheTenth, [](const auto& one) { return one["package_id"].Int(); }), 1);
}

// This type belongs to this file alone and holds just the two members that the tests set. Both
// tests call Keep and Undo after setting it and before the next request.
struct BoardGame {
  RECORD(BoardGame)
  FIELD(Row<t_account_rich_records>, at);
  FIELD(int, question);
};
TEST_F(People, SendWhatWasEarnedAndLeftLying) {
  account.SetClock("2024-01-31 09:00:00");  // tomorrow begin a week and a month
  Ask("HelloWorldHandler");
  // Collects the tags of the letters that carry a package. It is a multiset because one tag is
  // expected twice, and a set would hide a missing letter.
  const auto gifts = [&] {
    std::multiset<int> kinds;
    const auto letters = Ask("GetAccountMailListHandler", R"({"last_sn":"10003050000"})")["m_list"];
    for (const auto& letter : letters.list()) {
      if (letter["package_id"].Int() > 0) kinds.insert(letter["mail_tag"].Int());
    }
    return kinds;
  };
  const std::multiset<int> none;
  // Nothing may lie there beforehand, or the letters counted next morning would prove nothing.
  EXPECT_EQ(gifts(), none);
  // From here on things are earned and not collected: fights in the war, a won stage of the house,
  // points in the board game and a counted login. Nobody asks for the rewards, so the night has to
  // send them.
  for (int i = 0; i < 20; ++i) peer::DidInWar(account, peer::kFightInWar);
  const std::string door = R"("chapter_id":700,"stage_id":1,"rank_id":1)";
  const auto key = Ask("PlayForceStageStartHandler", "{" + door + "}")["stage_key"].Text();
  Ask("PlayForceStageEndHandler", "{" + door + R"(,"win":1,"damage":9,"boss_max_hp":9,"stage_key":")" + key + "\"}");
  account.Get<BoardGame>().at = MakeRow(t_account_rich_records{1, 2, 1});
  account.Get<BoardGame>().at->active_point = 10;
  account.Keep();
  account.Undo();
  EXPECT_EQ(Ask("GetCumulativeLoginDataHandler")["account_cumulative_login"].size(), 1u);
  NextMorning();
  Ask("GetCumulativeLoginDataHandler");
  const std::multiset<int> all{MAIL_TYPE::REWARD_FORCE_MISSION, MAIL_TYPE::REWARD_SYSTEM, MAIL_TYPE::REWARD_SYSTEM,
                               MAIL_TYPE::BACKEND_REWARD};
  EXPECT_EQ(gifts(), all);
  // Everything is taken and one more night goes by. Whatever was sent twice would show up now.
  Ask("ConfirmGetRewardFromMailHandler", R"({"mail_sn":"0"})");
  NextMorning();
  EXPECT_EQ(gifts(), none) << "once";
}

TEST_F(People, TakeWhoDoesNotAnswerAcrossToTheIsland) {
  constexpr int kStepOver = 2;
  // He stands on map 1 with a question open. No answer to it is ever sent, yet the next look at
  // the records must find him on map 2.
  account.Get<BoardGame>() = {MakeRow(t_account_rich_records{1, 2, 1}), kStepOver};
  account.Keep();
  account.Undo();
  EXPECT_EQ(Ask("GetRichRecordsHandler")["account_rich_records"]["current_map_sn"].Int(), 2);
}

// Whoever plays each day has raised one team of his three.
TEST_F(People, CanBeBeatenAtTheFair) {
  account.GiveHero("Char_QVMB0002");
  std::vector<std::string> teams;
  auto& heroes = account.Get<peer::Warehouse>().account_warehouse_char_rows;
  ASSERT_GE(heroes.size(), 15u);
  for (std::size_t i = 0; i < 15; ++i) {
    // The first five get level 33 and, as 33 / 13 is 2, two stars. The other ten get level 7 and,
    // as 7 / 13 is 0, none. Measure follows once all three fields are set.
    heroes[i]->level = i < 5 ? 33 : 7;
    heroes[i]->star = heroes[i]->strengthen = heroes[i]->level / 13;
    account.Measure(*heroes[i]);
  }
  account.Get<peer::AccountData>().account_level->team_level = 33;
  std::vector<Value> rows;
  for (int team = 0; team < 3; ++team) {
    t_account_team row;
    // Team 0 takes heroes 0 to 4, the raised ones; teams 1 and 2 take 5 to 9 and 10 to 14, the
    // weak ones.
    for (std::size_t place = 0; place < 5; ++place) row.team_sns[place] = heroes[5 * team + place]->sn;
    row.ResetTeamSns(row.team_sns);
    rows.push_back(ReadJson<Value>(WriteJson(row)));
  }
  constexpr int kFairs = 20, kBouts = 5;
  int won = 0;
  // With a fixed seed the same bouts are won in each run, so the bounds at the end cannot fail by
  // chance.
  account.chance.seed(1);
  account.SetClock("2024-01-01 09:00:00");
  for (int fair = 0; fair < kFairs; ++fair) {
    town.Answer("CA_SignUpHandler", Value::Members{{"all_team_data", rows}});
    // Sign-up is on Monday at nine, and thirteen hours later, at 22:00, the result is asked for.
    // The 155 hours that follow complete the week, so each fair starts on a Monday at nine again.
    account.Pass(13 * 3600);
    const auto result = Ask("CA_CheckMatchRewardHandler")["pre_match_result"];
    EXPECT_EQ(result["win"].Int() + result["lose"].Int(), kBouts);
    won += result["win"].Int();
    account.Pass(7 * 86400 - 13 * 3600);
  }
  const auto prizes = [&] {
    Ask("HelloWorldHandler");
    const auto letters = Ask("GetAccountMailListHandler", R"({"last_sn":"0"})")["m_list"];
    return std::ranges::count(letters.list(), int{MAIL_TYPE::CROSS_ARENA_WIN},
                              [](const auto& letter) { return letter["mail_tag"].Int(); });
  };
  const auto before = prizes();
  // This time nobody asks for the result. After two days the prizes must have come by mail of
  // their own accord.
  town.Answer("CA_SignUpHandler", Value::Members{{"all_team_data", rows}});
  account.Pass(2 * 86400);
  EXPECT_GT(prizes(), before) << "after its last day nobody can ask for them";
  // Of 20 * 5 = 100 bouts between 31 and 69 must be won: one strong team is neither hopeless nor
  // sure to win.
  EXPECT_GT(won, kFairs * kBouts * 3 / 10);
  EXPECT_LT(won, kFairs * kBouts * 7 / 10);
}

}  // namespace
