/*
 * Schedules notices on the device from table rows and withdraws them as they come due while the
 * game is in front. SetupPushMessage sorts the rows into two lists that the whole run shares:
 * static ones come at a time of day, dynamic ones when a resource is full. It schedules nothing
 * itself, so the alarms must be set after it. Going away sets the dynamic ones anew, from the
 * resources as they then stand.
 */
#include "game/app/LocalNotificationManager.h"

#include "engine/device/Device.h"
#include "engine/formats/Text.h"
#include "game/app/AppPlayerPrefs.h"
#include "game/app/AppTime.h"
#include "game/data/MultilanguageManager.h"
#include "game/data/records/shops.h"
#include "game/missing/app.h"

REGISTER(LocalNotificationManager)

namespace {

struct Message {
  t_push_message row;
  double due = 0;  // real time; 0 when nothing is scheduled
};
std::vector<Message> s_static_push_msgs, s_dynamic_push_msgs;

bool NoticesOn() { return AppPlayerPrefsFile::GetInt("Setting_GameNotice", 1) != 0; }

void ScheduleLocal(Message& message, int delay) {
  Device::Notify(message.row.push_type, message.row.push_title, message.row.push_content, delay);
  message.due = Time::real_now + delay;
}

// "8:30" in seconds of the day.
int SecondsOfDay(const std::string& time) {
  const auto parts = Split(time, ":");
  // "8:30" gives 8 * 3600 + 30 * 60 = 30600; a text without a colon gives 0, which is midnight.
  return parts.size() < 2 ? 0 : ToInt(parts[0]) * 3600 + ToInt(parts[1]) * 60;
}

// Until the resource has refilled; none for a timer that nobody has defined.
int SecondsToFull(const std::string& timer, const std::string& resource) {
  const auto found = GameDataSystem::m_timer_names.find(timer);
  if (found == GameDataSystem::m_timer_names.end()) return 0;
  const int missing =
      GameDataSystem::GetAccountResource(resource + "_max") - GameDataSystem::GetAccountResource(resource);
  // With 20 of 50 and 300 seconds for each point, 30 * 300 = 9000. A full resource gives 0 or
  // less, and the caller then schedules nothing.
  return found->second->timer_recover_time * missing;
}

}  // namespace

void LocalNotificationManager::Awake() {
  if (!Instance) Instance = this;
}
void LocalNotificationManager::Start() {
  CallLater(1, &LocalNotificationManager::SetStaticAlarm);
  CallLater(1, &LocalNotificationManager::SetDynamicAlarm);
}

void LocalNotificationManager::SetupPushMessage(const List<Row<t_push_message>>& rows) {
  s_static_push_msgs.clear();
  s_dynamic_push_msgs.clear();
  for (const auto& shared : rows) {
    if (!shared || shared->enable_flag == 0) continue;
    // A copy, because the translated texts replace the keys in it and the shared row must keep
    // them.
    auto row = *shared;
    row.push_title = MultilanguageManager::GetStringValue(row.push_title);
    row.push_content = MultilanguageManager::GetStringValue(row.push_content);
    // Whole-number division: types 100 to 199 are static, 200 to 299 dynamic, and others are left
    // out.
    if (row.push_type / 100 == 1) s_static_push_msgs.push_back({row});
    if (row.push_type / 100 == 2) s_dynamic_push_msgs.push_back({row});
  }
}

void LocalNotificationManager::RegisterAlarm() {
  SetStaticAlarm();
  SetDynamicAlarm();
}
void LocalNotificationManager::CancelAll() { Device::CancelNotices(); }

void LocalNotificationManager::SetStaticAlarm() {
  if (!NoticesOn()) return;
  const auto now = TimeTool::Now();
  const auto today = std::chrono::floor<std::chrono::minutes>(now - std::chrono::floor<std::chrono::days>(now));
  for (auto& message : s_static_push_msgs) {
    int delay = SecondsOfDay(message.row.push_time) - static_cast<int>(today.count()) * 60;
    // The time has passed today, so it means tomorrow. At 10:00, "8:30" gives 30600 - 36000 =
    // -5400, and a day more makes 81000. In the very minute the delay is 0 and nothing is
    // scheduled.
    if (delay < 0) delay += 86400;
    if (delay > 0) ScheduleLocal(message, delay);
  }
}

void LocalNotificationManager::SetDynamicAlarm() {
  if (!NoticesOn()) return;
  for (auto& message : s_dynamic_push_msgs) {
    // 201 gives 1 and 202 gives 2; other dynamic types get no delay and so no notice.
    const int kind = message.row.push_type % 200;
    const int delay = kind == 1   ? SecondsToFull("game_ap", "game_ap")
                      : kind == 2 ? SecondsToFull("spell_points_time", "spell_points")
                                  : 0;
    if (delay > 1) ScheduleLocal(message, delay);
  }
}

void LocalNotificationManager::Update() {
  // While the player is away the notices are left to appear.
  if (m_away) return;
  for (auto* messages : {&s_static_push_msgs, &s_dynamic_push_msgs}) {
    for (auto& message : *messages) {
      // Withdrawn from one second before it is due, so it doesn't show over the running game. One
      // that came due while away goes on the first update after the return; due = 0 keeps this
      // from repeating.
      if (message.due == 0 || message.due - Time::real_now > 1) continue;
      Device::CancelNotice(message.row.push_type);
      message.due = 0;
    }
  }
}

void LocalNotificationManager::OnApplicationPause(bool paused) {
  m_away = paused;
  if (paused) SetDynamicAlarm();
}
