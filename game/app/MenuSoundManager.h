// The sounds of screens, by names like "OPEN" and "CLICK_PAGE", and a scene's music.
#pragma once

#include "game/app/SoundManager.h"

struct MenuSoundAC {
  RECORD(MenuSoundAC)
  FIELD(std::string, m_name);          // capitals make no difference
  FIELD(std::string, m_ac);            // a sound that the application brings along
  FIELD(std::string, m_AudioClip_id);  // one out of a bundle
  AudioClip clip;
};

// One for each scene with screens; the newest counts. A name without an entry is the application's own sound.
class MenuSoundManager : public Component {
  COMPONENT(MenuSoundManager, Component)
  FIELD(std::vector<MenuSoundAC>, m_audios);
  FIELD(std::string, m_DefaultBGM_name);
  static inline Ref<MenuSoundManager> instance;
  static inline bool s_AutoPlayBgmOnStart = true;

  static void PlaySound(const std::string& name, bool loop = false);
  static void PlayBGM(const std::string& name);
  static void StopBGM() { SoundManager::StopBGM(); }
  static void StopAllSound() { SoundManager::StopAllSound(); }
  static void PlayVerdict(bool won);  // instead of a fight's music

  // Instead of the scene's own music, until it is cleared.
  void SetupSpecialBGM(const std::string& name, bool restart);
  void ClearSpecialBGM(bool restart) { SetupSpecialBGM("", restart); }
  void RestartBGM();
  void AddResource(MenuSoundAC entry);  // the first of a name counts
  AudioClip GetAudioClip(const std::string& name);

  OPERATION(StartPlayBGM);

 protected:
  void Start() override;

 private:
  void Awake() override;
  const MenuSoundAC* Find(const std::string& name);

  std::map<std::string, MenuSoundAC> m_dict;
  std::string m_SpecialBGM_name;
};

// The login begins with a sound instead of music.
class MenuSoundManagerLogin : public MenuSoundManager {
  COMPONENT(MenuSoundManagerLogin, MenuSoundManager)
  OPERATION(StartPlayBGM) override;

 private:
  void Start() override { StartPlayBGM(); }
};

// Brings more entries for the current scene.
class MenuSoundManagerResource : public Component {
  COMPONENT(MenuSoundManagerResource, Component)
  FIELD(std::vector<MenuSoundAC>, m_audios);

 private:
  void Start() override;
};

class PlaySoundOnAwake : public Component {
  COMPONENT(PlaySoundOnAwake, Component)
  FIELD(std::string, m_sound_id);
  FIELD(bool, dynamicLoadResource);  // a clip out of a bundle and no menu sound
  FIELD(bool, OnAwake) = true;
  FIELD(bool, OnStart);

 private:
  void Awake() override;
  void Start() override;
  void Play();
};

class PlaySoundOnEnable : public Component {
  COMPONENT(PlaySoundOnEnable, Component)
  FIELD(std::string, soundName);

 private:
  void OnEnable() override { MenuSoundManager::PlaySound(soundName); }
};
