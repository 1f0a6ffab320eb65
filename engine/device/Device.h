// Facts about the machine, and what the game asks of its system.
#pragma once

#include <optional>
#include <string>

namespace engine::Device {

inline constexpr auto kPlatform = "Android";  // what servers are told

std::string Name();
std::string Model();
std::string OperatingSystem();
bool ReadsChinese();  // the first language of who uses it
int Processors();
int MemoryMb();

struct Graphics {
  std::string name;
  std::string vendor;
  std::string version;
};
inline Graphics graphics;  // known once there is a window

// Made up at the first call and kept among the player's files. A secret: it opens the accounts of guests.
std::string UniqueId();

enum class Network { kNone, kLocal, kOther };
Network Reachable();                           // kOther is a phone's carrier
inline std::optional<Network> assume_network;  // for servers on this machine, which need none

// In the system's browser. Only http and https: addresses also come from outside.
bool OpenUrl(const std::string& address);

// Shows a film on the whole screen and returns when it has ended, or when somebody has touched it.
void PlayFilm(const std::string& path);

void Quit();  // the frame that runs is the last one
bool IsQuitting();

// Notes that the desktop shows after so many seconds, while the game runs. A new one takes the place of its id.
void Notify(int id, const std::string& title, const std::string& text, double delay);
void CancelNotice(int id);
void CancelNotices();
void ShowDueNotices(double since_frame = 0);  // to be called again and again, also while there are no frames

}  // namespace engine::Device
