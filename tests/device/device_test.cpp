/*
 * Checks web addresses, timed notices and the stored device id on a desktop whose helper programs
 * are replaced by shell scripts. The fixture puts its folder in front of PATH, so the scripts are
 * found before the real programs. Each script writes its arguments into a file that Calls waits
 * for, reads and removes. Notices depend on Time::real_now, which the test sets by hand.
 */
#include "engine/device/Device.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <thread>

#include "engine/core/Time.h"

using namespace engine;

namespace {

// A folder whose programs write down what they are called with.
class Desktop : public testing::Test {
 protected:
  void SetUp() override {
    std::filesystem::create_directories(folder);
    for (const std::string program : {"xdg-open", "notify-send"}) {
      // printf repeats its format for each argument, so two arguments a and b give [a][b]. The
      // text is written under another name and then moved, so Calls cannot find a half-written
      // file.
      std::ofstream(folder + "/" + program)
          << "#!/bin/sh\nprintf '[%s]' \"$@\" > " << folder << "/new\nmv " << folder << "/new " << folder << "/calls\n";
      std::filesystem::permissions(folder + "/" + program, std::filesystem::perms::owner_all);
    }
    setenv("PATH", (folder + ":" + getenv("PATH")).c_str(), 1);
  }
  void TearDown() override { std::filesystem::remove_all(folder); }

  // What was called, as soon as something was.
  std::string Calls() {
    // The program runs in a process of its own, so this waits up to 1000 times 5 ms, or 5 seconds.
    // If nothing came, the text stays empty.
    for (int i = 0; i < 1000 && !std::filesystem::exists(folder + "/calls"); ++i) {
      std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
    std::string text;
    std::getline(std::ifstream(folder + "/calls"), text);
    std::filesystem::remove(folder + "/calls");
    return text;
  }

  const std::string folder = testing::TempDir() + "device_test_" + std::to_string(getpid());
};

TEST_F(Desktop, OpensWebAddressesAndNothingElse) {
  for (const std::string address :
       {"", "file:///etc/passwd", "javascript:alert(1)", "--help", "https://a.b/ c", "httpx"}) {
    EXPECT_FALSE(Device::OpenUrl(address)) << address;
  }
  // The scheme may be in capitals, and the shell's special characters have to arrive unchanged
  // within one argument.
  EXPECT_TRUE(Device::OpenUrl("HTTPS://a.b/?c=$(x)&d;'\""));
  EXPECT_EQ(Calls(), "[HTTPS://a.b/?c=$(x)&d;'\"]");
}

TEST_F(Desktop, ShowsANoticeWhenItIsDue) {
  Device::Notify(101, "old", "", 1);
  // The same id replaces the earlier notice: "old" was due at 1 and would otherwise show at 4.
  Device::Notify(101, "-title", "text", 5);
  Device::Notify(102, "cancelled", "", 2);
  Device::CancelNotice(102);
  Time::real_now = 4;
  Device::ShowDueNotices();
  EXPECT_FALSE(std::filesystem::exists(folder + "/calls"));
  Time::real_now = 5;
  Device::ShowDueNotices();
  // The "--" ends the options, so a title that begins with a dash is still taken as text.
  EXPECT_EQ(Calls(), "[--][-title][text]");
}

TEST_F(Desktop, KeepsItsId) {
  setenv("FIVEFOLD_DATA", folder.c_str(), 1);
  const std::string id = Device::UniqueId(), file = folder + "/device-id";
  constexpr auto kOwner = std::filesystem::perms::owner_read | std::filesystem::perms::owner_write;
  EXPECT_EQ(id.size(), 32u);
  EXPECT_EQ(std::filesystem::status(file).permissions(), kOwner);
  // The second call has to give the id kept in the file and not a new one.
  EXPECT_EQ(Device::UniqueId(), id);
}

}  // namespace
