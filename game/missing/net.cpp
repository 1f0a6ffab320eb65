#include "game/missing/net.h"

#include <chrono>

#include "engine/core/Time.h"
#include "engine/device/Device.h"
#include "engine/formats/File.h"

namespace {
std::int64_t synchronised = 0;
double synchronised_at = 0;
}  // namespace

std::int64_t AppTime::CurrentTime() {
  return synchronised + static_cast<std::int64_t>(Time::real_now - synchronised_at);
}
void AppTime::SetupCurrentTime(std::int64_t t) {
  synchronised = t;
  synchronised_at = Time::real_now;
}

std::int64_t TimeTool::DateTimeStringToLong(const std::string& strDateTime) {
  int year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0;
  const char* form = "%d-%d-%d %d:%d:%d";
  if (std::sscanf(strDateTime.c_str(), form, &year, &month, &day, &hour, &minute, &second) < 6) {
    throw std::invalid_argument("no date and time: " + strDateTime);
  }
  const std::chrono::sys_days date = std::chrono::year(year) / month / day;
  return date.time_since_epoch().count() * 86400LL + (hour - 8) * 3600 + minute * 60 + second;
}
std::string TimeTool::LongTimeToDateTimeString(std::int64_t unixDate) {
  const std::chrono::sys_seconds time{std::chrono::seconds(unixDate + 8 * 3600)};
  const auto day = std::chrono::floor<std::chrono::days>(time);
  const std::chrono::year_month_day date(day);
  const std::chrono::hh_mm_ss clock(time - day);
  const auto text = [](auto number) { return std::to_string(number); };
  return text(static_cast<int>(date.year())) + "-" + text(static_cast<unsigned>(date.month())) + "-" +
         text(static_cast<unsigned>(date.day())) + " " + text(clock.hours().count()) + ":" +
         text(clock.minutes().count()) + ":" + text(clock.seconds().count());
}

std::string StringTable::ConvertErrorCode(int err_code, const std::string& err_msg) {
  return err_msg.empty() ? std::to_string(err_code) : err_msg;
}

void AppManager::BackToLoginStage() {}
std::string AppManager::GetDeviceID() { return Device::UniqueId(DataFolder()); }

void AppNetworkSystem::UpdateTimers() {}
void AppNetworkSystem::DoRefreshAccountSession() {}

void GameDataSystem::DbLogProcess(const List<std::string>&) {}
