// Countdowns by the server's clock: what refills with time, and what the client asks the server again and again.
#pragma once

#include "game/data/records/account.h"

class ApTimerObject {
 public:
  using _OnTimeoutCallback = std::function<void(ApTimerObject&)>;

  explicit ApTimerObject(int id);
  // Whether the start or the end has changed. An end that is still to come lets it count again.
  bool Setup(std::int64_t start, int interval_seconds);
  void Reset();  // a full round from now
  void SetupCallback(_OnTimeoutCallback callback) { m_callback = std::move(callback); }

  void UpdateTimer();                                    // each frame; counts once a second
  int GetSeconds() const { return m_counting_seconds; }  // left, as last counted
  bool IsTimeout() const { return m_timeout; }

  const int m_id;

 private:
  void OnTick();

  _OnTimeoutCallback m_callback;  // once a round
  int m_interval_seconds = 6000;
  std::int64_t m_last_dt;  // start and end of the round, server time
  std::int64_t m_next_dt;
  int m_counting_seconds = 0;
  bool m_timeout = false;
  float m_update_timer = 6000;  // real seconds since it last counted
};

// The timers that the network layer keeps. The server says how long each lasts; one without a definition is none.
namespace AppNetworkSystem {

Row<ApTimerObject> GetTimer(int id);  // made at the first request
Row<ApTimerObject> GetTimer(const std::string& name);
int GetTimerSeconds(int id);
int GetTimerSeconds(const std::string& name);
inline int GetApRecoveryTime() { return GetTimerSeconds("game_ap"); }
inline int GetSpRecoveryTime() { return GetTimerSeconds("spell_points_time"); }
inline int GetBftRecoveryTime() { return GetTimerSeconds("block_aritfact_fight_time"); }

bool SetupTimer(int id, const std::string& timer_value);
bool SetupTimer(const std::string& name, const std::string& timer_value);
bool SetupTimer(const Row<t_account_warehouse_timer>& timer);
void Reset_Timer(const std::string& name, ApTimerObject::_OnTimeoutCallback callback);
void Init_Timer(const std::string& name, ApTimerObject::_OnTimeoutCallback callback);

void InitialAllTimer(const List<Row<t_account_warehouse_timer>>& timers);  // at each login
void UpdateTimers();                                                       // each frame from the lobby on
void DoRefreshAccountSession();                                            // once in 10 seconds at most

}  // namespace AppNetworkSystem
