// The stand-in server against those who are not the game.
#include <gtest/gtest.h>
#include <httplib.h>

#include "game/net/ServerSetting.h"
#include "peer/Server.h"

namespace {

// Every test gets its own server and speaks to it over a real local HTTP connection, as any
// program on the same machine could.
class Outside : public testing::Test {
 protected:
  std::string Ask(const std::string& operation, const std::string& json = "{}") {
    const auto& setting = ServerSetting::Get();
    const auto answer = client.Post("/" + setting.web_root + "/" + setting.route_php,
                                    httplib::Params{{"protocol", operation + "_Request"}, {"req_json", json}});
    return answer ? answer->body : "none";
  }

  // Must stand before the client: members are built in this order, and the client takes its port
  // from the server.
  peer::Server server;
  httplib::Client client{"127.0.0.1", server.port()};
};

// The reply to an unknown operation is the yardstick. A name that climbs out of its folder, or an
// empty one, must get the very same body.
TEST_F(Outside, NoNameLeadsToAnotherFile) {
  const std::string nothing = Ask("NoSuchOperation");
  EXPECT_EQ(Ask("../accounts/full/GetAccountDataHandler"), nothing);
  Ask("GetMultilanguageTable", R"({"country_id":"/../../accounts/full/GetAccountDataHandler"})");
  EXPECT_EQ(Ask(""), nothing);
}

TEST_F(Outside, WebPagesAreRefused) {
  const std::string own = "127.0.0.1:" + std::to_string(server.port());
  // Only a request with the server's own Host and no Origin passes. Even the server's own address
  // is refused as an Origin.
  for (const auto& [headers, status] : std::vector<std::pair<httplib::Headers, int>>{
           {{{"Host", own}}, 200},
           {{{"Host", own}, {"Origin", "http://" + own}}, 403},
           {{{"Host", own}, {"Origin", "null"}}, 403},
           {{{"Host", "page.example:" + std::to_string(server.port())}}, 403},
       }) {
    const auto answer = client.Post("/graph/login", headers, "", "application/x-www-form-urlencoded");
    ASSERT_TRUE(answer);
    EXPECT_EQ(answer->status, status);
  }
}

TEST_F(Outside, PagesOfFriendsBeginAtTheFirst) {
  const httplib::Headers headers{{"Authorization", "Bearer pass"}};
  const auto first = client.Get("/graph/me/invitable_friends", headers);
  // A negative offset must give the same page as no offset at all.
  const auto before = client.Get("/graph/me/invitable_friends?after=-2000000", headers);
  ASSERT_TRUE(first && before);
  EXPECT_EQ(before->body, first->body);
}

}  // namespace
