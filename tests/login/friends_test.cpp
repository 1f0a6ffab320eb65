/*
 * Drives the login to the social network, its friend lists and the invitation screen against the
 * local peer server. The fixture opens a session and adds a DevFacebookTools component. A test
 * then calls that component directly or lets OpenScreen place the scene and wait for the lists.
 * Answers arrive over several frames, so results are read after Settle has run enough of them.
 * Answer and Spoil change what the server says, and its list of requests shows how often something
 * was really asked.
 */
#include <filesystem>

#include "engine/device/Input.h"
#include "engine/ui/UIRoot.h"
#include "game/activities/FbInviteFriendUIManager.h"
#include "game/cards/GameEventDef_cards.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/records/activities.h"
#include "game/login/TriPartySDKSettings.h"
#include "tests/net/Network.h"

namespace {

// A player of the social network in the lobby.
class Friends : public Network {
 protected:
  // The session has to be open before the component is made. Each reported error is added to
  // errors with a space behind it, so comparing the whole string checks both which errors came and
  // how many.
  void SetUp() override {
    Network::SetUp();
    OpenSession();
    network = SceneObject::Make("DevFacebookTools")->AddComponent<DevFacebookTools>();
    network->OnError.Add({&caller, [this](const std::string& error) { errors += error + " "; }});
  }
  // Until nothing is under way any more.
  static void Settle(double seconds = 0.5) {
    // The number of rounds is fixed by the argument: 0.5 gives 30 and 3 gives 180. In each round
    // the web gets its turn before the frame, so that the frame can already use what has arrived.
    for (int i = 0; i < static_cast<int>(seconds * 60); ++i) {
      Web::Wait(1);
      Step();
    }
  }
  // The operation has to match as a whole: asking for "graph/me" does not count "graph/me/feed".
  int Asked(const std::string& operation) const {
    return static_cast<int>(std::ranges::count(server.requests(), operation, &peer::Server::Request::operation));
  }
  std::string Names(FriendGroup group) const {
    std::string names;
    // Friends keep the order of the list, so "OTH" checks the order as well as the number.
    for (const auto& info : Lookup(network->FriendGroupList, group)) names += info->name.substr(0, 1);
    return names;
  }
  void OpenScreen() {
    // Each text is replaced by its own key, so that Hint() can be compared without depending on a
    // translation.
    for (const std::string id : {"AMOUNT_ZERO", "AMOUNT_MAX", "REQUEST_FAILED"}) {
      LanguageStringTable::m_StringDict["UI_FB_INVITE_" + id] = {id};
    }
    LanguageStringTable::m_StringDict["UI_FB_USER_CANCEL"] = {"CANCEL"};
    SceneObject::PlaceAll(std::move(*SceneLoader::Make("InviteFriends")));
    // The objects must be in place before the invitation is opened. The manager is looked up only
    // after the lists have had time to arrive.
    DevFacebookTools::OpenInvitation();
    Settle();
    screen = SceneObject::FindComponent<FbInviteFriendUIManager>();
    ASSERT_TRUE(screen && screen->object().active());
  }
  // "abcd-- 1/3 <>": the first letters of the friends on the page, its number, and the arrows.
  std::string Page() const {
    std::string page;
    // A cell without a friend still counts as a place. With 21 friends and eight cells the last
    // page has five letters and three dashes.
    for (const auto& cell : Cells()) page += cell->friendInfo ? cell->friendInfo->name.substr(0, 1) : "-";
    page += " " + screen->currentPageLab->text() + "/" + screen->maxPageLab->text() + " ";
    if (screen->previousTrans->activeSelf()) page += "<";
    if (screen->nextTrans->activeSelf()) page += ">";
    return page;
  }
  // The cells are the same objects on each page and only their friendInfo changes. A test may
  // therefore keep this vector while it turns pages, but cells[0] then stands for another friend.
  std::vector<Ref<FbFriendPicture>> Cells() const {
    return screen->fbPictureNode->GetComponentsInChildren<FbFriendPicture>();
  }
  std::string Hint() const {
    // A text left in the label while it is hidden does not count as a hint.
    return screen->flashWindowHintLab->object().active() ? screen->flashWindowHintLab->text() : "";
  }

  Ref<DevFacebookTools> network;
  // Null until OpenScreen has run.
  Ref<FbInviteFriendUIManager> screen;
  std::string errors;
};

constexpr auto kPlayers = FriendGroup::遊戲中好友;
constexpr auto kOthers = FriendGroup::可邀請的朋友;

TEST_F(Friends, ComeAfterTheLoginAndOldInvitationsGo) {
  // The first graph/me is refused, yet the name has to be there after three seconds, and without a
  // second login.
  server.Spoil("graph/me", peer::Fault::kServerError);
  network->Init();
  network->Init();  // a second tap
  Settle(3);
  EXPECT_EQ(Asked("graph/login"), 1);
  EXPECT_EQ(FacebookModel::Username, "Ferry Keeper");
  EXPECT_EQ(Names(kPlayers), "OTH");
  EXPECT_EQ(FacebookManagerBase::LoadUsernameFromCache("601"), "Two Left Boots");
  const auto file = CacheFolder() + "/facebook_cache/601_username";
  // Eight days is past the age at which a cached name is still used, so the same id that was just
  // found now gives an empty string. The time is taken from the clock of file_time_type, because
  // last_write_time accepts no other.
  std::filesystem::last_write_time(file, std::filesystem::file_time_type::clock::now() - std::chrono::hours(24 * 8));
  EXPECT_EQ(FacebookManagerBase::LoadUsernameFromCache("601"), "");
  for (const char* id : {"graph/71_1", "graph/71_2", "graph/71_3"}) EXPECT_EQ(Asked(id), 1) << id;

  // The second call comes while the first is still under way. If both filled the list, there would
  // be more than 21 names.
  network->QueryInvitableFriend();
  network->QueryInvitableFriend();
  Settle();
  EXPECT_EQ(Names(kOthers).size(), 21u);  // of three pages, once each
  EXPECT_EQ(errors, "");

  // The "?" and "&" inside the link would cut it short if it were sent unescaped. The server has
  // to read back the same text.
  network->Feed({.link = "https://fivefold.example/a?b&c"});
  Settle();
  EXPECT_EQ(server.requests().back().operation, "graph/me/feed");
  EXPECT_EQ(server.requests().back().json["link"].Text(), "https://fivefold.example/a?b&c");
}

TEST_F(Friends, AreOnlyAskedForWhereTheNetworkIs) {
  network->Init();
  Settle();
  // The one friend has a picture that is a file and a next page at another port. The list has to
  // become ready all the same, and the picture has to end as no_portrait instead of staying in
  // downloading.
  server.Answer("graph/me/invitable_friends",
                R"({"data":[{"id":"1","name":"A","picture":{"data":{"url":"file:///etc/passwd"}}}],
                    "paging":{"next":"http://127.0.0.1:1/graph/v2.5/me"}})");
  network->QueryInvitableFriend();
  Settle();
  EXPECT_TRUE(network->InvitableFriendIsReady);
  const auto info = Lookup(network->FriendGroupList, kOthers)[0];
  network->LoadTextureFromInfo(info);
  Settle();
  EXPECT_FALSE(info->downloading);
  EXPECT_TRUE(info->no_portrait);
}

TEST_F(Friends, CannotLogInWhenTheNetworkRefuses) {
  // The refusal is used up by the first login. FbLoginCheckHandler comes after a successful login,
  // so it is not asked at first and is asked once after the second try. A failed login must not
  // block the next one.
  server.Spoil("graph/login", peer::Fault::kServerError);
  DevFacebookTools::OpenInvitation();
  Settle();
  EXPECT_EQ(errors, "login_failed ");
  EXPECT_EQ(Asked("FbLoginCheckHandler"), 0);
  DevFacebookTools::OpenInvitation();
  Settle();
  EXPECT_EQ(Asked("FbLoginCheckHandler"), 1);
}

TEST_F(Friends, AreLeftOutByTheirLongIds) {
  // The length decides: an id of 55 characters is dropped and one of 56 is kept. Duplicates stay,
  // and when nothing is left the parameter is still written, with empty brackets.
  const std::string other(55, 'a'), own(56, 'b');
  EXPECT_EQ(FacebookManagerBase::BuildExcludedCmd({other, own, own}), "&excluded_ids=['" + own + "','" + own + "']");
  EXPECT_EQ(FacebookManagerBase::BuildExcludedCmd({other}), "&excluded_ids=[]");
}

TEST_F(Friends, StandOnPages) {
  OpenScreen();
  EXPECT_EQ(Page(), "QFLBDLWS 1/3 >");
  // There is nothing before the first page, so this click must change nothing. If it moved the
  // page, the next click would not lead to 2/3.
  screen->OnClick_Previous();
  screen->OnClick_Next();
  EXPECT_EQ(Page(), "OPSCLBHR 2/3 <>");
  screen->OnClick_Next();
  // One click more than there are pages: the last page stays.
  screen->OnClick_Next();
  EXPECT_EQ(Page(), "STBBT--- 3/3 <");
  Settle();
  // Pictures are loaded after the page is shown, hence the wait. Cell 5 is the first one without a
  // friend on this page; it is hidden but still listed by Cells().
  EXPECT_TRUE(Cells()[0]->uiTexture->texture());
  EXPECT_FALSE(Cells()[5]->object().active());
}

TEST_F(Friends, MayBeNone) {
  // Without friends the page count is 0/0, neither arrow is shown, and sending only gives a hint
  // that goes away by itself within three seconds.
  server.Answer("graph/me/invitable_friends", R"({"data":[]})");
  OpenScreen();
  EXPECT_EQ(Page(), "-------- 0/0 ");
  screen->OnClick_Send();
  EXPECT_EQ(Hint(), "AMOUNT_ZERO");
  Settle(3);
  EXPECT_EQ(Hint(), "");
}

TEST_F(Friends, AreInvitedOnce) {
  OpenScreen();
  const auto cells = Cells();
  // One friend is ticked on the first page. On the second all eight are ticked and one is taken
  // back, so 1 + 8 - 1 = 8 are invited. Ticks have to survive the turning of pages for this.
  cells[0]->OnClick_SelectPicture();
  screen->OnClick_Next();
  screen->OnClick_SelectAll();
  cells[1]->OnClick_SelectPicture();
  screen->OnClick_Previous();
  screen->OnClick_Send();
  screen->OnClick_Send();  // a second tap
  // Ticked while the invitation is on its way. The answer may only mark those who were in the
  // request, so this friend stays ticked and uninvited.
  cells[2]->OnClick_SelectPicture();
  Settle();
  EXPECT_EQ(Asked("graph/me/apprequests"), 5);  // four are questions
  EXPECT_EQ(Asked("FbInviteFriendsHandler"), 1);
  EXPECT_EQ(DevFacebookTools::TodayInviteAmount, 8);
  EXPECT_TRUE(cells[0]->friendInfo->invited);
  EXPECT_FALSE(cells[0]->friendInfo->selected);
  EXPECT_TRUE(cells[2]->friendInfo->selected);  // it was too late for this one
  EXPECT_FALSE(cells[2]->friendInfo->invited);

  // Somebody who has been invited can't be ticked again.
  cells[0]->OnClick_SelectPicture();
  EXPECT_FALSE(cells[0]->friendInfo->selected);
  // cells[2] is still ticked from before. With these two that makes three, and 8 + 3 = 11 goes
  // over the daily limit, so the hint appears.
  cells[3]->OnClick_SelectPicture();
  cells[4]->OnClick_SelectPicture();
  screen->OnClick_Send();  // 11 of 10
  EXPECT_EQ(Hint(), "AMOUNT_MAX");
}

TEST_F(Friends, StayTickedWhenAnInvitationFails) {
  OpenScreen();
  const auto cell = Cells()[0];
  cell->OnClick_SelectPicture();
  struct Case {
    const char* operation;
    const char* answer;
    const char* hint;
  };
  // The friend is ticked once, before the loop, and each round sends him again. The first two
  // cases fail at the network. In the third the network accepts but the game's own handler
  // refuses, and its err_msg becomes the hint. Each answer replaces just one reply, so the last
  // Send after the loop succeeds.
  for (const auto& one : {
           Case{"graph/me/apprequests", R"({"cancelled":true})", "CANCEL"},
           Case{"graph/me/apprequests", "<html>", "REQUEST_FAILED"},
           Case{"FbInviteFriendsHandler", R"({"err_code":-5,"err_msg":"full"})", "full"},
       }) {
    server.Answer(one.operation, one.answer);
    screen->OnClick_Send();
    Settle();
    EXPECT_EQ(Hint(), one.hint);
    EXPECT_TRUE(cell->friendInfo->selected);
    EXPECT_FALSE(cell->friendInfo->invited);
  }
  screen->OnClick_Send();
  Settle();
  EXPECT_TRUE(cell->friendInfo->invited);
}

TEST_F(Friends, BringRewardsThatExplainThemselves) {
  std::string told;
  // Notes the event and all its numbers in the order they come, so that one string checks the
  // content and the sequence.
  const auto listen = [&](EventName event) {
    const auto hear = [&told](GameEvent& evt) {
      told += evt.m_name == GameEventDef::SHOW_HINT_WINDOW ? "show" : "hide";
      for (const int number : evt.iDataArray) told += " " + std::to_string(number);
      told += "; ";
    };
    GameEventManager::addEventListener(event, {&caller, hear}, true);
  };
  listen(GameEventDef::SHOW_HINT_WINDOW);
  listen(GameEventDef::HIDE_HINT_WINDOW);
  OpenScreen();
  // The three values differ so that their order in the event can be seen: the amount 5 is told
  // before the item 1001.
  auto reward = MakeRow<t_activity_reward_data>();
  reward->_type = 3;
  reward->_item_id = 1001;
  reward->_amount = 5;
  screen->genericGrid->GetListData() = {reward};
  screen->genericGrid->Refresh();
  const auto cell = screen->genericGrid->GetChild(0)->FindChild("itemInfoUnit");
  // Both phases use the same touch and place, with a frame between them, so that the press is
  // handled before the release. The hint lasts only as long as the finger is down.
  Touch touch{0, UIRoot::ToPixels(Vec2(cell->position())), TouchPhase::kBegan};
  Input::Send(touch);
  Step();
  touch.phase = TouchPhase::kEnded;
  Input::Send(touch);
  Step();
  EXPECT_EQ(told, "show 3 5 1001 3; hide; ");
}

}  // namespace
