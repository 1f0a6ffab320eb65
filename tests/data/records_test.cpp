/*
 * Checks the record types on their own, without the stores that hold them. The network handlers
 * read the sample answers from disk, teams are changed slot by slot, VIP privileges are looked up
 * by level and by use, and texts inside records are parsed. Much of it concerns what comes back
 * for empty, broken or incomplete input, because callers rely on those fallback values.
 */
#include <filesystem>

#include "engine/assets/Assets.h"
#include "engine/formats/Json.h"
#include "game/data/records/activities.h"
#include "game/data/records/arenas.h"
#include "game/data/records/shops.h"
#include "game/data/records/social.h"
#include "game/data/records/team.h"
#include "game/net/AppNetworkSystem.h"
#include "tests/app/App.h"

namespace {

TEST(Records, TakeAllSampleAnswers) {
  AppNetworkSystem::SetupNetworkHandlers();
  // One known table leads to the folder, and the search starts two levels above that file to take
  // in its neighbours.
  const std::filesystem::path answers = Assets::Path(Assets::Kind::Table, "GetStaticTable_Basic").value();
  int read = 0;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(answers.parent_path().parent_path())) {
    const auto& path = entry.path();
    const auto name = path.filename().string();
    // The name up to the first dot selects the handler. Files without one, or of another type, are
    // passed over.
    const auto handler = AppNetworkSystem::GetHandler(name.substr(0, name.find('.')));
    if (path.extension() != ".json" || !handler) continue;
    EXPECT_NO_THROW(handler->form.read(ReadText(path).value())) << path;
    ++read;
  }
  // Without this the test would also pass if the folder were empty or no handler matched.
  EXPECT_GT(read, 80);
}

TEST(Teams, HoldEachHeroOnce) {
  struct Case {
    const char* what;
    std::function<void(t_account_team&)> act;
    const char* sns;
  };
  // Each case starts from a,b,0,d,e, where 0 is an empty slot. Placing a hero who is already in
  // the team empties the old slot: d at the front replaces a and leaves slot 3 as 0. When an
  // answer names a hero twice, the first slot keeps him.
  const Case cases[] = {
      {"to the front", [](auto& team) { team.SetCharSn(0, "d"); }, "d,b,0,0,e"},
      {"to the back", [](auto& team) { team.SetCharSn(4, "a"); }, "a,b,0,d,0"},
      {"into an empty slot", [](auto& team) { team.SetCharSn(2, "c"); }, "a,b,c,d,e"},
      {"nobody", [](auto& team) { team.SetCharSn(1, ""); }, "a,0,0,d,e"},
      {"swap", [](auto& team) { team.SwapCharSn(0, 4); }, "e,b,0,d,a"},
      {"remove", [](auto& team) { team.RemoveCharSn(3); }, "a,b,0,0,e"},
      {"clear", [](auto& team) { team.ClearCharSn(); }, "0,0,0,0,0"},
      {"twice in an answer", [](auto& team) { team.main_sn_3 = "a", team.BuildTeamSns(); }, "a,b,0,d,e"},
      {"pack", [](auto& team) { team.ResetTeamSns(team.ConvertToTeamSnsArray_NoEmpty()); }, "a,b,d,e,0"},
  };
  for (const auto& [what, act, sns] : cases) {
    auto team =
        ReadJson<t_account_team>(R"({"team_id":2,"main_sn_1":"a","main_sn_2":"b","sub_sn_1":"d","sub_sn_2":"e"})");
    EXPECT_EQ(team.GetTeamCount(), 0) << "its slots are not built yet";
    team.BuildTeamSns();
    act(team);
    // The pattern, the five named fields and the slots hold the same team three times, so each
    // change has to reach all of them.
    EXPECT_EQ(team.team_sns_pattern, sns) << what;
    EXPECT_EQ(Join(",", team.main_sn_1, team.main_sn_2, team.main_sn_3, team.sub_sn_1, team.sub_sn_2), sns) << what;
    EXPECT_EQ(Join(",", team.GetCharSn(0), team.GetCharSn(1), team.GetCharSn(2), team.GetCharSn(3), team.GetCharSn(4)),
              sns)
        << what;

    t_account_team copy("me", 7);
    // Copying brings over the heroes but not the number of the team.
    copy.Copy(team);
    EXPECT_EQ(copy.team_id, 7);
    EXPECT_EQ(copy.team_sns_pattern, sns) << what;
  }
  EXPECT_EQ(t_account_team().GetCharSn(5), "0");
  EXPECT_EQ(t_account_team().GetCharSn(-1), "0");
}

TEST(VipPrivileges, AnswerByLevelAndByUse) {
  t_vip_unlock_set set;
  // The sevens show that an empty set really writes its answers instead of leaving the variables
  // alone.
  int level = 7, team = 7, cost = 7, param = 7;
  set.GetUnlockCondition(level, team);
  set.GetCostByCount(1, cost, param);
  EXPECT_EQ(
      (std::vector{set.GetMaxCnt(9), level, team, set.GetNextUnlockLevel(0), cost, param, set.GetLevelByCount(1)}),
      (std::vector{0, -1, -1, 0, -1, 0, -1}));

  // The rows come out of order on purpose. Level 4 falls back to the row of level 3 and gets 2.
  // GetNextUnlockLevel takes a count, and level 5 is the first to give more than 2. Levels 3 and 9
  // both give 2, and the lower one supplies the cost of 20. No row gives 4, hence -1.
  for (const auto& row :
       Rows<t_vip_unlock_data>({{4, 5, 30, 3, 50}, {4, 0, 10, 1, 10}, {4, 3, 20, 2, 20}, {4, 9, 0, 2}})) {
    set.AddData(row);
  }
  set.GetUnlockCondition(level, team);
  EXPECT_EQ((std::vector{set.max_level, set.GetMaxCnt(4), level, team, set.GetNextUnlockLevel(2), set.GetCostByCount(2),
                         set.GetLevelByCount(2), set.GetCostByCount(4)}),
            (std::vector{9, 2, 0, 10, 5, 20, 3, -1}));
}

TEST(Records, ReadTheTextsInThem) {
  t_account_mail_info mail{};
  EXPECT_FALSE(mail.ConvertSenderInfo());
  EXPECT_FALSE(mail.ConvertPackageInfo());
  mail.sender_info = R"({"guid":"7","cid":"QVMB0001","level":12})";
  mail.mail_gifts = R"([{"_type":2,"_amount":500},{"_type":0,"_item_id":1001,"_amount":1}])";
  EXPECT_EQ(mail.ConvertSenderInfo()->level, 12);
  EXPECT_EQ(mail.ConvertPackageInfo()[1]->_item_id, 1001);
  // Broken gifts become a list that exists but is empty, whereas a broken sender, like an empty
  // text, gives nothing.
  mail.sender_info = mail.mail_gifts = "{broken";
  EXPECT_FALSE(mail.ConvertSenderInfo());
  EXPECT_TRUE(mail.ConvertPackageInfo() && mail.ConvertPackageInfo().empty());

  t_system_marquee marquee{.where_json = R"([{"type":1}])"};
  EXPECT_EQ(marquee.where_info()[0]->type, 1);
  marquee = {.where_json = R"([{"type":1},{"type":"?"}])"};
  EXPECT_THROW(marquee.where_info(), Json::Error);
  // The second call must fail like the first; a list left half filled would return its one good
  // entry here.
  EXPECT_THROW(marquee.where_info(), Json::Error) << "half of it is none of it";

  t_cross_arena_team_data member{};
  // Nine values are needed. With fewer the record stays untouched, further ones are ignored, and a
  // word in place of a number throws.
  member.SetupDataFromString("7,1,QVMB0001,3,2,40,5,1");  // one value too few
  EXPECT_EQ(member.team_id, 0);
  member.SetupDataFromString("7,1,QVMB0001,3,2,40,5,1,900,more");
  EXPECT_EQ((std::vector{member.team_id, member.level, member.fight_points}), (std::vector{7, 40, 900}));
  EXPECT_ANY_THROW(member.SetupDataFromString("7,1,QVMB0001,x,2,40,5,1,900"));

  // Only hours and minutes count: 07:05:59 is 7 * 3600 + 5 * 60 = 25500. An unreadable hour is
  // taken as 0, and a text without a colon gives 0.
  for (const auto& [time, seconds] :
       std::map<std::string, int>{{"8:30", 30600}, {"07:05:59", 25500}, {"x:15", 900}, {"8", 0}}) {
    EXPECT_EQ((t_push_message{1, time}.push_time_to_sec()), seconds) << time;
  }
}

}  // namespace
