/*
 * Saves the preferences about once a second, at each pause or return and at the end, and measures
 * in real time how long the game was away. A return after ten minutes leads back to the login; one
 * after five seconds checks the network and, if it can be reached, dispatches an event.
 */
#include "game/start/ApplicationPauseChecker.h"

#include "engine/core/Scenes.h"
#include "game/app/AppManager.h"
#include "game/app/AppPlayerPrefs.h"
#include "game/app/GameEventManager.h"
#include "game/app/MessageBox.h"
#include "game/data/StringTable.h"
#include "game/net/GameEventDef_net.h"

REGISTER(ApplicationPauseChecker)

namespace {
constexpr int m_time_check_network = 5;
constexpr int m_time_exit_to_login = 600;
}  // namespace

void ApplicationPauseChecker::OnDestroy() { AppPlayerPrefs::Save(); }

// Nobody knows when the process dies.
void ApplicationPauseChecker::Update() {
  m_save_timer += Time::real_delta;
  if (m_save_timer < 1) return;
  m_save_timer = 0;
  AppPlayerPrefs::Save();
}

void ApplicationPauseChecker::OnApplicationPause(bool isPause) {
  AppPlayerPrefs::Save();
  // A return without a pause before it also starts the count here, so away comes out near 0 and
  // not as the whole time on the clock.
  if (isPause || m_pause_time == 0) m_pause_time = Time::real_now;
  if (isPause || Scenes::Active() == "AppLoginUI") return;
  const double away = Time::real_now - m_pause_time;
  if (away >= m_time_exit_to_login) {
    AppManager::BackToLoginStage();
    ShowMessageBox(StringTable::GetStringByKey("ERR_SESSION_OVER"));
  } else if (away >= m_time_check_network && CheckNetowrk()) {
    dispatchEvent(GameEventDef::ON_APPLICATION_PAUSE_RESUME);
  }
}

bool ApplicationPauseChecker::CheckNetowrk() {
  if (AppManager::CheckNetworkReachable()) return true;
  ShowMessageBox(StringTable::GetStringByKey("NETWORK_ERROR"));
  return false;
}
