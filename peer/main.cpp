// Serves the game on this machine until it is ended: fivefold_peer [port [account [--anew]]]. What the player does is
// kept with the game's own data, for each account apart; "--anew" begins again.
#include <pthread.h>
#include <signal.h>

#include <cstdio>
#include <string_view>

#include "engine/formats/File.h"
#include "engine/formats/Text.h"
#include "game/net/ServerSetting.h"
#include "peer/Server.h"

int main(int count, char** words) {
  sigset_t signals;
  sigemptyset(&signals);
  sigaddset(&signals, SIGINT);
  sigaddset(&signals, SIGTERM);
  pthread_sigmask(SIG_BLOCK, &signals, nullptr);
  const int port = count > 1 ? engine::ToInt(words[1]) : ServerSetting::Get().port;
  const std::string account = count > 2 ? words[2] : "new";
  const std::string file = engine::DataFolder() + "/server/" + account + ".json";
  if (count > 3 && std::string_view(words[3]) == "--anew") engine::DeleteFile(file);
  const peer::Server server(port, account, file);
  std::printf("http://127.0.0.1:%d\n", server.port());
  std::fflush(stdout);
  int signal = 0;
  sigwait(&signals, &signal);
}
