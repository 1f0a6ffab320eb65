// From a call to the answer: what goes over the wire, who is called back, and what happens when something goes wrong.
#include "engine/device/Input.h"
#include "engine/ui/UITapArea.h"
#include "game/app/AppTime.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/WWWTestTool.h"
#include "game/net/AppNetworkSystem_evolution.h"
#include "game/net/AppNetworkSystem_social.h"
#include "game/net/operations/friends.h"
#include "game/net/operations/session.h"
#include "tests/net/Network.h"

namespace {

// Follows requests from the call to the callback. Handlers queue a form, the dispatchers send it
// and read the answer, and Finish runs frames until both dispatchers and the handler manager are
// idle. Most tests open a session first, which counts as a request of its own and gives the cookie
// for the later ones. Server faults, kept answers and the gate for taps are then judged by what
// the callers were told, the boxes shown and the number of requests.
TEST_F(Network, SendsAFormAndKeepsTheSession) {
  AppTime::SetupCurrentTime(1234);
  GameGlobalVariables::account_guid = "12";
  OpenSession();
  EXPECT_EQ(AppNetworkSystem::Session_Id, "session1");
  EXPECT_EQ(server.requests()[0].cookie, "");
  // The time is the one set above, and sn counts the requests, so the search below carries 2.
  // %7B%22 is the encoded start of the JSON, a brace and a quote.
  EXPECT_NE(server.requests()[0].form.find("protocol=SessionHandler_Request&req_time=1234&failed_cnt=0"
                                           "&security_level=0&sn=1&req_json=%7B%22"),
            std::string::npos)
      << server.requests()[0].form;

  AppNetworkSystem::SearchFriend("é (*)");
  Finish();
  const auto request = server.requests()[1];
  EXPECT_EQ(request.cookie, "PHPSESSID=session1");
  EXPECT_NE(request.form.find("&sn=2&req_json="), std::string::npos);
  // The letter goes out as its two UTF-8 bytes and the blank as %20, while brackets and star stay
  // as they are.
  EXPECT_NE(request.form.find("%C3%A9%20(*)"), std::string::npos) << request.form;
  EXPECT_EQ(WriteJson(request.json), R"-({"account_guid":"12","friend_guid":"é (*)"})-");
}

TEST_F(Network, GivesEachCallerItsOwnAnswer) {
  OpenSession();
  Caller other;
  const std::string large(200'000, 'x');  // packed, and read on a thread of its own
  // The last argument ties the answers to the first and second search; the third search has no
  // callback and must not disturb the others.
  server.Answer("SearchFriendHandler", R"({"m_friend":{"friend_guid":"1","username":")" + large + "\"}}", 1);
  server.Answer("SearchFriendHandler", R"({"err_code":3,"m_friend":{"friend_guid":"2"}})", 2);
  AppNetworkSystem::SearchFriend("1", caller.Call());
  AppNetworkSystem::SearchFriend("2", other.Call());
  AppNetworkSystem::SearchFriend("3");
  Finish();
  ASSERT_EQ(caller.told.size(), 1u);
  ASSERT_EQ(other.told.size(), 1u);
  const auto Friend = [](const Caller& who) {
    return dynamic_cast<SearchFriendHandler::Response&>(*who.told[0].response).m_friend;
  };
  EXPECT_EQ(Friend(caller)->username, large);
  EXPECT_EQ(Friend(other)->friend_guid, "2");
  // A positive code still comes with its response, so both are checked.
  EXPECT_EQ(other.told[0].code, 3);
}

TEST_F(Network, TellsWhatWentWrongAndGoesOn) {
  using peer::Fault;
  const struct {
    Fault fault;
    int code;  // what the server says
    int told;
    bool fatal;
  } cases[] = {
      {Fault::kRefusal, -5, -5, false},         {Fault::kRefusal, -9985, -9985, true},
      {Fault::kLate, 0, -9993, true},           {Fault::kBrokenOff, 0, -9993, true},
      {Fault::kServerError, 0, -9993, true},    {Fault::kUnnamed, 0, -9993, true},
      {Fault::kOtherOperation, 0, -9993, true}, {Fault::kBadCipher, 0, -9993, true},
      {Fault::kRubbish, 0, -9992, true},        {Fault::kUnknownMember, 0, -9992, true},
      {Fault::kBadZip, 0, -9992, true},
  };
  for (const auto& [fault, code, told, fatal] : cases) {
    SCOPED_TRACE(static_cast<int>(fault));
    // Needed in each round, because a fatal fault has emptied the cookie. It expects an empty list
    // of answers, hence the clearing at the end of the loop.
    OpenSession();
    AppNetworkSystem::StartUpdate();
    boxes.clear();
    server.Spoil("ForceWorshipHandler", fault, 1, code);
    // Only the late answer gets the short limit, so that the test needn't wait long and the other
    // faults don't run into it.
    WebRequestDispatcher::timeout_ms = fault == Fault::kLate ? 300 : 9000;
    AppNetworkSystem::ForceWorship(1, 1, caller.Call());
    AppNetworkSystem::CheckForceBalance(caller.Call());  // still waits when the fatal box empties the queue
    Finish();
    ASSERT_EQ(boxes.size(), 1u);
    EXPECT_EQ(boxes[0].bFlag, fatal);
    EXPECT_EQ(boxes[0].btn_yes_callback ? true : false, fatal);
    // After a fatal fault the waiting second request is dropped without a word to its caller;
    // after a mere refusal it is answered as usual.
    ASSERT_EQ(caller.told.size(), fatal ? 1u : 2u);
    EXPECT_EQ(caller.told[0].code, told);
    EXPECT_EQ(AppNetworkSystem::IsWorking(), !fatal);
    EXPECT_EQ(WWWTestTool::cookie.empty(), fatal);
    caller.told.clear();
  }
}

// What only fills a list in passing keeps its refusals to itself.
TEST_F(Network, LeadsBackToTheLoginAlsoFromQuietRequests) {
  for (const int code : {-5, -9985}) {
    OpenSession();
    boxes.clear();
    server.Spoil("GetOnlineRewardDataHandler", peer::Fault::kRefusal, 1, code);
    AppNetworkSystem::GetHandler("GetOnlineRewardDataHandler")->Post({});
    Finish();
    // The plain refusal stays silent, but -9985 ends the session and must show its box even here.
    EXPECT_EQ(boxes.size(), code == -5 ? 0u : 1u);
  }
}

TEST_F(Network, CallsBackAlsoWhenAnAnswerCannotBeApplied) {
  // The text "soon" can't be read as the time, so the first caller gets -9992.
  server.Answer("ServerTimeSyncHandler", R"({"t":"soon"})");
  const auto handler = AppNetworkSystem::GetHandler<ServerTimeSyncHandler>();
  handler->Post(caller.Call());
  // A callback that throws must not stop the queue. It notes nothing itself, so the two entries
  // below are the first and third callers'.
  handler->Post({&caller, [](const auto&, int, const auto&) { throw std::runtime_error("on purpose"); }});
  handler->Post(caller.Call());
  Finish();
  ASSERT_EQ(caller.told.size(), 2u);
  EXPECT_EQ(caller.told[0].code, -9992);
  EXPECT_EQ(caller.told[1].code, 0);
}

TEST_F(Network, AnswersTheSameQuestionOnceASecond) {
  OpenSession();
  const auto asked = [&] { return server.requests().size(); };
  // The second question about table 1 is served from the first answer, so three calls make two
  // requests, and with the session's there are three.
  for (const int table : {1, 1, 2}) {
    AppNetworkSystem::GetRankingData(table, caller.Call());
    Finish();
  }
  EXPECT_EQ(asked(), 3u);  // with the session's
  EXPECT_EQ(caller.told.size(), 3u);
  // Both callers hold the very same response object, so neither may change it for itself.
  EXPECT_EQ(caller.told[0].response, caller.told[1].response);

  AppNetworkSystem::GetAccountHatredsData();
  Finish();
  AppNetworkSystem::AddHatred("200005");
  Finish();
  AppNetworkSystem::GetAccountHatredsData();  // a new enemy is on it
  Finish();
  // The list, the new enemy and the list again: adding drops the kept answer, though no second has
  // passed.
  EXPECT_EQ(asked(), 6u);
  // One second later the kept answer is too old, and the list is asked for again.
  AppTime::SetupCurrentTime(AppTime::CurrentTime() + 1);
  AppNetworkSystem::GetAccountHatredsData();
  Finish();
  EXPECT_EQ(asked(), 7u);
}

TEST_F(Network, DropsPressesFromATapUntilItsAnswer) {
  OpenSession();
  AppNetworkSystem::ForceJoin(1, caller.Call());
  EXPECT_TRUE(UIEvents::GateIsOpen());  // a timer's
  Finish();
  // The call follows the end of the touch directly, which is what makes it count as the tap's.
  const auto tap = [&](const _OnResponseCallback& callback) {
    Input::Send({.phase = TouchPhase::kBegan});
    Step();
    Input::Send({.phase = TouchPhase::kEnded});
    Step();
    AppNetworkSystem::ForceJoin(1, callback);
  };
  tap(caller.Call());
  EXPECT_FALSE(UIEvents::GateIsOpen());
  Finish();
  EXPECT_TRUE(UIEvents::GateIsOpen());
  EXPECT_EQ(caller.told.size(), 2u);

  // What the answer leads to is still the tap's.
  bool gate_is_open = true;
  const _OnResponseCallback note{&caller, [&](const auto&...) { gate_is_open = UIEvents::GateIsOpen(); }};
  // The second request is made inside the first one's callback, before the tap is over. The gate
  // therefore stays closed until note has run, and opens only afterwards.
  const _OnResponseCallback go_on{&caller, [&](const auto&...) { AppNetworkSystem::ForceWorship(1, 1, note); }};
  tap(go_on);
  Finish();
  EXPECT_FALSE(gate_is_open);
  EXPECT_TRUE(UIEvents::GateIsOpen());

  tap(caller.Call());
  // Resetting throws the request away: its caller hears nothing, but the gate must open or no
  // later press would get through.
  WebRequestDispatcher::Instance->Reset();
  Step();
  EXPECT_TRUE(UIEvents::GateIsOpen());
  EXPECT_EQ(caller.told.size(), 2u);
}

}  // namespace
