// What single calls send.
#include "game/battle/stage/AppNetworkSystem_fights.h"
#include "game/data/records/team.h"
#include "game/net/AppNetworkSystem_campaign.h"
#include "game/net/AppNetworkSystem_contests.h"
#include "game/net/AppNetworkSystem_growth.h"
#include "game/net/AppNetworkSystem_market.h"
#include "game/net/AppNetworkSystem_progress.h"
#include "game/net/AppNetworkSystem_social.h"
#include "tests/net/Network.h"

namespace {

// Checks the calls at the edge of the client: what JSON they put on the wire, and which ones are
// turned down before anything is sent. The first test runs a table of calls and looks for a piece
// of JSON in the newest request. The second starts fights that cannot begin and expects an error
// code, a message box and a silent wire. Both use Finish to run frames until nothing is pending.
TEST_F(Network, PutsEachInputInItsPlace) {
  using namespace AppNetworkSystem;
  Row<t_account_team> team = std::make_shared<t_account_team>();
  // The arguments don't always keep their order: GetChatroomMsg(1, 5, 7, 0) sends 5 as
  // client_msg_sn and 7 as client_sys_sn, though client_sys_sn is written first.
  const std::pair<std::function<void()>, const char*> cases[] = {
      {[] { AddEquipToChar("7", "8", 23, 1); },
       R"("char_sn":"7","equip_sn":"8","equip_pos":3,"equip_sub_type":23,"take_off":1)"},
      {[] { AddEquipToChar("7", "8", 60, 0); },
       R"("char_sn":"7","equip_sn":"8","equip_pos":0,"equip_sub_type":60,"take_off":0)"},
      {[] { StrengthenEquip("7", 21, 5, 1); },
       R"("main_equip_sn":"7","sub_type":21,"target_level":5,"keyToStrengthen":1)"},
      {[] { ConfirmStageFullStarReward(3, 2, 5); }, R"("chapter_id":3,"rank_id":2,"stage_id":5)"},
      {[] { ConfirmActivityReward("101", 3, 2, 1); }, R"("schedule_sn":"101","type_id":3,"c_order":2,"is_buy":1)"},
      {[] { GetChatroomMsg(1, 5, 7, 0); }, R"("chatroom_id":1,"client_sys_sn":7,"client_msg_sn":5,"get_latest":0)"},
      {[] { MarketBuyAp(); }, R"("shop_id":3,"shop_item_id":3,"buy_amount":1)"},
      {[] { MarketBuyChestItem(12); }, R"("shop_id":3,"shop_item_id":12,"buy_amount":1)"},
      {[] { MarketExpandWarehouseSize(); }, R"("shop_id":3,"shop_item_id":4,"buy_amount":1)"},
      {[] { GetAccountRevengeMailList(); }, R"("last_sns":["0","0","0"])"},
      // Who asked may go on with his list.
      {[] {
         List<std::string> sns({"5", "6"});
         MarketExchangeHeroToMoney(sns);
         // Cleared before Finish runs a frame, so the call must have taken its own copy of the
         // entries by then.
         sns->clear();
       },
       R"("sns":["5","6"])"},
      {[&] { AccountEscortGuardTeam(2, nullptr), AccountEscortGuardTeam(1, team); },
       R"("mode":1,"account_team_data":"{\"guid\":\"\",\"team_id\":0,\"main_sn_1\":\"0\",)"},
  };
  for (const auto& [call, json] : cases) {
    const auto before = server.requests().size();
    call();
    Finish();
    // Exactly one request per case. For the guard team this also shows that the call with nullptr
    // sends nothing, as two calls are made there.
    ASSERT_EQ(server.requests().size(), before + 1) << json;
    const auto sent = WriteJson(server.requests().back().json);
    // Looks for a part of the text, so other members may stand around it; the guard team's piece
    // even stops in the middle of its data.
    EXPECT_NE(sent.find(json), std::string::npos) << json << "\n" << sent;
  }
}

// The client itself refuses these, so the caller hears -1098 although no server was asked.
TEST_F(Network, SaysWhenAFightCannotBegin) {
  using namespace AppNetworkSystem;
  const std::function<void()> starts[] = {
      [&] { PlayStageStart(99, 1, 1, 1, "", "", caller.Call()); },
      [&] { PlayChapterLordStart(99, 1, "", "", caller.Call()); },
      [&] { PlayEventStageStart(99, 1, 1, "", "", caller.Call()); },
      [&] { PlayEventDailyBossStart(99, 1, 1, "", "", caller.Call()); },
      [&] { PlayForceStageStart(99, 1, 1, caller.Call()); },
  };
  for (const auto& start : starts) {
    start();
    Finish();
    ASSERT_EQ(caller.told.size(), 1u);
    EXPECT_EQ(caller.told[0].code, -1098);
    EXPECT_EQ(boxes.size(), 1u);
    // Both lists are emptied so that the next start is counted alone.
    caller.told.clear();
    boxes.clear();
  }
  EXPECT_TRUE(server.requests().empty());
}

}  // namespace
