// Serves the game on this machine until it is ended: fivefold_peer [port [account [--anew] [--clock TIME]]]. What the
// player does is kept with the game's own data, for each account apart; "--anew" begins again. With "--clock" it is that
// time there, such as "2024-01-02 20:05:00": some doors open for a few hours only.
#include <pthread.h>
#include <signal.h>

#include <cstdio>
#include <ctime>
#include <string_view>

#include "engine/formats/File.h"
#include "engine/formats/Safekeeping.h"
#include "engine/formats/Text.h"
#include "game/net/ServerSetting.h"
#include "peer/Account.h"
#include "peer/Server.h"
#include "peer/rules/session.h"

// The player's date and time.
static long Wall() {
  const std::time_t time = std::time(nullptr);
  return time + std::localtime(&time)->tm_gmtoff;
}

int main(int count, char** words) try {
  engine::KeepFromOthers(engine::DataFolder());
  sigset_t signals;
  sigemptyset(&signals);
  sigaddset(&signals, SIGINT);
  sigaddset(&signals, SIGTERM);
  pthread_sigmask(SIG_BLOCK, &signals, nullptr);
  const int port = count > 1 ? engine::ToInt(words[1]) : ServerSetting::Get().port;
  const std::string account = count > 2 ? words[2] : "new";
  const std::string file = engine::DataFolder() + "/server/" + account + ".json";
  std::string clock;
  bool anew = false;
  for (int i = 3; i < count; ++i) {
    anew |= std::string_view(words[i]) == "--anew";
    if (std::string_view(words[i]) == "--clock" && i + 1 < count) clock = words[++i];
  }
  // Each server writes the whole account, so two of them would undo what the other one's player has done.
  if (!engine::LockFile(file + ".lock")) {
    std::fputs("Fivefold is open already.\n", stderr);
    return 1;
  }
  if (anew) engine::DeleteFile(file);
  peer::Server server(port, account, file);
  // Who begins, or begins again, has seen no story, no hint and no festival: the game's notes on the account go.
  const auto forget = [](peer::Account& account) {
    if (account.Get<peer::Life>().has_logged_in) return;
    engine::DeleteFile(engine::DataFolder() + "/AppPlayerPrefs/" + peer::CodeOf(account) + ".txt");
    engine::DeleteFile(engine::DataFolder() + "/S-Activity/1-" + account.guid() + ".txt");
  };
  server.Visit(forget);
  server.Visit([&](peer::Account& account) {
    clock.empty() ? FollowWall(account, Wall()) : account.SetClock(clock);
    BeginNow(account);
  });
  std::printf("http://127.0.0.1:%d\n", server.port());
  std::fflush(stdout);
  int signal = 0;
  sigwait(&signals, &signal);
  return 0;
} catch (const std::exception& error) {
  std::fprintf(stderr, "Fivefold's server cannot start: %s\n", error.what());
  return 1;
}
