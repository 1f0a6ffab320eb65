// Serves the game on this machine until it is ended: fivefold_peer [port [account]]
#include <pthread.h>
#include <signal.h>

#include <cstdio>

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
  const peer::Server server(port, count > 2 ? words[2] : "new");
  std::printf("http://127.0.0.1:%d\n", server.port());
  std::fflush(stdout);
  int signal = 0;
  sigwait(&signals, &signal);
}
