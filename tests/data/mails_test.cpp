/*
 * Checks how the account keeps its mails, its revenge mails and its friend limits. Rows enter in
 * bulk, as a single update or as a replayed log line, and each test then reads the stored lists
 * and dictionaries directly, since these have to agree after every step. The app's clock is set by
 * hand where the end of a mail matters.
 */
#include "game/app/AppTime.h"
#include "game/data/GameDataSystem_social.h"
#include "tests/data/Store.h"

using namespace GameDataSystem;

namespace {

t_account_mail_info Mail(const std::string& sn, int read_flag = 0, const std::string& delete_time = "") {
  return {.sn = sn, .read_flag = read_flag, .delete_time = delete_time};
}

t_account_revenge_mail_info Revenge(int sn, int tag) { return {.sn = std::to_string(sn), .mail_tag = tag}; }

TEST_F(Store, KeepsMails) {
  auto locked = Mail("9");
  locked.lock_flag = 1;
  // Serials are texts, but the last one is found by number: 10 beats 9, and "x" is kept without
  // moving the mark.
  AddMails(Rows<t_account_mail_info>({locked, Mail("10"), Mail("2"), Mail("x")}));
  EXPECT_EQ(m_account_mail_last_sn, 10);

  // An update merges into the stored row. The new row has no lock, yet the lock survives, and the
  // subject arrives in the multi-language field.
  auto again = Mail("9", 1);
  again.mail_subject = "news";
  UpdateMail(MakeRow(again));
  ASSERT_EQ(m_account_mails_arr.size(), 4u);
  EXPECT_EQ(m_account_mails_arr[0], m_account_mails.at("9"));
  EXPECT_EQ(m_account_mails_arr[0]->lock_flag, 1);
  EXPECT_EQ(m_account_mails_arr[0]->multiLan_mail_subject, "news");
  EXPECT_EQ(m_account_mail_last_sn, 10);

  Replay("delete-mail,0,9");
  EXPECT_EQ(m_account_mails_arr.size(), 3u);
  EXPECT_FALSE(m_account_mails.contains("9"));
}

TEST_F(Store, CountsUnreadMails) {
  EXPECT_EQ(GetMailUnreadCount(), 0);
  AppTime::SetupCurrentTime(TimeTool::DateTimeStringToLong("2017-9-2 12:00:00"));
  // Mail 3 ends at this very second and still counts, 4 ended one second ago, and 5 has no
  // readable end.
  AddMails(Rows<t_account_mail_info>({Mail("1"), Mail("2", 1), Mail("3", 0, "2017-9-2 12:00:00"),
                                      Mail("4", 0, "2017-9-2 11:59:59"), Mail("5", 0, "some day"),
                                      Mail("6", 1, "2017-9-3 0:0:0")}));
  EXPECT_EQ(GetMailUnreadCount(), 3);  // 1, 3 and 5

  // Without an end it stays unread, also when the device's clock is slow.
  AppTime::SetupCurrentTime(TimeTool::GetDateTimeNow() + 3600);
  UpdateMail(MakeRow(Mail("7", 0, "0000-00-00 00:00:00")));
  EXPECT_EQ(GetMailUnreadCount(), 3);  // 1, 5 and 7
}

TEST_F(Store, KeepsTheLatestRevengeMails) {
  std::vector<t_account_revenge_mail_info> mails{Revenge(1, 0), Revenge(7, 3), Revenge(8, -1)};
  for (int sn = 100; sn < 198; ++sn) mails.push_back(Revenge(sn, 1));
  AddRevengeMails(Rows(mails));
  EXPECT_EQ(m_account_revenge_mails_list[1].size(), 98u);
  // Serial 150 is a repeat, so 98 rows become 103, and the three with the lowest serials, 100 to
  // 102, make room. The mark is the highest serial, 205, not that of the row that came last.
  AddRevengeMails(Rows<t_account_revenge_mail_info>(
      {Revenge(205, 1), Revenge(201, 1), Revenge(202, 1), Revenge(203, 1), Revenge(204, 1), Revenge(150, 1)}));
  EXPECT_EQ(m_account_revenge_mails_list[1].size(), 100u);
  EXPECT_EQ(m_account_revenge_mails_dict[1].size(), 100u);
  EXPECT_EQ(m_account_revenge_mails_list[1][0]->sn, "103");
  EXPECT_EQ(m_account_revenge_mail_last_sn, (std::array<std::int64_t, 3>{1, 205, 0}));
  EXPECT_EQ(m_account_revenge_mails_list[0].size(), 1u);

  // The tag must match the mail, and tag 3 lies outside the three lists.
  EXPECT_FALSE(SetRevengeMailBeRevenged(0, "150"));
  EXPECT_FALSE(SetRevengeMailBeRevenged(3, "150"));
  EXPECT_EQ(m_account_revenge_mails_dict.at(1).at("150")->revenge_flag, 0);
  EXPECT_TRUE(SetRevengeMailBeRevenged(1, "150"));
  EXPECT_EQ(m_account_revenge_mails_dict.at(1).at("150")->revenge_flag, 1);
}

TEST_F(Store, KeepsFriendLimitsThatATableLeavesOut) {
  BuildFriendCountLimitData(Rows<t_friend_count_limit_data>({{1, 10, 20}}));
  BuildFriendCountLimitData({});
  EXPECT_EQ(m_friend_count_limit_data.size(), 1u);
}

}  // namespace
