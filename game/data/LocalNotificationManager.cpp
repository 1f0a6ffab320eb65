/*
 * Plans the device's notices and withdraws those that fall due while the player is in the game.
 * SetupPushMessage sorts the enabled rows into a daily and a refill list; SetStaticAlarm and
 * SetDynamicAlarm work out the delays, and ScheduleLocal passes them to the device and notes the
 * due time that Update watches. The lists belong to the file and not to the component, so rows can
 * arrive before an Instance exists.
 */
#include "game/data/LocalNotificationManager.h"

#include "engine/device/Device.h"
#include "game/app/AppTime.h"
#include "game/app/SystemSetting.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/MultilanguageManager.h"
#include "game/data/records/shops.h"

REGISTER(LocalNotificationManager)

namespace {

struct Message {
  t_push_message row;
  double due = 0;  // real time; 0 when nothing is scheduled
};
std::vector<Message> s_static_push_msgs, s_dynamic_push_msgs;

void ScheduleLocal(Message& message, int delay) {
  Device::Notify(message.row.push_type, message.row.push_title, message.row.push_content, delay);
  message.due = Time::real_now + delay;
}

// Until the resource has refilled; none for a timer that nobody has defined.
int SecondsToFull(const std::string& timer, const std::string& resource) {
  const auto definition = GameDataSystem::GetTimerDef(timer);
  if (!definition) return 0;
  // With 40 points missing and 300 seconds for each, this gives 12000. A full resource gives 0 and
  // an overfull one a negative number; SetDynamicAlarm cancels the notice for both.
  const int missing =
      GameDataSystem::GetAccountResource(resource + "_max") - GameDataSystem::GetAccountResource(resource);
  return definition->timer_recover_time * missing;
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
  // This has to precede the clearing, because the old rows hold the push_type by which the device
  // finds its notices.
  for (const auto& message : s_dynamic_push_msgs) Device::CancelNotice(message.row.push_type);
  s_static_push_msgs.clear();
  s_dynamic_push_msgs.clear();
  for (const auto& shared : rows) {
    if (!shared || shared->enable_flag == 0) continue;
    // A copy, so that the shared row keeps its text ids when title and content are translated
    // here.
    auto row = *shared;
    row.push_title = MultilanguageManager::GetStringValue(row.push_title);
    row.push_content = MultilanguageManager::GetStringValue(row.push_content);
    // Whole division picks the list: 100 to 199 are daily, 200 to 299 wait for a refill, and other
    // types are left out.
    if (row.push_type / 100 == 1) s_static_push_msgs.push_back({row});
    if (row.push_type / 100 == 2) s_dynamic_push_msgs.push_back({row});
  }
  if (Instance) Instance->SetStaticAlarm();  // it began before the login that brings the rows
}

void LocalNotificationManager::RegisterAlarm() {
  SetStaticAlarm();
  SetDynamicAlarm();
}
void LocalNotificationManager::CancelAll() { Device::CancelNotices(); }

void LocalNotificationManager::SetStaticAlarm() {
  if (!SystemSetting::game_notice) return;
  const auto now = TimeTool::Now();
  const auto today = std::chrono::floor<std::chrono::minutes>(now - std::chrono::floor<std::chrono::days>(now));
  for (auto& message : s_static_push_msgs) {
    // At 21:30 the day is 77400 seconds old. A notice for 08:00 (28800) gives -48600, and a day
    // more makes it 37800, tomorrow morning. One for the current minute gives 0 and isn't
    // scheduled.
    int delay = message.row.push_time_to_sec() - static_cast<int>(today.count()) * 60;
    if (delay < 0) delay += 86400;
    if (delay > 0) ScheduleLocal(message, delay);
  }
}

void LocalNotificationManager::SetDynamicAlarm() {
  if (!SystemSetting::game_notice) return;
  for (auto& message : s_dynamic_push_msgs) {
    // Type 201 gives 1 for stamina and 202 gives 2 for spell points; other types get a delay of 0
    // and are cancelled.
    const int kind = message.row.push_type % 200;
    const int delay = kind == 1   ? SecondsToFull("game_ap", "game_ap")
                      : kind == 2 ? SecondsToFull("spell_points_time", "spell_points")
                                  : 0;
    delay > 1 ? ScheduleLocal(message, delay) : Device::CancelNotice(message.row.push_type);
  }
}

void LocalNotificationManager::Update() {
  if (m_away) return;
  for (auto* messages : {&s_static_push_msgs, &s_dynamic_push_msgs}) {
    for (auto& message : *messages) {
      // Withdraws the notice from one second before its time. Setting due to 0 afterwards keeps
      // later frames from cancelling it again.
      if (message.due == 0 || message.due - Time::real_now > 1) continue;
      Device::CancelNotice(message.row.push_type);
      message.due = 0;
    }
  }
}

void LocalNotificationManager::OnApplicationPause(bool paused) {
  m_away = paused;
  // Play may have spent or restored the resources, so the refill times are worked out afresh on
  // leaving.
  if (paused) SetDynamicAlarm();
}
