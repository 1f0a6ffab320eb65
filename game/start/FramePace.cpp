#include "game/start/FramePace.h"

#include <time.h>

#include <thread>

#include "engine/scenes/Frame.h"
#include "game/app/AssetBundleLoadingManager.h"
#include "game/app/GameGlobalFunctions.h"
#include "game/assets/AssetBundleUpdater.h"
#include "game/net/AppNetworkHandlerManager.h"
#include "game/net/AppNetworkSystem.h"
#include "game/net/WebRequestDispatcher.h"

using Clock = std::chrono::steady_clock;

// In seconds. It goes on while the device sleeps, as the server's clock does.
double FramePace::RealTime() {
  timespec time;
  clock_gettime(CLOCK_BOOTTIME, &time);
  return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
}

void FramePace::Run() {
  const std::chrono::duration<double> length(1.0 / EngineTimeScale::s_frame_rate);
  next_ = Clock::now() + std::chrono::duration_cast<Clock::duration>(length);
  const double now = RealTime();
  Frame::Run(static_cast<float>(now - std::exchange(last_, now)));
}

// The login asks dozens of questions, one after the other, and fetches hundreds of files.
static bool IsLoggingIn() {
  if (AppNetworkSystem::IsWorking() || !WebRequestDispatcher::Instance) return false;
  return AssetBundleUpdater::IsWaitedFor() || WebRequestDispatcher::Instance->Busy() ||
         WebResponseDispatcher::Instance->Busy() || AppNetworkHandlerManager::Instance->Busy();
}

void FramePace::Wait(bool whole) {
  using std::chrono::milliseconds;
  const auto now = Clock::now();
  const auto next = whole ? next_ : now + milliseconds(1);
  const auto login = std::max(next, now + milliseconds(30));  // it goes on, too, where pictures take longer than that
  const auto draw = std::exchange(Frame::draw, [] {});
  while (Clock::now() < (IsLoggingIn() ? login : next) && (IsLoggingIn() || AssetBundleLoadingManager::IsLoading())) {
    Run();
    std::this_thread::sleep_for(std::chrono::microseconds(200));
  }
  Frame::draw = draw;
  std::this_thread::sleep_until(next);
}
