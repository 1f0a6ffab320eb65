#pragma once

#include <gtest/gtest.h>
#include <signal.h>
#include <spawn.h>
#include <stdlib.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>

#include "engine/formats/File.h"

// Runs the current test once more in a process of its own, as the fights of one process share clocks and chance, and
// whoever kills a game wants to live on. It is started anew: a forked one could wait for ever for the parent's threads.
// The test begins with what the child does there:
//
//   if (Child::IsOne()) Child::Say(Fight(Child::Word()));
class Child {
 public:
  explicit Child(const std::string& word) {
    static int count = 0;
    folder_ = DataFolder() + "/child" + std::to_string(++count);
    MakeFolder(folder_);
    const auto& test = *testing::UnitTest::GetInstance()->current_test_info();
    std::string arguments[]{"env",
                            "CHILD_WORD=" + word,
                            "TEST_TMPDIR=" + folder_,
                            std::filesystem::read_symlink("/proc/self/exe"),
                            std::string("--gtest_filter=") + test.test_suite_name() + "." + test.name(),
                            "--gtest_also_run_disabled_tests"};
    std::vector<char*> pointers;
    for (auto& argument : arguments) pointers.push_back(argument.data());
    pointers.push_back(nullptr);
    EXPECT_EQ(posix_spawnp(&process_, "env", nullptr, nullptr, pointers.data(), environ), 0);
  }
  void Kill() const { kill(process_, SIGKILL); }
  bool IsDone() const {
    siginfo_t ended{};
    return waitid(P_PID, process_, &ended, WEXITED | WNOHANG | WNOWAIT) != 0 || ended.si_pid != 0;
  }
  // What it has said, once it is done.
  std::string Wait() const {
    waitpid(process_, nullptr, 0);
    return ReadFile(folder_ + "/said").value_or("it ended without a word");
  }

  // ---- In the child
  static bool IsOne() { return getenv("CHILD_WORD"); }
  static std::string Word() { return getenv("CHILD_WORD"); }
  [[noreturn]] static void Say(const std::string& text) {
    WriteFile(testing::TempDir() + "said", text);
    _exit(0);
  }

 private:
  std::string folder_;
  pid_t process_ = -1;
};
