/*
 * Checks the conversions between seconds, dates and texts, and the game's copy of the server's
 * clock. Seconds are shown in UTC+8 whatever the time zone of the machine, and the clock moves on
 * with the frames once it has been set.
 */
#include <gtest/gtest.h>
#include <stdlib.h>
#include <time.h>

#include "engine/scenes/Frame.h"
#include "game/app/AppTime.h"

namespace {

TEST(ServerTime, IsTheClockOfUtc8WhereverThePlayerIs) {
  const std::pair<std::int64_t, const char*> kTimes[] = {
      {0, "1970-1-1 8:0:0"}, {3600, "1970-1-1 9:0:0"}, {-1, "1970-1-1 7:59:59"}, {1451952189, "2016-1-5 8:3:9"}};
  for (const char* zone : {"UTC", "America/New_York", "Asia/Taipei"}) {
    setenv("TZ", zone, 1);
    // The C library is told here to take over the changed TZ.
    tzset();
    for (const auto& [seconds, text] : kTimes) {
      EXPECT_EQ(TimeTool::LongTimeToDateTimeString(seconds), text) << zone;
      EXPECT_EQ(TimeTool::DateTimeStringToLong(text), seconds) << zone;
    }
  }
  EXPECT_EQ(TimeTool::DateTimeStringToLong("2016-01-05 08:03:09"), 1451952189);
  // Half a second before zero is cut towards zero, not down to -1.
  EXPECT_EQ(TimeTool::DateTimeToLong(TimeTool::LongToDateTime(0) - std::chrono::milliseconds(500)), 0);
  // A time without a date takes the day from the second argument.
  EXPECT_EQ(TimeTool::DateTimeToString(TimeTool::DateTimeStringToDateTime("23:5:0", TimeTool::LongToDateTime(0))),
            "1970-1-1 23:5:0");
  EXPECT_EQ(TimeTool::DateTimeToString(TimeTool::DateTimeStringToDateTime_Date("2024-2-29 x")), "2024-2-29 0:0:0");
}

TEST(ServerTime, TakesNoTextAndZerosForNowAndRefusesTheRest) {
  for (const char* text : {"", "0-0-0 0:0:0"}) {
    // Two seconds of room, as the clock may move on between the calls.
    EXPECT_NEAR(TimeTool::DateTimeStringToLong(text), TimeTool::GetDateTimeNow(), 2) << text;
  }
  for (const char* text : {"soon", "2024-1-1", "2024-1 1:1:1", "2024-13-1 1:1:1", "2024-2-30 1:1:1", "2024-1-1 25:0:0",
                           "2024-1-1 1:1", "2024-1-x 1:1:1", "99999999999-1-1 1:1:1"}) {
    EXPECT_ANY_THROW(TimeTool::DateTimeStringToLong(text)) << text;
  }
}

TEST(ServerTime, IsShownAsHoursMinutesAndSeconds) {
  EXPECT_EQ(TimeTool::TotalSecondsToTimeString(59), "00:00:59");
  EXPECT_EQ(TimeTool::TotalSecondsToTimeString(3661), "01:01:01");
  EXPECT_EQ(TimeTool::TotalSecondsToTimeString(360000), "100:00:00");
  EXPECT_EQ(TimeTool::TotalSecondsToTimeString(-5), "00:00:-05");
}

TEST(ServerTime, GoesOnWhileTheGameStandsStill) {
  Time::scale = 0;
  AppTime::SetupCurrentTime(500);
  // 29 frames of 0.1 make 2.9 seconds, of which whole ones count: 500 becomes 502, though the
  // scale is 0.
  for (int i = 0; i < 29; ++i) Frame::Run(0.1f);
  EXPECT_EQ(AppTime::CurrentTime(), 502);
  AppTime::SetupCurrentTime(100);
  EXPECT_EQ(AppTime::CurrentTime(), 100);
}

}  // namespace
