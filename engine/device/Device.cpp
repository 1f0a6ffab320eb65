#include "engine/device/Device.h"

#include <SDL.h>
#include <ifaddrs.h>
#include <net/if.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <fstream>
#include <memory>
#include <random>
#include <thread>

#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/formats/File.h"
#include "engine/formats/Text.h"

namespace engine {

namespace {

std::string FirstLine(const std::string& path) {
  std::string line;
  std::getline(std::ifstream(path), line);
  return line;
}

// Starts a program of the desktop with exactly these arguments, no shell between.
std::optional<pid_t> Start(std::vector<std::string> command) {
  std::vector<char*> arguments;
  for (std::string& word : command) arguments.push_back(word.data());
  arguments.push_back(nullptr);
  pid_t process;
  if (posix_spawnp(&process, arguments[0], nullptr, nullptr, arguments.data(), environ) != 0) return {};
  return process;
}

// Doesn't wait for its end.
bool Launch(std::vector<std::string> command) {
  const auto process = Start(std::move(command));
  if (process) std::thread([process] { waitpid(*process, nullptr, 0); }).detach();
  return process.has_value();
}

struct Notice {
  std::string title;
  std::string text;
  double time;
};
std::map<int, Notice> notices;
bool quitting = false;

}  // namespace

std::string Device::Name() {
  char name[256] = "";
  gethostname(name, sizeof name - 1);
  return name;
}

std::string Device::Model() { return FirstLine("/sys/class/dmi/id/product_name"); }

std::string Device::OperatingSystem() {
  std::ifstream file("/etc/os-release");
  for (std::string line; std::getline(file, line);) {
    if (line.starts_with("PRETTY_NAME=\"")) return line.substr(13, line.size() - 14);
  }
  return SDL_GetPlatform();
}

bool Device::ReadsChinese() {
  const std::unique_ptr<SDL_Locale, decltype(&SDL_free)> locales(SDL_GetPreferredLocales(), &SDL_free);
  return locales && locales->language && std::string_view(locales->language) == "zh";
}

int Device::Processors() { return SDL_GetCPUCount(); }
int Device::MemoryMb() { return SDL_GetSystemRAM(); }

std::string Device::UniqueId() {
  const std::string path = DataFolder() + "/device-id";
  std::string id = ReadFile(path).value_or("");
  static std::string unkept;  // where nothing can be kept, it holds for this run at least
  if (id.empty()) id = unkept;
  if (!id.empty()) return id;
  std::random_device random;
  for (int i = 0; i < 32; ++i) id += "0123456789abcdef"[random() % 16];
  if (!WriteFile(path, id, Readers::kOwner)) {
    LogWarning("cannot keep the device's id in " + path);
    unkept = id;
  }
  return id;
}

Device::Network Device::Reachable() {
  if (assume_network) return *assume_network;
  ifaddrs* list = nullptr;
  if (getifaddrs(&list) != 0) return Network::kNone;
  Network found = Network::kNone;
  for (const ifaddrs* entry = list; entry; entry = entry->ifa_next) {
    const bool address =
        entry->ifa_addr && (entry->ifa_addr->sa_family == AF_INET || entry->ifa_addr->sa_family == AF_INET6);
    if (!address || !(entry->ifa_flags & IFF_RUNNING) || entry->ifa_flags & IFF_LOOPBACK) continue;
    const std::string name = entry->ifa_name;
    const bool carrier = name.starts_with("ww") || name.starts_with("ppp") || name.starts_with("rmnet");
    if (!carrier) found = Network::kLocal;
    if (found == Network::kNone) found = Network::kOther;
  }
  freeifaddrs(list);
  return found;
}

bool Device::OpenUrl(const std::string& address) {
  const bool safe = IsWebAddress(address);
  if (safe && Launch({"xdg-open", address})) return true;
  LogWarning(safe ? "no browser to open an address with" : "refused to open what is no web address");
  return false;
}

void Device::PlayFilm(const std::string& path) {
  const auto player = Start({"ffplay", "-fs", "-autoexit", "-exitonmousedown", "-loglevel", "error", "-i", path});
  int result = -1;
  if (player) waitpid(*player, &result, 0);
  if (result != 0) LogWarning("ffplay cannot show " + path);
}

void Device::Quit() { quitting = true; }
bool Device::IsQuitting() { return quitting; }

void Device::Notify(int id, const std::string& title, const std::string& text, double delay) {
  notices[id] = {title, text, Time::real_now + delay};
}
void Device::CancelNotice(int id) { notices.erase(id); }
void Device::CancelNotices() { notices.clear(); }

void Device::ShowDueNotices(double since_frame) {
  std::erase_if(notices, [&](const auto& entry) {
    const auto& [title, text, time] = entry.second;
    if (time > Time::real_now + since_frame) return false;
    Launch({"notify-send", "--", title, text});  // a desktop without it shows none
    return true;
  });
}

}  // namespace engine
