// What a player sets for this device, whoever is logged in.
#pragma once

#include "game/app/AppPlayerPrefs.h"

// Read and set like a variable. What the device does not know yet is set to the default when it is first read.
template <class T> class DeviceSetting {
 public:
  constexpr DeviceSetting(const char* key, T first, void (*apply)(T) = nullptr)
      : key_(key), first_(first), apply_(apply) {}

  operator T() const {
    if (!AppPlayerPrefsFile::HasKey(key_)) *this = first_;
    if constexpr (std::same_as<T, int>) return AppPlayerPrefsFile::GetInt(key_);
    if constexpr (std::same_as<T, float>) return AppPlayerPrefsFile::GetFloat(key_);
  }
  void operator=(T value) const {
    if (apply_) apply_(value);
    if constexpr (std::same_as<T, int>) AppPlayerPrefsFile::SetInt(key_, value);
    if constexpr (std::same_as<T, float>) AppPlayerPrefsFile::SetFloat(key_, value);
  }

 private:
  const char* key_;
  T first_;
  void (*apply_)(T);
};

namespace SystemSetting {

inline constexpr std::array QUALY_LEVEL_NAMES{"Fastest", "Simple", "Good", "Fantastic"};

inline void (*SetupParticleQuality)(int level) = [](int) {};  // the effects enter themselves
void SetupQualityLevel(int level, const std::string& name);
void ApplyGraphicsLevel(int level);
void ApplyMonitorSleep(int avoid);
void ApplyMusicVolume(float volume);
void ApplySoundVolume(float volume);

inline constexpr DeviceSetting<int> graphicsLevel{"Setting_Graphics", 1, ApplyGraphicsLevel};  // of the names above
inline constexpr DeviceSetting<float> musicVolume{"Setting_MusicVolume", 0.5f, ApplyMusicVolume};
inline constexpr DeviceSetting<float> soundVolume{"Setting_SoundVolume", 0.5f, ApplySoundVolume};
// 1 is on.
inline constexpr DeviceSetting<int> auto_attack_on{"Setting_AutoAttackOn", 0};
inline constexpr DeviceSetting<int> auto_spell_on{"Setting_AutoSpellOn", 0};
inline constexpr DeviceSetting<int> auto_attack_back{"Setting_AutoAttackBack", 1};
inline constexpr DeviceSetting<int> auto_add_firends{"Setting_Auto_Add_Friends", 1};  // who helped in a fight
inline constexpr DeviceSetting<int> avoid_monitor_sleep{"Setting_AvoidMonitorSleep", 1, ApplyMonitorSleep};
inline constexpr DeviceSetting<int> game_notice{"Setting_GameNotice", 1};
inline constexpr DeviceSetting<int> virtual_pad_on{"Setting_VirtualPadOn", 0};

}  // namespace SystemSetting
