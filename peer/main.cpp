// Serves the game on this machine until it is ended: fivefold_peer [port [account [--anew] [--clock TIME]]]. What the
// player does is kept with the game's own data, for each account apart; "--anew" begins again. With "--clock" it is that
// time there, such as "2024-01-02 20:05:00": some doors open for a few hours only.
#include <pthread.h>
#include <signal.h>
#include <sys/stat.h>

#include <cstdio>
#include <string_view>

#include "engine/formats/File.h"
#include "engine/formats/Text.h"
#include "game/net/ServerSetting.h"
#include "peer/Account.h"
#include "peer/Server.h"
#include "peer/rules/session.h"

int main(int count, char** words) {
  umask(077);  // accounts are for nobody else on this machine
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
  if (anew) engine::DeleteFile(file);
  peer::Server server(port, account, file);
  // The game's own notes on the account go, too: stories seen, hints given.
  const auto forget = [](peer::Account& account) {
    engine::DeleteFile(engine::DataFolder() + "/AppPlayerPrefs/" + peer::CodeOf(account) + ".txt");
  };
  if (anew) server.Visit(forget);
  if (!clock.empty()) server.Visit([&](peer::Account& account) { account.SetClock(clock); });
  std::printf("http://127.0.0.1:%d\n", server.port());
  std::fflush(stdout);
  int signal = 0;
  sigwait(&signals, &signal);
}
