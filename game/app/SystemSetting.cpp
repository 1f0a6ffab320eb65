/*
 * Passes settings on to the graphics, the window and SoundManager as soon as they are applied.
 */
#include "game/app/SystemSetting.h"

#include "engine/device/Window.h"
#include "engine/picture/Picture.h"
#include "game/app/GameGlobalFunctions.h"
#include "game/app/SoundManager.h"

namespace SystemSetting {

void SetupQualityLevel(int level, const std::string& name) {
  GameGlobalFunctions::SetupQualityLevel(name);
  // The lowest level does without multisampling, and each higher one takes 4 samples.
  Picture::samples = level > 0 ? 4 : 0;
  SetupParticleQuality(level);
}

void ApplyGraphicsLevel(int level) {
  // A level outside the list becomes the nearest one, so -1 gives the first name.
  level = std::clamp(level, 0, static_cast<int>(QUALY_LEVEL_NAMES.size()) - 1);
  SetupQualityLevel(level, QUALY_LEVEL_NAMES[level]);
}
void ApplyMonitorSleep(int avoid) { Window::KeepAwake(avoid == 1); }
void ApplyMusicVolume(float volume) { SoundManager::SetMusicVolumn(volume); }
void ApplySoundVolume(float volume) { SoundManager::SetSoundVolumn(volume); }

}  // namespace SystemSetting
